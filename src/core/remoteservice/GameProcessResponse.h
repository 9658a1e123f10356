#pragma once

#include "core/remoteservice/ProcessResponse.h"

class AMFPHPRequest;

// Works through an answer of the game gateway: the login token, the rows, whoever waits for them, the news for all of the
// client, the server's orders and its clock.
class GameProcessResponse : public ProcessResponse {
public:
    void rpcRequest(AMFPHPRequest* value) { _rpcRequest = value; }

    void onResult(const Value& answer) override;

    // The server knows no session for the call.
    static bool isRefusedSession(const Value& answer);

private:
    void process(const Value& answer);
    void applyToken(const Value& meta) const;
    void deliver(const Value& answer);
    bool isAskedAgain();
    Ref<DataVect> parse(const Value& answer) const;

    Weak<AMFPHPRequest> _rpcRequest;
    // The latest answer said that the session has ended, and the call was sent once more.
    bool _isRepeated = false;
    // How many answers in a row a save has overtaken.
    int _overtaken = 0;
};
