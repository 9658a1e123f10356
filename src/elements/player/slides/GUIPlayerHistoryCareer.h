#pragma once

#include "elements/player/slides/GUIPlayerSlideBase.h"
#include "look/controls/PanelRead.h"

// The clubs that a footballer has played for, as the gateway lists them.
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
    // Takes away what is drawn, and makes an empty _content.
    void renewContent();

    PanelRead _read{this};
    // All that is drawn for the footballer who is shown.
    Ref<GUIElement> _content;
};
