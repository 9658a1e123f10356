#include "runtime/display/Sprite.h"

#include "runtime/base/Error.h"
#include "runtime/display/Painter.h"
#include "runtime/display/Stage.h"

Sprite::Sprite() = default;

Sprite::~Sprite()
{
    for (const Ref<Node>& child : _children)
        child->_parent = nullptr;
}

Graphics& Sprite::graphics()
{
    if (!_graphics)
        _graphics = std::make_unique<Graphics>(this);
    return *_graphics;
}

Node* Sprite::childAt(int index) const
{
    return index >= 0 && index < numChildren() ? _children[std::size_t(index)].get() : nullptr;
}

int Sprite::childIndex(const Node* child) const
{
    const auto found = std::find(_children.begin(), _children.end(), child);
    return found == _children.end() ? -1 : int(found - _children.begin());
}

Node* Sprite::childByName(const QString& name) const
{
    const auto found =
        std::find_if(_children.begin(), _children.end(), [&](const Ref<Node>& child) { return child->name() == name; });
    return found == _children.end() ? nullptr : found->get();
}

bool Sprite::contains(const Node* node) const
{
    while (node && node != this)
        node = node->parent();
    return node;
}

void Sprite::addChild(const Ref<Node>& child) { addChildAt(child, numChildren()); }

void Sprite::addChildAt(const Ref<Node>& child, int index)
{
    if (!child || (as<Sprite>(child) && as<Sprite>(child)->contains(this)))
        throw Error(u"This node can't become a child here!"_s);
    const Ref<Node> held = child;
    if (held->_parent == this) {
        childIndex(held, std::min(index, numChildren() - 1));
        return;
    }
    if (held->_parent)
        held->_parent->removeChild(held);
    attach(held, std::clamp(index, 0, numChildren()));
}

void Sprite::attach(const Ref<Node>& child, int index)
{
    _children.insert(_children.begin() + index, child);
    child->_parent = this;
    child->invalidate();
    if (isOnStage())
        child->announce(DisplayEvent::ADDED_TO_STAGE);
}

void Sprite::detach(int index)
{
    const Ref<Node> child = _children[std::size_t(index)];
    const bool wasOnStage = isOnStage();
    if (wasOnStage)
        child->announce(DisplayEvent::REMOVED_FROM_STAGE);
    // A listener may have moved it already.
    if (child->_parent != this)
        return;
    child->invalidate();
    child->_parent = nullptr;
    std::erase(_children, child);
}

void Sprite::removeChild(Node* child) { removeChildAt(childIndex(child)); }

void Sprite::removeChildAt(int index)
{
    if (index >= 0 && index < numChildren())
        detach(index);
}

void Sprite::removeChildren()
{
    while (!_children.empty())
        detach(numChildren() - 1);
}

void Sprite::childIndex(Node* child, int index)
{
    const int from = childIndex(child);
    if (from < 0 || index < 0 || index >= numChildren() || from == index)
        return;
    const Ref<Node> held = child;
    held->invalidate();
    _children.erase(_children.begin() + from);
    _children.insert(_children.begin() + index, held);
}

void Sprite::swapChildren(Node* a, Node* b)
{
    const int indexA = childIndex(a), indexB = childIndex(b);
    if (indexA < 0 || indexB < 0)
        return;
    a->invalidate();
    b->invalidate();
    std::swap(_children[std::size_t(indexA)], _children[std::size_t(indexB)]);
}

void Sprite::paint(Painter& painter) const
{
    if (_graphics)
        painter.drawGraphics(*_graphics);
    for (const Ref<Node>& child : _children)
        painter.draw(child);
}

QRectF Sprite::ownBounds() const { return _graphics ? _graphics->bounds() : QRectF(); }
bool Sprite::ownContains(const QPointF& point) const { return _graphics && _graphics->contains(point); }

Node::Extent Sprite::computeExtent() const
{
    Extent all = {ownBounds(), ownPaintedBounds()};
    for (const Ref<Node>& child : _children) {
        all.drawn |= child->transform().mapRect(child->extent().drawn);
        all.painted |= child->paintedInParent();
    }
    return all;
}

bool Sprite::isDrawnAt(const QPointF& point) const
{
    if (!visible() || isCutAwayAt(point))
        return false;
    return ownContains(point) || std::any_of(_children.begin(), _children.end(), [&](const Ref<Node>& child) {
               return child->isDrawnAt(child->transform().inverted().map(point));
           });
}

void Sprite::announce(const QString& displayEvent)
{
    Node::announce(displayEvent);
    const std::vector<Ref<Node>> children = _children;
    for (const Ref<Node>& child : children) {
        if (child->_parent == this)
            child->announce(displayEvent);
    }
}

Node* Sprite::nodeAt(const QPointF& point)
{
    if (!visible() || isCutAwayAt(point))
        return nullptr;
    for (auto child = _children.rbegin(); child != _children.rend(); ++child) {
        const QPointF inChild = (*child)->transform().inverted().map(point);
        // What takes no pointer of its own, such as a shape, counts as this node's drawing.
        auto* sprite = as<Sprite>(*child);
        if (sprite && _mouseChildren) {
            if (Node* hit = sprite->nodeAt(inChild))
                return hit;
        } else if (_mouseEnabled && !_hitArea && (*child)->isDrawnAt(inChild)) {
            return this;
        }
    }
    if (!_mouseEnabled)
        return nullptr;
    const bool hit = _hitArea ? _hitArea->isDrawnAt(pointTo(_hitArea, point)) : ownContains(point);
    return hit ? this : nullptr;
}
