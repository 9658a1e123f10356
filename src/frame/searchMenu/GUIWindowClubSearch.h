#pragma once

#include "game/gateway/OpponentGateway.h"
#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Window.h"
#include "runtime/time/Clock.h"

class Data_search_result;
class GUIDatagridContainer;
class GUIInputField;
class GUI_KQ_Button;
class GUI_KQ_CheckBox;
class GUI_KQ_Content;
class Shape;

// Finds clubs and managers by their names, and leads to the one that the player chooses.
class GUIWindowClubSearch : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    // Builds the two boxes that say whose names are searched.
    void buildBoxes();
    void buildInput();
    void buildTable();
    void buildNote();
    // Says in the empty table why there are no hits.
    void showNote(const QString& sLocaId);
    Ref<GUI_KQ_CheckBox> addBox(KQSprite* parent, double y, const QString& sLocaId);

    // Returns by which names to search; std::nullopt while neither box is ticked.
    std::optional<OpponentGateway::Named> searchedBy() const;
    void onInput();
    void search();
    void onHits(const Ref<DataVect>& rows);
    // Adds a row for a club or a manager that was found. Below the last one there is a line.
    void addHit(const Ref<Data_search_result>& hit, bool bIsLast);
    void onSelect();
    void onVisit();

    Ref<GUI_KQ_CheckBox> _cbManager;
    Ref<GUI_KQ_CheckBox> _cbClub;
    Ref<GUIInputField> _input;
    Ref<GUIDatagridContainer> _table;
    Ref<Shape> _shEmpty;
    Ref<GUI_KQ_Content> _note;
    Ref<GUIText> _txtNote;
    Ref<GUI_KQ_Button> _btnProfile;
    // Begins the search as soon as the player has stopped typing for a moment.
    Timer _pause;
    // What was searched last.
    QString _sText;
    std::optional<OpponentGateway::Named> _searchedBy;
    PanelRead _read;
};
