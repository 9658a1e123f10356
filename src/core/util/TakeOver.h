#pragma once

#include <type_traits>

// For a value that the player edits here and may have changed on another phone meanwhile. What he has changed here
// stays, otherwise the other phone's value is taken over. `before` is the value that both phones had, and `now` the one
// that the other phone has saved.
template <class T>
void takeOverUnlessEdited(T& edited, const std::type_identity_t<T>& before, const std::type_identity_t<T>& now)
{
    if (edited == before)
        edited = now;
}
