#include "look/panels/Flap.h"

#include "core/drawing/Pen.h"

constexpr double FlapInset = 37;

void drawFlap(Pen& pen, double nWidth, double y, const ColorGradientDescriptor& fill)
{
    // Half of the flap's height. The sides bend in proportion to it.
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

void drawFlapEdge(Pen& pen, double nWidth, double y, double nMargin)
{
    constexpr double Height = 2;
    const double nFade = FlapInset / nWidth * 255;
    pen.drawRect(nMargin, y - Height, nWidth - 2 * nMargin, Height,
                 ColorGradientDescriptor{.aColor = {0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF},
                                         .aAlpha = {0, 1, 1, 0},
                                         .aRatio = {0, nFade, 255 - nFade, 255}});
}
