#include "runtime/display/Sprite.h"

#include "runtime/base/Error.h"
#include "runtime/display/NodeExtras.h"
#include "runtime/display/Painter.h"
#include "runtime/display/Stage.h"

#include <QPainterPath>

Sprite::Sprite() = default;

Sprite::~Sprite()
{
    // Empties the list first: when a mask ends, the node that it has cut goes through its children, and that node may
    // be this one.
    const std::vector<Ref<Node>> children = std::exchange(_children, {});
    for (const Ref<Node>& child : children) {
        child->visit([](Node* node) { node->_onStage = false; });
        child->_parent = nullptr;
    }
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
    // The search begins at the top, where things come and go.
    int index = child && child->_parent == this ? numChildren() - 1 : -1;
    while (index >= 0 && _children[std::size_t(index)] != child)
        --index;
    return index;
}

Node* Sprite::childByName(const QString& name) const
{
    // Skips children without extras: they were never asked for their names, so nobody can know them.
    const auto found = std::find_if(_children.begin(), _children.end(), [&](const Ref<Node>& child) {
        return child->_extras && child->_extras->name == name;
    });
    return found == _children.end() ? nullptr : found->get();
}

bool Sprite::contains(const Node* node) const { return node && node->isWithin(this); }

Node* Sprite::descendantByName(const QString& name) const
{
    Node* found = childByName(name);
    for (auto child = _children.begin(); !found && child != _children.end(); ++child) {
        if (const auto* sprite = as<Sprite>(*child))
            found = sprite->descendantByName(name);
    }
    return found;
}

void Sprite::addChild(const Ref<Node>& child) { addChildAt(child, numChildren()); }

void Sprite::addChildAt(const Ref<Node>& child, int index)
{
    if (!child || isWithin(child))
        throw Error(u"This node can't become a child here!"_s);
    // Takes a copy, since the argument may be the Ref in the list of the former parent.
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
    // Has two kinds of nodes repainted: those that the child masks, and those that this node or one above it masks,
    // since the child becomes a part of their mask.
    child->invalidateMasked();
    invalidateMaskedFromAbove();
    forgetExtents();
    _children.insert(_children.begin() + index, child);
    child->_parent = this;
    child->noteMasksAbove();
    if (_onStage)
        setOnStage(child, true);
}

void Sprite::detach(const Ref<Node>& child)
{
    child->invalidatePlace();
    if (child->_onStage)
        setOnStage(child, false);
    // Ends here if a listener has moved the child already.
    if (child->_parent != this)
        return;
    forgetExtents();
    _children.erase(_children.begin() + childIndex(child));
    child->_parent = nullptr;
}

void Sprite::setOnStage(Node* subtree, bool isOnStage)
{
    const QString what = isOnStage ? DisplayEvent::ADDED_TO_STAGE : DisplayEvent::REMOVED_FROM_STAGE;
    std::vector<Ref<Node>> listening;
    subtree->visit([&](Node* node) {
        node->_onStage = isOnStage;
        // Drops old marks: a node that has one is not marked again.
        node->_changed = node->_childChanged = false;
        if (node->hasEventListener(what))
            listening.push_back(node);
    });
    subtree->markChanged(!WasPainted);
    for (const Ref<Node>& node : listening) {
        // Leaves out a node that an earlier listener has put back or taken off again.
        if (node->_onStage == isOnStage)
            node->dispatchEvent(DisplayEvent(what));
    }
}

void Sprite::removeChild(Node* child)
{
    if (child && child->_parent == this)
        detach(child);
}

void Sprite::removeChildAt(int index) { removeChild(childAt(index)); }

void Sprite::removeChildren()
{
    while (!_children.empty())
        detach(Ref(_children.back()));
}

void Sprite::childIndex(Node* child, int index)
{
    const int from = childIndex(child);
    if (from < 0 || index < 0 || index >= numChildren() || from == index)
        return;
    child->invalidatePlace();
    const auto first = _children.begin() + std::min(from, index), last = _children.begin() + std::max(from, index) + 1;
    std::rotate(first, from < index ? first + 1 : last - 1, last);
}

void Sprite::swapChildren(Node* a, Node* b)
{
    const int indexA = childIndex(a), indexB = childIndex(b);
    if (indexA < 0 || indexB < 0)
        return;
    a->invalidatePlace();
    b->invalidatePlace();
    std::swap(_children[std::size_t(indexA)], _children[std::size_t(indexB)]);
}

void Sprite::startDrag(bool lockCenter, const std::optional<QRectF>& within)
{
    Stage::getInstance()->startDrag(this, lockCenter, within);
}

void Sprite::stopDrag() { Stage::getInstance()->stopDrag(this); }

void Sprite::paintGraphics(Painter& painter) const
{
    if (_graphics)
        painter.drawGraphics(*_graphics);
}

void Sprite::paint(Painter& painter) const
{
    paintGraphics(painter);
    for (const Ref<Node>& child : _children)
        painter.draw(child);
}

QRectF Sprite::ownBounds() const { return _graphics ? _graphics->bounds() : QRectF(); }
QRectF Sprite::ownPaintedBounds() const { return _graphics ? _graphics->paintedBounds() : QRectF(); }
bool Sprite::ownContains(const QPointF& point) const { return _graphics && _graphics->contains(point); }

QPainterPath Sprite::fillArea() const
{
    QPainterPath area = _graphics ? _graphics->fillArea() : QPainterPath();
    for (const Ref<Node>& child : _children) {
        if (!child->_visible || child->isMask())
            continue;
        const QPainterPath more = child->transform().map(child->maskArea());
        area = area.isEmpty() ? more : area.united(more);
    }
    return area;
}

Node::Extent Sprite::computeExtent() const
{
    Extent all = {ownBounds(), ownPaintedBounds()};
    for (const Ref<Node>& child : _children) {
        all.drawn |= child->mappedToParent(child->extent().drawn);
        all.painted |= child->paintedInParent();
    }
    return all;
}

bool Sprite::isDrawnAt(const QPointF& point) const { return ownContains(point) || isChildSeenAt(point); }

bool Sprite::isChildSeenAt(const QPointF& point) const
{
    return std::any_of(_children.begin(), _children.end(), [&](const Ref<Node>& child) {
        const std::optional<QPointF> inChild = child->mappedFromParent(point);
        return inChild && child->isSeenAt(*inChild);
    });
}

bool Sprite::takesPointer(const QPointF& point, bool isDrawn) const
{
    return _mouseEnabled && (_hitArea ? _hitArea->isDrawnAt(pointTo(_hitArea, point)) : isDrawn);
}

Node::Hit Sprite::hitAt(const QPointF& point)
{
    // A node that takes nothing, with nothing in it that does, leaves the touch to what lies beneath.
    if (!visible() || (!_mouseEnabled && !_mouseChildren) || isCutAwayAt(point))
        return {};
    return _mouseChildren ? hitAmongChildren(point) : hitAsOne(point);
}

Node::Hit Sprite::hitAsOne(const QPointF& point)
{
    const bool isChildSeen = isChildSeenAt(point);
    const bool isDrawn = isChildSeen || ownContains(point);
    if (!takesPointer(point, isDrawn))
        return {.drawn = isDrawn};
    // The rim is the sprite's own drawing, if nothing of that is seen: it only makes the sprite easier to hit.
    const bool isRim = !isChildSeen && !_hitArea && !_children.empty() && ownPaintedBounds().isEmpty();
    return {.node = this, .byRim = isRim};
}

// Whether a touch on the rim of a control is meant for the node that is seen there. It is for a neighbouring control,
// and isn't for what the rimmed control itself lies on.
static bool goesBeforeRim(const Node* node, const Node* rimmed)
{
    const auto* control = as<const Sprite>(node);
    const QPointF middleOfRimmed = rimmed->bounds(nullptr).center();
    return control && !control->mouseChildren() && !control->hitTestPoint(middleOfRimmed, true);
}

// Asks the children from the top down, then this node itself. The first that takes the pointer gets it. But if only
// the rim of a control is hit, the next thing that is seen beneath it may go first. Where two rims lie over each other,
// the nearer control gets the touch. A neighbour that is switched off takes none, but no rim takes one in its place.
Node::Hit Sprite::hitAmongChildren(const QPointF& point)
{
    const auto isNearer = [&](const Node* control, const Node* other) {
        const QPointF place = localToGlobal(point);
        return !other || Stage::distanceTo(control, place) < Stage::distanceTo(other, place);
    };
    // Whether a child is a control that is switched off, and would be hit. Its rim, a drawing that is not seen, tells
    // it from texts and pictures, which take no touch either.
    const auto isOffAt = [](const Sprite* child, const QPointF& inChild) {
        return child && child->visible() && !child->_mouseEnabled && !child->_mouseChildren &&
               !child->ownBounds().isEmpty() && child->ownPaintedBounds().isEmpty() && child->isDrawnAt(inChild);
    };
    bool isDrawn = false;
    Node* rimmed = nullptr;
    const Node* off = nullptr;
    for (auto child = _children.rbegin(); child != _children.rend(); ++child) {
        const std::optional<QPointF> inChild = (*child)->mappedFromParent(point);
        // Skips a child that is scaled to nothing.
        if (!inChild)
            continue;
        if (isOffAt(as<const Sprite>(child->get()), *inChild) && isNearer(*child, off))
            off = child->get();
        const Hit hit = (*child)->hitAt(*inChild);
        if (hit.byRim && isNearer(hit.node, rimmed))
            rimmed = hit.node;
        if (rimmed && off && isNearer(off, rimmed) && goesBeforeRim(off, rimmed))
            rimmed = nullptr;
        if (hit.byRim)
            continue;
        if (rimmed && (hit.node || hit.drawn))
            return {.node = goesBeforeRim(hit.node, rimmed) ? hit.node : rimmed};
        if (hit.node)
            return hit;
        // A shape or picture counts as drawn by this node, which so gets the touch.
        if (hit.covers && _mouseEnabled && !_hitArea)
            return {.node = this};
        isDrawn = isDrawn || hit.drawn;
    }
    const bool isOwn = ownContains(point);
    // If this node has drawn something here, the rimmed control lies on that, and gets the touch. If not, what is seen
    // beneath this node may still go first.
    if (rimmed)
        return {.node = rimmed, .byRim = !isOwn};
    isDrawn = isDrawn || isOwn;
    return takesPointer(point, isDrawn) ? Hit{.node = this} : Hit{.drawn = isDrawn};
}
