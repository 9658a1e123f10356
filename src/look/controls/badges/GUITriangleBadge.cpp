#include "look/controls/badges/GUITriangleBadge.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/GUIText.h"

void GUITriangleBadge::placeText(GUIText* txtBadge)
{
    const StyleGUITriangleBadge& style = *_styleGUITriangleBadge;
    // The middle of the triangle, whose right angle lies in the upper right corner.
    const QPointF middle(0.7 * _width, 0.3 * _height);
    if (style.nTextRotation > 0 && style.nTextRotation < 360)
        turnText(txtBadge, style.nTextRotation, middle, style.nTextOffsetY);
    else
        txtBadge->move(0, (_height - txtBadge->height()) / 2 + style.nTextOffsetY);
}

void GUITriangleBadge::drawBackground(Pen& pen) const
{
    const StyleGUITriangleBadge& style = *_styleGUITriangleBadge;
    // The curve bends to a point a little inside of the corner.
    const double nRounding = style.nCornerRounding, nInside = 0.06 * nRounding;
    pen.beginFill(style.colorGradDescrBG, {0, 0, _width, _height});
    pen.moveTo(0, 0);
    pen.lineTo(_width - nRounding, 0);
    pen.curveTo({_width, nRounding}, {_width - nInside, nInside});
    pen.lineTo(_width, _height);
    pen.lineTo(0, 0);
    pen.endFill();
    if (!style.bShowHighlight)
        return;
    pen.lineStyle(style.lineStyleDescrEdge);
    pen.drawLine(style.nHighlightOffsetX1, style.nHighlightOffsetY, _width - style.nHighlightOffsetX2,
                 style.nHighlightOffsetY);
}
