#pragma once

#include "runtime/base/Object.h"
#include "runtime/base/Role.h"

class Data_v_config_shop;

// Takes the shop's configuration when the server changes it.
class ShopConfigOwner : public Role<ShopConfigOwner> {
public:
    virtual void setConfig(const Ref<Data_v_config_shop>& /*dataConfig*/) {}
};
