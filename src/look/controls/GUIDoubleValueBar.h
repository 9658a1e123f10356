#pragma once

#include "core/ui/controls/GUITendencyMark.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "runtime/value/Value.h"

class StyleGUIDoubleValueBar : public Object {
public:
    // The gradients of the part that is there in any case, and of the part that comes or goes beyond it.
    ColorGradientDescriptor colorGradDesrValueCurrent = ValueBands::gradient(0x629EBF, 0x4185A9);
    ColorGradientDescriptor colorGradDesrValueAdditional = ValueBands::gradient(0xABCEE2, 0x9BBCD0);
    ColorGradientDescriptor colorGradDesrValueSubtraction = ValueBands::gradient(0xCC373C, 0xA3292D);
};

// A value before and after a change.
struct BarValues {
    // The stored value, and the value that it becomes.
    double nStat = 0;
    double nCurr = 0;
    // The arrow's tendency: -1, 0 or 1. Without it the change decides.
    std::optional<int> nTendency = {};

    operator Value() const;
};

// A bar that shows both BarValues.
class GUIDoubleValueBar : public GUI_KQ_ValueBar {
public:
    using GUI_KQ_ValueBar::GUI_KQ_ValueBar;

    virtual void setValues(const Value& oValues);

    const Ref<StyleGUIDoubleValueBar>& styleGUIDoubleValueBar() const { return _styleGUIDoubleValueBar; }
    void styleGUIDoubleValueBar(const Ref<StyleGUIDoubleValueBar>& style) { _styleGUIDoubleValueBar = style; }

protected:
    void init() override;
    void build() override;

    // The bar that lies on this one and shows the smaller value.
    Ref<GUI_KQ_ValueBar> _valueBarAdditional;

private:
    Ref<StyleGUIDoubleValueBar> _styleGUIDoubleValueBar = make<StyleGUIDoubleValueBar>();
};

// The gradients, one for each band of values. "Curr" is for the part of the bar that comes or goes, "Stat" for the part
// that stays.
class StyleGUIDoubleValueBarColorAdjusted : public Object {
public:
    StyleGUIDoubleValueBarColorAdjusted();

    std::vector<ColorGradientDescriptor> vectValueBarGradientColorsCurr;
    std::vector<ColorGradientDescriptor> vectValueBarGradientColorsStat;
};

// A double bar in the colour of the band in which the new value lies. The part that comes or goes is paler.
class GUIDoubleValueBarColorAdjusted : public GUIDoubleValueBar {
public:
    using GUIDoubleValueBar::GUIDoubleValueBar;

    void setValues(const Value& oValues) override;

    const Ref<StyleGUIDoubleValueBarColorAdjusted>& styleGUIDoubleValueBarColorAdjusted() const
    {
        return _styleGUIDoubleValueBarColorAdjusted;
    }

protected:
    void init() override;

private:
    Ref<StyleGUIDoubleValueBarColorAdjusted> _styleGUIDoubleValueBarColorAdjusted =
        make<StyleGUIDoubleValueBarColorAdjusted>();
};

// A double bar with an arrow that shows the tendency.
class GUIDoubleValueTendencyBar : public GUIDoubleValueBarColorAdjusted {
public:
    using GUIDoubleValueBarColorAdjusted::GUIDoubleValueBarColorAdjusted;

    void setValues(const Value& oValues) override;

protected:
    void build() override;

private:
    Ref<StyleGUITendencyMark> _styleGUITendencyMark = make<StyleGUITendencyMark>();
    Ref<Shape> _shTendency;
};
