#pragma once

#include "runtime/base/Literal.h"

// The phases of a match, their lengths, and the events that lead from one to the next.
//
// The server counts the phases down: a later one has the smaller number.
struct KQ_Const_Match {
    // The match has no kick-off time yet.
    static constexpr int STATE_TBA = 100;
    // Line-ups can't be set yet.
    static constexpr int STATE_FUTURE = 50;
    // Line-ups can be set.
    static constexpr int STATE_PREPARING = 20;
    // The deadline for line-ups has passed.
    static constexpr int STATE_PRE_KICKOFF = 15;
    static constexpr int STATE_1ST_HALF = 10;
    static constexpr int STATE_1ST_HALF_INJ = 9;
    static constexpr int STATE_HALFTIME = 8;
    static constexpr int STATE_2ND_HALF = 7;
    static constexpr int STATE_2ND_HALF_INJ = 6;
    // The match is over, and was decided in regular time. OVER_OT and OVER_PT stand for overtime and for the shoot-out.
    static constexpr int STATE_OVER_REG = 5;
    static constexpr int STATE_OVERTIME_WARMUP = 4;
    static constexpr int STATE_OVERTIME = 3;
    static constexpr int STATE_OVER_OT = 2;
    static constexpr int STATE_PENALTY = 1;
    static constexpr int STATE_OVER_PT = 0;
    // The match is over, however it was decided.
    static constexpr int STATE_OVER = -1;
    // The result is settled, a minute after the end.
    static constexpr int STATE_FINALIZED = -2;

    // The playing time, in minutes and in seconds.
    static constexpr int HALF_LENGTH_MIN = 45;
    static constexpr int HALF_LENGTH_SEC = HALF_LENGTH_MIN * 60;
    static constexpr int HALFTIME_LENGTH_SEC = 15 * 60;
    static constexpr int REGULAR_END_MIN = 90;
    static constexpr int OVERTIME_WARMUP_SEC = 5 * 60;
    static constexpr int OVERTIME_LENGTH_SEC = 30 * 60;
    static constexpr int OVERTIME_END_MIN = 120;

    // The kick-offs of both halves and of the overtime. KICKOFF5 means the same as KICKOFF1.
    static constexpr Literal GAME_STATE_EVENT_KICKOFF1 = u"kickoff1";
    static constexpr Literal GAME_STATE_EVENT_KICKOFF2 = u"kickoff2";
    static constexpr Literal GAME_STATE_EVENT_KICKOFF3 = u"kickoff3";
    static constexpr Literal GAME_STATE_EVENT_KICKOFF5 = u"kickoff5";
    static constexpr Literal GAME_STATE_EVENT_HALFTIME = u"halftime";
    static constexpr Literal GAME_STATE_EVENT_INJ_1 = u"inj_1st_half";
    static constexpr Literal GAME_STATE_EVENT_INJ_2 = u"inj_2nd_half";
    static constexpr Literal GAME_STATE_EVENT_REG_END_OVERTIME = u"end_regular_overtime";
    static constexpr Literal GAME_STATE_EVENT_PS_START = u"penalty_shooting_start";
    static constexpr Literal GAME_STATE_EVENT_END = u"end";
    static bool isGameStateEvent(const QString& sEventType);

    // Returns how many seconds before the kick-off line-ups can be set for the first time.
    static quint32 formationWindow(const QString& sMatchType);
    // Returns how many seconds before the kick-off line-ups can be set for the last time.
    static quint32 formationDeadline(const QString& sMatchType);
};
