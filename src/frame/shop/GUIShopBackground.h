#pragma once

#include "core/ui/elements/GUIElement.h"

class Shape;

// The large picture on which a tab of the shop shows its offers, or that it is closed.
class GUIShopBackground : public GUIElement {
public:
    static constexpr double FLAP_HEIGHT = 53;

    // With bBuildFlap a notch is cut into the middle of the lower edge, for what stands below the picture.
    explicit GUIShopBackground(Sprite* spParent, bool bBuildFlap = false)
        : GUIElement(spParent),
          _bBuildFlap(bBuildFlap)
    {}

protected:
    void build() override;

private:
    // Draws the picture's outline.
    void buildBackgroundMask(Shape* mask) const;

    const bool _bBuildFlap;
};
