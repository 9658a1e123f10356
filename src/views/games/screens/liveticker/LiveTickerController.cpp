#include "views/games/screens/liveticker/LiveTickerController.h"

#include "core/datas/DataVect.h"
#include "core/events/ViewEvent.h"
#include "core/manager/PopupManager.h"
#include "core/manager/viewManager/ViewManager.h"
#include "game/gateway/MatchGateway.h"
#include "game/match/MatchEventParser.h"
#include "game/match/MatchEventParserEvent.h"
#include "game/match/MatchFollow.h"
#include "game/match/MatchObserverHandler.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Ownership.h"
#include "game/stores/DataStorageOpponent.h"
#include "views/games/screens/liveticker/LivetickerMessage.h"

namespace {

using Play = MatchEventParserEvent;
using Time = MatchTimeStateEvent;

bool hasLiveTable(const QString& sMatchType) { return sMatchType == u"league" || sMatchType == u"masters"; }

} // namespace

LiveTickerController::LiveTickerController() : _follow(make<MatchFollow>()) {}

void LiveTickerController::constructed()
{
    EventDispatcher::constructed();
    // When a match is put off, all that was told of it is void.
    _follow->onClock({Time::FUTURE}, {this, &LiveTickerController::replay});
    _follow->onClock({Time::MATCH_TIME_TICK, Time::PREPARATION_TIME_TICK, Time::STARTED, Time::HALFTIME, Time::OVERTIME,
                      Time::PENALTY, Time::END},
                     {this, &LiveTickerController::onMatchEvent});
    _follow->onPlay(
        {Play::KEY_EVENT_GOAL, Play::KEY_EVENT_YELLOW_CARD, Play::KEY_EVENT_YELLOW_RED_CARD, Play::KEY_EVENT_RED_CARD,
         Play::KEY_EVENT_INJURY, Play::KEY_EVENT_EXCHANGE, Play::KEY_EVENT_INCOMING, Play::SPECIAL_EVENT_TALENT,
         Play::SPECIAL_EVENT_CARD_EFFECT, Play::LIVE_TICKER_SPACE, Play::LIVE_TICKER_NEW_CAPTION,
         Play::LIVE_TICKER_NEW_MINUTE, Play::LIVE_TICKER_NEW_SNIPPET, Play::LIVE_TICKER_NEW_INFO,
         Play::LIVE_TICKER_NEW_INFO_TABLE, Play::LIVE_TICKER_SET_ACTOR, Play::LIVE_TICKER_RESET_ACTORS,
         Play::LIVE_TICKER_REPORTER_IN_TRAFFIC, Play::EVENTS_PARSED},
        {this, &LiveTickerController::onMatchEvent});
    _follow->onPlay({Play::LIVE_TICKER_RELOAD}, {this, &LiveTickerController::onReload});
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventBookedMatch::TYPE, {this, &LiveTickerController::onBookedMatch});
    news->addEventListener(GameNotificationEventLiveTickerMatch::TYPE,
                           {this, &LiveTickerController::onTickerMatchNews});
    news->addEventListener(GameNotificationEventLiveTable::TYPE, {this, &LiveTickerController::onLiveTableNews});
    // After each match day the server tells that the matches read before are out of date.
    news->addEventListener(GameNotificationEventCacheControlGetDataMatches::TYPE,
                           {this, &LiveTickerController::requestBookedMatches});
    news->addEventListener(NotificationEvent::MISSED, {this, &LiveTickerController::onMissed});
    ViewManager::getInstance()->addEventListener(ViewEvent::HISTORY_CLICKED, {this, &LiveTickerController::onHistory});
}

void LiveTickerController::tell(const QString& sType) { dispatchEvent(LivetickerMessage(sType)); }

void LiveTickerController::scrollTo(int nMinute)
{
    dispatchEvent(LivetickerMessage(LivetickerMessage::SCROLL_TO_EVENT, nMinute));
}

// The match

void LiveTickerController::setTickerMatch(qint64 nMatchId)
{
    _follow->observer(nullptr);
    _dataTickerMatch = nullptr;
    _nMatchId = nMatchId;
    _tableCall.drop();
    _liveTable = nullptr;
    tell(LivetickerMessage::MATCH_DATA_REQUESTED_EVENT);
    tell(LivetickerMessage::FLASH_TABLE_LOADED);
    _matchCall.start(MatchGateway::liveMatch(nMatchId), {this, &LiveTickerController::onTickerMatch},
                     toldBy(this, &LiveTickerController::onRefused));
}

void LiveTickerController::onTickerMatch(const Ref<DataVect>& rows)
{
    const Ref<Data_v_liveticker_match> match = as<Data_v_liveticker_match>(rows->getElementAt(0));
    if (!match || !match->dMatch)
        return onNoTickerMatch();
    _dataTickerMatch = match;
    setOpponent();
    readLiveTable();
    tell(LivetickerMessage::FLASH_TABLE_LOADED);
    follow(MatchObserverHandler::follow(match->dMatch));
}

// Tells that there is no match. Its id is forgotten, so that a tap in the list of bookings reads it again.
void LiveTickerController::onNoTickerMatch()
{
    _nMatchId = 0;
    tell(LivetickerMessage::FLASH_TABLE_LOADED);
    tell(LivetickerMessage::MATCH_EMPTY_EVENT);
}

void LiveTickerController::onRefused()
{
    _nRefusedId = _nMatchId;
    onNoTickerMatch();
    tell(LivetickerMessage::MATCH_REFUSED_EVENT);
}

void LiveTickerController::tryAgain()
{
    if (const qint64 nMatchId = std::exchange(_nRefusedId, 0))
        setTickerMatch(nMatchId);
    else
        requestBookedMatches();
}

// Called when the match's line-ups have changed.
void LiveTickerController::onTickerMatchNews(const GameNotificationEventLiveTickerMatch& event)
{
    takeRow(event.data());
}

void LiveTickerController::takeRow(const Ref<Data_v_liveticker_match>& match)
{
    if (!_dataTickerMatch || !match || !match->dMatch || match->dMatch->match_id != _nMatchId)
        return;
    _dataTickerMatch = match;
    tell(LivetickerMessage::MATCH_DATA_CHANGED_EVENT);
}

// Reads again what missed news may have changed. The commentary goes on meanwhile.
void LiveTickerController::onMissed()
{
    if (!_dataTickerMatch)
        return;
    const auto onMatch = [this](const Ref<DataVect>& rows) { takeRow(rows->getElement<Data_v_liveticker_match>()); };
    _matchCall.start(MatchGateway::liveMatch(_nMatchId), {this, onMatch}, untold());
    readLiveTable();
}

// Sets the opponent's club in the DataStorageOpponent, where the shirts of its footballers find their sponsor. Leaves
// out a licensed club, which is no Data_club.
void LiveTickerController::setOpponent()
{
    // A player who has left the ticker may be visiting a club, which is in the store then.
    const bool bIsShown = ViewManager::getInstance()->currentView_Screen() == u"games_liveticker";
    if (!bIsShown)
        return;
    const Ref<Data_club> home = as<Data_club>(_dataTickerMatch->oHome->dClub);
    const Ref<Data_club> away = as<Data_club>(_dataTickerMatch->oAway->dClub);
    const Ref<Data_club>& opponent = home && !isOwnClub(home->club_id, home->club_db) ? home : away;
    if (!opponent)
        return;
    _opponent = opponent.get();
    DataStorageOpponent::getInstance()->setClub(opponent);
}

Data_v_player_master* LiveTickerController::getPlayerById(bool bIsHome, qint64 nPlayerId) const
{
    if (!_dataTickerMatch || nPlayerId == 0)
        return nullptr;
    const auto& players = (bIsHome ? _dataTickerMatch->oHome : _dataTickerMatch->oAway)->vdPlayers;
    const auto found =
        std::ranges::find_if(players, [&](const auto& player) { return player && player->id() == nPlayerId; });
    return found == players.end() ? nullptr : found->get();
}

// The match's events

const Ref<MatchObserver>& LiveTickerController::currentMatchObserver() const { return _follow->observer(); }

void LiveTickerController::follow(const Ref<MatchObserver>& observer)
{
    _follow->observer(observer);
    replay();
}

void LiveTickerController::replay()
{
    const Ref<MatchObserver> observer = currentMatchObserver();
    tell(LivetickerMessage::MATCH_DATA_READY_EVENT);
    // A listener may have chosen another match.
    if (observer == currentMatchObserver())
        observer->parser()->forceReParsing();
}

// Lets all parts begin anew. The parser sends the events again by itself.
void LiveTickerController::onReload() { tell(LivetickerMessage::MATCH_DATA_READY_EVENT); }

// Catches up when the player comes back to the screen. The commentary was not told while another screen was shown, and
// a visit may have set another opponent.
void LiveTickerController::onHistory(const ViewEvent& event)
{
    if (!currentMatchObserver() || event.sIdentifier() != u"liveticker")
        return;
    setOpponent();
    replay();
}

// The live table. FLASH_TABLE_LOADED tells of each change, also that there is no table or that it could not be read.

void LiveTickerController::readLiveTable()
{
    const QString& sMatchType = _dataTickerMatch->dMatch->match_type;
    if (hasLiveTable(sMatchType))
        _tableCall.start(MatchGateway::liveTable(sMatchType), {this, &LiveTickerController::onLiveTable},
                         {this, [this] { tell(LivetickerMessage::FLASH_TABLE_LOADED); }});
}

void LiveTickerController::onLiveTable(const Ref<DataVect>& rows)
{
    _liveTable = as<Data_v_live_table>(rows->getElementAt(0));
    tell(LivetickerMessage::FLASH_TABLE_LOADED);
}

void LiveTickerController::onLiveTableNews(const GameNotificationEventLiveTable& event)
{
    if (!_dataTickerMatch || !hasLiveTable(_dataTickerMatch->dMatch->match_type))
        return;
    _liveTable = event.dataLiveTable();
    tell(LivetickerMessage::FLASH_TABLE_LOADED);
}

// The booked matches

void LiveTickerController::requestBookedMatches()
{
    tell(LivetickerMessage::REQUEST_BOOKED_MATCHES);
    _bookedCall.start(MatchGateway::bookings(), {this, &LiveTickerController::onBookedMatches},
                      toldBy(this, &LiveTickerController::onNoBookedMatches));
}

void LiveTickerController::onBookedMatches(const Ref<DataVect>& rows)
{
    _bookedMatches = rows->getElements<Data_booked_match>();
    tell(LivetickerMessage::BOOKED_MATCHES_LOADED);
    if (_nMatchId)
        return;
    if (_bookedMatches.isEmpty())
        return tell(LivetickerMessage::MATCH_EMPTY_EVENT);
    // Begins with the match that the gateway has marked, or else with the first one.
    const auto selected = std::ranges::find_if(_bookedMatches, &Data_booked_match::v_selected);
    setTickerMatch((selected == _bookedMatches.end() ? _bookedMatches.first() : *selected)->match_id);
}

void LiveTickerController::onNoBookedMatches(const Ref<DataVect>& reason)
{
    tell(LivetickerMessage::BOOKED_MATCHES_LOADED);
    // While a match is shown, a popup says why the list was refused. Otherwise the empty commentary does.
    if (_nMatchId)
        PopupManager::showRefusal(*reason);
    else
        onRefused();
}

void LiveTickerController::onBookedMatch(const GameNotificationEventBookedMatch& event)
{
    const Ref<Data_booked_match>& booking = event.dataBookedMatch();
    const auto known = std::ranges::find(_bookedMatches, booking->match_id, &Data_booked_match::match_id);
    const bool bIsNew = known == _bookedMatches.end();
    if (bIsNew)
        _bookedMatches.prepend(booking);
    else
        *known = booking;
    tell(LivetickerMessage::BOOKED_MATCHES_LOADED);
    // A match that has just been booked is shown at once.
    if (bIsNew)
        setTickerMatch(booking->match_id);
}

void LiveTickerController::removeBookedMatch(const Ref<Data_booked_match>& booking)
{
    const qsizetype nPlace = _bookedMatches.indexOf(booking);
    if (nPlace < 0)
        return;
    _removeCall.start(MatchGateway::cancelBooking(booking->id()), {this, &LiveTickerController::onRemoved},
                      {this, &LiveTickerController::onNotRemoved});
    _bookedMatches.removeAt(nPlace);
    tell(LivetickerMessage::BOOKED_MATCHES_LOADED);
    if (booking->match_id == _nMatchId && !_bookedMatches.isEmpty())
        setTickerMatch(_bookedMatches[std::min(nPlace, _bookedMatches.size() - 1)]->match_id);
}

// Tells of the list once more, since another booking can be removed now.
void LiveTickerController::onRemoved() { tell(LivetickerMessage::BOOKED_MATCHES_LOADED); }

void LiveTickerController::onNotRemoved() { requestBookedMatches(); }

Ref<Data_match> LiveTickerController::matchOf(const Data_booked_match& booking)
{
    if (booking.data_match)
        return booking.data_match;
    return as<Data_match>(Data::getInstance(Data_match::DATA_ID, {}, booking.match_id));
}

void LiveTickerController::destroy()
{
    _follow->observer(nullptr);
    _matchCall.drop();
    _tableCall.drop();
    _bookedCall.drop();
    // Leaves the removal of a booking to itself: it is done all the same.
    _removeCall = {};
    removeAllEventListeners();
    // A player who has left for a visit has another opponent already, who stays.
    if (_opponent && DataStorageOpponent::dataClub() == _opponent)
        DataStorageOpponent::getInstance()->setClub(nullptr);
}
