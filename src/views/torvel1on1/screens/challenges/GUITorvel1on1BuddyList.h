#pragma once

#include "core/message/ComponentMessageEvent.h"
#include "core/message/ScreenBus.h"
#include "core/ui/elements/GUIElement.h"
#include "look/controls/PanelRead.h"

class GUIComboSearchClub;
class GUI_KQ_DataGrid;
class GameDataEvent;

// Lists the player's friends, whose clubs he can challenge, under a search for any other club. UPDATE_EVENT tells that
// he has chosen one.
class GUITorvel1on1BuddyList : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Returns the chosen club, a record of club_id, club_db and club_name.
    const Value& selected() const { return _oSelected; }
    // Selects no friend, so that a tap on the same one is a choice again.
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
