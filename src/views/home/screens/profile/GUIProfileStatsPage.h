#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIDataGrid;

// The base of the slides about a club: a table of captions and values. Its rows fill the height.
class GUIProfileStatsPage : public GUIElement {
public:
    using GUIElement::GUIElement;

    const Ref<GUIDataGrid>& dataGrid() const { return _dataGrid; }

protected:
    // Builds the table from x to the right edge. nShareCaptions is the captions' part of its width.
    void buildTable(double x, int nRows, double nShareCaptions);
    // Adds a row; bLast draws a line below it.
    void addRow(const QString& sLocaCaption, const QString& sValue = {}, bool bLast = false);
    // Puts the element before the value, in the middle of the row's height; the value moves on.
    void putBeforeValue(int nRow, GUIElement* element);

private:
    Ref<GUIDataGrid> _dataGrid;
};
