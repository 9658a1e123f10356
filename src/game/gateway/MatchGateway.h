#pragma once

#include "core/remoteservice/Order.h"

// The calls about matches, and about those that are followed live. Matches are named by their match_id.
namespace MatchGateway {

// Questions

Ref<RPCRequest> match(qint64 nMatch);
// Asks for a match's report: the line-ups, the footballers and the key events of both sides.
Ref<RPCRequest> report(qint64 nMatch);
// Forgets the reports that are kept, so that the next ones are new.
void forgetReports();

// Asks for the own club's matches of the season, in the order of their kick-offs. In the answer's meta "numPastMatches"
// and "numUpMatches" tell how many are over, and how many are still to come.
Ref<RPCRequest> ownSeason();
// Asks for the last and the next matches of a club that the player visits.
Ref<RPCRequest> seasonOf(qint64 nClub);
// Asks for the last matches of one kind that a club has played.
Ref<RPCRequest> lastOf(qint64 nClub, const QString& sMatchType);
// Asks for the last home matches of the own club, the newest first.
Ref<RPCRequest> lastHomeMatches(const QString& sMatchType, int nCount);

// Says which page of a schedule is meant: the one with the matches of these days (Now), or one that lies around, after
// or before a kick-off.
struct SchedulePage {
    enum Place { Now, Around, After, Before };

    Place place = Now;
    // The time of that kick-off.
    qint64 nStamp = 0;
};
// Asks for a page of a club's season, the latest match first. In the answer's meta "highStamp" and "lowStamp" are the
// last and the first kick-off of the page, "countFuture" and "countPast" tell how many matches lie after and before it.
Ref<RPCRequest> schedule(qint64 nClub, const QString& sDatabase, qint64 nSeason, const QStringList& matchTypes,
                         const SchedulePage& page);

// Live

Ref<RPCRequest> liveMatch(qint64 nMatch);
// Asks for the events of a match since the time nFrom. nLastCall is the "lastTickerCall" in the meta of the answer
// before, or 0.
Ref<RPCRequest> events(qint64 nMatch, qint64 nFrom, qint64 nLastCall);
// Asks how the own club's league or group of the masters stands at this moment.
Ref<RPCRequest> liveTable(const QString& sMatchType);

// Asks for the matches that the player has booked for the live ticker. A booking goes by its own booked_match_id.
Ref<RPCRequest> bookings();
Order book(qint64 nMatch);
Order cancelBooking(qint64 nBooking);

} // namespace MatchGateway
