#pragma once

#include "game/calls/Buddylist.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/PanelRead.h"

class Data_buddylist;

// One kind of managers. It follows what the server tells of them.
class GUIFriendListTab : public GUIDatagridContainer {
public:
    GUIFriendListTab(Sprite* spParent, Buddylist::Kind kind) : GUIDatagridContainer(spParent), _kind(kind) {}

protected:
    void init() override;
    void build() override;

private:
    void load();
    void onList(const Ref<DataVect>& rows);
    Value rowOf(const Ref<Data_buddylist>& whole) const;

    const Buddylist::Kind _kind;
    PanelRead _read{this};
};
