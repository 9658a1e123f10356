#include "views/team/screens/transfers/TransferMarket.h"

#include "core/datas/DataVect.h"
#include "core/events/GameDataEvent.h"
#include "core/timer/GameTimer.h"
#include "game/gateway/TransferGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/news/SquadNews.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMatch.h"
#include "game/records/DataTransfer.h"
#include "game/rules/UtilsPlayer.h"
#include "game/rules/UtilsTransferPlayer.h"

using Players = QList<Ref<Data_transferplayer>>;

static qsizetype indexIn(const Players& players, qint64 nTransferplayerId)
{
    const auto found = std::ranges::find(
        players, nTransferplayerId, [](const Ref<Data_transferplayer>& player) { return player->transferplayer_id; });
    return found == players.end() ? -1 : found - players.begin();
}

static int countLed(const Players& players)
{
    return int(std::ranges::count_if(players, [](const Ref<Data_transferplayer>& player) {
        return !UtilsTransferPlayer::isAuctionEnded(player) && UtilsTransferPlayer::isUserHighestBidder(*player);
    }));
}

// Makes room in a full list: the last auction that is over or lost gives its place to another.
static void makeRoom(Players& players, qint64 nSlots)
{
    if (players.size() < nSlots)
        return;
    const auto last = std::find_if(players.rbegin(), players.rend(), [](const Ref<Data_transferplayer>& player) {
        return UtilsTransferPlayer::isAuctionEnded(player) ||
               (player->v_bid && !UtilsTransferPlayer::isUserHighestBidder(*player));
    });
    if (last != players.rend())
        players.erase(std::next(last).base());
}

// Sorts by the end of the auctions. Those that are over come last.
static void sortByEnd(Players& players)
{
    std::ranges::stable_sort(players, {}, [](const Ref<Data_transferplayer>& player) {
        return std::pair(UtilsTransferPlayer::isAuctionEnded(player), player->transfer_stamp);
    });
}

// Puts the new record of an auction into a list of so many slots, or takes the auction out if it does not belong there.
static void updateList(Players& players, const Ref<Data_transferplayer>& player, bool bBelongs, qint64 nSlots)
{
    if (const qsizetype nIndex = indexIn(players, player->transferplayer_id); nIndex >= 0)
        players.removeAt(nIndex);
    else if (bBelongs)
        makeRoom(players, nSlots);
    if (bBelongs)
        players.append(player);
    sortByEnd(players);
}

static QList<qint64> idsOf(const Players& players)
{
    QList<qint64> ids;
    for (const Ref<Data_transferplayer>& player : players)
        ids.append(player->transferplayer_id);
    return ids;
}

TransferMarket::TransferMarket()
{
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventTransferPlayer::TYPE,
                                                        {this, &TransferMarket::onNews});
    NotificationSystem::getInstance()->addEventListener(NotificationEvent::MISSED,
                                                        {this, &TransferMarket::loadWatchlist});
    _nFreePlaces = UtilsSquad::getNumOfFreePlaces();
    listenToSquad({this, &TransferMarket::onClubNews});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &TransferMarket::onClubNews});
    constexpr quint32 Second = 1000;
    GameTimer::getInstance()->addCallback({this, &TransferMarket::onSecond}, Second);
}

// Searching

void TransferMarket::search(const Value& oFilter, int nPage)
{
    _lastSearch = {oFilter, nPage};
    _searchRefusal = nullptr;
    _searchCall.start(TransferGateway::search(oFilter, nPage * LIMIT, LIMIT), {this, &TransferMarket::onResults},
                      toldBy(this, &TransferMarket::onNoResults));
    dispatchEvent(Event(SEARCH));
}

void TransferMarket::onResults(const Ref<DataVect>& rows)
{
    const Players results = rows->getElements<Data_transferplayer>();
    // The page is empty if auctions have ended since. Then the one before it is the last.
    if (results.isEmpty() && _lastSearch.nPage > 0)
        return search(_lastSearch.oFilter, _lastSearch.nPage - 1);
    _shownSearch = _lastSearch;
    _results = results;
    _nFound = std::max(rows->meta()[u"foundRows"_s].toInt(), int(_results.size()));
    dispatchEvent(Event(SEARCH));
    // The results are also the latest news of auctions that are shown elsewhere.
    for (const Ref<Data_transferplayer>& player : results)
        if (isWatchedOrSelected(player->transferplayer_id))
            update(player);
}

bool TransferMarket::isWatchedOrSelected(qint64 nTransferplayerId) const
{
    return indexIn(_bids, nTransferplayerId) >= 0 || indexIn(_observed, nTransferplayerId) >= 0 ||
           (_selected && _selected->transferplayer_id == nTransferplayerId);
}

void TransferMarket::onNoResults(const Ref<DataVect>& reason)
{
    _searchRefusal = reason;
    dispatchEvent(Event(SEARCH));
}

// The watch list

void TransferMarket::loadWatchlist()
{
    _watchlistRefusal = nullptr;
    // The rules and the watchlist are asked for together, so that both count the same auctions.
    _rulesCall.start(TransferGateway::rules(), {this, &TransferMarket::onRules}, {this, &TransferMarket::onNoRules});
    _watchlistCall.start(TransferGateway::watchlist(), {this, &TransferMarket::onWatchlist},
                         toldBy(this, &TransferMarket::onNoWatchlist));
}

void TransferMarket::onRules(const Ref<DataVect>& rows)
{
    const auto* result = rows->getElement<Data_result>();
    _config = newRecord<Data_v_config_transfer>(result ? result->value[u"config"_s] : Value::record());
    _nLedAtLoad = countLed(_bids);
    openOnceAllHasCome();
    dispatchEvent(Event(RULES));
}

void TransferMarket::onNoRules()
{
    _bHasNoRules = true;
    openOnceAllHasCome();
    dispatchEvent(Event(RULES));
}

void TransferMarket::openOnceAllHasCome()
{
    _bIsOpen = _bIsOpen || ((_config || _bHasNoRules) && (_bHasWatchlist || _watchlistRefusal));
}

void TransferMarket::onWatchlist(const Ref<DataVect>& rows)
{
    _bids.clear();
    _observed.clear();
    for (const Ref<Data_transferplayer>& player : TransferGateway::auctionsOf(*rows))
        (player->v_bid ? _bids : _observed).append(player);
    sortByEnd(_bids);
    sortByEnd(_observed);
    // From here on news change the watchlist.
    _bHasWatchlist = true;
    _nLedAtLoad = countLed(_bids);
    openOnceAllHasCome();
    dispatchEvent(Event(WATCHLIST));
    Players changed = _bids + _observed;
    // An auction that is no longer in the watchlist loses its mark, where it is still shown with one.
    for (const Ref<Data_transferplayer>& known : _results + Players{_selected}) {
        if (known && (known->v_bid || known->v_observe) && indexIn(changed, known->transferplayer_id) < 0) {
            changed.append(as<Data_transferplayer>(known->clone()));
            changed.last()->v_bid = changed.last()->v_observe = false;
        }
    }
    for (const Ref<Data_transferplayer>& player : changed) {
        takeRecord(player);
        dispatchEvent(GameDataEvent(CHANGED, player));
    }
    dispatchEvent(Event(RULES));
}

void TransferMarket::onNoWatchlist(const Ref<DataVect>& reason)
{
    _watchlistRefusal = reason;
    openOnceAllHasCome();
    dispatchEvent(Event(WATCHLIST));
}

// Reads the watchlist when an auction has ended, which gives back a place there, or fills one in the squad.
void TransferMarket::onSecond()
{
    const Players watched = _bids + _observed;
    QSet<qint64> running;
    for (const Ref<Data_transferplayer>& player : watched + Players{_selected})
        if (!UtilsTransferPlayer::isAuctionEnded(player))
            running.insert(player->transferplayer_id);
    const QSet<qint64> before = std::exchange(_running, running);
    const auto hasJustEnded = [&](const Ref<Data_transferplayer>& player) {
        return before.contains(player->transferplayer_id) && !running.contains(player->transferplayer_id);
    };
    if (std::ranges::any_of(watched, hasJustEnded))
        loadWatchlist();
    else if (_selected && hasJustEnded(_selected))
        // Reads the auction, since it may only seem to have ended: a late bid may have prolonged it.
        readSelected();
}

// Reads the rules when the squad's free places have changed, since on them depends how many auctions the club may lead.
void TransferMarket::onClubNews()
{
    const qint64 nBefore = std::exchange(_nFreePlaces, UtilsSquad::getNumOfFreePlaces());
    if (_nFreePlaces != nBefore && _config)
        loadWatchlist();
}

int TransferMarket::nPlacesForBids() const
{
    // The rules say how many more auctions the club could lead when they were read.
    return _config ? int(_config->max_transfer_player_bid) + _nLedAtLoad - countLed(_bids) : 0;
}

bool TransferMarket::bCanObserve() const
{
    // Auctions that the club watches count also if it has bid there since. Those that are over make room.
    const auto nWatched = std::ranges::count_if(_observed + _bids, [](const Ref<Data_transferplayer>& player) {
        return player->v_observe && !UtilsTransferPlayer::isAuctionEnded(player);
    });
    return _config && nWatched < _config->max_transfer_player_observe;
}

// Selecting

void TransferMarket::select(const Ref<Data_transferplayer>& player)
{
    _selected = player;
    // Without the rules the player could not bid.
    if (player && !_config && !_rulesCall.isRunning())
        loadWatchlist();
    dispatchEvent(GameDataEvent(SELECTED, player));
    readSelected();
}

void TransferMarket::readSelected()
{
    if (_selected && !_selected->v_bid && !_selected->v_observe)
        _selectedCall.start(TransferGateway::auction(_selected->transferplayer_id), {this, &TransferMarket::onAuction},
                            untold());
}

void TransferMarket::onAuction(const Ref<DataVect>& rows)
{
    if (const Ref<Data_transferplayer> player = rows->getElement<Data_transferplayer>();
        player && isWatchedOrSelected(player->transferplayer_id))
        update(player);
}

// Writing

void TransferMarket::writeWatchlist(const Data_transferplayer& player, const Order& order, Flag flag, bool bValue)
{
    if (bIsWriting())
        return;
    _written = as<Data_transferplayer>(player.clone());
    _writeCall.start(order, {this, [=, this] { onWatchlistWritten(flag, bValue); }},
                     {this, &TransferMarket::onWatchlistNotWritten});
    dispatchEvent(Event(RULES));
}

void TransferMarket::observe(const Data_transferplayer& player, bool bObserve)
{
    const qint64 nId = player.transferplayer_id;
    writeWatchlist(player, bObserve ? TransferGateway::watch(nId) : TransferGateway::stopWatching(nId),
                   &Data_transferplayer::v_observe, bObserve);
}

void TransferMarket::quitBid(const Data_transferplayer& player)
{
    writeWatchlist(player, TransferGateway::quit(player.transferplayer_id), &Data_transferplayer::v_bid, false);
}

void TransferMarket::onWatchlistWritten(Flag flag, bool bValue)
{
    const Ref<Data_transferplayer> changed = as<Data_transferplayer>(std::exchange(_written, nullptr)->clone());
    changed->*flag = bValue;
    update(changed);
    if (!bValue)
        dispatchEvent(Event(LEFT));
}

void TransferMarket::onWatchlistNotWritten()
{
    _written = nullptr;
    // The watchlist is read, since perhaps only the answer was lost.
    loadWatchlist();
    dispatchEvent(Event(RULES));
}

void TransferMarket::bid(const Data_transferplayer& player, qint64 nAmount)
{
    if (bIsWriting())
        return;
    _writeCall.start(TransferGateway::bid(player, nAmount), {this, &TransferMarket::onBid},
                     {this, &TransferMarket::onNoBid}, u"SetNewBid"_s);
    dispatchEvent(Event(RULES));
}

void TransferMarket::onBid(const Ref<DataVect>& rows)
{
    // A lost answer arrives as an empty one, without the news that came with it.
    const bool bIsLost = rows->meta().keys().isEmpty();
    // Without the watchlist, only the rules tell how many more auctions the player may lead.
    if (bIsLost || !_bHasWatchlist)
        loadWatchlist();
    dispatchEvent(Event(BID_ACCEPTED));
    dispatchEvent(Event(RULES));
}

void TransferMarket::onNoBid()
{
    dispatchEvent(Event(BID_REFUSED));
    loadWatchlist();
    // The auction is read, since somebody else may have bid meanwhile.
    readSelected();
    dispatchEvent(Event(RULES));
}

// The server's news

void TransferMarket::onNews(const GameNotificationEventTransferPlayer& event) { update(event.dataPlayer()); }

void TransferMarket::update(const Ref<Data_transferplayer>& player)
{
    takeRecord(player);
    // While the watchlist is still being read, nothing is sorted in: it will bring the same news.
    if (_bHasWatchlist)
        sortIntoLists(player);
    dispatchEvent(GameDataEvent(CHANGED, player));
    dispatchEvent(Event(RULES));
}

void TransferMarket::takeRecord(const Ref<Data_transferplayer>& player)
{
    const qint64 nId = player->transferplayer_id;
    if (const qsizetype nIndex = indexIn(_results, nId); nIndex >= 0)
        _results[nIndex] = player;
    for (Ref<Data_transferplayer>* known : {&_selected, &_written})
        if (*known && (*known)->transferplayer_id == nId)
            *known = player;
}

// Puts the auction into the list where it belongs now, if into any, and takes it out of the other one. Tells of it only
// if that has changed the lists' order.
void TransferMarket::sortIntoLists(const Ref<Data_transferplayer>& player)
{
    const QList<qint64> bidsBefore = idsOf(_bids), observedBefore = idsOf(_observed);
    constexpr qint64 NoLimit = std::numeric_limits<qint64>::max();
    const bool bIsOnlyWatched = player->v_observe && !player->v_bid;
    updateList(_bids, player, player->v_bid, _config ? qint64(_config->max_bid_slots) : NoLimit);
    updateList(_observed, player, bIsOnlyWatched, _config ? qint64(_config->max_observe_slots) : NoLimit);
    if (idsOf(_bids) != bidsBefore || idsOf(_observed) != observedBefore)
        dispatchEvent(Event(WATCHLIST));
}
