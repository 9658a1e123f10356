#pragma once

#include "frame/news/container/SimpleEventContainer.h"

class Data_torvel_1on1;
class DecisionEvent;
class GUILeagueAwardImage;
class GUISpendStarsButton;

// Tells that another manager challenges the player to a match: who plays, for what and how. The player accepts the
// match, and pays if it is not paid for, or denies it.
class OneOnOneChallengedEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;

private:
    void addClubs();
    void addOptions();
    Ref<GUI_KQ_CheckBox> addOption(const QString& sLocaId, bool bIsSet, double x, double y);
    void addCupOption(GUI_KQ_CheckBox* box);
    void addPayment();

    // Returns the challenge of that id while it can also count for the player's cup; nullptr otherwise.
    static Ref<Data_torvel_1on1> cupMatch(qint64 nId);
    bool bIsForCup() const;
    // Returns what the match costs in "stars" or "mp".
    qint64 costs(const QString& sType) const;

    void onCup();
    void onStars(const DecisionEvent& event);
    void onMatchPoints();
    void onAccept();
    void onDeny();
    void pay(const QString& sType);
    void onDone();
    void onRefused();
    // Shows what the player can do now.
    void update();

    Ref<GUILeagueAwardImage> _award;
    Ref<GUI_KQ_CheckBox> _cbCup;
    // The buttons for the ways to pay; nullptr for one that the challenge doesn't have.
    Ref<GUISpendStarsButton> _btnStars;
    Ref<GUI_KQ_Button> _btnMatchPoints;
    Ref<GUI_KQ_Button> _btnAccept;
    Ref<GUI_KQ_Button> _btnDeny;
    PendingWrite _answering;
    bool _bIsAnswered = false;
};

// Tells how a challenge was answered. The logo leads to the other club.
class OneOnOneAcceptedRejectedEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildHeader() override;
};
