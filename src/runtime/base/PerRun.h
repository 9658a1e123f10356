#pragma once

#include <concepts>
#include <functional>
#include <utility>

namespace detail {

// Calls a function once, after the singles of this run have ended.
void afterRun(std::function<void()> restore);

} // namespace detail

// A plain global value. Each run of the client begins with the value from its declaration; tests make many runs in one
// process:
//
//     PerRun<bool> isMetric = true;
template <class T>
class PerRun {
public:
    constexpr PerRun() = default;
    template <std::convertible_to<T> U>
    constexpr PerRun(U&& first) : _first(std::forward<U>(first)),
                                  _value(_first)
    {}
    PerRun(const PerRun&) = delete;
    PerRun& operator=(const PerRun&) = delete;

    operator const T&() const { return _value; }
    const T& operator*() const { return _value; }
    const T* operator->() const { return &_value; }

    const T& operator=(T value) { return change() = std::move(value); }
    // Returns the value for a change in place.
    T& change()
    {
        if (!std::exchange(_hasChanged, true))
            detail::afterRun([this] {
                _value = _first;
                _hasChanged = false;
            });
        return _value;
    }

private:
    T _first = {};
    T _value = {};
    bool _hasChanged = false;
};
