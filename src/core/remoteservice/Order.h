#pragma once

#include "core/remoteservice/Trace.h"

// An order of the player's: the call, and the trace by which the client finds out whether it was done if its answer is
// lost. A PendingWrite sends it.
struct Order {
    Ref<RPCRequest> call;
    Trace trace;
};
