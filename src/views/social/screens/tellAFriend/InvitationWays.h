#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIUserInputField;
class GUI_KQ_Button;

// The page of one way to invite somebody. ElementEvent::RETURN_EVENT tells that the player wants the other way.
class GUIInvitationWay : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

protected:
    static constexpr double Edge = 16;

    // Builds a text at the top and two buttons at the bottom. The right one invites in this way, the left one leads to
    // the other way.
    void buildWay(const QString& sLocaText, const QString& sLocaAction, const QString& sLocaOther);
    // Called for a tap on the button that invites.
    virtual void onAction() = 0;
    // Returns the top of the content, below the text.
    double yContent() const { return _yContent; }
    const Ref<GUI_KQ_Button>& btnAction() const { return _btnAction; }

private:
    void askForOtherWay();

    double _yContent = 0;
    Ref<GUI_KQ_Button> _btnAction;
};

// Invites by an e-mail that the game writes to the friend.
class GUITellAFriendNewInvitationEmailContent : public GUIInvitationWay {
public:
    using GUIInvitationWay::GUIInvitationWay;

protected:
    void build() override;
    void onAction() override;

private:
    Ref<GUIUserInputField> addInput(const QString& sName, const QString& sLocaLabel, double y);
    void onTyped();
    void updateButton();
    void showDraft();
    void onSent();

    Ref<GUIUserInputField> _name;
    Ref<GUIUserInputField> _address;
};

// Invites by a link of the player's own, which he sends himself.
class GUITellAFriendNewInvitationWeblinkContent : public GUIInvitationWay {
public:
    using GUIInvitationWay::GUIInvitationWay;

protected:
    void build() override;
    void onAction() override;
};
