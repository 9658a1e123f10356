#pragma once

#include "runtime/base/Object.h"

#include <vector>

// Objects of which the client has exactly one. They are made when first asked for and end together, in reverse order,
// so that tests can begin a fresh run inside one process.
//
//     GameTimer* GameTimer::getInstance() { return single<GameTimer>(); }
//
// An object that belongs to the player who is logged in comes from perLogin<T>() instead. The next player begins with a
// new one.
namespace detail {

enum class Lifetime { Run, Login };

// Enters the place of an object in the list of those that end with the run or the login.
void keepSingle(Ref<Object>* slot, Lifetime lifetime);

template <class T, Lifetime Span>
T* only()
{
    static Ref<Object> slot;
    if (!slot) {
        // Puts the object in its place before constructed() runs, which may already ask for it.
        slot = Maker::construct<T>();
        keepSingle(&slot, Span);
        Maker::finish(static_cast<T*>(slot.get()));
    }
    return static_cast<T*>(slot.get());
}

} // namespace detail

template <class T>
T* single()
{
    return detail::only<T, detail::Lifetime::Run>();
}

template <class T>
T* perLogin()
{
    return detail::only<T, detail::Lifetime::Login>();
}

// Ends all objects of perLogin(), the youngest first: from now on everybody gets new ones. Returns the old ones, since
// the caller may be running in one of them.
std::vector<Ref<Object>> endLoginSingles();
// Ends all objects, those of single() too, and gives each PerRun its first value again.
void endSingles();
