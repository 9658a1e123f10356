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
    void clear();
    // Clears the slide, and shows where the footballer comes from. Returns the height that this takes.
    double beginWithOrigin();

    PanelRead _read{this};
    // The footballer for whom the last read was.
    qint64 _nPlayer = 0;
    // All that is drawn for the footballer who is shown.
    Ref<GUIElement> _content;
};
