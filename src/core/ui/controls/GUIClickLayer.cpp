#include "core/ui/controls/GUIClickLayer.h"

#include "core/drawing/Pen.h"

void GUIClickLayer::build()
{
    GUIButtonBehavior::build();
    drawArea();
}

void GUIClickLayer::doResize()
{
    // Buttons are placed by their centre, which has changed with the size.
    doMove();
    drawArea();
}

void GUIClickLayer::drawArea()
{
    Pen pen(getContent());
    pen.clear();
    // A filled area can be tapped, even if its colour is clear.
    constexpr double Clear = 0;
    pen.drawRect(0, 0, _width, _height, {0x0000FF, Clear});
}
