#pragma once

#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/panels/GUIInfoContainer.h"

class StyleGUIDatagridContainer : public Object {
public:
    // Chooses the grid: a GUI_KQ_DataGridPageableSimple, a GUI_KQ_DataGridPageable, or the plain one.
    bool bPageableSimple = false;
    bool bPageable = false;
    // The gap between the panel's edges and the grid.
    Padding dataGridPadding = {0, 7, 8, 6};
    Ref<StyleGUIDataGrid> styleGUIDataGrid = make<StyleGUIDataGrid>();
};

// The framed list of the game: a panel whose title bar holds the heads of the grid in it. Its styles are changed before
// setSize(), its columns and rows are added to dataGrid() after it. Its rows can't be selected, and tell of no tap,
// unless bIsSelectable is set in the grid's style.
class GUIDatagridContainer : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    const Ref<GUI_KQ_DataGrid>& dataGrid() const { return _dataGrid; }
    // The outline around the rows.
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
