#pragma once

#include "runtime/base/Object.h"
#include "runtime/base/Role.h"

class Data_v_config_shop;

// The shop as the news feed knows it: it takes over the configuration that the server sends anew. While there is no
// shop to play this role, nothing is done.
class ShopConfigOwner : public Role<ShopConfigOwner> {
public:
    virtual void setConfig(const Ref<Data_v_config_shop>& /*dataConfig*/) {}
};
