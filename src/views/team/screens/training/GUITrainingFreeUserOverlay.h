#pragma once

#include "core/ui/elements/GUIElement.h"

// Over the days that only members can plan: what the membership brings, and the way to the shop.
class GUITrainingFreeUserOverlay : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void onShop();
};
