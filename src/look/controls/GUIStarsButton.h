#pragma once

#include "look/controls/GUI_KQ_Button.h"

class GUITriangleBadge;
class Shape;
class Timeline;

class StyleGUI_Stars_Button : public Object {
public:
    // Whether the button shows a price, a star and the label as one group.
    bool bShowStarsIcon = false;
    // Whether the button has a small line above a large one. Such a button is 50 high; it has no price.
    bool bTwoTextLines = false;
    // Whether the button has a star that glints now and then, while the player has animations on.
    bool bAnimatedStartEnabled = false;
    ColorGradientDescriptor colorGradDescrStarButton = {
        {0xFDD371, 0xF9C559, 0xF1AF31}, {1, 1, 1}, {0, 150, 255}, std::numbers::pi / 2};
    LineStyleDescriptor colorLineStyleDescrOutline = {1, 0xF4B032};
};

// The golden button: it leads to what costs stars, the currency that players buy. What spends them is a
// GUISpendStarsButton.
class GUIStarsButton : public GUI_KQ_Button {
public:
    using GUI_KQ_Button::GUI_KQ_Button;

    // Sets the price, if the style asks for one.
    void setValue(qint64 nStars);
    // Sets the second line, if the style asks for two.
    void setSecondLabel(const QString& sLocaId, const Value& oReplace = {});

    // Marks the corner with a badge. Without a text or colours the badge keeps those that it has.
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
    Ref<Shape> _shStar;
    Ref<Timeline> _cmdGlance;
};
