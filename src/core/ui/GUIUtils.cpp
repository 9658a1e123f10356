/*
 * Places elements in the middle of the stage or the view, and draws arrow heads. The two centring
 * functions only choose an area and hand it to center(), which does the arithmetic in the
 * coordinates of the element's parent. createArrow() is independent of them and draws with a Pen
 * on the shape it is given.
 */
#include "core/ui/GUIUtils.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/style/Style.h"
#include "core/types/GUI_Enum_Alignment.h"
#include "core/ui/elements/GUIElement.h"
#include "runtime/display/Shape.h"

namespace {

void center(GUIElement* element, const QRectF& area, double nOffsetX, double nOffsetY)
{
    Precondition::checkBool(element, u"GUI Element isn't valid."_s);
    // An element 100 wide in an area 300 wide that starts at 20 lands at 20 + 200 / 2 = 120, plus
    // the offset.
    element->move(area.x() + (area.width() - element->width()) / 2 + nOffsetX,
                  area.y() + (area.height() - element->height()) / 2 + nOffsetY, GUIElement::Rounded);
}

} // namespace

void GUIUtils::centerInStage(GUIElement* element, double nOffsetX, double nOffsetY)
{
    center(element, QRectF(0, 0, Style::STAGE_WIDTH(), Style::STAGE_HEIGHT()), nOffsetX, nOffsetY);
}

void GUIUtils::centerInView(GUIElement* element, bool bIsViewChild, double nOffsetX, double nOffsetY)
{
    const QPointF place = bIsViewChild ? QPointF() : QPointF(Style::VIEW_POS_X(), Style::VIEW_POS_Y());
    center(element, {place, QSizeF(Style::VIEW_WIDTH(), Style::VIEW_HEIGHT())}, nOffsetX, nOffsetY);
}

void GUIUtils::createArrow(double w, double h, const QString& sDirection, Shape* shParent,
                           const LineStyleDescriptor& lineStyle)
{
    Precondition::checkBool(shParent, u"Parent shape is null"_s);
    Pen pen(shParent);
    pen.clear();
    pen.lineStyle(lineStyle);
    // Shifts every point by half the thickness. With a thickness of 2, an "up" arrow of 10 by 6
    // runs from (1, 7) over (6, 1) to (11, 7).
    const double nHalfLine = lineStyle.nThickness / 2;
    const auto draw = [&](const QPointF& from, const QPointF& tip, const QPointF& to) {
        pen.moveTo(from.x() + nHalfLine, from.y() + nHalfLine);
        pen.lineTo(tip.x() + nHalfLine, tip.y() + nHalfLine);
        pen.lineTo(to.x() + nHalfLine, to.y() + nHalfLine);
    };
    // With any other direction the shape stays cleared.
    if (sDirection == u"up")
        draw({0, h}, {w / 2, 0}, {w, h});
    else if (sDirection == u"down")
        draw({0, 0}, {w / 2, h}, {w, 0});
    else if (sDirection == GUI_Enum_Alignment::LEFT)
        draw({w, 0}, {0, h / 2}, {w, h});
    else if (sDirection == GUI_Enum_Alignment::RIGHT)
        draw({0, 0}, {w, h / 2}, {0, h});
}
