#include "game/rules/UtilsTransferPlayer.h"

#include "core/datas/RecordClass.h"
#include "game/records/DataClub.h"
#include "game/records/DataTransfer.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/DataStorage.h"

bool UtilsTransferPlayer::isOwnBid(const Value& bid)
{
    const Data_club& own = *DataStorage::dataClub();
    const QString sClubDb = bid[u"club_db"_s].toText();
    return bid[u"club_id"_s].toUInt() == own.club_id && (sClubDb.isEmpty() || sClubDb == own.club_db);
}

bool UtilsTransferPlayer::isUserHighestBidder(const Data_transferplayer& player)
{
    if (player.bidder_club_id == 0 || player.bidder_club_id != DataStorage::dataClub()->club_id)
        return false;
    // A club of another country may have the same number. Only the list of bids tells the country, if it has the bid.
    const Value highest = player.last_bids[u"1"_s];
    const bool bIsInList = highest[u"club_id"_s].toUInt() == player.bidder_club_id;
    return !bIsInList || isOwnBid(highest);
}

qint64 UtilsTransferPlayer::hasUserBid(const Data_transferplayer& player)
{
    if (isUserHighestBidder(player))
        return player.act_bid;
    // Reads the bids by their rank, whatever order they were sent in.
    for (int nRank = 1;; ++nRank) {
        const Value bid = player.last_bids[QString::number(nRank)];
        if (bid[u"club_id"_s].toUInt() == 0)
            return 0;
        if (isOwnBid(bid))
            return column::unsignedOf(bid[u"bid"_s]);
    }
}

bool UtilsTransferPlayer::isAuctionEnded(const Data_transferplayer* player)
{
    return !player || player->finished || secondsLeft(player->transfer_stamp) <= 0;
}
