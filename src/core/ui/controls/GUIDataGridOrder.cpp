#include "core/events/CellClickEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/Animate.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/text/GUIText.h"
#include "core/util/KQSound.h"
#include "runtime/display/Shape.h"
#include "runtime/text/Language.h"

#include <numeric>

// The functions in this file sort the grid's rows and select them.

constexpr Literal Click = u"sounds/sfx_klik1.mp3";

// Returns the value by which the row is sorted. If the row has no cells yet, the class of the cells tells the value,
// where it can.
Value GUIDataGrid::keyOf(int nRow) const
{
    GUIDataGridRow& row = *_vectRows[nRow];
    const auto keyOfClass = getColumnAt(_nSortIndex)->classCell().keyOf;
    if (row.bIsBuilt() || !keyOfClass)
        return row.getCellAt(_nSortIndex)->oSort();
    const Value oValue = valueOf(row.oRow(), _nSortIndex);
    const Value key = oValue.isNone() ? Value() : keyOfClass(oValue);
    // A cell without a value is sorted as an empty text.
    return key.isNone() ? Value(u""_s) : key;
}

void GUIDataGrid::sortUpwards(std::span<int> rows) const
{
    if (getColumnAt(_nSortIndex)->nSortType() != SortType::AsNumber)
        return Language::sort(rows, [this](int i) { return keyOf(i).toText(); });
    // The numbers to sort by. Cells that are empty, or hold no number, come first.
    std::vector<double> keys(_vectRows.size());
    for (const int i : rows) {
        const Value key = keyOf(i);
        const bool bIsEmpty = key.isText() && key.toText().isEmpty();
        const double nKey = key.toNumber();
        keys[i] = bIsEmpty || std::isnan(nKey) ? -std::numeric_limits<double>::infinity() : nKey;
    }
    std::ranges::stable_sort(rows, {}, [&](int i) { return keys[i]; });
}

void GUIDataGrid::sort(int nColumn, const QString& sDirection, bool bDispatch)
{
    if (nColumn != -1)
        _nSortIndex = nColumn;
    if (sDirection == ASC || sDirection == DESC)
        _sSortDir = sDirection;
    placeSortArrow();
    // Notes the column as the latest of those that have sorted the rows. Each is listed once.
    std::erase(_aSortedBy, _nSortIndex);
    _aSortedBy.push_back(_nSortIndex);

    std::vector<int> order(_vectRows.size());
    std::iota(order.begin(), order.end(), 0);
    // Pinned rows stay at the top or the bottom of the grid.
    const std::span unpinned = std::span(order).subspan(_nPinnedFirst, sortedRows().size());
    // Turns the rows back first, so that equal ones don't change places whenever the same order comes again.
    if (_bIsReversed)
        std::ranges::reverse(unpinned);
    sortUpwards(unpinned);
    _bIsReversed = _sSortDir == DESC;
    if (_bIsReversed)
        std::ranges::reverse(unpinned);
    // The map tells for each row where it goes.
    _aSortMap.resize(order.size());
    for (int i = 0; i < int(order.size()); ++i)
        _aSortMap[order[i]] = i;
    sortBySortMap(_aSortMap);
    if (bDispatch)
        dispatchEvent(ElementEvent(ElementEvent::SORT_EVENT, this));
}

void GUIDataGrid::sortBySortMap(const std::vector<int>& aSortMap)
{
    const std::vector<Ref<GUIDataGridRow>> rows = _vectRows;
    for (std::size_t i = 0; i < rows.size(); ++i)
        _vectRows.at(aSortMap.at(i)) = rows[i];
    if (_nCurrentSelectedRow >= 0)
        _nCurrentSelectedRow = aSortMap.at(_nCurrentSelectedRow);
    placeRows();
}

// Returns where the text of a head ends, or its picture, which stands in the middle and is about as wide as high.
static double labelEnd(const GUIDataGridHeaderCell& head)
{
    const Ref<GUIText>& text = head.txt();
    if (!text)
        return (head.width() + head.height()) / 2;
    return text->x() + GUIText::alignedX(text->styleGUIText()->sAlign, text->width() - text->textWidth()) +
           text->textWidth();
}

void GUIDataGrid::placeSortArrow()
{
    if (!_shSortArrow)
        return;
    constexpr double FromLabel = 8, FromRight = 5, FromBottom = 4;
    const GUIDataGridHeaderCell& head = *getColumnAt(_nSortIndex);
    const double nHeight = _styleGUIDataGrid->nHeaderHeight, xRight = head.width() - FromRight, xLabel = labelEnd(head);
    _shSortArrow->visible(_styleGUIDataGrid->bIsSortable);
    // The arrow stands right behind the text or the picture, so that it does not seem to belong to the next head. Where
    // there is no room it stands below.
    const bool bIsBeside = xLabel < xRight - FromRight;
    const double x = bIsBeside ? std::min(xLabel + FromLabel, xRight) : head.width() / 2;
    _shSortArrow->y(bIsBeside ? nHeight / 2 : nHeight - FromBottom);
    animateOrSet(_shSortArrow, 0.2, {TweenTo::x(head.x() + x), TweenTo::scaleY(_sSortDir == DESC ? -1 : 1)});
}

void GUIDataGrid::hideSortArrow()
{
    if (_shSortArrow)
        _shSortArrow->visible(false);
}

void GUIDataGrid::onHeadClick(const ElementMouseEvent& event)
{
    const int nColumn = int(std::ranges::find(_vectColumns, event.element()) - _vectColumns.begin());
    QString sDirection = _sSortDir;
    if (nColumn == _nSortIndex)
        sDirection = _sSortDir == ASC ? DESC : ASC;
    KQSound::getInstance()->play(Click);
    sort(nColumn, sDirection);
}

// The functions below select rows.

GUIDataGridRow* GUIDataGrid::getSelectedRow() const
{
    return _nCurrentSelectedRow < 0 ? nullptr : getRowAt(_nCurrentSelectedRow);
}

void GUIDataGrid::selectRow(int nIndex)
{
    if (nIndex == _nCurrentSelectedRow)
        return;
    GUIDataGridRow* const before = getSelectedRow();
    GUIDataGridRow* const row = nIndex < 0 ? nullptr : getRowAt(nIndex);
    _nCurrentSelectedRow = nIndex;
    // Rows that can't be selected are not marked, and no event tells of them.
    if (!_styleGUIDataGrid->bIsSelectable)
        return;
    if (before)
        before->highlight(false);
    if (!row)
        return;
    row->highlight();
    const Ref<Data> data = row->data();
    if (data && _styleGUIDataGrid->bDelayDispatchData)
        delayedCall(_styleGUIDataGrid->nTimeDelayDispatch, {this, [this, data] { dispatchData(data); }});
    else if (data)
        dispatchData(data);
}

void GUIDataGrid::dispatchData(const Ref<Data>& data) { dispatchEvent(GameDataEvent(GameDataEvent::DATA_EVENT, data)); }

int GUIDataGrid::indexOf(const GUIElement* row) const
{
    return int(std::ranges::find(_vectRows, row) - _vectRows.begin());
}

void GUIDataGrid::onRowClick(const ElementMouseEvent& event)
{
    auto* const row = as<GUIDataGridRow>(event.element());
    _bWasCellClick = _rowOfCellClick == row;
    _rowOfCellClick = nullptr;
    if (row->bRowIsDisabled)
        return;
    selectRow(indexOf(row));
    if (_bWasCellClick || bIsDestroyed())
        return;
    KQSound::getInstance()->play(Click);
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}

void GUIDataGrid::onRowDoubleClick()
{
    if (!_bWasCellClick)
        dispatchEvent(ElementMouseEvent(ElementMouseEvent::DOUBLE_CLICK_EVENT, this));
}

void GUIDataGrid::onCellClick(const CellClickEvent& event)
{
    const Ref<GUIElement> row = event.element();
    const int nRow = indexOf(row);
    // The same tap comes to onRowClick() afterwards. If it counts as a click on the row too, the row is selected here,
    // before the cell's event. If not, onRowClick() learns that it must select the row, but send no event.
    if (_styleGUIDataGrid->bThrowRowClickOnCellClick)
        selectRow(nRow);
    else
        _rowOfCellClick = as<GUIDataGridRow>(row);
    if (!bIsDestroyed())
        dispatchEvent(CellClickEvent(CellClickEvent::EVENT, this, nRow, event.nIndexCol()));
}
