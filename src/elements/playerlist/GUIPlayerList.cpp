#include "elements/playerlist/GUIPlayerList.h"

#include "core/datas/DataVect.h"
#include "core/events/DragEvent.h"
#include "core/events/DragManagerEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "core/ui/dragging/GUIDragManager.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/Conversion.h"
#include "core/util/Utils.h"
#include "core/util/UtilsColor.h"
#include "elements/player/jersey/GUIDragItemJersey.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/playerlist/GUIContextPlayerListSetup.h"
#include "elements/playerlist/GUIDataGridCell_Player.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataFormation.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Navigation.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsFormation.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "look/controls/GUIMultiList.h"
#include "look/panels/GUIInfoContainer.h"

namespace {

constexpr double ScrollBar = 6;

int rankOf(const QString& sPosition)
{
    static constexpr Literal positions[] = {Rules::POSITION_KEP, Rules::POSITION_DEF, Rules::POSITION_MID,
                                            Rules::POSITION_WNG, Rules::POSITION_OFF};
    return int(std::ranges::find(positions, sPosition) - std::begin(positions));
}

} // namespace

void GUIPlayerList::build()
{
    constexpr double Header = 26, Row = 46, NarrowRow = 24, Side = 8, Below = 14, Spacing = 2;
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->setSize(_width, _height);

    _multiList = make<GUIMultiList>(getContent());
    StyleGUIMultiList& style = *_multiList->styleGUIMultiList();
    style.nRatioLeftRight = nRatioLeftRight;
    const double w = _width - 2 * Side;
    const double nRoom = w - std::floor(w * nRatioLeftRight + 0.5);
    double nColumns = 0;
    for (const PlayerListColumn& column : PlayerListColumn::all())
        nColumns += settings->has(column.group) ? column.nWidth : 0;
    style.nWidthHorizontalContent = std::max(nColumns, nRoom - ScrollBar);
    for (const auto& header : {style.styleGUIDataGridLeftHeader, style.styleGUIDataGridRightHeader})
        header->nHeaderHeight = Header;
    for (const auto& content : {style.styleGUIDataGridLeftContent, style.styleGUIDataGridRightContent}) {
        content->nCellHeight = settings->has(PlayerListSettings::NarrowRows) ? NarrowRow : Row;
        content->bHasAdditionalCellSeperatorLines = true;
    }
    for (const auto& right : {style.styleGUIDataGridRightHeader, style.styleGUIDataGridRightContent})
        right->padding.nL = right->padding.nR = Spacing;
    _multiList->setSize(w, _height - Below);
    _multiList->move(Side, 0);
    buildColumns();

    const Ref<const DataVect> squad = bIsUser ? DataStorage::dataVectPlayer() : DataStorageOpponent::dataVectPlayer();
    for (const Ref<Data_player>& player : squad->getElements<Data_player>())
        _multiList->addRow(leftRow(player), rightRow(player));
    _multiList->dgHeaderLeftSection()->sort(0, GUIDataGrid::ASC);
    groupByPositions();
    if (bInitSelection)
        selectPlayerRow(0, false);
    _multiList->updateScrollPane();

    _multiList->addEventListener(ElementEvent::SORT_EVENT, {this, &GUIPlayerList::onSort});
    _multiList->addEventListener(GameDataEvent::DATA_EVENT, {this, &GUIPlayerList::onData});
    _multiList->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIPlayerList::onClick});
    if (!bIsUser)
        return;
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventPlayer::TYPE,
                                                        {this, &GUIPlayerList::onPlayer});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventDataStoragePlayerUpdate::TYPE,
                                                        {this, &GUIPlayerList::onSquad});
    _bus.addEventListener(PlayerListMessage::ORDER_WANTED, {this, &GUIPlayerList::onOrderWanted});
}

void GUIPlayerList::buildColumns()
{
    const auto head = [](const Literal& sLocaId, const Literal& sTooltip, const Literal& sAlign) {
        ColumnParams params;
        params.sLocaId = sLocaId;
        params.nColor = UtilsColor::COLOR_WHITE;
        params.sTooltipKey = sTooltip;
        params.sAlign = sAlign;
        params.nSortType = SortType::AsNumber;
        return params;
    };
    _multiList->addLeftSectionColumn(u"player"_s, 0.85, classOf<GUIDataGridCell_Player>(),
                                     head(u"label_player", u"", GUI_Enum_Alignment::LEFT));
    ColumnParams strength = head(u"label_base_short", u"label_strength", GUI_Enum_Alignment::CENTER);
    strength.nMargin = 2;
    _multiList->addLeftSectionColumn(u"strength"_s, 0.15, classOf<GUIDataGridCell_TextBold>(), strength);

    const double nWidth = _multiList->styleGUIMultiList()->nWidthHorizontalContent;
    double nFree = nWidth;
    for (const PlayerListColumn& column : PlayerListColumn::all()) {
        if (!settings->has(column.group))
            continue;
        _multiList->addRightSectionColumn(column.sName, column.nWidth, column.classCell,
                                          column.params(settings->has(PlayerListSettings::NarrowRows)));
        nFree -= column.nWidth;
    }
    if (nFree <= 1)
        return;
    ColumnParams empty;
    empty.bSortable = false;
    empty.nMargin = 0;
    _multiList->addRightSectionColumn(u"empty"_s, nFree, classOf<GUIDataGridCell_TextBold>(), empty);
}

Value GUIPlayerList::leftRow(const Ref<Data_player>& player) const
{
    Rgb nColor = 0x676767;
    if (bIsUser && !_dragManager && !player->v_stats_weekly.isNone()) {
        if (player->weekly_stat_strength_trend == u"down")
            nColor = UtilsColor::COLOR_RED;
        else if (player->weekly_stat_strength_trend == u"up")
            nColor = UtilsColor::COLOR_KQ_GREEN;
    }
    return Value::record({{u"player"_s, Value::record({{u"dataPlayer"_s, player}, {u"dragManager"_s, _dragManager}})},
                          {u"strength"_s, Value::record({{u"sText"_s, Conversion::numberDec(player->strength, 1)},
                                                         {u"nColor"_s, nColor},
                                                         {u"sort"_s, player->strength}})},
                          {u"data"_s, player}});
}

Value GUIPlayerList::rightRow(const Ref<Data_player>& player) const
{
    Value row = Value::record({{u"data"_s, player}});
    for (const PlayerListColumn& column : PlayerListColumn::all())
        if (settings->has(column.group))
            row.set(column.sName, column.value(*player));
    return row;
}

int GUIPlayerList::indexOf(qint64 nPlayerId) const
{
    for (int i = 0; i < _multiList->getNumOfRows(); ++i)
        if (as<Data_player>(_multiList->getRowData(i))->player_id == nPlayerId)
            return i;
    return -1;
}

GUIDataGridCell_Player* GUIPlayerList::cellAt(int nIndex) const
{
    return as<GUIDataGridCell_Player>(_multiList->dgContentLeftSection()->getRowAt(nIndex)->getCellAt(0));
}

GUIDragTargetSlotJersey* GUIPlayerList::getJerseySlotByPlayerId(qint64 nPlayerId) const
{
    const int nIndex = indexOf(nPlayerId);
    return nIndex < 0 ? nullptr : cellAt(nIndex)->jerseySlot().get();
}

QList<Ref<Data_player>> GUIPlayerList::getCurrentPlayerData() const
{
    QList<Ref<Data_player>> players;
    for (int i = 0; i < _multiList->getNumOfRows(); ++i)
        players.append(as<Data_player>(_multiList->getRowData(i)));
    return players;
}

Ref<Data_player> GUIPlayerList::getSelectedPlayer() const
{
    const int nIndex = _multiList->getSelectedRowIndex();
    return nIndex < 0 ? nullptr : as<Data_player>(_multiList->getRowData(nIndex));
}

void GUIPlayerList::selectPlayer(const Data_player* dataPlayer, bool bScroll)
{
    selectPlayerById(dataPlayer->player_id, bScroll);
}

void GUIPlayerList::selectPlayerById(qint64 nPlayerId, bool bScroll)
{
    const int nIndex = indexOf(nPlayerId);
    if (nIndex >= 0)
        selectPlayerRow(nIndex, bScroll);
}

void GUIPlayerList::selectPlayerRow(int nIndex, bool bScroll)
{
    if (_multiList->getNumOfRows() == 0)
        return;
    nIndex = std::clamp(nIndex, 0, _multiList->getNumOfRows() - 1);
    _multiList->selectRow(nIndex);
    if (bScroll)
        scrollToIndex(nIndex);
}

void GUIPlayerList::scrollToIndex(int nIndex, bool bCenter)
{
    const int n = _multiList->getNumOfRows();
    if (n == 0)
        return;
    const double nVisible = _multiList->getVisibleHeight(), nAll = _multiList->getScrollHeight(), nRow = nAll / n;
    const double y = bCenter ? (nIndex + 0.5) * nRow - nVisible / 2 : nIndex * nRow;
    _multiList->setScrollPosition(-std::clamp(y, 0.0, std::max(nAll - nVisible, 0.0)));
}

void GUIPlayerList::markPositionSuggestion(const QString& sPosition)
{
    groupByPositions();
    const QList<Ref<Data_player>> players = getCurrentPlayerData();
    const auto first =
        std::ranges::find(players, sPosition, [](const Ref<Data_player>& player) { return player->position; });
    // The row before shows that there are others.
    scrollToIndex(first == players.end() ? 0 : std::max(int(first - players.begin()) - 1, 0), false);
}

// Keepers first, or last when the order is turned round; within a position as they are. Who has none comes after the others.
void GUIPlayerList::groupByPositions()
{
    const QList<Ref<Data_player>> players = getCurrentPlayerData();
    const bool bAscending = _multiList->dgHeaderLeftSection()->sSortDir() == GUIDataGrid::ASC;
    std::vector<int> order(std::size_t(players.size()));
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, [&](int a, int b) {
        const int nA = rankOf(players[a]->position), nB = rankOf(players[b]->position);
        return bAscending ? nA < nB : nA > nB;
    });
    std::vector<int> places(order.size());
    for (std::size_t i = 0; i < order.size(); ++i)
        places[std::size_t(order[i])] = int(i);
    _multiList->dgContentLeftSection()->sortBySortMap(places);
    _multiList->dgContentRightSection()->sortBySortMap(places);
}

void GUIPlayerList::onSort(const ElementEvent& event)
{
    if (event.element() == _multiList->dgHeaderLeftSection() && _multiList->dgHeaderLeftSection()->nSortIndex() == 0)
        groupByPositions();
    tellOrder(PlayerListMessage::UPDATED);
}

void GUIPlayerList::tellOrder(const QString& sMessage)
{
    // Of a screen's two lists only one is seen.
    if (!Utils::isVisible(getContent()))
        return;
    Value players = Value::list();
    for (const Ref<Data_player>& player : getCurrentPlayerData())
        players.append(player);
    _bus.dispatchMessage({sMessage, players});
}

void GUIPlayerList::onData(const GameDataEvent& event)
{
    const auto* player = as<Data_player>(event.data());
    if (ComponentMessenger* bus = Navigation::current().hudMessenger(); bus && player && player->talent_activated == 0)
        bus->dispatchMessage({u"tutorial_talentslot_task2"_s, this});
    dispatchEvent(GameDataEvent(event));
}

void GUIPlayerList::onClick() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }

void GUIPlayerList::onPlayer(const GameNotificationEventPlayer& event)
{
    if (update(event.dataPlayer()))
        tellUpdate();
}

void GUIPlayerList::onSquad(const GameNotificationEventDataStoragePlayerUpdate& event)
{
    for (const Ref<Data_player>& player : getCurrentPlayerData())
        update(player);
    for (const Ref<Data_player>& player : event.vectPlayer()->getElements<Data_player>())
        update(player);
    tellUpdate();
}

bool GUIPlayerList::update(const Ref<Data_player>& player)
{
    const int nIndex = indexOf(player->player_id);
    const bool bLeft = !DataStorage::dataVectPlayer()->getElementById<Data_player>(player->player_id);
    if (nIndex < 0 && bLeft)
        return false;
    if (bLeft) {
        const int nSelected = _multiList->getSelectedRowIndex();
        _multiList->deleteRow(nIndex, true);
        if (nSelected == nIndex)
            selectPlayerRow(nIndex, false);
    } else if (nIndex >= 0) {
        player->nFieldIndicator = cellAt(nIndex)->dataPlayer()->nFieldIndicator;
        _multiList->updateRow(nIndex, leftRow(player), rightRow(player));
    } else {
        _multiList->addRow(leftRow(player), rightRow(player), true);
        _multiList->dgHeaderLeftSection()->sort(0, GUIDataGrid::ASC);
    }
    return true;
}

void GUIPlayerList::tellUpdate()
{
    const Ref<GUIPlayerList> held = this;
    tellOrder(PlayerListMessage::UPDATED);
    if (!bIsDestroyed())
        tellOrder(PlayerListMessage::UPDATED_COMPLETE);
}

void GUIPlayerList::initWithFormation(const Data_formation_base& formation)
{
    for (int i = 0; i < _multiList->getNumOfRows(); ++i) {
        GUIDataGridCell_Player* cell = cellAt(i);
        const Ref<Data_player>& player = cell->dataPlayer();
        player->nFieldIndicator = UtilsFormation::isPlayerNominated(formation, player->player_id);
        if (const Ref<GUIDragTargetSlotJersey>& slot = cell->jerseySlot()) {
            // Who is on the pitch can't be taken from here as well. The cell's own jersey is what is seen.
            if (player->nFieldIndicator > 0)
                slot->setItemData();
            else
                slot->setItemData(player);
            slot->item()->bIsVisible(false);
        }
        cell->updateFieldIndicator();
    }
}

void GUIPlayerList::updatePlayersStatesWithMatchType(const QString& sMatchType)
{
    for (int i = 0; i < _multiList->getNumOfRows(); ++i)
        cellAt(i)->setPlayerStatusByMatchType(sMatchType);
}

void GUIPlayerList::openSetupContext(GUIElement* element, const QString& sAlign)
{
    if (_setup && !_setup->bIsDestroyed() && _setup->bOpen())
        return;
    // The list keeps its own until it is built anew: its rows must fit its columns.
    _setup = make<GUIContextPlayerListSetup>(element, settings->saved(), sAlign);
    endWith(this, _setup);
    _setup->open(true, element);
}

void GUIPlayerList::dragManager(const Ref<GUIDragManager>& manager)
{
    _dragManager = manager;
    manager->addEventListener(DragManagerEvent::START_DRAG_DETECTION, {this, &GUIPlayerList::onStartDrag});
    manager->addEventListener(DragManagerEvent::ABORT_DRAG_DETECTION, {this, &GUIPlayerList::onStopDrag});
    manager->addEventListener(DragEvent::STOP_DRAG_EVENT, {this, &GUIPlayerList::onStopDrag});
}

// The finger moves a jersey, not the list.
void GUIPlayerList::onStartDrag() { _multiList->disable(); }
void GUIPlayerList::onStopDrag() { _multiList->enable(); }
