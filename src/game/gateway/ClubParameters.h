#pragma once

#include "core/remoteservice/RPCRequest.h"

class Data_club;

// What several calls say of a club in the same way.

// Adds the own club to the parameters of a call, as "club_id" and "club_db".
Value withOwnClub(Value oParams = Value::record());

// Asks for a club's rows in a table, which lie in the database of its country; without nMost for all of them.
Ref<RPCRequest> rowsOf(const Data_club& club, const QString& sTable, int nMost = 0, const QString& sOrderBy = {},
                       const QString& sDirection = {});
