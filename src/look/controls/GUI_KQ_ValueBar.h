#pragma once

#include "core/types/ValueBands.h"
#include "core/ui/controls/GUIValueBar.h"

#include <numbers>

class GUIClickLayer;

class StyleGUI_KQ_ValueBar : public Object, public ValueBands {
public:
    // The colours of the career's bar in the header, which is neither good nor bad.
    static constexpr Rgb BLUE_LIGHT = 0x02D3FC;
    static constexpr Rgb BLUE_DARK = 0x008FAD;

    // Whether the bar has the colour of the value's band: red, yellow or green. If not, it has colorGradDesrValue.
    bool bAdjustColorByValue = true;
    ColorGradientDescriptor colorGradDesrValue = {
        {0x628A30, 0x687C33, 0x626736}, {1, 1, 1}, {0, 127, 255}, std::numbers::pi / 2};
    // Whether a tooltip tells the value. It opens by itself when the bar gets its first value, and then at each tap.
    bool bBuildToolip = false;
    // Whether a tap on a bar with a tooltip makes a sound.
    bool bPlaySound = true;
};

// The value bar of the game: light and round, and red, yellow or green by its value. A value beyond the bar's range
// fills it, or leaves it empty.
class GUI_KQ_ValueBar : public GUIValueBar {
public:
    using GUIValueBar::GUIValueBar;

    void setValue(double nValue) override;
    // Whether the value lies below the nRatioLimit of styleGUIValueBar(). Only setValue() with bAdjustColorByValue
    // finds that out.
    bool bIsUnderRatioLimit() const { return _bIsUnderRatioLimit; }

    const Ref<StyleGUI_KQ_ValueBar>& styleGUI_KQ_ValueBar() const { return _styleGUI_KQ_ValueBar; }
    void styleGUI_KQ_ValueBar(const Ref<StyleGUI_KQ_ValueBar>& style) { _styleGUI_KQ_ValueBar = style; }

protected:
    void init() override;

    double getClampedValue(double nValue) const;
    // Returns the value as a share of the bar's range.
    double getRatio(double nValue) const;

private:
    void tellInTooltip(double nValue);

    Ref<StyleGUI_KQ_ValueBar> _styleGUI_KQ_ValueBar = make<StyleGUI_KQ_ValueBar>();
    Ref<GUIClickLayer> _clickLayer;
    bool _bIsUnderRatioLimit = false;
};
