#pragma once

#include "core/ui/controls/GUIDataGrid.h"

// The table of the game: light stripes, and no header unless its owner wants one.
class GUI_KQ_DataGrid : public GUIDataGrid {
public:
    using GUIDataGrid::GUIDataGrid;

    // Returns the style of grids without a panel beneath: each row has a background of its own.
    static Ref<StyleGUIDataGrid> createStyle();
    // Lets the panel shine through every other row.
    static void setStripes(StyleGUIDataGridRow& style);

protected:
    void init() override;
};
