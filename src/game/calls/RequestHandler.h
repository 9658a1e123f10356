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
    void resetFailedTicks() override;
    void lineIsBack() override;
    void forget() override;

private:
    // The number of lost ticks in a row that go unnoticed before the player is asked.
    static constexpr int CONNECTION_LOST_TRESH = 3;

    void askDeveloper(const AMFPHPRequest* rpcRequest);
    // Tries the line again and again, so that the popup closes when it is back, also if the player only looks at it.
    void tryLine();
    void onDecision(bool bRetry);
    void onConnectionAgain();
    void onErrorClosed();
    // Sends the calls again for which isMeant() is true. The callers of all others hear of a failure.
    void repeat(const std::function<bool(const AMFPHPRequest*)>& isMeant);

    QList<Ref<AMFPHPRequest>> _vectFailedRequests;
    bool _bIsWaiting = false;
    int _nFailedTicks = 0;
    Timer _pause;
    PendingRead _trying;
};
