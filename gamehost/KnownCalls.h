#pragma once

#include "gamehost/Call.h"

#include <QHash>
#include <QSet>

// The calls that the client makes, as the file "calls" lists them.
class KnownCalls {
public:
    static KnownCalls& ofClient();

    // Adds a call that only a test makes, with whatever action and arguments: "processData save".
    void invent(const QString& words) { _ofTests.insert(words); }

    bool has(const QString& name) const;
    // Says in words which arguments the call lacks or has besides: "lacks amount".
    QStringList faultsOf(const Call& call) const;

private:
    KnownCalls();
    bool isOfTest(const QString& name) const;

    // The arguments of each call, with their types: "amount:i".
    QHash<QString, QStringList> _listed;
    QSet<QString> _ofTests;
};
