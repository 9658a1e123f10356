#include "look/controls/GUIMultiList.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/events/ScrollEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/style/StyleFactory.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/util/MathUtils.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/panels/GUISplitScrollPane.h"

// The gap between the header and the rows.
constexpr double Gap = 6;

StyleGUIMultiList::StyleGUIMultiList()
{
    for (Ref<StyleGUIDataGrid>* const header : {&styleGUIDataGridLeftHeader, &styleGUIDataGridRightHeader}) {
        *header = StyleFactory::createGUIDataGridStyle();
        StyleGUIDataGrid& style = **header;
        style.nHeaderRoundingTL = style.nHeaderRoundingTR = 0;
        style.bHasAdditionalColSeperatorLines = false;
        // The heads have no ground of their own, so that the panel beneath shows through.
        for (const auto& head : {style.styleGUIDataGridHeaderCellEven, style.styleGUIDataGridHeaderCellOdd})
            head->colorGradDescrBG = {{UtilsColor::COLOR_INFOCONTAINER_TITLEBAR}, {0}, {0}};
    }
    styleGUIDataGridLeftContent = StyleFactory::createGUIDataGridStyle();
    styleGUIDataGridRightContent = StyleFactory::createGUIDataGridStyle();
    styleGUIDataGridRightContent->styleGUIDataGridRow->setStripes({UtilsColor::COLOR_DATAGRID_BG_GRAY},
                                                                  {UtilsColor::COLOR_DATAGRID_BG_GRAY_LIGHT});
    // The list waits a moment before it tells of a selected record, since its owner may ask the server about it.
    styleGUIDataGridLeftContent->bDelayDispatchData = true;
}

void GUIMultiList::init()
{
    // Only the rows take taps. Otherwise the lines around them would catch some.
    mouseEnabled(false);
    _styleGUIMultiList = make<StyleGUIMultiList>();
}

void GUIMultiList::build()
{
    const StyleGUIMultiList& style = *_styleGUIMultiList;
    const double nHeader = style.styleGUIDataGridLeftHeader->nHeaderHeight;
    const double nLeft = MathUtils::round(_width * style.nRatioLeftRight);
    buildPanes(nLeft, nHeader);
    _dgContentLeftSection = makeContent(_panes->leftContainer(), style.styleGUIDataGridLeftContent, nLeft);
    _dgContentRightSection =
        makeContent(_panes->rightContainer(), style.styleGUIDataGridRightContent, style.nWidthHorizontalContent);
    _dgContentLeftSection->addEventListener(GameDataEvent::DATA_EVENT, {this, &GUIMultiList::onRowData});

    // The heads on the right scroll sideways with their columns. They are seen only within their section.
    const Ref<KQSprite> spWindow = SpritePool::getSprite(this);
    const Ref<Shape> shMask = ShapePool::getShape(this);
    Pen(shMask).drawRoundRect(nLeft, 0, _width - nLeft, nHeader,
                              Rounding(0, style.styleGUIDataGridRightHeader->nHeaderRoundingTR, 0, 0), 0);
    spWindow->mask(shMask);
    _dgHeaderRightSection = makeHeader(spWindow, style.styleGUIDataGridRightHeader, style.nWidthHorizontalContent);
    _dgHeaderRightSection->move(nLeft);
    _dgHeaderLeftSection = makeHeader(this, style.styleGUIDataGridLeftHeader, nLeft);
}

void GUIMultiList::buildPanes(double nLeft, double nHeader)
{
    const StyleGUIMultiList& style = *_styleGUIMultiList;
    const double nHeight = _height - nHeader;
    _panes = make<GUISplitScrollPane>(this);
    StyleGUISplitScrollPane& panes = *_panes->styleGUISplitScrollPane();
    panes.nWidthLeft = nLeft;
    panes.nWidthHorizontalContent = style.nWidthHorizontalContent;
    panes.bVerticalScrollable = style.bVerticalScrollable;
    // The grid's style says how far its rows may stick out at the left.
    panes.nXPosMask = style.styleGUIDataGridLeftContent->styleGUIBlittedScrollPane->nXPosMask;
    panes.nShadowAbove = nHeader + Gap;
    panes.nShadowBelow = style.nHeightAdditionalShadow;
    _panes->setSize(_width, nHeight);
    _panes->move(0, nHeader + Gap);
    _panes->addEventListener(ScrollEvent::SCROLL_X_EVENT, {this, &GUIMultiList::onScrollHorizontally});

    Pen pen(ShapePool::getShape(this));
    pen.lineStyle(1, UtilsColor::COLOR_CONTAINER_LINE);
    pen.drawRect(0, nHeader + Gap, _width, nHeight);
}

Ref<GUIDataGrid> GUIMultiList::makeHeader(KQSprite* parent, const Ref<StyleGUIDataGrid>& style, double nWidth)
{
    const auto header = make<GUI_KQ_DataGrid>(parent);
    style->bHeaderShown = true;
    style->bHasScrollPane = false;
    header->styleGUIDataGrid(style);
    header->setSize(nWidth, style->nHeaderHeight);
    header->addEventListener(ElementEvent::SORT_EVENT, {this, &GUIMultiList::onSort});
    return header;
}

Ref<GUIDataGrid> GUIMultiList::makeContent(KQSprite* parent, const Ref<StyleGUIDataGrid>& style, double nWidth)
{
    const auto rows = make<GUI_KQ_DataGrid>(parent);
    style->bHeaderShown = style->bHasScrollPane = false;
    rows->styleGUIDataGrid(style);
    rows->setSize(nWidth);
    rows->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMultiList::onRowClick});
    rows->addEventListener(ElementMouseEvent::DOUBLE_CLICK_EVENT, {this, &GUIMultiList::onRowDoubleClick});
    return rows;
}

// Columns and rows

void GUIMultiList::addLeftSectionColumn(const QString& sName, double nWidth, const ClassCell& classCell,
                                        const ColumnParams& params)
{
    _dgHeaderLeftSection->addColumn(sName, nWidth, classCell, params);
    _dgContentLeftSection->addColumn(sName, nWidth, classCell, params);
}

void GUIMultiList::addRightSectionColumn(const QString& sName, double nWidth, const ClassCell& classCell,
                                         const ColumnParams& params)
{
    _dgHeaderRightSection->addColumn(sName, nWidth, classCell, params);
    _dgContentRightSection->addColumn(sName, nWidth, classCell, params);
}

void GUIMultiList::addRow(const Value& oRowLeft, const Value& oRowRight)
{
    _dgContentLeftSection->addRow(oRowLeft);
    _dgContentRightSection->addRow(oRowRight);
    _layout.changed();
}

void GUIMultiList::updateRow(int nIndex, const Value& oRowLeft, const Value& oRowRight)
{
    _dgContentLeftSection->updateRow(nIndex, oRowLeft);
    _dgContentRightSection->updateRow(nIndex, oRowRight);
}

void GUIMultiList::deleteRow(int nIndex)
{
    _dgContentLeftSection->deleteRow(nIndex);
    _dgContentRightSection->deleteRow(nIndex);
    _layout.changed();
}

void GUIMultiList::removeAllRows()
{
    _dgContentLeftSection->removeAllRows();
    _dgContentRightSection->removeAllRows();
    // Lays out at once, so that the empty list is at its top: the rows that come next begin there.
    layOut();
}

void GUIMultiList::replaceRows(const std::function<void()>& addRows)
{
    changeRows([&] { _dgContentLeftSection->replaceRows([&] { _dgContentRightSection->replaceRows(addRows); }); });
    _layout.changed();
}

void GUIMultiList::changeRows(const std::function<void()>& change)
{
    ::changeRows(_dgContentLeftSection, [&] { ::changeRows(_dgContentRightSection, change); });
}

void GUIMultiList::setRowColor(int nRow, Rgb nColorLeft, Rgb nColorRight, double nAlpha)
{
    _dgContentLeftSection->setRowColor(nRow, nColorLeft, nAlpha);
    _dgContentRightSection->setRowColor(nRow, nColorRight, nAlpha);
}

const Ref<Data>& GUIMultiList::getRowData(int nIndex, bool bLeft) const
{
    return (bLeft ? _dgContentLeftSection : _dgContentRightSection)->getRowAt(nIndex)->data();
}

void GUIMultiList::layOut() { _panes->update(_dgContentLeftSection->nHeightOfRows()); }

// What both sections do alike

void GUIMultiList::onScrollHorizontally(const ScrollEvent& event)
{
    _dgHeaderRightSection->move(_panes->styleGUISplitScrollPane()->nWidthLeft + event.nScrollPosition());
}

void GUIMultiList::onSort(const ElementEvent& event)
{
    const bool bLeft = event.element() == _dgHeaderLeftSection;
    const Ref<GUIDataGrid>& header = bLeft ? _dgHeaderLeftSection : _dgHeaderRightSection;
    const Ref<GUIDataGrid>& otherHeader = bLeft ? _dgHeaderRightSection : _dgHeaderLeftSection;
    const Ref<GUIDataGrid>& rows = bLeft ? _dgContentLeftSection : _dgContentRightSection;
    const Ref<GUIDataGrid>& otherRows = bLeft ? _dgContentRightSection : _dgContentLeftSection;
    // No column of the other header is the sorted one now. But it takes over the direction, so that the next tap there
    // sorts the same way.
    otherHeader->nSortIndex(-1);
    otherHeader->sSortDir(header->sSortDir());
    otherHeader->hideSortArrow();
    // The rows keep quiet: this list tells of the new order below.
    rows->sort(header->nSortIndex(), header->sSortDir(), !GUIDataGrid::TellOrder);
    otherRows->sortBySortMap(rows->aSortMap());
    dispatchEvent(event);
}

void GUIMultiList::onRowClick(const ElementMouseEvent& event)
{
    const bool bLeft = event.element() == _dgContentLeftSection;
    const Ref<GUIDataGrid>& tapped = bLeft ? _dgContentLeftSection : _dgContentRightSection;
    (bLeft ? _dgContentRightSection : _dgContentLeftSection)->selectRow(tapped->nCurrentSelectedRow());
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}

void GUIMultiList::onRowDoubleClick() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::DOUBLE_CLICK_EVENT, this)); }

void GUIMultiList::onRowData(const GameDataEvent& event) { dispatchEvent(event); }

void GUIMultiList::selectRow(int nIndex)
{
    _dgContentLeftSection->selectRow(nIndex);
    _dgContentRightSection->selectRow(nIndex);
}

double GUIMultiList::getScrollHeight() const
{
    _layout.settle();
    return _panes->getScrollHeight();
}

double GUIMultiList::getVisibleHeight() const { return _panes->getVisibleHeight(); }
double GUIMultiList::getVerticalScrollContentY() const { return _panes->getVerticalScrollContentY(); }

void GUIMultiList::setScrollPosition(double nY)
{
    _layout.settle();
    _panes->setScrollPosition(nY);
}

void GUIMultiList::enable() { _panes->enable(); }
void GUIMultiList::disable() { _panes->disable(); }
bool GUIMultiList::bEnabled() const { return _panes->bEnabled(); }
