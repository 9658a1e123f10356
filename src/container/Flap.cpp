#include "container/Flap.h"

#include "core/drawing/Pen.h"

void drawFlap(Pen& pen, double nWidth, double y, const ColorGradientDescriptor& fill)
{
    constexpr double c = 9;
    const double xLeft = FlapInset, xRight = nWidth - FlapInset;
    pen.beginFill(fill, {xLeft, y, xRight - xLeft, 2 * c});
    pen.moveTo(xLeft, y);
    pen.curveTo(xLeft + 0.8 * c, y + c, xLeft + 0.3 * c, y + 0.2 * c);
    pen.curveTo(xLeft + 2 * c, y + 2 * c, xLeft + 1.4 * c, y + 2 * c);
    pen.lineTo(xRight - 2 * c, y + 2 * c);
    pen.curveTo(xRight - 0.8 * c, y + c, xRight - 1.4 * c, y + 2 * c);
    pen.curveTo(xRight, y, xRight - 0.3 * c, y + 0.2 * c);
    pen.lineTo(xLeft, y);
    pen.endFill();
}
