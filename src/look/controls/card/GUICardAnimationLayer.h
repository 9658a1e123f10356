#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIMovie;

// The light that runs over a large card once, half a second after playAnimation().
class GUICardAnimationLayer : public GUIElement {
public:
    using GUIElement::GUIElement;

    void playAnimation();

protected:
    void build() override;

private:
    void start();

    Ref<GUIMovie> _movie;
};
