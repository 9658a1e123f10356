#pragma once

#include "core/ui/elements/GUIElement.h"

// Lies over the days that only members can plan, and tells what the membership brings, with the way to the shop.
class GUITrainingFreeUserOverlay : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void onShop();
};
