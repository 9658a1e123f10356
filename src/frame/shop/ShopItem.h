#pragma once

#include "core/datas/Data.h"

#include <functional>

class GUIElement;

// Something on the shelf of the shop, and its tile there.
struct ShopItem {
    // The id by which links and news name the item.
    QString sId;
    // The index among GUIStandardShopTab::options() under which the item lies; 0 in a tab that has none.
    int nOption = 0;
    // The gateway's row of what is sold.
    Ref<Data> row;

    // What stands below the picture: a price, or how much the player gets.
    QString sValue;
    // Whether the value is in stars, and has a star beside it.
    bool bHasStar = false;
    // The text in the tile's badge, which tells of an offer and may hold markup; empty if there is no offer.
    QString sOffer = {};
    // When the offer ends, on the server's clock; 0 if there is none, or if it does not end.
    qint64 nEnd = 0;
    // Builds the picture into a box, which has the size that the picture may have.
    std::function<void(GUIElement* box)> buildPicture;
    // An item on offer may have an id of its own. This is the one that it has without the offer; else it is empty.
    QString sRegularId = {};
};
