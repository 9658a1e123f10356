#pragma once

#include <functional>

class GUIDataGrid;

// Adds the rows anew of a list that the player may be reading: it stays where he has scrolled it, and in his order. A
// row whose "data" is still there stays the same object, selected if it was, and with the bubble that is open beside
// it. For another list the owner removes the old rows first, so that it begins at its top.
void refill(GUIDataGrid* grid, const std::function<void()>& addRows);

// Makes any other change that comes by itself: a row that is new where it stands then takes no tap for a moment.
void changeRows(GUIDataGrid* grid, const std::function<void()>& change);
