#include "game/gateway/PushGateway.h"

#include "core/remoteservice/Remote.h"
#include "game/records/DataClub.h"

namespace {

using PushGateway::Filters;

constexpr std::pair<PushGateway::Filter, Literal> Names[] = {
    {&Filters::filter_group_general, u"filter_group_general"},
    {&Filters::filter_group_club, u"filter_group_club"},
    {&Filters::filter_group_player, u"filter_group_player"},
    {&Filters::filter_group_challenge, u"filter_group_challenge"},
    {&Filters::filter_group_matchschedule, u"filter_group_matchschedule"},
    {&Filters::filter_group_matchevent, u"filter_group_matchevent"},
};

Ref<RPCRequest> tokenCall(const QString& sAction, const QString& sToken)
{
    constexpr int Android = 2;
    return Remote::processData(u"mobilePushNotification"_s, sAction,
                               Value::record({{u"device_token"_s, sToken}, {u"platform"_s, Android}}));
}

Order change(const Filters& row, const QString& sAction, const Value& oValues = {})
{
    return {Remote::setElement(Filters::DATA_ID, row.id(), sAction, oValues), Trace::sendAgain()};
}

} // namespace

Ref<RPCRequest> PushGateway::registerDevice(const QString& sToken) { return tokenCall(u"register_device"_s, sToken); }

Ref<RPCRequest> PushGateway::unregisterDevice(const QString& sToken)
{
    return tokenCall(u"unregister_device"_s, sToken);
}

QString PushGateway::nameOf(Filter filter)
{
    return std::ranges::find(Names, filter, &std::pair<Filter, Literal>::first)->second;
}

Ref<RPCRequest> PushGateway::filters() { return Remote::getData(FILTERS); }

Order PushGateway::setFilters(const Filters& row, const QList<Filter>& filters, bool bHoldBack)
{
    // The gateway expects a list with named members, and no record.
    Value oValues = Value::list();
    for (const Filter filter : filters)
        oValues.set(nameOf(filter), bHoldBack);
    return change(row, u"set_filter"_s, oValues);
}

Order PushGateway::holdAllBack(const Filters& row)
{
    return change(row, u"set_all"_s, Value::record({{u"value"_s, true}}));
}

Order PushGateway::letAllThrough(const Filters& row) { return change(row, u"reset"_s); }
