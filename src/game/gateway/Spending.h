#pragma once

#include "core/remoteservice/Trace.h"

// What the player gives for an order. By that the order is known also when he has got the same from elsewhere
// meanwhile, or when what he has ordered is gone again. If nobody can tell, he reads to look at the place.
struct Spending {
    static Trace ofStars(const QString& sPlace);
    static Trace ofCard(qint64 nCardId);
};
