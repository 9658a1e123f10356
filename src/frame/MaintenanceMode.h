#pragma once

#include "core/remoteservice/PendingRead.h"

class AMFPHPRequest;
class GUIScreen;

// Covers the game while the server is closed, asks once a minute whether it has opened again, and then repeats the
// calls that were interrupted.
class MaintenanceMode : public Object {
public:
    // Calls `ended` each time that the server has opened again.
    explicit MaintenanceMode(const Callback<>& ended) : _ended(ended) {}

    bool isOn() const { return _screen != nullptr; }
    // Covers the game, and keeps the call to repeat it later. Called for each call that the server did not take.
    void enter(AMFPHPRequest* interrupted);
    // Goes on asking the server. Called after a logout, which ends all timers.
    void keepAsking();

private:
    void ping();
    void onAnswer();

    Callback<> _ended;
    // What covers the game; nullptr while the server is open.
    Ref<GUIScreen> _screen;
    PendingRead _ping;
    QList<Ref<AMFPHPRequest>> _interrupted;
};
