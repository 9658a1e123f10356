#pragma once

#include "runtime/base/Single.h"

#include <QSet>
#include <QString>

class Error;

// Tells the server of errors in the client, but only of the first one that happens on a screen by the same chain of
// calls.
class FrontendLog : public Object {
public:
    static FrontendLog* getInstance() { return single<FrontendLog>(); }

    // Reports an error. With bShowInfoPopup the player reads that something went wrong, but only when it is reported:
    // the first time, and not before the login.
    void log(const Error& error, bool bShowInfoPopup = false);
    void log(const QString& sMessage, const QString& sCallChain, bool bShowInfoPopup = false);

private:
    // The screens and chains of calls from which an error has come in this run.
    QSet<QString> _knownPlaces;
};

// Hands every error that nothing else catches to the log.
class UncaughtErrorHandler {
public:
    static void init();
    static void deinit();
};
