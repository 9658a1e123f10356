#pragma once

#include "core/ui/controls/GUITendencyMark.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "runtime/value/Value.h"

class StyleGUIDoubleValueBar : public Object {
public:
    // The part of the bar up to the smaller value.
    ColorGradientDescriptor colorGradDesrValueCurrent = ValueBands::gradient(0x629EBF, 0x4185A9);
    // The part from there to the larger value: what the change adds, or what it takes away.
    ColorGradientDescriptor colorGradDesrValueAdditional = ValueBands::gradient(0xABCEE2, 0x9BBCD0);
    ColorGradientDescriptor colorGradDesrValueSubtraction = ValueBands::gradient(0xCC373C, 0xA3292D);
};

// A value before and after a change.
struct BarValues {
    // The stored value, and the value that it becomes.
    double nStat = 0;
    double nCurr = 0;
    // Where the arrow of a GUIDoubleValueTendencyBar points: down (-1), ahead (0) or up (1). Without it the change
    // decides.
    std::optional<int> nTendency = {};

    operator Value() const;
};

// A bar that shows a value and, in another colour, its change. It takes BarValues.
class GUIDoubleValueBar : public GUI_KQ_ValueBar {
public:
    using GUI_KQ_ValueBar::GUI_KQ_ValueBar;

    virtual void setValues(const Value& oValues);

    const Ref<StyleGUIDoubleValueBar>& styleGUIDoubleValueBar() const { return _styleGUIDoubleValueBar; }
    void styleGUIDoubleValueBar(const Ref<StyleGUIDoubleValueBar>& style) { _styleGUIDoubleValueBar = style; }

protected:
    void init() override;
    void build() override;

    // This bar itself goes up to the larger value. The additional one lies on it and covers it up to the smaller value,
    // so that only the change stays seen.
    Ref<GUI_KQ_ValueBar> _valueBarAdditional;

private:
    Ref<StyleGUIDoubleValueBar> _styleGUIDoubleValueBar = make<StyleGUIDoubleValueBar>();
};

// The gradients, one for each band of values. "Stat" is for the part of the bar up to the smaller value, "Curr" for the
// part from there to the larger one.
class StyleGUIDoubleValueBarColorAdjusted : public Object {
public:
    StyleGUIDoubleValueBarColorAdjusted();

    std::vector<ColorGradientDescriptor> vectValueBarGradientColorsCurr;
    std::vector<ColorGradientDescriptor> vectValueBarGradientColorsStat;
};

// A double bar whose colour depends on the new value, such as red for a low one. The changed part is paler.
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
