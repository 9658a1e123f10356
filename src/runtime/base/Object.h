// Has a guard in place of "pragma once", which fails for files that the precompiled header includes.
#ifndef KQ_OBJECT_H
#define KQ_OBJECT_H

#include <cstddef>
#include <type_traits>
#include <typeinfo>
#include <utility>

// Objects that are counted and end with their last holder. They are single-threaded on purpose: the client lives on one
// thread, and a plain count is what makes ten thousand pooled sprites affordable.

class Object;

namespace detail {

// Tells those who know an object weakly whether it still lives. The link outlives its object as long as somebody holds
// it.
struct WeakLink {
    Object* object;
    // The number of Weaks that use the link.
    int holders;
};

[[noreturn]] void throwEmpty(const char* typeName);
[[noreturn]] void throwNotFirstBase(const char* typeName);

} // namespace detail

class Object {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    void retain() const { ++_holders; }
    void release() const
    {
        if (--_holders == 0)
            unheld();
    }

    // Empties every Weak to this object, and switches off its callbacks, as if it were gone already.
    void forgetWeakly() const;

protected:
    // Called once, as soon as the object is complete. What needs virtual functions belongs here, not in a constructor.
    // An override calls its base's version first.
    virtual void constructed() {}

    // Called when the last holder has let go. A pool takes its objects back here.
    virtual void unheld() const;

private:
    friend struct Maker;
    friend class WeakBase;

    detail::WeakLink* weakLink() const;

    mutable int _holders = 0;
    mutable detail::WeakLink* _weakLink = nullptr;
};

namespace detail {

// Returns the object behind a plain address: Object is the first base of every counted class (make() checks it). So a
// header may hold a Ref to a class that it only forward-declares, destructor included.
inline const Object* counted(const void* object) { return static_cast<const Object*>(object); }

template <class U, class T>
concept PointsTo = std::is_convertible_v<U*, T*>;

} // namespace detail

// Holds an object. Using one that holds none throws instead of crashing.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : _object(object) { retain(); }
    Ref(const Ref& other) : _object(other._object) { retain(); }
    Ref(Ref&& other) noexcept : _object(std::exchange(other._object, nullptr)) {}
    template <detail::PointsTo<T> U>
    Ref(const Ref<U>& other) : _object(other.get())
    {
        retain();
    }
    template <detail::PointsTo<T> U>
    Ref(Ref<U>&& other) noexcept : _object(other.take())
    {}
    ~Ref()
    {
        if (_object)
            detail::counted(_object)->release();
    }

    Ref& operator=(Ref other) noexcept
    {
        std::swap(_object, other._object);
        return *this;
    }

    T* get() const { return _object; }
    operator T*() const { return _object; }
    T* operator->() const { return checked(); }
    T& operator*() const { return *checked(); }

    // Hands the object over to the caller, who must release() it.
    T* take() { return std::exchange(_object, nullptr); }

private:
    void retain() const
    {
        if (_object)
            detail::counted(_object)->retain();
    }
    T* checked() const
    {
        if (!_object)
            detail::throwEmpty(typeid(T).name());
        return _object;
    }

    T* _object = nullptr;
};

class WeakBase {
protected:
    WeakBase() = default;
    explicit WeakBase(const Object* object);
    WeakBase(const WeakBase& other);
    WeakBase(WeakBase&& other) noexcept : _link(std::exchange(other._link, nullptr)) {}
    WeakBase& operator=(const WeakBase& other)
    {
        WeakBase copy(other);
        std::swap(_link, copy._link);
        return *this;
    }
    ~WeakBase();

    Object* object() const { return _link ? _link->object : nullptr; }

private:
    detail::WeakLink* _link = nullptr;
};

// Knows an object without keeping it, and reads as nullptr once the object is gone.
template <class T>
class Weak : private WeakBase {
public:
    Weak() = default;
    Weak(std::nullptr_t) {}
    Weak(T* object) : WeakBase(object) {}
    Weak(const Ref<T>& object) : WeakBase(object.get()) {}

    T* get() const { return static_cast<T*>(object()); }
    operator T*() const { return get(); }
    T* operator->() const
    {
        if (!object())
            detail::throwEmpty(typeid(T).name());
        return get();
    }
};

// Constructs objects for make(). A class that only its own accessor may make has a private constructor and befriends
// Maker.
struct Maker {
    template <class T, class... Args>
    static Ref<T> make(Args&&... args)
    {
        Ref<T> object = construct<T>(std::forward<Args>(args)...);
        finish(object.get());
        return object;
    }

    template <class T, class... Args>
    static Ref<T> construct(Args&&... args)
    {
        return new T(std::forward<Args>(args)...);
    }

    template <class T>
    static void finish(T* object)
    {
        Object* base = object;
        if (base != static_cast<void*>(object))
            detail::throwNotFirstBase(typeid(T).name());
        base->constructed();
    }
};

// Creates an object, the one way to do so: constructs it, then lets it run constructed().
template <class T, class... Args>
Ref<T> make(Args&&... args)
{
    return Maker::make<T>(std::forward<Args>(args)...);
}

// Returns the object as another class, or nullptr when it is not of that class.
template <class T, class U>
T* as(U* object)
{
    return dynamic_cast<T*>(object);
}
template <class T, class U>
T* as(const Ref<U>& object)
{
    return dynamic_cast<T*>(object.get());
}
// Does the same for a temporary Ref, and holds the object on, since perhaps nobody else does.
template <class T, class U>
Ref<T> as(Ref<U>&& object)
{
    return dynamic_cast<T*>(object.get());
}

#endif
