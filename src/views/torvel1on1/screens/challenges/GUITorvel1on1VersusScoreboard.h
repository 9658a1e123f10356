#pragma once

#include "elements/scoreBoard/GUIVersusScoreMatches.h"
#include "game/rules/Torvel1on1State.h"

class MatchFollow;

// Shows who plays whom, and how far that is: from the search for an opponent to the end of the match.
class GUITorvel1on1VersusScoreboard : public GUIVersusScoreMatches {
public:
    explicit GUITorvel1on1VersusScoreboard(Sprite* spParent);

    // Shows what runs on that side, or what was played there last.
    void showState(Torvel1on1State::Side side, bool bPrevious = false);

private:
    void showWaiting(const Torvel1on1State& state, Torvel1on1State::Side side);
    void onStarted();

    const Ref<MatchFollow> _follow;
};
