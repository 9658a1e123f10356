#include "game/gateway/OpponentGateway.h"

#include "core/remoteservice/Remote.h"
#include "game/records/DataClub.h"
#include "game/rules/Rules.h"

namespace {

Value columnsOf(qint64 nClub, const QString& sDatabase)
{
    return Value::record({{u"club_id"_s, nClub}, {u"club_db"_s, sDatabase}});
}

} // namespace

Ref<RPCRequest> OpponentGateway::visit(qint64 nClub, const QString& sDatabase)
{
    return Remote::getData(u"foreignClub"_s, columnsOf(nClub, sDatabase));
}

Ref<RPCRequest> OpponentGateway::club(qint64 nClub, const QString& sDatabase)
{
    return Remote::getElement(sDatabase == Rules::TOPTEAM_CCODE ? Data_licenced_club::DATA_ID : Data_club::DATA_ID,
                              nClub, sDatabase);
}

Ref<RPCRequest> OpponentGateway::trophies(qint64 nClub, const QString& sDatabase)
{
    return Remote::getData(u"trophyItems"_s, columnsOf(nClub, sDatabase));
}

Ref<RPCRequest> OpponentGateway::statistics(qint64 nClub, const QString& sDatabase)
{
    return Remote::getElements(Data_stats_club::DATA_ID, sDatabase, Value::record({{u"club_id"_s, nClub}}));
}

Ref<RPCRequest> OpponentGateway::search(const QString& sPart, Named named)
{
    constexpr int Limit = 25;
    static constexpr Literal Types[] = {u"club", u"account", u"all"};
    return Remote::getData(u"clubSearch"_s,
                           Value::record({{u"name"_s, sPart}, {u"type"_s, Types[int(named)]}, {u"limit"_s, Limit}}));
}
