#include "elements/playerlist/GUIPlayerListBase.h"

#include "core/events/DragManagerEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "core/ui/dragging/GUIDragManager.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/playerlist/GUIDataGridCell_Player.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsFormation.h"
#include "look/controls/GUIMultiList.h"
#include "look/controls/WhiteHead.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/input/Finger.h"

// Returns the place of the position's group in the list. Footballers without a position count as the last group.
static int rankOf(const QString& sPosition)
{
    static constexpr Literal positions[] = {Rules::POSITION_KEP, Rules::POSITION_DEF, Rules::POSITION_MID,
                                            Rules::POSITION_WNG, Rules::POSITION_OFF};
    return int(std::ranges::find(positions, sPosition) - std::begin(positions));
}

void GUIPlayerListBase::build()
{
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->setSize(_width, _height);
    const double nRightWidth = buildList();
    buildLeftColumns();
    buildColumns(nRightWidth);
    _multiList->addEventListener(ElementEvent::SORT_EVENT, {this, &GUIPlayerListBase::onSort});
    _multiList->addEventListener(GameDataEvent::DATA_EVENT, {this, &GUIPlayerListBase::onData});
    _multiList->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIPlayerListBase::onClick});
}

double GUIPlayerListBase::buildList()
{
    constexpr double Header = 26, Side = 8, Below = 14, Spacing = 2, ScrollBar = 6;
    _multiList = make<GUIMultiList>(getContent());
    StyleGUIMultiList& style = *_multiList->styleGUIMultiList();
    style.nRatioLeftRight = nRatioLeftRight;
    const double w = _width - 2 * Side;
    const double nRoom = w - std::round(w * nRatioLeftRight);
    style.nWidthHorizontalContent = std::max(columnsWidth(), nRoom - ScrollBar);
    for (const auto& header : {style.styleGUIDataGridLeftHeader, style.styleGUIDataGridRightHeader})
        header->nHeaderHeight = Header;
    for (const auto& content : {style.styleGUIDataGridLeftContent, style.styleGUIDataGridRightContent}) {
        content->nCellHeight = rowHeight();
        content->bHasAdditionalCellSeperatorLines = true;
    }
    for (const auto& right : {style.styleGUIDataGridRightHeader, style.styleGUIDataGridRightContent})
        right->padding.nL = right->padding.nR = Spacing;
    _multiList->setSize(w, _height - Below);
    _multiList->move(Side, 0);
    return style.nWidthHorizontalContent;
}

void GUIPlayerListBase::buildLeftColumns()
{
    // Footballers are sorted by the numbers on their shirts.
    ColumnParams params = whiteHead(u"label_player"_s, GUI_Enum_Alignment::LEFT, SortType::AsNumber);
    _multiList->addLeftSectionColumn(u"player"_s, 0.85, playerCell(), params);
    params.sLocaId = u"label_base_short"_s;
    params.sTooltipKey = sLocaStrength();
    params.sAlign = GUI_Enum_Alignment::CENTER;
    params.nMargin = 2;
    _multiList->addLeftSectionColumn(u"strength"_s, 0.15, classOf<GUIDataGridCell_TextBold>(), params);
}

double GUIPlayerListBase::rowHeight() const { return 46; }

ClassCell GUIPlayerListBase::playerCell() const { return classOf<GUIDataGridCell_Player>(); }

Rgb GUIPlayerListBase::strengthColor(const Data_v_player_master&) const { return 0x676767; }

Value GUIPlayerListBase::leftRow(const Player& player) const
{
    const bool bIsKnown = player->strength >= 0;
    return Value::record(
        {{u"player"_s, CellPlayer{.dataPlayer = player, .dragManager = _dragManager}},
         {u"strength"_s, CellText{.sText = bIsKnown ? Conversion::numberDec(player->strength, 1) : u"?"_s,
                                  .sort = player->strength,
                                  .nColor = strengthColor(*player)}},
         {u"data"_s, player}});
}

void GUIPlayerListBase::setPlayers(const QList<Player>& players)
{
    _multiList->removeAllRows();
    for (const Player& player : players)
        _multiList->addRow(leftRow(player), rightRow(*player));
    _multiList->dgHeaderLeftSection()->sort(0, GUIDataGrid::ASC);
    // In most lists the rows are grouped already, by onSort(), which sort() has called.
    if (!_bIsGrouped)
        groupByPositions();
    showWhetherEmpty();
}

void GUIPlayerListBase::showWhetherEmpty()
{
    const bool bIsEmpty = _multiList->getNumOfRows() == 0;
    if (bIsEmpty && !_txtEmpty)
        _txtEmpty = makePageText(getContent(), _width, _height, sLocaEmpty());
    if (_txtEmpty)
        _txtEmpty->bIsVisible(bIsEmpty);
}

bool GUIPlayerListBase::updateRow(const Player& player, bool bBelongs)
{
    const int nIndex = indexOf(player->v_id);
    if (nIndex < 0 && !bBelongs)
        return false;
    _multiList->changeRows([&] { changeRow(player, nIndex, bBelongs); });
    showWhetherEmpty();
    return true;
}

void GUIPlayerListBase::changeRow(const Player& player, int nIndex, bool bBelongs)
{
    if (!bBelongs) {
        const int nSelected = _multiList->getSelectedRowIndex();
        _multiList->deleteRow(nIndex);
        // If the deleted footballer was selected, the next one is selected now.
        if (nSelected == nIndex)
            selectPlayerRow(nIndex, NO_SCROLLING);
    } else if (nIndex >= 0) {
        // Takes over the footballer's place in the line-up from his old record, since a new one doesn't know it.
        const QString sPlace = u"nFieldIndicator"_s;
        player->set(sPlace, _multiList->getRowData(nIndex)->get(sPlace));
        _multiList->updateRow(nIndex, leftRow(player), rightRow(*player));
    } else {
        _multiList->addRow(leftRow(player), rightRow(*player));
        // Sorts the rows again, by the column that the player has chosen. If they were grouped as well, they are
        // grouped again: onSort() may have ended that.
        const auto &left = _multiList->dgHeaderLeftSection(), &right = _multiList->dgHeaderRightSection();
        const bool bIsSortedAtLeft = left->nSortIndex() >= 0, bWasGrouped = _bIsGrouped;
        (bIsSortedAtLeft ? left : right)->sort();
        if (bWasGrouped && !_bIsGrouped)
            groupByPositions();
    }
}

int GUIPlayerListBase::indexOf(qint64 nPlayerId) const
{
    for (int i = 0; i < _multiList->getNumOfRows(); ++i)
        if (as<Data_v_player_master>(_multiList->getRowData(i))->v_id == nPlayerId)
            return i;
    return -1;
}

bool GUIPlayerListBase::has(const Data_v_player_master& player) const { return indexOf(player.v_id) >= 0; }

GUIDataGridCell_Player* GUIPlayerListBase::cellAt(int nIndex) const
{
    return as<GUIDataGridCell_Player>(_multiList->dgContentLeftSection()->getRowAt(nIndex)->getCellAt(0));
}

GUIDataGridCell_Player* GUIPlayerListBase::builtCellAt(int nIndex) const
{
    return _multiList->dgContentLeftSection()->getRowAt(nIndex)->bIsBuilt() ? cellAt(nIndex) : nullptr;
}

GUIDragTargetSlotJersey* GUIPlayerListBase::getJerseySlotByPlayerId(qint64 nPlayerId) const
{
    const int nIndex = indexOf(nPlayerId);
    return nIndex < 0 ? nullptr : cellAt(nIndex)->jerseySlot().get();
}

QList<GUIPlayerListBase::Player> GUIPlayerListBase::getCurrentPlayerData() const
{
    QList<Player> players;
    for (int i = 0; i < _multiList->getNumOfRows(); ++i)
        players.append(as<Data_v_player_master>(_multiList->getRowData(i)));
    return players;
}

GUIPlayerListBase::Player GUIPlayerListBase::getSelectedPlayer() const
{
    const int nIndex = _multiList->getSelectedRowIndex();
    return nIndex < 0 ? nullptr : as<Data_v_player_master>(_multiList->getRowData(nIndex));
}

void GUIPlayerListBase::selectPlayer(const Data_v_player_master* player, bool bScroll)
{
    selectPlayerById(player->v_id, bScroll);
}

void GUIPlayerListBase::selectPlayerById(qint64 nPlayerId, bool bScroll)
{
    const int nIndex = indexOf(nPlayerId);
    if (nIndex >= 0)
        selectPlayerRow(nIndex, bScroll);
}

void GUIPlayerListBase::selectPlayerRow(int nIndex, bool bScroll)
{
    if (_multiList->getNumOfRows() == 0)
        return;
    nIndex = std::clamp(nIndex, 0, _multiList->getNumOfRows() - 1);
    _multiList->selectRow(nIndex);
    if (bScroll)
        scrollToIndex(nIndex);
}

void GUIPlayerListBase::scrollToIndex(double nIndex, bool bCenter)
{
    const int n = _multiList->getNumOfRows();
    if (n == 0)
        return;
    const double nVisible = _multiList->getVisibleHeight(), nAll = _multiList->getScrollHeight(), nRow = nAll / n;
    const double y = bCenter ? (nIndex + middleOfRow()) * nRow - nVisible / 2 : nIndex * nRow;
    // The position is the y of the first row, which lies above the list's top once that has scrolled.
    _multiList->setScrollPosition(-std::clamp(y, 0.0, std::max(nAll - nVisible, 0.0)));
}

void GUIPlayerListBase::markPositionSuggestion(const QString& sPosition)
{
    groupByPositions();
    const QList<Player> players = getCurrentPlayerData();
    const auto first = std::ranges::find(players, sPosition, [](const Player& player) { return player->position; });
    constexpr bool ToMiddle = true;
    // One row of the position before stays in sight, to show that there are others.
    scrollToIndex(first == players.end() ? 0 : std::max(int(first - players.begin()) - 1, 0), !ToMiddle);
}

// Groups the rows by positions, keepers first, or last when the order is turned round. Within a position the order
// stays.
void GUIPlayerListBase::groupByPositions()
{
    const int nSign = _multiList->dgHeaderLeftSection()->sSortDir() == GUIDataGrid::ASC ? 1 : -1;
    arrange([nSign](const Player& player) { return nSign * rankOf(player->position); });
    _bIsGrouped = true;
}

void GUIPlayerListBase::takeOrder(const GUIPlayerListBase& other)
{
    arrange([&other](const Player& player) { return other.indexOf(player->v_id); });
}

void GUIPlayerListBase::arrange(const std::function<int(const Player&)>& rank)
{
    const QList<Player> players = getCurrentPlayerData();
    std::vector<int> order(std::size_t(players.size()));
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, {}, [&](int i) { return rank(players[i]); });
    // Says for each row where it goes.
    std::vector<int> places(order.size());
    for (std::size_t i = 0; i < order.size(); ++i)
        places[std::size_t(order[i])] = int(i);
    _multiList->dgContentLeftSection()->sortBySortMap(places);
    _multiList->dgContentRightSection()->sortBySortMap(places);
}

void GUIPlayerListBase::onSort(const ElementEvent& event)
{
    const Ref<GUIDataGrid>& header = _multiList->dgHeaderLeftSection();
    const bool bByFirstColumn = event.element() == header && header->nSortIndex() == 0;
    _bIsGrouped = false;
    if (staysGrouped(bByFirstColumn))
        groupByPositions();
}

void GUIPlayerListBase::onData(const GameDataEvent& event) { dispatchEvent(GameDataEvent(event)); }
void GUIPlayerListBase::onClick() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }

void GUIPlayerListBase::markFormation(const Data& formation)
{
    const QList<Player> players = getCurrentPlayerData();
    for (int i = 0; i < players.size(); ++i) {
        players[i]->set(u"nFieldIndicator"_s, UtilsFormation::isPlayerNominated(formation, players[i]->v_id));
        if (GUIDataGridCell_Player* const cell = builtCellAt(i))
            cell->updateFieldIndicator();
    }
}

void GUIPlayerListBase::initWithFormation(const Data& formation)
{
    markFormation(formation);
    if (!_dragManager)
        return;
    for (int i = 0; i < _multiList->getNumOfRows(); ++i) {
        GUIDataGridCell_Player* cell = cellAt(i);
        if (!cell->jerseySlot())
            continue;
        // A footballer in the line-up can't be taken from here as well.
        const int nPlace = UtilsFormation::isPlayerNominated(formation, cell->dataPlayer()->v_id);
        cell->fillSlot(nPlace == UtilsFormation::NotNominated);
    }
}

void GUIPlayerListBase::dragManager(const Ref<GUIDragManager>& manager)
{
    _dragManager = manager;
    manager->addEventListener(DragManagerEvent::START_DRAG_DETECTION, {this, &GUIPlayerListBase::onJerseyPress});
}

// Keeps the finger from scrolling the list until it is lifted: it is to drag the footballer whose jersey it presses.
void GUIPlayerListBase::onJerseyPress(const DragManagerEvent& event)
{
    if (getContent()->contains(event.slot()))
        Finger::getInstance()->take(_dragManager);
}
