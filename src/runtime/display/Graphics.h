#pragma once

#include "runtime/base/Object.h"
#include "runtime/display/Color.h"

#include <limits>
#include <memory>

class Bitmap;
class Node;
class QBrush;
class QPainterPath;

enum class LineCaps : quint8 { None, Round, Square };
enum class LineJoints : quint8 { Miter, Round, Bevel };

// The vector drawing of one node: paths and brushes that stay until they are cleared. Line style, open fill and pen
// position last over several calls; what overlaps within one fill is cut out.
class Graphics {
public:
    static constexpr double NoLine = std::numeric_limits<double>::quiet_NaN();

    explicit Graphics(Node* owner);
    ~Graphics();

    void clear();

    // Sets how lines are drawn; without a thickness there are none. Thickness 0 is the thinnest line there is. Pixel
    // hinting keeps straight lines sharp, whatever the scale.
    void lineStyle(double thickness = NoLine, Rgb color = 0, double alpha = 1, LineCaps caps = LineCaps::Round,
                   LineJoints joints = LineJoints::Round, double miterLimit = 3, bool pixelHinting = false);
    // Gives the current line a gradient instead of its colour.
    void lineGradient(const Gradient& gradient);

    void beginFill(Rgb color, double alpha = 1);
    void beginGradientFill(const Gradient& gradient);
    void beginBitmapFill(const Ref<Bitmap>& bitmap, const QTransform& matrix = {}, bool repeat = true,
                         bool smooth = false);
    void endFill();

    void moveTo(double x, double y);
    void lineTo(double x, double y);
    void curveTo(double controlX, double controlY, double x, double y);
    void drawRect(double x, double y, double width, double height);
    void drawEllipse(double x, double y, double width, double height);
    void drawCircle(double x, double y, double radius);

    bool isEmpty() const;
    // Returns the box of everything drawn, strokes and fills of alpha 0 included.
    QRectF bounds() const;
    // Returns the box of what can be seen.
    QRectF paintedBounds() const;
    // Returns the box of the fills that let nothing through. There may be gaps between them, and round corners.
    QRectF solidBounds() const;
    // Whether the point lies within the outlines, and not only within their box.
    bool contains(const QPointF& point) const;
    // Returns the area that a mask lets through: that of the fills, without strokes.
    QPainterPath fillArea() const;

private:
    friend class Painter;
    // What was drawn, as groups: each is a fill with the lines above it. There is always one, to which the next line
    // goes. It also keeps what was worked out from the groups, such as their bounds and their picture.
    struct Drawing;

    // Returns the drawing for a change: has the node painted anew, and forgets all that was worked out.
    Drawing& change();
    // Begins the next fill. With nullptr, what follows is only stroked.
    void startGroup(const QBrush* fill);
    // Begins a line with the present pen, if there is one.
    static void startStroke(Drawing& drawing);
    void closePath(Drawing& drawing);

    Node* _owner;
    std::unique_ptr<Drawing> _drawing;
};
