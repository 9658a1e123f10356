#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Role.h"
#include "runtime/value/Value.h"

// Keeps the settings that belong to the player's account. AccountSettings plays this role, and has the server keep
// them. Before the login nothing is kept.
class SettingsKeeper : public Role<SettingsKeeper> {
public:
    enum class IfRefused { TellPlayer, StaySilent };

    // Whether the player is logged in, so that settings can be saved.
    virtual bool canSave() const { return false; }
    // Saves a setting, and calls one of the two functions when the server has answered.
    virtual void save(qint64 /*nAccountId*/, const QString& /*sKey*/, const Value& /*oValue*/,
                      const Callback<>& /*saved*/, const Callback<>& /*refused*/, IfRefused /*ifRefused*/)
    {}
};
