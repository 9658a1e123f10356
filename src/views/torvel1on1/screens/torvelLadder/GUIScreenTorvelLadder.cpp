#include "views/torvel1on1/screens/torvelLadder/GUIScreenTorvelLadder.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/friends/FriendListCells.h"
#include "elements/search/GUIComboSearchClub.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/UtilsLoca.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/GUI_KQ_DataGridPageable.h"
#include "look/controls/MakeButton.h"
#include "look/controls/WhiteHead.h"
#include "look/controls/datagrid/GUIDataGridCell_Button.h"
#include "look/panels/GUI_KQ_Container.h"
#include "runtime/input/Pointer.h"
#include "views/torvel1on1/screens/torvelLadder/GUIContext1on1LadderOptions.h"
#include "views/torvel1on1/screens/torvelLadder/GUILadderFilter.h"
#include "views/torvel1on1/screens/torvelLadder/LadderCells.h"

static constexpr int PAGING_CHUNK_SIZE = 25;
static constexpr double FILTER_AREA_HEIGHT = 40, BOTTOM_SPACE = 86, Edge = 11, Top = 10, RowHeight = 46;
static constexpr bool Own = true;

// Building

void GUIScreenTorvelLadder::build()
{
    _panel = make<GUI_KQ_Container>(getContainer());
    _panel->setSize(_width, _height);
    _panel->setLocaTitle(u"label_ladder_caps"_s);
    buildList();
    buildOwn();
    // The filters are built last, so that the hits of a search lie over the list.
    buildFilters();
    ComponentMessenger& bus = *componentMessenger();
    bus.addEventListener(Torvel1on1Message::OPPONENT_SELECTED, {this, &GUIScreenTorvelLadder::onClubFound});
    bus.addEventListener(Torvel1on1Message::OPPONENT_DESELECTED, {this, &GUIScreenTorvelLadder::onClubCleared});
    bus.addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIScreenTorvelLadder::onJump});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventVirtualTorvel1on1::TYPE,
                                                        {this, &GUIScreenTorvelLadder::refresh});
}

void GUIScreenTorvelLadder::buildFilters()
{
    constexpr double FieldWidth = 145, FieldHeight = 24, Gap = 12, Box = 16, ClubWidth = 186, Button = 32;
    const double y = Top + (FILTER_AREA_HEIGHT - FieldHeight) / 2;
    const ListFilter periods{u"period"_s,
                             GLocale::getLang(u"label_timeframe"_s),
                             {{GLocale::getLang(u"label_filter_alltime"_s), LadderPage::AllTime},
                              {GLocale::getLang(u"label_filter_week"_s), LadderPage::Week},
                              {GLocale::getLang(u"label_filter_saison"_s), LadderPage::Season}}};
    // "zzz" is the flag for all countries.
    ListFilter countries{u"ccode"_s, GLocale::getLang(u"label_filter_allcc"_s), {}, u"zzz"_s};
    // The first key stands for all countries: its entry takes the filter away.
    for (const QString& sCcode : DataStorage::dataConfigGame()->ccode_structure.keys())
        countries.choices.append({UtilsLoca::getFullCountryName(sCcode, UtilsLoca::Translated),
                                  countries.choices.isEmpty() ? Value() : Value(sCcode), sCcode.toLower()});
    double x = Edge;
    const auto addFilter = [&](const ListFilter& filter, const QString& sLocaName) {
        const auto field = make<GUILadderFilter>(_panel->getContainer(), filter, sLocaName);
        field->name(u"filter_"_s + filter.sKey);
        field->setSize(FieldWidth, FieldHeight);
        field->move(x, y);
        field->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIScreenTorvelLadder::onFilter});
        x += FieldWidth + Gap;
        return field;
    };
    _period = addFilter(periods, u"label_timeframe"_s);
    _country = addFilter(countries, u"label_country"_s);
    const double xDivider = _width * 0.6;
    const double xButton = _width - Edge - Button, xClub = xButton - Gap - ClubWidth;
    _friends = make<GUI_KQ_CheckBox>(_panel->getContainer());
    _friends->name(u"friends"_s);
    _friends->styleGUICheckBox()->styleGUITextLabel->bBold = false;
    _friends->setSize(Box, Box);
    _friends->move(x + Gap, Top + (FILTER_AREA_HEIGHT - Box) / 2, Rounded);
    _friends->setLocaLabel(u"label_filter_buddys"_s);
    _friends->fitLabel(xDivider - x - 2 * Gap);
    _friends->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIScreenTorvelLadder::onFilter});
    Pen(_panel->getContainer()).drawRect(std::round(xDivider), Top + 6, 1, FILTER_AREA_HEIGHT - 12, 0xBEBEBE);
    makeText(_panel->getContainer(), {xDivider, y, xClub - Gap - xDivider, FieldHeight}, greyText().right(),
             u"label_search"_s);
    _club = make<GUIComboSearchClub>(_panel->getContainer());
    _club->styleGUIComboSearch()->bDeleteResultOnUndo = true;
    _club->setSize(ClubWidth, FieldHeight);
    _club->move(xClub, y);
    _btnSearch = makeButton(_panel->getContainer(), {xButton, Top + (FILTER_AREA_HEIGHT - Button) / 2, Button, Button},
                            {}, {this, &GUIScreenTorvelLadder::onSearch}, u"search"_s);
    _btnSearch->addIcon(u"icons/search.swf"_s, GUI_Enum_Alignment::CENTER);
}

void GUIScreenTorvelLadder::buildList()
{
    const double y = Top + FILTER_AREA_HEIGHT;
    _frame = make<GUIDatagridContainer>(_panel->getContainer());
    StyleGUIDatagridContainer& style = *_frame->styleGUIDatagridContainer();
    style.bPageable = true;
    style.styleGUIDataGrid->bIsSortable = false;
    style.styleGUIDataGrid->nCellHeight = RowHeight;
    _frame->setSize(_width - 2 * Edge, _panel->getContainerHeight() - y - BOTTOM_SPACE);
    _frame->move(Edge, y);
    _list = as<GUI_KQ_DataGridPageable>(_frame->dataGrid());
    addColumns(*_list, !Own);
    _list->addEventListener(GUI_KQ_DataGridPageable::PAGING_ACTION_PREV, {this, &GUIScreenTorvelLadder::onPrevious});
    _list->addEventListener(GUI_KQ_DataGridPageable::PAGING_ACTION_NEXT, {this, &GUIScreenTorvelLadder::onNext});
    _frame->hide();
    _place = make<GUIContent>(_panel->getContainer());
    _place->setSize(_frame->width(), _frame->height());
    _place->move(_frame->x(), _frame->y());
    _read.panel(_place);
}

void GUIScreenTorvelLadder::buildOwn()
{
    constexpr double Gap = 6, Bar = 20, TextX = 8;
    const double x = _list->x();
    _ownFrame = make<GUIContent>(_panel->getContainer());
    _ownFrame->setSize(_list->width(), Bar + RowHeight);
    _ownFrame->move(Edge + x, _panel->getContainerHeight() - BOTTOM_SPACE + Gap);
    Pen pen(_ownFrame);
    pen.drawRect(0, 0, _ownFrame->width(), Bar, 0x8A8A8A);
    pen.lineStyle(1, 0x8A8A8A);
    pen.drawRect(0, Bar, _ownFrame->width(), RowHeight);
    makeText(_ownFrame, {TextX, 0, Unset, Bar}, whiteText().small().bold(), u"label_my_position"_s);
    _ownRow = make<GUI_KQ_DataGrid>(_ownFrame);
    StyleGUIDataGrid& style = *_ownRow->styleGUIDataGrid();
    style.bHeaderShown = false;
    style.bIsSortable = false;
    style.bHasAdditionalCellSeperatorLines = true;
    style.bHasAdditionalRowSeperatorLines = false;
    style.nCellHeight = RowHeight;
    // Puts the row's columns below those of the list, which leave room for a scroll bar.
    _ownRow->setSize(_list->scrollPaneY()->getContainerWidth(), RowHeight);
    _ownRow->move(0, Bar);
    addColumns(*_ownRow, Own);
    _ownFrame->hide();
    _ownRead.panel(_ownFrame);
}

void GUIScreenTorvelLadder::addColumns(GUIDataGrid& grid, bool bOwn) const
{
    grid.addColumn(u"position"_s, 0.098, classOf<GUIDataGridCell_1on1LadderPosition>(), whiteHead(u"label_position"_s));
    grid.addColumn(u"club"_s, 0.272, classOf<GUIDataGridCell_FriendListClub>(), whiteHead(u"label_club"_s));
    grid.addColumn(u"games"_s, 0.1, classOf<GUIDataGridCell_TextBold>(), whiteHead(u"label_matches"_s));
    grid.addColumn(u"wins"_s, 0.1, classOf<GUIDataGridCell_TextTooltip>(), whiteHead(u"label_wins"_s));
    grid.addColumn(u"cups"_s, 0.24, classOf<GUIDataGridCell_1on1LadderCups>(), whiteHead(u"label_1on1_cups"_s));
    grid.addColumn(u"points"_s, 0.1, classOf<GUIDataGridCell_TextBold>(), whiteHead(u"label_points"_s));
    if (bOwn)
        grid.addColumn(u"options"_s, 0.09, classOf<GUIDataGridCell_Button>(), whiteHead(u"label_options"_s));
    else
        grid.addColumn(u"options"_s, 0.09, classOf<GUIDataGridCell_ContextButton>(), whiteHead(u"label_options"_s));
}

// Reading

void GUIScreenTorvelLadder::arrive(const Value&)
{
    _friends->select(false);
    _period->reset();
    _country->reset();
    // The field for a club keeps what the player has looked for, so that he can search for it again.
    _btnSearch->enable();
    setAtOwn(false);
    load({});
    loadOwn();
}

LadderPage GUIScreenTorvelLadder::chosen() const
{
    return {.period = LadderPage::Period(_period->value().toInt()),
            .clubs = _friends->bIsSelected() ? LadderPage::Friends : LadderPage::All,
            .sCcode = _country->value().toText()};
}

void GUIScreenTorvelLadder::load(const LadderPage& page, bool bStays)
{
    _lastAsked = page;
    if (!bStays)
        _list->clearAll();
    _read.start([=] { return OneOnOneGateway::ladder(page); },
                {this, [=, this](const Ref<DataVect>& rows) { onPage(page, bStays, rows); }},
                {this, [=, this] { onRefused(page); }}, u"load_data"_s);
}

void GUIScreenTorvelLadder::onRefused(const LadderPage& asked)
{
    showList();
    // If the player has only turned the page, the one before comes back. After a change of the filters it would belong
    // to another list than he has asked for.
    LadderPage turned = _shown;
    turned.nChunk = asked.nChunk;
    if (asked == turned && asked != _shown) {
        fill();
        // From now on refresh() reads the page that the player sees, and not the refused one.
        _lastAsked = _shown;
    }
}

void GUIScreenTorvelLadder::showList() { _frame->show(); }
void GUIScreenTorvelLadder::showOwn() { _ownFrame->show(); }

void GUIScreenTorvelLadder::onPage(const LadderPage& asked, bool bStays, const Ref<DataVect>& rows)
{
    showList();
    // The page around a club is one of the list of all clubs. From there the arrows lead on in that list.
    _shown = {.period = asked.period,
              .clubs = asked.clubs == LadderPage::Around ? LadderPage::All : asked.clubs,
              .nChunk = rows->meta()[u"ladderChunk"_s].toInt(),
              .sCcode = asked.sCcode};
    _rows = rows;
    if (!rows->getElement<Data_v_torvel_1on1_ladder_rank>()) {
        _list->clearAll();
        return _read.showEmpty();
    }
    if (bStays)
        refill(_list, [this] { fill(); });
    else
        fill();
    // From now on refresh() reads this page, even if the club for which it was asked moves to another one.
    _lastAsked = _shown;
    if (asked.nClubId != 0)
        scrollTo(asked.nClubId, asked.sClubDb);
}

void GUIScreenTorvelLadder::fill()
{
    constexpr int VisibleRows = 7;
    std::vector<Value> values;
    for (const auto& rank : _rows->getElements<Data_v_torvel_1on1_ladder_rank>())
        values.push_back(rowOf(rank, _shown.bIsGlobal(), !Own));
    const int nFound = _rows->meta()[u"foundRows"_s].toInt();
    _list->configurePaging((nFound + PAGING_CHUNK_SIZE - 1) / PAGING_CHUNK_SIZE, PAGING_CHUNK_SIZE, VisibleRows);
    _list->setData(values, _shown.nChunk);
}

// Marks a club and scrolls to it, so that three others stand above it. Nothing happens for the first three clubs of the
// page, which are seen without scrolling.
void GUIScreenTorvelLadder::scrollTo(qint64 nClubId, const QString& sClubDb)
{
    constexpr int Above = 3;
    for (int i = Above; i < _list->getNumOfRows(); ++i) {
        const auto* rank = as<Data_v_torvel_1on1_ladder_rank>(_list->getRowAt(i)->data());
        if (!rank || rank->club_id != nClubId || rank->club_db != sClubDb)
            continue;
        _list->getRowAt(i)->highlight();
        return _list->scrollPaneY()->scrollVertically(-(i - Above) * RowHeight);
    }
}

void GUIScreenTorvelLadder::loadOwn()
{
    _ownRead.start([period = _lastAsked.period] { return OneOnOneGateway::ownRank(period); },
                   {this, &GUIScreenTorvelLadder::onOwn}, {this, &GUIScreenTorvelLadder::showOwn}, u"load_user_data"_s);
}

void GUIScreenTorvelLadder::onOwn(const Ref<DataVect>& rows)
{
    showOwn();
    const LadderPage page = _lastAsked;
    // The list of another country does not have the own club.
    const bool bIsListed = page.sCcode.isEmpty() || page.sCcode == DataStorage::dataAccount()->reg_ccode;
    const Ref<Data_v_torvel_1on1_ladder_rank> rank = rows->getElement<Data_v_torvel_1on1_ladder_rank>();
    refill(_ownRow, [&] {
        if (rank && bIsListed)
            _ownRow->addRow(rowOf(rank, page.bIsGlobal(), Own));
    });
    if (_ownRow->getNumOfRows() == 0)
        _ownRow->showEmptyText(GLocale::getLang(
            bIsListed && page.period == LadderPage::AllTime ? u"text_no_1on1_points"_s : u"text_not_ranked"_s));
}

Value GUIScreenTorvelLadder::rowOf(const Ref<Data_v_torvel_1on1_ladder_rank>& entry, bool bGlobal, bool bOwn) const
{
    const Data_v_torvel_1on1_ladder_rank& rank = *entry;
    // In the own row, which is there before the first match, "-" stands for 0.
    const auto figure = [bOwn](int n) { return bOwn && n <= 0 ? Value(u"-") : Value(n); };
    const int nPos = bGlobal ? rank.curr_rank_global : rank.curr_rank_ccode;
    const int nBefore = bGlobal ? rank.prev_rank_global : rank.prev_rank_ccode;
    const QString sResults =
        u"%1 %2 | %3 %4"_s.arg(figure(rank.draws).toText(), GLocale::getLang(u"label_draw_medium"_s),
                               figure(rank.defeats).toText(), GLocale::getLang(u"label_defeats"_s));
    Value row = Value::record(
        {{u"position"_s,
          CellLeaguePosition{
              .nPos = figure(nPos), .nPrePos = figure(nBefore), .nTendency = (nPos < nBefore) - (nPos > nBefore)}},
         {u"club"_s, CellFriendList{.sTextMain = rank.club_name,
                                    .sTextSub = rank.account_name,
                                    .sCcode = rank.ccode,
                                    .dataAvatar = rank.dataAvatar}},
         {u"games"_s, CellText{.sText = figure(rank.matches).toText()}},
         {u"wins"_s, CellText{.sText = figure(rank.victories).toText(), .sTooltip = sResults, .bBold = true}},
         // The columns name the cups by their rounds.
         {u"cups"_s, Value::list({rank.cup_3, rank.cup_6, rank.cup_9, rank.cup_12})},
         {u"points"_s, CellText{.sText = figure(rank.points).toText()}},
         {u"data"_s, entry}});
    if (bOwn)
        row.set(u"options"_s, jumpButton(rank.matches > 0));
    else
        row.set(u"options"_s, CellContextButton{.classContext = classOf<GUIContext1on1LadderOptions>(), .data = entry});
    return row;
}

// Without a match the club has no place to which the button could lead, as its tooltip says.
CellButton GUIScreenTorvelLadder::jumpButton(bool bHasPlayed) const
{
    constexpr int IconMargin = 12;
    const bool bFiltered = _lastAsked.clubs == LadderPage::Friends || !_lastAsked.sCcode.isEmpty() ||
                           _lastAsked.period != LadderPage::AllTime;
    return {.sIcon = jumpIcon(),
            .nColor = 0x727272,
            .nIconMargin = IconMargin,
            .bEnable = bHasPlayed,
            .sTooltip = GLocale::getLang(bFiltered ? u"text_not_ranked"_s : u"text_no_1on1_points"_s)};
}

QString GUIScreenTorvelLadder::jumpIcon() const
{
    return _bIsAtOwn ? u"images/torvel1on1_123.swf"_s : u"icons/match_position.swf"_s;
}

// What the player wants to see

// Reads the list anew when something has happened in the one-on-ones.
void GUIScreenTorvelLadder::refresh()
{
    // If the player has asked for another list, which was refused, the place is empty. Then that list is tried again.
    const bool bStays = _lastAsked == _shown;
    if (!_read.isRunning())
        load(_lastAsked, bStays);
    loadOwn();
}

// Changed filters wait for a tap on the search button.
void GUIScreenTorvelLadder::onFilter() { _btnSearch->enable(); }

void GUIScreenTorvelLadder::onClubFound(const ComponentMessageEvent& message)
{
    _found = message.data().toObject<Data_search_result>();
    _btnSearch->enable();
}

// Forgets the club that the player had found. The list keeps showing the page around it.
void GUIScreenTorvelLadder::onClubCleared() { _found = nullptr; }

void GUIScreenTorvelLadder::onSearch()
{
    setAtOwn(false);
    // A name that he has only typed changes nothing: he must choose one of the clubs that it brings.
    const QString sWhyNot = GLocale::getLang(u"text_select_club"_s);
    _btnSearch->disable(sWhyNot);
    if (_club->bHasOpenText())
        _btnSearch->showToolTip(sWhyNot);
    // The club is looked up in the list of all clubs, so these filters are cleared. The button stays enabled: once the
    // player has emptied the field for the club, another search shows that list from its top.
    if (_found) {
        _friends->select(false);
        _country->reset();
        _btnSearch->enable();
    }
    LadderPage page = chosen();
    if (_found) {
        page.clubs = LadderPage::Around;
        page.nClubId = _found->club_id;
        page.sClubDb = _found->club_db;
    }
    load(page);
    loadOwn();
}

void GUIScreenTorvelLadder::onPrevious()
{
    LadderPage page = _shown;
    --page.nChunk;
    load(page);
}

void GUIScreenTorvelLadder::onNext()
{
    LadderPage page = _shown;
    ++page.nChunk;
    load(page);
}

// Leads the list to the own club, or back to its top. The taps on all flat buttons of the screen come here by its bus,
// but there is only the one beside the own club.
void GUIScreenTorvelLadder::onJump(const ElementEvent&)
{
    const bool bToOwn = !_bIsAtOwn;
    setAtOwn(bToOwn);
    // The second of two quick taps must not lead back at once.
    Pointer::getInstance()->cameUp(_ownRow);
    // Both ways lead through the list of all times and countries, whatever the fields say. Only the box for friends
    // counts, and only at the top. A search leads back to the list that the fields name.
    _btnSearch->enable();
    if (bToOwn)
        load({.clubs = LadderPage::Around,
              .nClubId = DataStorage::dataClub()->club_id,
              .sClubDb = DataStorage::dataClub()->club_db});
    else
        load({.clubs = _friends->bIsSelected() ? LadderPage::Friends : LadderPage::All});
    loadOwn();
}

void GUIScreenTorvelLadder::setAtOwn(bool bIsAtOwn)
{
    _bIsAtOwn = bIsAtOwn;
    if (_ownRow->getNumOfRows() == 0)
        return;
    constexpr int OptionsColumn = 6;
    if (auto* const button = as<GUIDataGridCell_Button>(_ownRow->getRowAt(0)->getCellAt(OptionsColumn)))
        button->setIcon(jumpIcon());
}
