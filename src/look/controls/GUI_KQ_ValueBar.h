#pragma once

#include "core/types/ValueBands.h"
#include "core/ui/controls/GUIValueBar.h"

class GUIClickLayer;

class StyleGUI_KQ_ValueBar : public Object, public ValueBands {
public:
    static constexpr Rgb BLUE_LIGHT = 0x02D3FC;
    static constexpr Rgb BLUE_DARK = 0x008FAD;

    // Whether the band of the value colours the bar, instead of the colour below.
    bool bAdjustColorByValue = true;
    ColorGradientDescriptor colorGradDesrValue = {
        {0x628A30, 0x687C33, 0x626736}, {1, 1, 1}, {0, 127, 255}, std::numbers::pi / 2};
    // Whether a tap on the bar tells the value.
    bool bBuildToolip = false;
    bool bPlaySound = true;
};

// The value bar of the game: light and round, and red, yellow or green by its value. Values beyond its range count as
// its ends.
class GUI_KQ_ValueBar : public GUIValueBar {
public:
    using GUIValueBar::GUIValueBar;

    void setValue(double nValue) override;
    // Whether the last value that was coloured by its band lay below the style's nRatioLimit.
    bool bIsUnderRatioLimit() const { return _bIsUnderRatioLimit; }

    const Ref<StyleGUI_KQ_ValueBar>& styleGUI_KQ_ValueBar() const { return _styleGUI_KQ_ValueBar; }
    void styleGUI_KQ_ValueBar(const Ref<StyleGUI_KQ_ValueBar>& style) { _styleGUI_KQ_ValueBar = style; }

protected:
    void init() override;

    double getClampedValue(double nValue) const;
    double getRatio(double nValue) const;

private:
    void explain(double nValue);

    Ref<StyleGUI_KQ_ValueBar> _styleGUI_KQ_ValueBar = make<StyleGUI_KQ_ValueBar>();
    Ref<GUIClickLayer> _clickLayer;
    bool _bIsUnderRatioLimit = false;
};
