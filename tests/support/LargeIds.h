#pragma once

#include "gamehost/GameHost.h"

// What is added to the host's own ids.
inline constexpr double LargeIdsBegin = 3'000'000'000;

// Lets the host serve the ids of an old gateway: those of rows that become many lie above 2^31. What the client sends
// back reaches the host as its own ids again, so that all goes on as with small ones.
void serveLargeIds(GameHost& host);
// Changes the ids in an answer, for tests that alter answers themselves.
void enlargeIds(Value answer, const Value& ownAccount);
// Returns the value, or a copy, with the host's own ids.
Value withSmallIds(const Value& value);
