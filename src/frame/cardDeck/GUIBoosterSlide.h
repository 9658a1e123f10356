#pragma once

#include "core/ui/elements/GUIElement.h"

// A page of packs or cards, in a list that is turned page by page. Its owner fills it.
class GUIBoosterSlide : public GUIElement {
public:
    // Takes the size of the page, for the setSize() without arguments that builds it.
    GUIBoosterSlide(double w, double h)
    {
        _width = w;
        _height = h;
    }

protected:
    void build() override {}
};
