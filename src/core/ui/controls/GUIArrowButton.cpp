#include "core/ui/controls/GUIArrowButton.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/pools/ShapePool.h"
#include "core/ui/GUIUtils.h"

void GUIArrowButton::build()
{
    GUIButtonBehavior::build();
    const StyleGUIArrowButton& style = *_styleGUIArrowButton;
    const ColorDescriptor color = {style.nColor, style.nAlpha};
    _shBG = ShapePool::getShape(getContent());
    if (style.sGeometry == u"circle")
        Pen(_shBG).drawCircle(_width / 2, _width / 2, _width / 2, color);
    else if (style.sGeometry == u"rect")
        Pen(_shBG).drawRect(0, 0, _width, _height, color);
    else
        GameError::error(u"Invalid gemoetry!"_s);

    constexpr double Long = 0.6, Short = 0.3;
    const bool bUpright = style.sDirection == u"up" || style.sDirection == u"down";
    const double nWidth = style.nArrowWidth > 0 ? style.nArrowWidth : _width * (bUpright ? Long : Short);
    const double nHeight = style.nArrowHeight > 0 ? style.nArrowHeight : _height * (bUpright ? Short : Long);
    _shArrow = ShapePool::getShape(getContent());
    GUIUtils::createArrow(nWidth, nHeight, style.sDirection, _shArrow, style.arrowLineStyle);
    const QRectF drawn = _shArrow->bounds();
    _shArrow->x((_width - drawn.width()) / 2 - drawn.x());
    _shArrow->y((_height - drawn.height()) / 2 - drawn.y());
}
