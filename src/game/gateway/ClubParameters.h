#pragma once

#include "core/remoteservice/RPCRequest.h"

class Data_club;

// Adds the own club to the parameters of a call, as "club_id" and "club_db".
Value withOwnClub(Value oParams = Value::record());

// Makes the question for the rows that a table has of a club, in the database of its country. The answer has at most
// nMost rows; 0 means all. They are sorted by the column sOrderBy; sDirection is "asc" or "desc", in small letters or
// in capitals, as the gateway is asked for that table.
Ref<RPCRequest> rowsOf(const Data_club& club, const QString& sTable, int nMost = 0, const QString& sOrderBy = {},
                       const QString& sDirection = {});
