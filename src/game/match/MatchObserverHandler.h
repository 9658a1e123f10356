#pragma once

#include "game/match/MatchObserver.h"

#include <map>

class GameNotificationEventMatch;

// Keeps an observer for each match that is followed, until the session ends. An observer runs the match's clock, and
// fetches its events as long as somebody shows them. One match is the global one: the player's own that runs or comes
// next. Its events are always fetched. An ObserverMessage tells when another match becomes the global one.
class MatchObserverHandler : public EventDispatcher {
public:
    // Makes the handler at the first call. From then on it gives an observer to every match of which the news tell.
    static MatchObserverHandler* getInstance();

    // Returns the observer of a match; nullptr if nobody follows the match. The id 0 stands for the global one.
    static MatchObserver* getObserver(qint64 nMatchID);
    // Returns the observer of this match, whose clock runs from now on. It is made if nobody follows the match yet.
    static MatchObserver* follow(const Ref<Data_match>& match);
    // Does the same for a match whose row has perhaps not come yet; then match is nullptr.
    static MatchObserver* follow(qint64 nMatchId, const Ref<Data_match>& match);
    static MatchObserver* gObserver() { return getInstance()->_global; }
    // Reads the commentary of all matches anew, after the player has chosen another language.
    void readAllAgain();

protected:
    void constructed() override;

private:
    void onMatch(const GameNotificationEventMatch& event);
    // Called when the result of the global match is settled, a minute after its end.
    void onFinalized();
    // Called when the global match has got another kick-off time, or has none any more.
    void onPutOff();
    // Looks among all other matches for one that is more urgent than the global one.
    void offerOthers();

    MatchObserver* observe(qint64 nMatchId, const Ref<Data_match>& match);
    MatchObserver* observeWithoutId(const Ref<Data_match>& match);
    // Makes the observer's match the global one if it is the player's own and more urgent than the present one.
    void offer(const Ref<MatchObserver>& observer);
    bool isMoreUrgent(const MatchObserver& observer) const;
    void setGlobal(const Ref<MatchObserver>& observer);
    void endGlobal();
    void dropAll();

    // The observers by the ids of their matches. Matches without an id share the one under 0.
    std::map<qint64, Ref<MatchObserver>> _observers;
    Ref<MatchObserver> _global;
};
