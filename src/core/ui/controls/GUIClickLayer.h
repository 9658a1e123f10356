#pragma once

#include "core/ui/controls/behavior/GUIButtonBehavior.h"

// An invisible button, laid over something that others draw.
class GUIClickLayer : public GUIButtonBehavior {
public:
    using GUIButtonBehavior::GUIButtonBehavior;

protected:
    void build() override;
    void doResize() override;

private:
    void drawArea();
};
