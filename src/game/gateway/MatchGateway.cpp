/*
 * Builds the requests for matches, their reports, club schedules, the live ticker and its
 * bookings. Single rows are fetched by their id, while the lists of a club's season share one
 * context and differ by their action. Questions about the own club read it from DataStorage, so it
 * must be loaded first. Booking and cancelling both carry a trace that asks bookings() and tells
 * by its rows whether the order was done.
 */
#include "game/gateway/MatchGateway.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/stores/DataStorage.h"

namespace {

Ref<RPCRequest> matches(const Value& oParams) { return Remote::getData(u"matches"_s, oParams); }

} // namespace

Ref<RPCRequest> MatchGateway::match(qint64 nMatch) { return Remote::getElement(Data_match::DATA_ID, nMatch); }

Ref<RPCRequest> MatchGateway::report(qint64 nMatch) { return Remote::getElement(Data_v_match_report::DATA_ID, nMatch); }

void MatchGateway::forgetReports()
{
    // Only the record's DATA_ID is given and no match id, so this covers the reports of all
    // matches. The call type has to stay the one that report() uses.
    RemoteServiceCache::getInstance()->deleteCall(RemoteService::GET_ELEMENT, {Data_v_match_report::DATA_ID});
}

Ref<RPCRequest> MatchGateway::ownSeason()
{
    return matches(Value::record({{u"action"_s, u"seasonScopeUser"}, {u"clubId"_s, DataStorage::dataClub()->club_id}}));
}

Ref<RPCRequest> MatchGateway::seasonOf(qint64 nClub)
{
    return matches(Value::record({{u"action"_s, u"seasonScopeOpponent"}, {u"clubId"_s, nClub}}));
}

Ref<RPCRequest> MatchGateway::lastOf(qint64 nClub, const QString& sMatchType)
{
    return matches(
        Value::record({{u"clubId"_s, nClub}, {u"matchType"_s, sMatchType}, {u"action"_s, u"getPastMatches"}}));
}

Ref<RPCRequest> MatchGateway::lastHomeMatches(const QString& sMatchType, int nCount)
{
    const Data_club& club = *DataStorage::dataClub();
    const Value columns = Value::record({{u"club_1_id"_s, club.club_id},
                                         {u"club_1_db"_s, club.club_db},
                                         {u"played"_s, 1},
                                         {u"match_type"_s, sMatchType}});
    // The descending order matters together with nCount: the limit then keeps the newest matches
    // and not the oldest.
    return Remote::getElements(Data_match::DATA_ID, Remote::AnyCountry, columns, Remote::FirstRow, nCount,
                               u"gmt_time"_s, u"DESC"_s);
}

Ref<RPCRequest> MatchGateway::schedule(qint64 nClub, const QString& sDatabase, qint64 nSeason,
                                       const QStringList& matchTypes, const SchedulePage& page)
{
    Value params = Value::record({{u"action"_s, u"schedule"},
                                  {u"clubId"_s, nClub},
                                  {u"clubDb"_s, sDatabase},
                                  {u"season"_s, nSeason},
                                  {u"matchType"_s, Value::list(QList<Value>(matchTypes.begin(), matchTypes.end()))}});
    // The place decides which parameters go out. Now sends no time at all, and nStamp is ignored.
    // Around sends it as matchStamp. After and Before send it as threshold, with future telling
    // the direction: After with nStamp 5000 gives future true and threshold 5000.
    if (page.place == SchedulePage::Around) {
        params.set(u"matchStamp"_s, page.nStamp);
    } else if (page.place != SchedulePage::Now) {
        params.set(u"future"_s, page.place == SchedulePage::After);
        params.set(u"threshold"_s, page.nStamp);
    }
    return matches(params);
}

Ref<RPCRequest> MatchGateway::liveMatch(qint64 nMatch)
{
    return Remote::getElement(Data_v_liveticker_match::DATA_ID, nMatch);
}

Ref<RPCRequest> MatchGateway::events(qint64 nMatch, qint64 nFrom, qint64 nLastCall)
{
    return Remote::getData(u"ticker"_s, Value::record({{u"action"_s, u"get_matchevents"},
                                                       {u"match_id"_s, nMatch},
                                                       {u"from"_s, nFrom},
                                                       {u"lastCall"_s, nLastCall}}));
}

Ref<RPCRequest> MatchGateway::liveTable(const QString& sMatchType)
{
    return Remote::getData(u"liveTable"_s, Value::record({{u"type"_s, sMatchType}}));
}

Ref<RPCRequest> MatchGateway::bookings()
{
    return Remote::getData(u"ticker"_s, Value::record({{u"action"_s, u"get_booked"}}));
}

Order MatchGateway::book(qint64 nMatch)
{
    // The same columns create the row and find it again in the trace, so both must name the match
    // alike. The new booking has no id yet, hence NoRow below.
    const Value columns = Value::record({{u"match_id"_s, nMatch}});
    const auto isBooked = [=](const DataVect& rows) {
        return rows.getElementByProps(Data_booked_match::DATA_ID, columns) != nullptr;
    };
    return {Remote::setElement(Data_booked_match::DATA_ID, Remote::NoRow, u"create"_s, columns),
            {bookings(), isBooked}};
}

Order MatchGateway::cancelBooking(qint64 nBooking)
{
    // nBooking is the booking's own id, not the match's. The order counts as done once no row has
    // that id, which also holds if the booking was gone before.
    return {Remote::setElement(Data_booked_match::DATA_ID, nBooking, u"delete"_s),
            {bookings(), [=](const DataVect& rows) { return !rows.getElementById<Data_booked_match>(nBooking); }}};
}
