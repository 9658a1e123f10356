#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/display/Shape.h"

// Lights up a slot whose training session was boosted, and lets sparks fly over it. The element destroys itself when
// they are gone.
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
