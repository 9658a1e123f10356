#pragma once

#include "elements/player/slides/GUIPlayerSlideBase.h"
#include "look/controls/PanelRead.h"

// The clubs that a player has played for, which the gateway is asked for.
class GUIPlayerHistoryCareer : public GUIPlayerSlideBase {
public:
    using GUIPlayerSlideBase::GUIPlayerSlideBase;

protected:
    void init() override;
    void build() override;
    void update() override;

private:
    void onCareer(const Ref<DataVect>& records);
    // Answers the room that it takes.
    double showOrigin();
    void clear();

    PanelRead _read{this};
    // Everything that was drawn for one footballer.
    Ref<GUIElement> _content;
};
