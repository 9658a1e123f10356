#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Container.h"

class Data_friend_invitation_highscore;
class GameNotificationEventFriendInvitationHighscore;

// Shows what the player's invitations have brought him. It follows the news.
class GUITellAFriendExternalView : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

protected:
    void build() override;

private:
    void load();
    void onLoaded(const Ref<DataVect>& rows);
    void onNews(const GameNotificationEventFriendInvitationHighscore& event);
    void addTile(int nTile, double y, double h);
    void showCounters(const Data_friend_invitation_highscore& counted);

    // The numbers on the tiles, from top to bottom.
    std::vector<Ref<GUIText>> _counters;
    // The upper text in the first tile: how many invitations were sent.
    Ref<GUIText> _txtSent;
    PanelRead _read{this};
};
