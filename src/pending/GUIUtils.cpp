/*
 * Draws an arrow head as two joined lines, with the tip in the middle of one side, after clearing
 * the shape.
 */
#include "pending/GUIUtils.h"

#include "core/drawing/Pen.h"
#include "core/types/GUI_Enum_Alignment.h"
#include "runtime/display/Shape.h"

void GUIUtils::createArrow(double w, double h, const QString& sDirection, Shape* shParent,
                           const LineStyleDescriptor& lineStyle)
{
    Pen pen(shParent);
    pen.clear();
    pen.lineStyle(lineStyle);
    // Half the thickness moves each point right and down, so that a stroke along 0 doesn't stick
    // out to the left or the top. With thickness 2, a point at (0, 0) goes to (1, 1).
    const double nInset = lineStyle.nThickness / 2;
    const auto draw = [&](const QPointF& from, const QPointF& tip, const QPointF& to) {
        pen.moveTo(from.x() + nInset, from.y() + nInset);
        pen.lineTo(tip.x() + nInset, tip.y() + nInset);
        pen.lineTo(to.x() + nInset, to.y() + nInset);
    };
    // Any other word draws nothing and leaves the shape cleared.
    if (sDirection == u"up")
        draw({0, h}, {w / 2, 0}, {w, h});
    else if (sDirection == u"down")
        draw({0, 0}, {w / 2, h}, {w, 0});
    else if (sDirection == GUI_Enum_Alignment::LEFT)
        draw({w, 0}, {0, h / 2}, {w, h});
    else if (sDirection == GUI_Enum_Alignment::RIGHT)
        draw({0, 0}, {w, h / 2}, {0, h});
}
