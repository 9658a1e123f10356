#pragma once

#include "core/datas/Data.h"
#include "core/types/ColorDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/ui/controls/datagrid/GUIDataGridCell.h"
#include "core/util/UtilsColor.h"

class CellClickEvent;
class GUIDataGrid;
class PointerEvent;
class Shape;
class StyleGUIDataGrid;

// How the rows of a grid look. Two letters at the end of a name tell which cells it is for: the first stands for the
// row, the second for the cell. A means even, counted from 0, and B odd.
class StyleGUIDataGridRow : public Object {
public:
    bool bIsSelectable = true;

    bool bDrawCellBg = false;
    Rgb nColorCellBgAA = 0xFFFFFF, nColorCellBgAB = 0xFFFFFF, nColorCellBgBA = 0xFFFFFF, nColorCellBgBB = 0xFFFFFF;
    double nAlphaCellBgAA = 0.2, nAlphaCellBgAB = 0.25, nAlphaCellBgBA = 0.25, nAlphaCellBgBB = 0.2;
    // Gives all even rows one colour, and all odd rows another.
    void setStripes(const ColorDescriptor& even, const ColorDescriptor& odd);
    // The indices of cells with a dark ground, whose colour differs between even and odd rows.
    std::vector<int> aCellsWithDarkBackground;
    Rgb nColorDarkBgEven = UtilsColor::COLOR_DATAGRID_BG_GRAY_LIGHT;
    Rgb nColorDarkBgOdd = UtilsColor::COLOR_DATAGRID_BG_GRAY;

    // Whether each cell has lines around it. For their colours the first row counts as odd, and so do the third and the
    // fifth.
    bool bDrawCellOutline = false;
    LineStyleDescriptor lineStyleDescrTitleDecorationBarOdd = {1, 0xBBBBBB};
    LineStyleDescriptor lineStyleDescrTitleDecorationBarEven = {0, 0xBBBBBB, 0};

    // The colour that lies over the ground of the selected row, and below its cells.
    ColorDescriptor colorDescrHighlight = {0x799E2C, 0.3};
    // The shadow of the selected row's colour, drawn only while the player has filters on.
    std::optional<DropShadowFilter> dropShadowFilterHighlight;
};

// A row of a data grid: its cells, their ground, and the record that it stands for. Its grid makes it. In a list that
// scrolls it is only a place and its values, until it comes into view or somebody asks for a cell.
class GUIDataGridRow : public GUIElement {
public:
    GUIDataGridRow(Sprite* spParent, GUIDataGrid* grid, const Value& oRow, double nWidth, double nHeight);

    void addCell(const Ref<GUIDataGridCell>& cell);
    // Puts a cell in the place of another one, which ends.
    void replaceCell(int nIndex, const Ref<GUIDataGridCell>& cell);
    // Returns a cell, and makes the row's cells first if need be; nullptr beyond the ends.
    GUIDataGridCell* getCellAt(int nIndex);

    // Draws the ground of the row, after its cells, their colours or its place have changed.
    void drawBackground();
    // Colours the ground of all cells that have no colour of their own.
    void color(const ColorDescriptor& ground);
    void highlight(bool bHighlight = true);
    // Shows the lines between the cells, and above or below the row.
    void showLines(bool bAbove, bool bBelow);

    // Whether taps leave the row alone.
    bool bRowIsDisabled = false;
    // The height above the cells.
    double nPaddingTop = 0;

    bool bIsEven() const { return _bIsEven; }
    void bIsEven(bool bIsEven) { _bIsEven = bIsEven; }

    const Ref<Data>& data() const { return _data; }
    void data(const Ref<Data>& data) { _data = data; }
    // Returns the values with which the row was added, and what was changed since.
    const Value& oRow() const { return _oRow; }
    void change(const Value& oChanges);
    // Gives the row new values for the same record: it then looks as a new row would.
    void renew(const Value& oRow);

    const Ref<StyleGUIDataGridRow>& styleGUIDataGridRow() const { return _styleGUIDataGridRow; }
    void styleGUIDataGridRow(const Ref<StyleGUIDataGridRow>& style) { _styleGUIDataGridRow = style; }

protected:
    void build() override;
    void onDestroy() override;

private:
    void drawOutlines();
    void drawLines(const StyleGUIDataGrid& style);
    void onPointer(const PointerEvent& event);
    void onCellClick(const CellClickEvent& event);

    Weak<GUIDataGrid> _grid;
    Value _oRow;
    Ref<StyleGUIDataGridRow> _styleGUIDataGridRow;
    std::vector<Ref<GUIDataGridCell>> _cells;
    Ref<Shape> _shHighlight;
    Ref<Shape> _shLines;
    Ref<Data> _data;
    std::optional<ColorDescriptor> _ground;
    bool _bIsEven = true;
    bool _bIsHighlighted = false;
    bool _bLineAbove = false;
    bool _bLineBelow = false;
};
