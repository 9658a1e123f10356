#pragma once

#include <functional>

class GUIDataGrid;

// Replaces all rows of a list by those that addRows adds, while the player may be reading the list. It stays scrolled
// and sorted as it was. A record that is still there, as the "data" of a row, keeps its row: so it stays selected, and
// its bubble stays open.
//
// Before another list is shown, remove the old rows. Then it begins at its top.
void refill(GUIDataGrid* grid, const std::function<void()>& addRows);

// Changes single rows while the player may be reading the list. Rows that move by it ignore taps for a moment, since
// such a tap is meant for what was there before.
void changeRows(GUIDataGrid* grid, const std::function<void()>& change);
