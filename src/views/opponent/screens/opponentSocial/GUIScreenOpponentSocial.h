#pragma once

#include "core/remoteservice/PendingRead.h"
#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Screen.h"

class Data_account;
class Data_account_club;
class Data_club;
class GUIClubPicker;
class GUIWindowContact;
class GUIContextTopmanagerClubSelector;
class GUIManagerProfile;
class GUI_KQ_Button;
class GUI_KQ_Container;

// The manager behind a visited club: his other clubs, the friends that he shares with the player, and what the player
// can do with him.
class GUIScreenOpponentSocial : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void arrive(const Value& args) override;
    void build() override;

private:
    Ref<GUI_KQ_Container> buildPanel(double x, double w, const QString& sLocaTitle);
    Ref<GUIClubPicker> buildPicker(KQSprite* parent, const QRectF& place);
    Ref<GUI_KQ_Button> buildButton(KQSprite* parent, const QRectF& place, const QString& sName,
                                   void (GUIScreenOpponentSocial::*onClick)() = nullptr);
    void buildManager();
    void buildChallenge();

    void loadClubs();
    void onClubs(const Ref<DataVect>& rows);
    // Asks for each of the clubs, one after the other, whether it can be challenged.
    void askNextClub();
    void addAnswer(bool bIsFree);
    void onFree(const Ref<DataVect>& rows);
    void onNotFree() { addAnswer(false); }
    void loadContacts();
    void onContacts(const Ref<DataVect>& rows);
    // Asks how the two managers stand to each other now.
    void loadRelation();
    void onRelation(const Ref<DataVect>& rows);
    void showManager();

    void onVisit(const Event& event);
    void onMail();
    void onAddFriend();
    void onIgnore();
    void openWindow(const Ref<GUIWindowContact>& window);
    void onOneOnOne();
    void onChosen();
    void challenge(const Ref<Data_account_club>& club);

    // The manager and his club; nullptr where nobody knows them. They are held here, since the stores may forget them
    // while an answer is on its way.
    Ref<Data_account> _manager;
    Ref<Data_club> _visited;
    Ref<GUIManagerProfile> _profile;
    Ref<GUI_KQ_Button> _btnMail;
    Ref<GUI_KQ_Button> _btnAddFriend;
    Ref<GUI_KQ_Button> _btnIgnore;
    Ref<GUI_KQ_Button> _btnOneOnOne;
    Ref<GUI_KQ_Button> _btnFriendly;
    Ref<GUIClubPicker> _clubs;
    Ref<GUIClubPicker> _contacts;
    Ref<GUIContextTopmanagerClubSelector> _selector;

    // Whether each of the manager's clubs can be challenged, as far as the gateway has answered.
    QList<bool> _aFree;
    PanelRead _clubsRead;
    PanelRead _contactsRead;
    PendingRead _freeRead;
    PendingRead _relationRead;
};
