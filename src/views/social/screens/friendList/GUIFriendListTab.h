#pragma once

#include "game/gateway/FriendsGateway.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/PanelRead.h"

class Data_buddylist;

// Lists the player's friends, the managers who want to be one, or those whom he has asked, and follows their news.
class GUIFriendListTab : public GUIDatagridContainer {
public:
    GUIFriendListTab(Sprite* spParent, Contacts kind) : GUIDatagridContainer(spParent), _kind(kind) {}

protected:
    void init() override;
    void build() override;

private:
    void load();
    void onList(const Ref<DataVect>& rows);
    Value rowOf(const Ref<Data_buddylist>& record) const;

    const Contacts _kind;
    PanelRead _read{this};
};
