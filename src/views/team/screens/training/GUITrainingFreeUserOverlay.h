#pragma once

#include "core/ui/elements/GUIElement.h"

// Lies over the days that only members can plan. It tells what a membership brings, and has a button to the shop.
class GUITrainingFreeUserOverlay : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void onShop();
};
