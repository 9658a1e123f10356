#pragma once

#include "views/torvel1on1/screens/challenges/GUITorvel1on1InfoContainer.h"

class Data_torvel_1on1_chain;
class GUIBoosterPack;
class GUIComboBox;
class GUIFlag;

// The cup's trophy with the flag of the team that the player backs, and what he wins with it.
class GUISpecialCupInfoContainer : public GUITorvel1on1InfoContainer {
public:
    explicit GUISpecialCupInfoContainer(Sprite* spParent)
        : GUITorvel1on1InfoContainer(spParent, Torvel1on1State::Cup, Torvel1on1Cups::Special)
    {}

    // Returns the team, a record with "country" and the id of its match, as in SpecialCup::countries().
    virtual Value pick() const = 0;
    // Shows the reward, and whatever there is to choose, while the calendar is open.
    virtual void showPick(bool bShow);
    // Shows how a cup ended that is looked back at.
    virtual void showOutcome() {}
    void offer(Way way) override;

protected:
    void build() override;
    void showCup(int nCup) override;
    // Shows the team. Must follow another pick.
    void showTeam();
    void showRewardText(const QString& sOpponent);
    // Shows a bonus in place of what any cup brings.
    void showBonus();
    static Value strong(const QString& sCcode);

    Ref<GUITextHtml> _txtRewardDescription;

private:
    void putTeamFlag();
    void showPack();

    int _nCup = 0;
    Ref<GUIText> _txtRewardInfo;
    Ref<GUIFlag> _flag;
    Ref<GUIBoosterPack> _pack;
};

// Lets the player choose his team for a new cup.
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
    int _nPick = -1;
    Ref<GUIComboBox> _cbCountry;
    Ref<GUIText> _txtNextGame;
};

// The panel of a cup for which a favourite team is chosen.
class GUISpecialCupFavCupInfoContainer : public GUISpecialCupInfoContainer {
public:
    using GUISpecialCupInfoContainer::GUISpecialCupInfoContainer;

    Value pick() const override;
    void showOutcome() override;

protected:
    void build() override;

private:
    static QString sOutcome(const Data_torvel_1on1_chain& chain);
};
