#include "runtime/display/Node.h"

#include "runtime/display/Painter.h"
#include "runtime/display/Stage.h"

#include <QtMath>

struct Node::Extras {
    double rotation = 0;
    double rotationY = 0;
    ColorTransform colors;
    BlendMode blendMode = BlendMode::Normal;
    std::vector<Filter> filters;
    std::optional<QRectF> scrollRect;
    Weak<Node> mask;
    // Whom this node masks; then it is not drawn itself.
    Weak<Node> maskOf;
    QString name;
};

namespace {

// How far a filter reaches beyond what it is applied to.
QMarginsF reach(const Filter& filter)
{
    const auto blur = [](double x, double y, int quality) {
        return QMarginsF(x * quality, y * quality, x * quality, y * quality);
    };
    if (const auto* f = std::get_if<BlurFilter>(&filter))
        return blur(f->blurX, f->blurY, f->quality);
    if (const auto* f = std::get_if<GlowFilter>(&filter))
        return blur(f->blurX, f->blurY, f->quality);
    if (const auto* f = std::get_if<DropShadowFilter>(&filter)) {
        const double dx = f->distance * std::cos(qDegreesToRadians(f->angle));
        const double dy = f->distance * std::sin(qDegreesToRadians(f->angle));
        return blur(f->blurX, f->blurY, f->quality) +
               QMarginsF(std::max(0.0, -dx), std::max(0.0, -dy), std::max(0.0, dx), std::max(0.0, dy));
    }
    return {};
}

const Node* rootOf(const Node* node)
{
    while (node->parent())
        node = node->parent();
    return node;
}

} // namespace

Node::Node() = default;
Node::~Node() = default;

Node::Extras& Node::extras()
{
    if (!_extras)
        _extras = std::make_unique<Extras>();
    return *_extras;
}

void Node::x(double x)
{
    if (x == _x)
        return;
    invalidate();
    _x = x;
}

void Node::y(double y)
{
    if (y == _y)
        return;
    invalidate();
    _y = y;
}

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

void Node::scaleX(double scale)
{
    if (scale == _scaleX)
        return;
    invalidate();
    _scaleX = scale;
}

void Node::scaleY(double scale)
{
    if (scale == _scaleY)
        return;
    invalidate();
    _scaleY = scale;
}

double Node::rotation() const { return _extras ? _extras->rotation : 0; }
double Node::rotationY() const { return _extras ? _extras->rotationY : 0; }

void Node::rotation(double degrees)
{
    if (degrees == rotation())
        return;
    invalidate();
    extras().rotation = degrees;
}

void Node::rotationY(double degrees)
{
    if (degrees == rotationY())
        return;
    invalidate();
    extras().rotationY = degrees;
}

void Node::alpha(double alpha)
{
    if (alpha == _alpha)
        return;
    invalidate();
    _alpha = alpha;
}

void Node::visible(bool visible)
{
    if (visible == _visible)
        return;
    // Marked while it shows: a change inside a hidden node marks nothing.
    if (_visible)
        invalidate();
    _visible = visible;
    if (_visible)
        invalidate();
}

ColorTransform Node::colorTransform() const { return _extras ? _extras->colors : ColorTransform(); }

void Node::colorTransform(const ColorTransform& transform)
{
    if (transform == colorTransform())
        return;
    invalidate();
    extras().colors = transform;
}

BlendMode Node::blendMode() const { return _extras ? _extras->blendMode : BlendMode::Normal; }

void Node::blendMode(BlendMode mode)
{
    if (mode == blendMode())
        return;
    invalidate();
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
    invalidate();
    if (before) {
        before->extras().maskOf = nullptr;
        before->invalidate();
    }
    extras().mask = mask;
    if (mask) {
        mask->invalidate();
        mask->extras().maskOf = this;
    }
}

std::optional<QRectF> Node::scrollRect() const { return _extras ? _extras->scrollRect : std::nullopt; }

void Node::scrollRect(const std::optional<QRectF>& rect)
{
    if (rect == scrollRect())
        return;
    invalidate();
    extras().scrollRect = rect;
}

void Node::cacheAsBitmap(bool cache) { _cacheAsBitmap = cache; }
void Node::mouseEnabled(bool enabled) { _mouseEnabled = enabled; }

QString Node::name() const
{
    static quint64 last = 0;
    Extras& extras = const_cast<Node*>(this)->extras();
    if (extras.name.isNull())
        extras.name = u"instance"_s + QString::number(++last);
    return extras.name;
}

void Node::name(const QString& name) { extras().name = name; }

bool Node::isOnStage() const { return stage(); }

Stage* Node::stage() const { return as<Stage>(const_cast<Node*>(rootOf(this))); }

QTransform Node::transform() const
{
    QTransform result;
    result.translate(_x, _y);
    if (_extras) {
        if (_extras->rotation != 0)
            result.rotate(_extras->rotation);
        if (_extras->rotationY != 0)
            result.rotate(_extras->rotationY, Qt::YAxis);
    }
    result.scale(_scaleX, _scaleY);
    if (_extras && _extras->scrollRect)
        result.translate(-_extras->scrollRect->x(), -_extras->scrollRect->y());
    return result;
}

QPointF Node::pointTo(const Node* other, const QPointF& point) const
{
    QPointF result = point;
    for (const Node* node = this; node; node = node->parent())
        result = node->transform().map(result);
    return other ? other->globalToLocal(result) : result;
}

QPointF Node::globalToLocal(const QPointF& point) const
{
    QTransform all;
    for (const Node* node = this; node; node = node->parent())
        all *= node->transform();
    return all.inverted().map(point);
}

QRectF Node::rectTo(const Node* other, const QRectF& rect) const
{
    QPolygonF corners({rect.topLeft(), rect.topRight(), rect.bottomRight(), rect.bottomLeft()});
    for (QPointF& corner : corners)
        corner = pointTo(other, corner);
    return corners.boundingRect();
}

QRectF Node::bounds() const { return extent().drawn; }
QRectF Node::bounds(const Node* space) const { return space == this ? bounds() : rectTo(space, bounds()); }

bool Node::hitTestPoint(const QPointF& stagePoint, bool byOutline) const
{
    const QPointF point = globalToLocal(stagePoint);
    return byOutline ? isDrawnAt(point) : bounds().contains(point);
}

QPointF Node::mousePosition() const
{
    const Stage* stage = this->stage();
    return globalToLocal((stage ? stage : Stage::getInstance())->_pointer);
}

EventDispatcher* Node::eventParent() const { return _parent; }

void Node::paint(Painter&) const {}
bool Node::ownContains(const QPointF& point) const { return ownBounds().contains(point); }
bool Node::isDrawnAt(const QPointF& point) const { return _visible && !isCutAwayAt(point) && ownContains(point); }

bool Node::isCutAwayAt(const QPointF& point) const
{
    if (!_extras)
        return false;
    if (_extras->maskOf)
        return true;
    if (_extras->scrollRect && !_extras->scrollRect->contains(point))
        return true;
    return _extras->mask && !_extras->mask->extent().drawn.contains(pointTo(_extras->mask, point));
}

Node::Extent Node::computeExtent() const { return {ownBounds(), ownPaintedBounds()}; }

const Node::Extent& Node::extent() const
{
    if (!_extentKnown) {
        _extent = computeExtent();
        if (_extras) {
            for (const Filter& filter : _extras->filters)
                _extent.painted += reach(filter);
            if (_extras->scrollRect)
                _extent.painted &= *_extras->scrollRect;
        }
        _extentKnown = true;
    }
    return _extent;
}

QRectF Node::paintedInParent() const
{
    return _visible && !(_extras && _extras->maskOf) ? transform().mapRect(extent().painted) : QRectF();
}

void Node::invalidate() const
{
    // Where it was must be marked by the extents that were painted, so before any of them is forgotten.
    if (!_changed) {
        bool shown = true;
        for (const Node* node = this; node && shown; node = node->parent())
            shown = node->_visible;
        if (Stage* stage = shown ? this->stage() : nullptr)
            stage->markChanged(this);
    }
    for (const Node* node = this; node; node = node->parent())
        node->_extentKnown = false;
    if (_extras && _extras->maskOf)
        _extras->maskOf->invalidate();
}

void Node::announce(const QString& displayEvent) { dispatchEvent(DisplayEvent(displayEvent)); }
