#pragma once

#include "core/events/ElementEvent.h"

// A cell of a data grid was clicked. The cell, its row and the grid tell so one after another, and each adds what it
// knows: a cell says -1 for row and column, its row names the column and has not-a-number for itself, the grid names
// both.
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
