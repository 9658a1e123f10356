#include "core/drawing/Pen.h"

#include "core/error/GameError.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Sprite.h"

namespace {

template <class Target>
Graphics& graphicsOf(Target* target)
{
    Precondition::checkBool(target, u"target needs to be of class Sprite or Shape!"_s);
    return target->graphics();
}

// Makes the radii of two neighbouring corners smaller, so that together they fit their side.
void fit(double& a, double& b, double length)
{
    if (a + b > length) {
        const double factor = length / (a + b);
        a *= factor;
        b *= factor;
    }
}

} // namespace

Pen::Pen(Sprite* target) : _graphics(graphicsOf(target)) { lineStyle(); }
Pen::Pen(Shape* target) : _graphics(graphicsOf(target)) { lineStyle(); }

void Pen::clear() { _graphics.clear(); }

void Pen::lineStyle(double nThickness, Rgb nColor, double nAlpha, LineCaps caps, LineJoints joints, bool bPixelHinting)
{
    constexpr double MiterLimit = 3;
    _graphics.lineStyle(nThickness, nColor, nAlpha, caps, joints, MiterLimit, bPixelHinting);
}

void Pen::lineStyle(const LineStyleDescriptor& line, LineCaps caps, LineJoints joints, bool bPixelHinting)
{
    lineStyle(line.nThickness, line.nColor, line.nAlpha, caps, joints, bPixelHinting);
}

void Pen::lineGradient(const ColorGradientDescriptor& gradient, const QRectF& box)
{
    lineGradient(gradient, gradientBox(box.width(), box.height(), gradient.nRotation, box.x(), box.y()));
}

void Pen::lineGradient(const ColorGradientDescriptor& gradient, const QTransform& box)
{
    _graphics.lineGradient({gradient.type, gradient.aColor, gradient.aAlpha, gradient.aRatio, box});
}

void Pen::beginFill(const Fill& fill, const QRectF& box) { fill.begin(_graphics, box); }
void Pen::endFill() { _graphics.endFill(); }

void Pen::moveTo(double x, double y) { _graphics.moveTo(x, y); }
void Pen::lineTo(double x, double y) { _graphics.lineTo(x, y); }
void Pen::curveTo(const QPointF& end, const QPointF& control)
{
    _graphics.curveTo(control.x(), control.y(), end.x(), end.y());
}

void Pen::drawLine(double x1, double y1, double x2, double y2)
{
    moveTo(x1, y1);
    lineTo(x2, y2);
}

void Pen::drawGradientLine(double x1, double y1, double x2, double y2, const ColorGradientDescriptor& gradient)
{
    lineGradient(gradient, QRectF(std::min(x1, x2), std::min(y1, y2), std::max(1.0, std::abs(x1 - x2)),
                                  std::max(1.0, std::abs(y1 - y2))));
    drawLine(x1, y1, x2, y2);
}

void Pen::drawDottedLine(double x1, double y1, double x2, double y2, double nDash)
{
    const double length = std::hypot(x2 - x1, y2 - y1);
    if (!(length > 0 && nDash > 0))
        return;
    const double dx = (x2 - x1) / length, dy = (y2 - y1) / length;
    for (double from = 0; from <= length; from += 3 * nDash) {
        const double to = from + nDash;
        drawLine(x1 + dx * from, y1 + dy * from, x1 + dx * to, y1 + dy * to);
    }
}

void Pen::drawCurve(double x1, double y1, double x2, double y2, double xControl, double yControl)
{
    moveTo(x1, y1);
    curveTo({x2, y2}, {xControl, yControl});
}

void Pen::drawRect(double x, double y, double width, double height, const Fill& fill)
{
    drawFilled(fill, {x, y, width, height}, [&] { _graphics.drawRect(x, y, width, height); });
}

void Pen::drawRoundRect(double x, double y, double width, double height, const Rounding& rounding, const Fill& fill)
{
    double tl = rounding.nTL, tr = rounding.nTR, bl = rounding.nBL, br = rounding.nBR;
    fit(tl, bl, height);
    fit(tr, br, height);
    fit(tr, tl, width);
    fit(br, bl, width);
    // The curves bend to a point a little inside of the corner.
    constexpr double Inside = 0.06;
    const double right = x + width, bottom = y + height;
    // A gradient begins one point above the box: the game's panels and buttons are coloured for that.
    drawFilled(fill, {x, y - 1, width, height}, [&] {
        if (tl == 0 && tr == 0 && bl == 0 && br == 0)
            return _graphics.drawRect(x, y, width, height);
        moveTo(x + tl, y);
        lineTo(right - tr, y);
        curveTo({right, y + tr}, {right - Inside * tr, y + Inside * tr});
        lineTo(right, bottom - br);
        curveTo({right - br, bottom}, {right - Inside * br, bottom - Inside * br});
        lineTo(x + bl, bottom);
        curveTo({x, bottom - bl}, {x + Inside * bl, bottom - Inside * bl});
        lineTo(x, y + tl);
        curveTo({x + tl, y}, {x + Inside * tl, y + Inside * tl});
    });
}

void Pen::drawCircle(double x, double y, double nRadius, const Fill& fill)
{
    drawFilled(fill, {0, 0, 2 * nRadius, 2 * nRadius}, [&] { _graphics.drawCircle(x, y, nRadius); });
}

void Pen::drawEllipse(double x, double y, double width, double height, const Fill& fill)
{
    drawFilled(fill, {x, y, width, height}, [&] { _graphics.drawEllipse(x, y, width, height); });
}
