#pragma once

#include "look/controls/GUI_KQ_Button.h"

#include <numbers>

class GUITriangleBadge;
class Shape;
class Timeline;

class StyleGUI_Stars_Button : public Object {
public:
    // Whether the button shows a price in stars before its label.
    bool bShowStarsIcon = false;
    // Whether the button has a second, smaller line above its label. It needs a height of 50, and can't show a price.
    bool bTwoTextLines = false;
    // Whether a star sweeps over the button now and then. It does so only while the player has animations on.
    bool bAnimatedStartEnabled = false;
    ColorGradientDescriptor colorGradDescrStarButton = {
        {0xFDD371, 0xF9C559, 0xF1AF31}, {1, 1, 1}, {0, 150, 255}, std::numbers::pi / 2};
    LineStyleDescriptor colorLineStyleDescrOutline = {1, 0xF4B032};
};

// The golden button. It leads to what costs stars, the currency that players buy with real money. A button that spends
// stars itself is a GUISpendStarsButton.
class GUIStarsButton : public GUI_KQ_Button {
public:
    using GUI_KQ_Button::GUI_KQ_Button;

    // Sets the price, if the style has one.
    void setValue(qint64 nStars);
    // Sets the second line. The style must have bTwoTextLines.
    void setSecondLabel(const QString& sLocaId, const Value& oReplace = {});

    // Shows a badge in the corner. Without a text or colours it keeps its last ones. Whether it has a shadow is decided
    // when it is first shown.
    void showBadge(const QString& sText = {}, const std::optional<ColorGradientDescriptor>& colorGradDescr = {},
                   bool bShadow = true);
    // Hides the badge.
    void hideBanderole();

    const Ref<StyleGUI_Stars_Button>& styleGUI_Stars_Button() const { return _styleGUI_Stars_Button; }

protected:
    void init() override;
    void build() override;
    void onLabelChanged() override;

private:
    void buildPrice();
    void buildSecondLine();
    void buildStar();
    void placePrice();
    void resetStar();

    Ref<StyleGUI_Stars_Button> _styleGUI_Stars_Button = make<StyleGUI_Stars_Button>();
    Ref<GUIText> _txtStarValue;
    Ref<GUIText> _txtSecondText;
    Ref<GUITriangleBadge> _offerBadge;
    // The star that sweeps over the button, and its movement.
    Ref<Shape> _shStar;
    Ref<Timeline> _cmdGlance;
};
