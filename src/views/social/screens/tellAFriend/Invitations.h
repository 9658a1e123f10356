#pragma once

#include "core/remoteservice/Trace.h"

// The player's invitations.
struct Invitations {
    // "sent", or "accepted".
    static Ref<RPCRequest> read(const QString& sState);
    // Under which a friend finds the game, and the game finds who has sent him.
    static QString link();
};
