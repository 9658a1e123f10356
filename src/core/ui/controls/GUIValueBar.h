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

    // Whether the value stands beside the bar, with a percent sign.
    bool bShowPercentLabel = false;
    // The side of the label: "left", "right", "top" or "bottom".
    QString sLabelPlacement = GUI_Enum_Alignment::RIGHT;
    Ref<StyleGUIText> styleGUITextLabel = make<StyleGUIText>();

    // Whether there is a mark on the bar, as long as the bar is not empty.
    bool bShowRatioLine = false;
    // The place of the mark, as a share of the width.
    double nRatioLimit = 0.7;
    LineStyleDescriptor lineStyleDescrRatioLine = {2, 0x000000};

    // The space between the value and the edge of its track, on all sides.
    double nSpace = 3.5;
    Rounding rounding;
    // Whether the value's end is straight until the bar is nearly full.
    bool bStraightEdge = false;

    ColorGradientDescriptor colorGradDesrBG = {
        {0x333333, 0x333333, 0x333333, 0x333333}, {1, 1, 1, 1}, {0, 40, 215, 255}, std::numbers::pi / 2};
    LineStyleDescriptor lineStyleDescrOutline = {1, 0x666666};
    ColorGradientDescriptor colorGradDesrValue = {
        {UtilsColor::COLOR_WHITE, UtilsColor::COLOR_GRAY_MIDDLE}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    LineStyleDescriptor lineStyleDescrValue = {1, 0xFFFFFF};
    // The glow of the track, drawn only while the player has filters on.
    std::optional<GlowFilter> glowFilterBG =
        GlowFilter{.color = 0x000000, .blurX = 8, .blurY = 8, .strength = 2, .inner = true};
    std::optional<GlowFilter> glowFilterValue = GlowFilter{.color = 0xFFFFFF, .blurX = 4, .blurY = 4, .strength = 2};
};

// Shows a value as the filled part of a track that stands for nMinValue to nMaxValue. The bar in the
// game's look is GUI_KQ_ValueBar.
class GUIValueBar : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Shows a value. A value outside the range raises an error.
    virtual void setValue(double nValue);

    // Returns the drawing of the value, which is empty until there is one.
    Shape* shValue() const { return _shValue; }
    // Returns the label beside the bar; nullptr unless the style asks for one.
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
