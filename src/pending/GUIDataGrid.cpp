#include "pending/GUIDataGrid.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/GUIText.h"

void GUIDataGridCell::build()
{
    _text = make<GUIText>(this);
    _text->styleGUIText()->nColor = 0x444444;
    _text->move(6, GUIText::calcTextCenteredY(height(), StyleGUIText::STD));
    _text->setSize(width() - 12);
}

void GUIDataGridCell::setValue(const Value& value) { _text->setText(value.toText()); }

void GUIDataGrid::addColumn(const QString& sName, double nWidth, const ClassCell& classCell)
{
    _columns.push_back({sName, nWidth * width(), classCell});
}

int GUIDataGrid::getColumnIndexByName(const QString& sName) const
{
    const auto found = std::ranges::find(_columns, sName, &Column::sName);
    return found == _columns.end() ? -1 : int(found - _columns.begin());
}

Ref<GUIDataGridRow> GUIDataGrid::addRow(const Value& oData, bool)
{
    const double nHeight = _styleGUIDataGrid->nCellHeight;
    const StyleGUIDataGridRow& style = *_styleGUIDataGrid->styleGUIDataGridRow;
    const auto row = make<GUIDataGridRow>(this);
    row->move(0, double(_rows.size()) * nHeight);
    row->setSize(width(), nHeight);
    Pen(row).drawRect(0, 0, width(), nHeight, {style.nColorCellBgAA, style.nAlphaCellBgAA});
    double x = 0;
    for (const Column& column : _columns) {
        const Ref<GUIDataGridCell> cell = column.classCell.make(row);
        cell->move(x, 0);
        cell->setSize(column.nWidth, nHeight);
        cell->setValue(oData[column.sName]);
        row->cells.push_back(cell);
        x += column.nWidth;
    }
    _rows.push_back(row);
    return row;
}

void GUIDataGrid::deleteRow(int nIndex)
{
    _rows.at(nIndex)->destroy();
    _rows.erase(_rows.begin() + nIndex);
    for (std::size_t i = 0; i < _rows.size(); ++i)
        _rows[i]->move(0, double(i) * _styleGUIDataGrid->nCellHeight);
}
