#pragma once

#include "runtime/base/Event.h"
#include "runtime/time/Clock.h"

class DecisionEvent;
class GUIPopUp;

// Lets the player leave the client once all that he has ordered has gone. That takes a moment, or a few seconds over a
// slow connection. If something can't leave, he decides whether he leaves all the same.
class Departure : public Object {
protected:
    void constructed() override;

private:
    void onLeave(const Event& event);
    // Ends the client if nothing holds it up any more, and looks again later otherwise.
    void goOn();
    void ask();
    bool isAsking() const;
    void onDecided(const DecisionEvent& event);
    void stay();

    // Runs while the player is leaving.
    Timer _next;
    double _nBegin = 0;
    // Whether the system has closed the client in the background, where the player can't be asked.
    bool _bIsUnseen = false;
    // Whether all had left at the last look.
    bool _bHasAllLeft = false;
    // Asks whether he leaves although something can't.
    Ref<GUIPopUp> _question;
};
