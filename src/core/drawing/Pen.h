#pragma once

#include "core/drawing/Fill.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/types/Rounding.h"
#include "runtime/display/Graphics.h"

#include <functional>

class Node;
class Shape;
class Sprite;

// Draws into one sprite or shape. Made for one drawing, it begins without a line; what was drawn stays until clear().
//
//     Pen pen(_shBG);
//     pen.clear();
//     pen.lineStyle(_styleGUIValueContainer->lineStyleDescrOutline);
//     pen.drawRoundRect(0, 0, width(), height(), _styleGUIValueContainer->rounding, 0xEEEEEE);
//
// A shape without a fill of its own is only stroked, or becomes part of the fill that is open. Strokes are centred on the path:
// inset a shape by half the line's thickness to keep it within its box. A fill of alpha 0 is not seen, but takes the pointer.
class Pen {
public:
    explicit Pen(Sprite* target);
    explicit Pen(Shape* target);

    void clear();

    // The line stays the same until the next one, over several shapes. Without a thickness there is none; 0 is the thinnest.
    void lineStyle(double nThickness = Graphics::NoLine, Rgb nColor = 0, double nAlpha = 1,
                   LineCaps caps = LineCaps::Round, LineJoints joints = LineJoints::Round, bool bPixelHinting = false);
    void lineStyle(const LineStyleDescriptor& line, LineCaps caps = LineCaps::Round,
                   LineJoints joints = LineJoints::Round, bool bPixelHinting = false);
    // Gives the line a gradient in place of its colour.
    void lineGradient(const ColorGradientDescriptor& gradient, const QRectF& box);

    // One fill for all shapes until endFill(). What overlaps is cut out. A gradient needs to know its box here.
    void beginFill(const Fill& fill, const QRectF& box = {});
    void endFill();

    void moveTo(double x, double y);
    void lineTo(double x, double y);
    // The end comes first, then the point to which the curve bends.
    void curveTo(double x, double y, double xControl, double yControl);

    void drawLine(double x1, double y1, double x2, double y2);
    void drawGradientLine(double x1, double y1, double x2, double y2, const ColorGradientDescriptor& gradient);
    // Each dash is as long as told, each gap twice that.
    void drawDottedLine(double x1, double y1, double x2, double y2, double nDash = 1);
    void drawCurve(double x1, double y1, double x2, double y2, double xControl, double yControl);

    void drawRect(double x, double y, double width, double height, const Fill& fill = {});
    // Radii that don't fit are made smaller.
    void drawRoundRect(double x, double y, double width, double height, const Rounding& rounding,
                       const Fill& fill = {});
    // A gradient fits circles that touch the target's left and upper edges.
    void drawCircle(double x, double y, double nRadius, const Fill& fill = {});
    void drawEllipse(double x, double y, double width, double height, const Fill& fill);

private:
    template <class F>
    void fill(const Fill& fill, const QRectF& box, F&& drawPath);

    Graphics& _graphics;
};
