#pragma once

#include "runtime/base/Event.h"

#include <initializer_list>

class MatchObserver;

// Listens to one match at a time, to its clock and to what happens in it. As long as somebody listens to what happens,
// the match's events are fetched. It lets go of the match when the session ends.
//
//     _follow->onClock({MatchTimeStateEvent::END}, {this, &GUIScoreBoard::onEnd});
//     _follow->onPlay({MatchEventParserEvent::KEY_EVENT_GOAL}, {this, &GUIScoreBoard::onGoal});
//     _follow->observer(MatchObserverHandler::follow(match));
class MatchFollow : public Object {
public:
    ~MatchFollow() override;

    // Sets who listens to the clock. This and the next call must come before the first match.
    void onClock(std::initializer_list<Literal> types, const Listener& listener);
    void onPlay(std::initializer_list<Literal> types, const Listener& listener);

    const Ref<MatchObserver>& observer() const { return _observer; }
    // Follows this match, and leaves the one before. With nullptr it only leaves. The listeners hear nothing of what
    // has happened before, so show after this call how the match stands.
    void observer(const Ref<MatchObserver>& observer);

private:
    struct Wish {
        QString sType;
        Listener listener;
        // Whether the listener wants to hear what happens in the match. If not, he listens to its clock.
        bool bPlay;
    };
    void onClose();
    bool wantsPlay() const;

    std::vector<Wish> _wishes;
    Ref<MatchObserver> _observer;
};
