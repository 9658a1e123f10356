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
// A shape without a fill of its own is only stroked, or becomes part of the fill that is open. Strokes are centred on
// the path: inset a shape by half the line's thickness to keep it within its box. A fill of alpha 0 is not seen, but
// takes the pointer.
class Pen {
public:
    explicit Pen(Sprite* target);
    explicit Pen(Shape* target);

    void clear();

    // Sets the line for all shapes that follow. By default they have no line; a thickness of 0 gives the thinnest one.
    // PixelHinting keeps straight lines sharp at any scale.
    static constexpr bool PixelHinting = true;
    void lineStyle(double nThickness = Graphics::NoLine, Rgb nColor = 0, double nAlpha = 1,
                   LineCaps caps = LineCaps::Round, LineJoints joints = LineJoints::Round, bool bPixelHinting = false);
    void lineStyle(const LineStyleDescriptor& line, LineCaps caps = LineCaps::Round,
                   LineJoints joints = LineJoints::Round, bool bPixelHinting = false);
    // Gives the line a gradient in place of its colour.
    void lineGradient(const ColorGradientDescriptor& gradient, const QRectF& box);
    void lineGradient(const ColorGradientDescriptor& gradient, const QTransform& box);

    // Fills all shapes until endFill(). Where the shapes overlap there is a hole. A gradient needs to know its box
    // here.
    void beginFill(const Fill& fill, const QRectF& box = {});
    void endFill();

    void moveTo(double x, double y);
    void lineTo(double x, double y);
    // Draws a curve that bends towards the control point. The end comes first, unlike in Graphics::curveTo().
    void curveTo(const QPointF& end, const QPointF& control);

    void drawLine(double x1, double y1, double x2, double y2);
    void drawGradientLine(double x1, double y1, double x2, double y2, const ColorGradientDescriptor& gradient);
    // Draws a dashed line with dashes of this length. Each gap is twice as long. The last dash is a whole one, and may
    // reach beyond the end.
    void drawDottedLine(double x1, double y1, double x2, double y2, double nDash = 1);
    void drawCurve(double x1, double y1, double x2, double y2, double xControl, double yControl);

    void drawRect(double x, double y, double width, double height, const Fill& fill = {});
    // Draws a box with round corners. Radii that don't fit are made smaller.
    void drawRoundRect(double x, double y, double width, double height, const Rounding& rounding,
                       const Fill& fill = {});
    // Draws a circle around (x, y). A gradient as its fill fits only circles that touch the target's left and upper
    // edges.
    void drawCircle(double x, double y, double nRadius, const Fill& fill = {});
    void drawEllipse(double x, double y, double width, double height, const Fill& fill);

    // The game's own figures, drawn in PenShapes.cpp. Angles are in degrees. x and y are the centre of triangles,
    // arrows, polygons, stars and arcs, and else the upper left corner.

    // Draws a line that looks engraved: dark beside light. It is Vertical, or goes from left to right. alphaInner is
    // the alpha in the middle of the line, alphaOuter that of its ends.
    static constexpr bool Vertical = true;
    void drawEmbossLine(double x1, double y1, double x2, double y2, bool bVertical, double nThickness = 1,
                        double alphaInner = 0.25, double alphaOuter = 0.25, Rgb colorUpper = 0x000000,
                        Rgb colorLower = 0xFFFFFF);
    // Draws a rounded box with a peak to a point, or without a peak if the point lies inside the box.
    void drawSpeechBalloon(double x, double y, double width, double height, double xPeak, double yPeak, int nRound,
                           int nSizePeak, const Fill& fill = {});
    // Draws a triangle that points up until it is turned, clockwise.
    void drawTriangle(double x, double y, double w, double h, double nRotation = 0, const Fill& fill = {});
    // Draws an arrow to the right. The ratios are the shaft's length and height, as parts of the arrow's.
    void drawArrow(double x, double y, double w, double h, const Fill& fill = {}, double ratioW = 0.5,
                   double ratioH = 0.4);
    // Draw a chevron that points right or left. The ratios place its notch in the box, from the upper left corner. A
    // gradient as its fill fits only chevrons at the target's upper left corner.
    void drawGreaterThan(double x, double y, double w, double h, const Fill& fill = {}, double ratioW = 0.5,
                         double ratioH = 0.5);
    void drawLessThan(double x, double y, double w, double h, const Fill& fill = {}, double ratioW = 0.5,
                      double ratioH = 0.5);
    // Draws a chevron that points up (0), right (90), down (180) or left (270).
    void drawOpeningArrow(double x, double y, double w, double h, int nRotation = 0);
    void drawCheckmark(double x, double y, double w, double h, const Fill& fill = {});
    // Draws a polygon with equal sides, stretched to its box. At an angle of 0 its first corner points down.
    void drawPolygon(double x, double y, double width, double height, int numEdges = 6, double nAngleStart = 0,
                     const Fill& fill = {});
    // Draws a star. A filled one gets a white shine.
    void drawStar(double x, double y, double nRadius, int nSpikes = 6, double nRatioInner = 0.5, const Fill& fill = {});
    // Draws an arc clockwise, in so many straight steps. Its start angle is measured from the right.
    void drawArc(double x, double y, double nRadius, double nAngleStart, double nAngleArc, int nSteps = 20);
    // Goes on from the present point, which must be the arc's first one, along such an arc.
    void arcTo(double x, double y, double nRadius, double nAngleStart, double nAngleArc, int nSteps = 20);
    // Draws a piece of a ring.
    void drawSolidArc(double x, double y, double nRadiusInner, double nRadiusOuter, double nAngleStart,
                      double nAngleArc, int nSteps = 20, const Fill& fill = {});

    static const ColorGradientDescriptor BUTTON_GRADIENT;
    void drawButtonBackground(double width, double height, const Rounding& rounding = Rounding(1, 1, 1, 1),
                              const ColorGradientDescriptor& gradient = BUTTON_GRADIENT,
                              const LineStyleDescriptor& edge = {1, 0xFFFFFF, 0.7},
                              const LineStyleDescriptor& outline = {1, 0x86961F});
    // Draws a tab and its page. Each is a box of its own, in which the gradient begins anew.
    void drawRegisterCard(const QRectF& tab, const Rounding& tabRounding, const QRectF& content,
                          const Rounding& contentRounding, const ColorGradientDescriptor& gradient);
    // Draws three square dots in the middle of a box as large as the reference.
    void drawThreeDots(const Node* reference, double nGap = 3, double nWidthRect = 4, Rgb nColor = 0x888888);
    // Draws a round bubble with one sharp corner at the bottom left.
    void drawBubble(double nWidth, double nHeight, Rgb nColor);
    void drawBookmark(double x, double y, double width, double height, Rgb outlineColor = 0xFFFFFF,
                      Rgb fillColor = 0xFFFFFF, double alpha = 1);
    // Draws a cone of light. Its upper edge is narrower than the lower one, by the factor nRatio. The light is
    // strongest at the top or, without bFromTop, at the bottom.
    void drawShine(double x, double y, double w, double h, Rgb color = 0xFFFFFF, double nRatio = 0.2,
                   double alphaLight = 0.5, bool bFromTop = true);
    void drawLogoStripes(double x = 0, double y = 0, double w = 40, double h = 18, int numStripes = 3,
                         const std::vector<Rgb>& aColors = {0xF34837, 0xFF3322, 0xCA1001, 0x7C0B0F});
    void drawPaper(double x, double y, double w, double h);
    void drawPostIt(double x, double y, double w, double h, const std::vector<Rgb>& aColor = {0xFFF088, 0x999055});
    // Draws a golden triangle that fills the lower right corner of a box. (x, y) is its upper end, at the right edge.
    void drawGoldCorner(double x, double y, double w, double h, double nRounding);
    // Draws the lines of a grid with so many columns and rows.
    void drawGrid(double x, double y, double w = 100, double h = 100, int numColumns = 10, int numRows = 10);
    // Draws a honeycomb in lines of two colours, which looks like carbon fibre.
    void drawCarbon(double xRoot, double yRoot, double wBox, double hBox, double wMesh, double hMesh,
                    const ColorDescriptor& color1 = {0xFFFFFF, 0.1}, const ColorDescriptor& color2 = {0xBBBBBB, 0.1});
    // Draws the graph of a function for 0 to 1. Its value is 0 at the bottom of the box and 1 at the top. Without
    // bDrawNegativeY the graph ends where it falls below 0. With nOffset it is dashed: so many steps are drawn, and as
    // many left out. bStartDotted means that it begins with a dash and not with a gap.
    void drawFunctionGraph(const std::function<double(double)>& func, double x, double y, double nWidth, double nHeight,
                           int nSteps = 200, int nOffset = 0, bool bStartDotted = true, bool bDrawNegativeY = false);

private:
    template <class F>
    void drawFilled(const Fill& fill, const QRectF& box, F&& drawPath)
    {
        fill.begin(_graphics, box);
        drawPath();
        if (fill)
            endFill();
    }
    // Draws a line through these points and back to the first one.
    void drawOutline(const std::vector<QPointF>& points, const Fill& fill, const QRectF& box);

    Graphics& _graphics;
};
