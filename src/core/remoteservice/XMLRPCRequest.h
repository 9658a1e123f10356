#pragma once

#include "core/remoteservice/RPCRequest.h"

struct HttpAnswer;

// A call to the ad server, which answers with at most one banner. When a call to the gateway is lost, the player may be
// asked whether to send it again. For a banner he never is: its listeners hear of the failure at once.
class XMLRPCRequest : public RPCRequest {
public:
    XMLRPCRequest(const QString& sCommand, const QList<Value>& aArguments);

protected:
    void send() override;

private:
    void onDone(const HttpAnswer& answer);
    void onFailure();
};
