#pragma once

#include "core/remoteservice/RPCRequest.h"

class RemotingConnection;

// A call to the game gateway. Whatever happens to it on its way, no listener hears of it before the gateway has answered:
// others ask the player and execute it again.
class AMFPHPRequest : public RPCRequest {
public:
    AMFPHPRequest(const Ref<RemotingConnection>& connection, const QString& sCommand, const QList<Value>& aArguments);

    // Nothing happens while somebody listens or the request cache keeps the request, and while it is under way it is first
    // answered.
    void destroy() override;
    void bReleasedForDestroy(bool value) { _bReleasedForDestroy = value; }
    bool bIsDestroyed() const { return !_connection; }
    // The player has logged out since it was sent.
    bool isOfEndedSession() const;

    // For the request queue: sends it now.
    void call();
    // Lets others take care of the call, which got no answer.
    void giveUp(bool bNoInternet);

    // No answer will come: its listeners hear of a failure.
    void abandon();

protected:
    void send() override;

private:
    void onResult(const Value& answer);
    void onFault();
    void onFailure(int call, const QString& description);
    void finish();
    void checkPendingDestroy();

    Ref<RemotingConnection> _connection;
    bool _bReleasedForDestroy = true;
    // Executed, and not answered yet; it may have failed meanwhile.
    bool _isInProgress = false;
    bool _isDestroyCalled = false;
    // How often it was sent.
    int _calls = 0;
    // The session in which it was sent.
    int _session = 0;
};
