#pragma once

#include <QString>

class Data_match;

// Where a tap on a match leads that a list shows as "home 2 : 1 away".
namespace MatchLinks {

enum Part { HOME, RESULT, AWAY };

// Leads from a part of the match. A club is visited. A result leads to the report, in the own schedule or else in that
// of the hosts; before there is one it leads nowhere.
void open(const Data_match& match, Part part);
// Leads from the part of the match that lies so far from the middle of the result.
void openAt(const Data_match& match, double x, double nResultWidth);
// Visits the club, unless it is the player's own, or none.
void visit(qint64 nClubId, const QString& sClubDb);
// Leads to where the player sets up a one-on-one against that club.
void challenge(qint64 nClubId, const QString& sClubDb, const QString& sClubName);

} // namespace MatchLinks
