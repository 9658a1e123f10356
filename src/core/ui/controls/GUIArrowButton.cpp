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
    const Ref<Shape> ground = ShapePool::getShape(getContent());
    if (style.sGeometry == u"circle")
        Pen(ground).drawCircle(_width / 2, _width / 2, _width / 2, color);
    else if (style.sGeometry == u"rect")
        Pen(ground).drawRect(0, 0, _width, _height, color);
    else
        GameError::error(u"Invalid gemoetry!"_s);

    constexpr double Long = 0.6, Short = 0.3;
    const bool bUpright = style.sDirection == u"up" || style.sDirection == u"down";
    const double nWidth = style.nArrowWidth > 0 ? style.nArrowWidth : _width * (bUpright ? Long : Short);
    const double nHeight = style.nArrowHeight > 0 ? style.nArrowHeight : _height * (bUpright ? Short : Long);
    const Ref<Shape> arrow = ShapePool::getShape(getContent());
    GUIUtils::createArrow(nWidth, nHeight, style.sDirection, arrow, style.arrowLineStyle);
    const QRectF drawn = arrow->bounds();
    arrow->x((_width - drawn.width()) / 2 - drawn.x());
    arrow->y((_height - drawn.height()) / 2 - drawn.y());
}
