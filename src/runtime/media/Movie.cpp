#include "runtime/media/Movie.h"

#include "runtime/display/NextFrame.h"
#include "runtime/display/Painter.h"
#include "runtime/media/Artwork.h"
#include "runtime/time/Clock.h"

#include <QPainterPath>
#include <QPainterPathStroker>

namespace {

constexpr double FrameMilliseconds = 1000 / Movie::FramesPerSecond;
// The part of a frame by which the next one may come early, since the stage's frames are never exactly on time.
constexpr double Tolerance = 0.25;

// Returns the number of the frame that a part is; 0 if it is none.
int frameNumber(const QString& name)
{
    static constexpr QStringView Prefix = u"frame-";
    return name.startsWith(Prefix) ? std::max(0, QStringView(name).mid(Prefix.size()).toInt()) : 0;
}

void draw(const ArtworkItem& item, Painter& painter)
{
    QPainter& to = painter.painter();
    if (!item.clips.empty())
        to.save();
    for (const QPainterPath& clip : item.clips)
        to.setClipPath(clip, Qt::IntersectClip);
    if (item.fill.style() != Qt::NoBrush)
        painter.fillPath(item.path, painter.brushHere(item.fill));
    if (item.line.style() != Qt::NoPen) {
        QPen pen = item.line;
        pen.setBrush(painter.brushHere(pen.brush()));
        to.strokePath(item.path, pen);
    }
    if (!item.clips.empty())
        to.restore();
}

void drawAll(const Artwork& artwork, const QTransform& place, QPainter& to)
{
    const QRectF visible(0, 0, to.device()->width(), to.device()->height());
    constexpr bool Smooth = true;
    for (const ArtworkLayer& layer : artwork.layers) {
        Painter painter(to, place, visible, Smooth);
        for (const ArtworkItem& item : layer.items)
            draw(item, painter);
    }
    for (const auto& part : artwork.parts)
        drawAll(*part, part->place() * place, to);
}

bool covers(const ArtworkItem& item, const QPointF& point)
{
    const auto within = [&](const QPainterPath& path) { return path.contains(point); };
    if (!std::all_of(item.clips.begin(), item.clips.end(), within))
        return false;
    return (item.fill.style() != Qt::NoBrush && within(item.path)) ||
           (item.line.style() != Qt::NoPen && within(QPainterPathStroker(item.line).createStroke(item.path)));
}

bool covers(const ArtworkLayer& layer, const QPointF& point)
{
    return layer.bounds.contains(point) && std::any_of(layer.items.begin(), layer.items.end(),
                                                       [&](const ArtworkItem& item) { return covers(item, point); });
}

} // namespace

Movie::Movie(std::shared_ptr<const Artwork> artwork) : _artwork(std::move(artwork)) {}
Movie::~Movie() = default;

void Movie::constructed()
{
    Sprite::constructed();
    for (const auto& part : _artwork->parts) {
        const auto child = make<Movie>(part);
        child->name(part->name);
        child->x(part->x);
        child->y(part->y);
        child->scaleX(part->scaleX);
        child->scaleY(part->scaleY);
        child->rotation(part->rotation);
        child->alpha(part->alpha);
        child->visible(part->visible);
        addChild(child);
        if (const int number = frameNumber(part->name))
            _frames.push_back({number, child});
    }
    std::stable_sort(_frames.begin(), _frames.end(),
                     [](const Frame& a, const Frame& b) { return a.number < b.number; });
    show(1);
    play();
}

void Movie::tryOut(const Artwork& artwork)
{
    // The longer side in pixels: that of a usual logo.
    constexpr int Side = 200;
    const QSizeF size = artwork.size.value_or(QSizeF(Side, Side));
    const double scale = Side / std::max(size.width(), size.height());
    QImage picture(Side, Side, QImage::Format_ARGB32_Premultiplied);
    QPainter to(&picture);
    drawAll(artwork, QTransform::fromScale(scale, scale), to);
}

int Movie::numFrames() const { return _frames.empty() ? 1 : _frames.back().number; }

void Movie::frame(int frame)
{
    stop();
    show(std::clamp(frame, 1, numFrames()));
}

void Movie::show(int frame)
{
    _frame = frame;
    // Shows the last of the named frames that has begun by then.
    const auto next = std::find_if(_frames.begin(), _frames.end(), [&](const Frame& f) { return f.number > frame; });
    for (auto it = _frames.begin(); it != _frames.end(); ++it)
        it->node->visible(it + 1 == next);
}

void Movie::play()
{
    if (_playing || numFrames() == 1)
        return;
    _playing = true;
    _frameBegan = Clock::current().elapsedTime();
    // Listens with a higher priority than those who watch the movie's frames, so that they see the new one.
    addEventListener(DisplayEvent::ENTER_FRAME, {this, &Movie::onEnterFrame}, 1);
}

void Movie::stop()
{
    _playing = false;
    removeEventListener(DisplayEvent::ENTER_FRAME, {this, &Movie::onEnterFrame});
}

void Movie::onEnterFrame()
{
    // Asks for the next frame: without changes none would come, and the movie would stand still.
    NextFrame::getInstance()->request();
    const double now = Clock::current().elapsedTime();
    const double framesPassed = std::floor((now - _frameBegan) / FrameMilliseconds + Tolerance);
    if (framesPassed < 1)
        return;
    // Steps on by as many frames as have passed, but never over the last one, for which others may wait. What is
    // skipped so is not caught up.
    const bool beginsAnew = _frame == numFrames();
    const double steps = beginsAnew ? 1 : std::min(framesPassed, double(numFrames() - _frame));
    _frameBegan = steps < framesPassed ? now : _frameBegan + steps * FrameMilliseconds;
    show(beginsAnew ? 1 : _frame + int(steps));
    if (_frame < numFrames())
        return;
    if (!_artwork->loops)
        stop();
    dispatchEvent(Event(LAST_FRAME));
}

void Movie::paint(Painter& painter) const
{
    paintGraphics(painter);
    // Draws layers and children by turns, from the lowest up.
    std::size_t layer = 0;
    const auto paintUpTo = [&](std::size_t part) {
        for (; layer < _artwork->layers.size() && _artwork->layers[layer].partsBelow <= part; ++layer) {
            const ArtworkLayer& drawn = _artwork->layers[layer];
            painter.drawAndKeep(*drawn.pictures, drawn.paintedBounds, [&](Painter& to) {
                for (const ArtworkItem& item : drawn.items)
                    draw(item, to);
            });
        }
    };
    for (int i = 0; i < numChildren(); ++i) {
        paintUpTo(std::size_t(i));
        painter.draw(childAt(i));
    }
    paintUpTo(_artwork->parts.size());
}

QRectF Movie::ownBounds() const
{
    QRectF all = Sprite::ownBounds();
    for (const ArtworkLayer& layer : _artwork->layers)
        all |= layer.bounds;
    return all;
}

QRectF Movie::ownPaintedBounds() const
{
    QRectF all = Sprite::ownPaintedBounds();
    for (const ArtworkLayer& layer : _artwork->layers)
        all |= layer.paintedBounds;
    return all;
}

bool Movie::ownContains(const QPointF& point) const
{
    return Sprite::ownContains(point) || std::any_of(_artwork->layers.begin(), _artwork->layers.end(),
                                                     [&](const ArtworkLayer& layer) { return covers(layer, point); });
}

QPainterPath Movie::fillArea() const
{
    QPainterPath area = Sprite::fillArea();
    for (const ArtworkLayer& layer : _artwork->layers) {
        for (const ArtworkItem& item : layer.items) {
            QPainterPath more = item.fill.style() == Qt::NoBrush ? QPainterPath() : item.path;
            for (const QPainterPath& clip : item.clips)
                more = more.intersected(clip);
            area = area.isEmpty() ? more : area.united(more);
        }
    }
    return area;
}

Node::Extent Movie::computeExtent() const
{
    Extent extent = Sprite::computeExtent();
    if (_artwork->size)
        extent.drawn = QRectF({}, *_artwork->size);
    return extent;
}

void stopMovies(Node* picture)
{
    const auto* const sprite = as<Sprite>(picture);
    if (auto* const movie = as<Movie>(picture))
        movie->stop();
    for (int i = 0; sprite && i < sprite->numChildren(); ++i)
        stopMovies(sprite->childAt(i));
}
