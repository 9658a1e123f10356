#pragma once

#include "elements/player/slides/GUIPlayerSlideBase.h"

class GUIPlayerSkills;
class GUIText;

// Shows a footballer's skills.
class GUIPlayerStatusSkills : public GUIPlayerSlideBase {
public:
    using GUIPlayerSlideBase::GUIPlayerSlideBase;

protected:
    void build() override;
    void update() override;

private:
    Ref<GUIText> _txtDescription;
    Ref<GUIPlayerSkills> _skills;
};
