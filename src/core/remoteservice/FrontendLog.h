#pragma once

#include "runtime/base/Single.h"

#include <QSet>
#include <QString>

class Error;

// Tells the server of errors in the client, each once a run: errors are the same if they happened at one place in the
// game and in the code, whatever they say.
class FrontendLog : public Object {
public:
    static FrontendLog* getInstance() { return single<FrontendLog>(); }

    // Reports an error. With bShowInfoPopup the player reads that something went wrong.
    void log(const Error& error, bool bShowInfoPopup = false);
    void log(const QString& sMessage, const QString& sCallChain, bool bShowInfoPopup = false);

private:
    QSet<QString> _known;
};

// Hands every error that nothing else catches to the log.
class UncaughtErrorHandler {
public:
    static void init();
    static void deinit();
};
