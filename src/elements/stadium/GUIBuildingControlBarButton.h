#pragma once

#include "look/controls/GUI_KQ_Button.h"

// The blue square button of the bar over a building.
class GUIBuildingControlBarButton : public GUI_KQ_Button {
public:
    static ColorGradientDescriptor gradientBlue(double nAlpha = 1);

    using GUI_KQ_Button::GUI_KQ_Button;

    // Makes the button pale, but as opaque as the others, since the map lies below.
    void disable(const QString& sTooltipDisabled = {}) override;
    void enable() override;

protected:
    void init() override;

private:
    void showPale(bool bPale);
};
