#include "views/games/screens/schedule/GUIScheduleList.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/datas/SameRecord.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/timer/GameTimer.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/util/GLocale.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataYouth.h"
#include "game/records/YouthEnums.h"
#include "game/rules/UtilsSeason.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUI_KQ_DataGridPageable.h"
#include "look/controls/MakeButton.h"
#include "look/controls/WhiteHead.h"
#include "views/games/screens/schedule/GUIContextMatchFilter.h"
#include "views/games/screens/schedule/ScheduleRow.h"

namespace {

using Page = MatchGateway::SchedulePage;

constexpr double RowHeight = 32;

qint64 now() { return RemoteServiceTime::getInstance()->getTime(); }

// Whether a is played later than b, and so stands above it in the list. Of two matches at the same time the youth's one
// stands above.
bool isLater(const Ref<Data_v_match_master>& a, const Ref<Data_v_match_master>& b)
{
    return std::pair(scheduledAt(*a), as<Data_youthmatch>(a) != nullptr) >
           std::pair(scheduledAt(*b), as<Data_youthmatch>(b) != nullptr);
}

} // namespace

void GUIScheduleList::build()
{
    GUI_KQ_Container::build();
    setLocaTitle(u"label_schedule_caps"_s);
    buildGrid();
    buildFilter();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventMatch::TYPE,
                                                        {this, &GUIScheduleList::onMatch});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataYouthPlayers::TYPE,
                                                        {this, &GUIScheduleList::onYouth});
    NotificationSystem::getInstance()->addEventListener(NotificationEvent::MISSED, {this, &GUIScheduleList::reread});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventLeague::TYPE,
                                                        {this, &GUIScheduleList::onLeague});
    constexpr quint32 BetweenLooks = 5000;
    _nLastLook = now();
    GameTimer::getInstance()->addCallback({this, &GUIScheduleList::updateTimes}, BetweenLooks);
}

void GUIScheduleList::buildFilter()
{
    constexpr double Size = 21;
    _btnFilter = makeButton<GUIContextButton>(
        getTitleBar(), {_width - Size - 2, (styleGUIContainer()->nHeightTitleBar - Size) / 2, Size, Size}, {},
        {this, &GUIScheduleList::onFilterButton});
    if (const QString sReason = UtilsViewScreen::whyDisabled(u"games_schedule"_s); !sReason.isNull())
        _btnFilter->disable(sReason);
    makeFilter();
}

void GUIScheduleList::makeFilter()
{
    _nSeason = _nLastSeason = DataStorage::dataConfigGame()->season_current;
    if (const Ref<GUIContextMatchFilter> old = std::exchange(_filter, nullptr))
        old->destroy();
    _filter = make<GUIContextMatchFilter>(_btnFilter, _club.nFirstSeason);
    _filter->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIScheduleList::onFilter});
}

void GUIScheduleList::buildGrid()
{
    constexpr double Edge = 8;
    const auto frame = make<GUIDatagridContainer>(getContainer());
    StyleGUIDatagridContainer& style = *frame->styleGUIDatagridContainer();
    style.bPageableSimple = true;
    style.styleGUIDataGrid->bIsSelectable = true;
    style.styleGUIDataGrid->bIsSortable = false;
    style.styleGUIDataGrid->nCellHeight = RowHeight;
    frame->setSize(getContainerWidth() - 2 * Edge, getContainerHeight() - 2 * Edge);
    frame->move(Edge, Edge);
    _grid = as<GUI_KQ_DataGridPageableSimple>(frame->dataGrid());
    _grid->addColumn(u"date"_s, 0.12, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_date"_s));
    _grid->addColumn(u"icon"_s, 0.18, classOf<GUIDataGridCell_Image>(), whiteHead(u"label_matchtype"_s));
    _grid->addColumn(u"opponent"_s, 0.37, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_opponent"_s));
    _grid->addColumn(u"result"_s, 0.18, classOf<GUIDataGridCell_IconText>(), whiteHead(u"label_result"_s));
    _grid->addColumn(u"flag"_s, 0.15, classOf<GUIDataGridCell_Image>(), whiteHead(u"label_location"_s));
    _grid->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIScheduleList::onRow});
    // The latest match stands first, so the previous page has later matches.
    _grid->addEventListener(GUI_KQ_DataGridPageable::PAGING_ACTION_PREV, {this, &GUIScheduleList::onLater});
    _grid->addEventListener(GUI_KQ_DataGridPageable::PAGING_ACTION_NEXT, {this, &GUIScheduleList::onEarlier});
}

void GUIScheduleList::preselect(const QString& sType, qint64 nMatchId, qint64 nKickoff)
{
    _sPreselectedType = sType;
    _nPreselectedId = nMatchId;
    _nPreselectedKickoff = nKickoff;
}

// The pages

void GUIScheduleList::showFirstPage()
{
    _bIsAsked = true;
    readFirstPage();
}

void GUIScheduleList::readFirstPage()
{
    qint64 nKickoff = _nPreselectedKickoff;
    // A piece of news that leads to a match tells only its id. If the match's record is known, that tells the kick-off,
    // which may be weeks ago.
    if (const Ref<Data_match> wanted = preselected(); wanted && nKickoff == KickoffUnknown)
        nKickoff = wanted->gmt_time;
    if (nKickoff > 0) {
        _nSeason = UtilsSeason::numberAt(nKickoff);
        _filter->nSeason(_nSeason);
    }
    _types = _filter->getSelectedMatchTypes();
    requestPage({nKickoff > 0 ? Page::Around : Page::Now, nKickoff});
}

bool GUIScheduleList::bIsSeasonNew() const { return _nLastSeason != DataStorage::dataConfigGame()->season_current; }

void GUIScheduleList::reread()
{
    constexpr bool Stays = true;
    if (!bIsSeasonNew())
        return requestPage(_page, Stays);
    makeFilter();
    forgetPreselected();
    readFirstPage();
}

void GUIScheduleList::requestPage(const Page& page, bool bStays)
{
    _page = page;
    _bStays = bStays;
    QStringList types = _types;
    // The match to begin with is listed even if the filter leaves out its kind.
    if (const Ref<Data_match> wanted = preselected(); wanted && !types.contains(wanted->match_type))
        types.append(wanted->match_type);
    // The request is made anew whenever the player tries again after a refusal.
    const auto request = [=, this, club = _club, nSeason = _nSeason] {
        if (_bIsAsked)
            dispatchEvent(Event(PAGE_READING));
        return MatchGateway::schedule(club.nClubId, club.sClubDb, nSeason, types, page);
    };
    _read.start(request, {this, &GUIScheduleList::onPage}, {this, &GUIScheduleList::onRefused});
}

void GUIScheduleList::turnTo(const Page& page)
{
    _bIsAsked = true;
    requestPage(page);
}

void GUIScheduleList::onLater() { turnTo({Page::After, _meta[u"highStamp"_s].toUInt()}); }

void GUIScheduleList::onEarlier() { turnTo({Page::Before, _meta[u"lowStamp"_s].toUInt()}); }

void GUIScheduleList::onRefused()
{
    // Lets the player turn the pages again: the tapped button stays disabled until a page comes.
    _grid->enablePaging();
    if (_bIsAsked)
        dispatchEvent(Event(PAGE_REFUSED));
}

void GUIScheduleList::onPage(const Ref<DataVect>& rows)
{
    _meta = rows->meta();
    _matches.clear();
    for (const Ref<Data>& row : rows->vectData())
        if (const Ref<Data_v_match_master> match = as<Data_v_match_master>(row))
            _matches.append(match);
    // The answer has the first team's matches in order, and after them the youth's.
    std::ranges::stable_sort(_matches, isLater);
    const Ref<Data_v_match_master> match = matchToSelect();
    fill(match, _bStays);
    _selected = match;
    dispatchEvent(GameDataEvent(std::exchange(_bIsAsked, false) ? PAGE_SHOWN : PAGE_RENEWED, match));
}

void GUIScheduleList::fill(const Ref<Data_v_match_master>& selected, bool bStays)
{
    const bool bHasLater = _meta[u"countFuture"_s].toInt() > 0, bHasEarlier = _meta[u"countPast"_s].toInt() > 0;
    std::vector<Value> rows;
    for (const Ref<Data_v_match_master>& match : _matches)
        rows.push_back(scheduleRow(match, _club));
    const auto setData = [&] {
        _grid->setData(rows, bHasLater && bHasEarlier ? GUI_KQ_DataGridPageableSimple::PAGING_STATE_BETWEEN_CHUNKS
                             : bHasLater              ? GUI_KQ_DataGridPageableSimple::PAGING_STATE_LAST_CHUNK
                             : bHasEarlier            ? GUI_KQ_DataGridPageableSimple::PAGING_STATE_FIRST_CHUNK
                                                      : GUI_KQ_DataGridPageableSimple::PAGING_STATE_SINGLE_CHUNK);
    };
    if (bStays)
        refill(_grid, setData);
    else
        setData();
    _grid->showEmptyText(_matches.isEmpty() ? GLocale::getLang(u"text_info_nodata"_s) : QString());
    const int nRow = rowOf(selected);
    _grid->selectRow(nRow);
    // Scrolls until the row is in the middle. A page that stays is scrolled only if another match is selected now.
    if (nRow >= 0 && !(bStays && sameRecord(selected, _selected)))
        _grid->scrollPaneY()->scrollVertically(
            std::min(0.0, _grid->scrollPaneY()->getVisibleHeight() / 2 - (nRow + 0.5) * RowHeight));
}

int GUIScheduleList::rowOf(const Data_v_match_master* match) const
{
    for (int nRow = 0; match && nRow < _grid->getNumOfRows(); ++nRow)
        if (_grid->getRowAt(nRow)->data() == match)
            return nRow;
    return -1;
}

Ref<Data_match> GUIScheduleList::preselected() const
{
    // Without a row getInstance() only looks the record up.
    const Value noRow;
    return as<Data_match>(_nPreselectedId ? Data::getInstance(_sPreselectedType, noRow, _nPreselectedId) : nullptr);
}

// Returns the first of these that is on the page: the match that is selected already, the one to begin with, the last
// that has kicked off, and the next one.
Ref<Data_v_match_master> GUIScheduleList::matchToSelect() const
{
    const auto find = [&](const QString& sType, qint64 nMatchId) {
        const auto found = std::ranges::find_if(
            _matches, [&](const auto& match) { return match->sType() == sType && match->id() == nMatchId; });
        return found == _matches.end() ? nullptr : *found;
    };
    if (const Ref<Data_v_match_master> shown = _selected ? find(_selected->sType(), _selected->id()) : nullptr)
        return shown;
    if (const Ref<Data_v_match_master> wanted = find(_sPreselectedType, _nPreselectedId))
        return wanted;
    const auto begun = std::ranges::find_if(_matches, [](const auto& match) { return scheduledAt(*match) < now(); });
    if (begun != _matches.end())
        return *begun;
    return _matches.isEmpty() ? nullptr : _matches.last();
}

// The choice

void GUIScheduleList::onFilterButton()
{
    if (!_filter->bOpen())
        _filter->open();
}

void GUIScheduleList::onFilter()
{
    _nSeason = _filter->nSeason();
    forgetPreselected();
    showFirstPage();
}

void GUIScheduleList::onRow()
{
    const GUIDataGridRow* row = _grid->getSelectedRow();
    if (!row)
        return;
    _selected = as<Data_v_match_master>(row->data());
    dispatchEvent(GameDataEvent(MATCH_TAPPED, _selected));
}

void GUIScheduleList::block(bool bBlock) { _grid->blockDatagrid(bBlock); }

// What happens meanwhile

void GUIScheduleList::onMatch(const GameNotificationEventMatch& event)
{
    const Ref<Data_match>& news = event.dataMatch();
    bool bIsListed = false;
    for (Ref<Data_v_match_master>& match : _matches) {
        // Youth matches are other records, whose ids may be the same.
        const auto* ofFirstTeam = as<Data_match>(match);
        if (!ofFirstTeam || ofFirstTeam->match_id != news->match_id)
            continue;
        bIsListed = true;
        const int nRow = rowOf(match);
        if (_selected == match)
            _selected = news;
        match = news;
        _grid->updateRow(nRow, scheduleRow(match, _club));
    }
    // Reads the page anew for a match that it lacks: perhaps the club has just agreed on it.
    if (!bIsListed && belongsHere(*news))
        return reread();
    if (std::ranges::is_sorted(_matches, isLater))
        return;
    // The match has got another kick-off, and so another place in the list.
    constexpr bool Stays = true;
    std::ranges::stable_sort(_matches, isLater);
    fill(_selected, Stays);
}

// Whether the match would stand on the page that is shown.
bool GUIScheduleList::belongsHere(const Data_match& match) const
{
    const auto isClub = [&](qint64 nId, const QString& sDb) { return nId == _club.nClubId && sDb == _club.sClubDb; };
    const qint64 nTime = scheduledAt(match);
    // The page reaches from its earliest match to its latest, and further where no other page follows.
    const bool bIsInReach = (nTime >= _meta[u"lowStamp"_s].toUInt() || _meta[u"countPast"_s].toInt() == 0) &&
                            (nTime <= _meta[u"highStamp"_s].toUInt() || _meta[u"countFuture"_s].toInt() == 0);
    return bIsInReach && UtilsSeason::numberAt(nTime) == _nSeason && _types.contains(match.match_type) &&
           (isClub(match.club_1_id, match.club_1_db) || isClub(match.club_2_id, match.club_2_db));
}

// Lists the new season as soon as it has begun: the club's league changes then.
void GUIScheduleList::onLeague()
{
    if (bIsSeasonNew())
        reread();
}

// Reads the page anew when a youth match has changed, since the news do not bring the match itself.
void GUIScheduleList::onYouth(const GameNotificationEventCacheControlGetDataYouthPlayers& event)
{
    const bool bShowsYouth =
        std::ranges::any_of(_matches, [](const auto& match) { return as<Data_youthmatch>(match) != nullptr; });
    if (bShowsYouth && event.data()->isAbout({KQ_Enum_CacheControlGetDataYouthPlayerActions::YOUTHPLAYER_MATCH_UPDATE}))
        reread();
}

void GUIScheduleList::updateTimes()
{
    const qint64 nSince = std::exchange(_nLastLook, now());
    const auto hasJustCome = [&](qint64 nTime) { return nTime > nSince && nTime <= _nLastLook; };
    for (const Ref<Data_v_match_master>& match : _matches)
        // A row looks different from the line-up's deadline on, and again from the kick-off on.
        if (hasJustCome(match->gmt_time) || hasJustCome(match->gmt_time - match->v_formation_deadline))
            _grid->updateRow(rowOf(match), scheduleRow(match, _club));
}

void GUIScheduleList::onDestroy()
{
    // By itself the timer would drop the callback only when that is due again.
    GameTimer::getInstance()->removeCallback({this, &GUIScheduleList::updateTimes});
    GUI_KQ_Container::onDestroy();
}
