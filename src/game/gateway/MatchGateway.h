#pragma once

#include "core/remoteservice/Order.h"

// The calls about matches, and about those that are followed live. Matches are named by their match_id.
namespace MatchGateway {

// Questions

Ref<RPCRequest> match(qint64 nMatch);
// The line-ups, the players and the key events of both sides.
Ref<RPCRequest> report(qint64 nMatch);
// Forgets the reports that are kept, so that the next ones are new.
void forgetReports();

// The season of the own club, in the order of the kick-offs. "numPastMatches" and "numUpMatches" count how many lie on
// each side of now.
Ref<RPCRequest> ownSeason();
// The matches around now of a club that the player visits.
Ref<RPCRequest> seasonOf(qint64 nClub);
// The last matches of one kind that a club has played.
Ref<RPCRequest> lastOf(qint64 nClub, const QString& sMatchType);
// The last home matches of the own club, the newest first.
Ref<RPCRequest> lastHomeMatches(const QString& sMatchType, int nCount);

// Names a page of a schedule: the one around now or around a kick-off, or what lies beyond either end of another page.
struct SchedulePage {
    enum Place { Now, Around, After, Before };

    Place place = Now;
    // The kick-off, or the end of that page.
    qint64 nStamp = 0;
};
// A page of a club's season, the latest match first. "highStamp" and "lowStamp" are its ends, "countFuture" and
// "countPast" count the matches beyond them.
Ref<RPCRequest> schedule(qint64 nClub, const QString& sDatabase, qint64 nSeason, const QStringList& matchTypes,
                         const SchedulePage& page);

// Live

Ref<RPCRequest> liveMatch(qint64 nMatch);
// Brings what has happened since a moment. nLastCall is the "lastTickerCall" of the answer before, or 0.
Ref<RPCRequest> events(qint64 nMatch, qint64 nFrom, qint64 nLastCall);
// How the own club's league or group of the masters stands at this moment.
Ref<RPCRequest> liveTable(const QString& sMatchType);

// The matches that the player has booked for the live ticker. A booking goes by its own booked_match_id.
Ref<RPCRequest> bookings();
Order book(qint64 nMatch);
Order cancelBooking(qint64 nBooking);

} // namespace MatchGateway
