#pragma once

#include <QString>

class Data_match;

// Leads the player from a match in a list to its clubs or its report. The list shows the match as "home 2 : 1 away".
namespace MatchLinks {

enum Part { HOME, RESULT, AWAY };

// Leads from a part of the match. The name of a club leads to the club. The result leads to the match's report in the
// player's own schedule, or in that of the hosts if he did not play. Before there is a result it leads nowhere.
void open(const Data_match& match, Part part);
// Leads from the part of the match on which the player has tapped. x counts from the middle of the result.
void openAt(const Data_match& match, double x, double nResultWidth);
// Visits the club, unless it is the player's own, or none.
void visit(qint64 nClubId, const QString& sClubDb);
// Leads to where the player sets up a one-on-one against that club.
void challenge(qint64 nClubId, const QString& sClubDb, const QString& sClubName);

} // namespace MatchLinks
