#pragma once

#include "core/drawing/Pen.h"

// The shapes that the parts of the menu at the bottom of the screen have in common.
struct MenuShapes {
    // The width of the curved ends.
    static constexpr double FLAP_WIDTH = 42;

    static const ColorGradientDescriptor& bodyGradient();

    // Draws a strip with curved ends, which lean to the right, and with the pen's line around it. With bStraightRight
    // only the left end is curved.
    static void drawFlap(Pen& pen, const QRectF& box, const ColorGradientDescriptor& gradient,
                         bool bStraightRight = false);
};
