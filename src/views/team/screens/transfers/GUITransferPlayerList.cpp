#include "views/team/screens/transfers/GUITransferPlayerList.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/events/ScrollEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Value.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataTransfer.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/WhiteHead.h"
#include "look/controls/datagrid/GUIDataGridPageableOverlay.h"
#include "views/team/screens/transfers/GUITransferCells.h"
#include "views/team/screens/transfers/TransferMarket.h"

// ContentWidth is how wide all columns are together that scroll sideways.
static constexpr double Margin = 8, ContentWidth = 980, RowHeight = 46, HeadHeight = 24;

// A column of the scrolling side. Its head is a text, or a picture.
struct GUITransferPlayerList::Column {
    Literal sName;
    // The share of ContentWidth.
    double nShare;
    ClassCell classCell;
    Literal sHead;
    bool bHeadIsPicture;
    Literal sTooltipKey;
    std::function<Value(Data_transferplayer&)> value;
    SortType nSortType = SortType::AsNumber;
};

// Returns the footballer's whole record, for cells that take from it themselves what they show.
static Value wholeRecord(Data_transferplayer& player) { return &player; }

static Value strength(Data_transferplayer& player)
{
    return CellText{.sText = Conversion::numberDec(player.strength, 1), .sort = player.strength, .nColor = 0x676767};
}

GUITransferPlayerList::GUITransferPlayerList(Sprite* spParent, const Ref<TransferMarket>& market)
    : GUIInfoContainer(spParent),
      _market(market)
{}

const std::vector<GUITransferPlayerList::Column>& GUITransferPlayerList::columns()
{
    using P = Data_transferplayer&;
    // Return a whole number, as a text or in a coloured circle.
    static constexpr auto figure = [](double nValue) {
        const int nRounded = wrapInt(std::floor(nValue + 0.5));
        return CellText{.sText = QString::number(nRounded), .sort = nRounded, .nColor = UtilsColor::COLOR_WHITE};
    };
    static constexpr auto circle = [](double nValue) {
        return CellValue{.nValue = wrapInt(std::floor(nValue + 0.5)), .nColor = UtilsColor::COLOR_WHITE};
    };
    const auto bold = classOf<GUIDataGridCell_TextBold>();
    const auto circles = classOf<GUIDataGridCell_ValueCircle>();
    constexpr bool Picture = true;
    static const std::vector<Column> columns = {
        {u"age", 0.053, bold, u"label_age", !Picture, u"label_age", [](P p) { return figure(double(p.age)); }},
        {u"offer", 0.1, classOf<GUIDataGridCell_TransferOffer>(), u"label_offer", !Picture, u"label_offer",
         wholeRecord},
        {u"remaining", 0.1, classOf<GUIDataGridCell_TransferCounter>(), u"label_remaining", !Picture,
         u"label_remaining", wholeRecord},
        {u"experience", 0.053, bold, u"label_xp_caps", !Picture, u"label_xp",
         [](P p) { return figure(p.prop_experience); }},
        {u"keeping", 0.053, bold, u"icons/train_skill_keeping.swf", Picture, u"label_keeping",
         [](P p) { return figure(p.prop_kep); }},
        {u"tackling", 0.053, bold, u"icons/train_skill_tackling.swf", Picture, u"label_tackling",
         [](P p) { return figure(p.prop_def); }},
        {u"playmaking", 0.053, bold, u"icons/train_skill_playmaking.swf", Picture, u"label_playmaking",
         [](P p) { return figure(p.prop_mid); }},
        {u"wingplay", 0.053, bold, u"icons/train_skill_passing.swf", Picture, u"label_wingplay",
         [](P p) { return figure(p.prop_wng); }},
        {u"scoring", 0.053, bold, u"icons/train_skill_scoring.swf", Picture, u"label_scoring",
         [](P p) { return figure(p.prop_off); }},
        {u"foot", 0.053, classOf<GUIDataGridCell_Image>(), u"", !Picture, u"label_foot",
         [](P p) { return CellImage{.sUrl = UtilsPlayer::getFootIcon(p.foot), .nColor = UtilsColor::COLOR_WHITE}; },
         SortType::AsText},
        {u"personality", 0.136, bold, u"label_personality", !Picture, u"label_personality",
         [](P p) {
             return CellText{.sText = GLocale::getLang(u"label_"_s + p.nature), .nColor = UtilsColor::COLOR_WHITE};
         },
         SortType::AsText},
        {u"freshness", 0.08, circles, u"icons/player_energy.swf", Picture, u"label_energy",
         [](P p) { return circle(p.prop_freshness); }},
        {u"stamina", 0.08, circles, u"icons/player_condition.swf", Picture, u"label_endurance",
         [](P p) { return circle(p.prop_stamina); }},
        {u"form", 0.08, classOf<GUIDataGridCell_TendencyCircle>(), u"icons/player_mental.swf", Picture, u"label_mental",
         [](P p) {
             CellValue value = circle(p.prop_form);
             value.nTendency = p.form_tendency;
             return value;
         }},
    };
    return columns;
}

static ColumnParams paramsOf(const QString& sHead = {}, const QString& sTooltipKey = {}, bool bHeadIsPicture = false)
{
    ColumnParams params = whiteHead({}, GUI_Enum_Alignment::CENTER, SortType::AsNumber);
    (bHeadIsPicture ? params.sImage : params.sLocaId) = sHead;
    params.sTooltipKey = sTooltipKey;
    return params;
}

void GUITransferPlayerList::build()
{
    GUIInfoContainer::build();
    const double w = _width - 2 * Margin, nRight = std::floor(w * nRatioLeftRight), nLeft = w - nRight;
    _headLeft = buildHead(getTitleBar(), Margin, nLeft);
    _headLeft->addColumn(u"player"_s, 0.85, classOf<GUIDataGridCell_TransferPlayer>(), paramsOf(u"label_player"_s));
    _headLeft->addColumn(u"strength"_s, 0.15, classOf<GUIDataGridCell_TextBold>(),
                         paramsOf(u"label_base_short"_s, u"label_strength"_s));

    // The head of the scrolling side moves with its rows, and is seen only through this window.
    const Ref<KQSprite> window = SpritePool::getSprite(getTitleBar());
    window->x(Margin + nLeft);
    window->scrollRect(QRectF(0, 0, nRight, HeadHeight));
    _headRight = buildHead(window, 0, ContentWidth);
    for (const Column& column : columns())
        _headRight->addColumn(column.sName, column.nShare, column.classCell,
                              paramsOf(column.sHead, column.sTooltipKey, column.bHeadIsPicture));

    _list = make<GUISeparatorMultiList>(getContainer());
    StyleGUISeparatorMultiList& style = *_list->styleGUISeparatorMultiList();
    style.nCellHeight = RowHeight;
    style.nRatioLeftRight = nRatioLeftRight;
    style.nWidthHorizontalContent = ContentWidth;
    style.nShadowAbove = HeadHeight;
    style.nShadowBelow = Margin;
    _list->setSize(w, getContainerHeight() - Margin);
    _list->move(Margin, 0);
    Pen frame(ShapePool::getShape(getContainer()));
    frame.lineStyle(1, UtilsColor::COLOR_CONTAINER_LINE);
    frame.moveTo(Margin + w, 0.5);
    frame.lineTo(Margin - 0.5, 0.5);
    frame.lineTo(Margin - 0.5, _list->height() + 0.5);
    frame.lineTo(Margin + w, _list->height() + 0.5);
    _list->addEventListener(ScrollEvent::SCROLL_X_EVENT, {this, &GUITransferPlayerList::onScroll});
    _list->addEventListener(GameDataEvent::DATA_EVENT, {this, &GUITransferPlayerList::onRowSelected});
    _market->addEventListener(TransferMarket::CHANGED, {this, &GUITransferPlayerList::onAuctionChanged});
    _market->addEventListener(TransferMarket::SELECTED, {this, &GUITransferPlayerList::onMarketSelected});
    // Sorts as the player has left the last list. The head tells onSort(), which notes it for the rows that come.
    if (const TransferMarket::Sorting sorting = _market->sorting; bIsSortable && sorting.nColumn >= 0)
        (sorting.bLeft ? _headLeft : _headRight)->sort(sorting.nColumn, sorting.sDirection);
}

void GUITransferPlayerList::onDestroy()
{
    _market->nListPosition = _list->getVerticalScrollContentY();
    GUIInfoContainer::onDestroy();
}

Ref<GUI_KQ_DataGrid> GUITransferPlayerList::buildHead(KQSprite* parent, double x, double w)
{
    Ref<GUI_KQ_DataGrid> head = make<GUI_KQ_DataGrid>(parent);
    StyleGUIDataGrid& style = *head->styleGUIDataGrid();
    style.bHeaderShown = true;
    style.nHeaderHeight = HeadHeight;
    style.nHeaderRoundingTL = style.nHeaderRoundingTR = 0;
    style.bIsSelectable = false;
    style.bIsSortable = bIsSortable;
    style.bHasAdditionalColSeperatorLines = false;
    // The heads have no ground of their own, so that the title bar shows through.
    for (const auto& cell : {style.styleGUIDataGridHeaderCellEven, style.styleGUIDataGridHeaderCellOdd})
        cell->colorGradDescrBG = {{UtilsColor::COLOR_INFOCONTAINER_TITLEBAR}, {0}, {0}};
    head->setSize(w, HeadHeight);
    head->move(x, 0);
    head->addEventListener(ElementEvent::SORT_EVENT, {this, &GUITransferPlayerList::onSort});
    return head;
}

void GUITransferPlayerList::addColumns(int nGroup)
{
    const auto params = [](const std::function<Value(Data_transferplayer&)>& value,
                           SortType nSortType = SortType::AsNumber) {
        ColumnParams params = paramsOf();
        params.nSortType = nSortType;
        params.valueOf = [value](Data& player) { return value(static_cast<Data_transferplayer&>(player)); };
        return params;
    };
    _list->addLeftSectionColumn(nGroup, u"player"_s, 0.85, classOf<GUIDataGridCell_TransferPlayer>(),
                                params(wholeRecord));
    _list->addLeftSectionColumn(nGroup, u"strength"_s, 0.15, classOf<GUIDataGridCell_TextBold>(), params(strength));
    for (const Column& column : columns())
        _list->addRightSectionColumn(nGroup, column.sName, column.nShare, column.classCell,
                                     params(column.value, column.nSortType));
}

// Returns the row of a footballer: his record only, from which each column takes what it shows.
static Value rowOf(Data_transferplayer* player) { return Value::record({{u"data"_s, player}}); }

void GUITransferPlayerList::show(const QList<Group>& groups)
{
    rebuild([&] {
        for (const Group& group : groups)
            addGroup(group);
    });
}

void GUITransferPlayerList::showPage(const QList<Ref<Data_transferplayer>>& players, const std::optional<Page>& back,
                                     const std::optional<Page>& next)
{
    rebuild([&] {
        if (back)
            addPage(*back);
        // There is one group, which needs no label.
        addGroup({.sLabel = {}, .players = players});
        if (next)
            addPage(*next);
    });
}

void GUITransferPlayerList::rebuild(const std::function<void()>& addAll)
{
    // A list that is filled again stays where it is. A new one begins where the player has left the list whose place it
    // takes.
    const double y = std::exchange(_bHasShown, true) ? _list->getVerticalScrollContentY() : _market->nListPosition;
    _bSelectsByItself = true;
    _list->deleteAllItems();
    _groups.clear();
    _nItems = 0;
    addAll();
    sort();
    showSelection();
    // Without such a position the list begins at the selected auction.
    if (std::isnan(y))
        scrollToSelection();
    else
        _list->setScrollPosition(y);
    _bSelectsByItself = false;
}

void GUITransferPlayerList::addGroup(const Group& group)
{
    const int nItem = _nItems++;
    _groups.append(nItem);
    _list->addItem(group.sLabel, !group.sLabel.isEmpty());
    addColumns(nItem);
    for (const Ref<Data_transferplayer>& player : group.players) {
        const Value row = rowOf(player);
        // Both sides of the list take their columns from the same record. Below the last row there is a line.
        _list->addRow(nItem, row, row, player == group.players.last());
    }
}

void GUITransferPlayerList::addPage(const Page& page)
{
    // An empty row keeps the place for the bar, which lies over it.
    constexpr bool LastRow = true;
    const int nItem = _nItems++;
    _list->addItem({}, false);
    _list->addRow(nItem, Value::record(), Value::record(), LastRow);
    _list->disableRow(nItem, 0);
    const Ref<GUISeparatorMultiListItemOverlay> row = _list->addRowOverlay(nItem, 0);
    const auto bar = make<GUIDataGridPageableOverlay>(row->getContent());
    bar->setSize(row->width(), row->height());
    bar->setBtnLocaLabel(page.sLocaLabel);
    bar->setInfoText(u"text_show_hits"_s, page.nFirst, page.nLast);
    bar->addEventListener(ElementMouseEvent::CLICK_EVENT, page.onTap);
}

void GUITransferPlayerList::scrollToSelection()
{
    if (const std::optional<GUISeparatorMultiList::Place> place = _list->getSelectedRowIndex())
        _list->scrollToRow(place->nItemIndex, place->nRowIndex);
    else
        _list->setScrollPosition(0);
}

void GUITransferPlayerList::showSelection()
{
    const Ref<Data_transferplayer>& selected = _market->selected();
    if (const auto place = selected ? placeOf(*selected) : std::nullopt)
        _list->selectRow(place->nItemIndex, place->nRowIndex);
    else
        _list->deselectRow();
}

std::optional<GUISeparatorMultiList::Place> GUITransferPlayerList::placeOf(const Data_transferplayer& player) const
{
    for (const int i : _groups)
        for (int nRow = 0; nRow < _list->getNumOfRows(i); ++nRow)
            if (as<Data_transferplayer>(_list->getRowData(i, nRow))->transferplayer_id == player.transferplayer_id)
                return GUISeparatorMultiList::Place{i, nRow};
    return std::nullopt;
}

void GUITransferPlayerList::onMarketSelected()
{
    _bSelectsByItself = true;
    showSelection();
    _bSelectsByItself = false;
}

void GUITransferPlayerList::onScroll(const ScrollEvent& event) { _headRight->move(event.nScrollPosition(), 0); }

void GUITransferPlayerList::onSort(const ElementEvent& event)
{
    const bool bLeft = event.element() == _headLeft;
    const Ref<GUI_KQ_DataGrid>& head = bLeft ? _headLeft : _headRight;
    _market->sorting = {.bLeft = bLeft, .nColumn = head->nSortIndex(), .sDirection = head->sSortDir()};
    sort();
}

void GUITransferPlayerList::sort()
{
    const TransferMarket::Sorting& sorting = _market->sorting;
    const bool bIsSorted = bIsSortable && sorting.nColumn >= 0;
    for (const Ref<GUI_KQ_DataGrid>& head : {_headLeft, _headRight}) {
        if (bIsSorted && (head == _headLeft) == sorting.bLeft)
            continue;
        // No column of this head sorts the list. But it takes over the direction, so that the next tap there sorts the
        // same way.
        head->nSortIndex(-1);
        head->hideSortArrow();
        if (bIsSorted)
            head->sSortDir(sorting.sDirection);
    }
    for (int i = 0; bIsSorted && i < _groups.size(); ++i)
        _list->sortBySection(_groups[i], sorting.nColumn, sorting.sDirection,
                             sorting.bLeft ? GUISeparatorMultiList::LEFT : GUISeparatorMultiList::RIGHT);
}

void GUITransferPlayerList::onRowSelected(const GameDataEvent& event)
{
    if (!_bSelectsByItself)
        _market->select(as<Data_transferplayer>(event.data()));
}

// Shows the footballer's new values in his present row, so that no row moves under the finger.
void GUITransferPlayerList::onAuctionChanged(const GameDataEvent& event)
{
    auto* player = as<Data_transferplayer>(event.data());
    if (const auto place = placeOf(*player))
        _list->updateRow(place->nItemIndex, place->nRowIndex, rowOf(player), rowOf(player));
}
