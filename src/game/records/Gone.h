#pragma once

#include <QString>

// What the player reads in place of the name of somebody who is gone. Rows go on to name a deleted club or manager by
// his id, but have no name for him any more. An id of 0 stands for nobody, who has none either.
namespace Gone {

// Fills in the name of a club, if it is missing.
void completeClub(qint64 nId, QString& sName);
// Does so for a match, which has a short and a full name. If only one is missing, the other takes its place.
void completeClub(qint64 nId, QString& sName, QString& sFullName);
void completeManager(qint64 nId, QString& sAlias);

} // namespace Gone
