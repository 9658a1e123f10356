#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;
class GUIText;

// The strip to the left of the days in the training plan. It tells at which hour each session begins, and a clock moves
// down on it as the day passes.
class GUITrainingTimeline : public GUIElement {
public:
    static constexpr double WIDTH = 54;

    using GUIElement::GUIElement;

    // Moves the clock to the present time, and names each hour that has changed: summer time begins or ends here or on
    // the server, and far from the server also between two sessions of a day. The plan calls it again and again.
    void followTime();

protected:
    void init() override;
    void build() override;

private:
    std::vector<Ref<GUIText>> _hours;
    Ref<GUIImage> _clock;
};
