#pragma once

#include "core/ui/elements/GUIElement.h"

// The stadium behind everything. It is as large as the design stage and reaches beyond it, for screens of another
// shape.
class BackgroundImage : public GUIElement {
public:
    // Without bDrawBackground the element stays clear, for owners behind which the stadium is seen already.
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
