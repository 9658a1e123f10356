#pragma once

#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/PendingRead.h"
#include "runtime/time/Clock.h"

#include <functional>

// Keeps the calls that got no answer until the player says what to do about them. One popup speaks for all of them.
class RequestHandler : public Object, public FailedRequests {
public:
    static RequestHandler* getInstance();

    void addFailedRequest(AMFPHPRequest* rpcRequest, bool bNoInternet) override;
    // Called when any call came through.
    void resetFailedTicks() override;
    // Called when a tick came through.
    void connectionIsBack() override;
    // Called when the session has ended.
    void forget() override;

protected:
    void constructed() override;

private:
    // The number of lost ticks in a row that go unnoticed before the player is asked.
    static constexpr int CONNECTION_LOST_TRESH = 3;

    // Opens the popup about the lost calls, of which rpcRequest is the first.
    void askPlayer(const AMFPHPRequest* rpcRequest, bool bNoInternet);
    // Opens the popup of the developers' server, which says what was lost. onDecision() gets the answer.
    void askDeveloper(const AMFPHPRequest* rpcRequest);
    // Asks the gateway again and again, while the player reads that there is no connection. When it answers,
    // connectionIsBack() closes the popup. Before the login only the player can try again, since a tick needs a
    // session. In the background that goes on only for the sake of a save.
    void tryConnection();
    void tryConnectionSoon();
    void onDecision(bool bRetry);
    // The player has read one of the other popups, which leave him no choice. What was lost decides.
    void onNoInternetClosed();
    void onErrorClosed();
    // Sends the calls again for which isMeant() is true. The callers of all others hear of a failure.
    void repeat(const std::function<bool(const AMFPHPRequest*)>& isMeant);

    QList<Ref<AMFPHPRequest>> _vectFailedRequests;
    // Whether a popup is open that the player has to answer.
    bool _bIsWaiting = false;
    int _nFailedTicks = 0;
    // The pause between two tries of tryConnection(), its length, and the call of the last one.
    Timer _pause;
    double _nPause = 0;
    PendingRead _trying;
};
