#pragma once

#include "game/rules/UtilsMatches.h"

// The content of the mini ticker at a moment of a match.
struct GUIMiniTickerUpdateModel {
    // The home team's goals; "-" before the kick-off.
    QString sHomeGoals = u"-"_s;
    QString sAwayGoals = u"-"_s;
    // The match's clock. As long as the line-up can't be set yet, its sMin holds date and time.
    KQ_Struct_MatchClock clock = {};
    // Minutes and seconds of the injury time, while it runs. They are shown in place of sMatchState.
    QString sInjuryTime = {};
    // What the player reads about the state of the match, such as that it is half-time.
    QString sMatchState = {};
};
