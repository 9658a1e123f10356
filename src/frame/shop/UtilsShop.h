#pragma once

#include <QtGlobal>

class Data_v_mobile_shop_product;

struct UtilsShop {
    // Whether the package costs less, or brings more stars, than usual.
    static bool isStarsOffer(const Data_v_mobile_shop_product& package);
    // Returns how much better the offer is, in whole percent; 0 where the store does not say it.
    static int getDiscountPercentage(const Data_v_mobile_shop_product& package);
    // Returns for how many days the account stays a premium one. A day that has begun counts.
    static qint64 getPremiumDays();
};
