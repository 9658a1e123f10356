#pragma once

#include "runtime/value/Value.h"

class Data;
class Data_card_offer;
class Data_global_shop_offer;
class Data_v_user_offer;
class GUIShopItemPreview;
struct ShopOffer;

// The texts, the looks and the prices of the special offers: of cards, of personal offers (Data_v_user_offer) and of
// bundles (Data_global_shop_offer).
struct SpecialOffers {
    static ShopOffer describe(const Data_card_offer& offer);
    static ShopOffer describe(const Data_v_user_offer& offer);
    static ShopOffer describe(const Data_global_shop_offer& offer);

    static void show(GUIShopItemPreview* preview, const Data_v_user_offer& offer);
    static void show(GUIShopItemPreview* preview, const Data_global_shop_offer& offer);

    // Returns the kind and the id by which the news name an offer, also one of card packs (Data_boosterpack_offers).
    static std::pair<QString, Value> link(const Data& offer);
};
