#pragma once

#include "core/ui/elements/GUIElement.h"

// A page of the merchandise screen.
class GUIMdseTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows how things stand. Called whenever something has changed while the page is shown, and when it is shown
    // again.
    virtual void refresh() = 0;
    // Whether the page waits for its answer.
    virtual bool bIsReading() const { return false; }
};
