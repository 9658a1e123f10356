#pragma once

#include "core/ui/elements/GUIElement.h"
#include "elements/playerlist/PlayerListColumns.h"

class Data;
class Data_player;
class ElementMouseEvent;
class FormationController;
class GUIPlayerList;
class GUIPlayerProfile;
class GUIText;
class GUI_KQ_Button;
class GUI_KQ_Container;
class GameDataEvent;
class PlayerWatch;
class SettingsEvent;

// One of the two forms of the squad screen. The wide one ("expanded") is a list with all columns. The narrow one has
// fewer columns, and the profile of the selected footballer beside them. Each asks for the other one: the wide form by
// PlayerListMessage::CONTRACT, which makes the list narrow, and the narrow form by EXPAND.
class GUISquadDetails : public GUIElement {
public:
    GUISquadDetails(Sprite* spParent, bool bExpanded, bool bIsUser)
        : GUIElement(spParent),
          _bExpanded(bExpanded),
          _bIsUser(bIsUser)
    {}

    // The colour of the panels' upper edge; below 0 their own. Counts only before setSize().
    int nColorDecorationBar = -1;

    // Selects the footballer, and brings his row to the middle. nullptr stands for the first of the squad.
    void selectPlayer(const Ref<Data_player>& player);
    // Selects the first footballer of the wide form, without leading to his profile. A tap on his row does so.
    void markFirstPlayer();
    // The footballer on view. Setting him does not select his row.
    void dataPlayer(const Ref<Data_player>& player);
    const Ref<Data_player>& dataPlayer() const { return _dataPlayer; }

    // Take over the order of the rows from the other form, and how far it is scrolled.
    void sortLike(const GUISquadDetails& other);
    void scrollLike(const GUISquadDetails& other);

    const Ref<GUIPlayerList>& playerList() const { return _list; }
    // Returns the profile; nullptr in the wide form.
    const Ref<GUIPlayerProfile>& playerProfile() const { return _profile; }

    void setTeamSpirit(const QString& sTeamSpirit);

protected:
    void build() override;

private:
    void buildTools();
    Ref<GUI_KQ_Button> buildTool(double x, const QString& sIcon);
    void buildList();

    void askForOtherForm();
    void onColumnsButton();
    void onPlayCard();
    void onTeamSpirit();
    void onPlayerSelection(const GameDataEvent& event);
    void onRowClick();
    void onColumnsChanged(const SettingsEvent& event);
    void onPlayerChanged(const Ref<Data>& player);
    void markNextLineUp();
    void updateClub();

    const bool _bExpanded;
    const bool _bIsUser;
    // Finds the line-up of the next match; nullptr for another club.
    Ref<FormationController> _nextFormation;
    // Which columns the list has.
    Ref<PlayerListSettings> _columns;
    Ref<Data_player> _dataPlayer;
    // The footballer of markFirstPlayer(), until the list has told that he is selected.
    Ref<Data_player> _marked;
    // Calls onPlayerChanged() when news bring a newer row of the footballer on view.
    Ref<PlayerWatch> _watch;
    Ref<GUI_KQ_Container> _panel;
    Ref<GUIPlayerList> _list;
    Ref<GUIPlayerProfile> _profile;
    Ref<GUI_KQ_Button> _btnColumns;
    Ref<GUI_KQ_Button> _btnSquadSize;
    Ref<GUI_KQ_Button> _btnTeamSpirit;
};
