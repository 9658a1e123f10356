#include "core/pools/NodePool.h"

#include "core/Debugging/DebugController.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "runtime/base/Single.h"
#include "runtime/display/Shape.h"
#include "runtime/input/Pointer.h"
#include "runtime/time/Tween.h"

namespace {

template <class T>
struct Pooled final : T {
    bool bIsFree = true;
};
using PooledSprite = Pooled<KQSprite>;
using PooledShape = Pooled<Shape>;

void resetNode(Node* node)
{
    node->scrollRect(std::nullopt);
    node->visible(true);
    node->alpha(1);
    node->scaleX(1);
    node->scaleY(1);
    node->x(0);
    node->y(0);
    node->rotation(0);
    node->cacheAsBitmap(false);
    node->colorTransform({});
    node->filters({});
    node->mask(nullptr);
    // As a mask it would stay unseen.
    if (Node* masked = node->maskOf())
        masked->mask(nullptr);
    node->blendMode(BlendMode::Normal);
}

// What the two pools do differently.
template <class T>
struct Kind;

template <>
struct Kind<KQSprite> {
    static constexpr Literal Name = u"SpritePool";
    static constexpr int Initial = 10'000;
    static constexpr int Growth = 100;

    static Ref<PooledSprite> create()
    {
        const auto sprite = make<PooledSprite>();
        sprite->mouseEnabled(false);
        return sprite;
    }

    static Ref<PooledSprite> reset(const Ref<PooledSprite>& sprite)
    {
        sprite->stopDrag();
        // Clipping and depth leave behind what most sprites never need.
        if (sprite->scrollRect() || sprite->rotationY() != 0) {
            const auto fresh = create();
            fresh->name(sprite->name());
            return fresh;
        }
        SpritePool::resetSprite(sprite);
        return sprite;
    }
};

template <>
struct Kind<Shape> {
    static constexpr Literal Name = u"ShapePool";
    static constexpr int Initial = 1'000;
    static constexpr int Growth = 10;

    static Ref<PooledShape> create() { return make<PooledShape>(); }

    static Ref<PooledShape> reset(const Ref<PooledShape>& shape)
    {
        shape->graphics().clear();
        shape->rotationY(0);
        resetNode(shape);
        return shape;
    }
};

} // namespace

template <class T>
struct NodePool<T>::State : Object {
    void grow()
    {
        for (int i = std::exchange(nGrowth, Kind<T>::Growth); i > 0; --i)
            aFree.push_back(Kind<T>::create());
    }

    // A node that is given back while the pointer's event still rises through it must not hear that event for its next owner.
    void settle()
    {
        if (Pointer::getInstance()->isSending())
            return;
        for (const Ref<Pooled<T>>& node : std::exchange(aReturned, {})) {
            stopTweens(node);
            node->removeAllEventListeners();
            aFree.push_back(Kind<T>::reset(node));
        }
    }

    std::vector<Ref<Pooled<T>>> aFree;
    std::vector<Ref<Pooled<T>>> aReturned;
    int nGrowth = Kind<T>::Initial;
    Ref<DebugController> debugger;
    bool bDebugging = false;
};

template <class T>
typename NodePool<T>::State& NodePool<T>::state()
{
    return *single<State>();
}

template <class T>
Ref<T> NodePool<T>::take(Sprite* parent)
{
    State& pool = state();
    pool.settle();
    if (pool.aFree.empty())
        pool.grow();
    const Ref<Pooled<T>> node = std::move(pool.aFree.back());
    pool.aFree.pop_back();
    node->bIsFree = false;
    if (pool.bDebugging)
        pool.debugger->addEntry(node->name());
    parent->addChild(node);
    return node;
}

template <class T>
void NodePool<T>::giveBack(T* node)
{
    const Ref<Pooled<T>> pooled = dynamic_cast<Pooled<T>*>(node);
    if (!pooled || std::exchange(pooled->bIsFree, true))
        return;
    if (pooled->parent())
        pooled->parent()->removeChild(pooled);
    State& pool = state();
    if (pool.bDebugging)
        pool.debugger->removeEntry(pooled->name());
    pool.aReturned.push_back(pooled);
    pool.settle();
}

template <class T>
quint32 NodePool<T>::nIndex()
{
    return quint32(state().aFree.size() + state().aReturned.size());
}

template <class T>
bool NodePool<T>::bDebugging()
{
    return state().bDebugging;
}

template <class T>
void NodePool<T>::bDebugging(bool bDebugging)
{
    State& pool = state();
    pool.bDebugging = bDebugging;
    if (!bDebugging)
        return;
    if (!pool.debugger)
        pool.debugger = make<DebugController>(Kind<T>::Name);
    pool.debugger->reset();
}

template <class T>
DebugController* NodePool<T>::poolDebugger()
{
    return state().debugger;
}

template class NodePool<KQSprite>;
template class NodePool<Shape>;

Ref<KQSprite> SpritePool::getSprite(Sprite* parent) { return take(parent); }
void SpritePool::disposeSprite(KQSprite* sprite) { NodePool::giveBack(sprite); }

void SpritePool::resetSprite(KQSprite* sprite)
{
    sprite->mouseChildren(true);
    sprite->mouseEnabled(false);
    sprite->doubleClickEnabled(false);
    sprite->buttonMode(false);
    sprite->hitArea(nullptr);
    sprite->graphics().clear();
    resetNode(sprite);
}

void giveBack(Ref<KQSprite>& sprite)
{
    if (const Ref<KQSprite> held = std::exchange(sprite, nullptr)) {
        held->removeChildren();
        SpritePool::disposeSprite(held);
    }
}

Ref<Shape> ShapePool::getShape(Sprite* parent) { return take(parent); }
void ShapePool::disposeShape(Shape* shape) { NodePool::giveBack(shape); }

void giveBack(Ref<Shape>& shape) { ShapePool::disposeShape(Ref(std::exchange(shape, nullptr))); }
