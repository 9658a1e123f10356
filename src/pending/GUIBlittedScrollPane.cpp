#include "pending/GUIBlittedScrollPane.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"

void GUIBlittedScrollPane::build()
{
    _spContainer = SpritePool::getSprite(this);
    doResize();
}

void GUIBlittedScrollPane::doResize()
{
    Pen pen(this);
    pen.clear();
    if (_styleGUIBlittedScrollPane->bDrawBackground)
        pen.drawRect(0, 0, _width, _height, {0xFFFFFF, 0.2});
    _spContainer->scrollRect(QRectF(0, 0, _width, _height));
}
