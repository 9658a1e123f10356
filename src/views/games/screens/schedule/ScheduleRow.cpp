#include "views/games/screens/schedule/ScheduleRow.h"

#include "core/timer/RemoteServiceTime.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataMatch.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsAssets.h"
#include "game/rules/UtilsMatches.h"

namespace {

constexpr Rgb Gray = UtilsColor::COLOR_GRAY_DARK, Green = UtilsColor::COLOR_KQ_GREEN;
constexpr Rgb Won = 0x739A3F, Lost = 0xB04442, Drawn = 0x676767;

CellIconText text(const QString& sText, Rgb nColor) { return {.sText = sText, .nColor = nColor}; }

CellIconText score(const Value& home, const Value& away, Rgb nColor)
{
    return text(GLocale::getLang(u"label_gameresult"_s, Value::record({{u"0"_s, home}, {u"1"_s, away}})), nColor);
}

// Whether the match has kicked off, or will do so within that time. A match without a fixed time has not.
bool isDue(const Data_v_match_master& match, qint64 nSecondsBefore = 0)
{
    return match.gmt_time > 0 && secondsLeft(match.gmt_time - nSecondsBefore) <= 0;
}

// Whether the match is one of the youth team. All others are Data_match rows.
bool isYouthMatch(const Data_v_match_master& match) { return !as<const Data_match>(&match); }

bool isAtHome(const Data_v_match_master& match, const ScheduleClub& club)
{
    return UtilsMatches::isAtHome(match, club.nClubId, club.sClubDb);
}

// Returns the colour of the result. For the player's own club a victory is green and a defeat red. Draws, youth matches
// and the results of other clubs are grey.
Rgb resultColor(const Data_v_match_master& match, const ScheduleClub& club)
{
    if (isYouthMatch(match))
        return Gray;
    const qint64 nLead = (match.goals_1 - match.goals_2) * (isAtHome(match, club) ? 1 : -1);
    return !club.bIsUser || nLead == 0 ? Drawn : nLead > 0 ? Won : Lost;
}

CellIconText resultOf(const Data_v_match_master& match, const ScheduleClub& club)
{
    // A match of the first team; nullptr for a youth match.
    const auto* regular = as<const Data_match>(&match);
    if (regular && regular->v_is_bye)
        return text(UtilsMatches::getByeResult(*regular), Gray);
    if (match.played)
        return score(match.goals_1, match.goals_2, resultColor(match, club));
    // From the line-up's deadline on there are dashes, also while the match runs: its score is a matter of the live
    // ticker. A youth match has no deadline before the kick-off.
    const qint64 nSecondsBefore = regular ? match.v_formation_deadline : 0;
    if (isDue(match, nSecondsBefore))
        return score(u"-"_s, u"-"_s, Green);
    // Until the deadline the icon of the line-up stands here. It is green if the player has saved one for this match
    // alone.
    return {.sUrl = u"menu/ab_lineup.swf"_s, .nColor = regular && regular->v_has_individual_formation ? Green : Gray};
}

QString opponentOf(const Data_v_match_master& match, const ScheduleClub& club)
{
    const bool bFullName = !isYouthMatch(match);
    const QString sName = UtilsMatches::getOpponentName(match, club.bIsUser, bFullName);
    return sName.isEmpty() ? GLocale::getLang(u"label_club_deleted"_s) : sName;
}

// Whether the match runs now and can be followed in the live ticker. Youth matches can't, and a bye is never played.
bool isLive(const Data_v_match_master& match)
{
    const auto* regular = as<const Data_match>(&match);
    return regular && !regular->v_is_bye && !match.played && isDue(match);
}

} // namespace

qint64 scheduledAt(const Data_v_match_master& match)
{
    return match.gmt_time > 0 ? match.gmt_time : RemoteServiceTime::getInstance()->getTime();
}

ScheduleRow::operator Value() const
{
    return Value::record({{u"date"_s, date},
                          {u"icon"_s, icon},
                          {u"opponent"_s, opponent},
                          {u"result"_s, result},
                          {u"flag"_s, flag},
                          {u"data"_s, data}});
}

ScheduleRow scheduleRow(const Ref<Data_v_match_master>& match, const ScheduleClub& club)
{
    const bool bIsLive = isLive(*match);
    const Rgb nColor = bIsLive ? Green : Gray;
    return {
        .date = {.sText = match->gmt_time > 0 ? Conversion::stampToDateString(match->gmt_time, !Conversion::WithYear)
                                              : u"-"_s},
        .icon = {.sUrl = bIsLive ? u"menu/ab_live_ticker.swf"_s : UtilsAssets::getMatchTypeIcon(match->match_type),
                 .nColor = nColor},
        .opponent = {.sText = opponentOf(*match, club), .nColor = Gray},
        .result = resultOf(*match, club),
        .flag = {.sUrl = isAtHome(*match, club) ? u"menu/ab_home.swf"_s : u"icons/match_away.swf"_s, .nColor = nColor},
        .data = match};
}
