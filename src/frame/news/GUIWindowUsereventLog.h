#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Window.h"

class GUIBlittedScrollPane;
class GUI_KQ_DataGrid;
class GameDataEvent;
class Shape;
class SimpleEventContainer;

// The club's past news: a list, and beside it what the chosen event said.
class GUIWindowUsereventLog : public GUI_KQ_Window {
protected:
    void constructed() override;
    void build() override;

private:
    void read();
    void onHistory(const Ref<DataVect>& records);
    void onRow(const GameDataEvent& event);
    // Fills the rest of the list.
    void addEmptyRows();
    void placeContent();
    void onScreen();

    PanelRead _read;
    Ref<GUI_KQ_DataGrid> _list;
    Ref<GUIBlittedScrollPane> _pane;
    Ref<Shape> _ground;
    // What the chosen event said.
    Ref<SimpleEventContainer> _content;
};
