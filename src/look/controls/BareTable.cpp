/*
 * Presets grid styles for plain tables: bareTable() turns the extras off, and the helpers turn
 * some on again for a single table.
 */
#include "look/controls/BareTable.h"

Ref<GUIDataGrid> bareTable(Sprite* spParent, double nRowHeight)
{
    const auto table = make<GUI_KQ_DataGrid>(spParent);
    StyleGUIDataGrid& style = *table->styleGUIDataGrid();
    style.bHeaderShown = style.bIsSelectable = style.bHasScrollPane = false;
    style.bHasAdditionalColSeperatorLines = style.bHasAdditionalRowSeperatorLines = false;
    style.nCellHeight = nRowHeight;
    style.styleGUIDataGridRow->bDrawCellBg = false;
    return table;
}

void drawRows(StyleGUIDataGrid& style)
{
    // Reverses the bDrawCellBg that bareTable() has switched off, and adds the outline.
    style.styleGUIDataGridRow->bDrawCellBg = style.styleGUIDataGridRow->bDrawCellOutline = true;
}

void rowsTakeTaps(StyleGUIDataGrid& style)
{
    // Taps depend on the rows being selectable, so the mark of a selection is hidden by full
    // transparency instead.
    style.bIsSelectable = true;
    style.styleGUIDataGridRow->colorDescrHighlight.nAlpha = 0;
}

ColumnParams aligned(const QString& sAlign)
{
    ColumnParams params;
    params.sAlign = sAlign;
    return params;
}
