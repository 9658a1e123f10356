#pragma once

#include <type_traits>

// Keeps what the player has changed here, and else takes over what he has changed on another phone: `before` is the
// value that both phones had, `now` the other one's.
template <class T>
void follow(T& edited, const std::type_identity_t<T>& before, const std::type_identity_t<T>& now)
{
    if (edited == before)
        edited = now;
}
