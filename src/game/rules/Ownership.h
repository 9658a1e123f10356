#pragma once

#include <QString>

// Tells whether a club is the player's. Like those of all records, ids are unique only within their database.
bool isOwnClub(qint64 id, const QString& database);
