#include "game/rules/MatchLinks.h"

#include "game/records/DataMatch.h"
#include "game/rules/Navigation.h"
#include "game/rules/Ownership.h"
#include "game/rules/UtilsMatches.h"

void MatchLinks::visit(qint64 nClubId, const QString& sClubDb)
{
    if (nClubId > 0 && !isOwnClub(nClubId, sClubDb))
        Navigation::current().goToOpponent(ClubVisit{nClubId, sClubDb});
}

void MatchLinks::challenge(qint64 nClubId, const QString& sClubDb, const QString& sClubName)
{
    Navigation::current().goToUser(
        UtilsViewScreen::getScreenClass(u"torvel1on1"_s, u"challenges"_s),
        Value::record({{u"club_id"_s, nClubId}, {u"club_db"_s, sClubDb}, {u"club_name"_s, sClubName}}));
}

void MatchLinks::open(const Data_match& match, Part part)
{
    if (part == HOME)
        return visit(match.club_1_id, match.club_1_db);
    if (part == AWAY)
        return visit(match.club_2_id, match.club_2_db);
    if (!match.played || match.v_is_bye)
        return;
    const bool bIsOwn = UtilsMatches::bIsUserMatch(match);
    Value wish = bIsOwn ? Value::record() : ClubVisit{match.club_1_id, match.club_1_db};
    wish.set(u"match_id"_s, match.match_id);
    wish.set(u"gmt_time"_s, match.gmt_time);
    if (bIsOwn)
        return Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"schedule"_s), wish);
    constexpr bool ComesBackHere = true;
    Navigation::current().goToOpponent(wish, ComesBackHere,
                                       UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentGames"_s));
}

void MatchLinks::openAt(const Data_match& match, double x, double nResultWidth)
{
    open(match, x < -nResultWidth / 2 ? HOME : x > nResultWidth / 2 ? AWAY : RESULT);
}
