#pragma once

#include "core/ui/elements/GUIElement.h"

// Shows something that the player can design for his club: a picture of it in a frame, a description, and a button by
// which he changes it.
class GUIProfileSetupSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    // Builds the frame, the description and the button. Returns the frame, a square, for the picture.
    Ref<GUIElement> buildFrame(const QString& sLocaDescription);
    // Called when the player taps the button.
    virtual void onCustomize() = 0;
};
