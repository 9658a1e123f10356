#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIDataGrid;

// The base of the club's pages of figures: captions and values without a head, whose rows fill the height.
class GUIProfileStatsPage : public GUIElement {
public:
    using GUIElement::GUIElement;

    const Ref<GUIDataGrid>& dataGrid() const { return _dataGrid; }

protected:
    // Builds a table beside what stands on the left. The share is that of the captions.
    void buildTable(double x, int nRows, double nShareCaptions);
    void addRow(const QString& sLocaCaption, const QString& sValue = {});
    // Puts the element before the value, in the middle of the row's height; the value moves on.
    void putBeforeValue(int nRow, GUIElement* element);

private:
    Ref<GUIDataGrid> _dataGrid;
};
