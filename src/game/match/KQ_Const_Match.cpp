/*
 * Sorts event types and match types by comparing their texts with fixed lists. From the match type
 * come the two ends of the time for line-ups, both counted in seconds back from the kick-off.
 */
#include "game/match/KQ_Const_Match.h"

#include <algorithm>
#include <iterator>

namespace {

constexpr quint32 Minute = 60, Hour = 60 * Minute;

template <std::size_t N>
bool isAmong(const Literal (&texts)[N], const QString& text)
{
    return std::ranges::find(texts, text) != std::end(texts);
}

// Whether the match is a one-on-one that is played as soon as both managers are there.
bool isAdhoc(const QString& sMatchType)
{
    static constexpr Literal Types[] = {u"torvel-1on1", u"torvel-1on1-adhoc", u"tutorial-1on1-adhoc"};
    return isAmong(Types, sMatchType);
}

} // namespace

bool KQ_Const_Match::isGameStateEvent(const QString& sEventType)
{
    // For these types MatchEventParser sends GAME_STATE_CHANGED, ahead of the event's commentary.
    static constexpr Literal Types[] = {GAME_STATE_EVENT_KICKOFF1, GAME_STATE_EVENT_KICKOFF2,
                                        GAME_STATE_EVENT_KICKOFF3, GAME_STATE_EVENT_KICKOFF5,
                                        GAME_STATE_EVENT_HALFTIME, GAME_STATE_EVENT_INJ_1,
                                        GAME_STATE_EVENT_INJ_2,    GAME_STATE_EVENT_REG_END_OVERTIME,
                                        GAME_STATE_EVENT_PS_START, GAME_STATE_EVENT_END};
    return isAmong(Types, sEventType);
}

quint32 KQ_Const_Match::formationWindow(const QString& sMatchType)
{
    // This must stay larger than formationDeadline() for the same type, or line-ups could never be
    // set. One-on-ones have 420 - 60 = 360 seconds for it, national matches 14400 - 7200, which is
    // two hours.
    return isAdhoc(sMatchType) ? 7 * Minute : 4 * Hour;
}

quint32 KQ_Const_Match::formationDeadline(const QString& sMatchType)
{
    static constexpr Literal Cups[] = {u"torvel-cup", u"torvel-league", u"torvel-tournament", u"torvel-special"};
    if (isAdhoc(sMatchType))
        return Minute;
    if (isAmong(Cups, sMatchType))
        return 30 * Minute;
    // Unknown types end up here as well and get one hour.
    return sMatchType == u"national" ? 2 * Hour : Hour;
}
