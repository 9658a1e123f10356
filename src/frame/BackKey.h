#pragma once

#include "runtime/base/Event.h"

class DecisionEvent;
class Departure;

// The phone's Back key: closes what lies in front, then leads back a step or a screen, and in the end asks whether to
// leave the game.
class BackKey : public Object {
public:
    explicit BackKey(const Ref<Departure>& departure);

protected:
    void constructed() override;

private:
    void onPressed();
    void askToLeave();
    void onDecided(const DecisionEvent& event);

    const Ref<Departure> _departure;
};
