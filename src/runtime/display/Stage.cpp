#include "runtime/display/Stage.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/display/NextFrame.h"
#include "runtime/display/Painter.h"

namespace {

qint64 pixels(const QRect& area) { return qint64(area.width()) * area.height(); }

// Returns how many pixels would be painted for nothing if two areas were repainted as one.
qint64 waste(const QRect& a, const QRect& b) { return pixels(a | b) - pixels(a) - pixels(b); }

qint64 pixels(const std::vector<QRect>& areas)
{
    return std::accumulate(areas.begin(), areas.end(), qint64(),
                           [](qint64 sum, const QRect& area) { return sum + pixels(area); });
}

} // namespace

Stage* Stage::getInstance() { return single<Stage>(); }

Stage::Stage() { _onStage = true; }

void Stage::resize(const QSize& size)
{
    if (size == _size)
        return;
    _size = size;
    _picture = QImage(size, QImage::Format_RGB32);
    KeptPicture::setBudgetFor(size);
    markAll();
    dispatchEvent(DisplayEvent(DisplayEvent::RESIZE));
}

void Stage::color(Rgb color)
{
    if (color != std::exchange(_color, color))
        markAll();
}

void Stage::quality(Quality quality)
{
    if (quality != std::exchange(_quality, quality))
        markAll();
}

void Stage::frameRate(double framesPerSecond) { _frameRate = framesPerSecond; }
void Stage::focus(Node* node) { _focus = node; }

// The functions below make frames.

void Stage::callNextFrame(const Callback<>& callback)
{
    if (std::find(_nextFrameCalls.begin(), _nextFrameCalls.end(), callback) == _nextFrameCalls.end())
        _nextFrameCalls.push_back(callback);
    NextFrame::getInstance()->request();
}

void Stage::addFrameListener(Node* node)
{
    if (std::find(_frameListeners.begin(), _frameListeners.end(), node) == _frameListeners.end())
        _frameListeners.push_back(node);
    NextFrame::getInstance()->request();
}

void Stage::sendEnterFrame()
{
    std::erase_if(_frameListeners,
                  [](const Weak<Node>& node) { return !node || !node->hasEventListener(DisplayEvent::ENTER_FRAME); });
    // Goes through a copy, since a listener may add others.
    const std::vector<Weak<Node>> listeners = _frameListeners;
    for (const Weak<Node>& listener : listeners) {
        if (const Ref<Node> node = listener.get())
            node->dispatchEvent(DisplayEvent(DisplayEvent::ENTER_FRAME));
    }
}

QRegion Stage::renderFrame()
{
    NextFrame* const frame = NextFrame::getInstance();
    frame->begin();
    for (const Callback<>& callback : std::exchange(_nextFrameCalls, {}))
        guard([&] { callback(); });
    sendEnterFrame();

    markChanges(this);
    frame->forgetChanges();
    _nPixelsPainted = pixels(_changedAreas);
    QRegion changed;
    for (const QRect& area : std::exchange(_changedAreas, {})) {
        changed += area;
        guard([&] {
            QPainter painter(&_picture);
            painter.setClipRect(area);
            painter.fillRect(area, QColor::fromRgb(_color));
            Painter(painter, {}, area, isSmooth(), Painter::Keep::Yes).drawContent(this);
        });
    }
    return changed;
}

bool Stage::isAtRest() const
{
    // At rest less than a hundredth of the pixels changes. So a blinking icon does not count.
    return 100 * std::max(_nPixelsPainted, pixels(_changedAreas)) < pixels(_picture.rect());
}

void Stage::paintAhead(const Node* node) const
{
    if (!node->_onStage || !node->_parent)
        return;
    // Draws into a picture that nobody sees. What matters are the pictures that the painter keeps on the way.
    QImage nowhere(1, 1, QImage::Format_RGB32);
    QPainter painter(&nowhere);
    const QTransform base = node->_parent->transformToRoot();
    Painter(painter, base, base.mapRect(node->paintedInParent()), isSmooth(), Painter::Keep::Yes).draw(node);
}

// The functions below gather the changed areas.

void Stage::markAll()
{
    _changedAreas.clear();
    markArea(QRectF({}, _size));
    NextFrame::getInstance()->requestForChange();
}

void Stage::markChanges(const Node* node, bool isMarked)
{
    if (std::exchange(node->_changed, false) && !isMarked) {
        markArea(node->paintedOnStage());
        isMarked = true;
    }
    if (!std::exchange(node->_childChanged, false))
        return;
    for (const Ref<Node>& child : node->children()) {
        if (child->_changed || child->_childChanged)
            markChanges(child, isMarked);
    }
}

void Stage::markArea(const QRectF& area)
{
    if (area.isNull())
        return;
    // Adds one pixel on each side for what smoothing spreads.
    QRect joined = (area.adjusted(-1, -1, 1, 1) & QRectF({}, _size)).toAlignedRect();
    if (joined.isEmpty())
        return;
    // The most areas that are kept apart, since each of them costs a walk through the tree.
    constexpr std::size_t MostAreas = 12;
    // Joins the area with all that it can be joined with at no cost. If there are still too many, joins it with the one
    // that costs least.
    while (!_changedAreas.empty()) {
        const auto cheapest =
            std::min_element(_changedAreas.begin(), _changedAreas.end(),
                             [&](const QRect& a, const QRect& b) { return waste(a, joined) < waste(b, joined); });
        if (waste(*cheapest, joined) > 0 && _changedAreas.size() < MostAreas)
            break;
        joined |= *cheapest;
        _changedAreas.erase(cheapest);
    }
    _changedAreas.push_back(joined);
}

// The functions below belong to the pointer.

Node* Stage::nodeAt(const QPointF& stagePoint) const
{
    Node* const root = const_cast<Stage*>(this);
    Node* const hit = root->hitAt(stagePoint).node;
    return hit == root ? nullptr : hit;
}

double Stage::distanceTo(const Node* node, const QPointF& stagePoint)
{
    // Counts all that the children have drawn: the ground of an icon, for example, is a part of its button, though
    // nothing is seen of it.
    QRectF body = node->extent().painted;
    for (const Ref<Node>& child : node->children())
        if (child->visible())
            body |= child->mappedToParent(child->extent().drawn);
    const QRectF box = node->rectTo(nullptr, body.isEmpty() ? node->extent().drawn : body);
    if (box.isNull())
        return 0;
    const QPointF nearest(std::clamp(stagePoint.x(), box.left(), box.right()),
                          std::clamp(stagePoint.y(), box.top(), box.bottom()));
    return std::hypot(stagePoint.x() - nearest.x(), stagePoint.y() - nearest.y());
}

void Stage::pointerMoved(const QPointF& stagePoint)
{
    _pointer = stagePoint;
    const Ref<Sprite> node = _drag.node.get();
    if (!node)
        return;
    // Reads and sets the place at which the node is drawn. An element's own x() may be another one.
    const QPointF before(node->_x, node->_y);
    // Others may have moved the node meanwhile. It keeps the distance from the pointer that they gave it.
    _drag.offset += before - _drag.position;
    QPointF position = (node->parent() ? node->parent()->mousePosition() : _pointer) + _drag.offset;
    if (const auto& within = _drag.within) {
        // Unlike std::clamp(), this may get a rectangle of negative size: then the left and upper side count.
        position.setX(std::max(within->left(), std::min(within->right(), position.x())));
        position.setY(std::max(within->top(), std::min(within->bottom(), position.y())));
    }
    node->Node::x(position.x());
    node->Node::y(position.y());
    _drag.position = position;
}

void Stage::startDrag(Sprite* node, bool lockCenter, const std::optional<QRectF>& within)
{
    const QPointF position(node->_x, node->_y);
    const QPointF pointer = node->parent() ? node->parent()->mousePosition() : _pointer;
    _drag = {node, within, lockCenter ? QPointF() : position - pointer, position};
}

void Stage::stopDrag(const Sprite* node)
{
    if (_drag.node == node)
        _drag = {};
}
