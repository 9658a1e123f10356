#pragma once

#include "runtime/base/Event.h"

#include <initializer_list>

class MatchObserver;

// Listens to one match at a time, to its clock and to what happens in it. When the session ends it lets go.
//
//     _follow->onClock({MatchTimeStateEvent::END}, {this, &GUIScoreBoard::onEnd});
//     _follow->onPlay({MatchEventParserEvent::KEY_EVENT_GOAL}, {this, &GUIScoreBoard::onGoal});
//     _follow->observer(MatchObserverHandler::getObserver(match->match_id, match, true, true));
class MatchFollow : public Object {
public:
    // Before the first match.
    void onClock(std::initializer_list<Literal> types, const Listener& listener);
    void onPlay(std::initializer_list<Literal> types, const Listener& listener);

    const Ref<MatchObserver>& observer() const { return _observer; }
    // Leaves the match before it. None: only that.
    void observer(const Ref<MatchObserver>& observer);

private:
    struct Wish {
        QString sType;
        Listener listener;
        bool bPlay;
    };
    void onClose();

    std::vector<Wish> _wishes;
    Ref<MatchObserver> _observer;
};
