#include "game/match/MatchObserver.h"

#include "core/datas/DataVect.h"
#include "core/timer/FrameTimer.h"
#include "core/timer/GameTimer.h"
#include "core/timer/RemoteServiceTime.h"
#include "game/gateway/MatchGateway.h"
#include "game/match/MatchEventParser.h"
#include "game/match/MatchEventParserEvent.h"
#include "game/match/MatchObserverHandler.h"

namespace {

// In seconds of the match: how long before the kick-off its events are fetched for the first time, and how much time
// lies between two looks for new ones.
constexpr qint64 WARM_UP_EVENTS_THRESHOLD = 300;
constexpr qint64 UPDATE_INTERVAL = 60;
// How often the clock moves at normal speed, in milliseconds.
constexpr quint32 DEF_GAME_TIMER_INTERVAL = 1000;
constexpr quint32 Once = 1;
// The time from which getMatchEvents() asks for all events.
constexpr qint64 FromKickoff = 0;

// Arguments of MatchTimeState() and its update().
constexpr bool Observes = true, WithTicks = true, IsLive = true;

qint64 now() { return RemoteServiceTime::getInstance()->getTime(); }

// The events of the time state that the observer passes on.
constexpr Literal Forwarded[] = {
    MatchTimeStateEvent::END,         MatchTimeStateEvent::FUTURE,
    MatchTimeStateEvent::PRE_KICKOFF, MatchTimeStateEvent::PREP_TIME_START,
    MatchTimeStateEvent::PREPARING,   MatchTimeStateEvent::PREPARATION_TIME_TICK,
    MatchTimeStateEvent::PROGRESS,    MatchTimeStateEvent::MATCH_TIME_TICK,
    MatchTimeStateEvent::KICKOFF,     MatchTimeStateEvent::STARTED,
    MatchTimeStateEvent::HALFTIME,    MatchTimeStateEvent::INJURY_TIME,
    MatchTimeStateEvent::OVERTIME,    MatchTimeStateEvent::PENALTY,
    MatchTimeStateEvent::FINALIZE,
};

} // namespace

MatchObserver::MatchObserver(qint64 nMatchID, const Ref<Data_match>& dMatch)
    : _nID(nMatchID),
      _dMatch(dMatch),
      _parser(make<MatchEventParser>()),
      _timeState(make<MatchTimeState>(Observes))
{}

void MatchObserver::constructed()
{
    EventDispatcher::constructed();
    _parser->addEventListener(MatchEventParserEvent::KEY_EVENT_GOAL, {this, &MatchObserver::onGoal});
    if (_dMatch)
        dMatch(_dMatch);
}

void MatchObserver::dMatch(const Ref<Data_match>& dMatch)
{
    // Holds the observer until the function ends, since listeners may drop it meanwhile. The functions below do the
    // same.
    const Ref<MatchObserver> held = this;
    const bool bIsNewTime = _bIsInitialised && _nKickoff != dMatch->gmt_time;
    _dMatch = dMatch;
    _nKickoff = dMatch->gmt_time;
    if (bIsNewTime)
        _parser->clear();
    _parser->setMatch(dMatch);
    _timeState->setMatch(dMatch);
    // With another kick-off the match may be in another phase, in which something else moves the clock. init() chooses
    // anew what does.
    _bInitPending |= bIsNewTime;
    checkNeedsInit();
    // A listener may have ended the observer, which has no match then.
    if (bIsNewTime && _dMatch && _timeState->isUpcoming())
        dispatchEvent(MatchTimeStateEvent(MatchTimeStateEvent::FUTURE,
                                          {.matchId = nMatchId(), .updateType = MatchUpdate::Live}, _timeState));
}

bool MatchObserver::hasNewKickoff() const { return _dMatch && _dMatch->gmt_time != _nKickoff; }

qint64 MatchObserver::nMatchId() const { return _dMatch ? _dMatch->match_id : _nID; }

bool MatchObserver::isGlobal() const { return MatchObserverHandler::gObserver() == this; }

MatchTimeState* MatchObserver::updateTimeState() { return _dMatch ? _timeState->update() : _timeState.get(); }

void MatchObserver::checkNeedsInit()
{
    updateTimeState();
    if (_bInitPending)
        init();
}

void MatchObserver::init()
{
    // Without a row or a kick-off time the clock can't tick yet. Then checkNeedsInit() calls this function again.
    _bInitPending = !_dMatch || _timeState->isTBA();
    if (!_dMatch)
        return;
    const Ref<MatchObserver> held = this;
    _bIsInitialised = true;
    // After a change of the kick-off these listeners are there already. Added again, they still count once.
    for (const Literal& sType : Forwarded)
        _timeState->addEventListener(sType, {this, &MatchObserver::onTimeState});
    _parser->addEventListener(MatchEventParserEvent::GAME_STATE_CHANGED,
                              {_timeState.get(), &MatchTimeState::onGameStateChanged});
    stopTicks();
    _timeState->update();
    // A listener may have ended the observer.
    if (!_dMatch)
        return;
    countFromZero();
    if (!_bInitPending)
        startTicks();
}

void MatchObserver::startTicks()
{
    const bool isLongBefore =
        _timeState->timeStateData().nPreparationSecs > WARM_UP_EVENTS_THRESHOLD / _dMatch->speedup();
    if (_timeState->isWaitingForPreparation()) {
        // Days may pass until line-ups can be set, and nobody needs a ticking clock before.
        _timeState->addEventListener(MatchTimeStateEvent::PREP_TIME_START, {this, &MatchObserver::onLineupWindow});
    } else if (_timeState->isInPreparation() || (_timeState->isWaitingForMatchStart() && isLongBefore)) {
        GameTimer::getInstance()->addCallback({this, &MatchObserver::onPreparationTick}, DEF_GAME_TIMER_INTERVAL);
    } else {
        if (!_timeState->isOver())
            startRunning();
        getMatchEvents(FromKickoff);
    }
}

void MatchObserver::onLineupWindow(const MatchTimeStateEvent& event)
{
    const Ref<MatchObserver> held = this;
    _timeState->removeEventListener(MatchTimeStateEvent::PREP_TIME_START, {this, &MatchObserver::onLineupWindow});
    _timeState->update(!WithTicks, IsLive);
    getMatchData();
    // Tells the event once more: onTimeState() has passed it on before the clock was brought up to date.
    dispatchEvent(MatchTimeStateEvent(event));
    if (_dMatch)
        GameTimer::getInstance()->addCallback({this, &MatchObserver::onPreparationTick}, DEF_GAME_TIMER_INTERVAL);
}

void MatchObserver::onTimeState(const MatchTimeStateEvent& event)
{
    const Ref<MatchObserver> held = this;
    const bool bIsOver = event.type() == MatchTimeStateEvent::FINALIZE;
    if (bIsOver)
        stopTicks();
    dispatchEvent(MatchTimeStateEvent(event));
    // If the phone has slept through the match, nobody has asked for its events yet.
    if (bIsOver && _dMatch)
        getMatchEvents(_parser->nLastParsedTimeStamp());
}

void MatchObserver::onPreparationTick()
{
    const Ref<MatchObserver> held = this;
    if (hasNewKickoff())
        return beginAnew();
    _timeState->update(WithTicks, IsLive);
    if (!_dMatch || endPreparation())
        return;
    // Counts the running second as well. At normal speed onRunningTick() takes over 298 seconds before the kick-off.
    if (_dMatch->gmt_time - now() + 1 >= WARM_UP_EVENTS_THRESHOLD / _dMatch->speedup())
        return;
    GameTimer::getInstance()->removeCallback({this, &MatchObserver::onPreparationTick});
    dispatchEvent(MatchTimeStateEvent(MatchTimeStateEvent::PRE_KICKOFF_5M_WARNING));
    if (!_dMatch)
        return;
    startRunning();
    onRunningTick();
}

bool MatchObserver::endPreparation()
{
    const bool bEnds = _timeState->isInPreparation() && _timeState->isWaitingForMatchStartByTime();
    if (bEnds)
        _timeState->onStopPreparation();
    return bEnds;
}

void MatchObserver::startRunning()
{
    _nLastTickerCall = _nAskedAt = 0;
    const TimerCallback tick = {this, &MatchObserver::onRunningTick};
    FrameTimer::getInstance()->removeCallback(tick);
    constexpr quint32 UntilRemoved = 0;
    FrameTimer::getInstance()->addCallback(tick, quint32(DEF_GAME_TIMER_INTERVAL / _dMatch->speedup()), UntilRemoved,
                                           FrameTimer::CutToTicks);
}

void MatchObserver::onRunningTick()
{
    const Ref<MatchObserver> held = this;
    if (hasNewKickoff())
        return beginAnew();
    _timeState->update(WithTicks, IsLive);
    if (!_dMatch || endPreparation())
        return;
    countFromZero();
    const KQ_Struct_MatchTimeState& clock = _timeState->timeStateData();
    if (_nFollows == 0 && clock.nPlaytime > 0)
        catchUpKickoff();
    // Events are fetched at each full minute, or at the first tick after it. In breaks and in injury time the clock
    // stands at a full one. Then every tick gets here, but getMatchEvents() asks only once in a minute of play.
    const int nMinute = clock.nMinutes;
    if (clock.nSeconds != 0 && nMinute == _nMinute)
        return;
    _nMinute = nMinute;
    getMatchEvents(_parser->nLastParsedTimeStamp());
    if (clock.gameState == KQ_Const_Match::STATE_FINALIZED)
        stopTicks();
}

// Begins the score at 0 : 0 once the match runs, since a row from before the kick-off has none.
void MatchObserver::countFromZero()
{
    if (!_timeState->isUpcoming() && _dMatch->v_live_goals.at(0).toInt() < 0)
        _dMatch->liveGoals(0, 0);
}

// Tells of the last kick-off, which otherwise an event of the match does. Called while nobody wants the events, and
// none are fetched.
void MatchObserver::catchUpKickoff()
{
    const int nToldPhase = _timeState->timeStateData().gameState;
    const bool bIsUntold = MatchTimeState::isLater(_timeState->stateSinceKickoff(), nToldPhase);
    if (!bIsUntold)
        return;
    const auto event = make<Data_matchevent>();
    event->sEventType = _timeState->lastKickoff();
    event->nMatch_id = _dMatch->match_id;
    event->nGMTTime = _dMatch->gmt_time;
    event->nRawPlayTime = event->nPlayTime = 1;
    _timeState->onGameStateChanged(MatchEventParserEvent(MatchEventParserEvent::GAME_STATE_CHANGED,
                                                         {.parseType = MatchUpdate::Live, .matchEvent = event}));
}

void MatchObserver::stopTicks()
{
    GameTimer::getInstance()->removeCallback({this, &MatchObserver::onPreparationTick});
    FrameTimer::getInstance()->removeCallback({this, &MatchObserver::onRunningTick});
}

void MatchObserver::getMatchData()
{
    if (const qint64 id = nMatchId())
        _matchCall.start(MatchGateway::match(id), {this, &MatchObserver::onMatchData}, untold());
}

void MatchObserver::onMatchData(const Ref<DataVect>& records)
{
    if (const Ref<Data_match> match = as<Data_match>(records->getElementAt(0)))
        dMatch(match);
}

// Whether the match is over and its end is among the known events. The end may be missing if the phone has slept, or if
// the connection was lost.
bool MatchObserver::isToldOfAll() const { return _timeState->isOver() && _parser->bHasEndMatchEvent(); }

void MatchObserver::getMatchEvents(qint64 nFrom)
{
    if (_nFollows == 0 || isToldOfAll() || now() - _nAskedAt < UPDATE_INTERVAL / _dMatch->speedup())
        return;
    _nAskedAt = now();
    _eventsCall.start(MatchGateway::events(nMatchId(), nFrom, _nLastTickerCall), {this, &MatchObserver::onMatchEvents},
                      untold(this, &MatchObserver::onFailure));
}

void MatchObserver::onMatchEvents(const Ref<DataVect>& records)
{
    const Ref<MatchObserver> held = this;
    _nLastTickerCall = records->meta()[u"lastTickerCall"_s].toUInt();
    _parser->parse(records);
    waitForEnd();
}

// Looks for the missing end by a timer, since the match's clock no longer ticks once the match is over.
void MatchObserver::waitForEnd()
{
    const TimerCallback again = {this, &MatchObserver::onEndMissing};
    GameTimer::getInstance()->removeCallback(again);
    if (_dMatch && _nFollows > 0 && _timeState->isOver() && !isToldOfAll())
        GameTimer::getInstance()->addCallback(again, quint32(UPDATE_INTERVAL * 1000 / _dMatch->speedup()), Once);
}

void MatchObserver::readAgain()
{
    _parser->clear();
    _nLastTickerCall = _nAskedAt = 0;
    if (_dMatch && !_timeState->isUpcoming())
        getMatchEvents(FromKickoff);
}

void MatchObserver::onEndMissing() { getMatchEvents(_parser->nLastParsedTimeStamp()); }

void MatchObserver::startMatchEventFlow()
{
    ++_nFollows;
    _parser->bPause(false);
    if (_dMatch && (_timeState->isRunning() || _timeState->isOver()))
        getMatchEvents(_parser->nLastParsedTimeStamp());
}

void MatchObserver::stopMatchEventFlow()
{
    if (_nFollows > 0 && --_nFollows == 0)
        _parser->bPause(true);
}

// Whether the goal is in the score already. The score has all goals until v_fe_last_update. That is the second in which
// the server sent the row (v_delivered_stamp), or in which the last goal fell that was counted here.
bool MatchObserver::isCounted(const Data_matchevent& goal) const
{
    const qint64 last = _dMatch->v_fe_last_update;
    if (goal.nGMTTime != last)
        return goal.nGMTTime < last;
    // Several goals may fall in that very second. A row that the server sent then has all of them, and so has a score
    // that another observer has counted. If this observer has counted the last goal, _goalsOfSecond has all that it has
    // counted in that second.
    return last <= _dMatch->v_delivered_stamp || last != _nLastGoal || _goalsOfSecond.contains(goal.nMatchEventID);
}

void MatchObserver::onGoal(const MatchEventParserEvent& event)
{
    const Data_matchevent& goal = *event.oData.matchEvent;
    if (!_dMatch || isCounted(goal))
        return;
    if (std::exchange(_nLastGoal, goal.nGMTTime) != goal.nGMTTime)
        _goalsOfSecond.clear();
    _goalsOfSecond.append(goal.nMatchEventID);
    const Value& goals = _dMatch->v_live_goals;
    const int home = std::max(goals.at(0).toInt(), 0), away = std::max(goals.at(1).toInt(), 0);
    const bool isHome = event.oData.side == 0;
    _dMatch->liveGoals(home + isHome, away + !isHome);
    _dMatch->v_fe_last_update = goal.nGMTTime;
}

void MatchObserver::destroy()
{
    const Ref<MatchObserver> held = this;
    dispatchEvent(Event(CLOSE_EVENT));
    stopTicks();
    GameTimer::getInstance()->removeCallback({this, &MatchObserver::onEndMissing});
    _matchCall.drop();
    _eventsCall.drop();
    _parser->destroy();
    _timeState->destroy();
    removeAllEventListeners();
    _dMatch = nullptr;
}
