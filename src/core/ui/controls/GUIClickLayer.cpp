#include "core/ui/controls/GUIClickLayer.h"

#include "core/drawing/Pen.h"

void GUIClickLayer::build()
{
    GUIButtonBehavior::build();
    drawArea();
}

void GUIClickLayer::doResize()
{
    doMove();
    drawArea();
}

void GUIClickLayer::drawArea()
{
    Pen pen(getContent());
    pen.clear();
    pen.drawRect(0, 0, _width, _height, {0x0000FF, 0});
}
