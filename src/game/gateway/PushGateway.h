#pragma once

#include "core/remoteservice/Order.h"

class Data_account_setting_pushnotification;

// The calls for the messages that the phone shows while the player looks elsewhere.
namespace PushGateway {

// Registers the phone for messages. The token is its address for them.
Ref<RPCRequest> registerDevice(const QString& sToken);
Ref<RPCRequest> unregisterDevice(const QString& sToken);

// Says which groups of messages the gateway holds back: a row with a filter for each group.
using Filters = Data_account_setting_pushnotification;
// A column of Filters: the filter of one group.
using Filter = bool Filters::*;
// Returns the name of the filter's column.
QString nameOf(Filter filter);

// Hand it to NewAnswer::listen() to be called when the filters have changed.
constexpr Literal FILTERS = u"accountSettingPushNotification";
Ref<RPCRequest> filters();
// Sets some of the filters, and leaves the others of the row as they are.
Order setFilters(const Filters& row, const QList<Filter>& filters, bool bHoldBack);
Order holdAllBack(const Filters& row);
Order letAllThrough(const Filters& row);

} // namespace PushGateway
