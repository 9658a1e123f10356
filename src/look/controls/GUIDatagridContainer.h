#pragma once

#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/panels/GUIInfoContainer.h"

class StyleGUIDatagridContainer : public Object {
public:
    // Whether the grid leafs through a list that the server sends in chunks. It is a GUI_KQ_DataGridPageable then.
    bool bPageable = false;
    // The same for a list of which is only known whether more chunks follow: a GUI_KQ_DataGridPageableSimple.
    bool bPageableSimple = false;
    // The gap between the panel's edges and the grid.
    Padding dataGridPadding = {0, 7, 8, 6};
    Ref<StyleGUIDataGrid> styleGUIDataGrid = make<StyleGUIDataGrid>();
};

// The framed list of the game: a panel with a grid, whose heads stand in the panel's title bar. Change its styles
// before setSize(); after that, add columns and rows to dataGrid(). Rows can be tapped and selected only if the grid's
// style has bIsSelectable.
class GUIDatagridContainer : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    const Ref<GUI_KQ_DataGrid>& dataGrid() const { return _dataGrid; }
    // Returns the outline around the rows.
    Shape* shDatagridOutline() const { return _shDatagridOutline; }

    const Ref<StyleGUIDatagridContainer>& styleGUIDatagridContainer() const { return _styleGUIDatagridContainer; }

protected:
    void init() override;
    void build() override;

private:
    void drawOutline();

    Ref<StyleGUIDatagridContainer> _styleGUIDatagridContainer = make<StyleGUIDatagridContainer>();
    Ref<GUI_KQ_DataGrid> _dataGrid;
    Ref<Shape> _shDatagridOutline;
};
