#pragma once

#include "core/remoteservice/RPCRequest.h"

struct HttpAnswer;

// A call to the ad server, which answers with at most one banner. Nobody asks the player about a banner that does not
// come: its listeners hear of every failure.
class XMLRPCRequest : public RPCRequest {
public:
    XMLRPCRequest(const QString& sCommand, const QList<Value>& aArguments);

protected:
    void send() override;

private:
    void onDone(const HttpAnswer& answer);
    void onFailure();
};
