#pragma once

#include "core/remoteservice/Trace.h"

// The managers that the player has to do with.
struct Buddylist {
    enum class Kind { Friends, RequestsIn, RequestsOut, Ignored };

    static Ref<RPCRequest> read(Kind kind);
    // Of a write after which a manager is in that list, or no longer.
    static Trace trace(Kind kind, qint64 nAccountId, bool bIsListed);
};
