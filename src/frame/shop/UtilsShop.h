#pragma once

#include <QtGlobal>

class Data_v_mobile_shop_product;

// What the shop says about packages of stars, about the premium membership, and about the end of offers.
struct UtilsShop {
    // Whether the package of stars costs less than usual, or brings more.
    static bool isStarsOffer(const Data_v_mobile_shop_product& package);
    // Returns by how many percent the package is cheaper than usual, or brings more stars; 0 for no offer, and where
    // the phone's store does not know the prices.
    static int getDiscountPercentage(const Data_v_mobile_shop_product& package);
    // Returns for how many days the account stays a premium one. A day that has begun counts.
    static qint64 getPremiumDays();

    // Whether the moment is so near to an offer's end that whoever reads or buys then may still get the offer, or not.
    static bool isEnding(qint64 nEndStamp, qint64 nMoment);
};
