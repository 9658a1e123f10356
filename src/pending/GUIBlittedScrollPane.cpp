#include "pending/GUIBlittedScrollPane.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"

void GUIBlittedScrollPane::build()
{
    _spContainer = SpritePool::getSprite(this);
    _shOutline = ShapePool::getShape(this);
    _shMask = ShapePool::getShape(this);
    _spContainer->mask(_shMask);
    doResize();
}

void GUIBlittedScrollPane::doResize()
{
    const StyleGUIBlittedScrollPane& style = *_styleGUIBlittedScrollPane;
    Pen outline(_shOutline);
    outline.clear();
    outline.lineStyle(style.lineThickness, style.lineColor, style.lineAlpha);
    outline.drawRect(0, 0.5, width(), std::max(0.0, height() - 1));
    Pen mask(_shMask);
    mask.clear();
    mask.drawRect(0, 0, width(), height(), 0);
}
