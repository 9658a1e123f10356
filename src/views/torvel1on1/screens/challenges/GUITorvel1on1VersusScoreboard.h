#pragma once

#include "elements/scoreBoard/GUIVersusScoreMatches.h"
#include "game/rules/Torvel1on1State.h"

class MatchFollow;

// Shows both clubs of a one-on-one and how it stands, from the search for an opponent to the end of the match.
class GUITorvel1on1VersusScoreboard : public GUIVersusScoreMatches {
public:
    explicit GUITorvel1on1VersusScoreboard(Sprite* spParent);

    // Shows what is going on: for the side Adhoc in the single match, for Cup in the cup. With bPrevious it shows the
    // last match of that side.
    void showState(Torvel1on1State::Side side, bool bPrevious = false);

private:
    // Shows a challenge that waits for an answer, or a search.
    void showWaiting(const Torvel1on1State& state, Torvel1on1State::Side side);
    void onStarted();

    const Ref<MatchFollow> _follow;
};
