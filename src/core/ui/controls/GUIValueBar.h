#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/elements/GUINestedElement.h"
#include "core/ui/text/StyleGUIText.h"
#include "core/util/UtilsColor.h"

#include <numbers>

class GUIText;
class Shape;

class StyleGUIValueBar : public Object {
public:
    double nMinValue = 0;
    double nMaxValue = 100;

    // Shows the value itself, and not its share of the range, beside the bar: "left", "right", "top" or "bottom".
    bool bShowPercentLabel = false;
    QString sLabelPlacement = GUI_Enum_Alignment::RIGHT;
    Ref<StyleGUIText> styleGUITextLabel = make<StyleGUIText>();

    // A mark at this share of the width.
    bool bShowRatioLine = false;
    double nRatioLimit = 0.7;
    LineStyleDescriptor lineStyleDescrRatioLine = {2, 0x000000};

    // By which the value is smaller than its track, on all sides.
    double nSpace = 3.5;
    Rounding rounding;
    // The value ends square, until it is nearly full.
    bool bStraightEdge = false;

    ColorGradientDescriptor colorGradDesrBG = {
        {0x333333, 0x333333, 0x333333, 0x333333}, {1, 1, 1, 1}, {0, 40, 215, 255}, std::numbers::pi / 2};
    LineStyleDescriptor lineStyleDescrOutline = {1, 0x666666};
    ColorGradientDescriptor colorGradDesrValue = {
        {UtilsColor::COLOR_WHITE, UtilsColor::COLOR_GRAY_MIDDLE}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    LineStyleDescriptor lineStyleDescrValue = {1, 0xFFFFFF};
    // Drawn only while the player has filters on.
    std::optional<GlowFilter> glowFilterBG =
        GlowFilter{.color = 0x000000, .blurX = 8, .blurY = 8, .strength = 2, .inner = true};
    std::optional<GlowFilter> glowFilterValue = GlowFilter{.color = 0xFFFFFF, .blurX = 4, .blurY = 4, .strength = 2};
};

// A value between two others, as the filled part of a track. The game has bars of its own look: ask the
// ComponentFactory.
class GUIValueBar : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Raises an error for a value outside the range.
    virtual void setValue(double nValue);

    // Empty until there is a value.
    Shape* shValue() const { return _shValue; }
    // nullptr unless the style asks for it.
    const Ref<GUIText>& percentLabel() const { return _percentLabel; }

    const Ref<StyleGUIValueBar>& styleGUIValueBar() const { return _styleGUIValueBar; }
    void styleGUIValueBar(const Ref<StyleGUIValueBar>& style) { _styleGUIValueBar = style; }

protected:
    void init() override;
    void build() override;

private:
    void makeLabel();
    void placeLabel();
    void drawValue(double nValue);

    Ref<StyleGUIValueBar> _styleGUIValueBar = make<StyleGUIValueBar>();
    Ref<Shape> _shValue;
    Ref<GUIText> _percentLabel;
};
