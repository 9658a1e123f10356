#pragma once

#include "core/ui/elements/GUIElement.h"

// A page of packs or cards, in a list that is turned page by page. Its owner fills it.
class GUIBoosterSlide : public GUIElement {
public:
    GUIBoosterSlide(double w, double h)
    {
        _width = w;
        _height = h;
    }

protected:
    void build() override {}
};
