#pragma once

#include "game/rules/Torvel1on1Cups.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1Adhoc.h"

class GUITorvel1on1MatchChain;

// A cup: the player chooses one and plays its rounds, each a match against another manager. The rounds stand in a line
// at the top. Below it are the panel at the left and the steps at the right that a single match has as well.
class GUITorvel1on1Cup : public GUITorvel1on1Adhoc {
public:
    explicit GUITorvel1on1Cup(Sprite* spParent, Torvel1on1Cups::Kind kind = Torvel1on1Cups::Standard);

    // Opens the step that belongs to the present state: the choice of a cup, that of an opponent, or the match.
    void showState() override;
    void showPreviousMatch() override;

protected:
    void build() override;
    double nTop() const override;

    // Opens the step after the choice of a cup. A standard one has begun by then.
    virtual void onCupChosen(const ComponentMessageEvent& message);
    // Shows the rounds of the running cup. If none is running, it shows those of the next cup, or with bPrevious those
    // of the last one.
    void showRounds(bool bPrevious = false);
    // Shows the trophy of the last cup in the panel at the left, which begins with that of the next one.
    void showLastTrophy();

private:
    const Torvel1on1Cups::Kind _kind;
    // The line with the rounds. The gateway calls a cup a chain.
    Ref<GUITorvel1on1MatchChain> _chain;
    // Whether a cup was running since this page was opened.
    bool _bHasPlayed = false;
};
