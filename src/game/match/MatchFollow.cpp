/*
 * Hands a fixed list of wishes from the match that is left to the next one, and counts there as
 * one follower of the events, however many play wishes there are.
 */
#include "game/match/MatchFollow.h"

#include "game/match/MatchEventParser.h"
#include "game/match/MatchObserver.h"

MatchFollow::~MatchFollow()
{
    // The match counts its followers, so the start made in observer() is given back here, or its
    // count would stay too high.
    if (_observer && wantsPlay())
        _observer->stopMatchEventFlow();
}

void MatchFollow::onClock(std::initializer_list<Literal> types, const Listener& listener)
{
    for (const Literal& sType : types)
        _wishes.push_back({.sType = sType, .listener = listener, .bPlay = false});
}

void MatchFollow::onPlay(std::initializer_list<Literal> types, const Listener& listener)
{
    for (const Literal& sType : types)
        _wishes.push_back({.sType = sType, .listener = listener, .bPlay = true});
}

bool MatchFollow::wantsPlay() const { return std::ranges::any_of(_wishes, &Wish::bPlay); }

void MatchFollow::observer(const Ref<MatchObserver>& observer)
{
    const auto sourceOf = [](const Ref<MatchObserver>& match, const Wish& wish) -> EventDispatcher* {
        return wish.bPlay ? static_cast<EventDispatcher*>(match->parser()) : match.get();
    };
    const Ref<MatchObserver> before = std::exchange(_observer, observer);
    // The same match given again is left and joined anew: if nobody else follows its events, its
    // count goes 1, 0, 1.
    if (before) {
        for (const Wish& wish : _wishes)
            sourceOf(before, wish)->removeEventListener(wish.sType, wish.listener);
        before->removeEventListener(MatchObserver::CLOSE_EVENT, {this, &MatchFollow::onClose});
        if (wantsPlay())
            before->stopMatchEventFlow();
    }
    if (observer) {
        if (wantsPlay())
            observer->startMatchEventFlow();
        for (const Wish& wish : _wishes)
            sourceOf(observer, wish)->addEventListener(wish.sType, wish.listener);
        observer->addEventListener(MatchObserver::CLOSE_EVENT, {this, &MatchFollow::onClose});
    }
}

// The match tells of its end before it destroys its parser, so the listeners can still be removed
// from both.
void MatchFollow::onClose() { observer(nullptr); }
