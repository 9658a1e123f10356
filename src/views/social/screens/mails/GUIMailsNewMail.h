#pragma once

#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingRead.h"
#include "look/panels/GUIInfoContainer.h"

class Data_buddylist;
class GUIComboSearchAccount;
class GUIContextMailFriends;
class GUIInputField;
class GUITooltip;
class GUI_KQ_Button;

// The form in which the player writes a mail. MailDraft keeps the mail, also when he leaves, and sends it.
class GUIMailsNewMail : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Shows the mail of MailDraft, as after a tap on "answer" elsewhere. If it has no recipient yet, the name that the
    // player is typing stays.
    void showDraft();
    // Whether the player has begun nothing here, not even to look for somebody.
    bool bIsEmpty() const;

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIInputField> addInput(const QString& sName, const QRectF& place, bool bMultiline);
    // Marks the field once the player has left it with too short a text.
    void markIfShort(GUIInputField* input);
    void buildRecipient(double y, double w);

    // Shows subject and text of the draft. With a new recipient the player may go on with a mail that he began before.
    void showTexts();
    void loadFriends();
    void onFriendsRead(const Ref<DataVect>& rows);
    void onFriendsButton();
    void onFriendChosen();
    void onRecipientFound();
    void onRecipientRemoved();
    void onTyped();
    void onSend();
    // Lets the player type unless the mail is on its way, and send it once subject and message are there. Until then the
    // button's tooltip says what is missing.
    void updateControls();
    void onRefused();

    Ref<GUIComboSearchAccount> _recipient;
    Ref<GUI_KQ_Button> _btnFriends;
    Ref<GUIContextMailFriends> _friendsBubble;
    Ref<GUIInputField> _header;
    Ref<GUIInputField> _body;
    Ref<GUI_KQ_Button> _btnSend;
    Ref<GUITooltip> _error;
    QList<Ref<Data_buddylist>> _friends;
    PendingRead _friendsRead;
    ScreenBus _bus;
};
