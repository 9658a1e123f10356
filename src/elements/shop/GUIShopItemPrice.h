#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIImage;
class GUIText;

// A price in a frame, with the icon of its currency. An offer also shows the old price, struck out.
class GUIShopItemPrice : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    void setPrice(const QString& sPrice, const QString& sCurrencyIcon = {}, Rgb nCurrencyColor = 0);
    // With bResizeText the old price has smaller letters. Those of both get smaller where they have no room.
    void setPriceAsOffer(const QString& sPrice, const QString& sOldPrice, const QString& sCurrencyIcon = {},
                         Rgb nCurrencyColor = 0, bool bResizeText = false);
    // Shows a price in stars.
    void setStars(qint64 nStars);
    void setStarsOffer(qint64 nStars, qint64 nOldStars, bool bResizeText = false);

protected:
    void build() override;

private:
    struct Price {
        Ref<GUIText> text;
        Ref<GUIImage> currency;
    };
    void buildPrice(Price& price);
    // Moves a price there, and returns where it ends.
    double place(const Price& price, double x);

    Price _price;
    Price _oldPrice;
    Ref<GUIImage> _strikeOut;
};
