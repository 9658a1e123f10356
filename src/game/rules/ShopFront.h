#pragma once

#include "game/records/KQ_Enum_ShopCategory.h"
#include "runtime/base/Role.h"
#include "runtime/value/Value.h"

class Data_v_config_shop;

// The way into the shop, for elements that lie below it:
//
//     ShopFront::current().show(ShopFront::PREMIUM);
class ShopFront : public Role<ShopFront>, public KQ_Enum_ShopCategory {
public:
    // Opens the shop on one of its categories (none: on the one that it thinks best), with the item that the data tell
    // selected.
    virtual void show(const QString& /*sCategory*/ = {}, const Value& /*oData*/ = {}) {}
    // Shows the player who wants to buy something that his stars are too few for it.
    virtual void blinkStars() {}
    // Returns the shop's configuration; nullptr before the server has sent it.
    virtual const Data_v_config_shop* dataShopConfig() const { return nullptr; }
};
