#pragma once

#include "core/remoteservice/AMFPHPRequest.h"

// Makes a read ask the gateway even while an answer is kept: for what others change, or time does, without the
// gateway's telling. It tells of matches, and what the player changes makes the client forget all that it has read
// before.
inline Ref<RPCRequest> readAnew(const Ref<RPCRequest>& read)
{
    read->processResponse()->setLifeTime(0);
    return read;
}

// Asks how all that is the player's stands, as at his login, since news of it may have been lost. The stores take it
// from the answer, what is kept is forgotten, and every screen that shows something else reads that anew. If this is
// lost too, whoever asks takes care of it.
Ref<AMFPHPRequest> readAllAnew();
// Whether the call is one that readAllAnew() has made.
bool isOfAll(const RPCRequest& request);
