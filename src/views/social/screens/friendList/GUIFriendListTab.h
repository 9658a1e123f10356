#pragma once

#include "game/gateway/FriendsGateway.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/PanelRead.h"

class Data_buddylist;

// Lists one kind of managers. It follows what the server tells of them.
class GUIFriendListTab : public GUIDatagridContainer {
public:
    GUIFriendListTab(Sprite* spParent, Contacts kind) : GUIDatagridContainer(spParent), _kind(kind) {}

protected:
    void init() override;
    void build() override;

private:
    void load();
    void onList(const Ref<DataVect>& rows);
    Value rowOf(const Ref<Data_buddylist>& whole) const;

    const Contacts _kind;
    PanelRead _read{this};
};
