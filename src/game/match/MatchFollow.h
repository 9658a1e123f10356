#pragma once

#include "runtime/base/Event.h"

#include <initializer_list>

class MatchObserver;

// Listens to one match at a time, to its clock and to what happens in it. As long as somebody
// listens to the latter, the match's events are fetched. When the session ends it lets go.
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
    // Leaves the match before it; nullptr does only that. What the new one tells during this call reaches no listener:
    // show afterwards how the match stands.
    void observer(const Ref<MatchObserver>& observer);

private:
    struct Wish {
        QString sType;
        Listener listener;
        bool bPlay;
    };
    void onClose();
    bool wantsPlay() const;

    std::vector<Wish> _wishes;
    Ref<MatchObserver> _observer;
};
