#include "core/ui/controls/datagrid/GUIDataGridRow.h"

#include "core/drawing/Pen.h"
#include "core/events/CellClickEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/util/MouseHandling.h"
#include "runtime/input/PointerEvent.h"

namespace {

// The row's own event for an event of the pointer.
struct Translation {
    Literal pointerEvent;
    Literal elementEvent;
};
constexpr Translation Translations[] = {{PointerEvent::MOUSE_DOWN, ElementMouseEvent::PRESS_EVENT},
                                        {PointerEvent::MOUSE_UP, ElementMouseEvent::RELEASE_EVENT},
                                        {PointerEvent::CLICK, ElementMouseEvent::CLICK_EVENT},
                                        {PointerEvent::DOUBLE_CLICK, ElementMouseEvent::DOUBLE_CLICK_EVENT}};

} // namespace

void StyleGUIDataGridRow::setStripes(const ColorDescriptor& even, const ColorDescriptor& odd)
{
    bDrawCellBg = true;
    nColorCellBgAA = nColorCellBgAB = even.nColor;
    nAlphaCellBgAA = nAlphaCellBgAB = even.nAlpha;
    nColorCellBgBA = nColorCellBgBB = odd.nColor;
    nAlphaCellBgBA = nAlphaCellBgBB = odd.nAlpha;
}

GUIDataGridRow::GUIDataGridRow(Sprite* spParent, GUIDataGrid* grid, const Value& oRow, double nWidth, double nHeight)
    : GUIElement(spParent),
      _grid(grid),
      _oRow(oRow),
      _styleGUIDataGridRow(grid->styleGUIDataGrid()->styleGUIDataGridRow)
{
    _width = nWidth;
    _height = nHeight;
}

void GUIDataGridRow::build()
{
    const StyleGUIDataGridRow& style = *_styleGUIDataGridRow;
    if (style.bIsSelectable) {
        for (const Translation& event : Translations)
            MouseHandling::addEventListener(this, event.pointerEvent, {this, &GUIDataGridRow::onPointer});
        doubleClickEnabled(true);
    }
    // An invisible area takes taps anywhere on the row.
    Pen(this).drawRect(0, 0, _width, _height, {0, 0});
    _shHighlight = ShapePool::getShape(this);
    _shHighlight->visible(_bIsHighlighted);
    Pen(_shHighlight).drawRect(0, 0, _width, _height, style.colorDescrHighlight);
    if (style.dropShadowFilterHighlight && Settings::FILTER_ON())
        _shHighlight->filters({*style.dropShadowFilterHighlight});
    // Keeps the row as a picture, so that scrolling does not draw its cells anew. The grid has it painted once the
    // screen is there.
    cacheAsBitmap(true);
    bitmapMayWait(true);
}

void GUIDataGridRow::addCell(const Ref<GUIDataGridCell>& cell)
{
    cell->addEventListener(CellClickEvent::EVENT, {this, &GUIDataGridRow::onCellClick});
    _cells.push_back(cell);
}

void GUIDataGridRow::replaceCell(int nIndex, const Ref<GUIDataGridCell>& cell)
{
    addCell(cell);
    std::swap(_cells.at(nIndex), _cells.back());
    // Puts the cell where the old one was among the children, below the lines.
    childIndex(cell, childIndex(_cells.back().get()));
    cell->nColor(_cells.back()->nColor());
    cell->nAlpha(_cells.back()->nAlpha());
    _cells.back()->destroy();
    _cells.pop_back();
}

GUIDataGridCell* GUIDataGridRow::getCellAt(int nIndex)
{
    if (const Ref<GUIDataGrid> grid = _grid.get(); grid && !bIsBuilt() && !bIsDestroyed())
        grid->makeRow(this);
    return nIndex >= 0 && nIndex < int(_cells.size()) ? _cells[nIndex].get() : nullptr;
}

// Drops the values. They may hold objects that hold the grid, and then neither would ever end.
void GUIDataGridRow::onDestroy()
{
    _oRow = {};
    GUIElement::onDestroy();
}

void GUIDataGridRow::changeValues(const Value& oChanges)
{
    _oRow = _oRow.copyOfMembers();
    for (const auto& [name, value] : oChanges.members())
        _oRow.set(name, value);
}

void GUIDataGridRow::renew(const Value& oRow)
{
    _oRow = oRow;
    bRowIsDisabled = false;
    highlight(false);
    shade(false);
    _ground.reset();
    for (const Ref<GUIDataGridCell>& cell : _cells) {
        cell->nColor({});
        cell->nAlpha({});
    }
}

// The functions below draw the ground.

// Returns the colour behind a cell.
ColorDescriptor GUIDataGridRow::groundOf(int nCell) const
{
    const StyleGUIDataGridRow& style = *_styleGUIDataGridRow;
    if (std::ranges::find(style.aCellsWithDarkBackground, nCell) != style.aCellsWithDarkBackground.end())
        return {_bIsEven ? style.nColorDarkBgEven : style.nColorDarkBgOdd};
    const ColorDescriptor grounds[2][2] = {
        {{style.nColorCellBgAA, style.nAlphaCellBgAA}, {style.nColorCellBgAB, style.nAlphaCellBgAB}},
        {{style.nColorCellBgBA, style.nAlphaCellBgBA}, {style.nColorCellBgBB, style.nAlphaCellBgBB}}};
    const ColorDescriptor ofRow = _ground.value_or(grounds[_bIsEven ? 0 : 1][nCell % 2]);
    const GUIDataGridCell& cell = *_cells[nCell];
    return {cell.nColor().value_or(ofRow.nColor), cell.nAlpha().value_or(ofRow.nAlpha)};
}

void GUIDataGridRow::drawBackground()
{
    if (!_styleGUIDataGridRow->bDrawCellBg || !bIsBuilt())
        return;
    Pen pen(this);
    pen.clear();
    const int nCells = int(_cells.size());
    const auto isAlike = [](const ColorDescriptor& one, const ColorDescriptor& other) {
        return one.nColor == other.nColor && one.nAlpha == other.nAlpha;
    };
    // Draws neighbours of the same colour as one area, so that there is no seam between them.
    for (int nFirst = 0, nNext = 0; nFirst < nCells; nFirst = nNext) {
        const ColorDescriptor ground = groundOf(nFirst);
        nNext = nFirst + 1;
        while (nNext < nCells && isAlike(groundOf(nNext), ground))
            ++nNext;
        // The first and the last cell also cover the grid's padding beside them; a single cell counts as the first.
        const double xBegin = nFirst == 0 ? 0 : _cells[nFirst]->x();
        const double xEnd = nNext < nCells ? _cells[nNext]->x()
                            : nCells == 1  ? _cells[0]->x() + _cells[0]->width()
                                           : _width;
        pen.drawRect(xBegin, 0, xEnd - xBegin, _height, ground);
    }
    if (_styleGUIDataGridRow->bDrawCellOutline)
        drawOutline();
}

void GUIDataGridRow::drawOutline()
{
    const StyleGUIDataGridRow& style = *_styleGUIDataGridRow;
    Pen pen(this);
    // Here the rows count from 1, so the first one, whose index is even, has the odd style.
    pen.lineStyle(_bIsEven ? style.lineStyleDescrTitleDecorationBarOdd : style.lineStyleDescrTitleDecorationBarEven,
                  LineCaps::None);
    const double nRight = _cells.empty() ? _width : _cells.back()->x() + _cells.back()->width();
    // The side lines end in the middle of the next row's upper line.
    const double nBottom = _height + 0.5;
    pen.drawLine(0, 0, 0, nBottom);
    pen.drawLine(nRight, 0, nRight, nBottom);
    pen.drawLine(0, 0, nRight, 0);
    pen.drawLine(0, _height, nRight, _height);
}

void GUIDataGridRow::color(const ColorDescriptor& ground)
{
    _ground = ground;
    for (const Ref<GUIDataGridCell>& cell : _cells) {
        cell->nColor({});
        cell->nAlpha({});
    }
    drawBackground();
}

void GUIDataGridRow::highlight(bool bHighlight)
{
    _bIsHighlighted = bHighlight;
    if (_shHighlight)
        _shHighlight->visible(bHighlight);
}

void GUIDataGridRow::shade(bool bShade)
{
    if (bShade && !_shShade) {
        // Lets the row have its cells first, since the shade lies on them.
        getCellAt(0);
        _shShade = ShapePool::getShape(this);
        Pen(_shShade).drawRect(0, 0, _width, _height, {0x000000, 0.6});
    }
    if (_shShade)
        _shShade->visible(bShade);
}

// The functions below draw the lines.

void GUIDataGridRow::showLines(bool bAbove, bool bBelow)
{
    const Ref<GUIDataGrid> grid = _grid.get();
    if (!grid || !bIsBuilt() || (_shLines && bAbove == _bLineAbove && bBelow == _bLineBelow))
        return;
    _bLineAbove = bAbove;
    _bLineBelow = bBelow;
    if (!_shLines)
        _shLines = ShapePool::getShape(this);
    drawLines(*grid->styleGUIDataGrid());
}

void GUIDataGridRow::drawLines(const StyleGUIDataGrid& style)
{
    Pen pen(_shLines);
    pen.clear();
    pen.lineStyle(style.nRowSeperatorLineStyle, LineCaps::None, LineJoints::Round, Pen::PixelHinting);
    if (_bLineAbove)
        pen.drawLine(0, 0, _width, 0);
    if (_bLineBelow)
        pen.drawLine(0, _height, _width, _height);
    if (!style.bHasAdditionalCellSeperatorLines)
        return;
    constexpr double DotsFromEdge = 4, DotsFromCell = 2;
    if (style.bDottedCellSeperatorLines)
        pen.lineStyle(1, UtilsColor::COLOR_TEXT_LIGHTGREY, 1, LineCaps::None);
    for (int i = 1; i < int(_cells.size()); ++i) {
        const double x = _cells[i]->x();
        if (std::ranges::find(style.aExcludeAdditionalCellSeparatorIndices, i) !=
            style.aExcludeAdditionalCellSeparatorIndices.end())
            continue;
        if (style.bDottedCellSeperatorLines)
            pen.drawDottedLine(x - DotsFromCell, DotsFromEdge, x - DotsFromCell, _height - DotsFromEdge);
        else
            pen.drawLine(x, -0.5, x, _height);
    }
}

// The functions below follow the taps.

void GUIDataGridRow::onPointer(const PointerEvent& event)
{
    const Translation* const found = std::ranges::find(Translations, event.type(), &Translation::pointerEvent);
    dispatchEvent(ElementMouseEvent(found->elementEvent, this));
}

void GUIDataGridRow::onCellClick(const CellClickEvent& event)
{
    const auto nColumn = std::ranges::find(_cells, event.element()) - _cells.begin();
    // The grid knows the index of the row, and sends the event on with it.
    dispatchEvent(CellClickEvent(CellClickEvent::EVENT, this, Unset, double(nColumn)));
}
