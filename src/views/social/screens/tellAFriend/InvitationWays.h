#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "look/panels/GUI_KQ_Content.h"

class GUIUserInputField;
class GUI_KQ_Button;

// A way to invite somebody. ElementEvent::RETURN_EVENT asks for the other one.
class GUIInvitationWay : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

protected:
    static constexpr double Edge = 16;

    // Builds a text above, and below two buttons: that of this way, and one that leads to the other.
    void buildWay(const QString& sLocaText, const QString& sLocaAction, const QString& sLocaOther);
    virtual void onAction() = 0;
    // Returns the top of the content, below the text.
    double yContent() const { return _yContent; }
    const Ref<GUI_KQ_Button>& btnAction() const { return _btnAction; }

private:
    void onOther();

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
    void check();
    void onSent(const QString& sName, const QString& sAddress);
    void onNotSent();

    Ref<GUIUserInputField> _name;
    Ref<GUIUserInputField> _address;
    PendingWrite _call;
};

// Invites by a link of the player's own, which he sends himself.
class GUITellAFriendNewInvitationWeblinkContent : public GUIInvitationWay {
public:
    using GUIInvitationWay::GUIInvitationWay;

protected:
    void build() override;
    void onAction() override;
};
