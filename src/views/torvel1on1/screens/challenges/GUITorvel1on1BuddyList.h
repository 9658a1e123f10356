#pragma once

#include "core/message/ComponentMessageEvent.h"
#include "core/message/ScreenBus.h"
#include "core/ui/elements/GUIElement.h"
#include "look/controls/PanelRead.h"

class GUIComboSearchClub;
class GUI_KQ_DataGrid;
class GameDataEvent;

// Lists whom the player may challenge: his friends, or any club that he finds by its name. UPDATE_EVENT tells of his
// choice.
class GUITorvel1on1BuddyList : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Returns the chosen club, a record of club_id, club_db and club_name.
    const Value& selected() const { return _oSelected; }
    // Forgets the choice, so that the same club can be chosen again.
    void forgetChoice();

protected:
    void build() override;

private:
    void onFriends(const Ref<DataVect>& rows);
    void onRow(const GameDataEvent& event);
    void onFound(const ComponentMessageEvent& message);
    void choose(const Value& oClub);

    Value _oSelected;
    Ref<GUIElement> _page;
    Ref<GUI_KQ_DataGrid> _friends;
    Ref<GUIComboSearchClub> _search;
    PanelRead _read;
    ScreenBus _screenBus;
};
