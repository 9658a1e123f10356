#pragma once

#include "core/datas/Data.h"

#include <functional>

class GUIElement;

// Something on the shelf of the shop, and its tile there.
struct ShopItem {
    // The id by which links and news name the item.
    QString sId;
    // The index of the option under which the item lies.
    int nGroup = 0;
    Ref<Data> row;

    QString sValue;
    // Whether the value is a price or an amount of stars.
    bool bHasStar = false;
    // The offer's text, which may hold markup; empty for what is no offer.
    QString sOffer = {};
    // Builds the picture into a box of its own, as large as it may be.
    std::function<void(GUIElement* box)> picture;
    // The id by which the item lies on the shelf without its offer, if that is another one.
    QString sRegularId = {};
};
