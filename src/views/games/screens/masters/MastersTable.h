#pragma once

#include "core/ui/controls/GUIDataGrid.h"

class GUIDatagridContainer;

// Makes a list of clubs as the masters show it, still without columns. The owner adds them to its grid and sizes it.
Ref<GUIDatagridContainer> makeMastersTable(KQSprite* parent);
// Lets a tap on a row visit the club, which is the row's "data".
void visitClubOnTap(GUIDataGrid* list);
// Returns a cell with the text, which is blue for the own club.
Value mastersCell(const QString& sText, bool bOwn);
