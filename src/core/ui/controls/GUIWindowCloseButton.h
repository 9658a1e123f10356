#pragma once

#include "core/ui/controls/GUIButton.h"

// The small round cross by which windows are closed. It is built at once, in its usual size, unless bBuild is false.
class GUIWindowCloseButton : public GUIButton {
public:
    explicit GUIWindowCloseButton(Sprite* spParent = nullptr, bool bBuild = true) : GUIButton(spParent, bBuild) {}

protected:
    void init() override;
    void build() override;
};
