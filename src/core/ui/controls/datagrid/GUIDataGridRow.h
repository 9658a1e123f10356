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

// How the rows of a grid look. Rows and cells take turns in their colours. Two letters at the end of a name say which
// cells it is for: the first one stands for the row, the second one for the cell in it. A is the first, third, fifth …
// row or cell, B the second, fourth …
class StyleGUIDataGridRow : public Object {
public:
    bool bIsSelectable = true;

    bool bDrawCellBg = false;
    Rgb nColorCellBgAA = 0xFFFFFF, nColorCellBgAB = 0xFFFFFF, nColorCellBgBA = 0xFFFFFF, nColorCellBgBB = 0xFFFFFF;
    double nAlphaCellBgAA = 0.2, nAlphaCellBgAB = 0.25, nAlphaCellBgBA = 0.25, nAlphaCellBgBB = 0.2;
    // Gives all even rows one colour, and all odd rows another.
    void setStripes(const ColorDescriptor& even, const ColorDescriptor& odd);
    // The indices of the cells that have a dark ground instead.
    std::vector<int> aCellsWithDarkBackground;
    Rgb nColorDarkBgEven = UtilsColor::COLOR_DATAGRID_BG_GRAY_LIGHT;
    Rgb nColorDarkBgOdd = UtilsColor::COLOR_DATAGRID_BG_GRAY;

    // Whether there is a line around each row that has a ground. Here the first row counts as odd, the second as even.
    bool bDrawCellOutline = false;
    LineStyleDescriptor lineStyleDescrTitleDecorationBarOdd = {1, 0xBBBBBB};
    LineStyleDescriptor lineStyleDescrTitleDecorationBarEven = {0, 0xBBBBBB, 0};

    // The colour of the selected row, which lies between its ground and its cells.
    ColorDescriptor colorDescrHighlight = {0x799E2C, 0.3};
    // The shadow of that coloured area, drawn only while the player has filters on.
    std::optional<DropShadowFilter> dropShadowFilterHighlight;
};

// A row of a data grid: its cells, their ground, and the record that it stands for. Its grid makes it. In a list that
// scrolls it has no cells until it comes into view, or until somebody asks for one.
class GUIDataGridRow : public GUIElement {
public:
    GUIDataGridRow(Sprite* spParent, GUIDataGrid* grid, const Value& oRow, double nWidth, double nHeight);

    void addCell(const Ref<GUIDataGridCell>& cell);
    // Puts a cell in the place of another one, which ends.
    void replaceCell(int nIndex, const Ref<GUIDataGridCell>& cell);
    // Returns a cell, and makes the row's cells first if need be; nullptr beyond the ends.
    GUIDataGridCell* getCellAt(int nIndex);

    // Draws the ground of the row anew. Must follow a change of its cells, of their colours and of bIsEven().
    void drawBackground();
    // Gives all cells but the dark ones the same ground.
    void color(const ColorDescriptor& ground);
    void highlight(bool bHighlight = true);
    // Lays a shade over the row, or takes it away: the row can't be chosen now.
    void shade(bool bShade);
    // Shows the lines between the cells, and above or below the row.
    void showLines(bool bAbove, bool bBelow);

    // Whether a tap on the row does nothing.
    bool bRowIsDisabled = false;
    // The height above the cells.
    double nPaddingTop = 0;

    bool bIsEven() const { return _bIsEven; }
    void bIsEven(bool bIsEven) { _bIsEven = bIsEven; }

    const Ref<Data>& data() const { return _data; }
    void data(const Ref<Data>& data) { _data = data; }
    // Returns the values by column, as the grid's addRow() takes them.
    const Value& oRow() const { return _oRow; }
    // Notes new values of some columns. The cells stay as they are.
    void changeValues(const Value& oChanges);
    // Notes new values for all columns, and lets the row look as a new one does. The cells stay as they are.
    void renew(const Value& oRow);

    const Ref<StyleGUIDataGridRow>& styleGUIDataGridRow() const { return _styleGUIDataGridRow; }
    void styleGUIDataGridRow(const Ref<StyleGUIDataGridRow>& style) { _styleGUIDataGridRow = style; }

protected:
    void build() override;
    void onDestroy() override;

private:
    ColorDescriptor groundOf(int nCell) const;
    void drawOutline();
    void drawLines(const StyleGUIDataGrid& style);
    void onPointer(const PointerEvent& event);
    void onCellClick(const CellClickEvent& event);

    Weak<GUIDataGrid> _grid;
    Value _oRow;
    Ref<StyleGUIDataGridRow> _styleGUIDataGridRow;
    std::vector<Ref<GUIDataGridCell>> _cells;
    Ref<Shape> _shHighlight;
    Ref<Shape> _shLines;
    Ref<Shape> _shShade;
    Ref<Data> _data;
    // The ground that color() has set in place of the style's.
    std::optional<ColorDescriptor> _ground;
    bool _bIsEven = true;
    bool _bIsHighlighted = false;
    bool _bLineAbove = false;
    bool _bLineBelow = false;
};
