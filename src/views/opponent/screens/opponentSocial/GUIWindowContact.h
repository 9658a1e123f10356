#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "look/panels/GUI_KQ_Window.h"

class Data_account;
class GUITextInputBase;
class GUI_KQ_Button;
class GUI_KQ_Content;

// Lets the player confirm what he is about to do with another manager. A second after the gateway has done it, the
// window closes.
class GUIWindowContact : public GUI_KQ_Window {
public:
    explicit GUIWindowContact(const Ref<Data_account>& manager) : _manager(manager) {}

    // Whether the player has confirmed it. The gateway may not have answered yet.
    bool bHasSent() const { return _bHasSent; }

protected:
    void init() override;
    void build() override;

    // Return the language keys of the buttons.
    virtual QString sLocaYes() const = 0;
    virtual QString sLocaNo() const = 0;
    // Does what the player has confirmed. onSent() or onNotSent() must follow.
    virtual void send() = 0;
    void onSent();
    void onNotSent();
    // Tells the player that it is done.
    virtual void tellDone() = 0;
    // Shows a note above the buttons.
    void tell(const QString& sLocaTitle, const QString& sLocaText);

    // Returns the free height above the buttons.
    double nRoom() const;
    const Data_account& manager() const { return *_manager; }

private:
    void onYes();

    const Ref<Data_account> _manager;
    Ref<GUI_KQ_Button> _btnYes;
    Ref<GUI_KQ_Button> _btnNo;
    bool _bHasSent = false;
};

// Asks another manager to be the player's friend, in words that the player can change. They stand on a bright panel,
// and on a dark one while he edits them.
class GUIWindowFriendRequest : public GUIWindowContact {
public:
    using GUIWindowContact::GUIWindowContact;

protected:
    void constructed() override;
    void build() override;
    QString sLocaYes() const override { return u"label_send_caps"_s; }
    QString sLocaNo() const override { return u"label_cancel_caps"_s; }
    void send() override;
    void tellDone() override;

private:
    void edit();
    void showPanel();

    Ref<GUITextInputBase> _input;
    Ref<GUI_KQ_Content> _brightPanel;
    Ref<GUI_KQ_Content> _darkPanel;
    bool _bIsEditing = false;
};

// Ignores another manager, from whom the player then hears nothing any more.
class GUIWindowFriendIgnore : public GUIWindowContact {
public:
    using GUIWindowContact::GUIWindowContact;

protected:
    void constructed() override;
    void build() override;
    QString sLocaYes() const override { return u"label_yes_caps"_s; }
    QString sLocaNo() const override { return u"label_no_caps"_s; }
    void send() override;
    void tellDone() override;

private:
    PendingWrite _call;
};
