#pragma once

#include "core/drawing/Pen.h"

// The shapes that the parts of the menu at the bottom of the screen have in common.
struct MenuShapes {
    // The width of the curved ends.
    static constexpr double FLAP_WIDTH = 42;

    static const ColorGradientDescriptor& bodyGradient();

    // Draws a strip with curved ends, which lean to the right. With bStraightRight only the left end is curved.
    template <class Target>
    static void drawFlap(const Ref<Target>& target, const QRectF& box, const ColorGradientDescriptor& gradient,
                         bool bStraightRight = false, const LineStyleDescriptor& line = {1, 0xFFFFFF, 0.35})
    {
        Pen pen(target.get());
        drawFlap(pen, box, gradient, bStraightRight, line);
    }
    static void drawFlap(Pen& pen, const QRectF& box, const ColorGradientDescriptor& gradient, bool bStraightRight,
                         const LineStyleDescriptor& line);
};
