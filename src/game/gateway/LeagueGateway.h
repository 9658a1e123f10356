#pragma once

#include "core/remoteservice/Order.h"
#include "runtime/base/Literal.h"

class DataVect;
struct LeagueId;

// The calls about leagues, and about the press releases of their managers.
namespace LeagueGateway {

// Asks for the clubs of a league, as its table has them.
Ref<RPCRequest> clubs(const LeagueId& league);
// Asks for the matches of a season, in the order of their kick-offs.
Ref<RPCRequest> matches(const LeagueId& league);
Ref<RPCRequest> bestScorers(const LeagueId& league);
// Asks for the clubs and matches of play-offs: with bUp those for a place in the league above, else those for staying
// in this one. While the season runs, there are none.
Ref<RPCRequest> playOffs(const LeagueId& league, bool bUp);

// Asks for the league that a new club should join, and the others that are open to it.
Ref<RPCRequest> offers();
// Joins a league. If it has no place yet, the answer is a Data_result with the league that the player is promised.
Order join(const QString& sCcode, const QString& sLcode);

// Press releases. Managers write them in their own league only.

// Hand it to NewAnswer::listen() to be called when the league has other press releases.
inline constexpr Literal PRESS_RELEASES = u"leaguePressRelease";
Ref<RPCRequest> pressReleases(const LeagueId& league);
// Returns the press_release_id of the player's own release with these texts, or 0. Since he may have written the same
// before, only releases with a higher id than nLast count.
qint64 findRelease(const DataVect& rows, const QString& sHeader, const QString& sBody, qint64 nLast);
// Publishes a press release. nLast is the id of the newest one that is known so far.
Order publish(const QString& sHeader, const QString& sBody, qint64 nLast);
Order changeRelease(qint64 nRelease, const QString& sHeader, const QString& sBody);
Order deleteRelease(qint64 nRelease);

} // namespace LeagueGateway
