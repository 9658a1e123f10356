#pragma once

#include "core/remoteservice/AMFPHPRequest.h"

// Makes a read ask the gateway even while its answer is kept. It is for what changes without news of it, by others or
// by time. Matches don't need it, since there are news of them. What the player changes doesn't need it either: each
// save makes the client forget the answers that it kept.
inline Ref<RPCRequest> readAnew(const Ref<RPCRequest>& read)
{
    read->processResponse()->setLifeTime(0);
    return read;
}

// Asks for all that a login brings, since news of it may have been lost. The stores take it over from the answer. All
// kept answers are forgotten, and every screen that shows something else reads that anew. If this call is lost too, it
// is not repeated: its caller hears of a failure.
Ref<AMFPHPRequest> readAllAnew();
// Whether the call is one that readAllAnew() has made.
bool isReadOfAll(const RPCRequest& request);
