#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "runtime/base/Object.h"
#include "runtime/display/Filter.h"

#include <limits>

class Shape;

// Shows where a value is going. A tendency of 1 rises, -1 falls, 0 stays level.
class StyleGUITendencyMark : public Object {
public:
    static constexpr double NoTendency = std::numeric_limits<double>::quiet_NaN();

    ColorDescriptor colorDescrTendency = {0xFFFFFF};
    LineStyleDescriptor lineStyleDescrTendencyOutline = {1, 0xAAAAAA};
    // The mark's shadow, which is drawn even if the player has filters off: without it the mark is lost on a light
    // ground.
    DropShadowFilter dropShadowFilter = {.distance = 1, .angle = 90, .alpha = 0.5, .blurX = 3, .blurY = 3};

    // Draws an arrow to the right into an empty shape. The shape's own rotation gives it its direction.
    void drawArrow(Shape* shape, double xCenter, double nLength, double nHeight) const;
    // Draws the mark over the middle of a bar of that height. With a tendency other than 1, 0 or -1 the mark keeps its
    // last direction.
    void drawOnBar(Shape* shape, double nBarHeight, double nTendency) const;
};
