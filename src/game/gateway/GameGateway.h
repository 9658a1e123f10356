#pragma once

#include "core/remoteservice/Order.h"

// The calls by which the client finds the game, enters it and leaves it.
namespace GameGateway {

// Without a login

// Asks where the game is. The answer is a v_config_gateway.
Ref<RPCRequest> address();
// Asks how the game stands and what a client needs before the login, as v_config_info.
Ref<RPCRequest> info();
// Asks like info(), but always the gateway: no kept answer counts, and no equal question that still hangs. So does
// ping().
Ref<RPCRequest> infoAnew();
// Asks whether a closed server takes calls again.
Ref<RPCRequest> ping();
bool isPing(const RPCRequest& request);

// Logs the player in. The answer brings all that is his.
Ref<RPCRequest> enter();

// Logs the player out. Nobody waits for the answers to this and the next call: execute() them. A hard logout ends the
// saved login, too.
Ref<RPCRequest> logout(bool bHard);
Ref<RPCRequest> reportScreen(const QString& sView, const QString& sScreen);

// Asks for something that only the developers' server does.
Order cheat(const QString& sCode, const QString& sValue, const QString& sValue2);

} // namespace GameGateway
