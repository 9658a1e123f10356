#pragma once

#include "core/remoteservice/Remote.h"

// What everybody may ask about a club, the own one as well. Clubs are named by their club_id and its database.
namespace OpponentGateway {

// Asks for a club with its manager, league, buildings and footballers.
Ref<RPCRequest> visit(qint64 nClub, const QString& sDatabase);
// Asks only for the club's row. That of a licensed top team is a licenced_club.
Ref<RPCRequest> club(qint64 nClub, const QString& sDatabase);
Ref<RPCRequest> trophies(qint64 nClub, const QString& sDatabase);
Ref<RPCRequest> statistics(qint64 nClub, const QString& sDatabase);

enum class Named { Club, Manager, Either };
// Asks for the clubs whose name, or whose manager's name, has this part.
Ref<RPCRequest> search(const QString& sPart, Named named);

} // namespace OpponentGateway
