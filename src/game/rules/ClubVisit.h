#pragma once

#include "runtime/value/Value.h"

// The club that the player wants to visit. It travels as a record, to which the caller can add what the screen there
// shall show, such as a match.
struct ClubVisit {
    qint64 nClubId = 0;
    QString sClubDb = {};
    // The club's name, for a bubble that has it as its title.
    QString sClubName = {};

    operator Value() const;
};
