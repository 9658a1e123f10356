#pragma once

#include "elements/scoreBoard/GUIVersusScoreMatches.h"
#include "game/rules/Torvel1on1State.h"

class MatchFollow;

// Shows both clubs of a one-on-one and how it stands, from the search for an opponent to the end of the match. A bare
// one belongs to a panel of the introduction. There the own club stands at the left until there is a match.
class GUITorvel1on1VersusScoreboard : public GUIVersusScoreMatches {
public:
    explicit GUITorvel1on1VersusScoreboard(Sprite* spParent);

    // Shows what is going on in the single match or in the cup. With bPrevious it shows the last match there.
    void showState(Torvel1on1State::Contest contest, bool bPrevious = false);

private:
    // Show a challenge that waits for an answer, or a search.
    void showWaiting(const Torvel1on1State& state, Torvel1on1State::Contest contest);
    void showOwnClub(const QString& sRival, bool bAtRight);
    void onStarted();

    const Ref<MatchFollow> _follow;
};
