#pragma once

#include <type_traits>

// Keeps what the player has changed here, and else takes over what he has changed on another phone. Before that both
// were the same.
template <class T>
void follow(T& edited, const std::type_identity_t<T>& before, const std::type_identity_t<T>& now)
{
    if (edited == before)
        edited = now;
}
