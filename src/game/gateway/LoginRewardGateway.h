#pragma once

#include "core/remoteservice/Order.h"

class Data_login_marathon_preset;

// The calls of the rewards for those who come back: the daily one, and the login marathon with its days, which are
// named by their login_marathon_item_id.
namespace LoginRewardGateway {

// The name by which a NewAnswer hears of the marathon.
inline constexpr Literal MARATHON = u"loginMarathonItems";

// Asks for the marathon: rows of login_marathon_preset and login_marathon_item.
Ref<RPCRequest> marathon();

Order collectDaily();
Order collectDay(qint64 nDay);
// Buys a day back that the player has missed, for stars.
Order buyDay(qint64 nDay);
Order endMarathon(const Data_login_marathon_preset& marathon);

} // namespace LoginRewardGateway
