#pragma once

#include "look/controls/GUIStepper.h"

class GUIDarkContent;
class GUI_KQ_Content;

// The stepper of the game: a dark bar with the arrows, and a light field for the label.
class GUI_KQ_Stepper : public GUIStepper {
public:
    using GUIStepper::GUIStepper;

    // Places the arrows. x is the distance of each from its end of the bar.
    void moveArrowsOnButtons(double x);

protected:
    void init() override;
    void build() override;

    Ref<GUIDarkContent> _contDarkBackground;
    Ref<GUI_KQ_Content> _contLightBackground;
};
