#include "game/match/MatchObserverHandler.h"

#include "game/match/MatchLog.h"
#include "game/match/MatchTimeStateEvent.h"
#include "game/messages/ObserverMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsMatches.h"
#include "runtime/base/ResetSingles.h"
#include "runtime/base/Single.h"

MatchObserverHandler* MatchObserverHandler::getInstance() { return perLogin<MatchObserverHandler>(); }

void MatchObserverHandler::constructed()
{
    EventDispatcher::constructed();
    forgetsWithReset({this, &MatchObserverHandler::dropAll});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventMatch::TYPE,
                                                        {this, &MatchObserverHandler::onMatch});
}

void MatchObserverHandler::onMatch(const GameNotificationEventMatch& event) { follow(event.dataMatch()); }

MatchObserver* MatchObserverHandler::getObserver(qint64 nMatchID)
{
    if (nMatchID == 0)
        return gObserver();
    return getInstance()->_observers.contains(nMatchID) ? follow(nMatchID, nullptr) : nullptr;
}

MatchObserver* MatchObserverHandler::follow(const Ref<Data_match>& match) { return follow(match->match_id, match); }

MatchObserver* MatchObserverHandler::follow(qint64 nMatchId, const Ref<Data_match>& match)
{
    if (nMatchId != 0)
        return getInstance()->observe(nMatchId, match);
    return match ? getInstance()->observeWithoutId(match) : gObserver();
}

MatchObserver* MatchObserverHandler::observe(qint64 nMatchId, const Ref<Data_match>& match)
{
    // Without the caller's row, the client may know the match from elsewhere.
    const Ref<Data_match> row = match ? match : as<Data_match>(Data::getInstance(Data_match::DATA_ID, {}, nMatchId));
    Ref<MatchObserver> observer = _observers[nMatchId];
    if (!observer) {
        MatchLog::add(u"MatchObserverHandler::follow", nMatchId);
        observer = _observers[nMatchId] = make<MatchObserver>(nMatchId, row);
        observer->init();
    } else if (row && (!observer->dMatch() || observer->hasNewKickoff())) {
        // The observer shares the row with everybody. It only has to be told of the first one and of a new kick-off.
        observer->dMatch(row);
    }
    offer(observer);
    return observer;
}

// Returns an observer for a match without an id. Nobody can ask for its events, but the clock runs by its row.
MatchObserver* MatchObserverHandler::observeWithoutId(const Ref<Data_match>& match)
{
    Ref<MatchObserver>& kept = _observers[0];
    if (!kept)
        kept = make<MatchObserver>(0, match);
    else if (kept->dMatch() != match)
        kept->dMatch(match);
    return kept;
}

void MatchObserverHandler::offer(const Ref<MatchObserver>& observer)
{
    if (!observer->dMatch() || observer->nMatchId() == 0)
        return;
    if (_global && _global->nMatchId() == observer->nMatchId())
        _global->checkNeedsInit();
    else if (UtilsMatches::bIsUserMatch(*observer->dMatch()) && !observer->dMatch()->v_is_bye &&
             isMoreUrgent(*observer))
        setGlobal(observer);
}

bool MatchObserverHandler::isMoreUrgent(const MatchObserver& observer) const
{
    const auto state = make<MatchTimeState>();
    state->setMatch(observer.dMatch());
    // A match that is over, or has no kick-off time, is never the global one.
    if (!state->isImminent())
        return false;
    if (_global)
        _global->updateTimeState();
    // The update may have settled the result of the global match. Then another match has taken its place already.
    if (!_global || _global.get() == &observer)
        return !_global;
    const Data_match &current = *_global->dMatch(), &other = *observer.dMatch();
    // A one-on-one goes first: the player has agreed to play against somebody now.
    if (other.is1on1() != current.is1on1())
        return other.is1on1();
    // After its end a match stays until its result is settled. Only the next one-on-one doesn't wait for that.
    if (_global->timeState()->isOver())
        return other.is1on1();
    // The news may have told of the later match first.
    return !_global->timeState()->isRunning() && other.gmt_time < current.gmt_time;
}

void MatchObserverHandler::setGlobal(const Ref<MatchObserver>& observer)
{
    MatchLog::add(u"MatchObserverHandler::setGlobal", observer->nMatchId());
    if (_global)
        endGlobal();
    _global = observer;
    observer->addEventListener(MatchTimeStateEvent::FINALIZE, {this, &MatchObserverHandler::onFinalized});
    observer->addEventListener(MatchTimeStateEvent::FUTURE, {this, &MatchObserverHandler::onPutOff});
    observer->startMatchEventFlow();
    dispatchEvent(ObserverMessage(ObserverMessage::GLOBAL_STARTED, observer));
}

void MatchObserverHandler::endGlobal()
{
    const Ref<MatchObserver> ended = std::exchange(_global, nullptr);
    MatchLog::add(u"MatchObserverHandler::endGlobal", ended->nMatchId());
    ended->removeEventListener(MatchTimeStateEvent::FINALIZE, {this, &MatchObserverHandler::onFinalized});
    ended->removeEventListener(MatchTimeStateEvent::FUTURE, {this, &MatchObserverHandler::onPutOff});
    dispatchEvent(ObserverMessage(ObserverMessage::GLOBAL_ENDED, ended));
    ended->stopMatchEventFlow();
}

void MatchObserverHandler::onFinalized()
{
    // A listener that was called before may have made another match the global one.
    if (!_global || _global->timeState()->timeStateData().gameState != KQ_Const_Match::STATE_FINALIZED)
        return;
    endGlobal();
    offerOthers();
}

// Called when the global match is put off: now another one may come first.
void MatchObserverHandler::onPutOff()
{
    if (_global && _global->timeState()->isTBA())
        endGlobal();
    offerOthers();
}

void MatchObserverHandler::offerOthers()
{
    // Listeners may ask for further observers meanwhile.
    const auto observers = _observers;
    for (const auto& [nMatchID, observer] : observers)
        if (observer != _global)
            offer(observer);
}

void MatchObserverHandler::readAllAgain()
{
    const auto observers = _observers;
    for (const auto& [nMatchID, observer] : observers)
        observer->readAgain();
}

void MatchObserverHandler::dropAll()
{
    const auto observers = std::exchange(_observers, {});
    const Ref<MatchObserver> ended = std::exchange(_global, nullptr);
    dispatchEvent(ObserverMessage(ObserverMessage::GLOBAL_ENDED, ended));
    for (const auto& [nMatchID, observer] : observers)
        observer->destroy();
}
