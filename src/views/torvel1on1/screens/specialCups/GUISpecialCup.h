#pragma once

#include "views/torvel1on1/screens/challenges/GUITorvel1on1Cup.h"

class GUISpecialCupInfoContainer;

// The special cup. Before its first round the player backs a national team, and if that wins its next match, he gets
// more for the cup.
class GUISpecialCup : public GUITorvel1on1Cup {
public:
    explicit GUISpecialCup(Sprite* spParent) : GUITorvel1on1Cup(spParent, Torvel1on1Cups::Special) {}

    void showState() override;
    void showPreviousMatch() override;

protected:
    void build() override;
    Ref<GUITorvel1on1InfoContainer> makeInfo() override;
    void closeStep() override;
    void onCupChosen(const ComponentMessageEvent& message) override;

private:
    // Makes the panel at the left anew if it is of the other kind: with the team of a cup that is played or looked back
    // at, or with a list from which the player chooses one.
    void showInfoFor(bool bWithTeam);
    GUISpecialCupInfoContainer* info() const;

    // Whether the panel at the left has a team.
    bool _bWithTeam = false;
};
