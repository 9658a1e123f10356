#pragma once

#include "core/ui/controls/GUIDataGrid.h"

// The table of the game: light stripes, and no header unless its owner wants one.
class GUI_KQ_DataGrid : public GUIDataGrid {
public:
    using GUIDataGrid::GUIDataGrid;

    // That of grids which lie on nothing: each row has a ground.
    static Ref<StyleGUIDataGrid> createStyle();
    // Every other row lets its panel through.
    static void setStripes(StyleGUIDataGridRow& style);

protected:
    void init() override;
};
