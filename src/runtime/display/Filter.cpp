/*
 * Works out how far filters spread a picture, where a shadow falls and which matrix changes the
 * saturation.
 */
#include "runtime/display/Filter.h"

#include <QtMath>

namespace {

// Returns how far a filter reaches beyond what it is applied to.
QMarginsF reach(const Filter& filter)
{
    // Each pass spreads by half the box: blurX 4 with quality 3 reaches 6 to either side.
    const auto blur = [](const auto& f) {
        const double x = f.blurX * f.quality / 2, y = f.blurY * f.quality / 2;
        return QMarginsF(x, y, x, y);
    };
    if (const auto* f = std::get_if<BlurFilter>(&filter))
        return blur(*f);
    if (const auto* f = std::get_if<GlowFilter>(&filter))
        return blur(*f);
    if (const auto* f = std::get_if<DropShadowFilter>(&filter)) {
        const QPointF offset = f->offset();
        // The shift widens only the sides towards which the shadow moves: an offset of (3, -2)
        // adds 3 on the right and 2 at the top.
        return blur(*f) + QMarginsF(std::max(0.0, -offset.x()), std::max(0.0, -offset.y()), std::max(0.0, offset.x()),
                                    std::max(0.0, offset.y()));
    }
    return {};
}

} // namespace

QPointF DropShadowFilter::offset() const
{
    const double direction = qDegreesToRadians(angle);
    return {distance * std::cos(direction), distance * std::sin(direction)};
}

ColorMatrixFilter ColorMatrixFilter::saturation(double amount)
{
    // How much each channel adds to the brightness that the eye sees.
    constexpr double Red = 0.3086, Green = 0.6094, Blue = 0.0820;
    const double rest = 1 - amount;
    const double r = rest * Red, g = rest * Green, b = rest * Blue;
    ColorMatrixFilter filter;
    // The factors of each colour row add up to 1, so greys stay as they are at any amount.
    filter.matrix = {r + amount, g, b, 0, 0, r, g + amount, b, 0, 0, r, g, b + amount, 0, 0, 0, 0, 0, 1, 0};
    return filter;
}

QRectF withReach(QRectF area, const std::vector<Filter>& filters)
{
    // Nothing drawn spreads nothing, so a null area stays null.
    if (!area.isNull()) {
        for (const Filter& filter : filters)
            area += reach(filter);
    }
    return area;
}
