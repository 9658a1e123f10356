#pragma once

#include "runtime/value/Value.h"

// The club that the player wants to visit. It travels as a record, to which the way there adds what it finds out.
struct ClubVisit {
    qint64 nClubId = 0;
    QString nClubDb = {};
    // The club's name, for a bubble that has it as its title.
    QString sClubName = {};

    operator Value() const;
};
