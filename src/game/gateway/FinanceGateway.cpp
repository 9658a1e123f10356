#include "game/gateway/FinanceGateway.h"

#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "game/gateway/ClubParameters.h"
#include "game/records/DataClub.h"
#include "game/records/DataFinance.h"
#include "game/stores/DataStorage.h"

// Asks for the newest rows of a table. sDescending is "DESC" or "desc": the gateway is asked in capitals for some
// tables, and in small letters for others.
static Ref<RPCRequest> newest(const Literal& sTable, int nMost, const QString& sColumn, const QString& sDescending)
{
    return readAnew(rowsOf(*DataStorage::dataClub(), sTable, nMost, sColumn, sDescending));
}

Ref<RPCRequest> FinanceGateway::days(int nMost)
{
    return newest(Data_income_daily::DATA_ID, nMost, u"stamp"_s, u"DESC"_s);
}

Ref<RPCRequest> FinanceGateway::weeks(int nMost) { return newest(Data_income::DATA_ID, nMost, u"stamp"_s, u"DESC"_s); }

Ref<RPCRequest> FinanceGateway::bookings(int nMost)
{
    return newest(Data_income_cashbook::DATA_ID, nMost, u"income_cashbook_id"_s, u"desc"_s);
}

Ref<RPCRequest> FinanceGateway::seasons()
{
    return readAnew(
        Remote::getData(u"incomeSeasons"_s, Value::record({{u"clubId"_s, DataStorage::dataClub()->club_id}})));
}
