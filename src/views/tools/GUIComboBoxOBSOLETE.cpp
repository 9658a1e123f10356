#include "views/tools/GUIComboBoxOBSOLETE.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/time/Tween.h"

void GUIComboBoxOBSOLETE::init()
{
    AGUIItemControl::init();
    _width = Style::BUTTON_WIDTH();
    _height = Style::BUTTON_HEIGHT();
}

void GUIComboBoxOBSOLETE::build()
{
    _shMask = ShapePool::getShape(getContent());
    _spList = SpritePool::getSprite(getContent());
    _spList->mask(_shMask);
    _spList->visible(false);
    _panel = make<GUI_KQ_Content>(_spList);
    _panel->styleGUIContent()->rounding = Rounding(0, 0);
    _panel->setSize(_width - 1, _height);
    _panel->move(1, 0);
    StyleGUIDataGrid& style = *_styleGUIComboBox->styleItemsDatagrid;
    style.bHeaderShown = false;
    style.nCellHeight = _height;
    buildGrid();
    buildButton();
    drawArrow();
    fitToRows();
}

void GUIComboBoxOBSOLETE::buildGrid()
{
    _grid = make<GUI_KQ_DataGrid>(_spList);
    _grid->styleGUIDataGrid(_styleGUIComboBox->styleItemsDatagrid);
    _grid->setSize(_width, _styleGUIComboBox->nHeightItemsSection - Style::ROUNDING());
    _grid->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIComboBoxOBSOLETE::onRow});
}

void GUIComboBoxOBSOLETE::buildButton()
{
    _button = make<GUI_KQ_Button>(getContent());
    // The corners towards the list are square.
    Rounding& rounding = _button->styleGUIButton()->rounding;
    if (_styleGUIComboBox->bIsScrolledDown)
        rounding.nBL = rounding.nBR = 0;
    else
        rounding.nTL = rounding.nTR = 0;
    _button->styleGUIButtonBehavior()->nScalePressed = 1;
    _button->setSize(_width, _height);
    _button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIComboBoxOBSOLETE::slide});
    _selected = bareTable(_button->getBackground(), _height);
    _selected->setSize(_width, _height);
    // Taps are for the button.
    _selected->mouseChildren(false);
}

void GUIComboBoxOBSOLETE::drawArrow()
{
    const StyleGUIComboBoxOBSOLETE& style = *_styleGUIComboBox;
    const double nSide = 0.4 * _height;
    _spArrow = SpritePool::getSprite(getContent());
    // Taps are for the button below.
    _spArrow->mouseEnabled(false);
    _spArrow->x(_width - 0.3 * _height);
    _spArrow->y(yOfArrow());
    Pen pen(_spArrow);
    pen.lineStyle(style.lineStyleDescrOpeningArrow);
    pen.drawTriangle(0, 0, nSide, nSide, style.bIsScrolledDown ? 180 : 0, style.colorGradDescrOpeningArrow);
}

void GUIComboBoxOBSOLETE::addItemColumn(const QString& sName, double nWidth, const ClassCell& classCell)
{
    _grid->addColumn(sName, nWidth, classCell);
    _selected->addColumn(sName, nWidth, classCell);
}

// Items

void GUIComboBoxOBSOLETE::doAddItem(const Ref<ItemData>& item, bool)
{
    _grid->addRow(item->oItemData());
    fitToRows();
}

void GUIComboBoxOBSOLETE::doDeleteItemAt(int nIndex)
{
    _grid->deleteRow(nIndex);
    fitToRows();
}

void GUIComboBoxOBSOLETE::doReplaceItemAt(int nIndex, const Ref<ItemData>& item)
{
    _grid->updateRow(nIndex, item->oItemData());
    if (nIndex == getSelectedIndex())
        showSelected();
}

void GUIComboBoxOBSOLETE::doSelectItemAt(int nIndex)
{
    _grid->selectRow(nIndex);
    showSelected();
    if (_bIsOpen)
        slide();
}

void GUIComboBoxOBSOLETE::showSelected()
{
    _selected->removeAllRows();
    if (const Ref<ItemData> item = getSelectedItem())
        _selected->addRow(item->oItemData());
}

void GUIComboBoxOBSOLETE::fitToRows()
{
    constexpr double Beside = 10;
    const StyleGUIComboBoxOBSOLETE& style = *_styleGUIComboBox;
    const double nHeight = nVisibleHeight() + Style::ROUNDING();
    if (nHeight > style.nHeightItemsSection && !style.styleItemsDatagrid->bHasScrollPane)
        letScroll();
    _panel->resize(_width - 1, nHeight);
    Pen mask(_shMask);
    mask.clear();
    mask.drawRect(-Beside, 0, _width + 2 * Beside, nHeight + Beside, 0x000000);
    _shMask->y(style.bIsScrolledDown ? _height : -nHeight);
    if (!isTweening(_spList))
        _spList->y(yOfList());
}

void GUIComboBoxOBSOLETE::letScroll()
{
    const Ref<GUIDataGrid> before = _grid;
    _styleGUIComboBox->styleItemsDatagrid->bHasScrollPane = true;
    buildGrid();
    const double nShare = _grid->scrollPaneY()->getContainerWidth() / before->width();
    for (const Ref<GUIDataGridHeaderCell>& column : before->vectColumns())
        _grid->addColumn(column->sName(), column->width() * nShare, column->classCell());
    for (const Ref<ItemData>& item : vectorItems())
        _grid->addRow(item->oItemData());
    _grid->selectRow(before->nCurrentSelectedRow());
    before->destroy();
}

// The list slides out of the button, and back.

double GUIComboBoxOBSOLETE::nVisibleHeight() const
{
    return std::min(getNumOfItems() * _height, _styleGUIComboBox->nHeightItemsSection);
}

double GUIComboBoxOBSOLETE::yOfList() const
{
    const double nHidden = Style::ROUNDING() + 1;
    if (_styleGUIComboBox->bIsScrolledDown)
        return _bIsOpen ? _height : _height - nVisibleHeight() - nHidden;
    return _bIsOpen ? -nVisibleHeight() : nHidden;
}

double GUIComboBoxOBSOLETE::yOfArrow() const
{
    if (_styleGUIComboBox->bIsScrolledDown)
        return _bIsOpen ? _height : 0.8 * _height;
    return _bIsOpen ? 0 : 0.2 * _height;
}

void GUIComboBoxOBSOLETE::slide()
{
    constexpr double AtOnce = 0.01;
    const double nSeconds = Settings::ANIMATIONS_ON() ? _styleGUIComboBox->nSpeedSlide : AtOnce;
    _bIsOpen = !_bIsOpen;
    if (_bIsOpen)
        _spList->visible(true);
    tween(_spList, nSeconds, {TweenTo::y(yOfList())}, {.onComplete = {this, &GUIComboBoxOBSOLETE::onSlid}});
    tween(_spArrow, nSeconds, {TweenTo::y(yOfArrow())});
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}

void GUIComboBoxOBSOLETE::onSlid() { _spList->visible(_bIsOpen); }

void GUIComboBoxOBSOLETE::onRow()
{
    const int nRow = _grid->nCurrentSelectedRow();
    // A tap on the selected item only closes the list.
    if (nRow == getSelectedIndex())
        return slide();
    selectItemAt(nRow);
}

void GUIComboBoxOBSOLETE::enable()
{
    _button->enable();
    _spArrow->alpha(1);
}

void GUIComboBoxOBSOLETE::disable(const QString& sTooltipDisabled)
{
    _button->disable(sTooltipDisabled);
    _spArrow->alpha(_button->styleGUIButtonBehavior()->nAlphaDisabled);
    if (_bIsOpen)
        slide();
}
