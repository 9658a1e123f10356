#pragma once

#include "core/message/ComponentMessageEvent.h"
#include "game/gateway/OneOnOneGateway.h"
#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Screen.h"

class Data_search_result;
class Data_v_torvel_1on1_ladder_rank;
class ElementEvent;
class GUICheckBox;
class GUIComboSearchClub;
class GUIDataGrid;
class GUIDatagridContainer;
class GUIFilterField;
class GUI_KQ_Button;
class GUI_KQ_Container;
class GUI_KQ_DataGridPageable;
struct CellButton;

// Ranks the managers by their one-on-ones. A page of the list is shown at a time, and below it the own club's place.
class GUIScreenTorvelLadder : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
    void arrive(const Value& args) override;

private:
    void buildFilters();
    void buildList();
    void buildOwn();
    void addColumns(GUIDataGrid& grid, bool bOwn) const;

    // Returns the first page of what the filters name.
    LadderPage chosen() const;
    // Reads a page, and empties the list until it comes. With bStays the list shows that page already, and keeps it
    // meanwhile.
    void load(const LadderPage& page, bool bStays = false);
    void onPage(const LadderPage& asked, bool bStays, const Ref<DataVect>& rows);
    // Shows the former page again if the player has turned to another one of the same list, which was refused.
    void onRefused(const LadderPage& asked);
    // Fills the list with the page that is shown.
    void fill();
    // Shows the list when the first answer is there. A refusal counts, too: its note lies on the list.
    void showList();
    void scrollTo(qint64 nClubId, const QString& sClubDb);
    void loadOwn();
    void showOwn();
    void onOwn(const Ref<DataVect>& rows);
    // Returns a club's row: with bOwn for the own club below the list, else for the list. With bGlobal it has the rank
    // among all clubs, else that in the club's country.
    Value rowOf(const Ref<Data_v_torvel_1on1_ladder_rank>& entry, bool bGlobal, bool bOwn) const;
    // Returns the button beside the own club, which leads the list there and back to its top.
    CellButton jumpButton(bool bHasPlayed) const;
    QString jumpIcon() const;

    void refresh();
    void onFilter();
    void onClubFound(const ComponentMessageEvent& message);
    void onClubCleared();
    void onSearch();
    void onPrevious();
    void onNext();
    void onJump(const ElementEvent& event);
    // Notes whether the list has been led to the own club, and gives the button beside that club the matching icon.
    void setAtOwn(bool bIsAtOwn);

    Ref<GUI_KQ_Container> _panel;
    Ref<GUIFilterField> _period;
    Ref<GUIFilterField> _country;
    Ref<GUICheckBox> _friends;
    Ref<GUIComboSearchClub> _club;
    Ref<GUI_KQ_Button> _btnSearch;
    // The place of the list, where the player sees that it loads.
    Ref<GUIElement> _place;
    Ref<GUIDatagridContainer> _frame;
    Ref<GUI_KQ_DataGridPageable> _list;
    Ref<GUIElement> _ownFrame;
    Ref<GUIDataGrid> _ownRow;
    PanelRead _read;
    PanelRead _ownRead;
    // The page that was asked for last. The own row belongs to it, whatever the fields say by now.
    LadderPage _lastAsked;
    // The page that is shown, and its rows; nullptr before the first one.
    LadderPage _shown;
    Ref<DataVect> _rows;
    // The club that the player has chosen in the search field; nullptr for none.
    Ref<Data_search_result> _found;
    // Whether the button beside the own club has led the list to that club. Its next tap leads back to the top.
    bool _bIsAtOwn = false;
};
