#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "runtime/base/Object.h"
#include "runtime/display/Filter.h"

#include <limits>

class Shape;

// The mark that shows where a value is going. A tendency of 1 means that the value rises, -1 that it falls, 0 that it
// stays level.
class StyleGUITendencyMark : public Object {
public:
    static constexpr double NoTendency = std::numeric_limits<double>::quiet_NaN();

    ColorDescriptor colorDescrTendency = {0xFFFFFF};
    LineStyleDescriptor lineStyleDescrTendencyOutline = {1, 0xAAAAAA};
    // The shadow. Whoever shows the mark sets it as a filter of the shape, even if the player has filters off: without
    // it the mark can't be seen on a light background.
    DropShadowFilter dropShadowFilter = {.distance = 1, .angle = 90, .alpha = 0.5, .blurX = 3, .blurY = 3};

    // Draws an arrow to the right into an empty shape. To point elsewhere the shape is turned.
    void drawArrow(Shape* shape, double xCenter, double nLength, double nHeight) const;
    // Draws an arrow at half the height of a bar; its x is the owner's to set. With NoTendency it keeps its last
    // direction.
    void drawOnBar(Shape* shape, double nBarHeight, double nTendency) const;
};
