#include "pending/GUIIconButton.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/util/GUIUtils.h"

void GUIIconButton::setIcon(const QString& sIcon)
{
    const bool bLeft = sIcon == ICON_ARROW_LEFT;
    const Ref<Shape> arrow = ShapePool::getShape(getContent());
    GUIUtils::createArrow(8, 14, bLeft ? u"left"_s : u"right"_s, arrow, _styleGUIIconButton->lineStyleDescrIcon);
    const double nScale = (std::min(_width, _height) - Style::MARGIN_S()) / arrow->bounds().height();
    arrow->scaleX(nScale);
    arrow->scaleY(nScale);
    const QSizeF drawn = arrow->drawnSize();
    const int nOffset = _styleGUIIconButton->nArrowOffset;
    arrow->x((_width - drawn.width()) / 2 + (bLeft ? -nOffset : nOffset));
    arrow->y((_height - drawn.height()) / 2);
}
