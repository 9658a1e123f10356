#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/elements/GUIElement.h"
#include "elements/construction/StateColors.h"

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

// An entry in the list of a construction window: picture, name, price, and a flag at the right edge that tells its
// state. Taps come as ElementMouseEvent::CLICK_EVENT.
class GUIBuildingSlot : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Draws the price line and the flag by what the stores say now.
    virtual void refresh() = 0;
    void setClickStatus(bool bSelect = false);

    // The slot's place in the list.
    int nSlotId() const { return _nSlotId; }
    void nSlotId(int nSlotId) { _nSlotId = nSlotId; }
    const Ref<StyleGUIConstructionBuildingSlot>& styleGUIConstructionBuildingSlot() const { return _style; }

protected:
    void build() override;

    void showBuilding(const QString& sThumb, const QString& sName);
    // Shows a label, and to the right of it the parts of a price that are not null.
    void showPrice(const QString& sLabel, const QString& sMoney = {}, const QString& sStars = {});
    void colorPrice(Rgb nMoney, Rgb nStars);
    // Draws the flag that tells the state, with one icon or two above each other. They are white, or dark on a grey
    // flag.
    void drawBanderole(Rgb nColor, const QString& sIcon, const QString& sIcon2 = {});
    void removeBanderole();
    // Marks an offer at the corner of the picture, or takes the mark away.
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
