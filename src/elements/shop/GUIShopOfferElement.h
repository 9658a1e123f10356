#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIBanderole;
class GUIImage;
class GUIInfoContainer;
class GUIOfferTimer;
class GUIText;

// The card that advertises an offer. From top to bottom it has a headline, a box with a picture, lines of text or a
// price, and a countdown.
//
//     const auto tile = make<GUIShopOfferElement>(this);
//     tile->nPreviewHeightRatio = 0.6;
//     tile->setSize(GUIShopOfferElement::WIDTH, GUIShopOfferElement::HEIGHT);
//     tile->setHeadline(…);
//     tile->showImage(u"shop/star_package_m.swf"_s);
//     tile->startTimer(nSecondsLeft);
class GUIShopOfferElement : public GUI_KQ_Content {
public:
    static constexpr double WIDTH = 278, HEIGHT = 380;
    // The margin around the background of the preview box.
    static constexpr double BACKGROUND_INSET = 6;

    explicit GUIShopOfferElement(Sprite* spParent, const QString& sBackground = u"images/bg_premium_info.swf"_s);

    // Which share of the height below the headline the preview box takes. Set before setSize().
    double nPreviewHeightRatio = 0.75;

    void setHeadline(const QString& sText);
    // Shows a picture in the middle of the preview box, with a margin of nInset.
    Ref<GUIImage> showImage(const QString& sPath, double nInset = 24, bool bCastsShadow = false);
    // Returns the preview box, for what is more than a picture.
    const Ref<GUI_KQ_Content>& contItemPreview() const { return _contItemPreview; }
    // Moves an item into the middle of the box in which it lies.
    static void center(GUIElement* item, const GUIElement* box);

    // Shows the text on a ribbon across the corner.
    void showBanderole(const QString& sText);
    // Add a text, or a price in stars, below what is there.
    void addLine(const QString& sText);
    void showPrice(qint64 nStars);
    // Shows a countdown at the bottom.
    void startTimer(qint64 nSeconds);

protected:
    void build() override;

private:
    // Makes the letters of the headline smaller, until it has room between margins of that width.
    void fitHeadline(double nMargin);

    const QString _sBackground;
    Ref<GUIInfoContainer> _contBackground;
    Ref<GUIText> _txtHeadline;
    Ref<GUI_KQ_Content> _contItemPreview;
    Ref<GUIBanderole> _banderole;
    Ref<GUIOfferTimer> _timer;
    // Whether there is a line of text, or a price.
    bool _bHasLine = false;
    bool _bHasPrice = false;
    // Where the next line or price can begin.
    double _nBottom = 0;
};
