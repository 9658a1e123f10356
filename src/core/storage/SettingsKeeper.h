#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Role.h"
#include "runtime/value/Value.h"

// Keeps the settings that belong to the player's account, while he has a session.
class SettingsKeeper : public Role<SettingsKeeper> {
public:
    enum class OnRefusal { TellPlayer, StaySilent };

    virtual bool isOpen() const { return false; }
    virtual void save(qint64 /*nAccountId*/, const QString& /*sKey*/, const Value& /*oValue*/,
                      const Callback<>& /*saved*/, const Callback<>& /*refused*/, OnRefusal /*onRefusal*/)
    {}
};
