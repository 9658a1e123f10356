#pragma once

#include "views/torvel1on1/screens/challenges/GUITorvel1on1Cup.h"

class GUISpecialCupInfoContainer;

// The special cup: before its first round the player backs a national team, whose next match decides what else he wins.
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
    // Shows the team of the cup that is played or looked back at, or the choice of one.
    void showInfoFor(bool bWithTeam);
    GUISpecialCupInfoContainer* info() const;

    bool _bWithTeam = false;
};
