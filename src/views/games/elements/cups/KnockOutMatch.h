#pragma once

#include "runtime/base/Object.h"

class Data_match;

// One of the two clubs of a match. The id is 0 if there is no such club, or if it is not known yet.
struct KnockOutSide {
    qint64 nClubId = 0;
    QString sClubDb;
    QString sName;
    qint64 nGoals = 0;
};

// What the trees and lists of a competition show of a match. Side 1 is at home, side 2 away.
namespace KnockOutMatch {

KnockOutSide side(const Data_match& match, int nSide);
// Returns the side that has won, or 0 while nobody has. A club without an opponent goes on at once.
int winner(const Data_match& match);
// Returns the day of the match; an empty text while it is not fixed.
QString date(const Data_match& match);
// Makes the match in which the winners of two neighbours will meet; nullptr while neither has a winner. The last match
// of an odd number has no neighbour below it: then `lower` is nullptr.
Ref<Data_match> next(const Data_match& upper, const Data_match* lower);

} // namespace KnockOutMatch
