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

// Ranks the managers by their one-on-ones: a page of all clubs at a time, and the place of the own one below it.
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

    LadderPage chosen() const;
    // Reads a page. If it is the one on show, read anew, it stays as the player uses it.
    void load(const LadderPage& page, bool bStays = false);
    void onPage(const Ref<DataVect>& rows);
    void onNoPage();
    void scrollTo(qint64 nClubId, const QString& sClubDb);
    void loadOwn();
    void onOwn(const Ref<DataVect>& rows);
    Value rowOf(const Ref<Data_v_torvel_1on1_ladder_rank>& whole, bool bGlobal, bool bOwn) const;

    void refresh();
    void onFilter();
    void onClub(const ComponentMessageEvent& message);
    void onNoClub();
    void onSearch();
    void onPrevious();
    void onNext();
    void onJump(const ElementEvent& event);
    void showJump(bool bIsAtOwn);

    Ref<GUI_KQ_Container> _panel;
    Ref<GUIFilterField> _period;
    Ref<GUIFilterField> _country;
    Ref<GUICheckBox> _friends;
    Ref<GUIComboSearchClub> _club;
    Ref<GUI_KQ_Button> _btnSearch;
    Ref<GUIDatagridContainer> _frame;
    Ref<GUI_KQ_DataGridPageable> _list;
    Ref<GUIElement> _ownFrame;
    Ref<GUIDataGrid> _own;
    PanelRead _read;
    PanelRead _ownRead;
    // The page that was asked for last, and the one on show.
    LadderPage _asked;
    LadderPage _shown;
    bool _bStays = false;
    // The club that was searched for, or none.
    Ref<Data_search_result> _found;
    // Whether the list was led to the own club; the button then leads back to the top.
    bool _bIsAtOwn = false;
};
