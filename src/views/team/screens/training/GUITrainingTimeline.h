#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;

// The strip to the left of the days in the training plan. It tells at which hour each session begins, and a clock moves
// down on it as the day passes.
class GUITrainingTimeline : public GUIElement {
public:
    static constexpr double WIDTH = 54;

    using GUIElement::GUIElement;

    // Moves the clock to the present time. The plan calls it again and again.
    void updateTimerImagePos();

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIImage> _clock;
};
