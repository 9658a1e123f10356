#include "views/games/screens/liveticker/GUILivetickerChannelTab.h"

#include "core/drawing/Pen.h"
#include "core/events/CellClickEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "core/util/UtilsColor.h"
#include "game/match/MatchEventParserEvent.h"
#include "game/match/MatchFollow.h"
#include "game/match/MatchObserverHandler.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataMatch.h"
#include "game/records/Gone.h"
#include "game/rules/Navigation.h"
#include "game/rules/Ownership.h"
#include "game/rules/UtilsAssets.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/MakeButton.h"
#include "look/controls/datagrid/GUIDataGridCell_HtmlText.h"
#include "views/games/screens/liveticker/LiveTickerController.h"
#include "views/games/screens/liveticker/LivetickerMessage.h"

namespace {

using Time = MatchTimeStateEvent;

constexpr Rgb Gray = UtilsColor::COLOR_TEXT_DARKGREY_BOLD;

bool isOwn(const Data_booked_match& booking)
{
    return isOwnClub(booking.club_1_id, booking.club_1_db) || isOwnClub(booking.club_2_id, booking.club_2_db);
}

CellIconText textCell(const QString& sText) { return {.sText = sText, .nColor = Gray}; }

QString resultText(const Value& home, const Value& away) { return home.toText() + u" : "_s + away.toText(); }

} // namespace

GUILivetickerChannelTab::GUILivetickerChannelTab(Sprite* spParent, const Ref<LiveTickerController>& ticker)
    : GUIElement(spParent),
      _ticker(ticker)
{}

void GUILivetickerChannelTab::build()
{
    constexpr double Gap = 16, Deletion = 40;
    buildGrid(_height - Deletion - Gap);
    buildDeletion(_height - Deletion);

    _ticker->addEventListener(LivetickerMessage::REQUEST_BOOKED_MATCHES,
                              {this, &GUILivetickerChannelTab::onListRequested});
    _ticker->addEventListener(LivetickerMessage::BOOKED_MATCHES_LOADED,
                              {this, &GUILivetickerChannelTab::onBookedMatches});
    for (const Literal& sType : {LivetickerMessage::MATCH_DATA_REQUESTED_EVENT, LivetickerMessage::MATCH_EMPTY_EVENT})
        _ticker->addEventListener(sType, {this, &GUILivetickerChannelTab::showSelection});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventMatch::TYPE,
                                                        {this, &GUILivetickerChannelTab::onMatch});
    onBookedMatches();
}

void GUILivetickerChannelTab::buildGrid(double nGridHeight)
{
    constexpr double RowHeight = 32;
    _grid = make<GUI_KQ_DataGrid>(getContent());
    StyleGUIDataGrid& style = *_grid->styleGUIDataGrid();
    style.bHasScrollPane = style.bHasOutline = style.bHasAdditionalCellSeperatorLines = true;
    style.bThrowRowClickOnCellClick = false;
    style.nCellHeight = RowHeight;
    _grid->setSize(_width, std::floor(nGridHeight / RowHeight) * RowHeight);
    _grid->addColumn(u"date"_s, 0.15, classOf<GUIDataGridCell_IconText>());
    _grid->addColumn(u"icon"_s, 0.1, classOf<GUIDataGridCell_Image>());
    _grid->addColumn(u"opponent"_s, 0.6, classOf<GUIDataGridCell_AutoScrollText>());
    _grid->addColumn(u"result"_s, 0.15, classOf<GUIDataGridCell_IconText>());
    // Frames the whole list, also where it has no rows.
    Pen frame(ShapePool::getShape(getContent()));
    frame.lineStyle(1, UtilsColor::COLOR_CONTAINER_LINE);
    frame.drawRect(0, 0, _width, _grid->height());
    _grid->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUILivetickerChannelTab::onRowTapped});
    _grid->addEventListener(CellClickEvent::EVENT, {this, &GUILivetickerChannelTab::onLineUpIcon});
}

void GUILivetickerChannelTab::buildDeletion(double y)
{
    constexpr double ButtonWidth = 108, Edge = 4, Gap = 12;
    _btnDelete = makeButton<GUIOrderButton<>>(getContent(), {_width - ButtonWidth - Edge, y, ButtonWidth}, {},
                                              {this, &GUILivetickerChannelTab::onDelete});
    _btnDelete->bRedColored(true);
    _btnDelete->setLabel(GLocale::getLang(u"label_delete_caps"_s));

    makeText(getContent(), {Edge, y + 2, _width - ButtonWidth - 2 * Edge - Gap}, noteText().lineSpacing(3),
             u"text_deleteticker"_s);
}

// The list

void GUILivetickerChannelTab::onListRequested()
{
    // Selects the match that the ticker shows. The row of another one may be selected, if the player has tapped its
    // icon for the line-up and comes back from there.
    showSelection();
    _grid->startWaiting();
}

void GUILivetickerChannelTab::onBookedMatches()
{
    _grid->stopWaiting();
    followMatches();
    refill(_grid, [this] {
        for (const Ref<Data_booked_match>& booking : _ticker->bookedMatches())
            _grid->addRow(rowOf(booking));
    });
    _grid->showEmptyText(_ticker->bookedMatches().isEmpty() ? GLocale::getLang(u"text_info_nodata"_s) : QString());
    showSelection();
}

Value GUILivetickerChannelTab::rowOf(const Ref<Data_booked_match>& booking) const
{
    QString sHome = booking->club_1_name, sAway = booking->club_2_name;
    Gone::completeClub(booking->club_1_id, sHome);
    Gone::completeClub(booking->club_2_id, sAway);
    return Value::record(
        {{u"date"_s, dateOf(*booking)},
         {u"icon"_s, CellImage{.sUrl = UtilsAssets::getMatchTypeIcon(booking->match_type), .nColor = Gray}},
         {u"opponent"_s, CellText{.sText = literal(sHome) + u" | "_s + literal(sAway), .nColor = Gray, .bBold = false}},
         {u"result"_s, resultOf(*booking)},
         {u"data"_s, booking}});
}

void GUILivetickerChannelTab::followMatches()
{
    // Stops following the matches that were listed until now.
    for (const auto& [nMatchId, follow] : std::exchange(_follows, {}))
        follow->observer(nullptr);
    for (const Ref<Data_booked_match>& booking : _ticker->bookedMatches()) {
        const Ref<Data_match> match = LiveTickerController::matchOf(*booking);
        const bool bHasId = booking->match_id > 0;
        if (!bHasId || (match && match->played))
            continue;
        const Ref<MatchFollow> follow = _follows[booking->match_id] = make<MatchFollow>();
        follow->onClock({Time::END, Time::STARTED, Time::PRE_KICKOFF, Time::PREP_TIME_START, Time::FUTURE},
                        {this, &GUILivetickerChannelTab::onTimeState});
        follow->onPlay({MatchEventParserEvent::KEY_EVENT_GOAL}, {this, &GUILivetickerChannelTab::onGoal});
        follow->observer(MatchObserverHandler::follow(booking->match_id, match));
    }
}

// A match

Ref<MatchTimeState> GUILivetickerChannelTab::timeStateOf(const Data_booked_match& booking) const
{
    const Ref<Data_match> match = LiveTickerController::matchOf(booking);
    if (!match)
        return MatchTimeState::createByState(booking.v_match_time_state);
    return MatchObserverHandler::follow(match)->updateTimeState();
}

CellIconText GUILivetickerChannelTab::dateOf(const Data_booked_match& booking) const
{
    if (timeStateOf(booking)->isRunning())
        return CellIconText{.sUrl = u"icons/countdown_clock.swf"_s, .nColor = Gray};
    const Ref<Data_match> match = LiveTickerController::matchOf(booking);
    const qint64 nKickoff = match ? match->gmt_time : booking.gmt_time;
    return textCell(nKickoff > 0 ? Conversion::stampToDateString(nKickoff, !Conversion::WithYear) : u"-"_s);
}

CellIconText GUILivetickerChannelTab::resultOf(const Data_booked_match& booking) const
{
    const Ref<MatchTimeState> timeState = timeStateOf(booking);
    const Ref<Data_match> match = LiveTickerController::matchOf(booking);
    if (timeState->isOver() || timeState->isRunning()) {
        if (!match)
            return textCell(resultText(booking.goal_1, booking.goal_2));
        // A score that is not known yet is -1 in the match, and is shown as 0.
        const Value& goals = match->v_live_goals;
        return textCell(resultText(std::max(goals.at(0).toInt(), 0), std::max(goals.at(1).toInt(), 0)));
    }
    if (timeState->isWaitingForMatchStart() || !isOwn(booking))
        return textCell(u"- : -"_s);
    // The icon that leads to the line-up. It is green if the match has a line-up of its own.
    return CellIconText{.sUrl = u"menu/ab_lineup.swf"_s,
                        .nColor = booking.v_has_individual_formation ? UtilsColor::COLOR_KQ_GREEN : Gray,
                        .bClickable = true};
}

void GUILivetickerChannelTab::updateRow(qint64 nMatchId)
{
    for (int nRow = 0; nRow < _grid->getNumOfRows(); ++nRow) {
        const Ref<Data_booked_match> booking = as<Data_booked_match>(_grid->getRowAt(nRow)->data());
        if (booking->match_id != nMatchId)
            continue;
        _grid->setValue(u"date"_s, nRow, dateOf(*booking));
        _grid->setValue(u"result"_s, nRow, resultOf(*booking));
    }
    // The match may have begun, and then its booking can no longer be removed.
    showSelection();
}

void GUILivetickerChannelTab::onTimeState(const MatchTimeStateEvent& event) { updateRow(event.oData.matchId); }

void GUILivetickerChannelTab::onGoal(const MatchEventParserEvent& event)
{
    updateRow(event.oData.matchEvent->nMatch_id);
}

void GUILivetickerChannelTab::onMatch(const GameNotificationEventMatch& event)
{
    updateRow(event.dataMatch()->match_id);
}

// The choice

void GUILivetickerChannelTab::showSelection()
{
    const auto& bookings = _ticker->bookedMatches();
    const auto shown = std::ranges::find(bookings, _ticker->nMatchId(), &Data_booked_match::match_id);
    const bool bIsListed = shown != bookings.end();
    _grid->selectRow(bIsListed ? int(shown - bookings.begin()) : -1);
    enableIf(_btnDelete, bIsListed && bIsRemovable(**shown), GLocale::getLang(u"label_deleteticker"_s));
}

Ref<Data_booked_match> GUILivetickerChannelTab::selected() const
{
    const GUIDataGridRow* row = _grid->getSelectedRow();
    return row ? as<Data_booked_match>(row->data()) : nullptr;
}

void GUILivetickerChannelTab::onRowTapped()
{
    if (const Ref<Data_booked_match> booking = selected(); booking && booking->match_id != _ticker->nMatchId())
        _ticker->setTickerMatch(booking->match_id);
}

void GUILivetickerChannelTab::onLineUpIcon(const CellClickEvent& event)
{
    const auto& bookings = _ticker->bookedMatches();
    const auto nRow = qsizetype(event.nIndexRow());
    if (nRow >= 0 && nRow < bookings.size() && isOwn(*bookings[nRow]))
        Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"formation"_s),
                                       bookings[nRow]->match_id);
}

bool GUILivetickerChannelTab::bIsRemovable(const Data_booked_match& booking) const
{
    return !booking.v_auto_booked && !timeStateOf(booking)->isRunning() && !_ticker->bIsRemoving();
}

void GUILivetickerChannelTab::onDelete()
{
    const Ref<Data_booked_match> booking = selected();
    if (!booking || !bIsRemovable(*booking))
        return;
    _ticker->removeBookedMatch(booking);
}
