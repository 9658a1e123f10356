#include "core/ui/controls/GUISpinner.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/style/ComponentFactory.h"
#include "core/util/DraggerDisplObj.h"
#include "core/util/MathUtils.h"
#include "core/util/Utils.h"
#include "runtime/display/BitmapNode.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/time/Tween.h"

#include <numbers>

constexpr int VisibleRows = 5;

void GUISpinner::init()
{
    StyleGUIDataGrid& style = *_styleGUISpinner->styleItemsDatagrid;
    style.bHeaderShown = false;
    style.bIsSelectable = false;
    StyleGUIDataGridRow& row = *style.styleGUIDataGridRow;
    row.bDrawCellBg = true;
    row.nColorCellBgAA = row.nColorCellBgAB = row.nColorCellBgBA = row.nColorCellBgBB = 0xFFFFFF;
    row.nAlphaCellBgAA = row.nAlphaCellBgAB = row.nAlphaCellBgBA = row.nAlphaCellBgBB = 0.6;
    row.colorDescrHighlight = {0x9C9C9C, 1};
    row.dropShadowFilterHighlight = {.distance = 1,
                                     .angle = 90,
                                     .color = 0,
                                     .alpha = 0.5,
                                     .blurX = 6,
                                     .blurY = 6,
                                     .strength = 0.5,
                                     .quality = 2,
                                     .inner = true};
}

void GUISpinner::build()
{
    _styleGUISpinner->styleItemsDatagrid->nCellHeight = std::round(height() / VisibleRows);
    _spItemsAnchor = SpritePool::getSprite(getContent());
    _spCopies = SpritePool::getSprite(_spItemsAnchor);
    _dgItems = ComponentFactory::createDatagrid(_spItemsAnchor);
    _dgItems->styleGUIDataGrid(_styleGUISpinner->styleItemsDatagrid);
    _dgItems->setSize(width());
    nPosition(0);

    const Ref<Shape> shMask = ShapePool::getShape(getContent());
    Pen(shMask).drawRoundRect(0, 0, width(), height(), _styleGUISpinner->rounding, 0);
    _spItemsAnchor->mask(shMask);
    drawFrames();
    // The copies are made for the present size of the stage.
    Stage::getInstance()->addEventListener(DisplayEvent::RESIZE, {this, &GUISpinner::updateCopies});
}

double GUISpinner::nHeightRow() const { return _styleGUISpinner->styleItemsDatagrid->nCellHeight; }
// Returns where the middle row begins. All rows lie one point lower than the wheel, below its outline.
double GUISpinner::yCurrentRow() const { return std::floor(height() / nHeightRow() / 2) * nHeightRow() + 1; }

// Draws the frames and the shadows: the rows grow dark towards the edges, as if they bent away.
void GUISpinner::drawFrames()
{
    const StyleGUISpinner& style = *_styleGUISpinner;
    constexpr double AlphaEdge = 0.35, Gap = 15;
    const double yRow = yCurrentRow(), yDark = yRow + nHeightRow() + Gap;
    const auto shade = [](double nAlphaTop, double nAlphaBottom) {
        return ColorGradientDescriptor{{0, 0}, {nAlphaTop, nAlphaBottom}, {0, 255}, std::numbers::pi / 2};
    };
    const Ref<Shape> shDarkening = ShapePool::getShape(getContent());
    Pen pen(shDarkening);
    pen.drawRoundRect(0, 0, width(), yRow - Gap, Rounding(style.rounding.nTL, style.rounding.nTR, 0, 0),
                      shade(AlphaEdge, 0));
    pen.drawRoundRect(0, yDark, width(), height() - yDark, Rounding(0, 0, style.rounding.nBL, style.rounding.nBR),
                      shade(0, AlphaEdge));
    pen.lineStyle(style.lineStyleDescrOutline);
    pen.drawRect(0, 0, width(), height());

    const Ref<Shape> shCurrentItemFrame = ShapePool::getShape(getContent());
    Pen frame(shCurrentItemFrame);
    frame.lineStyle(style.lineStyleDescrFrame);
    frame.drawRect(0, yRow, width(), nHeightRow(), style.colorDescrFrame);
}

// The functions below change the items.

void GUISpinner::addItemColumn(const QString& sName, double nWidth, const ClassCell& classCell)
{
    if (classCell)
        _dgItems->addColumn(sName, nWidth, classCell);
    else
        _dgItems->addColumn(sName, nWidth);
}

GUIDataGridRow* GUISpinner::getRow(int nIndex) const
{
    return _dgItems->getRowAt(nIndex < 0 ? getSelectedIndex() : nIndex);
}

GUIDataGridCell* GUISpinner::getCell(const QString& cellName, int nIndex) const
{
    return getRow(nIndex)->getCellAt(_dgItems->getColumnIndexByName(cellName));
}

void GUISpinner::doAddItem(const Ref<ItemData>& item, bool /*bUpdate*/)
{
    _dgItems->addRow(item->oItemData());
    updateItems();
}

void GUISpinner::doDeleteItemAt(int nIndex)
{
    _dgItems->deleteRow(nIndex);
    updateItems();
}

void GUISpinner::doSelectItemAt(int nIndex)
{
    if (!_bIsTurning)
        jumpTo(std::max(0, nIndex));
}

void GUISpinner::updateItems()
{
    // A wheel that still turns must stop: with another number of items it would end at another one.
    jumpTo(std::max(0, getSelectedIndex()));
    updateDragging();
    Stage::getInstance()->callNextFrame({this, &GUISpinner::updateCopies});
    // After a second the rows are copied once more, since flags and other pictures in them may have come late.
    delayedCall(1, {this, &GUISpinner::updateCopies});
}

// Makes pictures of the rows that are seen beyond the first and the last one, as the wheel goes round.
void GUISpinner::updateCopies()
{
    _spCopies->removeChildren();
    const int nItems = getNumOfItems();
    const Node* const root = Utils::root(this);
    if (nItems == 0 || !root)
        return;
    const QRectF row(0, 0, width(), nHeightRow());
    constexpr int Beyond = VisibleRows / 2 + 1;
    // An invisible area lets the finger turn the wheel also where there is no row.
    Pen(ShapePool::getShape(_spCopies))
        .drawRect(0, -Beyond * row.height(), row.width(), (nItems + 2 * Beyond) * row.height(), {0, 0});
    const auto copy = [&](int nPlace) {
        const int nIndex = MathUtils::inRing(nPlace, nItems);
        // Asking for a cell makes the row. In a pane the grid may not have made it yet.
        _dgItems->getRowAt(nIndex)->getCellAt(0);
        const Ref<BitmapNode> picture = Utils::createBitmapFromDisplObj(
            _dgItems, root->scaleX(), QTransform::fromTranslate(0, -nIndex * row.height()), row);
        picture->drawnHeight(row.height());
        picture->y(nPlace * row.height());
        _spCopies->addChild(picture);
    };
    // A single item is seen once more on each side. Two items fill the wheel.
    const int nCopies = nItems > 1 ? Beyond : 1;
    markCurrentRow(false);
    for (int i = 0; i < nCopies; ++i) {
        copy(-1 - i);
        copy(nItems + i);
    }
    markCurrentRow(true);
}

// The functions below turn the wheel.

void GUISpinner::nPosition(double nPosition)
{
    const int nItems = getNumOfItems();
    // Half an item beyond the last one, the wheel goes on from before the first one.
    _nPosition = nItems > 0 ? nPosition - nItems * std::floor((nPosition + 0.5) / nItems) : 0;
    _spItemsAnchor->y(yCurrentRow() - _nPosition * nHeightRow());
}

// Shows an item at once, and stops a wheel that turns.
void GUISpinner::jumpTo(double nPosition) { turnTo(nPosition, 0); }

void GUISpinner::turnTo(double nPosition, double nSeconds)
{
    tween(this, nSeconds, {TweenTo::property(&GUISpinner::nPosition, &GUISpinner::nPosition, nPosition)});
}

void GUISpinner::roll(int nItems, double nSeconds)
{
    if (getNumOfItems() == 0)
        return;
    const int nTo = std::max(0, getSelectedIndex()) + nItems;
    selectByTurning(nTo);
    if (!bIsDestroyed())
        turnTo(nTo, nSeconds);
}

void GUISpinner::selectByTurning(int nPlace)
{
    _bIsTurning = true;
    selectItemAt(MathUtils::inRing(nPlace, getNumOfItems()));
    _bIsTurning = false;
}

void GUISpinner::enable()
{
    _bEnabled = true;
    updateDragging();
}

void GUISpinner::disable()
{
    _bEnabled = false;
    updateDragging();
}

void GUISpinner::updateDragging()
{
    const bool bCanTurn = _bEnabled && getNumOfItems() > 0;
    _spItemsAnchor->mouseEnabled(bCanTurn);
    _spItemsAnchor->mouseChildren(bCanTurn);
    // The finger moves the wheel up and down without end, and not sideways.
    constexpr double Far = 1e6;
    if (bCanTurn)
        DraggerDisplObj::getInstance()->registerDisplObj(_spItemsAnchor, QRectF(0, -Far, 0, 2 * Far),
                                                         {this, &GUISpinner::onDrag});
    else
        DraggerDisplObj::getInstance()->unregister(_spItemsAnchor);
}

void GUISpinner::onDestroy() { DraggerDisplObj::getInstance()->unregister(_spItemsAnchor); }

void GUISpinner::onDrag(const DragEvent& event)
{
    if (bIsDestroyed())
        return;
    if (event.type() == DragEvent::START_DRAG_EVENT)
        onStartDrag();
    else if (event.type() == DragEvent::DRAG_EVENT)
        onMove();
    else
        onStopDrag();
}

void GUISpinner::onStartDrag()
{
    _bAllowClick = true;
    // A wheel that still turns stops at its selected item, and the drag begins there.
    jumpTo(std::max(0, getSelectedIndex()));
    DraggerDisplObj::getInstance()->resetStaringPosition();
}

void GUISpinner::onMove()
{
    const double nDraggedTo = (yCurrentRow() - _spItemsAnchor->y()) / nHeightRow();
    // A finger never rests quite still.
    constexpr double Tolerance = 4;
    if (std::abs(nDraggedTo - std::max(0, getSelectedIndex())) * nHeightRow() > Tolerance)
        _bAllowClick = false;

    nPosition(nDraggedTo);
    // Where the wheel has gone round, the drag goes on from the new place.
    if (_nPosition != nDraggedTo)
        DraggerDisplObj::getInstance()->resetStaringPosition();
    selectByTurning(int(std::floor(_nPosition + 0.5)));
}

void GUISpinner::onStopDrag()
{
    // For so many points a second the wheel runs on by one row.
    constexpr double SpeedForARow = 500;
    const int nRows = int(-Pointer::getInstance()->speed(this).y() / SpeedForARow);
    // With 0 rows the wheel comes to rest at the item that is nearest to the middle.
    roll(std::clamp(nRows, -getNumOfItems(), getNumOfItems()));
}
