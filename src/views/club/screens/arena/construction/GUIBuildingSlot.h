#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/elements/GUIElement.h"
#include "views/club/screens/arena/construction/StateColors.h"

#include <numbers>

class GUIBanderole;
class GUIBuildingPreviewThumb;
class GUIPriceTag;
class GUIText;

class StyleGUIConstructionBuildingSlot : public Object, public StateColors {
public:
    // The colour of what is locked.
    Rgb nColorGrey = 0xD0D0D0;
    // The colour of prices that are too high.
    Rgb nColorRedText = UtilsColor::COLOR_TEXT_RED_ON_DARK_GROUND;

    double nFlagWidth = 20;
    double nImageWidth = 82;
    double nHeight = 62;
    ColorGradientDescriptor colorGradDarkBG = {
        {0x454545, 0x292929, 0x444444, 0x1E1E1E}, {1, 1, 1, 1}, {0, 20, 70, 255}, std::numbers::pi / 2};
    ColorGradientDescriptor colorGradOutline = {{0xDFDFDF, 0xA9A9A9}, {1, 1}, {120, 255}, std::numbers::pi / 2};
    Rounding rounding;
    double nTweenTime = 0.25;
};

// An entry in the list of a construction window. It shows a picture, a name and a price, and at its right edge a flag
// in the colour of its state. It tells of a tap by ElementMouseEvent::CLICK_EVENT.
class GUIBuildingSlot : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows price and state as the stores have them now.
    virtual void refresh() = 0;
    // Sets whether the slot looks selected.
    void setClickStatus(bool bSelect = false);

    // The slot's index in the list.
    int nSlotId() const { return _nSlotId; }
    void nSlotId(int nSlotId) { _nSlotId = nSlotId; }
    const Ref<StyleGUIConstructionBuildingSlot>& styleGUIConstructionBuildingSlot() const { return _style; }

protected:
    void build() override;

    void showBuilding(const QString& sThumb, const QString& sName);
    // Shows a label, and a price to the right of it. A null text leaves money or stars out.
    void showPrice(const QString& sLabel, const QString& sMoney = {}, const QString& sStars = {});
    void colorPrice(Rgb nMoney, Rgb nStars);
    // Draws the flag in that colour, with one icon or with two above each other. A GUIBanderole is something else: the
    // mark of an offer.
    void drawBanderole(Rgb nColor, const QString& sIcon, const QString& sIcon2 = {});
    void removeBanderole();
    // Sets whether the picture has the mark of an offer in its corner.
    void showOffer(bool bIsOffer);

private:
    void drawBackground();
    void onClick();

    Ref<StyleGUIConstructionBuildingSlot> _style = make<StyleGUIConstructionBuildingSlot>();
    int _nSlotId = 0;
    Ref<KQSprite> _spBackground;
    Ref<GUIBuildingPreviewThumb> _previewBuilding;
    Ref<GUIText> _txtName;
    Ref<GUIText> _txtPriceLabel;
    Ref<GUIPriceTag> _price;
    Ref<GUIElement> _flag;
    // The mark of an offer; nullptr until there is one.
    Ref<GUIBanderole> _offerMark;
};
