#include "game/rules/UtilsTransferPlayer.h"

#include "game/records/DataClub.h"
#include "game/records/DataTransfer.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/DataStorage.h"

bool UtilsTransferPlayer::isUserHighestBidder(const Data_transferplayer& player)
{
    return player.bidder_club_id != 0 && player.bidder_club_id == DataStorage::dataClub()->club_id;
}

qint64 UtilsTransferPlayer::hasUserBid(const Data_transferplayer& player)
{
    if (isUserHighestBidder(player))
        return player.act_bid;
    // By rank, whatever order they were sent in.
    for (int nRank = 1;; ++nRank) {
        const Value bid = player.last_bids[QString::number(nRank)];
        const qint64 nClubId = bid.isNone() ? 0 : bid[u"club_id"_s].toUInt();
        if (nClubId == 0)
            return 0;
        if (nClubId == DataStorage::dataClub()->club_id)
            return bid[u"bid"_s].toUInt();
    }
}

bool UtilsTransferPlayer::isAuctionEnded(const Data_transferplayer* player)
{
    return !player || player->finished || secondsLeft(player->transfer_stamp) <= 0;
}
