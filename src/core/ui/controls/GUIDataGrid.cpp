#include "core/ui/controls/GUIDataGrid.h"

#include "core/datas/SameRecord.h"
#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/events/CellClickEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/style/StyleFactory.h"
#include "core/ui/text/MakeText.h"
#include "runtime/base/Error.h"
#include "runtime/display/NextFrame.h"
#include "runtime/display/Stage.h"

// How the grid sorts and selects its rows stands in GUIDataGridOrder.cpp.

// Holds the rows whose cells are made, but is as large as all rows. The others wait in `unmade`, which is not shown.
class GUIDataGrid::Rows : public KQSprite {
public:
    const Ref<KQSprite> unmade = make<KQSprite>();
    // While all rows are replaced: the old rows whose records have not come again yet.
    std::vector<Ref<GUIDataGridRow>> former;
    bool isReplacing = false;

    void size(const QSizeF& size)
    {
        invalidate();
        _size = size;
    }

protected:
    QRectF ownBounds() const override { return {{}, _size}; }

private:
    QSizeF _size;
};

namespace {

bool has(const std::vector<int>& positions, int nPosition)
{
    return std::ranges::find(positions, nPosition) != positions.end();
}

// What the player can see of a node that scrolls.
struct View {
    // The pane in which the node scrolls; nullptr if there is none.
    const GUIBlittedScrollPane* pane = nullptr;
    // The top of the pane in the node's coordinates. Without a pane it is infinitely far up.
    double y = 0;
    // Whether the node is on the stage, and not hidden.
    bool bIsSeen = true;
};

View viewOf(const Node* node)
{
    View view;
    for (; node->parent(); node = node->parent()) {
        view.bIsSeen = view.bIsSeen && node->visible();
        if (!view.pane) {
            view.y -= node->y();
            view.pane = as<const GUIBlittedScrollPane>(node->parent());
        }
    }
    view.bIsSeen = view.bIsSeen && node == Stage::getInstance();
    if (!view.pane)
        view.y = -std::numeric_limits<double>::infinity();
    return view;
}

// Returns whether a value lacks something that the former one has. The cell would go on showing that.
bool leavesOut(const Value& now, const Value& former)
{
    if (now.isNone())
        return !former.isNone();
    const QList<QString> keys = former.keys();
    return std::ranges::any_of(keys, [&](const QString& key) { return !now.has(key); });
}

// Makes the cells of a row that has none yet: the row does so when it is asked for one.
void makeCells(GUIDataGridRow& row) { row.getCellAt(0); }

} // namespace

StyleGUIDataGrid::StyleGUIDataGrid()
{
    styleGUIDataGridHeaderCellEven->colorGradDescrBG.aAlpha = {0.05, 0.05};
    // Leaves the upper corners of the scroll bar square, since the header ends above it.
    styleGUIBlittedScrollPane->sAlignScrollBar = GUI_Enum_Alignment::RIGHT;
    styleGUIBlittedScrollPane->rounding.nBL = styleGUIBlittedScrollPane->rounding.nBR = Style::ROUNDING();
}

void GUIDataGrid::init()
{
    GUIElement::init();
    _height = 0;
    // Lets taps through to the heads, which the lines and the arrow would cover.
    mouseEnabled(false);
    _styleGUIDataGrid = StyleFactory::createGUIDataGridStyle();
}

void GUIDataGrid::build()
{
    const StyleGUIDataGrid& style = *_styleGUIDataGrid;
    const double nHeader = style.bHeaderShown ? style.nHeaderHeight : 0;
    if (style.bHasScrollPane) {
        constexpr double Gap = 1.5;
        const double yPane = style.bHeaderShown ? nHeader + Gap + style.nRowOffset : 0;
        _scrollPaneY = make<GUIBlittedScrollPane>(this);
        _scrollPaneY->styleGUIBlittedScrollPane(style.styleGUIBlittedScrollPane);
        _scrollPaneY->setSize(_width, _height - (style.bHeaderShown ? yPane : style.nRowOffset));
        _scrollPaneY->move(0, yPane);
        _spAnchor = _scrollPaneY->getContainer();
    } else {
        _spAnchor = SpritePool::getSprite(this);
        _spAnchor->y(style.bHeaderShown ? nHeader + style.nRowOffset : 0);
    }
    _spRows = make<Rows>();
    // Only the rows take taps, and not the area that holds them.
    _spRows->mouseEnabled(false);
    _spAnchor->addChild(_spRows);
    _bScrolls = viewOf(_spRows).pane;
    if (_bScrolls)
        addEventListener(DisplayEvent::ENTER_FRAME, {this, &GUIDataGrid::makeSeenRows});
    _shOutline = ShapePool::getShape(_spAnchor);

    _spHeader = SpritePool::getSprite(this);
    _shHeaderLines = ShapePool::getShape(this);
    if (!style.bHeaderShown)
        return;
    if (style.bHeaderSeperator) {
        Pen pen(_shHeaderLines);
        pen.lineStyle(style.nRowSeperatorLineStyle, LineCaps::None, LineJoints::Round, Pen::PixelHinting);
        pen.drawLine(-0.5, nHeader - 1, _width, nHeader - 1);
    }
    _shSortArrow = ShapePool::getShape(this);
    _shSortArrow->y(nHeader / 2);
    _shSortArrow->visible(false);
    Pen(_shSortArrow).drawTriangle(0, 0, 8, 4, 0, style.styleGUIDataGridHeaderCellEven->nColorText);
}

double GUIDataGrid::nInnerWidth() const { return _scrollPaneY ? _scrollPaneY->getContainerWidth() : _width; }

// The functions below change the columns.

void GUIDataGrid::addColumn(const QString& sName, double nWidth, const ClassCell& classCell, const ColumnParams& params)
{
    // Allows one point more, since the shares of all columns may add up to a little more than the whole.
    const double nRoom = nInnerWidth() + 1;
    const double x = _vectColumns.empty() ? 0 : _vectColumns.back()->x() + _vectColumns.back()->width();
    if (nWidth <= 1)
        nWidth *= nInnerWidth();
    if (x + nWidth > nRoom)
        GameError::error(
            u"GUIDataGrid: the total width for the cells in the datagrid is to broad. Width: %1, total width: %2"_s.arg(
                numberText(nRoom), numberText(x + nWidth)));
    const auto head = make<GUIDataGridHeaderCell>(_spHeader, sName, classCell, params);
    buildHead(head, x, nWidth);
    _vectColumns.push_back(head);
}

void GUIDataGrid::buildHead(GUIDataGridHeaderCell* head, double x, double nWidth)
{
    const StyleGUIDataGrid& style = *_styleGUIDataGrid;
    const int nPosition = getNumOfCols();
    head->move(x, 0);
    if (!style.bHeaderShown) {
        head->setSize(nWidth, 0);
        return;
    }
    const Ref<StyleGUIDataGridHeaderCell> look =
        nPosition % 2 == 0 ? style.styleGUIDataGridHeaderCellEven : style.styleGUIDataGridHeaderCellOdd;
    const double nEnd = x + nWidth;
    look->rounding.nTL = nPosition == 0 ? style.nHeaderRoundingTL : 0;
    look->rounding.nTR = _width - nEnd < 1 ? style.nHeaderRoundingTR : 0;
    head->styleGUIDataGridHeaderCell(look);
    head->setSize(nWidth, style.nHeaderHeight);

    const bool bSortable = head->params().bSortable.value_or(style.bIsSortable);
    head->mouseEnabled(bSortable);
    head->mouseChildren(false);
    if (bSortable)
        head->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIDataGrid::onHeadClick});

    // Draws the part of the header that lies above the pane's scroll bar.
    if (_scrollPaneY && nInnerWidth() - nEnd < 1)
        Pen(_spHeader).drawRoundRect(nEnd, 0, _width - nEnd, style.nHeaderHeight,
                                     Rounding(0, style.nHeaderRoundingTR, 0, 0), look->colorGradDescrBG);
    if (style.bHasAdditionalColSeperatorLines && nPosition > 0 &&
        !has(style.aExcludeAdditionalHeaderCellSeparatorIndices, nPosition)) {
        Pen pen(_shHeaderLines);
        pen.lineStyle(style.nRowSeperatorLineStyle, LineCaps::None, LineJoints::Round, Pen::PixelHinting);
        pen.drawLine(x, 0, x, style.nHeaderHeight);
    }
}

void GUIDataGrid::changeColumn(int nIndex, const ClassCell& classCell, const QString& sAlign,
                               const Ref<Object>& styleCell)
{
    GUIDataGridHeaderCell* const column = getColumnAt(nIndex);
    // Makes the cells of the present rows now, since only rows that are added later get the new kind.
    for (const Ref<GUIDataGridRow>& row : _vectRows)
        makeCells(*row);
    column->changeCells(classCell, styleCell);
    if (!sAlign.isEmpty())
        column->sAlign(sAlign);
}

GUIDataGridHeaderCell* GUIDataGrid::getColumnAt(int nIndex) const
{
    Precondition::checkIndex(nIndex, getNumOfCols());
    return _vectColumns[nIndex];
}

int GUIDataGrid::getColumnIndexByName(const QString& sName) const
{
    const auto found = std::ranges::find(_vectColumns, sName, &GUIDataGridHeaderCell::sName);
    return found == _vectColumns.end() ? -1 : int(found - _vectColumns.begin());
}

// The functions below change the rows.

GUIDataGridRow* GUIDataGrid::getRowAt(int nIndex) const
{
    Precondition::checkIndex(nIndex, getNumOfRows());
    return _vectRows[nIndex];
}

// Reports values whose names no column has, since nobody would see them.
void GUIDataGrid::checkNames(const Value& oRow) const
{
    for (const auto& [name, value] : oRow.members())
        if (name != u"data" && name != u"height" && getColumnIndexByName(name) < 0)
            reportLack(u"The grid has no column \"%1\""_s.arg(name));
}

Ref<GUIDataGridRow> GUIDataGrid::addRow(const Value& oRow, bool bLastRow)
{
    const int nPosition = getNumOfRows() - _nPinnedLast;
    const Padding& padding = _styleGUIDataGrid->padding;
    const auto row = insertRow(nPosition, oRow, (nPosition == 0 ? padding.nT : 0) + (bLastRow ? padding.nB : 0));
    _bHasLastRow = bLastRow;
    if (_nPinnedLast > 0)
        placeRows();
    showLines(nPosition);
    return row;
}

Ref<GUIDataGridRow> GUIDataGrid::addPinnedRow(bool bFirst, const Value& oRow, bool bHidden)
{
    const auto row = insertRow(bFirst ? 0 : getNumOfRows(), oRow, 0);
    row->bIsVisible(!bHidden);
    ++(bFirst ? _nPinnedFirst : _nPinnedLast);
    if (bFirst && _nCurrentSelectedRow >= 0)
        ++_nCurrentSelectedRow;
    placeRows();
    // Makes the row at once, even if nobody sees it: what its owner lays over it hangs in the row's parent.
    if (!row->bIsBuilt())
        makeRow(row);
    return row;
}

Ref<GUIDataGridRow> GUIDataGrid::insertRow(int nPosition, const Value& oRow, double nMoreHeight)
{
    const StyleGUIDataGrid& style = *_styleGUIDataGrid;
    const double nHeight = oRow[u"height"_s].toNumber();
    style.styleGUIDataGridRow->bIsSelectable = style.bIsSelectable;
    const double nRowHeight = (nHeight > 0 ? nHeight : style.nCellHeight) + nMoreHeight;
    // The first row begins at the top of the grid, and has the padding within it, above its cells. All others have it
    // above them, see yOfRow().
    const double nPaddingTop = _vectRows.empty() ? style.padding.nT : 0;
    const Ref<GUIDataGridRow> former = takeFormerRow(oRow, nRowHeight, nPaddingTop);
    const Ref<GUIDataGridRow> row =
        former ? former : make<GUIDataGridRow>(_spRows->unmade, this, oRow, nInnerWidth(), nRowHeight);
    row->bIsEven(nPosition % 2 == 0);
    row->nPaddingTop = nPaddingTop;
    row->move(0, yOfRow(nPosition));
    row->data(oRow[u"data"_s].toObject<Data>());
    _vectRows.insert(_vectRows.begin() + nPosition, row);
    if (former)
        renewRow(row, oRow);
    else if (!_bScrolls)
        makeRow(row);
    rowsChanged();
    return row;
}

void GUIDataGrid::makeRow(GUIDataGridRow* row)
{
    const Value oRow = row->oRow();
    checkNames(oRow);
    // Rows further down lie in front, since each draws its line over the edge of the row above.
    const auto isBelow = [row](const Node* other) { return !as<const GUIDataGridRow>(other) || other->y() > row->y(); };
    int nPlace = _spRows->numChildren();
    while (nPlace > 0 && isBelow(_spRows->childAt(nPlace - 1)))
        --nPlace;
    _spRows->addChildAt(row, nPlace);
    row->setSize();
    // The grid hears the click first, so that other listeners find the row selected.
    constexpr int First = 1;
    row->addEventListener(CellClickEvent::EVENT, {this, &GUIDataGrid::onCellClick}, First);
    row->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIDataGrid::onRowClick}, First);
    row->addEventListener(ElementMouseEvent::DOUBLE_CLICK_EVENT, {this, &GUIDataGrid::onRowDoubleClick}, First);
    for (int i = 0; i < getNumOfCols(); ++i) {
        const auto cell = makeCell(row, i, row->nPaddingTop);
        row->addCell(cell);
        // Catches errors for each cell, so that one wrong value does not spoil the row.
        const Value oValue = valueOf(oRow, i);
        if (!oValue.isNone())
            guard([&] { cell->setValue(oValue); });
    }
    row->drawBackground();
    showLines(indexOf(row));
}

// Makes the rows that have come into view. Called before each frame.
void GUIDataGrid::makeSeenRows()
{
    if (_vectRows.empty())
        return;
    const View view = viewOf(_spRows);
    if (!view.bIsSeen)
        return;
    const double nBottom = view.pane ? view.y + view.pane->height() : std::numeric_limits<double>::infinity();
    const auto isAbove = [&](const Ref<GUIDataGridRow>& row) { return row->y() + row->height() <= view.y; };
    const auto first = std::ranges::partition_point(_vectRows, isAbove);
    const auto last = std::partition_point(first, _vectRows.end(),
                                           [&](const Ref<GUIDataGridRow>& row) { return row->y() < nBottom; });
    // A list of its own, since a listener may change the rows while the cells get their values.
    std::vector<Ref<GUIDataGridRow>> unmade;
    std::copy_if(first, last, std::back_inserter(unmade),
                 [](const Ref<GUIDataGridRow>& row) { return !row->bIsBuilt(); });
    for (const Ref<GUIDataGridRow>& row : unmade) {
        makeCells(*row);
        _rowsToPaint.emplace_back(row);
    }
    if (view.pane && unmade.empty())
        prepareNextRow(view.y, nBottom);
}

// Paints the picture of one row that is in view. Once all of them have one, makes one row beyond them: its cells are made
// in one frame and painted ahead in the next one. All of this is done only while nothing moves.
void GUIDataGrid::prepareNextRow(double nTop, double nBottom)
{
    if (nTop != _nTopSeen)
        _bMovesUp = std::exchange(_nTopSeen, nTop) > nTop;
    const Ref<GUIDataGridRow> next = nextRowToMake(nTop, nBottom);
    if (!next && _rowsToPaint.empty())
        return;
    Stage* const stage = Stage::getInstance();
    // Asks for one more frame, since none would come while nothing moves.
    NextFrame::getInstance()->request();
    if (!stage->isAtRest())
        return;
    if (!_rowsToPaint.empty()) {
        if (const Ref<GUIDataGridRow> made = _rowsToPaint.back().get()) {
            // From now on each change renews the picture at once, so that the row has one whenever the list is scrolled.
            made->bitmapMayWait(false);
            stage->paintAhead(made);
        }
        _rowsToPaint.pop_back();
    }
    if (next && _rowsToPaint.empty()) {
        makeCells(*next);
        _rowsToPaint.emplace_back(next);
    }
}

// Returns the nearest row without cells beyond those in view, first in the direction of the last move; nullptr if all
// rows near by are made.
GUIDataGridRow* GUIDataGrid::nextRowToMake(double nTop, double nBottom) const
{
    constexpr double PanesAhead = 2;
    const double nReach = PanesAhead * (nBottom - nTop);
    // All rows in view are made. So the nearest unmade ones, before and behind the end of the view, lie outside of it.
    const auto endOfView =
        std::ranges::partition_point(_vectRows, [&](const Ref<GUIDataGridRow>& row) { return row->y() < nBottom; });
    const auto isUnmade = [](const Ref<GUIDataGridRow>& row) { return !row->bIsBuilt(); };
    const auto below = std::find_if(endOfView, _vectRows.end(), isUnmade);
    const auto above = std::find_if(std::reverse_iterator(endOfView), _vectRows.rend(), isUnmade);
    GUIDataGridRow* const rowBelow =
        below != _vectRows.end() && (*below)->y() < nBottom + nReach ? below->get() : nullptr;
    GUIDataGridRow* const rowAbove =
        above != _vectRows.rend() && (*above)->y() + (*above)->height() > nTop - nReach ? above->get() : nullptr;
    return rowAbove && (_bMovesUp || !rowBelow) ? rowAbove : rowBelow;
}

std::span<const Ref<GUIDataGridRow>> GUIDataGrid::sortedRows() const
{
    return std::span(_vectRows).subspan(_nPinnedFirst, _vectRows.size() - _nPinnedFirst - _nPinnedLast);
}

Ref<GUIDataGridCell> GUIDataGrid::makeCell(GUIDataGridRow* row, int nColumn, double y)
{
    const Padding& padding = _styleGUIDataGrid->padding;
    const GUIDataGridHeaderCell& column = *_vectColumns[nColumn];
    const Ref<GUIDataGridCell> cell = column.classCell().make(row);
    cell->nMargin(column.params().nMargin);
    cell->setStyle(column.params().style);
    const double nLeft = nColumn == 0 ? padding.nL : 0;
    const double nRight = nColumn > 0 && nColumn == getNumOfCols() - 1 ? padding.nR : 0;
    cell->move(column.x() + nLeft, y);
    cell->setSize(column.width() - nLeft - nRight, row->height());
    cell->setAlign(column.sAlign());
    return cell;
}

Value GUIDataGrid::valueOf(const Value& oRow, int nColumn) const
{
    const GUIDataGridHeaderCell& column = *_vectColumns[nColumn];
    const Value oValue = oRow[column.sName()];
    if (!oValue.isNone() || !column.params().valueOf)
        return oValue;
    auto* const data = oRow[u"data"_s].toObject<Data>();
    return data ? column.params().valueOf(*data) : Value();
}

void GUIDataGrid::updateRow(int nIndex, const Value& oRow)
{
    checkNames(oRow);
    GUIDataGridRow* const row = getRowAt(nIndex);
    row->changeValues(oRow);
    // If a row without cells gets nothing but a new record, it only notes that: its cells will read the record when
    // they are made.
    if (!row->bIsBuilt() && oRow.has(u"data"_s) && oRow.members().size() == 1)
        return row->data(oRow[u"data"_s].toObject<Data>());
    for (int i = 0; i < getNumOfCols(); ++i) {
        const Value oValue = valueOf(oRow, i);
        if (!oValue.isNone())
            row->getCellAt(i)->setValue(oValue);
    }
    if (auto* data = oRow[u"data"_s].toObject<Data>())
        row->data(data);
}

void GUIDataGrid::overrideRow(int nIndex, const Value& oRow)
{
    checkNames(oRow);
    GUIDataGridRow* const row = getRowAt(nIndex);
    // Gives a row without cells its old values first, so that it ends up like one that was seen before: a cell goes on
    // showing what a new value leaves out.
    makeCells(*row);
    row->changeValues(oRow);
    for (int i = 0; i < getNumOfCols(); ++i) {
        const Value oValue = valueOf(oRow, i);
        // Cells keep what they show when they are given nothing; a new one shows nothing.
        if (oValue.isNone())
            row->replaceCell(i, makeCell(row, i, row->getCellAt(i)->y()));
        else
            row->getCellAt(i)->setValue(oValue);
    }
    row->data(oRow[u"data"_s].toObject<Data>());
}

void GUIDataGrid::setValue(const QString& sColumn, int nIndex, const Value& oValue)
{
    const Value oChange = Value::record({{sColumn, oValue}});
    checkNames(oChange);
    const int nColumn = getColumnIndexByName(sColumn);
    if (nColumn < 0 || nIndex < 0 || nIndex >= getNumOfRows())
        return;
    getRowAt(nIndex)->getCellAt(nColumn)->setValue(oValue);
    getRowAt(nIndex)->changeValues(oChange);
}

void GUIDataGrid::setCellColor(int nRow, int nColumn, Rgb nColor, double nAlpha)
{
    GUIDataGridCell* const cell = getRowAt(nRow)->getCellAt(nColumn);
    cell->nColor(nColor);
    cell->nAlpha(nAlpha);
    getRowAt(nRow)->drawBackground();
}

void GUIDataGrid::setRowColor(int nRow, Rgb nColor, double nAlpha) { getRowAt(nRow)->color({nColor, nAlpha}); }

void GUIDataGrid::deleteRow(int nIndex)
{
    Precondition::checkIndex(nIndex, getNumOfRows());
    if (nIndex == _nCurrentSelectedRow)
        _nCurrentSelectedRow = -1;
    else if (nIndex < _nCurrentSelectedRow)
        --_nCurrentSelectedRow;
    if (nIndex < _nPinnedFirst)
        --_nPinnedFirst;
    else if (nIndex >= getNumOfRows() - _nPinnedLast)
        --_nPinnedLast;
    _vectRows[nIndex]->destroy();
    _vectRows.erase(_vectRows.begin() + nIndex);
    placeRows();
    if (_vectRows.empty())
        hideSortArrow();
}

void GUIDataGrid::onDestroy()
{
    // Rows without cells are not among the grid's children, and would not end with them.
    for (auto row = _vectRows.rbegin(); row != _vectRows.rend(); ++row)
        (*row)->destroy();
    GUIElement::onDestroy();
}

void GUIDataGrid::removeAllRows()
{
    // While replaceRows() runs, the rows are only put aside: those whose records come again are used again. Pinned rows
    // always end here.
    if (_spRows->isReplacing) {
        const std::span kept = sortedRows();
        _spRows->former.insert(_spRows->former.end(), kept.begin(), kept.end());
        _vectRows.erase(_vectRows.begin() + _nPinnedFirst, _vectRows.end() - _nPinnedLast);
    }
    const std::vector<Ref<GUIDataGridRow>> rows = std::exchange(_vectRows, {});
    for (auto row = rows.rbegin(); row != rows.rend(); ++row)
        (*row)->destroy();
    _nCurrentSelectedRow = -1;
    _aSortMap.clear();
    _aSortedBy.clear();
    _bIsReversed = false;
    _bHasLastRow = false;
    _nPinnedFirst = _nPinnedLast = 0;
    if (const Ref<GUIText> text = std::exchange(_txtEmpty, nullptr))
        text->destroy();
    placeRows();
    hideSortArrow();
    // Lays out now, so that rows which come in their place begin at the top.
    _layout.settle();
}

// The functions below replace all rows.

void GUIDataGrid::replaceRows(const std::function<void()>& addRows)
{
    const Ref<GUIDataGridRow> selected = getSelectedRow();
    _spRows->isReplacing = true;
    removeAllRows();
    guard(addRows);
    _spRows->isReplacing = false;
    for (const Ref<GUIDataGridRow>& row : std::exchange(_spRows->former, {}))
        row->destroy();
    placeRows();
    // Selects the same record again, if it is still there and addRows() has selected none.
    if (!selected || selected->bIsDestroyed() || _nCurrentSelectedRow >= 0)
        return;
    _nCurrentSelectedRow = indexOf(selected);
    selected->highlight(_styleGUIDataGrid->bIsSelectable);
}

Ref<GUIDataGridRow> GUIDataGrid::takeFormerRow(const Value& oRow, double nHeight, double nPaddingTop)
{
    const auto* const data = oRow[u"data"_s].toObject<Data>();
    const auto found = std::ranges::find_if(_spRows->former, [&](const Ref<GUIDataGridRow>& row) {
        return data && sameRecord(row->data(), data) && row->height() == nHeight && row->nPaddingTop == nPaddingTop;
    });
    if (found == _spRows->former.end())
        return nullptr;
    const Ref<GUIDataGridRow> row = *found;
    _spRows->former.erase(found);
    return row;
}

void GUIDataGrid::renewRow(GUIDataGridRow* row, const Value& oRow)
{
    const Value oFormer = row->oRow();
    row->renew(oRow);
    if (!row->bIsBuilt())
        return;
    checkNames(oRow);
    for (int i = 0; i < getNumOfCols(); ++i) {
        const Value oValue = valueOf(oRow, i);
        if (leavesOut(oValue, valueOf(oFormer, i)))
            row->replaceCell(i, makeCell(row, i, row->nPaddingTop));
        if (!oValue.isNone())
            guard([&] { row->getCellAt(i)->setValue(oValue); });
    }
    row->drawBackground();
}

bool GUIDataGrid::bIsReplacing() const { return _spRows->isReplacing; }

// The functions below place the rows.

double GUIDataGrid::nHeightOfRows() const
{
    return _vectRows.empty() ? 0 : _vectRows.back()->y() + _vectRows.back()->height();
}

double GUIDataGrid::yOfRow(int nIndex) const
{
    if (nIndex == 0)
        return 0;
    const GUIDataGridRow& before = *_vectRows[nIndex - 1];
    return before.y() + before.height() + _styleGUIDataGrid->padding.nT;
}

// Places the rows one below the other, after their order or number has changed.
void GUIDataGrid::placeRows()
{
    int nMade = 0;
    for (int i = 0; i < getNumOfRows(); ++i) {
        GUIDataGridRow& row = *_vectRows[i];
        row.move(0, yOfRow(i));
        if (row.bIsEven() != (i % 2 == 0)) {
            row.bIsEven(i % 2 == 0);
            row.drawBackground();
        }
        showLines(i);
        // Keeps the rows further down in front, as makeRow() does.
        if (row.bIsBuilt())
            _spRows->childIndex(&row, nMade++);
    }
    rowsChanged();
}

void GUIDataGrid::rowsChanged()
{
    _spRows->size(_vectRows.empty() ? QSizeF() : QSizeF(nInnerWidth(), nHeightOfRows()));
    if (_scrollPaneY)
        _layout.changed();
    else
        layOut();
}

// The functions below draw the lines.

void GUIDataGrid::showLines(int nRow)
{
    const StyleGUIDataGrid& style = *_styleGUIDataGrid;
    const bool bIsLast = _bHasLastRow && nRow == getNumOfRows() - _nPinnedLast - 1;
    _vectRows[nRow]->showLines(style.bHasAdditionalRowSeperatorLines && (nRow > 0 || style.bDrawFirstSeperatorLine),
                               style.bHasAdditionalRowSeperatorLines && bIsLast);
}

void GUIDataGrid::drawOutline()
{
    if (!_styleGUIDataGrid->bHasOutline)
        return;
    Pen pen(_shOutline);
    pen.clear();
    pen.lineStyle(_styleGUIDataGrid->nRowSeperatorLineStyle, LineCaps::None);
    if (!_vectRows.empty())
        pen.drawRect(0, 0, nInnerWidth(), nHeightOfRows());
}

// The functions below belong to the pane and to the text of an empty list.

void GUIDataGrid::layOut()
{
    drawOutline();
    if (_scrollPaneY)
        // Takes the height that the style gives, or else that of the rows. They stay where they are scrolled.
        _scrollPaneY->setContentSize(Unset, _styleGUIDataGrid->nFixedHeight);
}

void GUIDataGrid::blockDatagrid(bool bBlocked)
{
    if (_scrollPaneY && bBlocked)
        _scrollPaneY->disable();
    else if (_scrollPaneY)
        _scrollPaneY->enable();
}

void GUIDataGrid::showEmptyText(const QString& sText)
{
    const bool bShowHeader = sText.isEmpty() && _styleGUIDataGrid->bHeaderShown;
    _spHeader->visible(bShowHeader);
    _shHeaderLines->visible(bShowHeader);
    if (!_txtEmpty) {
        if (sText.isEmpty())
            return;
        constexpr double Width = 0.7;
        _txtEmpty = makeText(this, {(1 - Width) / 2 * _width, 0, Width * _width}, greyText().wrapped().center());
    }
    _txtEmpty->setText(sText);
    // The text stands a little above the middle; a long one begins at the top.
    constexpr double FromTop = 0.45;
    const double nHeader = _styleGUIDataGrid->bHeaderShown ? _styleGUIDataGrid->nHeaderHeight : 0;
    const double nRest = std::max(0.0, _height - nHeader - _txtEmpty->textHeight());
    _txtEmpty->move(Unset, (_scrollPaneY ? _scrollPaneY->y() : 0) + FromTop * nRest, Rounded);
}
