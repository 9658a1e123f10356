#pragma once

#include "core/remoteservice/Order.h"

// The calls by which the client finds the game, enters it and leaves it.
namespace GameGateway {

// The next three need no login. They never take an answer that was kept, and never wait for an equal question that is
// still under way: the game may have moved meanwhile.

// Asks where the game is. The answer is a v_config_gateway.
Ref<RPCRequest> address();
// Asks whether the game is open, and for what a client needs before the login: a v_config_info.
Ref<RPCRequest> info();
// Asks whether a closed server takes calls again.
Ref<RPCRequest> ping();
bool isPing(const RPCRequest& request);

// Logs the player in. The answer brings all that is his.
Ref<RPCRequest> enter();

// Nobody waits for the answers to the next two calls: execute() them.

// Logs the player out. A hard logout also ends the login that his phone has saved.
Ref<RPCRequest> logout(bool bHard);
// Tells the gateway which screen the player has opened.
Ref<RPCRequest> reportScreen(const QString& sView, const QString& sScreen);

// Asks for something that only the developers' server does.
Order cheat(const QString& sCode, const QString& sValue, const QString& sValue2);

} // namespace GameGateway
