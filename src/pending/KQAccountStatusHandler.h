#pragma once

#include "runtime/base/Single.h"

#include <QString>

// Decides what becomes of a player by the status of his account.
class KQAccountStatusHandler : public Object {
public:
    static KQAccountStatusHandler* getInstance() { return single<KQAccountStatusHandler>(); }

    void handleState(const QString& sState) { _sState = sState; }
    const QString& sState() const { return _sState; }
    void encryptedPassword(const QString&) {}
    void bIsLogOutRequested(bool) {}

private:
    QString _sState;
};
