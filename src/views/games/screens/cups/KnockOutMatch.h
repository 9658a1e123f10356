#pragma once

#include "runtime/base/Object.h"

class Data_match;

// One of the two clubs of a match; without an id there is none, or nobody knows yet which.
struct KnockOutSide {
    qint64 nClubId = 0;
    QString sClubDb;
    QString sName;
    qint64 nGoals = 0;
};

// What the trees and lists of a competition tell of a match. Side 1 is at home, side 2 away.
namespace KnockOutMatch {

KnockOutSide side(const Data_match& match, int nSide);
// Returns the side that has won, or 0 while nobody has. A club without an opponent goes on at once.
int winner(const Data_match& match);
// Returns an empty text while the date is not fixed.
QString date(const Data_match& match);
// Returns the match in which the winners of two neighbours will meet; nullptr while nobody is through. The lower
// neighbour can be missing.
Ref<Data_match> next(const Data_match& upper, const Data_match* lower);

} // namespace KnockOutMatch
