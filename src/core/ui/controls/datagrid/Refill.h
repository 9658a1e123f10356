#pragma once

#include <functional>

class GUIDataGrid;

// Adds all rows anew to a list that the player may be reading: it stays where he has scrolled it, and in his order. A
// row whose "data" is still there stays the same object, selected if it was, and with the bubble that is open beside
// it. For another list the owner removes the old rows first, so that it begins at its top.
void refill(GUIDataGrid* grid, const std::function<void()>& addRows);

// Makes any other change of the rows for which the player has not asked. A row that comes to another place by it takes
// no tap for a moment.
void changeRows(GUIDataGrid* grid, const std::function<void()>& change);
