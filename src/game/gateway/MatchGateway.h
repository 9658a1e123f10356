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

// Asks for the season of the own club, in the order of the kick-offs. "numPastMatches" and "numUpMatches" count how
// many lie on each side of now.
Ref<RPCRequest> ownSeason();
// Asks for the matches around now of a club that the player visits.
Ref<RPCRequest> seasonOf(qint64 nClub);
// Asks for the last matches of one kind that a club has played.
Ref<RPCRequest> lastOf(qint64 nClub, const QString& sMatchType);
// Asks for the last home matches of the own club, the newest first.
Ref<RPCRequest> lastHomeMatches(const QString& sMatchType, int nCount);

// Names a page of a schedule: the one around now or around a kick-off, or what lies beyond either end of another page.
struct SchedulePage {
    enum Place { Now, Around, After, Before };

    Place place = Now;
    // The kick-off around which the page lies, or the end of the other page.
    qint64 nStamp = 0;
};
// Asks for a page of a club's season, the latest match first. "highStamp" and "lowStamp" are its ends, "countFuture"
// and "countPast" count the matches beyond them.
Ref<RPCRequest> schedule(qint64 nClub, const QString& sDatabase, qint64 nSeason, const QStringList& matchTypes,
                         const SchedulePage& page);

// Live

Ref<RPCRequest> liveMatch(qint64 nMatch);
// Asks what has happened in a match since a moment. nLastCall is the "lastTickerCall" of the answer before, or 0.
Ref<RPCRequest> events(qint64 nMatch, qint64 nFrom, qint64 nLastCall);
// Asks how the own club's league or group of the masters stands at this moment.
Ref<RPCRequest> liveTable(const QString& sMatchType);

// Asks for the matches that the player has booked for the live ticker. A booking goes by its own booked_match_id.
Ref<RPCRequest> bookings();
Order book(qint64 nMatch);
Order cancelBooking(qint64 nBooking);

} // namespace MatchGateway
