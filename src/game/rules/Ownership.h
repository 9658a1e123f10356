#pragma once

#include "core/datas/SameRecord.h"

#include <QString>

// Whose a club is. Like those of all records, ids are unique only within their database.
bool isOwnClub(qint64 id, const QString& database);
