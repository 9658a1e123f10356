#pragma once

#include "game/rules/UtilsMatches.h"

// What the mini ticker shows of a match at a moment.
struct GUIMiniTickerUpdateModel {
    // The home team's goals; "-" before the kick-off.
    QString sHomeGoals = u"-"_s;
    QString sAwayGoals = u"-"_s;
    // The match's clock. Without seconds it is a date and a time.
    KQ_Struct_MatchClock clock = {};
    // Minutes and seconds of the injury time, while it runs; they take the place of the status.
    QString sInjuryTime = {};
    QString sMatchState = {};
};
