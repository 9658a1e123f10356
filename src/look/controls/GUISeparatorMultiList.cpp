#include "look/controls/GUISeparatorMultiList.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/events/ScrollEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/panels/GUISplitScrollPane.h"

void GUISeparatorMultiList::init()
{
    // Taps where nothing is drawn go to the elements beneath.
    mouseEnabled(false);
}

void GUISeparatorMultiList::build()
{
    const StyleGUISeparatorMultiList& style = *_styleGUISeparatorMultiList;
    _panes = make<GUISplitScrollPane>(this);
    StyleGUISplitScrollPane& panes = *_panes->styleGUISplitScrollPane();
    panes.nWidthLeft = _width - std::floor(_width * style.nRatioLeftRight);
    panes.nWidthHorizontalContent = style.nWidthHorizontalContent;
    panes.nShadowWidth = style.nShadowWidth;
    panes.nShadowAbove = style.nShadowAbove;
    panes.nShadowBelow = style.nShadowBelow;
    _panes->setSize(_width, _height);
    _panes->addEventListener(ScrollEvent::SCROLL_X_EVENT, {this, &GUISeparatorMultiList::onScroll});
}

void GUISeparatorMultiList::onScroll(const ScrollEvent& event)
{
    dispatchEvent(ScrollEvent(event.type(), this, event.nScrollPosition()));
}

// The groups

void GUISeparatorMultiList::addItem(const QString& sLabel, bool bSeparator)
{
    const StyleGUISeparatorMultiList& style = *_styleGUISeparatorMultiList;
    Item& item = _items.emplace_back();
    item.left = makeGrid(_panes->leftContainer(), _panes->styleGUISplitScrollPane()->nWidthLeft);
    item.right = makeGrid(_panes->rightContainer(), style.nWidthHorizontalContent);
    const ColorDescriptor ground = {style.nRightDataGridRowBackgroundColor};
    item.right->styleGUIDataGrid()->styleGUIDataGridRow->setStripes(ground, ground);
    item.left->addEventListener(GameDataEvent::DATA_EVENT, {this, &GUISeparatorMultiList::onRowData});
    if (bSeparator)
        item.spSeparator = makeSeparator(sLabel);
    _layout.changed();
}

Ref<GUIDataGrid> GUISeparatorMultiList::makeGrid(KQSprite* parent, double nWidth)
{
    const auto grid = make<GUI_KQ_DataGrid>(parent);
    StyleGUIDataGrid& style = *grid->styleGUIDataGrid();
    style.bHeaderShown = style.bHasScrollPane = false;
    style.nCellHeight = _styleGUISeparatorMultiList->nCellHeight;
    grid->setSize(nWidth);
    grid->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISeparatorMultiList::onRowClick});
    return grid;
}

Ref<KQSprite> GUISeparatorMultiList::makeSeparator(const QString& sLabel)
{
    const double nHeight = _styleGUISeparatorMultiList->nHeightSeparator;
    // The bar lies over both sections, and stays while the right one moves sideways.
    const Ref<KQSprite> bar = SpritePool::getSprite(_panes->leftContainer());
    Pen(bar).drawRect(0, 0, _width, nHeight, UtilsColor::COLOR_INFOCONTAINER_TITLEBAR);
    makeText(bar, {Style::MARGIN_STD(), 0, _width - 2 * Style::MARGIN_STD(), nHeight}, whiteText().bold())
        ->setText(sLabel);
    return bar;
}

// Places the groups one below the other.
void GUISeparatorMultiList::layOut()
{
    double y = 0;
    for (const Item& item : _items) {
        if (item.spSeparator) {
            item.spSeparator->y(y);
            y += _styleGUISeparatorMultiList->nHeightSeparator;
        }
        item.left->move(0, y);
        item.right->move(0, y);
        for (const Overlay& overlay : item.overlays)
            overlay.element->move(0, y + overlay.row->y());
        y += item.left->nHeightOfRows();
    }
    _panes->update(y);
}

void GUISeparatorMultiList::deleteAllItems()
{
    while (!_items.empty()) {
        const int nItem = int(_items.size()) - 1;
        removeAllRowOverlays(nItem);
        Item& item = _items.back();
        giveBack(item.spSeparator);
        item.left->destroy();
        item.right->destroy();
        _items.pop_back();
    }
    // Lays out at once, so that the empty list is at its top: the rows that come next begin there.
    layOut();
}

void GUISeparatorMultiList::addLeftSectionColumn(int nItem, const QString& sName, double nWidth,
                                                 const ClassCell& classCell, const ColumnParams& params)
{
    _items.at(nItem).left->addColumn(sName, nWidth, classCell, params);
}

void GUISeparatorMultiList::addRightSectionColumn(int nItem, const QString& sName, double nWidth,
                                                  const ClassCell& classCell, const ColumnParams& params)
{
    _items.at(nItem).right->addColumn(sName, nWidth, classCell, params);
}

// Rows

void GUISeparatorMultiList::addRow(int nItem, const Value& oRowLeft, const Value& oRowRight, bool bLastRow)
{
    _items.at(nItem).left->addRow(oRowLeft, bLastRow);
    _items.at(nItem).right->addRow(oRowRight, bLastRow);
    _layout.changed();
}

void GUISeparatorMultiList::updateRow(int nItem, int nRow, const Value& oRowLeft, const Value& oRowRight)
{
    _items.at(nItem).left->updateRow(nRow, oRowLeft);
    _items.at(nItem).right->updateRow(nRow, oRowRight);
}

void GUISeparatorMultiList::overrideRow(int nItem, int nRow, const Value& oRowLeft, const Value& oRowRight)
{
    _items.at(nItem).left->overrideRow(nRow, oRowLeft);
    _items.at(nItem).right->overrideRow(nRow, oRowRight);
}

void GUISeparatorMultiList::deleteRow(int nItem, int nRow)
{
    Item& item = _items.at(nItem);
    const Ref<GUIDataGridRow> row = item.left->getRowAt(nRow);
    std::erase_if(item.overlays, [&](const Overlay& overlay) {
        if (overlay.row == row)
            overlay.element->destroy();
        return overlay.row == row;
    });
    item.left->deleteRow(nRow);
    item.right->deleteRow(nRow);
    _layout.changed();
}

void GUISeparatorMultiList::deleteAllRows(int nItem)
{
    removeAllRowOverlays(nItem);
    _items.at(nItem).left->removeAllRows();
    _items.at(nItem).right->removeAllRows();
    // Lays out at once, so that a list which is empty now goes back to its top.
    layOut();
}

void GUISeparatorMultiList::changeRows(int nItem, const std::function<void()>& change)
{
    const Item& item = _items.at(nItem);
    // Holds the right grid, since `change` may delete the group.
    ::changeRows(item.left, [&, right = item.right] { ::changeRows(right, change); });
}

int GUISeparatorMultiList::getNumOfRows(int nItem) const { return _items.at(nItem).left->getNumOfRows(); }

const Ref<Data>& GUISeparatorMultiList::getRowData(int nItem, int nRow) const
{
    return _items.at(nItem).left->getRowAt(nRow)->data();
}

void GUISeparatorMultiList::setRowColor(int nItem, int nRow, Rgb nColorLeft, double nAlphaLeft, Rgb nColorRight,
                                        double nAlphaRight)
{
    _items.at(nItem).left->setRowColor(nRow, nColorLeft, nAlphaLeft);
    _items.at(nItem).right->setRowColor(nRow, nColorRight, nAlphaRight);
}

void GUISeparatorMultiList::enableRow(int nItem, int nRow)
{
    for (const Ref<GUIDataGrid>& grid : {_items.at(nItem).left, _items.at(nItem).right})
        grid->getRowAt(nRow)->bRowIsDisabled = false;
}

void GUISeparatorMultiList::disableRow(int nItem, int nRow)
{
    for (const Ref<GUIDataGrid>& grid : {_items.at(nItem).left, _items.at(nItem).right})
        grid->getRowAt(nRow)->bRowIsDisabled = true;
}

Ref<GUISeparatorMultiListItemOverlay> GUISeparatorMultiList::addRowOverlay(int nItem, int nRow)
{
    Item& item = _items.at(nItem);
    const Ref<GUIDataGridRow> row = item.left->getRowAt(nRow);
    const auto overlay = make<GUISeparatorMultiListItemOverlay>(_panes->leftContainer());
    overlay->setSize(_width, row->height());
    item.overlays.push_back({overlay, row});
    _layout.changed();
    return overlay;
}

void GUISeparatorMultiList::removeAllRowOverlays(int nItem)
{
    for (const Overlay& overlay : std::exchange(_items.at(nItem).overlays, {}))
        overlay.element->destroy();
}

// The selection

void GUISeparatorMultiList::deselectOthers(int nItem)
{
    for (int i = 0; i < int(_items.size()); ++i) {
        // Without an index selectRow() selects none.
        if (i != nItem) {
            _items[i].left->selectRow();
            _items[i].right->selectRow();
        }
    }
}

void GUISeparatorMultiList::selectRow(int nItem, int nRow)
{
    deselectOthers(nItem);
    // The left row comes last: the owner hears of its selection, and may change the list.
    const Ref<GUIDataGrid> left = _items.at(nItem).left;
    _items.at(nItem).right->selectRow(nRow);
    left->selectRow(nRow);
}

void GUISeparatorMultiList::deselectRow() { deselectOthers(NoItem); }

std::optional<GUISeparatorMultiList::Place> GUISeparatorMultiList::getSelectedRowIndex() const
{
    for (int i = 0; i < int(_items.size()); ++i) {
        if (_items[i].left->nCurrentSelectedRow() >= 0)
            return Place{i, _items[i].left->nCurrentSelectedRow()};
    }
    return std::nullopt;
}

Ref<Data> GUISeparatorMultiList::getSelectedRowData() const
{
    const std::optional<Place> place = getSelectedRowIndex();
    return place ? getRowData(place->nItemIndex, place->nRowIndex) : nullptr;
}

void GUISeparatorMultiList::onRowClick(const ElementMouseEvent& event)
{
    for (int i = 0; i < int(_items.size()); ++i) {
        for (const Ref<GUIDataGrid>& grid : {_items[i].left, _items[i].right}) {
            if (event.element() == grid)
                return selectRow(i, grid->nCurrentSelectedRow());
        }
    }
}

void GUISeparatorMultiList::onRowData(const GameDataEvent& event)
{
    // A tap deselects the rows of other groups only after this event. But its listeners may ask for the selected row
    // now.
    const auto item = std::ranges::find(_items, event.target(), [](const Item& item) { return item.left.get(); });
    deselectOthers(int(item - _items.begin()));
    dispatchEvent(event);
}

void GUISeparatorMultiList::sortBySection(int nItem, int nColumn, const QString& sDirection, const QString& sSection)
{
    const Item& item = _items.at(nItem);
    const bool bLeft = sSection == LEFT;
    const Ref<GUIDataGrid>& sorted = bLeft ? item.left : item.right;
    sorted->sort(nColumn, sDirection, !GUIDataGrid::TellOrder);
    (bLeft ? item.right : item.left)->sortBySortMap(sorted->aSortMap());
    _layout.changed();
}

bool GUISeparatorMultiList::isVerticalScrollBarVisible() const
{
    _layout.settle();
    return _panes->isVerticalScrollBarVisible();
}

double GUISeparatorMultiList::getScrollHeight() const
{
    _layout.settle();
    return _panes->getScrollHeight();
}

double GUISeparatorMultiList::getVisibleHeight() const { return _panes->getVisibleHeight(); }
double GUISeparatorMultiList::getVerticalScrollContentY() const { return _panes->getVerticalScrollContentY(); }

void GUISeparatorMultiList::setScrollPosition(double nY)
{
    _layout.settle();
    _panes->setScrollPosition(nY);
}

void GUISeparatorMultiList::scrollToRow(int nItem, int nRow)
{
    _layout.settle();
    const Ref<GUIDataGrid>& rows = _items.at(nItem).left;
    const GUIDataGridRow* const row = rows->getRowAt(nRow);
    const double y = rows->y() + row->y() + row->height() / 2 - getVisibleHeight() / 2;
    setScrollPosition(-std::clamp(y, 0.0, std::max(getScrollHeight() - getVisibleHeight(), 0.0)));
}
