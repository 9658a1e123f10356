#pragma once

#include "core/ui/elements/GUIElement.h"

// The game's logo, at the top and in the middle of its parent.
class KQLogo : public GUIElement {
public:
    static constexpr int LOGO_Y = 70;
    static constexpr int LOGO_WIDTH = 153;
    static constexpr int LOGO_HEIGHT = 44;

    using GUIElement::GUIElement;

protected:
    void init() override;
    void build() override;
};
