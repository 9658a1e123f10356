#pragma once

#include "game/gateway/FriendsGateway.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/PanelRead.h"

class Data_buddylist;

// One of the lists of managers (Contacts): the player's friends, those who want to be his friends, or those whom he has
// asked. It is read anew when there are news of them.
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
