#pragma once

#include "core/ui/elements/GUIElement.h"

// Shows something that the player can design for his club: a framed picture of it, what there is to say about it, and a
// button that leads there.
class GUIProfileSetupSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    // Builds all but the picture, and returns its frame, which is a square.
    Ref<GUIElement> buildFrame(const QString& sLocaDescription);
    virtual void onCustomize() = 0;
};
