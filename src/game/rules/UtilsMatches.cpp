#include "game/rules/UtilsMatches.h"

#include "core/error/GameError.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMatch.h"
#include "game/rules/Ownership.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"

#include <cstdlib>

QString KQ_Struct_MatchResult::toString() const { return u"%1 : %2"_s.arg(nHomeGoals).arg(nAwayGoals); }

int UtilsMatches::getUserPosAtMatch(const Data_match& match)
{
    if (isOwnClub(match.club_1_id, match.club_1_db))
        return 1;
    return isOwnClub(match.club_2_id, match.club_2_db) ? 2 : -1;
}

Value UtilsMatches::getWinnerOfMatch(const Data_match* match) { return match ? match->winner() : nullptr; }

bool UtilsMatches::isTorvelMatch(const Data_v_match_master& match)
{
    static constexpr Literal Types[] = {u"torvel-1on1", u"torvel-tournament", u"torvel-friendly", u"torvel-special",
                                        u"torvel-1on1-adhoc"};
    return std::ranges::find(Types, match.match_type) != std::end(Types);
}

QString UtilsMatches::getPlaytime(int nMinutes, int nSeconds)
{
    return convertTime(nMinutes) + u":"_s + convertTime(nSeconds);
}

QString UtilsMatches::convertTime(int nCount, bool bLeadingZero)
{
    const double count = std::abs(double(nCount));
    return (nCount < 0 ? u"-"_s : u""_s) + (bLeadingZero && count <= 9 ? u"0"_s : u""_s) + Conversion::number(count);
}

QString UtilsMatches::getByeResult(const Data_match& match)
{
    Precondition::checkBool(match.v_is_bye != 0, u"Match is no bye!"_s);
    // The club that is there wins by 5 : 0.
    const auto goals = [](qint64 clubId) { return clubId > 0 ? 5 : 0; };
    return GLocale::getLang(u"label_gameresult"_s,
                            Value::record({{u"0"_s, goals(match.club_1_id)}, {u"1"_s, goals(match.club_2_id)}}));
}

bool UtilsMatches::isAtHome(const Data_v_match_master& match, qint64 nClubId, const QString& sClubDb)
{
    if (match.club_1_id != match.club_2_id)
        return match.club_1_id == nClubId;
    // Two clubs of different databases can have one id.
    const auto* full = as<const Data_match>(&match);
    return !full || full->club_1_db == sClubDb;
}

QString UtilsMatches::getOpponentName(const Data_v_match_master& match, bool bOwnScreen, bool bFullName)
{
    if (const auto* full = as<const Data_match>(&match); full && full->v_is_bye != 0)
        return GLocale::getLang(u"label_bye"_s);
    const Ref<Data_club>& visited = DataStorageOpponent::dataClub();
    const Ref<Data_club>& club = bOwnScreen || !visited ? DataStorage::dataClub() : visited;
    if (isAtHome(match, club->club_id, club->club_db))
        return bFullName ? match.v_club_2_name_full : match.club_2_name;
    return bFullName ? match.v_club_1_name_full : match.club_1_name;
}

Ref<Data_v_avatar> UtilsMatches::getDataAvatarOf(const Data_match& match, int nSide)
{
    Precondition::checkBool(nSide == 1 || nSide == 2);
    const bool isHome = nSide == 1;
    Ref<Data_v_avatar> logo = Data_v_avatar::createFromMatchData(match, isHome);
    logo->v_logo_type_id = isHome ? match.v_standard_logo_type_id_club1 : match.v_standard_logo_type_id_club2;
    return logo;
}

qint64 UtilsMatches::getCardDeadline(const Data_match& match)
{
    // The server counts the seconds that are left until the kick-off, so that a later moment is negative.
    const qint64 sinceKickOff = std::abs(qint64(DataStorage::dataConfigMatch()->dt_deadline_halftime_cards));
    return match.gmt_time + sinceKickOff / match.speedup();
}

bool UtilsMatches::bCanSetCard(const Data_match& match)
{
    // The match's row may have come before the deadline passed.
    return match.v_card_setting_possible != 0 && secondsLeft(getCardDeadline(match)) > 0;
}
