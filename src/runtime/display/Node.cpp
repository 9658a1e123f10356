#include "runtime/display/Node.h"

#include "runtime/display/KeptPicture.h"
#include "runtime/display/NextFrame.h"
#include "runtime/display/NodeExtras.h"
#include "runtime/display/Painter.h"
#include "runtime/display/Stage.h"

#include <QPainterPath>
#include <QtMath>

namespace {

const Node* rootOf(const Node* node)
{
    while (node->parent())
        node = node->parent();
    return node;
}

} // namespace

Node::Node() = default;

Node::~Node()
{
    mask(nullptr);
    if (Node* masked = maskOf())
        masked->mask(nullptr);
}

Node::Extras& Node::extras() const
{
    if (!_extras)
        _extras = std::make_unique<Extras>();
    return *_extras;
}

void Node::change(double& property, double value)
{
    // Ignores a value that is no finite number: it would take all around the node off the screen.
    if (value == property || !std::isfinite(value))
        return;
    invalidatePlace();
    property = value;
}

void Node::x(double x) { change(_x, x); }
void Node::y(double y) { change(_y, y); }

QSizeF Node::drawnSize() const { return transform().mapRect(extent().drawn).size(); }

void Node::drawnWidth(double width)
{
    const double natural = extent().drawn.width();
    if (natural > 0)
        scaleX(width / natural);
}

void Node::drawnHeight(double height)
{
    const double natural = extent().drawn.height();
    if (natural > 0)
        scaleY(height / natural);
}

void Node::scaleX(double scale) { change(_scaleX, scale); }
void Node::scaleY(double scale) { change(_scaleY, scale); }

double Node::rotation() const { return _extras ? _extras->rotation : 0; }
double Node::rotationY() const { return _extras ? _extras->rotationY : 0; }

void Node::rotation(double degrees)
{
    // Without this question a node that is never turned would get extras, for an angle of 0.
    if (degrees != rotation())
        change(extras().rotation, degrees);
}

void Node::rotationY(double degrees)
{
    if (degrees != rotationY())
        change(extras().rotationY, degrees);
}

void Node::alpha(double alpha) { change(_alpha, alpha); }

void Node::visible(bool visible)
{
    if (visible == _visible)
        return;
    invalidatePlace();
    _visible = visible;
    // A hidden node marks nothing, so one that appears is marked only now.
    if (_visible)
        markChanged(!WasPainted);
}

ColorTransform Node::colorTransform() const { return _extras ? _extras->colors : ColorTransform(); }

void Node::colorTransform(const ColorTransform& transform)
{
    if (transform == colorTransform())
        return;
    invalidatePlace();
    extras().colors = transform;
}

BlendMode Node::blendMode() const { return _extras ? _extras->blendMode : BlendMode::Normal; }

void Node::blendMode(BlendMode mode)
{
    if (mode == blendMode())
        return;
    invalidatePlace();
    extras().blendMode = mode;
}

const std::vector<Filter>& Node::filters() const
{
    static const std::vector<Filter> none;
    return _extras ? _extras->filters : none;
}

void Node::filters(const std::vector<Filter>& filters)
{
    if (filters == this->filters())
        return;
    invalidate();
    extras().filters = filters;
}

Node* Node::mask() const { return _extras ? _extras->mask.get() : nullptr; }

void Node::mask(Node* mask)
{
    Node* before = this->mask();
    if (mask == before)
        return;
    invalidatePlace();
    if (before) {
        before->extras().maskOf = nullptr;
        before->invalidatePlace();
    }
    extras().mask = mask;
    if (!mask)
        return;
    // Takes the mask from the node that it has served, since it can serve only one.
    if (mask->isMask())
        mask->_extras->maskOf->mask(nullptr);
    mask->invalidatePlace();
    mask->extras().maskOf = this;
    mask->noteMasksAbove();
}

Node* Node::maskOf() const { return _extras ? _extras->maskOf.get() : nullptr; }

std::optional<QRectF> Node::scrollRect() const { return _extras ? _extras->scrollRect : std::nullopt; }

void Node::scrollRect(const std::optional<QRectF>& rect)
{
    if (rect == scrollRect())
        return;
    invalidate();
    extras().scrollRect = rect;
}

void Node::cacheAsBitmap(bool cache)
{
    if (cache == _cacheAsBitmap)
        return;
    invalidatePlace();
    _cacheAsBitmap = cache;
}

void Node::mouseEnabled(bool enabled) { _mouseEnabled = enabled; }

QString Node::name() const
{
    static quint64 last = 0;
    QString& name = extras().name;
    if (name.isNull())
        name = u"instance"_s + QString::number(++last);
    return name;
}

void Node::name(const QString& name) { extras().name = name; }

Stage* Node::stage() const { return _onStage ? static_cast<Stage*>(const_cast<Node*>(rootOf(this))) : nullptr; }

void Node::addEventListener(const QString& type, const Listener& listener, int priority)
{
    EventDispatcher::addEventListener(type, listener, priority);
    if (type == DisplayEvent::ENTER_FRAME)
        Stage::getInstance()->addFrameListener(this);
}

EventDispatcher* Node::eventParent() const { return _parent; }

// The functions below turn places from one space into another.

bool Node::isWithin(const Node* other) const
{
    const Node* node = this;
    while (node && node != other)
        node = node->_parent;
    return node;
}

void Node::placeWithin(QTransform& parent) const
{
    parent.translate(_x, _y);
    if (_extras) {
        parent.rotate(_extras->rotation);
        if (_extras->rotationY != 0) {
            // Turns the node as seen from the height of its middle, so that it opens like a page.
            const double middle = _scaleY * extent().drawn.center().y();
            parent.translate(0, middle);
            parent.rotate(_extras->rotationY, Qt::YAxis);
            parent.translate(0, -middle);
        }
    }
    if (_scaleX != 1 || _scaleY != 1)
        parent.scale(_scaleX, _scaleY);
    if (_extras && _extras->scrollRect)
        parent.translate(-_extras->scrollRect->x(), -_extras->scrollRect->y());
}

QTransform Node::transform() const
{
    QTransform result;
    placeWithin(result);
    return result;
}

QTransform Node::transformToRoot() const
{
    QTransform result;
    for (const Node* node = this; node; node = node->_parent)
        result *= node->transform();
    return result;
}

QRectF Node::mappedToParent(const QRectF& rect) const
{
    if (_extras || _scaleX < 0 || _scaleY < 0)
        return transform().mapRect(rect);
    // Most nodes are only moved and scaled, which is faster without a transform.
    return {_x + _scaleX * rect.x(), _y + _scaleY * rect.y(), _scaleX * rect.width(), _scaleY * rect.height()};
}

std::optional<QPointF> Node::mappedFromParent(const QPointF& point) const
{
    if (_scaleX == 0 || _scaleY == 0)
        return std::nullopt;
    if (!_extras)
        return QPointF((point.x() - _x) / _scaleX, (point.y() - _y) / _scaleY);
    bool possible = false;
    const QTransform back = transform().inverted(&possible);
    return possible ? std::optional(back.map(point)) : std::nullopt;
}

QPointF Node::pointTo(const Node* other, const QPointF& point) const
{
    const QPointF onStage = transformToRoot().map(point);
    return other ? other->globalToLocal(onStage) : onStage;
}

QPointF Node::globalToLocal(const QPointF& point) const { return transformToRoot().inverted().map(point); }

QRectF Node::rectTo(const Node* other, const QRectF& rect) const
{
    QPolygonF corners({rect.topLeft(), rect.topRight(), rect.bottomRight(), rect.bottomLeft()});
    for (QPointF& corner : corners)
        corner = pointTo(other, corner);
    return corners.boundingRect();
}

QRectF Node::bounds() const { return extent().drawn; }
QRectF Node::bounds(const Node* space) const { return space == this ? bounds() : rectTo(space, bounds()); }

QPointF Node::mousePosition() const { return globalToLocal(Stage::getInstance()->_pointer); }

// The functions below tell what is drawn, and where.

void Node::paint(Painter&) const {}
bool Node::ownContains(const QPointF& point) const { return ownBounds().contains(point); }

QPainterPath Node::fillArea() const
{
    QPainterPath area;
    area.addRect(ownBounds());
    return area;
}

QPainterPath Node::maskArea() const
{
    if (!_extras || !_extras->scrollRect)
        return fillArea();
    QPainterPath window;
    window.addRect(*_extras->scrollRect);
    return window.intersected(fillArea());
}

const std::vector<Ref<Node>>& Node::children() const
{
    static const std::vector<Ref<Node>> none;
    return none;
}

bool Node::isMask() const { return maskOf(); }

Node::Extent Node::computeExtent() const { return {ownBounds(), ownPaintedBounds()}; }

const Node::Extent& Node::extent() const
{
    if (!_extentKnown) {
        _extent = computeExtent();
        if (_extras) {
            if (_extras->scrollRect) {
                _extent.drawn &= *_extras->scrollRect;
                _extent.painted &= *_extras->scrollRect;
            }
            _extent.painted = withReach(_extent.painted, _extras->filters);
        }
        _extentKnown = true;
    }
    return _extent;
}

void Node::forgetExtents() const
{
    // A node that knows its extent has asked all of its children for theirs. So above the first node that does not know
    // its extent nobody does, and nobody has a kept picture.
    for (const Node* node = this; node && node->_extentKnown; node = node->_parent) {
        node->_extentKnown = false;
        if (node->_extras)
            node->_extras->picture.drop();
    }
}

QRectF Node::paintedInParent() const
{
    if (!_visible || isMask())
        return {};
    const QRectF area = mappedToParent(extent().painted);
    // Counts only what the mask lets through: of a long list, all that lies outside its window would be painted too. A
    // mask with another parent does not count, since it may move without this node's parent learning of it.
    const Node* const mask = this->mask();
    return mask && mask->_parent == _parent ? area & mask->mappedToParent(mask->maskBounds()) : area;
}

QRectF Node::paintedOnStage() const
{
    QRectF area = isMask() ? QRectF() : extent().painted;
    for (const Node* node = this; node && !area.isNull(); node = node->_parent) {
        if (!node->_visible)
            return {};
        if (const Extras* extras = node->_extras.get()) {
            // The extent of the first node allows for its own rectangle and filters already.
            if (node != this) {
                if (extras->scrollRect)
                    area &= *extras->scrollRect;
                area = withReach(area, extras->filters);
                // Marks all of a node that is turned in depth: the change may shift its middle, and with that how all
                // of it is seen.
                if (extras->rotationY != 0)
                    area = node->extent().painted;
            }
            if (const Node* mask = extras->mask)
                area &= mask->rectTo(node, mask->maskBounds());
        }
        area = node->mappedToParent(area);
    }
    return area;
}

void Node::markChanged(bool wasPainted) const
{
    if (!_onStage || _changed)
        return;
    // What lies in a node that is marked already is repainted with it.
    bool covered = false;
    for (const Node* node = this; node; node = node->_parent) {
        if (!node->_visible)
            return;
        covered = covered || node->_changed;
    }
    if (wasPainted && !covered)
        stage()->markArea(paintedOnStage());
    _changed = true;
    for (const Node* node = _parent; node && !node->_childChanged; node = node->_parent)
        node->_childChanged = true;
    NextFrame::getInstance()->requestForChange();
}

void Node::invalidate() const
{
    invalidateMasked();
    markChanged();
    forgetExtents();
}

void Node::invalidatePlace() const
{
    invalidateMasked();
    invalidatePlaceOfThis();
}

void Node::invalidatePlaceOfThis() const
{
    markChanged();
    if (_parent)
        _parent->forgetExtents();
}

// Must come first, since it measures the masks as they were.
void Node::invalidateMasked() const
{
    invalidateMaskedFromWithin(this);
    if (_parent)
        _parent->invalidateMaskedFromAbove();
}

void Node::invalidateMaskedFromWithin(const Node* moved) const
{
    if (isMask() && !_extras->maskOf->isWithin(moved))
        _extras->maskOf->invalidatePlaceOfThis();
    if (!_holdsMask)
        return;
    for (const Ref<Node>& child : children())
        child->invalidateMaskedFromWithin(moved);
}

void Node::invalidateMaskedFromAbove() const
{
    for (const Node* node = this; node; node = node->_parent) {
        if (node->isMask())
            node->_extras->maskOf->invalidatePlaceOfThis();
    }
}

void Node::noteMasksAbove() const
{
    if (!isMask() && !_holdsMask)
        return;
    for (const Node* node = _parent; node && !node->_holdsMask; node = node->_parent)
        node->_holdsMask = true;
}

// The functions below tell what a point hits.

bool Node::hitTestPoint(const QPointF& stagePoint, bool byOutline) const
{
    const QPointF point = globalToLocal(stagePoint);
    return byOutline ? isSeenAt(point) : bounds().contains(point);
}

bool Node::isSeenAt(const QPointF& point) const
{
    return _visible && extent().drawn.contains(point) && !isCutAwayAt(point) && isDrawnAt(point);
}

bool Node::isCutAwayAt(const QPointF& point) const
{
    if (!_extras)
        return false;
    if (isMask() || (_extras->scrollRect && !_extras->scrollRect->contains(point)))
        return true;
    const Node* mask = _extras->mask;
    return mask && !mask->maskArea().contains(pointTo(mask, point));
}

Node::Hit Node::hitAt(const QPointF& point)
{
    const bool seen = isSeenAt(point);
    return {.drawn = seen, .covers = seen};
}
