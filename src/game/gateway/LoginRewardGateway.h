#pragma once

#include "core/remoteservice/Order.h"

class Data_login_marathon_preset;

// The calls of the rewards for those who come back. There is a daily one, and the login marathon with a reward for each
// of its days. A day is named by its login_marathon_item_id.
namespace LoginRewardGateway {

// Hand it to NewAnswer::listen() to be called when the marathon has changed.
inline constexpr Literal MARATHON = u"loginMarathonItems";

// Asks for the marathon: rows of login_marathon_preset and login_marathon_item.
Ref<RPCRequest> marathon();

Order collectDaily();
Order collectDay(qint64 nDay);
// Buys the reward of a day that the player has missed, for stars.
Order buyDay(qint64 nDay);
// Ends the marathon, when the player leaves it for good.
Order endMarathon(const Data_login_marathon_preset& marathon);

} // namespace LoginRewardGateway
