#include "runtime/display/Color.h"

ColorTransform ColorTransform::after(const ColorTransform& inner) const
{
    return {redMultiplier * inner.redMultiplier,
            greenMultiplier * inner.greenMultiplier,
            blueMultiplier * inner.blueMultiplier,
            alphaMultiplier * inner.alphaMultiplier,
            redMultiplier * inner.redOffset + redOffset,
            greenMultiplier * inner.greenOffset + greenOffset,
            blueMultiplier * inner.blueOffset + blueOffset,
            alphaMultiplier * inner.alphaOffset + alphaOffset};
}

ColorTransform tint(Rgb color, double amount)
{
    const auto offset = [&](int shift) { return std::floor(amount * ((color >> shift) & 0xFF) + 0.5); };
    const double rest = 1 - amount;
    return {rest, rest, rest, 1, offset(16), offset(8), offset(0), 0};
}

QTransform gradientBox(double width, double height, double rotation, double x, double y)
{
    // The last call applies first: the box is turned as a square, and only then gets its size. So it is also filled
    // after a quarter turn.
    QTransform box;
    box.translate(x + width / 2, y + height / 2);
    box.scale(width, height);
    box.rotateRadians(rotation);
    box.translate(-0.5, -0.5);
    return box;
}
