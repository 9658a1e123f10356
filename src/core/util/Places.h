#pragma once

#include <algorithm>

// Returns how many rows, places or steps the client makes when the server names a count. The limit is there for a count
// that is wrong.
constexpr int placesFor(long long nCount, int nMost = 100) { return int(std::clamp<long long>(nCount, 0, nMost)); }
