#pragma once

#include "core/events/ElementEvent.h"

// A cell of a data grid was clicked. The cell tells so first, then its row, then the grid, each by an event of its own
// that names more: the cell's has -1 for row and column, the row's has the column but not-a-number for the row, and the
// grid's has both.
class CellClickEvent : public ElementEvent {
public:
    static constexpr Literal EVENT = u"cellClickEvent";

    CellClickEvent(const QString& type, GUIElement* element, double nIndexRow, double nIndexCol, bool bubbles = false,
                   bool cancelable = false)
        : ElementEvent(type, element, bubbles, cancelable),
          _nIndexRow(nIndexRow),
          _nIndexCol(nIndexCol)
    {}

    double nIndexRow() const { return _nIndexRow; }
    double nIndexCol() const { return _nIndexCol; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<CellClickEvent>(*this); }

private:
    double _nIndexRow;
    double _nIndexCol;
};
