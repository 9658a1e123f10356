/*
 * Supplies the fill and the outline for strips of the menu, both measured from the box that the
 * caller passes in.
 */
#include "elements/menu/MenuShapes.h"

#include <numbers>

const ColorGradientDescriptor& MenuShapes::bodyGradient()
{
    static const ColorGradientDescriptor gradient = {
        {0x454545, 0x292929, 0x444444, 0x1E1E1E}, {1, 1, 1, 1}, {0, 20, 70, 255}, std::numbers::pi / 2};
    return gradient;
}

void MenuShapes::drawFlap(Pen& pen, const QRectF& box, const ColorGradientDescriptor& gradient, bool bStraightRight)
{
    // Each curved end is an S of two arcs that meet at half height. With box.left() at 0 the left
    // one runs from (0, bottom) through (21, middle) to (42, top). The right one is parallel to
    // it, so the box should be wider than 42.
    const double yMiddle = box.center().y(), nHalf = FLAP_WIDTH / 2;
    pen.beginFill(gradient, box);
    pen.moveTo(box.left(), box.bottom());
    pen.curveTo({box.left() + nHalf, yMiddle}, {box.left() + nHalf, box.bottom()});
    pen.curveTo({box.left() + FLAP_WIDTH, box.top()}, {box.left() + nHalf, box.top()});
    pen.lineTo(box.right(), box.top());
    if (bStraightRight) {
        pen.lineTo(box.right(), box.bottom());
    } else {
        pen.curveTo({box.right() - nHalf, yMiddle}, {box.right() - nHalf, box.top()});
        pen.curveTo({box.right() - FLAP_WIDTH, box.bottom()}, {box.right() - nHalf, box.bottom()});
    }
    pen.lineTo(box.left(), box.bottom());
    pen.endFill();
}
