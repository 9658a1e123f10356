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

    // Moves the clock to the present time, and names the hours anew if summer time has begun or ended: here, or on the
    // server. The plan calls it again and again.
    void followTime();

protected:
    void init() override;
    void build() override;

private:
    void showHours();

    std::vector<Ref<GUIText>> _hours;
    // The hour of the first session, as it is shown. The others change with it.
    QString _sFirstHour;
    Ref<GUIImage> _clock;
};
