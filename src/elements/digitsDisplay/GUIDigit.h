#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

#include <numbers>

class GUIImage;
class GUIText;
class StyleGUIImage;
class StyleGUIText;

class StyleGUIDigit : public Object {
public:
    static constexpr Literal GUI_DIGIT_BACKGROUND_STYLE_STANDARD = u"GUI_DIGIT_BACKGROUND_STYLE_STANDARD";
    // Shaded at the upper and the lower edge, like the drum of a slot machine.
    static constexpr Literal GUI_DIGIT_BACKGROUND_STYLE_BARREL = u"GUI_DIGIT_BACKGROUND_STYLE_BARREL";

    // The shades of the drum: one gets weaker from the upper edge down, the other from the lower edge up.
    struct BarrelDarkening {
        ColorGradientDescriptor upToDown;
        ColorGradientDescriptor downToUp;
    };

    StyleGUIDigit();

    // The width and height of each box in a GUIDigitsDisplay. A single GUIDigit gets its size by setSize().
    int nDigitSize = 26;
    bool bBoldLabel = true;
    bool bDrawBG = true;
    // The gap on either side of the label.
    double nTextMargin = 4;
    // The background: one of the styles above; any other text draws none.
    QString sBackgroundStyle = GUI_DIGIT_BACKGROUND_STYLE_STANDARD;
    Rounding rounding = Rounding(1, 1, 1, 1);
    Ref<StyleGUIText> styleGUITextLabel;
    Ref<StyleGUIImage> styleGUIImage;

    ColorGradientDescriptor colorGradDescrBG = {
        {0xFFFFFF, 0xFFFFFF, 0xC0C0C0}, {1, 1, 1}, {0, 5, 255}, std::numbers::pi / 2};
    LineStyleDescriptor lineStyleDescrEdge = {1, 0xFFFFFF, 0.7};
    LineStyleDescriptor lineStyleDescrOutline = {1, 0xBEBEBE, 0.6};
    BarrelDarkening oBarrelDrakeningGradientDescription = {
        {{0x000000, 0x000000, 0x000000}, {0.45, 0.1, 0}, {0, 128, 255}, std::numbers::pi / 2},
        {{0x000000, 0x000000, 0x000000}, {0, 0.08, 0.22}, {0, 150, 255}, std::numbers::pi / 2}};
};

// One window of a mechanical counter: a square with a character, or with an icon in its place.
class GUIDigit : public GUIElement {
public:
    static constexpr Rgb COLOR_LABEL = 0x707070;

    using GUIElement::GUIElement;

    void setLabel(const QString& sLabel);
    void setLocaLabel(const QString& sLocaId, const Value& oReplace = {});
    // Moves the label. What is left out stays as it is.
    void setLabelPosition(double x = Unset, double y = Unset, const QString& sAlign = {}, double w = Unset);
    // Shows an icon in place of the character. The first call decides where icons stand, and whether the background is
    // hidden.
    void addIcon(const QString& sIcon, const QString& sAlign = u"right"_s, bool bHideBG = false);

    const Ref<GUIText>& txtLabel() const { return _txtLabel; }

    const Ref<StyleGUIDigit>& styleDigit() const { return _styleDigit; }
    // Sets the style, which several digits can share.
    void styleDigit(const Ref<StyleGUIDigit>& style) { _styleDigit = style; }

protected:
    void init() override { _styleDigit = make<StyleGUIDigit>(); }
    void build() override;

private:
    void drawBackground();
    void drawBarrel();
    void makeIcon(const QString& sAlign);
    void showLabel();

    Ref<StyleGUIDigit> _styleDigit;
    Ref<KQSprite> _spBG;
    Ref<GUIText> _txtLabel;
    Ref<GUIImage> _imgIcon;
};
