#pragma once

#include "gamehost/Call.h"

#include <QHash>
#include <QSet>

// The calls that the client makes, with their arguments, as the file gamehost/calls lists them.
class KnownCalls {
public:
    static KnownCalls& ofClient();

    // Lets a test make calls that begin with these words, with any arguments: "processData save".
    void allowForTests(const QString& words) { _ofTests.insert(words); }

    bool has(const QString& name) const;
    // Says in words how the call's arguments differ from the listed ones: "lacks amount".
    QStringList faultsOf(const Call& call) const;

private:
    KnownCalls();
    bool isOfTest(const QString& name) const;

    // The arguments of each call, with the letters of their types: "amount:i". One with "?" behind them may be absent.
    QHash<QString, QStringList> _listed;
    QSet<QString> _ofTests;
};
