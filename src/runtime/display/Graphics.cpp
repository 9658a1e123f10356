/*
 * Records drawing calls as groups of one fill and its strokes, and answers questions about bounds,
 * hits and areas from that record. Calls that draw or set a style go through change(), which makes
 * the Drawing on first use, marks the owner and drops what was worked out before; bounds(),
 * isPlain() and middle() find their results again when asked. Styles open a new stroke and fills a
 * new group, while moves, lines and curves add to the last ones. This relies on there always being
 * a last group, and on its having a stroke whenever a pen is set.
 */
#include "runtime/display/Graphics.h"

#include "runtime/display/Bitmap.h"
#include "runtime/display/Drawing.h"
#include "runtime/display/Node.h"

#include <QPainterPathStroker>

namespace {

QColor colorOf(Rgb color, double alpha)
{
    QColor result = QColor::fromRgb(color & 0xFFFFFF);
    result.setAlphaF(float(std::clamp(alpha, 0.0, 1.0)));
    return result;
}

QGradientStops stopsOf(const Gradient& gradient)
{
    // Two stops at one place would replace each other; a hair's breadth between them keeps the hard edge. Each stop
    // leaves room for those that follow.
    constexpr double Hair = 1e-6;
    QGradientStops stops;
    double least = 0;
    for (std::size_t i = 0; i < gradient.colors.size(); ++i) {
        // A colour without a ratio goes to the end, and one without an alpha is opaque.
        const double ratio = i < gradient.ratios.size() ? gradient.ratios[i] / 255 : 1;
        const double alpha = i < gradient.alphas.size() ? gradient.alphas[i] : 1;
        // Ratios 255 and 255 give the places 0.999999 and 1, while 0 and 0 give 0 and 0.000001.
        const double most = 1 - Hair * double(gradient.colors.size() - 1 - i);
        const double position = std::min(std::max(ratio, least), most);
        stops.append({position, colorOf(gradient.colors[i], alpha)});
        least = position + Hair;
    }
    return stops;
}

// Returns a brush for the gradient, which is made for the unit square and put in its place by the gradient's box.
QBrush gradientBrush(const Gradient& gradient)
{
    const QGradientStops stops = stopsOf(gradient);
    // Without colours the brush is clear but solid, so the group still counts as filled and can be
    // hit.
    if (stops.size() < 2)
        return stops.isEmpty() ? QColor(Qt::transparent) : stops[0].second;
    const auto finish = [&](QGradient&& result) {
        result.setStops(stops);
        // Colours keep their tone on the way to a clear one.
        result.setInterpolationMode(QGradient::ComponentInterpolation);
        result.setSpread(gradient.spread == SpreadMethod::Pad       ? QGradient::PadSpread
                         : gradient.spread == SpreadMethod::Reflect ? QGradient::ReflectSpread
                                                                    : QGradient::RepeatSpread);
        QBrush brush(result);
        brush.setTransform(gradient.box);
        return brush;
    };
    if (gradient.type == GradientType::Linear)
        return finish(QLinearGradient(0, 0.5, 1, 0.5));
    // The focal point is given in half widths of the box, so -1, 0 and 1 become 0, 0.5 and 1 in
    // the unit square.
    return finish(QRadialGradient(QPointF(0.5, 0.5), 0.5, QPointF(0.5 + gradient.focalPoint / 2, 0.5)));
}

// Returns the outline of a stroke, which is at least one pixel wide, so that a finger can hit it.
QPainterPath outlineOf(const Stroke& stroke)
{
    QPainterPathStroker outline(stroke.pen);
    outline.setWidth(std::max(1.0, stroke.pen.widthF()));
    return outline.createStroke(stroke.path);
}

QRectF boundsOf(const Stroke& stroke)
{
    // Only sharp corners reach further than half the line's width. Those of a rectangle still lie within the box below.
    if (stroke.pen.joinStyle() == Qt::MiterJoin && !isRectangle(stroke.path))
        return outlineOf(stroke).boundingRect();
    const double outset = stroke.pen.widthF() / 2;
    return stroke.path.boundingRect().adjusted(-outset, -outset, outset, outset);
}

} // namespace

bool isRectangle(const QPainterPath& path)
{
    // A start and four further points, the last of them back at the start. A later moveTo() in the
    // same path adds a sixth element, and the path no longer counts.
    if (path.elementCount() != 5)
        return false;
    const auto at = [&](int i) { return QPointF(path.elementAt(i)); };
    const bool closed = at(0) == at(4);
    // The outline may set out along a level side, as drawRect() does, or along an upright one.
    const bool across =
        at(0).y() == at(1).y() && at(1).x() == at(2).x() && at(2).y() == at(3).y() && at(3).x() == at(0).x();
    const bool down =
        at(0).x() == at(1).x() && at(1).y() == at(2).y() && at(2).x() == at(3).x() && at(3).y() == at(0).y();
    return closed && (across || down);
}

bool Stroke::isOfSharpLines() const
{
    if (!pixelHinting || pen.capStyle() != Qt::FlatCap || path.elementCount() % 2 != 0)
        return false;
    // Lines that let something through would show where they cross.
    if (path.elementCount() > 2 && !pen.brush().isOpaque())
        return false;
    // Reads the elements in pairs of start and end, so two lines that are joined fail. The
    // comparison refuses slanted lines, where neither coordinate agrees, and lines without length,
    // where both do.
    for (int i = 0; i < path.elementCount(); i += 2) {
        const QPainterPath::Element from = path.elementAt(i), to = path.elementAt(i + 1);
        if (!from.isMoveTo() || !to.isLineTo() || (from.x == to.x) == (from.y == to.y))
            return false;
    }
    return true;
}

bool DrawingGroup::isStroked() const
{
    return std::any_of(strokes.begin(), strokes.end(), [](const Stroke& stroke) { return stroke.isDrawn(); });
}

// A path that holds only its first moveTo() has one element, so fewer than two mean that nothing
// was drawn.
bool DrawingGroup::isEmpty() const { return fillPath.elementCount() < 2 && !isStroked(); }

bool DrawingGroup::isPlain() const
{
    return isFilled() && fill->style() == Qt::SolidPattern && !isStroked() && isRectangle(fillPath);
}

bool Graphics::Drawing::isPlain() const
{
    if (!knownPlain) {
        const auto isEmpty = [](const DrawingGroup& group) { return group.isEmpty(); };
        // Empty groups around the rectangle do not count, such as the one that endFill() opens
        // after it.
        const auto first = std::find_if_not(groups.begin(), groups.end(), isEmpty);
        knownPlain = first == groups.end() || (first->isPlain() && std::all_of(first + 1, groups.end(), isEmpty));
    }
    return *knownPlain;
}

bool Graphics::Drawing::isOfSharpLines() const
{
    return std::ranges::all_of(groups, [](const DrawingGroup& group) {
        return (!group.isFilled() || group.isFilledClear()) &&
               std::ranges::all_of(group.strokes, [](const Stroke& s) { return !s.isDrawn() || s.isOfSharpLines(); });
    });
}

// The result lives in knownBounds, so the reference is good only until the next change().
const Graphics::Drawing::Bounds& Graphics::Drawing::bounds() const
{
    if (knownBounds)
        return *knownBounds;
    Bounds all;
    for (const DrawingGroup& group : groups) {
        QRectF seen;
        for (const Stroke& stroke : group.strokes) {
            if (stroke.isDrawn())
                seen |= boundsOf(stroke);
        }
        // A clear fill, such as that of a touch area, counts as drawn, but is not seen.
        if (group.isFilledClear())
            all.drawn |= group.fillPath.boundingRect();
        else if (group.isFilled())
            seen |= group.fillPath.boundingRect();
        all.drawn |= seen;
        all.painted |= seen;
    }
    knownBounds = all;
    return *knownBounds;
}

const QRectF& Graphics::Drawing::middle() const
{
    if (!knownMiddle)
        knownMiddle = findMiddle();
    return *knownMiddle;
}

QRectF Graphics::Drawing::findMiddle() const
{
    const QRectF all = bounds().painted;
    QRectF middle = all;
    // Takes away from the middle what lies between a line and the nearest side of the panel.
    const auto leaveOut = [&](const QRectF& line, bool isUpright) {
        // Each number is what would be lost by cutting from that side up to the far edge of the
        // line, and the smallest wins. In a panel 100 x 60, an upright line of full height at x =
        // 20 costs 20 from the left, 80 from the right and 60 from above or below, so the middle
        // begins at 20. Lines that are not upright are cut off only from above or below.
        const double above = line.bottom() - all.top(), below = all.bottom() - line.top();
        const double before = line.right() - all.left(), behind = all.right() - line.left();
        if (isUpright && std::min(before, behind) < std::min(above, below))
            before < behind ? middle.setLeft(std::max(middle.left(), line.right()))
                            : middle.setRight(std::min(middle.right(), line.left()));
        else
            above < below ? middle.setTop(std::max(middle.top(), line.bottom()))
                          : middle.setBottom(std::min(middle.bottom(), line.top()));
    };
    // A curve or a slanted line lies wholly above or below the middle: it looks a little different when it is painted in
    // parts.
    const auto leaveOutLines = [&](const QPainterPath& path, double reach) {
        for (int i = 1; i < path.elementCount(); ++i) {
            if (path.elementAt(i).isMoveTo())
                continue;
            QPolygonF points = {path.elementAt(i - 1), path.elementAt(i)};
            // A curve never leaves the box around its ends and the two points towards which it bends.
            if (path.elementAt(i).isCurveTo()) {
                // Qt stores a curve as three elements, the two bends and then the end. The loop
                // must step over the last two, or it would take them for lines.
                points << path.elementAt(i + 1) << path.elementAt(i + 2);
                i += 2;
            }
            const QRectF box = points.boundingRect();
            leaveOut(box.adjusted(-reach, -reach, reach, reach), box.width() == 0);
        }
    };
    for (const DrawingGroup& group : groups) {
        if (group.isFilled() && !group.isFilledClear()) {
            // The last outline of a fill may still be open. It is filled as if it were closed.
            QPainterPath outline = group.fillPath;
            outline.closeSubpath();
            leaveOutLines(outline, 0);
        }
        for (const Stroke& stroke : group.strokes) {
            const bool hasSharpCorners = stroke.pen.joinStyle() == Qt::MiterJoin && !isRectangle(stroke.path);
            // A sharp corner may reach as far as the width times the miter limit. A width of 2
            // with a limit of 3 takes away 6 on each side, other joints only 1.
            leaveOutLines(stroke.path, stroke.pen.widthF() * (hasSharpCorners ? stroke.pen.miterLimit() : 0.5));
        }
    }
    // A gradient or picture does no harm if it lies outside the middle. Testing the centre is
    // enough: the outlines of all visible fills were cut away above, so each fill covers the
    // middle wholly or not at all.
    const bool isOfOneColor = std::ranges::all_of(groups, [&](const DrawingGroup& group) {
        return !group.isFilled() || group.fill->style() == Qt::SolidPattern ||
               !group.fillPath.contains(middle.center());
    });
    // Cuts from opposite sides may have met or passed each other. The rectangle is then not valid,
    // and there is no middle.
    return middle.isValid() && isOfOneColor ? middle : QRectF();
}

// The owner must not be null, since change() and clear() call it unasked.
Graphics::Graphics(Node* owner) : _owner(owner) {}
Graphics::~Graphics() = default;

Graphics::Drawing& Graphics::change()
{
    if (!_drawing)
        _drawing = std::make_unique<Drawing>();
    // As in clear(), the owner is told while the drawing and its known bounds are still the old
    // ones.
    _owner->invalidate();
    _drawing->knownBounds.reset();
    _drawing->knownPlain.reset();
    _drawing->knownMiddle.reset();
    // Gives up only this drawing's hold on the picture; other nodes that share it keep it.
    _drawing->picture.reset();
    _drawing->shadow.reset();
    _drawing->filtered.reset();
    return *_drawing;
}

void Graphics::clear()
{
    if (!_drawing)
        return;
    _owner->invalidate();
    // The pen, the position and an open fill go too: the next line begins at (0, 0) and is not
    // stroked until lineStyle() is called again.
    _drawing.reset();
}

void Graphics::lineStyle(double thickness, Rgb color, double alpha, LineCaps caps, LineJoints joints, double miterLimit,
                         bool pixelHinting)
{
    Drawing& drawing = change();
    // NaN takes the pen away. Strokes drawn so far stay, and what follows adds to fills only.
    if (std::isnan(thickness)) {
        drawing.pen.reset();
        return;
    }
    QPen pen(colorOf(color, alpha), thickness);
    pen.setCapStyle(caps == LineCaps::None ? Qt::FlatCap : caps == LineCaps::Round ? Qt::RoundCap : Qt::SquareCap);
    pen.setJoinStyle(joints == LineJoints::Miter   ? Qt::MiterJoin
                     : joints == LineJoints::Round ? Qt::RoundJoin
                                                   : Qt::BevelJoin);
    pen.setMiterLimit(miterLimit);
    // The thinnest line is one pixel wide at any scale.
    pen.setCosmetic(thickness == 0);
    drawing.pen = pen;
    drawing.pixelHinting = pixelHinting;
    startStroke(drawing);
}

void Graphics::lineGradient(const Gradient& gradient)
{
    Drawing& drawing = change();
    // Only the brush is replaced; width, caps and joints come from an earlier lineStyle(), without
    // which there is nothing to colour.
    if (!drawing.pen)
        return;
    drawing.pen->setBrush(gradientBrush(gradient));
    startStroke(drawing);
}

// A stroke has a single pen, so each change of style begins another one at the present position,
// where the line goes on. If nothing follows, the stroke holds just its moveTo(), and isDrawn()
// leaves it out.
void Graphics::startStroke(Drawing& drawing)
{
    if (!drawing.pen)
        return;
    QPainterPath path;
    path.moveTo(drawing.position);
    drawing.groups.back().strokes.push_back({*drawing.pen, path, drawing.pixelHinting});
}

void Graphics::startGroup(const QBrush* fill)
{
    Drawing& drawing = change();
    // Must come before the new group is added, because the closing line belongs to the last group.
    closePath(drawing);
    // The new group takes the place of one in which nothing was drawn.
    if (drawing.groups.back().isEmpty())
        drawing.groups.pop_back();
    DrawingGroup& group = drawing.groups.emplace_back();
    if (fill)
        group.fill = *fill;
    group.fillPath.moveTo(drawing.position);
    drawing.start = drawing.position;
    // The pen outlasts the change of fill, and lineTo() expects a stroke in the new group.
    startStroke(drawing);
}

// Leads an open fill back to where it began, with its outline.
void Graphics::closePath(Drawing& drawing)
{
    // lineTo() runs change() once more, but that keeps the same Drawing, so the caller's reference
    // stays good.
    if (drawing.groups.back().fill && drawing.position != drawing.start)
        lineTo(drawing.start.x(), drawing.start.y());
}

void Graphics::beginFill(Rgb color, double alpha)
{
    const QBrush brush(colorOf(color, alpha));
    startGroup(&brush);
}

void Graphics::beginGradientFill(const Gradient& gradient)
{
    const QBrush brush = gradientBrush(gradient);
    startGroup(&brush);
}

void Graphics::beginBitmapFill(const Ref<Bitmap>& bitmap, const QTransform& matrix, bool repeat, bool smooth)
{
    // The bitmap must not be null. The brush holds the picture as it is now: pixels that change in
    // the bitmap later do not reach this fill.
    QBrush brush(bitmap->image());
    brush.setTransform(matrix);
    startGroup(&brush);
    DrawingGroup& group = _drawing->groups.back();
    group.smoothFill = smooth;
    if (!repeat) {
        // A brush with a picture repeats by itself, so the outline has to limit it. A bitmap of 20
        // x 10 under a matrix that doubles it fills at most 40 x 20.
        QPainterPath outline;
        outline.addRect(bitmap->image().rect());
        group.fillWithin = matrix.map(outline);
    }
}

// Closes the open outline and goes on with a group that has no fill; the pen stays.
void Graphics::endFill() { startGroup(nullptr); }

void Graphics::moveTo(double x, double y)
{
    Drawing& drawing = change();
    // Moving away in the middle of a fill closes it first: after lines from (0, 0) to (10, 0) and
    // (10, 10), a line back to (0, 0) is added.
    closePath(drawing);
    drawing.position = drawing.start = {x, y};
    DrawingGroup& group = drawing.groups.back();
    if (group.fill)
        group.fillPath.moveTo(x, y);
    if (drawing.pen)
        group.strokes.back().path.moveTo(x, y);
}

void Graphics::lineTo(double x, double y)
{
    Drawing& drawing = change();
    drawing.position = {x, y};
    DrawingGroup& group = drawing.groups.back();
    if (group.fill)
        group.fillPath.lineTo(x, y);
    if (drawing.pen)
        group.strokes.back().path.lineTo(x, y);
}

void Graphics::curveTo(double controlX, double controlY, double x, double y)
{
    Drawing& drawing = change();
    drawing.position = {x, y};
    DrawingGroup& group = drawing.groups.back();
    if (group.fill)
        group.fillPath.quadTo(controlX, controlY, x, y);
    if (drawing.pen)
        group.strokes.back().path.quadTo(controlX, controlY, x, y);
}

void Graphics::drawRect(double x, double y, double width, double height)
{
    // Ends at the corner where it began, so closePath() has nothing to add, and isRectangle()
    // recognises the five points.
    moveTo(x, y);
    lineTo(x + width, y);
    lineTo(x + width, y + height);
    lineTo(x, y + height);
    lineTo(x, y);
}

void Graphics::drawEllipse(double x, double y, double width, double height)
{
    Drawing& drawing = change();
    closePath(drawing);
    const QRectF box(x, y, width, height);
    DrawingGroup& group = drawing.groups.back();
    if (group.fill)
        group.fillPath.addEllipse(box);
    if (drawing.pen)
        group.strokes.back().path.addEllipse(box);
    // Qt begins and ends an ellipse at its rightmost point, so the next line goes on from there.
    // As the start is the same point, nothing is left to close.
    drawing.position = drawing.start = {x + width, y + height / 2};
}

void Graphics::drawCircle(double x, double y, double radius)
{
    drawEllipse(x - radius, y - radius, 2 * radius, 2 * radius);
}

// A drawing with only a clear fill, such as a touch area, is not empty, since bounds() counts it.
bool Graphics::isEmpty() const { return bounds().isNull(); }

QRectF Graphics::bounds() const { return _drawing ? _drawing->bounds().drawn : QRectF(); }
QRectF Graphics::paintedBounds() const { return _drawing ? _drawing->bounds().painted : QRectF(); }

// Returns one box around all opaque fills, which also takes in any space between them. Strokes do
// not count, nor do pictures that are not repeated, since these may end before their path does.
QRectF Graphics::solidBounds() const
{
    QRectF all;
    if (_drawing) {
        for (const DrawingGroup& group : _drawing->groups) {
            if (group.isFilled() && group.fill->isOpaque() && group.fillWithin.isEmpty())
                all |= group.fillPath.boundingRect();
        }
    }
    return all;
}

bool Graphics::contains(const QPointF& point) const
{
    // The box spares most of the work, since outlineOf() builds a new path for each stroke.
    if (!_drawing || !bounds().contains(point))
        return false;
    return std::any_of(_drawing->groups.begin(), _drawing->groups.end(), [&](const DrawingGroup& group) {
        return (group.isFilled() && group.fillPath.contains(point)) ||
               std::any_of(group.strokes.begin(), group.strokes.end(),
                           [&](const Stroke& stroke) { return stroke.isDrawn() && outlineOf(stroke).contains(point); });
    });
}

// Joins the fills into one outline. Clear fills belong to it, strokes do not, and the limit of a
// picture that is not repeated is not applied.
QPainterPath Graphics::fillArea() const
{
    QPainterPath area;
    if (_drawing) {
        for (const DrawingGroup& group : _drawing->groups) {
            if (group.isFilled())
                area = area.isEmpty() ? group.fillPath : area.united(group.fillPath);
        }
    }
    return area;
}
