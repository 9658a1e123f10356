#pragma once

#include "runtime/base/Literal.h"
#include "runtime/value/Value.h"

class Data_boosterpack;

// The national teams' tournament that goes with the special cup, as the club's one-on-one state tells it.
struct SpecialCup {
    // The column of an id that stands in each match, and in the country that can be backed there.
    static constexpr Literal MATCH_ID = u"torvel_1on1_special_cup_match_schedule_id";

    // Returns the rounds, each with its "matches".
    static QList<Value> rounds();
    static int currentRound();
    // Whether the last round has begun.
    static bool isOver();
    // Returns the round of the match, or the current one, which also counts for a player who has never played the cup.
    static int roundOf(qint64 nMatchId);
    static QList<Value> countries();
    static QString team(const QString& sCcode);
    // Returns what a cup wins together with the team in that match.
    static Ref<Data_boosterpack> reward(int nCup, qint64 nMatchId);
};
