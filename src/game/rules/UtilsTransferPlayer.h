#pragma once

#include <QtGlobal>

class Data_transferplayer;
class Value;

// How the own club stands in an auction.
class UtilsTransferPlayer {
public:
    static bool isUserHighestBidder(const Data_transferplayer& player);
    // One of the last bids.
    static bool isOwnBid(const Value& bid);
    // Its last bid, or 0 when that is forgotten.
    static qint64 hasUserBid(const Data_transferplayer& player);
    // Also true for an auction that ends in this second.
    static bool isAuctionEnded(const Data_transferplayer* player);
};
