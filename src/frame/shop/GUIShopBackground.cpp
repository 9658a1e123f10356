#include "frame/shop/GUIShopBackground.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"

void GUIShopBackground::build()
{
    const auto picture = make<GUIImage>(this);
    picture->setSize(_width, _height);
    picture->loadImage(u"images/bg_shop.swf"_s);
    const Ref<Shape> mask = ShapePool::getShape(this);
    buildBackgroundMask(mask);
    picture->mask(mask);
}

void GUIShopBackground::buildBackgroundMask(Shape* mask) const
{
    constexpr double Radius = 5, FlapWidth = 276, Curve = 54;
    Pen pen(mask);
    pen.beginFill(0);
    pen.moveTo(Radius, 0);
    pen.lineTo(_width - Radius, 0);
    pen.curveTo({_width, Radius}, {_width, 0});
    pen.lineTo(_width, _height - Radius);
    pen.curveTo({_width - Radius, _height}, {_width, _height});
    if (_bBuildFlap) {
        // Each flank of the notch is S-shaped.
        const double xRight = (_width + FlapWidth) / 2, xLeft = (_width - FlapWidth) / 2, yTop = _height - FLAP_HEIGHT,
                     yMiddle = _height - FLAP_HEIGHT / 2;
        pen.lineTo(xRight + Curve, _height);
        pen.curveTo({xRight + Curve / 2, yMiddle}, {xRight + Curve * 3 / 4, _height});
        pen.curveTo({xRight, yTop}, {xRight + Curve / 4, yTop});
        pen.lineTo(xLeft, yTop);
        pen.curveTo({xLeft - Curve / 2, yMiddle}, {xLeft - Curve / 4, yTop});
        pen.curveTo({xLeft - Curve, _height}, {xLeft - Curve * 3 / 4, _height});
    }
    pen.lineTo(Radius, _height);
    pen.curveTo({0, _height - Radius}, {0, _height});
    pen.lineTo(0, Radius);
    pen.curveTo({Radius, 0}, {0, 0});
    pen.endFill();
}
