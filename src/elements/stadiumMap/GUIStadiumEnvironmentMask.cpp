/*
 * Draws a rectangle with rounded corners as one path, clockwise from the upper left, with a notch
 * in the upper edge if it is the player's own stadium.
 */
#include "elements/stadiumMap/GUIStadiumEnvironmentMask.h"

#include "core/drawing/Pen.h"

void GUIStadiumEnvironmentMask::build()
{
    constexpr double Radius = 5, SlopeWidth = 34, NotchDepth = 18, HalfNotch = 64;
    // The first point of a curveTo() is its end, the second one that towards which it bends.
    Pen pen(this);
    pen.beginFill({0x000000, 0.6});
    pen.moveTo(Radius, 0);
    if (_bIsUser) {
        const double xLeft = _width / 2 - HalfNotch, xRight = _width / 2 + HalfNotch;
        pen.lineTo(xLeft, 0);
        // Each slope is two curves that meet halfway in the same direction, here (8.5, 9), so the
        // edge has no kink. The level floor between the slopes is 128 - 2 * 34 = 60 wide.
        pen.curveTo({xLeft + SlopeWidth / 2, NotchDepth / 2}, {xLeft + SlopeWidth / 4, 0});
        pen.curveTo({xLeft + SlopeWidth, NotchDepth}, {xLeft + SlopeWidth * 3 / 4, NotchDepth});
        pen.lineTo(xRight - SlopeWidth, NotchDepth);
        pen.curveTo({xRight - SlopeWidth / 2, NotchDepth / 2}, {xRight - SlopeWidth * 3 / 4, NotchDepth});
        pen.curveTo({xRight, 0}, {xRight - SlopeWidth / 4, 0});
    }
    pen.lineTo(_width - Radius, 0);
    pen.curveTo({_width, Radius}, {_width, 0});
    pen.lineTo(_width, _height - Radius);
    pen.curveTo({_width - Radius, _height}, {_width, _height});
    pen.lineTo(Radius, _height);
    pen.curveTo({0, _height - Radius}, {0, _height});
    pen.lineTo(0, Radius);
    pen.curveTo({Radius, 0}, {0, 0});
    pen.endFill();
}
