#pragma once

#include "game/rules/Torvel1on1Cups.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1Adhoc.h"

class GUITorvel1on1MatchChain;

// A cup: the player chooses one and goes through its rounds, which lie above the columns. Each is a match against
// another manager.
class GUITorvel1on1Cup : public GUITorvel1on1Adhoc {
public:
    explicit GUITorvel1on1Cup(Sprite* spParent, Torvel1on1Cups::Kind kind = Torvel1on1Cups::Standard);

    void showState() override;
    void showPreviousMatch() override;

protected:
    void build() override;
    double nTop() const override;

    // Goes on when a cup was chosen, or has begun.
    virtual void onCupChosen(const ComponentMessageEvent& message);
    // Shows the rounds of the running cup, or of the one before it.
    void showRounds(bool bPrevious = false);

private:
    const Torvel1on1Cups::Kind _kind;
    Ref<GUITorvel1on1MatchChain> _chain;
    bool _bHasPlayed = false;
};
