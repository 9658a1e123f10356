#pragma once

#include "runtime/display/Graphics.h"

#include <QPainterPath>
#include <QPen>

#include <optional>

struct Stroke {
    QPen pen;
    QPainterPath path;
};

// What was drawn between two changes of fill: the fill first, its lines above it.
struct DrawingGroup {
    std::optional<QBrush> fill;
    bool smoothFill = false;
    // A picture that does not repeat fills only where it lies.
    QPainterPath fillWithin;
    QPainterPath fillPath;
    std::vector<Stroke> strokes;
};

struct Graphics::Drawing {
    std::vector<DrawingGroup> groups = std::vector<DrawingGroup>(1);
    std::optional<QPen> pen;
    QPointF position;
    QPointF start;
    mutable std::optional<QRectF> bounds;
};
