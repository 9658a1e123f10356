#include "game/rules/ClubVisit.h"

#include "core/util/Given.h"

ClubVisit::operator Value() const
{
    // Readers know the database as "nClubDb", although it is a text.
    return recordOfGiven({{u"nClubId"_s, nClubId}, {u"nClubDb"_s, sClubDb}, {u"sClubName"_s, sClubName}});
}
