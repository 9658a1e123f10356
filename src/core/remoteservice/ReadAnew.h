#pragma once

#include "core/remoteservice/AMFPHPRequest.h"

// Makes a read ask the gateway even while an answer is kept: for what others change, or time does, without the
// gateway's telling. Matches don't need this, since the gateway tells of them, nor does what the player changes: that
// makes the client forget all answers.
inline Ref<RPCRequest> readAnew(const Ref<RPCRequest>& read)
{
    read->processResponse()->setLifeTime(0);
    return read;
}

// Asks for all that a login brings, since news of it may have been lost. The stores take it from the answer, kept
// answers are forgotten, and every screen that shows something else reads that anew. If this call is lost too, its
// caller takes care of that.
Ref<AMFPHPRequest> readAllAnew();
// Whether the call is one that readAllAnew() has made.
bool isOfAll(const RPCRequest& request);
