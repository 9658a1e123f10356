#pragma once

#include "runtime/display/Graphics.h"
#include "runtime/display/Node.h"

// A vector drawing without children. It never takes the pointer: a tap on it is for the sprite in which it lies.
class Shape : public Node {
public:
    Shape();
    ~Shape() override;

    Graphics& graphics();

protected:
    void paint(Painter& painter) const override;
    QRectF ownBounds() const override;
    QRectF ownPaintedBounds() const override;
    bool ownContains(const QPointF& point) const override;
    QPainterPath fillArea() const override;

private:
    const Graphics* drawing() const override { return _graphics.get(); }

    std::unique_ptr<Graphics> _graphics;
};
