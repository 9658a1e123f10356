#include "views/games/elements/cups/KnockOutMatch.h"

#include "core/util/Conversion.h"
#include "game/records/DataMatch.h"

KnockOutSide KnockOutMatch::side(const Data_match& match, int nSide)
{
    return nSide == 1 ? KnockOutSide{match.club_1_id, match.club_1_db, match.club_1_name, match.goals_1}
                      : KnockOutSide{match.club_2_id, match.club_2_db, match.club_2_name, match.goals_2};
}

int KnockOutMatch::winner(const Data_match& match)
{
    if (match.v_is_bye)
        return match.club_1_id > 0 ? 1 : 2;
    return match.played ? match.winner()[u"pos"_s].toInt() : 0;
}

QString KnockOutMatch::date(const Data_match& match)
{
    return match.gmt_time > 0 ? Conversion::stampToDateString(match.gmt_time) : QString();
}

Ref<Data_match> KnockOutMatch::next(const Data_match& upper, const Data_match* lower)
{
    const auto winnerOf = [](const Data_match* match) {
        const int nSide = match ? winner(*match) : 0;
        return nSide > 0 ? side(*match, nSide) : KnockOutSide();
    };
    const KnockOutSide home = winnerOf(&upper), away = winnerOf(lower);
    if (home.nClubId == 0 && away.nClubId == 0)
        return nullptr;
    Ref<Data_match> match = newRecord<Data_match>();
    match->club_1_id = home.nClubId;
    match->club_1_db = home.sClubDb;
    match->club_1_name = home.sName;
    match->club_2_id = away.nClubId;
    match->club_2_db = away.sClubDb;
    match->club_2_name = away.sName;
    return match;
}
