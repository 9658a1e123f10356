#pragma once

#include <algorithm>

// How many rows, places or steps the client makes for a count that the server names: whatever that is, no more than a
// player could look through.
constexpr int placesFor(long long nCount, int nMost = 100) { return int(std::clamp<long long>(nCount, 0, nMost)); }
