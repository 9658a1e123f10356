#include "views/team/screens/transfers/TransferMarket.h"

#include "core/datas/DataVect.h"
#include "core/events/GameDataEvent.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "datas/DataClub.h"
#include "datas/DataConfig.h"
#include "datas/DataMatch.h"
#include "datas/DataTransfer.h"
#include "notification/GameNotificationEvents.h"
#include "notification/NotificationSystem.h"
#include "storage/DataStorage.h"
#include "utils/UtilsTransferPlayer.h"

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

// Those that are over come last.
static void sortByEnd(Players& players)
{
    std::ranges::stable_sort(players, {}, [](const Ref<Data_transferplayer>& player) {
        return std::pair(UtilsTransferPlayer::isAuctionEnded(player), player->transfer_stamp);
    });
}

TransferMarket::TransferMarket()
{
    _current = this;
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventTransferPlayer::TYPE,
                                                        {this, &TransferMarket::onNews});
}

TransferMarket::~TransferMarket()
{
    if (_current == this)
        _current = nullptr;
}

// Searching

void TransferMarket::search(const Value& oFilter, int nPage)
{
    _oFilter = oFilter;
    _nPage = nPage;
    _searchCall.start(RemoteServiceCache::getInstance()->getData(
                          u"transferSearch"_s,
                          Value::record({{u"offset"_s, nPage * LIMIT}, {u"limit"_s, LIMIT}, {u"filter"_s, oFilter}})),
                      {this, &TransferMarket::onResults}, {this, &TransferMarket::onNoResults});
    dispatchEvent(Event(SEARCH));
}

void TransferMarket::onResults(const Ref<DataVect>& rows)
{
    _results = rows->getElements<Data_transferplayer>();
    _nFound = std::max(rows->meta()[u"foundRows"_s].toInt(), int(_results.size()));
    dispatchEvent(Event(SEARCH));
}

void TransferMarket::onNoResults()
{
    _results.clear();
    _nFound = 0;
    dispatchEvent(Event(SEARCH));
}

// The watch list

void TransferMarket::loadWatchlist()
{
    const Ref<Data_club>& club = DataStorage::dataClub();
    _watchlistCall.start(
        RemoteServiceCache::getInstance()->getData(
            u"transfersWatchlist"_s, Value::record({{u"club_id"_s, club->club_id}, {u"club_db"_s, club->club_db}})),
        {this, &TransferMarket::onWatchlist}, {this, &TransferMarket::onNoWatchlist});
}

void TransferMarket::onWatchlist(const Ref<DataVect>& rows)
{
    const auto* result = rows->getElement<Data_result>();
    _config = newRecord<Data_v_config_transfer>(result ? result->value[u"config"_s] : Value::record());
    _bids.clear();
    _observed.clear();
    for (const Ref<Data_transferplayer>& player : rows->getElements<Data_transferplayer>())
        (player->v_bid ? _bids : _observed).append(player);
    sortByEnd(_bids);
    sortByEnd(_observed);
    _nLedAtLoad = countLed(_bids);
    dispatchEvent(Event(WATCHLIST));
    dispatchEvent(Event(RULES));
    if (const qint64 nWanted = std::exchange(_nWanted, 0))
        selectById(nWanted);
}

void TransferMarket::onNoWatchlist()
{
    if (!_config)
        _config = newRecord<Data_v_config_transfer>();
    dispatchEvent(Event(WATCHLIST));
}

int TransferMarket::nBidsLeft() const
{
    return _config ? int(_config->max_transfer_player_bid) + _nLedAtLoad - countLed(_bids) : 0;
}

bool TransferMarket::bCanObserve() const { return _config && _observed.size() < _config->max_transfer_player_observe; }

// Selecting

void TransferMarket::select(const Ref<Data_transferplayer>& player)
{
    _selected = player;
    dispatchEvent(GameDataEvent(SELECTED, player));
}

void TransferMarket::selectById(qint64 nTransferplayerId)
{
    for (const Players* players : {&_bids, &_observed, &_results})
        if (const qsizetype nIndex = indexIn(*players, nTransferplayerId); nIndex >= 0)
            return select((*players)[nIndex]);
    _nWanted = nTransferplayerId;
}

// Writing

void TransferMarket::writeWatchlist(const Ref<Data_transferplayer>& changed, const QString& sType, bool bSet)
{
    const Ref<Data_club>& club = DataStorage::dataClub();
    _written = changed;
    _writeCall.start(
        RemoteService::getInstance()->setElement(Data_transfer_watchlist::DATA_ID, 0, bSet ? u"set"_s : u"delete"_s,
                                                 Value::record({{u"club_id"_s, club->club_id},
                                                                {u"club_db"_s, club->club_db},
                                                                {u"transferplayer_id"_s, changed->transferplayer_id},
                                                                {u"type"_s, sType}})),
        {this, &TransferMarket::onWritten}, {this, &TransferMarket::onNotWritten});
    dispatchEvent(Event(RULES));
}

void TransferMarket::observe(const Data_transferplayer& player, bool bObserve)
{
    if (bIsWriting())
        return;
    const Ref<Data_transferplayer> changed = as<Data_transferplayer>(player.clone());
    changed->v_observe = bObserve;
    writeWatchlist(changed, u"watch"_s, bObserve);
}

void TransferMarket::quitBid(const Data_transferplayer& player)
{
    if (bIsWriting())
        return;
    const Ref<Data_transferplayer> changed = as<Data_transferplayer>(player.clone());
    changed->v_bid = false;
    writeWatchlist(changed, u"bid"_s, false);
}

void TransferMarket::onWritten()
{
    update(std::exchange(_written, nullptr));
    dispatchEvent(Event(RULES));
}

// All stays as the server has it.
void TransferMarket::onNotWritten(const Ref<DataVect>& reason)
{
    PopupManager::showRefusal(*reason);
    _written = nullptr;
    dispatchEvent(Event(RULES));
}

void TransferMarket::bid(const Data_transferplayer& player, qint64 nAmount)
{
    if (bIsWriting())
        return;
    _writeCall.start(RemoteService::getInstance()->setElement(Data_transferplayer::DATA_ID, player.transferplayer_id,
                                                              u"agent_bid"_s, Value::record({{u"bid"_s, nAmount}})),
                     {this, &TransferMarket::onBid}, {this, &TransferMarket::onNoBid}, u"SetNewBid"_s);
    dispatchEvent(Event(RULES));
}

void TransferMarket::onBid()
{
    dispatchEvent(Event(BID_ACCEPTED));
    dispatchEvent(Event(RULES));
}

void TransferMarket::onNoBid(const Ref<DataVect>& reason)
{
    PopupManager::showRefusal(*reason);
    dispatchEvent(Event(BID_REFUSED));
    dispatchEvent(Event(RULES));
}

// The server's news

void TransferMarket::onNews(const GameNotificationEventTransferPlayer& event) { update(event.dataPlayer()); }

void TransferMarket::update(const Ref<Data_transferplayer>& player)
{
    const qint64 nId = player->transferplayer_id;
    if (const qsizetype nIndex = indexIn(_results, nId); nIndex >= 0)
        _results[nIndex] = player;
    if (_selected && _selected->transferplayer_id == nId)
        _selected = player;
    // Until then the list is still on its way, with the same news.
    if (_config)
        sortIntoLists(player);
    dispatchEvent(GameDataEvent(CHANGED, player));
    dispatchEvent(Event(RULES));
}

void TransferMarket::sortIntoLists(const Ref<Data_transferplayer>& player)
{
    const auto order = [&] {
        QList<qint64> ids;
        for (const Players* players : {&_bids, &_observed}) {
            for (const Ref<Data_transferplayer>& other : *players)
                ids.append(other->transferplayer_id);
            ids.append(0);
        }
        return ids;
    };
    const QList<qint64> before = order();
    for (const auto& [players, bBelongs] :
         {std::pair(&_bids, player->v_bid), std::pair(&_observed, !player->v_bid && player->v_observe)}) {
        if (const qsizetype nIndex = indexIn(*players, player->transferplayer_id); nIndex >= 0)
            players->removeAt(nIndex);
        if (bBelongs)
            players->append(player);
        sortByEnd(*players);
    }
    if (order() != before)
        dispatchEvent(Event(WATCHLIST));
}
