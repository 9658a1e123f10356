#include "game/rules/ClubVisit.h"

#include "core/util/Given.h"

ClubVisit::operator Value() const
{
    return given({{u"nClubId"_s, nClubId}, {u"nClubDb"_s, sClubDb}, {u"sClubName"_s, sClubName}});
}
