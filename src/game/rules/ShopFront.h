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
    // Opens the shop on one of its categories; without one, the shop chooses. The data can name an item, which is
    // selected then.
    virtual void show(const QString& /*sCategory*/ = {}, const Value& /*oData*/ = {}) {}
    // Lets the number of the player's stars blink in the shop, since they are too few for what he wants to buy.
    virtual void blinkStars() {}
    // Returns the shop's configuration; nullptr before the server has sent it.
    virtual const Data_v_config_shop* dataShopConfig() const { return nullptr; }
};
