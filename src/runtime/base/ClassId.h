// Has an include guard, since "pragma once" can fail for headers that are also precompiled: see runtime/precompiled.h.
#ifndef KQ_CLASS_ID_H
#define KQ_CLASS_ID_H

#include "runtime/base/Object.h"

#include <QString>

#include <concepts>
#include <typeinfo>

QString demangled(const char* typeName);

// A class as a value that can be compared and named.
class ClassId {
public:
    ClassId() = default;
    explicit ClassId(const std::type_info& info) : _info(&info) {}

    explicit operator bool() const { return _info; }
    bool operator==(const ClassId& other) const
    {
        return _info == other._info || (_info && other._info && *_info == *other._info);
    }

    QString name() const { return _info ? demangled(_info->name()) : QString(); }

private:
    const std::type_info* _info = nullptr;
};

template <class T>
struct ClassToken {};

// Names a class where one is asked for: setPage(classOf<GUIScreenProfile>()).
template <class T>
constexpr ClassToken<T> classOf()
{
    return {};
}

inline ClassId classIdOf(const Object* object) { return object ? ClassId(typeid(*object)) : ClassId(); }

// A class that can also be made, with the arguments of its role: Class<GUIScreen(KQSprite*)> takes every screen class.
template <class Signature>
class Class;

template <class Base, class... Args>
class Class<Base(Args...)> : public ClassId {
public:
    Class() = default;
    template <std::derived_from<Base> T>
    Class(ClassToken<T>) : ClassId(typeid(T)),
                           _make([](Args... args) -> Ref<Base> { return ::make<T>(args...); })
    {}

    Ref<Base> make(Args... args) const { return _make ? _make(args...) : Ref<Base>(); }

private:
    Ref<Base> (*_make)(Args...) = nullptr;
};

#endif
