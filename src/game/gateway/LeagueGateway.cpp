#include "game/gateway/LeagueGateway.h"

#include "core/config/WireNames.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "game/gateway/LeagueId.h"
#include "game/records/DataClub.h"
#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"
#include "game/records/DataNews.h"
#include "game/records/DataPlayer.h"
#include "game/stores/DataStorage.h"

namespace {

// Returns the columns that name a league, and one more.
Value columnsWith(const LeagueId& league, const QString& sColumn, const Value& value)
{
    Value columns = league.columns();
    columns.set(sColumn, value);
    return columns;
}

Value textsOf(const QString& sHeader, const QString& sBody)
{
    return Value::record({{u"header"_s, sHeader}, {u"body"_s, sBody}});
}

} // namespace

Ref<RPCRequest> LeagueGateway::clubs(const LeagueId& league)
{
    return Remote::getData(u"getLeague"_s, league.columns());
}

Ref<RPCRequest> LeagueGateway::matches(const LeagueId& league)
{
    return Remote::getElements(Data_match::DATA_ID, league.sCcode, columnsWith(league, u"match_type"_s, u"league"),
                               Remote::FirstRow, Remote::AllRows, u"gmt_time"_s, u"ASC"_s);
}

Ref<RPCRequest> LeagueGateway::bestScorers(const LeagueId& league)
{
    return Remote::getElements(Data_best_scorer::DATA_ID, league.sCcode, league.columns());
}

Ref<RPCRequest> LeagueGateway::playOffs(const LeagueId& league, bool bUp)
{
    return Remote::getData(wire::LEAGUE_RELEGATION, columnsWith(league, u"up"_s, bUp ? 1 : 0));
}

Ref<RPCRequest> LeagueGateway::offers()
{
    constexpr int OnlyRow = 1;
    return Remote::getElement(Data_v_league_allocation::DATA_ID, OnlyRow);
}

Order LeagueGateway::join(const QString& sCcode, const QString& sLcode)
{
    // Once the player has joined, his account has a status with which he may play, and there is a league. Sent again,
    // the order would be refused.
    const auto statusAndLeague = [] {
        const Data_league* league = DataStorage::dataLeague();
        return DataStorage::dataAccount()->status + QString::number(league ? league->id() : 0);
    };
    // This call has no action.
    return {Remote::processData(u"allocate"_s, u""_s, Value::record({{u"ccode"_s, sCcode}, {u"lcode"_s, sLcode}})),
            statusAndLeague};
}

Ref<RPCRequest> LeagueGateway::pressReleases(const LeagueId& league)
{
    constexpr int Limit = 50;
    return Remote::getData(PRESS_RELEASES, columnsWith(league, u"limit"_s, Limit));
}

qint64 LeagueGateway::findRelease(const DataVect& rows, const QString& sHeader, const QString& sBody, qint64 nLast)
{
    for (const Ref<Data_v_press_release>& release : rows.getElements<Data_v_press_release>())
        if (release->club_id == DataStorage::dataClub()->club_id && release->header == sHeader &&
            release->body == sBody && release->press_release_id > nLast)
            return release->press_release_id;
    return 0;
}

Order LeagueGateway::publish(const QString& sHeader, const QString& sBody, qint64 nLast)
{
    const auto isThere = [=](const DataVect& rows) { return findRelease(rows, sHeader, sBody, nLast) != 0; };
    return {Remote::setElement(Data_press_release::DATA_ID, Remote::NoRow, u"create"_s, textsOf(sHeader, sBody)),
            {pressReleases(LeagueId::own()), isThere}};
}

Order LeagueGateway::changeRelease(qint64 nRelease, const QString& sHeader, const QString& sBody)
{
    return {Remote::setElement(Data_press_release::DATA_ID, nRelease, u"edit"_s, textsOf(sHeader, sBody)),
            Trace::sendAgain()};
}

Order LeagueGateway::deleteRelease(qint64 nRelease)
{
    const auto isGone = [=](const DataVect& rows) {
        const auto releases = rows.getElements<Data_v_press_release>();
        return std::ranges::find(releases, nRelease, &Data_v_press_release::press_release_id) == releases.end();
    };
    return {Remote::setElement(Data_press_release::DATA_ID, nRelease, u"delete"_s, Value::record()),
            {pressReleases(LeagueId::own()), isGone}};
}
