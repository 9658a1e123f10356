#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_buddylist;
class GUI_KQ_DataGrid;

// The bubble in which the player chooses the friend to whom his mail shall go. Then comes ElementEvent::SELECT_EVENT.
class GUIContextMailFriends : public GUIContextContainer {
public:
    GUIContextMailFriends(GUIElement* element, const QList<Ref<Data_buddylist>>& friends);

    Ref<Data_buddylist> selectedFriend() const;

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    void onRow();

    const QList<Ref<Data_buddylist>> _friends;
    Ref<GUI_KQ_DataGrid> _grid;
};
