#include "frame/shop/GUIShopTabSheetButton.h"

#include "look/controls/badges/GUITriangleBadge.h"

Ref<GUITriangleBadge> makeOfferCorner(Sprite* spParent, double nWidth)
{
    constexpr double Size = 26, TextTurn = 45;
    const auto badge = make<GUITriangleBadge>(spParent, u"%"_s);
    badge->styleGUITriangleBadge()->nTextSize = StyleGUIText::STD_S;
    badge->styleGUITriangleBadge()->nTextRotation = TextTurn;
    badge->styleGUITriangleBadge()->nTextOffsetY = 0;
    badge->setSize(Size, Size);
    badge->move(nWidth - Size, 0);
    badge->hide();
    return badge;
}

void GUIShopTabSheetButton::build()
{
    GUI_KQ_TabSheetButton::build();
    _badge = makeOfferCorner(getContent(), _width);
}

void GUIShopTabSheetButton::showOffer(bool bShow) { _badge->bIsVisible(bShow); }
