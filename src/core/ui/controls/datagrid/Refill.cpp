#include "core/ui/controls/datagrid/Refill.h"

#include "core/ui/controls/GUIDataGrid.h"

void refill(GUIDataGrid* grid, const std::function<void()>& addRows)
{
    const double y = grid->scrollPaneY() ? grid->scrollPaneY()->getScrollContentY() : 0;
    const bool bIsSorted = !grid->aSortMap().empty();
    grid->removeAllRows();
    addRows();
    if (bIsSorted && grid->getNumOfRows() > 0)
        grid->sort(-1, {}, false);
    if (y < 0)
        grid->scrollPaneY()->scrollVertically(y);
}
