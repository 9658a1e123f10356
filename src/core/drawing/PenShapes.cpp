/*
 * Builds compound shapes from the pen's basic steps of moving, straight lines and curves. Shapes
 * with straight edges mostly work out their corner points and hand them to drawOutline(), which
 * closes the path, while curved ones pass a path of their own to drawFilled(). The box given
 * beside a fill is the area a gradient is laid over, so it may differ from the shape's bounds.
 * Several shapes set no line style and leave the edge to the caller; where a style is set, that
 * comes before the path it applies to.
 */
#include "core/drawing/Pen.h"

#include "core/error/GameError.h"
#include "runtime/display/Node.h"

#include <numbers>

namespace {

// Gradient angles are in radians and use these constants, while the rotations and arc angles that
// callers pass to the shapes are in degrees.
constexpr double HalfTurn = std::numbers::pi, QuarterTurn = HalfTurn / 2;

// Returns the point of a circle at this angle, clockwise from the right.
QPointF pointAt(double x, double y, double nRadius, double nDegrees)
{
    // As y grows downwards, 90 degrees gives a sine of 1 and a point below the centre, and 270
    // gives the top.
    const double nAngle = nDegrees * HalfTurn / 180;
    return {x + nRadius * std::cos(nAngle), y + nRadius * std::sin(nAngle)};
}

} // namespace

// Colours, opacities and positions belong together by index, with positions from 0 to 255. The
// middle colour sits at 5, so the change from the first one takes only about a fiftieth of the
// way.
const ColorGradientDescriptor Pen::BUTTON_GRADIENT = {
    {0x86961F, 0xABB935, 0x93A025}, {1, 1, 1}, {0, 5, 255}, QuarterTurn};

// The list must hold at least one point, because the path starts from the first.
void Pen::drawOutline(const std::vector<QPointF>& points, const Fill& fill, const QRectF& box)
{
    drawFilled(fill, box, [&] {
        moveTo(points[0].x(), points[0].y());
        // Goes one step past the last index, where the modulo leads back to the start: three
        // points give lines to 1, 2 and 0.
        for (std::size_t i = 1; i <= points.size(); ++i) {
            const QPointF& point = points[i % points.size()];
            lineTo(point.x(), point.y());
        }
    });
}

// Lays two parallel lines side by side, each moved by half the thickness to its side of the given
// line. With a thickness of 2, a horizontal line at y = 10 becomes one at 9 and one at 11, which
// touch without overlapping.
void Pen::drawEmbossLine(double x1, double y1, double x2, double y2, bool bVertical, double nThickness,
                         double alphaInner, double alphaOuter, Rgb colorUpper, Rgb colorLower)
{
    lineStyle(nThickness, 0, 1, LineCaps::None);
    const double dx = bVertical ? nThickness / 2 : 0, dy = bVertical ? 0 : nThickness / 2;
    // Only the opacity changes along the line, from alphaOuter at both ends to alphaInner in the
    // middle. A vertical line needs the quarter turn so that the change runs along it and not
    // across.
    const auto gradient = [&](Rgb color) {
        return ColorGradientDescriptor{
            {color, color, color}, {alphaOuter, alphaInner, alphaOuter}, {0, 128, 255}, bVertical ? QuarterTurn : 0};
    };
    drawGradientLine(x1 - dx, y1 - dy, x2 - dx, y2 - dy, gradient(colorUpper));
    drawGradientLine(x1 + dx, y1 + dy, x2 + dx, y2 + dy, gradient(colorLower));
}

// Walks clockwise round the box from the lower end of the upper left curve. Each corner and side
// checks whether the peak is its own, so at most one of the eight draws it; a tip in the middle
// field gives a plain rounded box.
void Pen::drawSpeechBalloon(double x, double y, double width, double height, double xPeak, double yPeak, int nRound,
                            int nSizePeak, const Fill& fill)
{
    const double right = x + width, bottom = y + height, nHalf = nSizePeak / 2.0;
    // The plane is divided into three columns and three rows, counted from -1 to 1, with the box in the middle. The
    // column and row in which the tip of the peak lies tell at which side or corner of the box the peak stands. A tip
    // above or below a rounded corner counts to the outer column.
    const int nColumn = xPeak - 1.5 * nRound < x ? -1 : xPeak + 1.5 * nRound > right ? 1 : 0;
    // Rows have no margin for the rounding, unlike columns. With x = 0, a width of 100 and nRound
    // = 10, a tip at 12 belongs to the left column and one at 20 to the middle.
    const int nRow = yPeak < y ? -1 : yPeak > bottom ? 1 : 0;
    const auto isPeak = [&](int column, int row) { return nColumn == column && nRow == row; };
    // Draws a corner: a line to the tip of the peak and back to the box, or else a curve.
    const auto corner = [&](int column, int row, const QPointF& afterPeak, const QPointF& end, const QPointF& control) {
        // The peak starts where the pen stands, at the near end of the curve it replaces, and
        // comes back nSizePeak from the corner on the next side.
        if (isPeak(column, row)) {
            lineTo(xPeak, yPeak);
            lineTo(afterPeak.x(), afterPeak.y());
        } else {
            curveTo(end, control);
        }
    };
    // Draws the peak in the middle of a side, if it stands there.
    const auto peakOnSide = [&](int column, int row, const QPointF& from, const QPointF& to) {
        if (!isPeak(column, row))
            return;
        lineTo(from.x(), from.y());
        lineTo(xPeak, yPeak);
        lineTo(to.x(), to.y());
    };
    drawFilled(fill, {x, y, width, height}, [&] {
        moveTo(x, y + nRound);
        corner(-1, -1, {x + nSizePeak, y}, {x + nRound, y}, {x, y});
        peakOnSide(0, -1, {xPeak - nHalf, y}, {xPeak + nHalf, y});
        lineTo(right - nRound, y);
        corner(1, -1, {right, y + nSizePeak}, {right, y + nRound}, {right, y});
        peakOnSide(1, 0, {right, yPeak - nHalf}, {right, yPeak + nHalf});
        lineTo(right, bottom - nRound);
        corner(1, 1, {right - nSizePeak, bottom}, {right - nRound, bottom}, {right, bottom});
        peakOnSide(0, 1, {xPeak + nHalf, bottom}, {xPeak - nHalf, bottom});
        lineTo(x + nRound, bottom);
        corner(-1, 1, {x, bottom - nSizePeak}, {x, bottom - nRound}, {x, bottom});
        peakOnSide(-1, 0, {x, yPeak + nHalf}, {x, yPeak - nHalf});
        lineTo(x, y + nRound);
    });
}

void Pen::drawTriangle(double x, double y, double w, double h, double nRotation, const Fill& fill)
{
    // The corners are given around the origin, turned there and only then moved to (x, y), so the
    // triangle turns about its centre. The box of the fill does not turn with it.
    const QTransform turned = QTransform::fromTranslate(x, y).rotate(nRotation);
    drawOutline({turned.map(QPointF(-w / 2, h / 2)), turned.map(QPointF(0, -h / 2)), turned.map(QPointF(w / 2, h / 2))},
                fill, {x - w / 2, y - h / 2, w, h});
}

void Pen::drawArrow(double x, double y, double w, double h, const Fill& fill, double ratioW, double ratioH)
{
    // (x, y) is the centre. ratioW is the shaft's share of the length and ratioH its share of the
    // height: with w = 40, h = 20 and both at 0.5, the head begins at x and the shaft reaches 5
    // above and below y.
    const double left = x - w / 2, head = left + w * ratioW, shaft = h * ratioH / 2;
    drawOutline({{left, y - shaft},
                 {head, y - shaft},
                 {head, y - h / 2},
                 {x + w / 2, y},
                 {head, y + h / 2},
                 {head, y + shaft},
                 {left, y + shaft}},
                fill, {left, y - h / 2, w, h});
}

void Pen::drawGreaterThan(double x, double y, double w, double h, const Fill& fill, double ratioW, double ratioH)
{
    // Here (x, y) is the upper left corner. inner serves both as the end of the flat upper and
    // lower edges and as the depth of the notch, so ratioW sets how thick the arms are.
    const double inner = x + w * ratioW, tip = y + h * ratioH;
    drawOutline({{x, y}, {inner, y}, {x + w, tip}, {inner, y + h}, {x, y + h}, {inner, tip}}, fill, {0, 0, w, h});
}

void Pen::drawLessThan(double x, double y, double w, double h, const Fill& fill, double ratioW, double ratioH)
{
    // inner is measured from the left here too, so the mirror image of a drawGreaterThan() with
    // ratioW = 0.3 needs 0.7.
    const double inner = x + w * ratioW, tip = y + h * ratioH;
    drawOutline({{inner, y}, {x + w, y}, {inner, tip}, {x + w, y + h}, {inner, y + h}, {x, tip}}, fill, {0, 0, w, h});
}

void Pen::drawOpeningArrow(double x, double y, double w, double h, int nRotation)
{
    // A negative angle would give a negative index into the table below. error() throws, so
    // nothing is drawn then.
    if (nRotation < 0 || nRotation % 90 != 0)
        GameError::error(GameError::ERROR_NOT_ALLOWED);
    // The corners of the chevrons that point up, right, down and left, as parts of the box.
    static const std::vector<QPointF> aOutlines[] = {
        {{0.25, 1}, {0, 0.75}, {0.5, 0}, {1, 0.75}, {0.75, 1}, {0.5, 0.5}},
        {{0, 0.25}, {0.25, 0}, {1, 0.5}, {0.25, 1}, {0, 0.75}, {0.5, 0.5}},
        {{0, 0.25}, {0.25, 0}, {0.5, 0.5}, {0.75, 0}, {1, 0.25}, {0.5, 1}},
        {{0.75, 0}, {1, 0.25}, {0.5, 0.5}, {1, 0.75}, {0.75, 1}, {0, 0.5}},
    };
    // Full turns drop out: 450 / 90 is 5, and 5 % 4 gives 1, the chevron that points right.
    const int nDirection = nRotation / 90 % 4;
    // Works on a copy, as the table is shared by all calls and must keep its parts of the box.
    std::vector<QPointF> points = aOutlines[nDirection];
    for (QPointF& point : points)
        point = {x + point.x() * w, y + point.y() * h};
    lineStyle(2, 0xFFFFFF, 0.2);
    drawOutline(
        points,
        ColorGradientDescriptor{
            {0xB4E6FF, 0x41C1F0, 0x36B5EA, 0x8CE5FF}, {1, 1, 1, 1}, {0, 85, 170, 255}, (nDirection - 1) * QuarterTurn},
        {x, y, w, h});
}

void Pen::drawCheckmark(double x, double y, double w, double h, const Fill& fill)
{
    // Starts at the inner bend and goes up the long arm first. All corners are parts of the box,
    // so the mark stretches with it.
    drawOutline({{x + 0.45 * w, y + 0.7 * h},
                 {x + 0.8 * w, y + 0.1 * h},
                 {x + 0.9 * w, y + 0.2 * h},
                 {x + 0.5 * w, y + 0.9 * h},
                 {x + 0.1 * w, y + 0.6 * h},
                 {x + 0.2 * w, y + 0.5 * h}},
                fill, {x, y, w, h});
}

void Pen::drawPolygon(double x, double y, double width, double height, int numEdges, double nAngleStart,
                      const Fill& fill)
{
    if (numEdges < 1)
        return;
    std::vector<QPointF> points;
    for (int i = 0; i < numEdges; ++i) {
        // Sine for x and cosine for y put angle 0 at the bottom and go counterclockwise, unlike
        // pointAt(). Four edges from 0 give the bottom, right, top and left points. The 360.0
        // keeps the division from losing its fraction.
        const double nAngle = (nAngleStart + i * 360.0 / numEdges) * HalfTurn / 180;
        points.emplace_back(x + std::sin(nAngle) * width / 2, y + std::cos(nAngle) * height / 2);
    }
    drawOutline(points, fill, {x - width / 2, y - height / 2, width, height});
}

void Pen::drawStar(double x, double y, double nRadius, int nSpikes, double nRatioInner, const Fill& fill)
{
    // Fewer than four spikes are raised to four.
    nSpikes = std::max(4, nSpikes);
    std::vector<QPointF> points;
    // Goes round from the top, from a spike to the notch beside it and on to the next spike.
    for (int i = 0; i < 2 * nSpikes; ++i)
        points.push_back(pointAt(x, y, i % 2 ? nRadius * nRatioInner : nRadius, 270 - i * 180.0 / nSpikes));
    const QRectF box(x - nRadius, y - nRadius, 2 * nRadius, 2 * nRadius);
    // The shine uses the same points and must come second to lie over the fill.
    drawOutline(points, fill, box);
    // Lets a white shine fall on the filled star.
    if (fill)
        drawOutline(points, ColorGradientDescriptor{{0xFFFFFF, 0xFFFFFF}, {0.5, 0}, {0, 200}, HalfTurn / 3}, box);
}

void Pen::drawArc(double x, double y, double nRadius, double nAngleStart, double nAngleArc, int nSteps)
{
    const QPointF start = pointAt(x, y, nRadius, nAngleStart);
    moveTo(start.x(), start.y());
    arcTo(x, y, nRadius, nAngleStart, nAngleArc, nSteps);
}

// Draws chords from the current position, which should already be the start of the arc, as the
// loop begins with the first step after it. From 0 over 90 degrees in 3 steps it draws to 30, 60
// and 90. A negative arc runs counterclockwise, and nSteps below 1 draws nothing.
void Pen::arcTo(double x, double y, double nRadius, double nAngleStart, double nAngleArc, int nSteps)
{
    for (int i = 1; i <= nSteps; ++i) {
        const QPointF point = pointAt(x, y, nRadius, nAngleStart + i * nAngleArc / nSteps);
        lineTo(point.x(), point.y());
    }
}

void Pen::drawSolidArc(double x, double y, double nRadiusInner, double nRadiusOuter, double nAngleStart,
                       double nAngleArc, int nSteps, const Fill& fill)
{
    // The box spans the whole outer circle, so a gradient does not shift with the length of the
    // arc.
    drawFilled(fill, {x - nRadiusOuter, y - nRadiusOuter, 2 * nRadiusOuter, 2 * nRadiusOuter}, [&] {
        drawArc(x, y, nRadiusInner, nAngleStart, nAngleArc, nSteps);
        const QPointF outer = pointAt(x, y, nRadiusOuter, nAngleStart + nAngleArc);
        lineTo(outer.x(), outer.y());
        // Runs back along the outer edge, so that the path goes round the ring segment: for 0 to
        // 90 degrees, inside from 0 to 90, then outside from 90 to 0.
        arcTo(x, y, nRadiusOuter, nAngleStart + nAngleArc, -nAngleArc, nSteps);
        const QPointF inner = pointAt(x, y, nRadiusInner, nAngleStart);
        lineTo(inner.x(), inner.y());
    });
}

void Pen::drawButtonBackground(double width, double height, const Rounding& rounding,
                               const ColorGradientDescriptor& gradient, const LineStyleDescriptor& edge,
                               const LineStyleDescriptor& outline)
{
    const double t = outline.nThickness;
    lineStyle(outline, LineCaps::Round, LineJoints::Round, PixelHinting);
    // Half the outline lies outside its path, so the path is drawn in by t / 2 to keep the stroke
    // within width and height.
    drawRoundRect(t / 2, t / 2, width - t, height - t, rounding, gradient);
    // A light edge runs just below the upper side of the outline.
    lineStyle(edge);
    drawLine(t + rounding.nTL, 1.5 * t, width - t - rounding.nTL, 1.5 * t);
}

void Pen::drawRegisterCard(const QRectF& tab, const Rounding& tabRounding, const QRectF& content,
                           const Rounding& contentRounding, const ColorGradientDescriptor& gradient)
{
    drawRoundRect(tab.x(), tab.y(), tab.width(), tab.height(), tabRounding, gradient);
    // Comes second, so that the content covers the tab where they overlap.
    drawRoundRect(content.x(), content.y(), content.width(), content.height(), contentRounding, gradient);
}

void Pen::drawThreeDots(const Node* reference, double nGap, double nWidthRect, Rgb nColor)
{
    // Halves always go up, also below zero, and the squares land on whole coordinates.
    const auto rounded = [](double value) { return std::floor(value + 0.5); };
    // Only the size of the reference counts, not its position. With a width of 100, squares of 4
    // and a gap of 6, the squares start at 38, 48 and 58.
    const double w = reference->width(), y = rounded((reference->height() - nWidthRect) / 2);
    for (const double x : {(w - 3 * nWidthRect) / 2 - nGap, (w - nWidthRect) / 2, (w + nWidthRect) / 2 + nGap})
        drawRect(rounded(x), y, nWidthRect, nWidthRect, nColor);
}

void Pen::drawBubble(double nWidth, double nHeight, Rgb nColor)
{
    drawFilled(nColor, {}, [&] {
        // Three quarters are round, but the path starts and ends in the lower left corner, which
        // stays square.
        moveTo(0, nHeight);
        lineTo(0, nHeight / 2);
        curveTo({nWidth / 2, 0}, {0, 0});
        curveTo({nWidth, nHeight / 2}, {nWidth, 0});
        curveTo({nWidth / 2, nHeight}, {nWidth, nHeight});
        lineTo(0, nHeight);
    });
}

void Pen::drawBookmark(double x, double y, double width, double height, Rgb outlineColor, Rgb fillColor, double alpha)
{
    lineStyle(1, outlineColor, alpha);
    // The fourth point cuts the notch into the lower edge: at a height of 50 it lies 40 below the
    // top.
    drawOutline({{x, y}, {x + width, y}, {x + width, y + height}, {x + width / 2, y + 0.8 * height}, {x, y + height}},
                {fillColor, alpha}, {});
}

void Pen::drawShine(double x, double y, double w, double h, Rgb color, double nRatio, double alphaLight, bool bFromTop)
{
    const ColorGradientDescriptor light{{color, color}, {alphaLight, 0}, {0, 255}, 0, GradientType::Radial};
    // The centre of the light lies on the edge at which it is strongest.
    const double left = x + w * (1 - nRatio) / 2;
    // The upper edge is narrowed to nRatio of the width and centred. The box is twice as high as
    // the shape, to put its middle on an edge: with y = 0 and h = 20 it spans -20 to 20 from the
    // top, or else 0 to 40.
    drawOutline({{left, y}, {left + w * nRatio, y}, {x + w, y + h}, {x, y + h}}, light,
                {x, bFromTop ? y - h : y, w, 2 * h});
}

void Pen::drawLogoStripes(double x, double y, double w, double h, int numStripes, const std::vector<Rgb>& aColors)
{
    if (numStripes < 1)
        return;
    // Each stripe is a quarter wider than its share of the width, so that neighbours overlap. All lie in one fill.
    const double nStripe = numStripes == 1 ? w : w / (0.8 * numStripes);
    // Spreads the excess over the gaps, so the last stripe ends at x + w. Four stripes on 320 are
    // 100 wide and overlap by 26.67, and the last begins at 220. A single stripe has no gap to
    // divide by.
    const double overlap = numStripes == 1 ? 0 : (numStripes * nStripe - w) / (numStripes - 1);
    lineStyle(1, 0, 1, LineCaps::Round, LineJoints::Round, PixelHinting);
    // aColors needs four colours to match the opacities and positions. The stops at 127 and 128
    // make a hard edge halfway down.
    beginFill(ColorGradientDescriptor{aColors, {1, 1, 1, 1}, {0, 127, 128, 255}, QuarterTurn}, {x, y, w, h});
    for (int i = 0; i < numStripes; ++i) {
        const double left = x + i * (nStripe - overlap), middle = y + h / 3;
        drawOutline({{left + 4, y},
                     {left + nStripe - 4, y},
                     {left + nStripe, middle},
                     {left + nStripe - 8, y + h},
                     {left, y + h},
                     {left + 8, middle}},
                    {}, {});
    }
    endFill();
}

void Pen::drawPaper(double x, double y, double w, double h)
{
    lineStyle(0, 0, 0.5);
    drawRect(x, y, w, h, 0xFAFAFA);
}

void Pen::drawPostIt(double x, double y, double w, double h, const std::vector<Rgb>& aColor)
{
    lineStyle();
    // The paper is lightest around a point below its middle, and darker towards the corners.
    drawRect(x, y, w, h,
             {ColorGradientDescriptor{aColor, {1, 1}, {150, 255}, 0, GradientType::Radial},
              gradientBox(2 * w, 3 * h, QuarterTurn, x - w / 2.5, y - 0.65 * h)});
}

void Pen::drawGoldCorner(double x, double y, double w, double h, double nRounding)
{
    drawFilled(0xEEC41A, {}, [&] {
        // (x, y) is the upper end of the right side. The shape is a triangle that reaches w to the
        // left along the bottom, with its right angle rounded.
        moveTo(x, y);
        lineTo(x, y + h - nRounding);
        curveTo({x - nRounding, y + h}, {x, y + h});
        lineTo(x - w, y + h);
        lineTo(x, y);
    });
}

void Pen::drawGrid(double x, double y, double w, double h, int numColumns, int numRows)
{
    // Both borders are included, so three rows take four lines. A count of zero skips that
    // direction and its borders, and avoids dividing by zero.
    for (int i = 0; i <= numRows && numRows > 0; ++i)
        drawLine(x, y + i * h / numRows, x + w, y + i * h / numRows);
    for (int i = 0; i <= numColumns && numColumns > 0; ++i)
        drawLine(x + i * w / numColumns, y, x + i * w / numColumns, y + h);
}

void Pen::drawCarbon(double xRoot, double yRoot, double wBox, double hBox, double wMesh, double hMesh,
                     const ColorDescriptor& color1, const ColorDescriptor& color2)
{
    // A mesh size of zero would keep the loops from ever advancing. Written this way, the test
    // turns away not-a-number as well.
    if (!(wMesh > 0 && hMesh > 0))
        return;
    // Draws the upper and left sides of each cell; its neighbours draw the others.
    const double u = wMesh / 3, v = hMesh / 2;
    // Starts one half cell above the box, so that the top is covered. With hMesh = 20 and hBox =
    // 30, the rows lie at -10, 0, 10 and 20. Cells at the border reach beyond the box.
    for (int nRow = 0; nRow * v < hBox + v; ++nRow) {
        // Every second row is shifted, and two rows in turn begin with the same colour.
        const bool bShifted = nRow % 2;
        bool bColor = nRow / 2 % 2;
        const double y = yRoot + (nRow - 1) * v;
        // A cell is 3 * u wide and the next in its row starts 4 * u on; the shifted rows fill the
        // space between.
        for (double x = xRoot + (bShifted ? 2 * u : 0); x < xRoot + wBox; x += 4 * u) {
            const ColorDescriptor& color = bColor ? color1 : color2;
            lineStyle(1, color.nColor, color.nAlpha);
            moveTo(x + u, y + 2 * v);
            lineTo(x, y + v);
            lineTo(x + u, y);
            lineTo(x + 2 * u, y);
            bColor = !bColor;
        }
    }
}

void Pen::drawFunctionGraph(const std::function<double(double)>& func, double x, double y, double nWidth,
                            double nHeight, int nSteps, int nOffset, bool bStartDotted, bool bDrawNegativeY)
{
    // t runs from 0 to 1 across the width, and a value of 1 lies at the top, 0 at the bottom.
    const auto pointOf = [&](double t, double value) { return QPointF(x + t * nWidth, y + nHeight - value * nHeight); };
    const QPointF start = pointOf(0, func(0));
    moveTo(start.x(), start.y());
    // After every nOffset steps a dash begins or ends. "Dotted" is where the graph is drawn, not where it has gaps.
    bool bDrawing = bStartDotted;
    for (int i = 1; i <= nSteps; ++i) {
        const double t = double(i) / nSteps, value = func(t);
        const QPointF point = pointOf(t, value);
        if (bDrawing)
            lineTo(point.x(), point.y());
        // With nOffset = 2, six steps and a drawn start, steps 1, 2, 5 and 6 are drawn. An nOffset
        // of 0 never switches, so bStartDotted then decides for the whole graph.
        if (nOffset != 0 && i % nOffset == 0 && i < nSteps) {
            bDrawing = !bDrawing;
            // Without this move the new dash would start at the end of the last one and bridge the
            // gap.
            if (bDrawing)
                moveTo(point.x(), point.y());
        }
        // Checked after drawing, so the line still reaches the first point below zero.
        if (!bDrawNegativeY && value < 0)
            return;
    }
}
