#pragma once

#include "views/torvel1on1/screens/challenges/GUITorvel1on1InfoContainer.h"

class Data_torvel_1on1_chain;
class GUIBoosterPack;
class GUIComboBox;
class GUIFlag;

// The panel at the left of the special cup. It has the trophy, with the flag of the team that the player backs, and the
// bonus that he gets if he wins the cup and this team its match.
class GUISpecialCupInfoContainer : public GUITorvel1on1InfoContainer {
public:
    explicit GUISpecialCupInfoContainer(Sprite* spParent)
        : GUITorvel1on1InfoContainer(spParent, Torvel1on1State::Cup, Torvel1on1Cups::Special)
    {}

    // Returns the team that the player backs, as in SpecialCup::countries().
    virtual Value pick() const = 0;
    // Shows the choice of a team in place of the description, or the description again. The bonus and the team's flag
    // appear with the choice, and stay.
    virtual void showPick(bool bShow);
    // Shows the bonus, and says how the last cup ended if it had one.
    virtual void showOutcome() { showBonus(); }
    void showWayOut(Way way) override;

protected:
    void build() override;
    void showTrophy(int nCup) override;
    // Shows the flag and the bonus of pick(). To be called after each change of it.
    void showTeam();
    // Says what must happen for the bonus. sOpponent is the country against which the team plays; empty if it is not
    // known yet. Without bCanWin the text says why there is none.
    void showRewardText(const QString& sOpponent, bool bCanWin = true);
    // Shows the bonus in place of the reward that all cups have, and tells of it in the description.
    void showBonus();
    // Puts the team's flag on the trophy, in place of its own, as soon as it has loaded. From now on it follows pick().
    void showFlag();
    // Returns the name of a team in bold letters; an undefined value for no team.
    static Value strong(const QString& sCcode);

    // The text beside the bonus: what must happen for it.
    Ref<GUITextHtml> _txtRewardDescription;

private:
    void putTeamFlag();
    // Shows the booster pack that is the bonus.
    void showPack();

    // The index of the cup whose trophy is shown.
    int _nCup = 0;
    // The note beside the button that leads back.
    Ref<GUIText> _txtRewardInfo;
    // Whether the trophy bears the team's flag.
    bool _bHasFlag = false;
    Ref<GUIFlag> _flag;
    Ref<GUIBoosterPack> _pack;
};

// The panel for a new cup, in which the player chooses his team.
class GUISpecialCupNewCupInfoContainer : public GUISpecialCupInfoContainer {
public:
    using GUISpecialCupInfoContainer::GUISpecialCupInfoContainer;

    Value pick() const override { return _countries.value(_nPick); }
    void showPick(bool bShow) override;

protected:
    void build() override;

private:
    void onCountry();

    QList<Value> _countries;
    // The index of the chosen team in _countries; -1 for none.
    int _nPick = -1;
    Ref<GUIComboBox> _cbCountry;
    Ref<GUIText> _txtNextGame;
};

// The panel for a cup that has begun, or is over, with the team that the player backs in it.
class GUISpecialCupFavCupInfoContainer : public GUISpecialCupInfoContainer {
public:
    using GUISpecialCupInfoContainer::GUISpecialCupInfoContainer;

    Value pick() const override;
    void showOutcome() override;

protected:
    void build() override;

private:
    // Returns the language key of the text that showOutcome() shows.
    static QString sOutcome(const Data_torvel_1on1_chain& chain);
};
