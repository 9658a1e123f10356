#pragma once

#include <QString>

class Data;

// Whose a club is, and which records are one: ids are unique only within their type and database.

bool isOwnClub(qint64 id, const QString& database);
bool sameRecord(const Data* a, const Data* b);
