#pragma once

#include "core/ui/controls/GUIDataGrid.h"

// The table of the game: light stripes, and no header unless its owner wants one.
class GUI_KQ_DataGrid : public GUIDataGrid {
public:
    using GUIDataGrid::GUIDataGrid;

    // Returns the style with which every table of the game begins, even a plain GUIDataGrid. It has no header, and each
    // row has a background, for lists without a panel beneath.
    static Ref<StyleGUIDataGrid> createStyle();
    // Gives every other row a background. The panel beneath is seen through those between them.
    static void setStripes(StyleGUIDataGridRow& style);

protected:
    void init() override;
};
