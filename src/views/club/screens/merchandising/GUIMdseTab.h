#pragma once

#include "core/ui/elements/GUIElement.h"

// A page of the merchandise screen.
class GUIMdseTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Whenever something has changed while it is shown, and when it is shown again.
    virtual void refresh() = 0;
};
