#pragma once

#include <type_traits>

// Keeps what the player has changed, and else takes over what somebody has changed elsewhere: he himself, on another
// phone. Before that both were the same.
template <class T>
void follow(T& edited, const std::type_identity_t<T>& before, const std::type_identity_t<T>& now)
{
    if (edited == before)
        edited = now;
}
