#include "frame/news/GUIWindowUsereventLog.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/events/ViewEvent.h"
#include "core/loader/AssetTable.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/util/Conversion.h"
#include "frame/news/UserEventHelper.h"
#include "frame/news/container/EventContainers.h"
#include "frame/news/container/SimpleEventContainer.h"
#include "game/gateway/NewsGateway.h"
#include "game/records/DataNews.h"
#include "game/rules/Quests.h"
#include "look/controls/GUI_KQ_DataGrid.h"

namespace {

constexpr double Margin = 8, ListWidth = 384;
constexpr int MIN_ROWS = 14;
constexpr Rgb RowColor = 0xDFDFDF, StickyRowColor = 0xECE1A6, PaneColor = 0xC3C3C3;
constexpr Rgb IconColor = 0x858585, StickyColor = 0x787878;

} // namespace

void GUIWindowUsereventLog::constructed()
{
    GUI_KQ_Window::constructed();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
    setSize(800, 500);
}

void GUIWindowUsereventLog::build()
{
    constexpr double Gap = 12;
    GUI_KQ_Window::build();
    setLocaTitle(u"label_eventlog_caps"_s);
    const double h = getContainerHeight() - 2 * Margin;
    _list = make<GUI_KQ_DataGrid>(getContainer());
    StyleGUIDataGrid& style = *_list->styleGUIDataGrid();
    style.bHeaderShown = style.bIsSortable = false;
    style.bHasScrollPane = true;
    style.nCellHeight = std::round(h / MIN_ROWS);
    style.bHasAdditionalCellSeperatorLines = true;
    style.styleGUIDataGridRow->bDrawCellBg = true;
    // There are no stripes: all rows have the same colour.
    style.styleGUIDataGridRow->setStripes({RowColor, 1}, {RowColor, 1});
    _list->setSize(ListWidth, h);
    _list->move(Margin, Margin);
    _list->addColumn(u"icon"_s, 0.15, classOf<GUIDataGridCell_Image>());
    _list->addColumn(u"date"_s, 0.15);
    _list->addColumn(u"title"_s, 0.6);
    _list->addEventListener(GameDataEvent::DATA_EVENT, {this, &GUIWindowUsereventLog::onRow});

    if (Settings::FILTER_ON())
        _list->filters({GlowFilter{
            .color = 0x000000, .alpha = 0.5, .blurX = 8, .blurY = 8, .strength = 2, .quality = 2, .inner = true}});
    addEmptyRows();

    const double x = Margin + ListWidth + Gap, w = getContainerWidth() - x - Margin;
    Pen pane(ShapePool::getShape(getContainer()));
    pane.lineStyle(1, 0xC5C4C4);
    pane.drawRoundRect(x, Margin, w, h, Rounding(2, 2, 2, 2), PaneColor);
    _pane = make<GUIBlittedScrollPane>(getContainer());
    _pane->styleGUIBlittedScrollPane()->nMarginBottom = Margin;
    _pane->setSize(w, h);
    _pane->move(x, Margin);
    _ground = ShapePool::getShape(_pane->getContainer());
    _read.panel(_list);
    read();
    // The window closes with a change of screen: some entries lead elsewhere, and the player wants to see that.
    ViewManager::getInstance()->addEventListener(ViewEvent::SCREEN_ENTER, {this, &GUIWindowUsereventLog::onScreen});
    // To read news is a task of the tutorial, here or in a bubble.
    Quests::tellDone(u"tutorial_events_task1"_s, this);
}

void GUIWindowUsereventLog::onScreen() { close(); }

void GUIWindowUsereventLog::read()
{
    _read.start(&NewsGateway::log, {this, &GUIWindowUsereventLog::onHistory}, {}, u"GetClubUserEventHistory"_s);
}

void GUIWindowUsereventLog::addEmptyRows()
{
    while (_list->getNumOfRows() < MIN_ROWS)
        _list->addRow({})->bRowIsDisabled = true;
}

void GUIWindowUsereventLog::onHistory(const Ref<DataVect>& records)
{
    const auto history = records->getElement<Data_v_user_event_history_list>();
    QList<Ref<Data_club_user_event>> events;
    for (const auto& entry : history ? history->cueh_list : QList<Ref<Data_club_user_event_history>>()) {
        if (entry->data_user_event)
            events.append(entry->getCUE());
    }
    _list->removeAllRows();
    if (events.isEmpty())
        return _read.showEmpty();
    constexpr double Opaque = 1;
    static const DropShadowFilter Shadow = {
        .distance = 2, .angle = 45, .color = 0, .alpha = 0.5, .blurX = 2, .blurY = 2, .strength = 1};
    for (const Ref<Data_club_user_event>& event : events) {
        // News that the gateway marks as sticky stand out by their colour.
        const bool bIsSticky = event->data_user_event->sticky != 0;
        const Rgb nColor = bIsSticky ? StickyColor : UtilsColor::COLOR_TEXT_DATAGRID_GREY;
        _list->addRow(Value::record(
            {{u"icon"_s, CellImage{.sUrl = AssetClasses::path(event->data_user_event->event_list_icon),
                                   .nColor = bIsSticky ? StickyColor : IconColor}},
             {u"date"_s, CellText{.sText = Conversion::stampToDateString(event->active_stamp, !Conversion::WithYear),
                                  .nColor = nColor}},
             {u"title"_s, CellText{.sText = UserEventHelper::title(*event), .nColor = nColor}},
             {u"data"_s, event}}));
        if (!bIsSticky)
            continue;
        const int nRow = _list->getNumOfRows() - 1;
        _list->setRowColor(nRow, StickyRowColor, Opaque);
        for (int i = 0; Settings::FILTER_ON() && i < _list->getNumOfCols(); ++i)
            _list->getRowAt(nRow)->getCellAt(i)->filters({Shadow});
    }
    addEmptyRows();
    // The list answers by a DATA_EVENT, so onRow() shows the first piece of news beside the list.
    _list->selectRow(0);
}

void GUIWindowUsereventLog::onRow(const GameDataEvent& event)
{
    if (_content)
        _content->destroy();
    _content = makeEventContainer(_pane->getContainer(), as<Data_club_user_event>(event.data()), EventPlace::Log);
    _content->addEventListener(ElementEvent::UPDATE_EVENT, {this, &GUIWindowUsereventLog::placeContent});
    placeContent();
    _pane->scrollVertically(0);
}

// Puts the content and the ground behind it into the middle, if they fit, or else at the top.
void GUIWindowUsereventLog::placeContent()
{
    constexpr double Inset = 6, Around = 10;
    const double w = _pane->getContainerWidth() - 2 * Inset, h = _content->height() + 2 * Around;
    const double y = h > _pane->height() ? Inset : std::round((_pane->height() - h) / 2);
    Pen ground(_ground);
    ground.clear();
    // Some news are hidden until they have read all that they tell.
    if (_content->visible()) {
        ground.drawRect(Inset, y, w, h, UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT);
        _pane->stopWaiting();
    } else {
        _pane->startWaiting();
    }
    _content->move((_pane->getContainerWidth() - _content->width()) / 2, y + Around, Rounded);
    _pane->update();
}
