#include "core/ui/controls/GUITendencyMark.h"

#include "core/drawing/Pen.h"

void StyleGUITendencyMark::drawArrow(Shape* shape, double xCenter, double nLength, double nHeight) const
{
    Pen pen(shape);
    pen.lineStyle(lineStyleDescrTendencyOutline);
    pen.drawArrow(xCenter, 0, nLength, nHeight, colorDescrTendency, 0.65, 0.45);
}
