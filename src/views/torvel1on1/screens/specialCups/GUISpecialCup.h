#pragma once

#include "views/torvel1on1/screens/challenges/GUITorvel1on1Cup.h"

class GUISpecialCupInfoContainer;

// The special cup. Before the first round the player backs a national team. If he wins the cup, and the team its next
// match, he gets a bonus. The panel at the left tells of the cup and the team. Beside it one step follows the other:
// the choice of a cup, the calendar of the national teams, the choice of an opponent, the match.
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
    // Shows one of the two panels for the left side. With bWithTeam it names the team of a cup that has begun, else it
    // lets the player choose one.
    void chooseInfo(bool bWithTeam);
    GUISpecialCupInfoContainer* info() const;

    // Which of the two panels is shown, as for chooseInfo().
    bool _bWithTeam = false;
};
