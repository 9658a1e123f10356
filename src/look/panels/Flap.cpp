#include "look/panels/Flap.h"

#include "core/drawing/Pen.h"

// The distance from each side of the panel to the flap.
constexpr double FlapInset = 37;

void drawFlap(Pen& pen, double nWidth, double y, const ColorGradientDescriptor& fill)
{
    // Half of the flap's height. The sides bend in proportion to it.
    constexpr double Half = 9;
    const double xLeft = FlapInset, xRight = nWidth - FlapInset;
    pen.beginFill(fill, {xLeft, y, xRight - xLeft, 2 * Half});
    pen.moveTo(xLeft, y);
    pen.curveTo({xLeft + 0.8 * Half, y + Half}, {xLeft + 0.3 * Half, y + 0.2 * Half});
    pen.curveTo({xLeft + 2 * Half, y + 2 * Half}, {xLeft + 1.4 * Half, y + 2 * Half});
    pen.lineTo(xRight - 2 * Half, y + 2 * Half);
    pen.curveTo({xRight - 0.8 * Half, y + Half}, {xRight - 1.4 * Half, y + 2 * Half});
    pen.curveTo({xRight, y}, {xRight - 0.3 * Half, y + 0.2 * Half});
    pen.lineTo(xLeft, y);
    pen.endFill();
}

void drawFlapEdge(Pen& pen, double nWidth, double y, double nMargin)
{
    // The places of a gradient's colours count from 0 to End.
    constexpr double Height = 2, End = 255;
    const double nFade = FlapInset / nWidth * End;
    pen.drawRect(nMargin, y - Height, nWidth - 2 * nMargin, Height,
                 ColorGradientDescriptor{.aColor = {0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF},
                                         .aAlpha = {0, 1, 1, 0},
                                         .aRatio = {0, nFade, End - nFade, End}});
}
