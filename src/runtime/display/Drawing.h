#pragma once

#include "runtime/display/Filter.h"
#include "runtime/display/Graphics.h"
#include "runtime/display/KeptPicture.h"

#include <QPainterPath>
#include <QPen>

#include <memory>
#include <optional>

struct Stroke {
    QPen pen;
    QPainterPath path;
    bool pixelHinting = false;

    bool isDrawn() const { return path.elementCount() > 1; }
    bool operator==(const Stroke&) const = default;
};

// Everything that was drawn between two changes of fill: the fill first, its lines above it.
struct DrawingGroup {
    std::optional<QBrush> fill;
    bool smoothFill = false;
    // Where a picture lies that does not repeat, and so fills nothing else; empty for all other fills.
    QPainterPath fillWithin;
    QPainterPath fillPath;
    std::vector<Stroke> strokes;

    bool isFilled() const { return fill && !fillPath.isEmpty(); }
    // Whether it is filled without being seen, as touch areas are.
    bool isFilledClear() const { return isFilled() && fill->style() == Qt::SolidPattern && fill->color().alpha() == 0; }
    bool isStroked() const;
    bool isEmpty() const;
    bool operator==(const DrawingGroup&) const = default;
};

// Returns the kept picture of a drawing with this look, shadow and filters. All nodes that draw the same share it. It
// outlives them, for the next screen that draws the same.
std::shared_ptr<KeptPicture> sharedPicture(const std::vector<DrawingGroup>& groups, const Look& look,
                                           const std::optional<DropShadowFilter>& shadow = {},
                                           const std::vector<Filter>& filters = {});

struct CastShadow {
    DropShadowFilter filter;
    std::shared_ptr<KeptPicture> picture;
};

struct Filtered {
    std::vector<Filter> filters;
    std::shared_ptr<KeptPicture> picture;
};

// What a Graphics has drawn, and where its pen stands. The mutable members below are worked out from that when they are
// first needed, and dropped at each change.
struct Graphics::Drawing {
    std::vector<DrawingGroup> groups = std::vector<DrawingGroup>(1);
    std::optional<QPen> pen;
    bool pixelHinting = false;
    // Where the next line begins.
    QPointF position;
    // Where the present outline has begun, and ends when it is closed.
    QPointF start;
    struct Bounds {
        // The box of everything, also of fills that are clear.
        QRectF drawn;
        // The box of what can be seen.
        QRectF painted;
    };
    mutable std::optional<Bounds> bounds;
    mutable std::shared_ptr<KeptPicture> picture;
    // The shadow, if this drawing is the ground of a panel.
    mutable std::unique_ptr<CastShadow> shadow;
    // The picture after its filters, if a node consists of nothing but this drawing.
    mutable std::unique_ptr<Filtered> filtered;

    // Whether the drawing is one rectangle of one colour, as most backgrounds and touch areas are, or empty.
    bool isPlain() const;
    // What isPlain() has found.
    mutable std::optional<bool> plain;
};
