#pragma once

#include "core/remoteservice/Order.h"

class Data_account_setting_pushnotification;

// The calls for the messages that the phone shows while the player looks elsewhere.
namespace PushGateway {

// A token is the phone's address for them.
Ref<RPCRequest> registerDevice(const QString& sToken);
Ref<RPCRequest> unregisterDevice(const QString& sToken);

// The messages that the gateway holds back: a row with a filter for each group.
using Filters = Data_account_setting_pushnotification;
using Filter = bool Filters::*;
QString nameOf(Filter filter);

// The name under which a NewAnswer hears of changes.
constexpr Literal FILTERS = u"accountSettingPushNotification";
Ref<RPCRequest> filters();
// Leaves the other filters of the row as they are.
Order setFilters(const Filters& row, const QList<Filter>& filters, bool bHoldBack);
Order holdAllBack(const Filters& row);
Order letAllThrough(const Filters& row);

} // namespace PushGateway
