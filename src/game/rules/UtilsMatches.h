#pragma once

#include "runtime/value/Value.h"

class Data_match;
class Data_v_avatar;
class Data_v_match_master;

// A score to which goals are added while a match runs.
struct KQ_Struct_MatchResult {
    int nHomeGoals = 0;
    int nAwayGoals = 0;

    void reset() { *this = {}; }
    // Adds a goal. Side 0 is the home side.
    void addGoal(int nSide) { ++(nSide == 0 ? nHomeGoals : nAwayGoals); }
    Value asArray() const { return Value::list({nHomeGoals, nAwayGoals}); }
    QString toString() const;
};

// A match clock as its displays show it. Only long countdowns before the kick-off have hours.
struct KQ_Struct_MatchClock {
    QString sHrs;
    QString sMin;
    QString sSec;
    // The colour of the digits: that of the display, or red.
    int nColor = 0;
};

// Rules about one match.
class UtilsMatches {
public:
    static bool bIsUserMatch(const Data_match& match) { return getUserPosAtMatch(match) > 0; }
    // Returns 1 when the own club plays at home, 2 away, -1 when it does not take part.
    static int getUserPosAtMatch(const Data_match& match);
    // Returns the winning club with "club_id", "club_db" and "pos" (1 home, 2 away). The value is null for a draw, and
    // without a match.
    static Value getWinnerOfMatch(const Data_match* match);
    static bool isTorvelMatch(const Data_v_match_master& match);

    // Returns a time as a clock shows it: "07:30".
    static QString getPlaytime(int nMinutes, int nSeconds);
    static QString getPlayMinute(int nMinutes, bool bLeadingZero = true) { return convertTime(nMinutes, bLeadingZero); }
    // Returns one number of such a clock. A leading zero gives it two digits at least.
    static QString convertTime(int nCount, bool bLeadingZero = true);

    // Returns the result of a match without an opponent.
    static QString getByeResult(const Data_match& match);
    // Whether the club plays at home. It must be one of the two.
    static bool isAtHome(const Data_v_match_master& match, qint64 nClubId, const QString& sClubDb);
    // Returns the name of the own club's opponent. Without bOwnScreen it is the opponent of the club that the player
    // visits.
    static QString getOpponentName(const Data_v_match_master& match, bool bOwnScreen = true, bool bFullName = false);
    // Returns the logo of side 1 or 2, with the id of its design.
    static Ref<Data_v_avatar> getDataAvatarOf(const Data_match& match, int nSide);

    // Returns the time stamp until which half-time cards can be played.
    static qint64 getCardDeadline(const Data_match& match);
    static bool bCanSetCard(const Data_match& match);
};
