#pragma once

#include "core/ui/controls/GUIButton.h"

// The small round cross by which windows are closed.
class GUIWindowCloseButton : public GUIButton {
public:
    explicit GUIWindowCloseButton(Sprite* spParent = nullptr, bool bBuild = BuildAtOnce) : GUIButton(spParent, bBuild)
    {}

    // Whether the cross closes nothing, and only empties a field or a place. Then the Back key leaves it alone.
    bool bOnlyEmpties = false;

protected:
    void init() override;
    void build() override;
};
