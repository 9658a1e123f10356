// Has no "pragma once", since it is precompiled: see runtime/precompiled.h.
#ifndef KQ_CALLBACK_H
#define KQ_CALLBACK_H

#include "runtime/base/Object.h"

#include <concepts>
#include <cstring>
#include <functional>
#include <memory>
#include <tuple>

namespace detail {

// Whether a function can be called with as many of the arguments as there are indices, counted from the first one.
template <class F, class Tuple, std::size_t... I>
consteval bool takesFirst(std::index_sequence<I...>)
{
    return std::is_invocable_v<F&, std::tuple_element_t<I, Tuple>...>;
}

// Returns how many of the arguments, counted from the first one, a function takes at most; -1 when it can't be called
// with any number of them.
template <class F, class Tuple, int N = int(std::tuple_size_v<Tuple>)>
consteval int argumentsTaken()
{
    if constexpr (takesFirst<F, Tuple>(std::make_index_sequence<std::size_t(N)>()))
        return N;
    else if constexpr (N == 0)
        return -1;
    else
        return argumentsTaken<F, Tuple, N - 1>();
}

// A function that takes all of these arguments, only the first ones, or none.
template <class F, class... Args>
concept CallableWithFirst = (argumentsTaken<F, std::tuple<Args...>>() >= 0);

} // namespace detail

// The base of callbacks: an object with one of its member functions, or with a function that lives as long as the
// object. The object is held weakly: once it is gone, calls do nothing. Two callbacks are equal if both object and
// function are. An object that is made later at the same address counts as another one.
class CallbackBase {
public:
    bool operator==(const CallbackBase& other) const
    {
        return _self == other._self && object() == other.object() && _function == other._function &&
               std::memcmp(_method, other._method, MethodSize) == 0;
    }

    // Whether the callback is set and its object still lives.
    explicit operator bool() const { return _object != nullptr; }
    Object* object() const { return _object; }

protected:
    // The size of a pointer to a member function, which the compilers make of two words for every class.
    static constexpr std::size_t MethodSize = 2 * sizeof(void*);

    CallbackBase() = default;

    template <class B, class Method>
    CallbackBase(Object* object, B* self, Method method) : _object(object),
                                                           _self(self)
    {
        static_assert(sizeof(Method) == MethodSize);
        std::memcpy(_method, &method, MethodSize);
    }
    CallbackBase(Object* owner, std::shared_ptr<void> function)
        : _object(owner),
          _self(owner),
          _function(std::move(function))
    {}

    template <class Method>
    Method method() const
    {
        Method method;
        std::memcpy(&method, _method, MethodSize);
        return method;
    }

    Weak<Object> _object;
    // The address of _object as the class that declares the member function.
    void* _self = nullptr;
    std::shared_ptr<void> _function;
    // The pointer to the member function, byte by byte, since its type differs from class to class.
    unsigned char _method[MethodSize] = {};
};

// A function to call later. It takes all arguments, or only the first ones, and is written in one of two ways:
//
//     {this, &Screen::onTick}     a member function
//     {this, [this] {...}}        a lambda, which lives no longer than its owner and equals only its own copies
template <class... Args>
class Callback : public CallbackBase {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class B, std::derived_from<B> T, class R, class... P>
    Callback(T* object, R (B::*method)(P...))
        : CallbackBase(object, static_cast<B*>(object), method),
          _call([](const CallbackBase& callback, Args... args) {
              const auto& self = static_cast<const Callback&>(callback);
              auto method = self.template method<R (B::*)(P...)>();
              callWithFirst([&](auto&... first) { (static_cast<B*>(self._self)->*method)(first...); },
                            std::forward_as_tuple(args...), std::make_index_sequence<sizeof...(P)>());
          })
    {
        static_assert(sizeof...(P) <= sizeof...(Args));
    }

    template <detail::CallableWithFirst<Args...> F>
    Callback(Object* owner, F function)
        : CallbackBase(owner, std::make_shared<F>(std::move(function))),
          _call([](const CallbackBase& callback, Args... args) {
              const auto& self = static_cast<const Callback&>(callback);
              F& function = *static_cast<F*>(self._function.get());
              constexpr auto Taken = std::size_t(detail::argumentsTaken<F, std::tuple<Args...>>());
              callWithFirst(function, std::forward_as_tuple(args...), std::make_index_sequence<Taken>());
          })
    {}

    void operator()(Args... args) const
    {
        // A copy, so that the callback may be replaced or dropped while it runs.
        const Callback self = *this;
        if (const Ref<Object> held = self.object())
            self._call(self, args...);
    }

private:
    // Calls a function with as many of the arguments as there are indices, counted from the first one.
    template <class F, class Tuple, std::size_t... I>
    static void callWithFirst(F&& function, Tuple&& args, std::index_sequence<I...>)
    {
        function(std::get<I>(args)...);
    }

    void (*_call)(const CallbackBase&, Args...) = nullptr;
};

#endif
