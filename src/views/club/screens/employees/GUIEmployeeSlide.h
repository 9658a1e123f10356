#pragma once

#include "core/ui/elements/GUIElement.h"

// A slide in a GUIEmployeeSlideShow. One that looks otherwise in the middle of the row has another width there.
class GUIEmployeeSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

    virtual QSizeF sizeAt(bool /*bIsInTheMiddle*/) const { return {_width, _height}; }
    // Called whenever the row comes to rest on other slides, or is about to.
    virtual void showAt(bool /*bIsInTheMiddle*/) {}
    // Called with true while only a part of the slide is seen. Nobody means the buttons of what he can't read.
    virtual void bIsCutOff(bool bCutOff) { mouseChildren(!bCutOff); }
};
