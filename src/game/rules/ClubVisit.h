#pragma once

#include "runtime/value/Value.h"

// Which club to visit. It travels as a record, to which the way there adds what it finds out.
struct ClubVisit {
    qint64 nClubId = 0;
    QString nClubDb = {};
    // Where the player is asked first.
    QString sClubName = {};

    operator Value() const;
};
