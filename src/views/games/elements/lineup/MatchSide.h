#pragma once

#include "game/records/DataFormation.h"
#include "game/records/DataMatch.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataTransfer.h"

// One of the two clubs of a match, with its line-up.
struct MatchSide {
    Ref<Data_match> match;
    bool bIsHome = true;
    // Whether the side is the player's own club. In another club's schedule it is false for both sides.
    bool bIsUser = false;
    // The line-up; nullptr while it is not known.
    Ref<Data_v_formation_stats> formation = nullptr;
    Ref<Data_formation_type> formationType = nullptr;
    // The footballers, whom the line-up names only by their ids.
    QList<Ref<Data_v_player_master>> players = {};
    // Those of the line-up who have left the club since. They are not among the players.
    QList<Ref<Data_transfer_history>> departed = {};
    // By how much coach, tactic and effort change the side; nullptr for all but the player's own club.
    Ref<Data_v_match_influence> influences = nullptr;

    qint64 nClubId() const { return bIsHome ? match->club_1_id : match->club_2_id; }
    const QString& sClubDb() const { return bIsHome ? match->club_1_db : match->club_2_db; }
    // Whether the match's row says that it has been played, and its end has passed on the clock.
    bool bIsOver() const;
    // Returns the footballer; nullptr for an empty place, and for one who has left the club since.
    Data_v_player_master* playerById(qint64 nPlayerId) const;
};
