#pragma once

#include "core/remoteservice/Order.h"

// What the client asks and tells the gateway by itself, whatever the game.
namespace ClientCalls {

// Asks for the news, and for nothing else.
Ref<RPCRequest> tick();
// Reports an error in the client, and where the player was. Nobody waits for the answer: the caller only has to
// execute() the call.
Ref<RPCRequest> reportError(const QString& sMessage, const QString& sCallChain, const QString& sView,
                            const QString& sScreen);
Order saveSetting(qint64 nAccount, const QString& sKey, const Value& oValue);

} // namespace ClientCalls
