#pragma once

#include "runtime/base/Object.h"

#include <QStringList>

// Names what the client waits for, for developers. Whoever asks a server something opens a loading state, and closes it
// when the answer has come, whatever it says.
class Loading : public Object {
public:
    static Loading* getInstance();

    void show(const QString& sId);
    // Closes the loading state if it is open.
    void closePossibleLoading(const QString& sId) { _aOpen.removeOne(sId); }
    void killAllOpenLoadings() { _aOpen.clear(); }

    bool isWaiting() const { return !_aOpen.isEmpty(); }
    QString getDebugOutput() const;

private:
    // The open loading states, each once, in the order in which they were opened.
    QStringList _aOpen;
};
