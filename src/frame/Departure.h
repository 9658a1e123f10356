#pragma once

#include "runtime/base/Event.h"
#include "runtime/time/Clock.h"

class DecisionEvent;
class GUIPopUp;
class Node;

// Lets the player leave the client once all that he has ordered is answered. That takes a moment, or a few seconds over
// a slow connection. If the answer to an order is lost, he reads first what became of it. If there is none in time, he
// decides whether he leaves all the same.
//
// A player who only goes home may never come back either, since the phone may end the client there. So then, too, no
// order waits for long for the answer to an earlier one.
class Departure : public Object {
public:
    // Whether the player leaves as soon as nothing holds the client up any more.
    bool isLeaving() const { return _next.isActive(); }

protected:
    void constructed() override;

private:
    void onHome();
    void sendRestSoon();
    void onPatienceOver();
    void onLeave(const Event& event);
    // Ends the client if nothing holds it up any more, and looks again later otherwise.
    void goOn();
    bool isAnythingOpen() const;
    void ask();
    bool isAsking() const;
    void onDecided(const DecisionEvent& event);
    void stay();
    void uncover();

    // Runs in the background while an order is open.
    Timer _rest;
    // Runs while the player is leaving.
    Timer _next;
    double _nBegin = 0;
    // The popup that was in front by then. He has seen it.
    Weak<const Node> _popupBefore;
    // Whether the veil over the game is this one's, and not that of somebody who waits for an answer himself.
    bool _bCovers = false;
    // Whether the system has closed the client in the background, where the player can't be asked.
    bool _bIsUnseen = false;
    // Asks whether he leaves although something is not answered.
    Ref<GUIPopUp> _question;
};
