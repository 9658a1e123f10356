#pragma once

#include "frame/news/container/SimpleEventContainer.h"

class AmountBox;
class Data_torvel_1on1;
class DecisionEvent;
class GUILeagueAwardImage;
class GUISpendStarsButton;

// Tells that another manager challenges the player to a match: who plays, for what and by which rules. The player
// declines, or he accepts and pays in stars or match points. Some matches are paid for already.
class OneOnOneChallengedEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildHeader() override;
    void buildContent() override;

private:
    void addClubs();
    void addOptions();
    Ref<GUI_KQ_CheckBox> addOption(const QString& sLocaId, bool bIsSet, double x, double y);
    // Lets the player choose whether the match counts for his cup, or says at the box why it can't.
    void enableCupOption();
    void onCupNews();
    // Adds the two ways to pay. Each has a box beside its button: what the match costs in stars, and how many match
    // points the player has.
    void addPayment();
    void addWayToPay(AmountBox* box, GUI_KQ_Button* button);

    // Returns the id of the challenge.
    qint64 nChallenge() const;
    // Returns the challenge's match if the player has a cup for which it might count; nullptr otherwise.
    Ref<Data_torvel_1on1> cupMatch() const;
    // Whether the player wants the match to count for his cup.
    bool bIsForCup() const;
    // Returns the price in that currency: "stars", or "mp" for match points.
    qint64 price(const QString& sCurrency) const;

    void onCup();
    void onStars(const DecisionEvent& event);
    void onMatchPoints();
    void onAccept();
    void onDeny();
    // Accepts the match, and pays in that currency; an empty one is for a match that is paid for.
    void accept(const QString& sCurrency);
    void onAnswered();
    void onRefused();
    // Shows the prices, and which buttons the player can use now.
    void updateButtons();

    // What the match is played for.
    Ref<GUILeagueAwardImage> _award;
    Ref<GUI_KQ_CheckBox> _cbCup;
    // A match that must be paid for has the first two buttons, and any other one has _btnAccept in their place.
    Ref<GUISpendStarsButton> _btnStars;
    Ref<GUI_KQ_Button> _btnMatchPoints;
    Ref<AmountBox> _starsPrice;
    Ref<AmountBox> _matchPoints;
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
