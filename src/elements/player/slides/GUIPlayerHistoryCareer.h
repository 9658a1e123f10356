#pragma once

#include "elements/player/slides/GUIPlayerSlideBase.h"
#include "look/controls/PanelRead.h"

// The clubs that a footballer has played for, which the gateway is asked for.
class GUIPlayerHistoryCareer : public GUIPlayerSlideBase {
public:
    using GUIPlayerSlideBase::GUIPlayerSlideBase;

protected:
    void init() override;
    void build() override;
    void update() override;

private:
    void onCareer(const Ref<DataVect>& records);
    // Shows where the footballer comes from, and returns the height that this takes.
    double showOrigin();
    void clear();

    PanelRead _read{this};
    // Everything that was drawn for one footballer.
    Ref<GUIElement> _content;
};
