#pragma once

#include <QtGlobal>

class Data_transferplayer;
class Value;

// The own club's part in an auction.
class UtilsTransferPlayer {
public:
    static bool isUserHighestBidder(const Data_transferplayer& player);
    // Whether an entry of last_bids is the club's own.
    static bool isOwnBid(const Value& bid);
    // Despite its name this returns the amount of the club's last bid; 0 if it is not among the latest bids, which are
    // all that the row has.
    static qint64 hasUserBid(const Data_transferplayer& player);
    // Whether the auction is over; true for nullptr.
    static bool isAuctionEnded(const Data_transferplayer* player);
};
