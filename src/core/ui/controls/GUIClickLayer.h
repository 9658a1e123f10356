#pragma once

#include "core/ui/controls/behavior/GUIButtonBehavior.h"

// Makes a rectangle tappable that others draw.
class GUIClickLayer : public GUIButtonBehavior {
public:
    using GUIButtonBehavior::GUIButtonBehavior;

protected:
    void build() override;
    void doResize() override;

private:
    void drawArea();
};
