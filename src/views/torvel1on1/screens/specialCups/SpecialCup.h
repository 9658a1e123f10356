#pragma once

#include "runtime/base/Literal.h"
#include "runtime/value/Value.h"

class Data_boosterpack;

// The national teams' tournament that goes with the special cup, as the club's one-on-one state tells it.
struct SpecialCup {
    // The column with the id of a match, in its own row and in those of the countries that play it.
    static constexpr Literal MATCH_ID = u"torvel_1on1_special_cup_match_schedule_id";

    // Returns the tournament's rounds, each with its "matches".
    static QList<Value> rounds();
    // Returns the index of the round that is played, or comes next.
    static int currentRound();
    // Whether the final has kicked off, after which no cup can begin.
    static bool isOver();
    // Returns the index of the round in which the match is played, or of the current round if it is in none. Until the
    // player has begun his first cup, it is always the current round. That is meant.
    static int roundOf(qint64 nMatchId);
    // Returns the teams that take part. Each record has "country", the MATCH_ID of the team's next match, and
    // "is_available": whether the team can be backed in that match.
    static QList<Value> countries();
    // Returns the name of a country's team.
    static QString team(const QString& sCcode);
    // Returns the bonus for a cup that was won while the player backed the winner of this match; nullptr for none. nCup
    // is the cup's index among those from which the player chooses.
    static Ref<Data_boosterpack> reward(int nCup, qint64 nMatchId);
};
