#pragma once

#include "core/ui/elements/GUIElement.h"

// The way to the search and to the help.
class GUISearchHelpMenu : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override {}
};
