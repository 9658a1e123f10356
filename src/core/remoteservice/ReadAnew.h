#pragma once

#include "core/remoteservice/RPCRequest.h"

// The same read, asked of the gateway even while an answer is kept: for what changes by itself. What the player changes makes the
// client forget all that it has read before.
inline Ref<RPCRequest> readAnew(const Ref<RPCRequest>& read)
{
    read->processResponse()->setLifeTime(0);
    return read;
}
