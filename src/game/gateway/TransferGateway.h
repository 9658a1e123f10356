#pragma once

#include "core/remoteservice/Order.h"

class Data_club;
class Data_transferplayer;

// The calls of the transfer market. An auction is named by its transferplayer_id.
namespace TransferGateway {

// The filters by which the market can be searched: members of a record, which search() takes. The values of AGE and
// STRENGTH are made by between(), that of POSITION by position(). The others are codes.
inline constexpr Literal COUNTRY = u"ccode", TALENT = u"talent", AGE = u"age", POSITION = u"type",
                         CHARACTER = u"nature", STRENGTH = u"strength";
Value between(double nMin, double nMax);
Value position(const QString& sPosition);

// Questions

// Searches the market, and asks for nCount of the auctions that it finds, from the place nFirst on. The answer has rows
// of transferplayer, the auction that ends first in front. "foundRows" in its meta says how many were found in all.
Ref<RPCRequest> search(const Value& oFilter, int nFirst, int nCount);
Ref<RPCRequest> auction(qint64 nAuction);
// Asks how many auctions the club may bid for and watch. The answer is a result with a "config" (v_config_transfer).
Ref<RPCRequest> rules();
// Asks for the auctions that the club has bid for or watches. auctionsOf() takes them from the answer.
Ref<RPCRequest> watchlist();
QList<Ref<Data_transferplayer>> auctionsOf(const DataVect& watchlist);
// Asks for past transfers, the latest one first.
Ref<RPCRequest> history(const Data_club& club, int nCount);

// Orders

Order watch(qint64 nAuction);
Order stopWatching(qint64 nAuction);
// Removes from the watch list an auction for which the club has bid.
Order quit(qint64 nAuction);
// Bids for a footballer. An agent bids for the club from then on, up to this amount.
Order bid(const Data_transferplayer& player, qint64 nAmount);

} // namespace TransferGateway
