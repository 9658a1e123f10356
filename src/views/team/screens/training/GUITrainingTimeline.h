#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;

// Stands beside the days: the hour at which each session begins, and a clock that goes down with the day.
class GUITrainingTimeline : public GUIElement {
public:
    static constexpr double WIDTH = 54;

    using GUIElement::GUIElement;

    void updateTimerImagePos();

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIImage> _marker;
};
