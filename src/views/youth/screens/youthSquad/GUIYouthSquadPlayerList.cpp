#include "views/youth/screens/youthSquad/GUIYouthSquadPlayerList.h"

#include "core/drawing/Pen.h"
#include "core/events/GameDataEvent.h"
#include "core/events/ScrollEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/youth/GUIDataGridCell_YouthPlayer.h"
#include "elements/youth/GUIDataGridCell_YouthPlayerValue.h"
#include "elements/youth/YouthAttribute.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFormation.h"
#include "game/records/DataYouth.h"
#include "game/rules/UtilsFormation.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISeparatorMultiList.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/WhiteHead.h"
#include "look/controls/datagrid/GreyRows.h"
#include "views/youth/screens/youthSquad/GUIYouthSquadObserveSlotOverlay.h"
#include "views/youth/screens/youthSquad/YouthSquad.h"

namespace {

constexpr double Margin = 8, RowHeight = 46, TitleHeight = 24, Top = TitleHeight + RowHeight;
// The width of all columns at the right together.
constexpr double AttributesWidth = 1250;

// Returns the share that an attribute's column has of AttributesWidth.
double shareOf(const YouthAttribute& attribute)
{
    constexpr double Age = 0.053, Personality = 0.1, Other = 0.077;
    return attribute.sName == u"age" ? Age : attribute.sName == u"personality" ? Personality : Other;
}

Value leftRow(const Ref<Data_youthplayer>& player)
{
    // In an empty slot a plain text stands in place of the footballer.
    if (!player)
        return Value::record({{u"player"_s, GLocale::getLang(u"text_youth_observationinfo2"_s)}});
    return Value::record(
        {{u"player"_s, CellPlayer{.dataPlayer = player}},
         {u"strength"_s, CellText{.sText = player->strength < 0 ? u"?"_s : Conversion::numberDec(player->strength, 1),
                                  .sort = player->strength}},
         {u"data"_s, player}});
}

Value rightRow(const YouthSquad& squad, const Data_youthplayer* player)
{
    Value row = Value::record();
    for (const YouthAttribute& attribute : YouthAttribute::all())
        row.set(attribute.sName, player ? attribute.cell(*player) : CellYouthPlayerValue{});
    // The text in the list's head explains the red age.
    if (player && squad.bLeavesEarly(*player))
        row[u"age"_s].set(u"content_color"_s, GreyRows::Bad);
    return row;
}

struct PlayerColumn {
    QString sName;
    double nWidth;
    ClassCell classCell;
    ColumnParams head;
};

// Returns the columns at the left, which are the same in the head and in both sections.
std::vector<PlayerColumn> playerColumns()
{
    return {{u"player"_s, 0.85, classOf<GUIDataGridCell_YouthPlayer>(),
             whiteHead(u"label_player"_s, GUI_Enum_Alignment::LEFT, SortType::AsNumber)},
            {u"strength"_s, 0.15, classOf<GUIDataGridCell_TextBold>(),
             whiteHead(u"label_base_short"_s, GUI_Enum_Alignment::CENTER, SortType::AsNumber)}};
}

} // namespace

void GUIYouthSquadPlayerList::build()
{
    GUIInfoContainer::build();
    const double w = _width - 2 * Margin, nRight = std::floor(w / 2), nLeft = w - nRight;
    buildHeads(nLeft, nRight);
    // The list is built after the heads, since its shadows lie on them, too.
    buildList(nLeft, nRight);
    drawFrame(nLeft + nRight);
    _squad->addEventListener(YouthSquad::LOADED, {this, &GUIYouthSquadPlayerList::onLoaded});
    _squad->addEventListener(YouthSquad::CHANGED, {this, &GUIYouthSquadPlayerList::onNews});
    _squad->addEventListener(YouthSquad::SELECTED, {this, &GUIYouthSquadPlayerList::showSelection});
}

// Builds a head. It can be wider than the room for it, so it is seen through a window, behind which it moves.
Ref<GUIDataGrid> GUIYouthSquadPlayerList::buildHead(double x, double y, double w, double h, double nContentWidth)
{
    const Ref<KQSprite> window = SpritePool::getSprite(getContent());
    window->x(x);
    window->y(y);
    window->scrollRect(QRectF(0, 0, w, h));
    const auto head = make<GUI_KQ_DataGrid>(window);
    StyleGUIDataGrid& style = *head->styleGUIDataGrid();
    style.bHeaderShown = true;
    style.bHasScrollPane = style.bIsSelectable = false;
    style.nHeaderHeight = h;
    style.nHeaderRoundingTL = style.nHeaderRoundingTR = 0;
    for (const auto& cell : {style.styleGUIDataGridHeaderCellEven, style.styleGUIDataGridHeaderCellOdd})
        cell->colorGradDescrBG = {{UtilsColor::COLOR_INFOCONTAINER_TITLEBAR}, {1}, {0}};
    head->setSize(nContentWidth, h);
    head->addEventListener(ElementEvent::SORT_EVENT, {this, &GUIYouthSquadPlayerList::onSort});
    return head;
}

void GUIYouthSquadPlayerList::buildHeads(double nLeft, double nRight)
{
    constexpr double Inset = 6;
    _headPlayer = buildHead(Margin, 0, nLeft, TitleHeight, nLeft);
    for (const PlayerColumn& column : playerColumns())
        _headPlayer->addColumn(column.sName, column.nWidth, column.classCell, column.head);
    _headDays = buildHead(Margin + nLeft, 0, nRight, TitleHeight, AttributesWidth);
    _headAttributes = buildHead(Margin + nLeft, TitleHeight, nRight, RowHeight, AttributesWidth);
    int nDay = 0;
    for (const YouthAttribute& attribute : YouthAttribute::all()) {
        // Above each attribute stands the day of the observation that reveals it.
        ColumnParams day = attribute.head();
        day.sLocaId = u"label_daynumber"_s;
        day.oReplace = Value::record({{u"0"_s, ++nDay}});
        day.bSortable = false;
        _headDays->addColumn(attribute.sName, shareOf(attribute), classOf<GUIDataGridCell_YouthPlayerValue>(), day);
        _headAttributes->addColumn(attribute.sName, shareOf(attribute), classOf<GUIDataGridCell_YouthPlayerValue>(),
                                   attribute.head());
    }
    makeText(getContent(), {Margin + Inset, TitleHeight, nLeft - 2 * Inset, RowHeight}, greyText().small().wrapped(),
             u"text_youth_observationinfo1"_s);
}

void GUIYouthSquadPlayerList::buildList(double nLeft, double nRight)
{
    _list = make<GUISeparatorMultiList>(getContent());
    StyleGUISeparatorMultiList& style = *_list->styleGUISeparatorMultiList();
    style.nCellHeight = RowHeight;
    // In spite of its name this is the right part's share of the width.
    style.nRatioLeftRight = nRight / (nLeft + nRight);
    style.nWidthHorizontalContent = AttributesWidth;
    style.nShadowAbove = Top;
    style.nShadowBelow = Margin;
    _list->setSize(nLeft + nRight, _height - Top - Margin);
    _list->move(Margin, Top);
    _list->addItem(GLocale::getLang(u"label_youth_observationslots"_s));
    _list->addItem(GLocale::getLang(u"label_youth_playerslots"_s));
    for (const int nSection : {SLOTS, SQUAD}) {
        for (const PlayerColumn& column : playerColumns())
            _list->addLeftSectionColumn(nSection, column.sName, column.nWidth, column.classCell, column.head);
        for (const YouthAttribute& attribute : YouthAttribute::all())
            _list->addRightSectionColumn(nSection, attribute.sName, shareOf(attribute),
                                         classOf<GUIDataGridCell_YouthPlayerValue>(), attribute.head());
    }
    _list->addEventListener(GameDataEvent::DATA_EVENT, {this, &GUIYouthSquadPlayerList::onRow});
    _list->addEventListener(ScrollEvent::SCROLL_X_EVENT, {this, &GUIYouthSquadPlayerList::onScroll});
}

void GUIYouthSquadPlayerList::drawFrame(double nWidth)
{
    const double nBottom = _height - Margin;
    Pen pen(ShapePool::getShape(getContent()));
    pen.lineStyle(1, UtilsColor::COLOR_CONTAINER_LINE, 1, LineCaps::None);
    pen.drawLine(Margin, TitleHeight, Margin, nBottom);
    for (const double y : {TitleHeight, Top, nBottom})
        pen.drawLine(Margin, y, Margin + nWidth, y);
}

// What is shown

void GUIYouthSquadPlayerList::buildSlots()
{
    constexpr Rgb Gold = 0xF2E1B0;
    constexpr double Opaque = 1;
    _covers.reset();
    _list->deleteAllRows(SLOTS);
    for (int nSlot = 0; nSlot < _squad->nSlots(); ++nSlot) {
        _list->addRow(SLOTS, leftRow(nullptr), rightRow(*_squad, nullptr));
        if (_squad->bIsPremiumSlot(nSlot))
            _list->setRowColor(SLOTS, nSlot, Gold, Opaque, UtilsColor::COLOR_DATAGRID_BG_GRAY, Opaque);
    }
}

void GUIYouthSquadPlayerList::onLoaded()
{
    const double y = _list->getVerticalScrollContentY();
    // The same slots stay, since the player may be using them.
    if (_list->getNumOfRows(SLOTS) != _squad->nSlots())
        buildSlots();
    refresh();
    _list->setScrollPosition(y);
}

void GUIYouthSquadPlayerList::coverSlots()
{
    const bool bHasSlots = _squad->config()->youth_observe_slots > 0;
    QList<int> covered;
    for (int nSlot = 0; nSlot < _list->getNumOfRows(SLOTS); ++nSlot)
        if (!_squad->inSlot(nSlot) && !_squad->bIsUsable(nSlot))
            covered.append(nSlot);
    // The career level decides whether a cover offers to build, or names the level that is missing.
    const Covers covers{covered, bHasSlots, DataStorage::dataClub()->v_career_level};
    // The same covers stay: the player may have a finger on one of their buttons.
    if (_covers == covers)
        return;
    _covers = covers;
    _list->removeAllRowOverlays(SLOTS);
    for (const int nSlot : covered) {
        const Ref<GUISeparatorMultiListItemOverlay> overlay = _list->addRowOverlay(SLOTS, nSlot);
        const auto cover = make<GUIYouthSquadObserveSlotOverlay>(overlay->getContent());
        cover->setSize(overlay->width(), overlay->height());
        if (_squad->bIsPremiumSlot(nSlot))
            cover->askForPremium(bHasSlots);
        else
            cover->askForBuilding(nSlot + 1);
    }
}

void GUIYouthSquadPlayerList::refresh()
{
    for (int nSlot = 0; nSlot < _list->getNumOfRows(SLOTS); ++nSlot)
        showSlot(nSlot);
    coverSlots();
    _list->changeRows(SQUAD, [this] { showSquad(); });
    showSelection();
}

// Updates the list. If the selected youth player has left the squad, selects the first one.
void GUIYouthSquadPlayerList::onNews()
{
    refresh();
    if (!_squad->selected())
        selectFirst();
}

// Notes in the record where the footballer plays, for the jersey in his row, and returns the record.
static const Ref<Data_youthplayer>& marked(const Ref<Data_youthplayer>& player, const Data_v_config_youth& config)
{
    player->nFieldIndicator = UtilsFormation::isPlayerNominated(*config.youth_formation_preset, player->youthplayer_id);
    return player;
}

void GUIYouthSquadPlayerList::showSlot(int nSlot)
{
    const Ref<Data_youthplayer> player = _squad->inSlot(nSlot);
    _list->overrideRow(SLOTS, nSlot, leftRow(player ? marked(player, *_squad->config()) : nullptr),
                       rightRow(*_squad, player));
    if (player)
        _list->enableRow(SLOTS, nSlot);
    else
        _list->disableRow(SLOTS, nSlot);
}

// Updates the rows of those who are still there, so that the list keeps its place. Then adds those who have come.
void GUIYouthSquadPlayerList::showSquad()
{
    QList<Ref<Data_youthplayer>> players = _squad->players();
    // A youth player in a slot that is not shown stays among the others. In "observe" the slots count from 1.
    players.removeIf([nSlots = _list->getNumOfRows(SLOTS)](const Ref<Data_youthplayer>& player) {
        return player->observe > 0 && player->observe <= nSlots;
    });
    for (int nRow = _list->getNumOfRows(SQUAD) - 1; nRow >= 0; --nRow) {
        const qint64 nId = as<Data_youthplayer>(_list->getRowData(SQUAD, nRow))->youthplayer_id;
        const auto found = std::ranges::find(players, nId, &Data_youthplayer::youthplayer_id);
        if (found == players.end()) {
            _list->deleteRow(SQUAD, nRow);
            continue;
        }
        _list->updateRow(SQUAD, nRow, leftRow(marked(*found, *_squad->config())), rightRow(*_squad, *found));
        players.erase(found);
    }
    for (const Ref<Data_youthplayer>& player : players)
        _list->addRow(SQUAD, leftRow(marked(player, *_squad->config())), rightRow(*_squad, player));
    sort();
}

// Selecting

std::optional<GUIYouthSquadPlayerList::Place> GUIYouthSquadPlayerList::placeOf(const Data_youthplayer* player) const
{
    if (!player)
        return std::nullopt;
    for (const int nSection : {SLOTS, SQUAD}) {
        for (int nRow = 0; nRow < _list->getNumOfRows(nSection); ++nRow) {
            const auto* other = as<Data_youthplayer>(_list->getRowData(nSection, nRow));
            if (other && other->youthplayer_id == player->youthplayer_id)
                return Place{nSection, nRow};
        }
    }
    return std::nullopt;
}

void GUIYouthSquadPlayerList::showSelection()
{
    if (const auto place = placeOf(_squad->selected()))
        _list->selectRow(place->nSection, place->nRow);
    else
        _list->deselectRow();
}

void GUIYouthSquadPlayerList::selectFirst()
{
    // The list tells onRow() of the row, and so its footballer is selected. From the observation
    // slots the player chooses himself.
    if (_list->getNumOfRows(SQUAD) > 0)
        _list->selectRow(SQUAD, 0);
}

void GUIYouthSquadPlayerList::scrollTo(const Data_youthplayer& player)
{
    if (const auto place = placeOf(&player))
        _list->scrollToRow(place->nSection, place->nRow);
}

void GUIYouthSquadPlayerList::onRow(const GameDataEvent& event)
{
    if (const auto* player = as<Data_youthplayer>(event.data()))
        _squad->select(player->youthplayer_id);
}

// Scrolling and sorting

void GUIYouthSquadPlayerList::onScroll(const ScrollEvent& event)
{
    _headDays->move(event.nScrollPosition());
    _headAttributes->move(event.nScrollPosition());
}

// Sorts the squad by the column that the player has tapped. The head without that column loses its arrow, and takes
// over the direction for his next tap there.
void GUIYouthSquadPlayerList::onSort(const ElementEvent& event)
{
    const bool bByPlayer = event.element() == _headPlayer;
    const Ref<GUIDataGrid>& tapped = bByPlayer ? _headPlayer : _headAttributes;
    const Ref<GUIDataGrid>& other = bByPlayer ? _headAttributes : _headPlayer;
    other->sSortDir(tapped->sSortDir());
    other->nSortIndex(-1);
    other->hideSortArrow();
    sort();
}

void GUIYouthSquadPlayerList::sort()
{
    const bool bByPlayer = _headPlayer->nSortIndex() >= 0;
    const Ref<GUIDataGrid>& head = bByPlayer ? _headPlayer : _headAttributes;
    _list->sortBySection(SQUAD, head->nSortIndex(), head->sSortDir(),
                         bByPlayer ? GUISeparatorMultiList::LEFT : GUISeparatorMultiList::RIGHT);
}
