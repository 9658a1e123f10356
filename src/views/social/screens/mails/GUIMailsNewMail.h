#pragma once

#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingRead.h"
#include "look/panels/GUIInfoContainer.h"

class Data_buddylist;
class GUIComboSearchAccount;
class GUIContextMailFriends;
class GUIInputField;
class GUI_KQ_Button;

// Writes the mail that is in the MailDraft.
class GUIMailsNewMail : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Shows what others have put into the draft.
    void showDraft();

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIInputField> addInput(const QString& sName, const QRectF& place, bool bMultiline);
    void buildRecipient(double y, double w);

    void showTexts();
    void loadFriends();
    void onFriends(const Ref<DataVect>& rows);
    void onFriendsButton();
    void onFriend();
    void onFound();
    void onDeselected();
    void onTyped();
    void onSend();
    // Checks whether everything is there, and says what is missing.
    void check();

    Ref<GUIComboSearchAccount> _recipient;
    Ref<GUI_KQ_Button> _btnFriends;
    Ref<GUIContextMailFriends> _bubble;
    Ref<GUIInputField> _header;
    Ref<GUIInputField> _body;
    Ref<GUI_KQ_Button> _btnSend;
    QList<Ref<Data_buddylist>> _friends;
    PendingRead _friendsRead;
    ScreenBus _bus;
};
