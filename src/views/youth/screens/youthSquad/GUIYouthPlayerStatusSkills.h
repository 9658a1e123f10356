#pragma once

#include "elements/player/slides/GUIPlayerSlideBase.h"

class GUIDataGrid;
class GUIText;

// How far a youth player's skills have come, as far as that was found out: the level, the way to the next one, and that
// next level.
class GUIYouthPlayerStatusSkills : public GUIPlayerSlideBase {
public:
    using GUIPlayerSlideBase::GUIPlayerSlideBase;

protected:
    void build() override;
    void update() override;

private:
    Ref<GUIText> _txtDescription;
    Ref<GUIDataGrid> _skills;
    Ref<GUIDataGrid> _experience;
    Ref<GUIText> _txtStrength;
};
