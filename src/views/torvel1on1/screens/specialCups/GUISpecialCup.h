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
    void stepBack() override;

protected:
    void build() override;
    Ref<GUITorvel1on1InfoContainer> makeInfo() override;
    void closeStep() override;
    void onCupChosen(const ComponentMessageEvent& message) override;

private:
    // Shows the panel with the team of a cup that has begun (bWithTeam), or the one in which the player chooses a team.
    void chooseInfo(bool bWithTeam);
    // Whether the player has chosen the running cup's team on another phone, so that the panel shows another one.
    bool bShowsOtherTeam() const;
    GUISpecialCupInfoContainer* info() const;

    // Which of the two panels is shown, as for chooseInfo(). A cup that begins here keeps the panel in which the player
    // has chosen his team.
    bool _bWithTeam = false;
    // Whether a cup was running at the last news.
    bool _bIsRunning = false;
    // The index of the cup for which the player chooses a team.
    int _nCup = 0;
};
