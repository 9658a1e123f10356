#pragma once

#include "core/remoteservice/Order.h"

class Data;
struct LeagueId;

// The calls of the youth academy. Its footballers are named by their youthplayer_id.
namespace YouthGateway {

// Questions

// Asks for the youth players of the squad, and for nothing else.
Ref<RPCRequest> activeSquad();
// Asks for the squad ("squad") and the academy's rules ("config").
Ref<RPCRequest> squad();
// Asks for the squad ("active"), the footballers whom the scouts suggest ("suggested"), and the academy's rules
// ("config").
Ref<RPCRequest> scouting();
// Asks for the same without the squad.
Ref<RPCRequest> suggested();
// Lets the next questions about the footballers be asked anew, whichever of them it is.
void forgetPlayers();
// Asks for rows of youth_formation_type. Without a country's database they are those of all countries.
Ref<RPCRequest> formationTypes(const QString& sDatabase = {});
// Asks for the line-ups that the youth coach proposes.
Ref<RPCRequest> proposedLineUps();
// Asks for the table of a youth league: rows of league_youth.
Ref<RPCRequest> league(const LeagueId& league);
// Asks for the matches of a youth league, in the order of their kick-offs: rows of youthmatch.
Ref<RPCRequest> matches(const LeagueId& league);
Ref<RPCRequest> matchReport(qint64 nMatch, const QString& sDatabase);

// Orders

// Has a footballer of the squad observed, or no longer.
Order startObserving(qint64 nPlayer);
Order stopObserving(qint64 nPlayer);
// Has a footballer observed in the place of another one, nObserved.
Order observeInstead(qint64 nPlayer, qint64 nObserved);

// Finds out more about a suggested footballer, without a card and with one.
Order scout(qint64 nPlayer);
Order scoutWithCard(qint64 nPlayer, qint64 nCard);
Order refuseSuggested(qint64 nPlayer);
// Takes a suggested footballer into the squad, in the place of a released one.
Order recruit(qint64 nPlayer, qint64 nReleased);
// Takes a footballer of the squad into the first team.
Order promote(qint64 nPlayer);

Order setNote(qint64 nPlayer, const QString& sNote);
Order saveLineUp(const Data& lineUp, const QString& sLabel);

} // namespace YouthGateway
