#pragma once

#include "core/storage/SettingsKeeper.h"

// Sends the player's settings to the gateway, which keeps them with his account.
class AccountSettings : public SettingsKeeper {
public:
    bool canSave() const override;
    void save(qint64 nAccountId, const QString& sKey, const Value& oValue, const Callback<>& saved,
              const Callback<>& refused, IfRefused ifRefused) override;
};
