#include "core/ui/controls/datagrid/Refill.h"

#include "core/ui/Controller.h"
#include "core/ui/context/GUIContextContainer.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "runtime/input/Pointer.h"

namespace {

// A row that the player sees, and how far it lies below the upper edge.
struct SeenRow {
    Ref<GUIDataGridRow> row;
    double y;
    bool operator==(const SeenRow&) const = default;
};

std::vector<SeenRow> seenRows(const GUIDataGrid& grid)
{
    const Ref<GUIBlittedScrollPane>& pane = grid.scrollPaneY();
    const double nTop = pane ? -pane->getScrollContentY() : 0;
    const double nBottom = pane ? nTop + pane->getVisibleHeight() : grid.nHeightOfRows();
    std::vector<SeenRow> seen;
    for (const Ref<GUIDataGridRow>& row : grid.vectRows())
        if (row->y() + row->height() > nTop && row->y() < nBottom)
            seen.push_back({row, row->y() - nTop});
    return seen;
}

// Tells the pointer which rows have come or moved, and lets the bubbles that stand at them follow.
void tellOfMoves(const std::vector<SeenRow>& before, const std::vector<SeenRow>& now)
{
    std::vector<Ref<GUIContextContainer>> bubbles;
    const Sprite* const layer = Controller::spContextBubbles();
    for (int i = 0; i < layer->numChildren(); ++i)
        if (auto* const bubble = as<GUIContextContainer>(layer->childAt(i)))
            bubbles.emplace_back(bubble);
    for (const SeenRow& seen : now) {
        // Where no row was seen before, no tap can have been meant for one.
        if (before.empty() || std::ranges::find(before, seen) != before.end())
            continue;
        Pointer::getInstance()->cameUp(seen.row);
        for (const Ref<GUIContextContainer>& bubble : bubbles)
            if (seen.row->contains(bubble->alignElement()))
                bubble->followElement();
    }
}

} // namespace

void refill(GUIDataGrid* grid, const std::function<void()>& addRows)
{
    changeRows(grid, [&] {
        // Below 0 once the player has scrolled down.
        const double yContent = grid->scrollPaneY() ? grid->scrollPaneY()->getScrollContentY() : 0;
        const std::vector<int> aSortedBy = grid->aSortedBy();
        grid->replaceRows(addRows);
        // Sorts in the same direction as before, which an empty text stands for, and tells nobody.
        for (const int nColumn : aSortedBy)
            if (grid->getNumOfRows() > 0)
                grid->sort(nColumn, {}, !GUIDataGrid::TellOrder);
        if (yContent < 0)
            grid->scrollPaneY()->scrollVertically(yContent);
    });
}

void changeRows(GUIDataGrid* grid, const std::function<void()>& change)
{
    const std::vector<SeenRow> before = seenRows(*grid);
    change();
    tellOfMoves(before, seenRows(*grid));
}
