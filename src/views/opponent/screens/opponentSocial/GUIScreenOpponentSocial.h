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
    Ref<GUIClubPicker> buildPicker(KQSprite* parent, const QRectF& place, double nButtonPart = 0);
    Ref<GUI_KQ_Button> buildButton(KQSprite* parent, const QRectF& place, const QString& sName,
                                   void (GUIScreenOpponentSocial::*onClick)() = nullptr);
    void buildManager();
    void buildChallenge();

    void loadClubs();
    void onClubs(const Ref<DataVect>& rows);
    // Asks whether the next club can be challenged. addAnswer() goes on with the one after it.
    void askNextClub();
    void addAnswer(bool bIsFree);
    void onClubState(const Ref<DataVect>& rows);
    void onNoClubState() { addAnswer(false); }
    void loadSharedFriends();
    void onSharedFriends(const Ref<DataVect>& rows);
    // Asks how the two managers stand to each other now.
    void loadRelation();
    void onRelation(const Ref<DataVect>& rows);
    void showManager();

    void onVisit(const Event& event);
    void onMail();
    void onAddFriend();
    void onIgnore();
    void followWindow(const Ref<GUIWindowContact>& window);
    void onOneOnOne();
    void onClubChosen();
    void challenge(const Ref<Data_account_club>& club);

    // The manager and his club; nullptr if they are unknown. They are held here, since the stores may forget them while
    // an answer is on its way.
    Ref<Data_account> _manager;
    Ref<Data_club> _visited;
    Ref<GUIManagerProfile> _profile;
    Ref<GUI_KQ_Button> _btnMail;
    Ref<GUI_KQ_Button> _btnAddFriend;
    Ref<GUI_KQ_Button> _btnIgnore;
    Ref<GUI_KQ_Button> _btnOneOnOne;
    Ref<GUI_KQ_Button> _btnFriendly;
    // The manager's clubs.
    Ref<GUIClubPicker> _clubs;
    Ref<GUIClubPicker> _sharedFriends;
    Ref<GUIContextTopmanagerClubSelector> _selector;

    // Whether each of the manager's clubs can be challenged; empty as long as that is not known.
    QList<bool> _aFree;
    // The answers of a reading that is under way. Until it is complete, those of the one before hold.
    QList<bool> _aAnswers;
    PanelRead _clubsRead;
    PanelRead _sharedFriendsRead;
    PendingRead _clubStateRead;
    PendingRead _relationRead;
};
