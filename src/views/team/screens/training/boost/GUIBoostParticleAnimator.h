#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/display/Shape.h"

// Sparks over a slot of the plan whose session was boosted. The element destroys itself after a moment.
class GUIBoostParticleAnimator : public GUIElement {
public:
    using GUIElement::GUIElement;

    void startAnimation();

protected:
    void build() override;

private:
    void addParticle();

    Ref<Shape> _shHighlight;
};
