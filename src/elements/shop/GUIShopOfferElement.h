#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIBanderole;
class GUIImage;
class GUIInfoContainer;
class GUIOfferTimer;
class GUIText;

// The card that advertises an offer: its name, what it is, and what else there is to say of it, from top to bottom.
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
    // The margin around the ground in the preview box.
    static constexpr double AroundGround = 6;

    explicit GUIShopOfferElement(Sprite* spParent, const QString& sBackground = u"images/bg_premium_info.swf"_s);

    // The share of the room below the headline that the picture takes. A change counts only before setSize().
    double nPreviewHeightRatio = 0.75;

    void setHeadline(const QString& sText);
    // Shows a picture in the middle of the preview box. Owners may also make something in the box itself.
    void showImage(const QString& sPath, double nInset = 24);
    const Ref<GUI_KQ_Content>& contItemPreview() const { return _contItemPreview; }
    static void center(GUIElement* item, const GUIElement* box);

    // Shows the text on a ribbon across the corner.
    void showBanderole(const QString& sText);
    // Adds a line below the picture.
    void addLine(const QString& sText);
    void showPrice(qint64 nStars);
    // Shows a countdown at the bottom.
    void startTimer(qint64 nSeconds);

protected:
    void build() override;

private:
    const QString _sBackground;
    Ref<GUIInfoContainer> _contBackground;
    Ref<GUIText> _txtHeadline;
    Ref<GUI_KQ_Content> _contItemPreview;
    Ref<GUIBanderole> _banderole;
    Ref<GUIOfferTimer> _timer;
    double _nBottom = 0;
};
