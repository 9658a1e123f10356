/*
 * Tells whether a side's match is over, and finds a footballer by his id.
 */
#include "views/games/elements/lineup/MatchSide.h"

#include "game/rules/SecondsLeft.h"

bool MatchSide::bIsOver() const { return match->played && !match->v_is_running && secondsLeft(match->v_endtime) < 0; }

Data_v_player_master* MatchSide::playerById(qint64 nPlayerId) const
{
    // An entry of the list may be null, so it is tested before its id is read.
    const auto found =
        std::ranges::find_if(players, [&](const auto& player) { return player && player->id() == nPlayerId; });
    return nPlayerId == 0 || found == players.end() ? nullptr : found->get();
}
