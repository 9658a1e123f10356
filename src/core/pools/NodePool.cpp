#include "core/pools/NodePool.h"

#include "core/pools/LeakBook.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "runtime/base/Single.h"
#include "runtime/display/Shape.h"

namespace {

// A node of the pool. When nobody holds it any more, it goes back there instead of ending. It ends only when
// the pool has ended, or when it was free and the pool has put a fresh node in its place.
template <class T>
struct Pooled final : T {
    void unheld() const override
    {
        if (bIsFree || !NodePool<T>::takeBack(const_cast<Pooled*>(this)))
            T::unheld();
    }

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
    // A pooled node that still serves as a mask would stay unseen.
    if (Node* masked = node->maskOf())
        masked->mask(nullptr);
    node->blendMode(BlendMode::Normal);
}

// Tells what the pools of sprites and of shapes do differently.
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
        sprite->removeChildren();
        // Replaces a sprite that was clipped or turned in depth: it holds memory for that, which most sprites never
        // need.
        if (sprite->scrollRect() || sprite->rotationY() != 0) {
            const auto fresh = create();
            // The list of nodes that are not given back has it under this name.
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
    State() { current = this; }
    ~State() override { current = nullptr; }

    void grow()
    {
        for (int i = std::exchange(nGrowth, Kind<T>::Growth); i > 0; --i)
            aFree.push_back(Kind<T>::create());
    }

    // The pool of this run; nullptr once the client has ended.
    static inline State* current = nullptr;

    std::vector<Ref<Pooled<T>>> aFree;
    int nGrowth = Kind<T>::Initial;
    Ref<LeakBook> book = make<LeakBook>(Kind<T>::Name);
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
    if (pool.aFree.empty())
        pool.grow();
    const Ref<Pooled<T>> node = std::move(pool.aFree.back());
    pool.aFree.pop_back();
    node->bIsFree = false;
    if (pool.book->bDebugging())
        pool.book->taken(node->name());
    parent->addChild(node);
    return node;
}

template <class T>
bool NodePool<T>::takeBack(T* node)
{
    if (!State::current)
        return false;
    auto* pooled = static_cast<Pooled<T>*>(node);
    State& pool = *State::current;
    if (pool.book->bDebugging())
        pool.book->givenBack(pooled->name());
    pooled->bIsFree = true;
    pooled->removeAllEventListeners();
    const Ref<Pooled<T>> free = Kind<T>::reset(pooled);
    // Whoever still knows the node by a Weak must not find it again as somebody else's.
    free->forgetWeakly();
    pool.aFree.push_back(free);
    return true;
}

template <class T>
quint32 NodePool<T>::nIndex()
{
    return quint32(state().aFree.size());
}

template <class T>
bool NodePool<T>::bDebugging()
{
    return state().book->bDebugging();
}

template <class T>
void NodePool<T>::bDebugging(bool bDebugging)
{
    state().book->bDebugging(bDebugging);
}

template <class T>
DebugController* NodePool<T>::poolDebugger()
{
    return state().book->debugger();
}

template class NodePool<KQSprite>;
template class NodePool<Shape>;

Ref<KQSprite> SpritePool::getSprite(Sprite* parent) { return take(parent); }
Ref<Shape> ShapePool::getShape(Sprite* parent) { return take(parent); }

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
        // Empties the sprite now: if somebody else still holds it, it goes back to the pool only later.
        held->removeChildren();
        if (held->parent())
            held->parent()->removeChild(held);
    }
}

void giveBack(Ref<Shape>& shape)
{
    const Ref<Shape> held = std::exchange(shape, nullptr);
    if (held && held->parent())
        held->parent()->removeChild(held);
}
