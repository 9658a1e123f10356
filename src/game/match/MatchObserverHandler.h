#pragma once

#include "game/match/MatchObserver.h"

#include <map>

class GameNotificationEventMatch;

// The matches that are followed, each by one observer, until the session ends. One of them is the global one: the
// player's own next or running match, whose events are always fetched. ObserverMessage tells which match that is.
class MatchObserverHandler : public EventDispatcher {
public:
    // Returns the one registry. From the first call on it hears of every match that the gateway tells of.
    static MatchObserverHandler* getInstance();

    // Returns the observer of a match; id 0 without a row means the global one. Returns nullptr if nobody follows the
    // match yet and bCreate is off.
    static MatchObserver* getObserver(qint64 nMatchID, const Ref<Data_match>& dataMatch = nullptr, bool bCreate = false,
                                      bool bInit = false, bool bGetMatchData = false);
    // Returns the observer of this match, whose clock runs from now on. It is made if nobody follows the match yet.
    static MatchObserver* follow(const Ref<Data_match>& match);
    static MatchObserver* gObserver() { return getInstance()->_global; }
    // Has the commentary of all matches told anew, in the player's language of now.
    void readAllAgain();

protected:
    void constructed() override;

private:
    void onMatch(const GameNotificationEventMatch& event);
    void onFinalized();
    void onPutOff();
    void offerOthers();

    MatchObserver* find(qint64 nMatchID, Ref<Data_match> dataMatch, bool bCreate, bool bInit, bool bGetMatchData);
    MatchObserver* nameless(const Ref<Data_match>& dataMatch);
    // Makes the observer's match the global one if it is the player's own and more urgent than the present one.
    void offer(const Ref<MatchObserver>& observer);
    bool isMoreUrgent(const MatchObserver& observer) const;
    void setGlobal(const Ref<MatchObserver>& observer);
    void endGlobal();
    void dropAll();

    std::map<qint64, Ref<MatchObserver>> _observers;
    Ref<MatchObserver> _global;
};
