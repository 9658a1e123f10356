#include "runtime/display/Shape.h"

#include "runtime/display/Painter.h"

#include <QPainterPath>

Shape::Shape() = default;
Shape::~Shape() = default;

Graphics& Shape::graphics()
{
    if (!_graphics)
        _graphics = std::make_unique<Graphics>(this);
    return *_graphics;
}

void Shape::paint(Painter& painter) const
{
    if (_graphics)
        painter.drawGraphics(*_graphics);
}

QRectF Shape::ownBounds() const { return _graphics ? _graphics->bounds() : QRectF(); }
QRectF Shape::ownPaintedBounds() const { return _graphics ? _graphics->paintedBounds() : QRectF(); }
bool Shape::ownContains(const QPointF& point) const { return _graphics && _graphics->contains(point); }
QPainterPath Shape::fillArea() const { return _graphics ? _graphics->fillArea() : QPainterPath(); }
