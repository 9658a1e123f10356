#pragma once

#include "runtime/base/Object.h"
#include "runtime/value/Value.h"

class RPCRequest;

// The operations of the gateway. src/game/gateway/ makes the game's calls of them. Nothing is sent yet: a PendingRead
// asks, and a PendingWrite orders.
namespace Remote {

// The functions below make questions. Equal ones share a call and its answer, for as long as the gateway allows.

// Limits for getElements(): from the first row on, and without an end.
constexpr quint32 FirstRow = 0, AllRows = 0;

// The sCcode that names no country's database.
constexpr Literal AnyCountry = u"";

// Asks for the rows of a table. oForeign names columns and the values that they must have. nLimitFrom is the first row,
// nLimitOffset the number of rows. The gateway expects the last two numbers too, but the client has no use for them.
Ref<RPCRequest> getElements(const QString& sTable, const QString& sCcode, const Value& oForeign = nullptr,
                            quint32 nLimitFrom = FirstRow, quint32 nLimitOffset = AllRows, const QString& sOrderBy = {},
                            const QString& sOrderDirection = {}, quint32 nCqTTL = 0, quint32 nCqStale = 0);
Ref<RPCRequest> getElement(const QString& sTable, qint64 nId, const QString& sCcode = AnyCountry);
Ref<RPCRequest> getData(const QString& sContext, const Value& oParams = nullptr);
// Asks for something that needs no login.
Ref<RPCRequest> getInfo(const QString& sContext, const QString& sAction, const Value& oParams = Value::record());

// The functions below make orders. Arguments that are left out are not sent either.

// The id of orders that concern no row, or one that is only to be made.
constexpr qint64 NoRow = 0;
Ref<RPCRequest> setElement(const QString& sTable, qint64 nId, const QString& sAction, const Value& oValues = {});
// Lets the gateway do something. Some of these calls only answer a question, and are sent by a PendingRead. A call that
// has parameters but no action is sent with an empty one.
Ref<RPCRequest> processData(const QString& sContext, const Value& sAction = {}, const Value& oParams = {});

} // namespace Remote
