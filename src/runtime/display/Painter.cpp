#include "runtime/display/Painter.h"

#include "runtime/base/PerRun.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Drawing.h"
#include "runtime/display/NodeExtras.h"
#include "runtime/display/Pixels.h"

namespace {

PerRun<int> paintedAnew = 0;

// Tells whether two areas meet. Unlike QRectF::intersects() it is also true for lines, whose areas are empty.
bool touch(const QRectF& a, const QRectF& b)
{
    return !b.isNull() && a.left() <= b.right() && b.left() <= a.right() && a.top() <= b.bottom() &&
           b.top() <= a.bottom();
}

QPainter::CompositionMode compositionOf(BlendMode mode)
{
    switch (mode) {
    case BlendMode::Normal:
        return QPainter::CompositionMode_SourceOver;
    case BlendMode::Overlay:
        return QPainter::CompositionMode_Overlay;
    case BlendMode::Erase:
        return QPainter::CompositionMode_DestinationOut;
    case BlendMode::Multiply:
        return QPainter::CompositionMode_Multiply;
    case BlendMode::Screen:
        return QPainter::CompositionMode_Screen;
    case BlendMode::Add:
        return QPainter::CompositionMode_Plus;
    }
    return QPainter::CompositionMode_SourceOver;
}

// Returns the shadow, if the filters consist of one that lies beneath a node and leaves the node itself as it is. It is
// returned as a filter that draws the shadow only.
std::optional<DropShadowFilter> shadowBeneath(const std::vector<Filter>& filters)
{
    if (filters.size() != 1)
        return std::nullopt;
    DropShadowFilter shadow;
    if (const auto* f = std::get_if<DropShadowFilter>(&filters[0]))
        shadow = *f;
    else if (const auto* f = std::get_if<GlowFilter>(&filters[0]))
        shadow = shadowOf(*f);
    else
        return std::nullopt;
    if (shadow.inner || shadow.knockout || shadow.hideObject)
        return std::nullopt;
    shadow.hideObject = true;
    return shadow;
}

// Returns a brush that looks the same. Where possible it is a gradient from top to bottom, which is painted faster: see
// isPaintedAtOnce().
QBrush fromTopToBottom(const QBrush& brush)
{
    if (brush.style() == Qt::SolidPattern && !brush.isOpaque()) {
        QLinearGradient gradient(0, 0, 0, 1);
        gradient.setStops({{0, brush.color()}, {1, brush.color()}});
        return gradient;
    }
    bool isPossible = false;
    const QTransform back = brush.transform().inverted(&isPossible);
    if (brush.style() != Qt::LinearGradientPattern || !isPossible || !back.isAffine())
        return brush;
    // Turns the brush into one without a transform of its own: it begins at the same point, and goes the way on which
    // it changes most.
    QLinearGradient gradient = *static_cast<const QLinearGradient*>(brush.gradient());
    const QPointF way = gradient.finalStop() - gradient.start();
    QPointF steepest(back.m11() * way.x() + back.m12() * way.y(), back.m21() * way.x() + back.m22() * way.y());
    // Takes out a rounding error, with which the gradient would no longer go straight from top to bottom.
    if (std::abs(steepest.x()) < 1e-9 * std::abs(steepest.y()))
        steepest.setX(0);
    const double length = QPointF::dotProduct(way, way) / QPointF::dotProduct(steepest, steepest);
    gradient.setStart(brush.transform().map(gradient.start()));
    gradient.setFinalStop(gradient.start() + length * steepest);
    return std::isfinite(length) ? gradient : brush;
}

// Whether Qt fills a shape of any height with this brush without waking threads. With all other brushes it does so only
// up to a height of RowsAtOnce.
bool isPaintedAtOnce(const QBrush& brush)
{
    if (brush.style() != Qt::LinearGradientPattern)
        return brush.style() == Qt::SolidPattern && brush.isOpaque();
    const auto& gradient = *static_cast<const QLinearGradient*>(brush.gradient());
    return gradient.start().x() == gradient.finalStop().x() && brush.transform().isIdentity();
}

// Whether one of the fills covers the whole area and lets nothing through.
bool isSolid(const std::vector<DrawingGroup>& groups, const QRectF& area)
{
    return std::any_of(groups.begin(), groups.end(), [&](const DrawingGroup& group) {
        return group.isFilled() && group.fill->isOpaque() && group.fillWithin.isEmpty() &&
               group.fillPath.contains(area);
    });
}

// Returns the parts of an area above, left of, right of and below its middle.
std::vector<QRect> around(const QRect& middle, const QRect& area)
{
    if (middle.isEmpty())
        return {area};
    // QRect counts its right and lower edge as its own pixels.
    const auto box = [](int left, int top, int right, int bottom) {
        return QRect(QPoint(left, top), QPoint(right, bottom));
    };
    return {box(area.left(), area.top(), area.right(), middle.top() - 1),
            box(area.left(), middle.top(), middle.left() - 1, middle.bottom()),
            box(middle.right() + 1, middle.top(), area.right(), middle.bottom()),
            box(area.left(), middle.bottom() + 1, area.right(), area.bottom())};
}

// Whether nothing shines through a picture. For most pictures the first pixel tells, since it is clear.
bool isOpaque(const QImage& image)
{
    for (int y = 0; y < image.height(); ++y) {
        const auto* const line = reinterpret_cast<const QRgb*>(image.constScanLine(y));
        if (!std::all_of(line, line + image.width(), [](QRgb pixel) { return qAlpha(pixel) == 255; }))
            return false;
    }
    return true;
}

// Whether a drawing is larger than any picture. Of such a drawing only the part on the screen is kept.
bool isKeptInPart(const QRect& pixels) { return std::max(pixels.width(), pixels.height()) > Bitmap::MaxSide; }

// Whether each kept piece covers these pixels. This is also true while there is no piece yet.
bool showsAll(const KeptPicture::Content& content, const QRect& pixels)
{
    return std::ranges::all_of(content.pieces, [&](const KeptPicture::Piece& piece) {
        return QRect(piece.position, piece.image.size()).contains(pixels);
    });
}

// Whether a picture is kept that still shows a drawing with this look, if only at another place.
bool isKeptWith(const KeptPicture* picture, const Look& look, bool snaps = false)
{
    const KeptPicture::Content* const content = picture ? picture->find() : nullptr;
    return content && content->look.offsetTo(look, snaps);
}

} // namespace

Painter::Painter(QPainter& painter, const QTransform& base, const QRectF& visible, bool smooth, Keep keep)
    : _painter(painter),
      _visible(visible),
      _smooth(smooth),
      _keep(keep)
{
    _state.transform = base;
    _state.visible = base.inverted().mapRect(visible);
    _painter.setRenderHint(QPainter::Antialiasing, smooth);
}

int Painter::numPaintedAnew() { return paintedAnew; }

// The functions below draw nodes.

void Painter::draw(const Node* node)
{
    if (!node->_visible || node->_alpha <= 0 || node->_scaleX == 0 || node->_scaleY == 0 ||
        !touch(_state.visible, node->paintedInParent()))
        return;
    const State before = _state;
    enter(node);
    _state.alpha *= node->_alpha;
    if (node->_extras && !node->_extras->colors.isIdentity()) {
        _state.colors = _state.colors.after(node->_extras->colors);
        _state.colored = true;
    }
    drawContent(node);
    _state = before;
}

void Painter::enter(const Node* node)
{
    node->placeWithin(_state.transform);
    if (!node->_extras && node->_scaleX > 0 && node->_scaleY > 0) {
        // Most nodes are only moved and scaled, and need no inverted matrix.
        const QRectF& outer = _state.visible;
        _state.visible = {(outer.x() - node->_x) / node->_scaleX, (outer.y() - node->_y) / node->_scaleY,
                          outer.width() / node->_scaleX, outer.height() / node->_scaleY};
    } else if (_state.transform.isAffine()) {
        _state.visible = _state.transform.inverted().mapRect(_visible);
    } else {
        // Counts all of a node that is turned in depth as visible: through a perspective no area is safely mapped back.
        _state.visible = node->extent().painted;
    }
}

void Painter::drawContent(const Node* node)
{
    const Node* mask = node->mask();
    // Unless both nodes are cached as bitmaps, the mask cuts by its outline only.
    const bool maskAlphaCounts = mask && mask->_cacheAsBitmap && node->_cacheAsBitmap;
    if (maskAlphaCounts) {
        drawBehindMask(node, mask);
    } else if (mask) {
        const QTransform toNode = mask->transformToRoot() * node->transformToRoot().inverted();
        _painter.save();
        _painter.setTransform(toNode * _state.transform);
        _painter.setClipPath(mask->maskArea(), Qt::IntersectClip);
        _state.visible &= toNode.mapRect(mask->maskBounds());
        drawUnmasked(node);
        _painter.restore();
    } else {
        drawUnmasked(node);
    }
}

// Draws a node through a mask whose own alpha counts, pixel by pixel.
void Painter::drawBehindMask(const Node* node, const Node* mask)
{
    const QRect pixels = pixelsOf(node->extent().painted) & _visible.toAlignedRect();
    if (pixels.isEmpty())
        return;
    ++paintedAnew.change();
    KeptPicture::Piece picture = pictureOf(pixels, [&](Painter& painter) { painter.drawUnmasked(node); });
    const QTransform toNode = mask->transformToRoot() * node->transformToRoot().inverted();
    const KeptPicture::Piece alpha = pictureOf(pixels, [&](Painter& painter) {
        painter._state.transform = toNode * painter._state.transform;
        painter._state.visible = mask->extent().painted;
        painter.drawUnmasked(mask);
    });
    QPainter cut(&picture.image);
    cut.setCompositionMode(QPainter::CompositionMode_DestinationIn);
    cut.drawImage(0, 0, alpha.image);
    cut.end();
    drawPixels(picture);
}

void Painter::drawUnmasked(const Node* node)
{
    const Node::Extras* extras = node->_extras.get();
    if (node->_cacheAsBitmap || (extras && (!extras->filters.empty() || extras->blendMode != BlendMode::Normal))) {
        if (!drawOnShadow(node))
            drawAsPicture(node);
    } else {
        drawWithinScrollRect(node);
    }
}

// Draws the ground of a panel above its shadow. Only the shadow's rim is made: blurring all of a large panel takes
// longer than a frame. Returns false, and draws nothing, if the node is no such ground, or must be drawn as one
// picture.
bool Painter::drawOnShadow(const Node* node)
{
    const Node::Extras& extras = node->extras();
    const Graphics* const ground = node->drawing();
    const std::optional<DropShadowFilter> filter = shadowBeneath(extras.filters);
    if (!filter || !ground || ground->solidBounds().isEmpty() || !node->children().empty() || node->_cacheAsBitmap ||
        extras.blendMode != BlendMode::Normal || extras.scrollRect || _state.alpha < 1)
        return false;

    const Graphics::Drawing& drawing = *ground->_drawing;
    if (!drawing.shadow || drawing.shadow->filter != *filter)
        drawing.shadow.reset(new CastShadow{*filter, {}});
    std::shared_ptr<KeptPicture>& picture = drawing.shadow->picture;
    const Look look = {_state.transform, _state.colors, _smooth};
    if (!isKeptWith(picture.get(), look, Look::Snaps))
        picture = sharedPicture(drawing.groups, look, filter);
    const bool isShown =
        drawFromKept(*picture, withReach(ground->paintedBounds(), {*filter}), {.atOnce = true, .snaps = true},
                     [&](const QRect& pixels) { return rimOfShadow(*ground, *filter, pixels); });
    if (isShown)
        node->paint(*this);
    return isShown;
}

// Makes the pictures of a panel's shadow without its middle, over which the ground will lie: the shadow is seen only at
// its rim.
std::vector<KeptPicture::Piece> Painter::rimOfShadow(const Graphics& ground, const DropShadowFilter& filter,
                                                     const QRect& pixels) const
{
    const QRect ownPixels = pixelsOf(ground.paintedBounds());
    // How far the shadow reaches beyond the ground.
    const int reach = 1 + std::max({ownPixels.left() - pixels.left(), ownPixels.top() - pixels.top(),
                                    pixels.right() - ownPixels.right(), pixels.bottom() - ownPixels.bottom()});
    QRect hidden;
    if (_state.transform.type() <= QTransform::TxScale && !_state.colored) {
        // How much of the ground, from each side, does not count as its middle: corners may be round.
        for (const double corner : {4, 8, 16}) {
            const QRectF inner = ground.solidBounds().adjusted(corner, corner, -corner, -corner);
            if (inner.isValid() && isSolid(ground._drawing->groups, inner)) {
                hidden = _state.transform.mapRect(inner).toRect().adjusted(1, 1, -1, -1);
                break;
            }
        }
    }
    // Draws a small middle too: the parts around it are filtered with what lies beside them, and would be more than the
    // whole.
    if (std::min(hidden.width(), hidden.height()) < 3 * reach)
        hidden = {};

    std::vector<KeptPicture::Piece> pieces;
    for (const QRect& part : around(hidden, pixels)) {
        const KeptPicture::Piece drawn = pictureOf(part.adjusted(-reach, -reach, reach, reach) & pixels,
                                                   [&](Painter& painter) { painter.drawGroups(ground); });
        pieces.push_back(
            {filtered(drawn.image, filter, _state.transform).copy(part.translated(-drawn.position)), part.topLeft()});
    }
    return pieces;
}

void Painter::drawWithinScrollRect(const Node* node)
{
    if (!node->_extras || !node->_extras->scrollRect) {
        node->paint(*this);
        return;
    }
    _painter.save();
    _painter.setTransform(_state.transform);
    _painter.setClipRect(*node->_extras->scrollRect, Qt::IntersectClip);
    _state.visible &= *node->_extras->scrollRect;
    node->paint(*this);
    _painter.restore();
}

void Painter::drawAsPicture(const Node* node)
{
    Node::Extras& extras = node->extras();
    _painter.setCompositionMode(compositionOf(extras.blendMode));
    const bool looksTheSame = extras.filters.empty() && extras.blendMode == BlendMode::Normal && _state.alpha == 1;
    const bool mayWait = node->_bitmapMayWait && looksTheSame;
    const bool shown = drawFromKept(
        pictureOfAll(node), node->extent().painted, {.atOnce = !mayWait, .snaps = true}, [&](const QRect& pixels) {
            KeptPicture::Piece picture =
                pictureOf(pixels, [&](Painter& painter) { painter.drawWithinScrollRect(node); });
            for (const Filter& filter : extras.filters)
                picture.image = filtered(picture.image, filter, _state.transform);
            return std::vector{picture};
        });
    if (!shown)
        drawWithinScrollRect(node);
    _painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
}

// Returns the kept picture of a node with all in it. Nodes that consist of a drawing share the picture if drawing and
// filters are the same: filters take long, and the next screen often has the same nodes.
KeptPicture& Painter::pictureOfAll(const Node* node) const
{
    Node::Extras& extras = node->extras();
    const Graphics* const drawing = node->drawing();
    if (extras.filters.empty() || extras.scrollRect || !drawing || !drawing->_drawing || !node->children().empty())
        return extras.picture;
    std::unique_ptr<Filtered>& filtered = drawing->_drawing->filtered;
    if (!filtered || filtered->filters != extras.filters)
        filtered.reset(new Filtered{extras.filters, {}});
    const Look look = {_state.transform, _state.colors, _smooth};
    if (!isKeptWith(filtered->picture.get(), look, Look::Snaps))
        filtered->picture = sharedPicture(drawing->_drawing->groups, look, {}, extras.filters);
    return *filtered->picture;
}

// The functions below make and show pictures.

QRect Painter::pixelsOf(const QRectF& area) const
{
    return _state.transform.mapRect(area).toAlignedRect().adjusted(-1, -1, 1, 1);
}

template <class Draw>
KeptPicture::Piece Painter::pictureOf(const QRect& pixels, const Draw& draw) const
{
    KeptPicture::Piece piece = {QImage(pixels.size(), QImage::Format_ARGB32_Premultiplied), pixels.topLeft()};
    piece.image.fill(0);
    QPainter to(&piece.image);
    Painter painter(to, _state.transform * QTransform::fromTranslate(-pixels.x(), -pixels.y()), piece.image.rect(),
                    _smooth, _keep == Keep::No ? Keep::No : Keep::Within);
    painter._state.colors = _state.colors;
    painter._state.colored = _state.colored;
    draw(painter);
    return piece;
}

template <class Make>
bool Painter::drawFromKept(KeptPicture& kept, const QRectF& area, Keeping keeping, const Make& make)
{
    const Look look = {_state.transform, _state.colors, _smooth};
    const KeptPicture::Content* content = kept.find();
    // How far the drawing has moved since the picture was made; std::nullopt if the picture no longer shows it.
    std::optional<QPoint> offset = content ? content->look.offsetTo(look, keeping.snaps) : std::nullopt;
    QRect pixels = pixelsOf(area);
    if (isKeptInPart(pixels)) {
        // Pictures that snap may have filters, which would see the cut. So no part of them is kept.
        if (keeping.snaps)
            return false;
        pixels &= QRect(0, 0, _painter.device()->width(), _painter.device()->height());
        // The picture is made anew when the screen shows another part.
        if (offset && (!offset->isNull() || !showsAll(*content, pixels)))
            offset.reset();
    }
    // A picture without pieces only notes how the drawing looked the last time.
    if (offset && !content->pieces.empty()) {
        drawPieces(content->pieces, *offset);
        return true;
    }
    ++paintedAnew.change();
    // Most of what is new changes again soon, and making a picture takes as long as painting the drawing a few times. So
    // it pays only for what has stayed alike.
    constexpr int TimesBefore = 2;
    if (!keeping.atOnce && (!offset || content->timesSeen < TimesBefore)) {
        if (offset)
            ++content->timesSeen;
        else if (_keep != Keep::No)
            kept.keep({look, {}});
        return false;
    }
    if (pixels.isEmpty())
        return false;
    std::vector<KeptPicture::Piece> pieces = make(pixels);
    // Marks opaque pictures, such as the background, so that they are copied instead of blended.
    for (KeptPicture::Piece& piece : pieces) {
        if (!piece.image.isNull() && isOpaque(piece.image))
            piece.image.reinterpretAsFormat(QImage::Format_RGB32);
    }
    if (_keep != Keep::No)
        kept.keep({look, pieces});
    drawPieces(pieces);
    return true;
}

void Painter::drawPieces(const std::vector<KeptPicture::Piece>& pieces, const QPoint& offset)
{
    for (const KeptPicture::Piece& piece : pieces)
        drawPixels(piece, offset);
}

void Painter::drawPixels(const KeptPicture::Piece& piece, const QPoint& offset)
{
    _painter.setTransform({});
    _painter.setOpacity(_state.alpha);
    const QPoint place = piece.position + offset;
    if (piece.image.isNull())
        return _painter.fillRect(QRect(place, piece.size), piece.color);
    // Draws strips that are so low that Qt wakes no threads for them, as it does where a round mask cuts the picture.
    const QRect shown = QRect(place, piece.image.size()) & _visible.toAlignedRect();
    for (int y = shown.top(); y <= shown.bottom(); y += RowsAtOnce) {
        const QRect strip(shown.left(), y, shown.width(), std::min(RowsAtOnce, shown.bottom() + 1 - y));
        _painter.drawImage(strip.topLeft(), piece.image, strip.translated(-place));
    }
}

// The functions below draw what nodes ask for.

QPainter& Painter::painter()
{
    _painter.setTransform(_state.transform);
    _painter.setOpacity(_state.alpha);
    return _painter;
}

QColor Painter::colorHere(Rgb color, double alpha) const
{
    QColor result = QColor::fromRgb(color & 0xFFFFFF);
    result.setAlphaF(float(std::clamp(alpha, 0.0, 1.0)));
    return _state.colored ? recolored(result, _state.colors) : result;
}

QBrush Painter::brushHere(const QBrush& brush) const
{
    if (!_state.colored)
        return fromTopToBottom(brush);
    QBrush result = brush;
    if (const QGradient* gradient = brush.gradient()) {
        QGradient changed = *gradient;
        QGradientStops stops = gradient->stops();
        for (QGradientStop& stop : stops)
            stop.second = recolored(stop.second, _state.colors);
        changed.setStops(stops);
        result = QBrush(changed);
        result.setTransform(brush.transform());
    } else if (brush.style() == Qt::TexturePattern) {
        result.setTextureImage(recolored(brush.textureImage(), _state.colors));
    } else {
        result.setColor(recolored(brush.color(), _state.colors));
    }
    return fromTopToBottom(result);
}

void Painter::drawGraphics(const Graphics& graphics)
{
    if (!graphics._drawing)
        return;
    // A plain rectangle is filled faster than any picture is shown.
    if (graphics._drawing->isPlain()) {
        for (const DrawingGroup& group : graphics._drawing->groups) {
            if (group.isFilled() && !group.isFilledClear())
                painter().fillRect(group.fillPath.boundingRect(), brushHere(*group.fill));
        }
        return;
    }
    // So are the lines of a grid. Fading, they are kept as a picture: they would show where they cross.
    if (_state.alpha == 1 && _state.transform.type() <= QTransform::TxScale && graphics._drawing->isOfSharpLines())
        return drawGroups(graphics);
    std::shared_ptr<KeptPicture>& picture = graphics._drawing->picture;
    const Look look = {_state.transform, _state.colors, _smooth};
    if (!isKeptWith(picture.get(), look))
        picture = sharedPicture(graphics._drawing->groups, look);
    // Keeps a faded drawing at once: in a picture that fades as a whole, no fill shows through a line.
    const Keeping keeping = {.atOnce = _state.alpha < 1};
    if (!drawFromKept(*picture, graphics.paintedBounds(), keeping,
                      [&](const QRect& pixels) { return piecesOf(graphics, pixels); }))
        drawGroups(graphics);
}

// Makes the picture of a drawing. Of a large panel it is only the rim: the middle is filled faster than any picture is
// shown, and takes no memory.
std::vector<KeptPicture::Piece> Painter::piecesOf(const Graphics& graphics, const QRect& pixels) const
{
    const auto draw = [&](Painter& painter) { painter.drawGroups(graphics); };
    // The fewest pixels of a middle for which it pays to make four pictures instead of one.
    constexpr int Fewest = 10000;
    // What smoothing and sharp lines may add to the rim.
    constexpr int Margin = 2;
    QRect middle;
    // A drawing that is kept in part is one piece, since showsAll() expects each piece to cover the whole part.
    if (_state.transform.type() <= QTransform::TxScale && !isKeptInPart(pixelsOf(graphics.paintedBounds())))
        middle = _state.transform.mapRect(graphics._drawing->middle())
                     .toAlignedRect()
                     .adjusted(Margin, Margin, -Margin, -Margin);
    if (middle.width() < 1 || middle.height() < 1 || middle.width() * middle.height() < Fewest)
        return {pictureOf(pixels, draw)};
    const QColor color = pictureOf({middle.center(), QSize(1, 1)}, draw).image.pixelColor(0, 0);
    // A colour that lets something through would be rounded.
    if (color.alpha() > 0 && color.alpha() < 255)
        return {pictureOf(pixels, draw)};
    std::vector<KeptPicture::Piece> pieces;
    for (const QRect& part : around(middle, pixels))
        pieces.push_back(pictureOf(part, draw));
    if (color.alpha() > 0)
        pieces.push_back({{}, middle.topLeft(), middle.size(), color});
    return pieces;
}

void Painter::drawAndKeep(KeptPicture& kept, const QRectF& area, const std::function<void(Painter&)>& draw)
{
    // Keeps a faded drawing at once: in a picture that fades as a whole, no fill shows through a line.
    drawAndKeep(kept, area, {.atOnce = _state.alpha < 1}, draw);
}

void Painter::drawAndKeep(SharedPictures& kept, const QRectF& area, const std::function<void(Painter&)>& draw)
{
    // Keeps a new drawing at once: when something near it changes, as in the stadium, it is drawn again with that. But a
    // drawing that was seen in another look may be moving, and one within a kept picture is seldom drawn again.
    const bool isNew = kept.isEmpty() && _keep != Keep::Within;
    drawAndKeep(kept.of({_state.transform, _state.colors, _smooth}), area, {.atOnce = isNew || _state.alpha < 1}, draw);
}

void Painter::drawAndKeep(KeptPicture& kept, const QRectF& area, Keeping keeping,
                          const std::function<void(Painter&)>& draw)
{
    if (!drawFromKept(kept, area, keeping, [&](const QRect& pixels) { return std::vector{pictureOf(pixels, draw)}; }))
        draw(*this);
}

void Painter::drawGroups(const Graphics& graphics)
{
    QPainter& to = painter();
    for (const DrawingGroup& group : graphics._drawing->groups) {
        // Leaves out fills that are clear: no colour transform makes them visible.
        if (group.isFilled() && !group.isFilledClear()) {
            to.setRenderHint(QPainter::SmoothPixmapTransform, group.smoothFill && _smooth);
            fillPath(group.fillWithin.isEmpty() ? group.fillPath : group.fillPath.intersected(group.fillWithin),
                     brushHere(*group.fill));
        }
        for (const Stroke& stroke : group.strokes) {
            if (stroke.isDrawn())
                drawStroke(stroke);
        }
    }
}

void Painter::fillPath(const QPainterPath& path, const QBrush& brush)
{
    const QRectF box = path.boundingRect();
    const QRect pixels = pixelsOf(box) & _visible.toAlignedRect();
    // Only a rectangle is filled strip by strip. Any other outline would be followed anew for each strip, which saves
    // nothing, and takes many times as long where it is ragged.
    const bool isUpright = isRectangle(path) && _state.transform.type() <= QTransform::TxScale;
    if (!isUpright || pixels.height() <= RowsAtOnce || isPaintedAtOnce(brush))
        return _painter.fillPath(path, brush);
    const QTransform back = _state.transform.inverted();
    for (int y = pixels.top(); y <= pixels.bottom(); y += RowsAtOnce) {
        QPainterPath strip;
        strip.addRect(box & back.mapRect(QRectF(pixels.left(), y, pixels.width(), RowsAtOnce)));
        _painter.fillPath(strip, brush);
    }
}

void Painter::drawStroke(const Stroke& stroke)
{
    QPen pen = stroke.pen;
    pen.setBrush(brushHere(pen.brush()));
    if (!stroke.pixelHinting || _state.transform.type() > QTransform::TxScale) {
        _painter.strokePath(stroke.path, pen);
        return;
    }
    // Rounds the line's width to whole pixels, and shifts it so that each of its sides lies between two of them.
    const QTransform& transform = _state.transform;
    const double width = std::max(1.0, std::round(pen.widthF() * std::abs(transform.m22())));
    const double shift = std::fmod(width, 2) / 2;
    // Halfway between two pixels the same one is chosen wherever the drawing lies, also in a picture.
    const auto toPixel = [&](double place) {
        constexpr double RoundingError = 1e-6;
        return std::floor(place - shift + 0.5 + RoundingError) + shift;
    };
    QPainterPath path = transform.map(stroke.path);
    for (int i = 0; i < path.elementCount(); ++i)
        path.setElementPositionAt(i, toPixel(path.elementAt(i).x), toPixel(path.elementAt(i).y));
    QBrush brush = pen.brush();
    brush.setTransform(brush.transform() * transform);
    pen.setBrush(brush);
    pen.setWidthF(width);
    _painter.setTransform({});
    if (stroke.isOfSharpLines()) {
        // Straight lines along the pixels are filled boxes, and need no outline.
        for (int i = 0; i < path.elementCount(); i += 2) {
            const QPointF from = path.elementAt(i), to = path.elementAt(i + 1);
            const QPointF sideways = from.x() == to.x() ? QPointF(width / 2, 0) : QPointF(0, width / 2);
            _painter.fillRect(QRectF(from - sideways, to + sideways).normalized(), brush);
        }
    } else {
        _painter.strokePath(path, pen);
    }
    _painter.setTransform(transform);
}

void Painter::drawImage(const QRectF& target, const QImage& image, bool smooth, KeptPicture* kept)
{
    const QRectF place = _state.transform.mapRect(target);
    const bool fits = _state.transform.type() <= QTransform::TxScale && _state.transform.m11() > 0 &&
                      _state.transform.m22() > 0 && std::abs(place.width() - image.width()) < 0.5 &&
                      std::abs(place.height() - image.height()) < 0.5;
    if (fits && !_state.colored) {
        // Draws the image pixel by pixel where it is not scaled, so that it stays as sharp as it is.
        drawPixels({image, place.topLeft().toPoint()});
        return;
    }
    const auto make = [&](const QRect& pixels) {
        return std::vector{pictureOf(pixels, [&](Painter& painter) { painter.drawScaled(target, image, smooth); })};
    };
    if (!kept || !drawFromKept(*kept, target, {}, make))
        drawScaled(target, image, smooth);
}

void Painter::drawScaled(const QRectF& target, const QImage& image, bool smooth)
{
    QImage shown = _state.colored ? recolored(image, _state.colors) : image;
    const QSize size = _state.transform.mapRect(target).size().toSize().expandedTo({1, 1});
    // Makes a much smaller picture first by averaging pixels, since smoothing mixes only four of them.
    if (smooth && _smooth && 2 * size.width() < image.width() && 2 * size.height() < image.height())
        shown = shown.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    QPainter& to = painter();
    to.setRenderHint(QPainter::SmoothPixmapTransform, smooth && _smooth);
    // Draws strip by strip, each so low that Qt wakes no threads for it.
    const QRect pixels = pixelsOf(target) & _visible.toAlignedRect();
    for (int y = pixels.top(); y <= pixels.bottom(); y += RowsAtOnce) {
        to.save();
        to.setTransform({});
        to.setClipRect(QRect(pixels.left(), y, pixels.width(), RowsAtOnce), Qt::IntersectClip);
        to.setTransform(_state.transform);
        to.drawImage(target, shown);
        to.restore();
    }
}
