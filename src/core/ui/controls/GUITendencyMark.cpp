#include "core/ui/controls/GUITendencyMark.h"

#include "core/drawing/Pen.h"
#include "runtime/display/Shape.h"

void StyleGUITendencyMark::drawArrow(Shape* shape, double xCenter, double nLength, double nHeight) const
{
    constexpr double ShaftLength = 0.65, ShaftHeight = 0.45;
    Pen pen(shape);
    pen.lineStyle(lineStyleDescrTendencyOutline);
    pen.drawArrow(xCenter, 0, nLength, nHeight, colorDescrTendency, ShaftLength, ShaftHeight);
}

void StyleGUITendencyMark::drawOnBar(Shape* shape, double nBarHeight, double nTendency) const
{
    Pen(shape).clear();
    drawArrow(shape, 0, 1.5 * nBarHeight, 1.1 * nBarHeight);
    if (nTendency == 1 || nTendency == 0 || nTendency == -1) {
        shape->rotation(-45 * nTendency);
        // Exactly in the middle the arrow looks a pixel too low, or too high if it points down.
        shape->y(std::floor(nBarHeight / 2) + (nTendency < 0 ? 1 : -1));
    }
}
