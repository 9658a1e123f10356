#include "runtime/media/SvgReader.h"

#include "runtime/base/Literal.h"
#include "runtime/media/Artwork.h"
#include "runtime/media/SvgElement.h"
#include "runtime/media/SvgNumbers.h"
#include "runtime/text/FontFace.h"
#include "runtime/text/TextFormat.h"

#include <QFontMetricsF>
#include <QHash>
#include <QPainterPathStroker>
#include <QtMath>

#include <cmath>
#include <numbers>
#include <numeric>

namespace {

// The most values, letters, points and dashes that a picture may have, each counted by what it costs. What it uses
// again counts each time. The game's largest picture needs less than half of that.
constexpr double MaxWork = 1.2e5;
// The most letters of a text, and what the outline of each letter costs.
constexpr int MaxLetters = 1000, StepsOfLetter = 10;
// How often a picture may paint over its whole area. One animation of the game does so 145 times, since each of its
// frames counts.
constexpr double MaxCoats = 200;
// How far all outlines of a picture may go, in lengths of its longer side. The painter follows each of them row by row,
// also where nobody sees it, so that a wide line of small dashes could take minutes. The game's largest picture needs
// less than half of that.
constexpr double MaxOutline = 12'000;
// The largest coordinate in points: a picture that reaches further is broken or means harm.
constexpr double MaxExtent = 1e6;

// Where an element stands, seen from the group that draws it.
struct Place {
    QTransform transform;
    // The clip paths, in the group's units.
    std::vector<QPainterPath> clips;
    // The area of one square unit of the group, in square units of the picture.
    double unitArea = 1;
    // The length of one unit of the group, in units of the picture, where it is longest.
    double unitLength = 1;
    int depth = 0;
    // Whether the element is drawn once more by a "use". Then it makes no part: its name belongs to the original.
    bool isCopy = false;
};

bool isHidden(const SvgElement& element)
{
    return element.value(u"display") == u"none" || element.value(u"visibility") == u"hidden";
}

double opacity(const SvgElement& element) { return std::clamp(element.number(u"opacity", 1), 0.0, 1.0); }

// Returns how far an outline goes, roughly: curves are followed by their control points.
double lengthOf(const QPainterPath& path)
{
    double length = 0;
    for (int i = 1; i < path.elementCount(); ++i)
        length += (QPointF(path.elementAt(i)) - QPointF(path.elementAt(i - 1))).manhattanLength();
    return length;
}

// Returns the lengths of all outlines that the painter follows for an item: around its fill, along both sides of its
// line and across each dash and corner, and around each of its clip paths.
std::vector<double> outlinesOf(const ArtworkItem& item)
{
    const double length = lengthOf(item.path);
    std::vector<double> all;
    if (item.fill.style() != Qt::NoBrush)
        all.push_back(length);
    if (item.line.style() != Qt::NoPen) {
        const QList<qreal> dashes = item.line.dashPattern();
        // A pen measures its dashes in widths of its line.
        const double patternLength = std::accumulate(dashes.begin(), dashes.end(), 0.0) * item.line.widthF();
        const double numDashes = patternLength > 0 ? double(dashes.size()) * length / patternLength : 0;
        // What each dash and corner adds at least, in widths of the line. Sharp corners reach further.
        constexpr double LeastAcross = 4;
        const double across = item.line.widthF() * std::max(LeastAcross, item.line.miterLimit());
        all.push_back(2 * length + (item.path.elementCount() + numDashes) * across);
    }
    for (const QPainterPath& clip : item.clips)
        all.push_back(lengthOf(clip));
    return all;
}

double areaOf(const QRectF& box) { return box.isValid() ? box.width() * box.height() : 0; }

QString hrefOf(const SvgElement& element)
{
    const QString href = svgReference(element.value(u"href"));
    return href.isNull() ? svgReference(element.value(u"xlink:href")) : href;
}

QPainterPath polygon(const QString& points, bool closed)
{
    QPainterPath path;
    SvgNumbers numbers(points);
    for (bool first = true;; first = false) {
        const auto x = numbers.next(), y = numbers.next();
        if (!x || !y)
            break;
        first ? path.moveTo(*x, *y) : path.lineTo(*x, *y);
    }
    if (closed)
        path.closeSubpath();
    return path;
}

QPainterPath outline(const SvgElement& element)
{
    const auto number = [&](QStringView name) { return element.number(name, 0); };
    QPainterPath path;
    if (element.name == u"path") {
        path = svgPath(element.value(u"d"));
    } else if (element.name == u"rect") {
        const QRectF box(number(u"x"), number(u"y"), number(u"width"), number(u"height"));
        // A radius that is not given is as large as the other one.
        const double radiusX = element.number(u"rx", number(u"ry")), radiusY = element.number(u"ry", radiusX);
        if (box.isValid())
            path.addRoundedRect(box, std::min(radiusX, box.width() / 2), std::min(radiusY, box.height() / 2));
    } else if (element.name == u"circle" || element.name == u"ellipse") {
        const double radiusX = element.number(u"r", number(u"rx")), radiusY = element.number(u"r", number(u"ry"));
        if (radiusX > 0 && radiusY > 0)
            path.addEllipse(QPointF(number(u"cx"), number(u"cy")), radiusX, radiusY);
    } else if (element.name == u"line") {
        path.moveTo(number(u"x1"), number(u"y1"));
        path.lineTo(number(u"x2"), number(u"y2"));
    } else if (element.name == u"polygon" || element.name == u"polyline") {
        path = polygon(element.value(u"points"), element.name == u"polygon");
    }
    return path;
}

QColor faded(QColor color, double alpha)
{
    color.setAlphaF(float(std::clamp(color.alphaF() * alpha, 0.0, 1.0)));
    return color;
}

// Whether a line that is drawn through the transform stays equally wide in all directions.
bool scalesEvenly(const QTransform& t)
{
    const double a = t.m11() * t.m11() + t.m12() * t.m12(), b = t.m21() * t.m21() + t.m22() * t.m22();
    return std::abs(a - b) + std::abs(t.m11() * t.m21() + t.m12() * t.m22()) <= 1e-6 * (a + b);
}

// Places a part by a transform. A part can be moved, scaled and turned, but not slanted: what it can't take over is
// returned, for its content.
QTransform placePart(const QTransform& transform, Artwork& part)
{
    part.x = transform.dx();
    part.y = transform.dy();
    const bool isTurned = transform.m12() != 0 || transform.m21() != 0;
    if (!isTurned) {
        part.scaleX = transform.m11();
        part.scaleY = transform.m22();
        return {};
    }
    part.rotation = qRadiansToDegrees(std::atan2(transform.m12(), transform.m11()));
    part.scaleX = std::hypot(transform.m11(), transform.m12());
    part.scaleY = part.scaleX > 0 ? transform.determinant() / part.scaleX : 0;
    return transform * part.place().inverted();
}

class Reader {
public:
    explicit Reader(const SvgElement& root) { index(root); }

    std::shared_ptr<const Artwork> read(const SvgElement& root);

private:
    void index(const SvgElement& element);

    void draw(const SvgElement& element, SvgStyle style, Place place, Artwork& into);
    void drawChildren(const SvgElement& element, const SvgStyle& style, const Place& place, Artwork& into);
    void drawPart(const SvgElement& element, const SvgStyle& style, Place place, Artwork& into);
    void drawCopy(const SvgElement& element, const SvgStyle& style, Place place, Artwork& into);
    void drawText(const SvgElement& element, const SvgStyle& style, const Place& place, Artwork& into);
    void drawPath(QPainterPath path, const SvgStyle& style, const Place& place, Artwork& into);
    void addItem(ArtworkItem item, const Place& place, Artwork& into);

    QPainterPath clipArea(const SvgElement& element, const QTransform& transform);
    QPen penFor(const SvgStyle& style, const QPainterPath& path);
    QBrush brush(const QString& paint, double alpha, const SvgStyle& style, const QRectF& box);
    QBrush gradientBrush(const SvgElement& element, double alpha, const SvgStyle& style, const QRectF& box);
    QGradientStops stops(const SvgElement& element, double alpha, const SvgStyle& style);
    // Follows the references from element to element. Returns the first one for which the test is true, beginning with
    // this one; nullptr if there is none.
    template <class Test>
    const SvgElement* firstOf(const SvgElement& element, Test test) const;

    // Counts some work. Returns whether the limit still allows it. Once it doesn't, read() returns no picture.
    bool spend(double work)
    {
        _work += work;
        return _work <= MaxWork;
    }

    const FontFace& face(bool bold)
    {
        std::optional<FontFace>& face = _faces[bold];
        // Takes all outlines from a font of one size and scales them, since fonts only come in whole sizes. TextSize is
        // below 64, because the font engine thickens no bold letters beyond that.
        if (!face)
            face = FontFace::makeOwn(TextFormat{.size = TextSize, .bold = bold, .hinted = false});
        return *face;
    }

    static constexpr int TextSize = 60;

    QHash<QString, const SvgElement*> _byId;
    // The reader's own fonts, plain and bold, for it may run beside the main thread.
    std::optional<FontFace> _faces[2];
    double _work = 0;
    // The area painted so far, in square units of the picture.
    double _painted = 0;
    // The longer side of the picture.
    double _side = 0;
    // How far its outlines go, in lengths of that side.
    double _outline = 0;
};

void Reader::index(const SvgElement& element)
{
    if (const QString id = element.value(u"id"); !id.isEmpty() && !_byId.contains(id))
        _byId.insert(id, &element);
    for (const auto& child : element.children)
        index(*child);
}

// Fits the view box into the size that the file declares, then draws all elements. Returns nullptr if that is too much.
std::shared_ptr<const Artwork> Reader::read(const SvgElement& root)
{
    const auto length = [&](QStringView name) {
        const auto value = root.number(name);
        return value && *value > 0 && !root.value(name).endsWith(u'%') ? value : std::nullopt;
    };
    const auto width = length(u"width"), height = length(u"height");
    const QString viewBox = root.value(u"viewBox");
    SvgNumbers numbers(viewBox);
    const auto next = [&] { return numbers.next().value_or(0); };
    const double boxX = next(), boxY = next(), boxWidth = next(), boxHeight = next();

    const auto picture = std::make_shared<Artwork>();
    Place place;
    if (boxWidth > 0 && boxHeight > 0) {
        const double ratio = boxWidth / boxHeight;
        const QSizeF size(width.value_or(height ? *height * ratio : boxWidth),
                          height.value_or(width ? *width / ratio : boxHeight));
        double scaleX = size.width() / boxWidth, scaleY = size.height() / boxHeight;
        if (root.value(u"preserveAspectRatio") != u"none")
            scaleX = scaleY = std::min(scaleX, scaleY);
        place.transform.translate((size.width() - scaleX * boxWidth) / 2, (size.height() - scaleY * boxHeight) / 2);
        place.transform.scale(scaleX, scaleY).translate(-boxX, -boxY);
        picture->size = size;
    } else if (width && height) {
        picture->size = QSizeF(*width, *height);
    }
    SvgStyle style;
    style.apply(root);
    style.alpha = opacity(root);
    picture->loops = style.loops;
    // The size that counts for a picture without one.
    constexpr QSizeF Usual(100, 100);
    const QSizeF size = picture->size.value_or(Usual);
    _side = std::max(size.width(), size.height());
    drawChildren(root, style, place, *picture);
    const bool isPaintedSoon = _painted <= MaxCoats * size.width() * size.height() && _outline <= MaxOutline;
    return _work <= MaxWork && isPaintedSoon ? picture : nullptr;
}

void Reader::draw(const SvgElement& element, SvgStyle style, Place place, Artwork& into)
{
    if (!spend(element.weight) || ++place.depth > SvgElement::MaxDepth)
        return;
    // Reads a named part even if it is hidden, for the game may show it.
    const bool isPart = element.name == u"g" && !place.isCopy && !element.value(u"id").isEmpty();
    if (!isPart && isHidden(element))
        return;

    style.apply(element);
    if (const QString transform = element.value(u"transform"); !transform.isNull())
        place.transform = svgTransform(transform) * place.transform;
    if (const SvgElement* clip = _byId.value(svgReference(element.value(u"clip-path"))))
        place.clips.push_back(clipArea(*clip, place.transform));
    if (isPart) {
        drawPart(element, style, place, into);
        return;
    }
    style.alpha *= opacity(element);
    if (element.name == u"g" || element.name == u"a" || element.name == u"svg" || element.name == u"switch")
        drawChildren(element, style, place, into);
    else if (element.name == u"use")
        drawCopy(element, style, place, into);
    else if (element.name == u"text")
        drawText(element, style, place, into);
    else
        drawPath(outline(element), style, place, into);
}

void Reader::drawChildren(const SvgElement& element, const SvgStyle& style, const Place& place, Artwork& into)
{
    for (const auto& child : element.children)
        draw(*child, style, place, into);
}

void Reader::drawPart(const SvgElement& element, const SvgStyle& style, Place place, Artwork& into)
{
    const auto part = std::make_shared<Artwork>();
    part->name = element.value(u"id");
    part->alpha = opacity(element);
    part->visible = !isHidden(element);
    part->loops = style.loops;
    place.transform = placePart(place.transform, *part);
    place.unitArea *= std::abs(part->place().determinant());
    place.unitLength *= std::max(std::abs(part->scaleX), std::abs(part->scaleY));
    for (QPainterPath& clip : place.clips) {
        if (spend(clip.elementCount()))
            clip = part->place().inverted().map(clip);
    }
    drawChildren(element, style, place, *part);
    into.parts.push_back(part);
}

void Reader::drawCopy(const SvgElement& element, const SvgStyle& style, Place place, Artwork& into)
{
    const SvgElement* original = _byId.value(hrefOf(element));
    if (!original)
        return;
    place.transform = QTransform::fromTranslate(element.number(u"x", 0), element.number(u"y", 0)) * place.transform;
    place.isCopy = true;
    if (original->name == u"symbol")
        drawChildren(*original, style, place, into);
    else
        draw(*original, style, place, into);
}

void Reader::drawText(const SvgElement& element, const SvgStyle& style, const Place& place, Artwork& into)
{
    const QString text = element.text.simplified().left(MaxLetters);
    // Counts letters here, since some have no outline that would count.
    if (!spend(StepsOfLetter * double(text.size())))
        return;
    const QFont& font = face(style.bold).fontFor(text);
    const double width = QFontMetricsF(font).horizontalAdvance(text);
    QPainterPath path;
    path.addText(style.textAnchor == u"middle" ? -width / 2 : style.textAnchor == u"end" ? -width : 0, 0, font, text);
    const double scale = std::clamp(style.fontSize, 0.0, 1000.0) / TextSize;
    const QTransform toPlace(scale, 0, 0, scale, element.number(u"x", 0), element.number(u"y", 0));
    drawPath(toPlace.map(path), style, place, into);
}

void Reader::drawPath(QPainterPath path, const SvgStyle& style, const Place& place, Artwork& into)
{
    if (path.isEmpty() || !spend(path.elementCount()))
        return;
    path.setFillRule(style.fillRule);
    const QRectF box = path.boundingRect();
    const auto brushHere = [&](const QString& paint, double alpha) {
        QBrush result = brush(paint, alpha * style.alpha, style, box);
        if (result.gradient())
            result.setTransform(result.transform() * place.transform);
        return result;
    };

    ArtworkItem item;
    item.path = place.transform.map(path);
    item.fill = brushHere(style.fill, style.fillAlpha);
    const QBrush line = style.pen.widthF() > 0 ? brushHere(style.stroke, style.strokeAlpha) : QBrush();
    if (line.style() == Qt::NoBrush) {
        addItem(item, place, into);
        return;
    }
    const QPen pen = penFor(style, path);
    if (scalesEvenly(place.transform)) {
        item.line = pen;
        item.line.setBrush(line);
        const double scale = std::sqrt(std::abs(place.transform.determinant()));
        item.line.setWidthF(std::min(SvgStyle::MaxWidth, pen.widthF() * scale));
        addItem(item, place, into);
        return;
    }
    addItem(item, place, into);
    // Adds the line as an area of its own, since it is wider one way than the other.
    item.path = place.transform.map(QPainterPathStroker(pen).createStroke(path));
    item.path.setFillRule(Qt::WindingFill);
    item.fill = line;
    addItem(item, place, into);
}

void Reader::addItem(ArtworkItem item, const Place& place, Artwork& into)
{
    if (item.fill.style() == Qt::NoBrush && item.line.style() == Qt::NoPen)
        return;
    // The corners of lines reach further than half their width: they are part of what is painted, but not of the box.
    QRectF box = item.path.boundingRect();
    QRectF painted = box;
    if (item.line.style() != Qt::NoPen) {
        const double half = item.line.widthF() / 2;
        const double corner = half * std::max(std::numbers::sqrt2,
                                              item.line.joinStyle() == Qt::SvgMiterJoin ? item.line.miterLimit() : 0);
        box.adjust(-half, -half, half, half);
        painted.adjust(-corner, -corner, corner, corner);
    }
    // A comparison with what is not a number is false, and so leaves the item out too.
    if (!(std::max({-box.left(), -box.top(), box.right(), box.bottom()}) < MaxExtent))
        return;
    for (const QPainterPath& clip : place.clips) {
        spend(clip.elementCount());
        box &= clip.boundingRect();
        painted &= clip.boundingRect();
    }
    // A part that was added since the last item lies between that and this one, so a new layer begins.
    if (into.layers.empty() || into.layers.back().partsBelow != into.parts.size())
        into.layers.emplace_back().partsBelow = into.parts.size();
    ArtworkLayer& layer = into.layers.back();
    layer.bounds |= box;
    const double before = areaOf(layer.paintedBounds);
    layer.paintedBounds |= painted;
    // Counts the item, and also by how much it makes the layer grow: the whole box around a layer is kept as a picture.
    _painted += place.unitArea * (areaOf(painted) + areaOf(layer.paintedBounds) - before);
    item.clips = place.clips;
    // Counts one long outline for more than many short ones: the painter sorts what it meets in a row.
    constexpr double Short = 10;
    for (const double length : outlinesOf(item)) {
        const double sides = length * place.unitLength / _side;
        _outline += sides * (1 + sides / Short);
    }
    layer.items.push_back(std::move(item));
}

QPen Reader::penFor(const SvgStyle& style, const QPainterPath& path)
{
    QPen pen = style.pen;
    if (!spend(weightOf(style.dashes)))
        return pen;
    // A QPen measures dashes in widths of its line.
    QList<qreal> dashes;
    double length = 0;
    SvgNumbers numbers(style.dashes);
    while (const auto dash = numbers.next()) {
        dashes.append(std::max(0.0, *dash) / pen.widthF());
        length += std::max(0.0, *dash);
    }
    if (length > 0 && spend(double(dashes.size()) * path.length() / length)) {
        // An odd number of lengths counts twice, so that lines and gaps still alternate.
        pen.setDashPattern(dashes.size() % 2 ? dashes + dashes : dashes);
        pen.setDashOffset(style.dashOffset / pen.widthF());
    }
    return pen;
}

QPainterPath Reader::clipArea(const SvgElement& element, const QTransform& transform)
{
    QPainterPath area;
    area.setFillRule(Qt::WindingFill);
    for (const auto& child : element.children) {
        const SvgElement* original = child->name == u"use" ? _byId.value(hrefOf(*child)) : child.get();
        if (!original || !spend(child->weight + original->weight))
            continue;
        area.addPath((svgTransform(child->value(u"transform")) * transform).map(outline(*original)));
        spend(area.elementCount());
    }
    return area;
}

QBrush Reader::brush(const QString& paint, double alpha, const SvgStyle& style, const QRectF& box)
{
    if (paint == u"none" || !spend(weightOf(paint)))
        return {};
    if (paint.startsWith(u"url")) {
        const SvgElement* gradient = _byId.value(svgReference(paint));
        return gradient ? gradientBrush(*gradient, alpha, style, box) : QBrush();
    }
    const auto color = style.colorOf(paint);
    return color ? QBrush(faded(*color, alpha)) : QBrush();
}

template <class Test>
const SvgElement* Reader::firstOf(const SvgElement& element, Test test) const
{
    const SvgElement* found = &element;
    // Gives up after some steps, since references may lead in a circle.
    for (int steps = 0; found && !test(*found); ++steps)
        found = steps < SvgElement::MaxDepth ? _byId.value(hrefOf(*found)) : nullptr;
    return found;
}

QBrush Reader::gradientBrush(const SvgElement& element, double alpha, const SvgStyle& style, const QRectF& box)
{
    // A gradient may take over attributes from another one, to which it refers.
    const auto ownerOf = [&](QStringView name) {
        return firstOf(element, [&](const SvgElement& e) { return !e.value(name).isNull(); });
    };
    const auto value = [&](QStringView name) {
        const SvgElement* owner = ownerOf(name);
        return owner ? owner->value(name) : QString();
    };
    const auto number = [&](QStringView name, double otherwise) {
        const SvgElement* owner = ownerOf(name);
        return owner ? owner->number(name, otherwise) : otherwise;
    };
    // Counts what it costs to look for these values: a walk along all references.
    firstOf(element, [&](const SvgElement& e) { return !spend(e.weight); });
    const QGradientStops colors = stops(element, alpha, style);
    if (colors.size() < 2)
        return colors.isEmpty() ? QBrush() : QBrush(colors.first().second);

    const auto finish = [&](QGradient&& gradient) {
        const QString spread = value(u"spreadMethod");
        gradient.setSpread(spread == u"reflect"  ? QGradient::ReflectSpread
                           : spread == u"repeat" ? QGradient::RepeatSpread
                                                 : QGradient::PadSpread);
        gradient.setStops(colors);
        QBrush result(gradient);
        QTransform transform = svgTransform(value(u"gradientTransform"));
        // Without units of its own a gradient is measured in shares of the box that it fills.
        if (value(u"gradientUnits") != u"userSpaceOnUse")
            transform *= QTransform(box.width(), 0, 0, box.height(), box.x(), box.y());
        result.setTransform(transform);
        return result;
    };
    if (element.name == u"linearGradient")
        return finish(QLinearGradient(number(u"x1", 0), number(u"y1", 0), number(u"x2", 1), number(u"y2", 0)));
    if (element.name != u"radialGradient")
        return {};
    const QPointF center(number(u"cx", 0.5), number(u"cy", 0.5));
    return finish(QRadialGradient(center, number(u"r", 0.5), {number(u"fx", center.x()), number(u"fy", center.y())}));
}

QGradientStops Reader::stops(const SvgElement& element, double alpha, const SvgStyle& style)
{
    QGradientStops result;
    const SvgElement* owner = firstOf(element, [](const SvgElement& e) { return !e.children.empty(); });
    if (!owner)
        return result;
    for (const auto& stop : owner->children) {
        if (!spend(stop->weight) || stop->name != u"stop")
            continue;
        const QString text = stop->value(u"stop-color");
        const QColor color = style.colorOf(text.isNull() ? u"black"_s : text).value_or(Qt::black);
        // Two stops at one place would replace each other; a hair's breadth keeps the hard edge.
        const double least = result.isEmpty() ? 0 : std::min(1.0, result.last().first + 1e-6);
        result.append({std::clamp(stop->number(u"offset", 0), least, 1.0),
                       faded(color, alpha * stop->number(u"stop-opacity", 1))});
    }
    return result;
}

} // namespace

std::shared_ptr<const Artwork> readSvg(const QByteArray& data, QString* error)
{
    QString reason;
    std::shared_ptr<const Artwork> picture;
    if (const auto root = parseSvg(data, reason)) {
        picture = Reader(*root).read(*root);
        if (!picture)
            reason = u"The picture holds too much"_s;
    }
    if (error)
        *error = reason;
    return picture;
}
