#pragma once

#include "core/ui/elements/GUIElement.h"

// The stadium behind everything. The element is as large as the design's stage, but its picture reaches beyond that,
// for screens of another shape.
class BackgroundImage : public GUIElement {
public:
    // Without bDrawBackground there is no picture: the stadium is seen already, behind this element.
    explicit BackgroundImage(Sprite* spParent, bool bDrawBackground = true)
        : GUIElement(spParent, BuildAtOnce),
          _bDrawBackground(bDrawBackground)
    {}

protected:
    void init() override;
    void build() override;

private:
    bool _bDrawBackground;
};
