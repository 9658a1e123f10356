#include "game/gateway/TransferGateway.h"

#include "core/config/WireNames.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "game/gateway/ClubParameters.h"
#include "game/records/DataClub.h"
#include "game/records/DataTransfer.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsTransferPlayer.h"

namespace {

// Asks anew each time, since others bid as well.
Ref<RPCRequest> readWatchlist(const Value& oParams)
{
    return readAnew(Remote::getData(u"transfersWatchlist"_s, oParams));
}

// Returns the auction in the watch list; nullptr where the club neither bids nor watches.
Ref<Data_transferplayer> auctionIn(const DataVect& watchlist, qint64 nAuction)
{
    for (const Ref<Data_transferplayer>& player : TransferGateway::auctionsOf(watchlist))
        if (player->transferplayer_id == nAuction)
            return player;
    return nullptr;
}

enum class Flag { Set, Gone };

// Makes an order about the watch list. It was done if the auction's flag there is as this order wants it.
Order writeWatchlist(const Literal& sAction, const Literal& sType, qint64 nAuction, bool Data_transferplayer::*flag,
                     Flag wanted)
{
    Value oParams = withOwnClub();
    oParams.set(u"transferplayer_id"_s, nAuction);
    oParams.set(u"type"_s, sType);
    const auto isDone = [=](const DataVect& rows) {
        const Ref<Data_transferplayer> now = auctionIn(rows, nAuction);
        return (now && now->*flag) == (wanted == Flag::Set);
    };
    return {Remote::setElement(Data_transfer_watchlist::DATA_ID, Remote::NoRow, sAction, oParams),
            {TransferGateway::watchlist(), isDone}};
}

} // namespace

Value TransferGateway::between(double nMin, double nMax) { return Value::record({{u"min"_s, nMin}, {u"max"_s, nMax}}); }

Value TransferGateway::position(const QString& sPosition) { return Value::record({{u"position"_s, sPosition}}); }

Ref<RPCRequest> TransferGateway::search(const Value& oFilter, int nFirst, int nCount)
{
    return readAnew(Remote::getData(
        wire::TRANSFER_SEARCH, Value::record({{u"offset"_s, nFirst}, {u"limit"_s, nCount}, {u"filter"_s, oFilter}})));
}

Ref<RPCRequest> TransferGateway::auction(qint64 nAuction)
{
    return readAnew(Remote::getElement(Data_transferplayer::DATA_ID, nAuction));
}

Ref<RPCRequest> TransferGateway::rules()
{
    Value oParams = withOwnClub();
    oParams.set(u"action"_s, u"onlyConfig"_s);
    return readWatchlist(oParams);
}

Ref<RPCRequest> TransferGateway::watchlist() { return readWatchlist(withOwnClub()); }

// Returns the auctions of the list. The gateway may send them as they are, or each in an entry of the list.
QList<Ref<Data_transferplayer>> TransferGateway::auctionsOf(const DataVect& watchlist)
{
    QList<Ref<Data_transferplayer>> auctions = watchlist.getElements<Data_transferplayer>();
    for (const Ref<Data_transfer_watchlist>& entry : watchlist.getElements<Data_transfer_watchlist>()) {
        const Ref<Data_transferplayer>& player = entry->v_transferplayer;
        if (!player)
            continue;
        player->v_bid = entry->type_bid != 0;
        player->v_observe = entry->type_watch != 0;
        auctions.append(player);
    }
    return auctions;
}

// Asks for past transfers. The answer is not kept, since auctions end by themselves.
Ref<RPCRequest> TransferGateway::history(const Data_club& club, int nCount)
{
    return readAnew(rowsOf(club, Data_transfer_history::DATA_ID, nCount, u"stamp"_s, u"desc"_s));
}

Order TransferGateway::watch(qint64 nAuction)
{
    return writeWatchlist(u"set", u"watch", nAuction, &Data_transferplayer::v_observe, Flag::Set);
}

Order TransferGateway::stopWatching(qint64 nAuction)
{
    return writeWatchlist(u"delete", u"watch", nAuction, &Data_transferplayer::v_observe, Flag::Gone);
}

Order TransferGateway::quit(qint64 nAuction)
{
    return writeWatchlist(u"delete", u"bid", nAuction, &Data_transferplayer::v_bid, Flag::Gone);
}

Order TransferGateway::bid(const Data_transferplayer& player, qint64 nAmount)
{
    // The bid has arrived if the club leads now and did not before, if its agent may go that far, or if another club
    // has bid as much since.
    const auto isDone =
        [=, nAuction = player.transferplayer_id, nEnd = player.transfer_stamp,
         bLed = UtilsTransferPlayer::isUserHighestBidder(player)](const DataVect& rows) -> std::optional<bool> {
        const Ref<Data_transferplayer> now = auctionIn(rows, nAuction);
        // The auction is over, and the footballer may play for the club by now. So the player is told to look at his
        // squad.
        if (!now && secondsLeft(nEnd) <= 0)
            return std::nullopt;
        return now && now->v_bid &&
               ((!bLed && UtilsTransferPlayer::isUserHighestBidder(*now)) ||
                std::max(now->act_bid, now->agent_max_bid) >= nAmount);
    };
    return {Remote::setElement(Data_transferplayer::DATA_ID, player.transferplayer_id, u"agent_bid"_s,
                               Value::record({{u"bid"_s, nAmount}})),
            {watchlist(), isDone, u"text_look_squad"_s}};
}
