#pragma once

#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/ui/elements/GUIElement.h"
#include "game/rules/Torvel1on1State.h"
#include "look/panels/GUI_KQ_Container.h"

class DecisionEvent;
class GUICheckBox;
class GUISpendStarsButton;
class GUI_KQ_Button;
class GUI_KQ_TextStepper;

// The form with the rules and the stake of a match. It has a button for each way to pay, which also sends the form.
class GUITorvel1on1Options : public GUIElement {
public:
    // Makes the form for the challenge of a club (bDirect), or for an opponent whom the game finds.
    GUITorvel1on1Options(Sprite* spParent, Torvel1on1State::Contest contest, bool bDirect);

    // Sets the club to challenge, a record of club_id, club_db and club_name. sObstacle is the language key of the
    // reason why it can't be challenged; empty if it can.
    void setOpponent(const Value& oClub, const QString& sObstacle);

protected:
    void build() override;

private:
    // Adds a light panel as wide as the form.
    KQSprite* addPanel(double y, double nHeight);
    Ref<GUICheckBox> addOption(double y, const QString& sName, const QString& sLocaLabel);
    void buildStrengths(double y);
    void buildStake(double y);
    // Returns the round of the running cup, counted from 0; 0 without a cup.
    int nRound() const;
    // Returns what the match costs one manager, in match points ("mp") and in stars ("stars").
    Value costs() const;
    // Returns what the player has to pay in "mp" or "stars". He may have ticked that he pays for both managers.
    int price(const QString& sType) const;
    // Whether the match is a round that must be played with a handicap.
    bool needsHandicap() const;

    // Shows the prices anew, and disables the buttons with which the player can't pay. With too few stars he can still
    // tap the one for stars, which then leads to the shop.
    void update();
    void onMatchPoints();
    void onStars(const DecisionEvent& event);
    void send(const QString& sPaymentType);
    void onRefused();
    // Notes whether the form is on its way, and tells the screen.
    void setSent(bool bIsSent);

    const Torvel1on1State::Contest _contest;
    const bool _bDirect;
    Value _oClub;
    QString _sObstacle;
    // The panel with a row for each rule.
    Ref<KQSprite> _spRules;
    double _nRowHeight = 0;
    Ref<GUICheckBox> _handicap;
    Ref<GUICheckBox> _overtime;
    Ref<GUICheckBox> _penalty;
    Ref<GUICheckBox> _prepay;
    // Chooses how strong the opponent shall be; nullptr where there is no choice.
    Ref<GUI_KQ_TextStepper> _strengths;
    // Names the stake, or says why nothing can be paid.
    Ref<GUIText> _txtStake;
    // The button that pays with match points; nullptr where the server does not take them.
    Ref<GUI_KQ_Button> _btnMatchPoints;
    Ref<GUISpendStarsButton> _btnStars;
    PendingWrite _sending;
    const ScreenBus _screenBus;
    // Whether the form was sent, until the new state takes it away or it was refused.
    bool _bIsSent = false;
};

// The panel with the form for a match whose opponent the game finds.
class GUITorvel1on1MatchAutomatic : public GUI_KQ_Container {
public:
    GUITorvel1on1MatchAutomatic(Sprite* spParent, Torvel1on1State::Contest contest)
        : GUI_KQ_Container(spParent),
          _contest(contest)
    {}

protected:
    void build() override;

private:
    const Torvel1on1State::Contest _contest;
};
