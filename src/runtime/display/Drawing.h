#pragma once

#include "runtime/display/Filter.h"
#include "runtime/display/Graphics.h"
#include "runtime/display/KeptPicture.h"

#include <QPainterPath>
#include <QPen>

#include <memory>
#include <optional>

// The lines that were drawn with one pen.
struct Stroke {
    QPen pen;
    QPainterPath path;
    // Whether straight lines are kept sharp, whatever the scale.
    bool pixelHinting = false;

    bool isDrawn() const { return path.elementCount() > 1; }
    // Whether the stroke consists of level and upright lines that are kept sharp, like those of a grid, and look the same
    // when they are painted one by one.
    bool isOfSharpLines() const;
    bool operator==(const Stroke&) const = default;
};

// Whether a path is an upright rectangle.
bool isRectangle(const QPainterPath& path);

// Everything that was drawn between two changes of fill: the fill first, its lines above it. The functions that are not
// written out here stand in Graphics.cpp, beside those that draw.
struct DrawingGroup {
    std::optional<QBrush> fill;
    // Whether a picture that fills is smoothed when it is scaled.
    bool smoothFill = false;
    // The outline of a picture that fills without being repeated: beyond it nothing is filled. Empty for other fills.
    QPainterPath fillWithin;
    QPainterPath fillPath;
    std::vector<Stroke> strokes;

    bool isFilled() const { return fill && !fillPath.isEmpty(); }
    // Whether the group is filled without being seen, as touch areas are.
    bool isFilledClear() const { return isFilled() && fill->style() == Qt::SolidPattern && fill->color().alpha() == 0; }
    bool isStroked() const;
    bool isEmpty() const;
    // Whether the group is only a rectangle of one colour.
    bool isPlain() const;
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
    // There is always a last group, to which the next line is added.
    std::vector<DrawingGroup> groups = std::vector<DrawingGroup>(1);
    // The pen for the next lines, and how sharp they are; without a pen only fills are drawn.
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
    const Bounds& bounds() const;
    // Whether the drawing is one rectangle of one colour, as most backgrounds and touch areas are, or empty.
    bool isPlain() const;
    // Whether the drawing consists of sharp lines only.
    bool isOfSharpLines() const;

    // The area within a panel's rim, in which all pixels are alike; empty if there is none. Of a large panel the Painter
    // keeps a picture of the rim only, and fills this area.
    const QRectF& middle() const;
    QRectF findMiddle() const;

    // What bounds(), isPlain() and middle() have found.
    mutable std::optional<Bounds> knownBounds;
    mutable std::optional<bool> knownPlain;
    mutable std::optional<QRectF> knownMiddle;
    // The picture of the drawing itself, without shadow and filters.
    mutable std::shared_ptr<KeptPicture> picture;
    // The shadow that the drawing casts as the ground of a panel; nullptr for other drawings.
    mutable std::unique_ptr<CastShadow> shadow;
    // The picture after its filters, if a node consists of nothing but this drawing.
    mutable std::unique_ptr<Filtered> filtered;
};
