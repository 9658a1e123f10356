#pragma once

#include "core/types/Padding.h"
#include "core/ui/PendingLayout.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "core/ui/controls/datagrid/GUIDataGridHeaderCell.h"
#include "core/ui/controls/datagrid/GUIDataGridRow.h"

#include <functional>
#include <span>

class ElementMouseEvent;

class StyleGUIDataGrid : public Object {
public:
    StyleGUIDataGrid();

    bool bIsSelectable = true;
    // Whether a tap on something tappable in a cell also counts as one on its row.
    bool bThrowRowClickOnCellClick = true;
    // Whether the grid waits a moment before it tells of a newly selected record, for screens that ask the server about
    // it. It tells of each, also when the next one is selected meanwhile.
    bool bDelayDispatchData = false;
    double nTimeDelayDispatch = 0.2;

    bool bHeaderShown = true;
    double nHeaderHeight = 24;
    // The radii of the outer corners.
    double nHeaderRoundingTL = Style::ROUNDING();
    double nHeaderRoundingTR = Style::ROUNDING();
    // Whether a tap on a head sorts, unless its column has it otherwise.
    bool bIsSortable = true;
    Ref<StyleGUIDataGridHeaderCell> styleGUIDataGridHeaderCellEven = make<StyleGUIDataGridHeaderCell>();
    Ref<StyleGUIDataGridHeaderCell> styleGUIDataGridHeaderCellOdd = make<StyleGUIDataGridHeaderCell>();

    double nCellHeight = 22;
    // The gap between the header and the rows. Without a header a scroll pane leaves it free at its lower end.
    double nRowOffset = 0;
    // The space above every row, below the last one, and left and right of the cells.
    Padding padding;
    // The style that all rows share.
    Ref<StyleGUIDataGridRow> styleGUIDataGridRow = make<StyleGUIDataGridRow>();

    // Whether the rows scroll.
    bool bHasScrollPane = false;
    Ref<StyleGUIBlittedScrollPane> styleGUIBlittedScrollPane = make<StyleGUIBlittedScrollPane>();
    // The height of all that scrolls; -1 for that of the rows.
    double nFixedHeight = -1;

    // The look of all lines but the dotted ones.
    LineStyleDescriptor nRowSeperatorLineStyle = {1, UtilsColor::COLOR_CONTAINER_LINE};
    // Whether there is a line around all rows.
    bool bHasOutline = false;
    // Whether there is a line below the header.
    bool bHeaderSeperator = false;
    // Whether there are lines between the heads of the columns.
    bool bHasAdditionalColSeperatorLines = true;
    // Whether there are lines between the rows.
    bool bHasAdditionalRowSeperatorLines = true;
    // Whether there are lines between the cells of a row.
    bool bHasAdditionalCellSeperatorLines = false;
    bool bDottedCellSeperatorLines = false;
    // Whether there is a line above the first row, too.
    bool bDrawFirstSeperatorLine = false;
    // The indices of the columns before whose heads there is no line.
    std::vector<int> aExcludeAdditionalHeaderCellSeparatorIndices;
    // The indices of the columns before whose cells there is no line.
    std::vector<int> aExcludeAdditionalCellSeparatorIndices;
};

// A table. First come its columns, then its rows: records with a value under the name of each column. The grid in
// the game's look is GUI_KQ_DataGrid.
//
//     _dgPlayers->styleGUIDataGrid()->bHeaderShown = _dgPlayers->styleGUIDataGrid()->bHasScrollPane = true;
//     _dgPlayers->setSize(400, 300);
//     _dgPlayers->addColumn(u"name"_s, 0.7, classOf<GUIDataGridCell_Text>(), {.sLocaId = u"label_player"_s});
//     _dgPlayers->addColumn(u"age"_s, 0.3, classOf<GUIDataGridCell_Number>(), {.sLocaId = u"label_age"_s});
//     for (const Ref<Data_player>& player : players)
//         _dgPlayers->addRow(
//             Value::record({{u"name"_s, player->surname}, {u"age"_s, player->age}, {u"data"_s, player}}));
//
// However many rows there are, only those are made that come into view, and those of which somebody wants a cell. While
// nothing moves, the next ones are made ready, one in a frame.
//
// Events: ElementMouseEvent::CLICK_EVENT and DOUBLE_CLICK_EVENT for taps on rows, GameDataEvent::DATA_EVENT when a row
// with "data" was selected, CellClickEvent::EVENT, and ElementEvent::SORT_EVENT.
class GUIDataGrid : public GUIElement {
public:
    static constexpr Literal ASC = u"asc";
    static constexpr Literal DESC = u"desc";

    using GUIElement::GUIElement;
    static Ref<StyleGUIDataGrid> createStyle() { return make<StyleGUIDataGrid>(); }

    // Adds a column. A width up to 1 is a share of the grid's, a larger one is in points.
    void addColumn(const QString& sName, double nWidth, const ClassCell& classCell = classOf<GUIDataGridCell_Text>(),
                   const ColumnParams& params = {});
    // Changes the cells of a column, for rows that are added from now on.
    void changeColumn(int nIndex, const ClassCell& classCell, const QString& sAlign = {},
                      const Ref<Object>& styleCell = nullptr);
    int getNumOfCols() const { return int(_vectColumns.size()); }
    GUIDataGridHeaderCell* getColumnAt(int nIndex) const;
    // Returns the column's index; -1 for a name that no column has.
    int getColumnIndexByName(const QString& sName) const;
    const std::vector<Ref<GUIDataGridHeaderCell>>& vectColumns() const { return _vectColumns; }

    // Adds a row. oRow has a value under the name of each column. Under "data" it can also have the row's record, and
    // under "height" the row's height. bLastRow draws a line below the row.
    Ref<GUIDataGridRow> addRow(const Value& oRow = {}, bool bLastRow = false);
    // Adds a row that stays above or below all others when the grid is sorted. A hidden one is an empty place, over
    // which the owner lays something else.
    Ref<GUIDataGridRow> addPinnedRow(bool bFirst, const Value& oRow = {}, bool bHidden = false);
    // Gives a row new values. Columns that the record lacks keep theirs.
    void updateRow(int nIndex, const Value& oRow);
    // Gives a row new values. Columns that the record lacks are emptied.
    void overrideRow(int nIndex, const Value& oRow);
    void setValue(const QString& sColumn, int nIndex, const Value& oValue);
    void deleteRow(int nIndex);
    virtual void removeAllRows();
    // Replaces all rows by those that addRows adds. If a record was there before, its row stays the same object and
    // only gets new values: the player may just be touching it, have chosen it, or read its bubble.
    void replaceRows(const std::function<void()>& addRows);

    int getNumOfRows() const { return int(_vectRows.size()); }
    // Returns the rows without the pinned ones.
    std::span<const Ref<GUIDataGridRow>> sortedRows() const;
    // Returns a row by its place, counted from the top.
    GUIDataGridRow* getRowAt(int nIndex) const;
    const std::vector<Ref<GUIDataGridRow>>& vectRows() const { return _vectRows; }
    double nHeightOfRows() const;

    // Set another background than that of the row style.
    void setCellColor(int nRow, int nColumn, Rgb nColor, double nAlpha);
    void setRowColor(int nRow, Rgb nColor, double nAlpha);

    // Selects a row; -1 selects none.
    void selectRow(int nIndex = -1);
    int nCurrentSelectedRow() const { return _nCurrentSelectedRow; }
    GUIDataGridRow* getSelectedRow() const;

    // Sorts by this column in this direction. -1 and an empty text stand for those of the last sort. With !TellOrder
    // there is no SORT_EVENT.
    static constexpr bool TellOrder = true;
    virtual void sort(int nColumn = -1, const QString& sDirection = {}, bool bDispatch = true);
    // Returns for each row the place to which the last sort has moved it. By sortBySortMap() a grid beside this one
    // moves its rows in the same way.
    const std::vector<int>& aSortMap() const { return _aSortMap; }
    void sortBySortMap(const std::vector<int>& aSortMap);
    // Returns the columns by which the rows were sorted, one after the other. Rows that are equal in the last one are
    // still in the order of those before.
    const std::vector<int>& aSortedBy() const { return _aSortedBy; }
    void hideSortArrow();
    int nSortIndex() const { return _nSortIndex; }
    void nSortIndex(int nSortIndex) { _nSortIndex = nSortIndex; }
    const QString& sSortDir() const { return _sSortDir; }
    void sSortDir(const QString& sSortDir) { _sSortDir = sSortDir; }

    // Shows a text in place of an empty list and its header; an empty text brings the header back. The text also goes
    // once all rows are removed.
    void showEmptyText(const QString& sText = {});
    const Ref<GUIText>& txtEmpty() const { return _txtEmpty; }

    // Returns the pane in which the rows scroll; nullptr unless the style asks for one.
    const Ref<GUIBlittedScrollPane>& scrollPaneY() const
    {
        _layout.settle();
        return _scrollPaneY;
    }
    // Sets whether the rows neither take taps nor scroll. Does nothing in a grid without a pane of its own.
    void blockDatagrid(bool bBlocked);

    // Returns the outline, which lies over the rows.
    Shape* shOutline() const { return _shOutline; }

    // Makes a row's cells. The row calls it when it is first seen or asked for a cell.
    void makeRow(GUIDataGridRow* row);

    const Ref<StyleGUIDataGrid>& styleGUIDataGrid() const { return _styleGUIDataGrid; }
    void styleGUIDataGrid(const Ref<StyleGUIDataGrid>& style) { _styleGUIDataGrid = style; }

protected:
    // Returns whether replaceRows() is adding the new rows.
    bool bIsReplacing() const;

    void init() override;
    void build() override;
    // Does nothing: the grid's parts keep their first size.
    void doResize() override {}
    void onDestroy() override;

private:
    double nInnerWidth() const;
    void checkNames(const Value& oRow) const;
    Ref<GUIDataGridRow> insertRow(int nPosition, const Value& oRow, double nMoreHeight);
    // While all rows are replaced: returns the former row of the same record, if it fits; else nullptr.
    Ref<GUIDataGridRow> takeFormerRow(const Value& oRow, double nHeight, double nPaddingTop);
    void renewRow(GUIDataGridRow* row, const Value& oRow);
    void buildHead(GUIDataGridHeaderCell* head, double x, double nWidth);
    Ref<GUIDataGridCell> makeCell(GUIDataGridRow* row, int nColumn, double y);

    // Returns what a cell shows: the row's value for the column, or else what the column reads from the row's record.
    Value valueOf(const Value& oRow, int nColumn) const;
    // Returns the value by which a row is sorted.
    Value keyOf(int nRow) const;
    // Sorts the indices of rows by the chosen column, the least value first.
    void sortUpwards(std::span<int> rows) const;

    double yOfRow(int nIndex) const;
    void placeRows();
    void showLines(int nRow);
    void makeSeenRows();
    void prepareNextRow(double nTop, double nBottom);
    GUIDataGridRow* nextRowToMake(double nTop, double nBottom) const;
    void rowsChanged();
    void layOut();
    void drawOutline();
    void placeSortArrow();
    void dispatchData(const Ref<Data>& data);

    int indexOf(const GUIElement* row) const;
    void onHeadClick(const ElementMouseEvent& event);
    void onRowClick(const ElementMouseEvent& event);
    void onRowDoubleClick();
    void onCellClick(const CellClickEvent& event);

    Ref<StyleGUIDataGrid> _styleGUIDataGrid;
    std::vector<Ref<GUIDataGridHeaderCell>> _vectColumns;
    std::vector<Ref<GUIDataGridRow>> _vectRows;

    Ref<GUIBlittedScrollPane> _scrollPaneY;
    Ref<KQSprite> _spHeader;
    // Holds the rows and their outline: the pane's content or, without a pane, a node below the header.
    Ref<KQSprite> _spAnchor;
    // The rows, as one node.
    class Rows;
    Ref<Rows> _spRows;
    Ref<Shape> _shHeaderLines;
    Ref<Shape> _shOutline;
    Ref<Shape> _shSortArrow;
    Ref<GUIText> _txtEmpty;

    PendingLayout _layout{{this, &GUIDataGrid::layOut}};
    // Whether the grid scrolls, in its own pane or in one around it. Then rows are made only when they are seen.
    bool _bScrolls = false;
    // Where the part that is seen began at the last frame, and whether it has last moved up.
    double _nTopSeen = 0;
    bool _bMovesUp = false;
    // The rows that have cells but no picture yet, with which they scroll faster.
    std::vector<Weak<GUIDataGridRow>> _rowsToPaint;
    // Whether the last row was added with bLastRow.
    bool _bHasLastRow = false;
    int _nPinnedFirst = 0;
    int _nPinnedLast = 0;
    int _nCurrentSelectedRow = -1;
    int _nSortIndex = 0;
    QString _sSortDir = DESC;
    std::vector<int> _aSortMap;
    std::vector<int> _aSortedBy;
    // Whether the last sort has turned the rows round, to sort them downwards.
    bool _bIsReversed = false;
    // The row in which a cell was just tapped. The click of this row follows, and comes from the same tap.
    Weak<GUIDataGridRow> _rowOfCellClick;
    // Whether the last click on a row came from a tap on a cell.
    bool _bWasCellClick = false;
};
