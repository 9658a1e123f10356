#include "game/match/MatchTimeState.h"

#include "core/error/GameError.h"
#include "core/timer/GameTimer.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/util/UtilsColor.h"
#include "game/match/MatchEventParserEvent.h"
#include "game/match/MatchLog.h"
#include "game/match/MatchTimeStateEvent.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsMatches.h"

namespace {

using Const = KQ_Const_Match;

// When the parts of a match begin and end, in its seconds since the kick-off. These run on in the breaks.
constexpr qint64 SecondHalf = Const::HALF_LENGTH_SEC + Const::HALFTIME_LENGTH_SEC;
constexpr qint64 RegularEnd = SecondHalf + Const::HALF_LENGTH_SEC;
constexpr qint64 Overtime = RegularEnd + Const::OVERTIME_WARMUP_SEC;
constexpr qint64 OvertimeEnd = Overtime + Const::OVERTIME_LENGTH_SEC;

// How many seconds after its end a match counts as over, even if the event of its end has not come.
constexpr int BE_CALL_TIMEOUT = 5;
// How many seconds after its end its result counts as settled.
constexpr int FINALIZE_THRESHOLD = 60;

qint64 now() { return RemoteServiceTime::getInstance()->getTime(); }
double exactNow() { return RemoteServiceTime::getInstance()->getExactTime(); }

bool goesToOvertime(const Data_match& match)
{
    return match.result_type == u"overtime" || match.result_type == u"penalty";
}

// Whether the event is the kick-off of the first half, which has two names.
bool isFirstKickoff(const QString& sEventType)
{
    return sEventType == Const::GAME_STATE_EVENT_KICKOFF1 || sEventType == Const::GAME_STATE_EVENT_KICKOFF5;
}

enum class Half { First, Second };

// Notes how many minutes of injury time a half has.
void setInjuryMinutes(Data_match& match, Half half, const Value& minutes)
{
    const Value old = match.v_inj_time;
    int first = old.at(0).toInt(), second = old.at(1).toInt();
    (half == Half::First ? first : second) = minutes.toInt();
    match.v_inj_time = Value::list({first, second});
}

} // namespace

Ref<MatchTimeState> MatchTimeState::createByState(int nState)
{
    Ref<MatchTimeState> state = make<MatchTimeState>();
    state->_data.gameState = nState;
    return state;
}

Data_match& MatchTimeState::match() const
{
    Precondition::checkBool(_dMatch, u"Match not set!"_s);
    return *_dMatch;
}

qint64 MatchTimeState::beforeKickoff(quint32 nSeconds) const
{
    constexpr qint64 Never = std::numeric_limits<qint64>::max();
    return match().gmt_time == 0 ? Never : match().gmt_time - nSeconds;
}

qint64 MatchTimeState::windowOpening() const { return beforeKickoff(Const::formationWindow(match().match_type)); }

qint64 MatchTimeState::deadline() const { return beforeKickoff(Const::formationDeadline(match().match_type)); }

void MatchTimeState::setMatch(const Ref<Data_match>& dMatch)
{
    GameTimer::getInstance()->removeCallback({this, &MatchTimeState::onWindowTimer});
    _data = {};
    _dMatch = dMatch;
    computeClock();
    _nToldMinute = _data.nMinutes;
    if (isTBA())
        return;
    const int nPhase = phaseNow();
    // The phase may have begun long ago, so it is told with MatchUpdate::Ignore: no whistle is heard.
    setState(nPhase, MatchUpdate::Ignore);
    if (nPhase == Const::STATE_FUTURE && _bObserving)
        waitForWindow();
}

int MatchTimeState::phaseNow() const
{
    const qint64 time = now();
    if (time < windowOpening())
        return Const::STATE_FUTURE;
    if (time < deadline())
        return Const::STATE_PREPARING;
    if (time < match().gmt_time)
        return Const::STATE_PRE_KICKOFF;
    if (time <= match().v_endtime) {
        // A row from before the kick-off can't tell the phase of now; the clock does.
        const bool bKnowsKickoff = match().v_time_state < Const::STATE_PRE_KICKOFF;
        return bKnowsKickoff ? match().v_time_state : stateSinceKickoff();
    }
    return match().result_type == u"overtime"  ? Const::STATE_OVER_OT
           : match().result_type == u"penalty" ? Const::STATE_OVER_PT
                                               : Const::STATE_OVER;
}

MatchTimeState* MatchTimeState::update(bool bTickUpdate, bool bLive)
{
    // Holds the state until the function ends, since listeners may drop it meanwhile.
    const Ref<MatchTimeState> held = this;
    computeClock();
    if (isInPreparation() || isWaitingForMatchStart()) {
        tellTick(MatchTimeStateEvent::PREPARATION_TIME_TICK, bLive);
    } else if (isRunning()) {
        if (bTickUpdate)
            tellTick(MatchTimeStateEvent::MATCH_TIME_TICK, bLive);
        // A tick may come late, and miss the very second in which a minute is full.
        if (std::exchange(_nToldMinute, _data.nMinutes) != _data.nMinutes || _data.nSeconds == 0)
            tellTick(MatchTimeStateEvent::PROGRESS, bLive);
    }
    // A listener may have ended the match's observer.
    if (!_dMatch || isTBA())
        return this;
    const double secondsOver = exactNow() - double(match().v_endtime);
    if (secondsOver > BE_CALL_TIMEOUT && isRunning())
        setState(Const::STATE_OVER, MatchUpdate::Live);
    else if (secondsOver > FINALIZE_THRESHOLD && !isRunning())
        setState(Const::STATE_FINALIZED, MatchUpdate::Ignore);
    return this;
}

void MatchTimeState::setState(int nState, MatchUpdate updateType)
{
    if (updateType == MatchUpdate::Live && isLater(_data.gameState, nState)) {
        // Only reports the error, and does not throw it, so that the clock goes on.
        reportError(u"Trying to set an earlier MatchTimeState in LiveUpdate"_s);
        return;
    }
    if (isLater(nState, _data.gameState))
        _data.gameState = nState;
    // Nothing is told of a match before its line-ups can be set.
    if (now() < windowOpening())
        return;
    switch (nState) {
    case Const::STATE_PREPARING:
        return tell(MatchTimeStateEvent::PREPARING, updateType);
    case Const::STATE_PRE_KICKOFF:
        return tell(MatchTimeStateEvent::PRE_KICKOFF, updateType);
    case Const::STATE_1ST_HALF:
    case Const::STATE_2ND_HALF:
    case Const::STATE_OVERTIME:
        return tell(MatchTimeStateEvent::KICKOFF, updateType);
    case Const::STATE_1ST_HALF_INJ:
    case Const::STATE_2ND_HALF_INJ:
        return tell(MatchTimeStateEvent::INJURY_TIME, updateType);
    case Const::STATE_HALFTIME:
        return tell(MatchTimeStateEvent::HALFTIME, updateType);
    case Const::STATE_OVERTIME_WARMUP:
        return tell(MatchTimeStateEvent::OVERTIME, updateType);
    case Const::STATE_PENALTY:
        return tell(MatchTimeStateEvent::PENALTY, updateType);
    case Const::STATE_OVER_REG:
    case Const::STATE_OVER_OT:
    case Const::STATE_OVER_PT:
    case Const::STATE_OVER:
        return tell(MatchTimeStateEvent::END, updateType);
    case Const::STATE_FINALIZED:
        return tell(MatchTimeStateEvent::FINALIZE, updateType);
    default:
        return;
    }
}

void MatchTimeState::tell(const QString& sType, MatchUpdate updateType)
{
    if (!_bObserving || !_dMatch)
        return;
    MatchLog::add(u"MatchTimeState::state", match().match_id, sType);
    dispatchEvent(MatchTimeStateEvent(sType, {.matchId = match().match_id, .updateType = updateType}, this));
}

void MatchTimeState::tellTick(const QString& sType, bool bLive)
{
    if (!_bObserving || !_dMatch)
        return;
    MatchLog::add(u"MatchTimeState::tick", match().match_id, sType);
    dispatchEvent(MatchTimeStateEvent(sType, {.matchId = match().match_id, .live = bLive}, this));
}

void MatchTimeState::computeClock()
{
    const qint64 kickoff = match().gmt_time;
    const qint64 time = now();
    if (kickoff == 0) {
        _data = {.gameState = Const::STATE_TBA};
    } else if (time >= kickoff) {
        _nElapsed =
            std::max<qint64>(qint64(std::floor((exactNow() - double(kickoff)) * double(match().speedup()) + 0.5)), 0);
        computePlay();
    } else if (time < windowOpening()) {
        _data = {};
    } else {
        _data.nPreparationSecs = int(std::max<qint64>((time < deadline() ? deadline() : kickoff) - time, 0));
    }
}

// Works out from _nElapsed what the match's clock shows. It stands in breaks, in injury time and in the shoot-out.
void MatchTimeState::computePlay()
{
    const auto running = [this](qint64 seconds) {
        _data.nMinutes = int(seconds / 60);
        _data.nSeconds = int(seconds % 60);
        _data.nPlaytime = _data.nMinutes + 1;
    };
    const auto standing = [this](int minutes, double playtime) {
        _data.nMinutes = minutes;
        _data.nSeconds = 0;
        _data.nPlaytime = playtime;
    };
    const auto injury = [&](int minutes, qint64 seconds) {
        _data.nInjMinutes = int(seconds / 60);
        _data.nInjSeconds = int(seconds % 60);
        // Each minute of injury time that has begun adds a tenth: 45.2 is the second one.
        const qint64 begun = (seconds + 59) / 60;
        standing(minutes, minutes + double(begun) / 10);
    };
    const qint64 s = _nElapsed;
    const int injury1 = match().v_inj_time.at(0).toInt();
    const int injury2 = match().v_inj_time.at(1).toInt();
    if (s < Const::HALF_LENGTH_SEC) {
        running(s);
    } else if (s < Const::HALF_LENGTH_SEC + injury1 * 60) {
        injury(Const::HALF_LENGTH_MIN, s - Const::HALF_LENGTH_SEC);
    } else if (s < SecondHalf) {
        standing(Const::HALF_LENGTH_MIN, Const::HALF_LENGTH_MIN);
        _data.nHalftimeSecs = int(s - Const::HALF_LENGTH_SEC);
    } else if (s < RegularEnd) {
        running(s - Const::HALFTIME_LENGTH_SEC);
    } else if (s < RegularEnd + injury2 * 60) {
        injury(Const::REGULAR_END_MIN, s - RegularEnd);
    } else if (!goesToOvertime(match())) {
        _data.nInjMinutes = injury2;
        _data.nInjSeconds = 0;
        standing(Const::REGULAR_END_MIN, Const::REGULAR_END_MIN + injury2 / 10.0);
    } else if (s < Overtime) {
        standing(Const::REGULAR_END_MIN, Const::REGULAR_END_MIN);
        _data.nOvertimeWarmupSecs = int(s - RegularEnd);
    } else if (s < OvertimeEnd) {
        running(s - Const::HALFTIME_LENGTH_SEC - Const::OVERTIME_WARMUP_SEC);
    } else {
        standing(Const::OVERTIME_END_MIN, Const::OVERTIME_END_MIN);
        const bool isShootOut = match().result_type == u"penalty" && s < OvertimeEnd + match().v_penalty_rounds * 60;
        _data.nPenaltySecs = isShootOut ? int(s - OvertimeEnd) : 0;
    }
}

int MatchTimeState::stateSinceKickoff() const
{
    if (_nElapsed >= Overtime && goesToOvertime(match()))
        return Const::STATE_OVERTIME;
    return _nElapsed >= SecondHalf ? Const::STATE_2ND_HALF : Const::STATE_1ST_HALF;
}

Literal MatchTimeState::lastKickoff() const
{
    const int nState = stateSinceKickoff();
    return nState == Const::STATE_OVERTIME   ? Const::GAME_STATE_EVENT_KICKOFF3
           : nState == Const::STATE_2ND_HALF ? Const::GAME_STATE_EVENT_KICKOFF2
                                             : Const::GAME_STATE_EVENT_KICKOFF1;
}

void MatchTimeState::onGameStateChanged(const MatchEventParserEvent& event)
{
    const Ref<Data_matchevent>& matchEvent = event.oData.matchEvent;
    const QString& sType = matchEvent->sEventType;
    const MatchUpdate update = event.oData.parseType;
    if (isFirstKickoff(sType)) {
        // A replay begins with this event even if the match is further, and setState() would not go back.
        _data.gameState = Const::STATE_1ST_HALF;
        tell(MatchTimeStateEvent::STARTED, update);
        if (_dMatch)
            setState(Const::STATE_1ST_HALF, update);
    } else if (sType == Const::GAME_STATE_EVENT_KICKOFF2) {
        setState(Const::STATE_2ND_HALF, update);
    } else if (sType == Const::GAME_STATE_EVENT_HALFTIME) {
        setState(Const::STATE_HALFTIME, update);
    } else if (sType == Const::GAME_STATE_EVENT_INJ_1) {
        setInjuryMinutes(match(), Half::First, matchEvent->oInfo[u"info1"_s]);
        setState(Const::STATE_1ST_HALF_INJ, update);
    } else if (sType == Const::GAME_STATE_EVENT_INJ_2) {
        setInjuryMinutes(match(), Half::Second, matchEvent->oInfo[u"info1"_s]);
        setState(Const::STATE_2ND_HALF_INJ, update);
    } else if (sType == Const::GAME_STATE_EVENT_REG_END_OVERTIME) {
        match().result_type = u"overtime"_s;
        setState(Const::STATE_OVERTIME_WARMUP, update);
    } else if (sType == Const::GAME_STATE_EVENT_KICKOFF3) {
        setState(Const::STATE_OVERTIME, update);
    } else if (sType == Const::GAME_STATE_EVENT_PS_START) {
        match().result_type = u"penalty"_s;
        match().v_penalty_rounds = matchEvent->oInfo[u"info1"_s].toInt();
        setState(Const::STATE_PENALTY, update);
    } else if (sType == Const::GAME_STATE_EVENT_END) {
        setState(Const::STATE_OVER, update);
    }
}

void MatchTimeState::onStopPreparation() { setState(Const::STATE_PRE_KICKOFF, MatchUpdate::Live); }

// Sets the timer for the next look whether the line-up window is open. Days ahead one look a day is enough. The last
// one comes at the opening itself.
void MatchTimeState::waitForWindow()
{
    constexpr qint64 Minute = 60, Hour = 3600, Day = 86400;
    const qint64 left = std::max<qint64>(windowOpening() - now(), 1);
    const qint64 interval = std::min(left, left <= Hour ? Minute : left <= Day ? Hour : Day) * 1000;
    const TimerCallback callback = {this, &MatchTimeState::onWindowTimer};
    if (GameTimer::getInstance()->isCallbackRegistered(callback))
        GameTimer::getInstance()->resetCallback(callback, interval);
    else
        GameTimer::getInstance()->addCallback(callback, quint32(interval));
}

void MatchTimeState::onWindowTimer()
{
    if (now() < windowOpening())
        return waitForWindow();
    constexpr bool WithTicks = true, IsLive = true;
    const Ref<MatchTimeState> held = this;
    GameTimer::getInstance()->removeCallback({this, &MatchTimeState::onWindowTimer});
    // If the phone has slept meanwhile, the match may be in a later phase already.
    if (isLater(Const::STATE_PREPARING, _data.gameState))
        setState(Const::STATE_PREPARING, MatchUpdate::Live);
    if (_dMatch)
        update(WithTicks, IsLive);
    if (_dMatch)
        tellTick(MatchTimeStateEvent::PREP_TIME_START, IsLive);
}

bool MatchTimeState::isOver() const
{
    const int state = _data.gameState;
    // The numbers between these belong to overtime and the shoot-out, in which the match still runs.
    return state == Const::STATE_OVER_REG || state == Const::STATE_OVER_OT || state <= Const::STATE_OVER_PT;
}

bool MatchTimeState::isRunning() const { return !isOver() && _data.gameState < Const::STATE_PRE_KICKOFF; }
bool MatchTimeState::isImminent() const { return !isOver() && _data.gameState < Const::STATE_TBA; }

bool MatchTimeState::isInjuryTime() const
{
    return _data.gameState == Const::STATE_1ST_HALF_INJ || _data.gameState == Const::STATE_2ND_HALF_INJ;
}

bool MatchTimeState::isWaitingForMatchStartByTime() const
{
    const qint64 time = now();
    return time >= deadline() && time < match().gmt_time;
}

KQ_Struct_MatchClock MatchTimeState::getGameClock(int nDefaultColor) const
{
    constexpr int Red = int(UtilsColor::COLOR_TEXT_RED_ON_DARK_GROUND);
    const auto clock = [](int minutes, int seconds, int color) {
        return KQ_Struct_MatchClock{.sHrs = {},
                                    .sMin = UtilsMatches::convertTime(minutes),
                                    .sSec = UtilsMatches::convertTime(seconds),
                                    .nColor = color};
    };
    const qint64 time = now();
    const int left = _data.nPreparationSecs;
    // How long a break still takes is told in real time, also when the match is played faster.
    const auto countdown = [&](int rest) {
        const int seconds = rest / int(match().speedup());
        return clock(seconds / 60, seconds % 60, Red);
    };
    if (isHalftime())
        return countdown(Const::HALFTIME_LENGTH_SEC - _data.nHalftimeSecs);
    if (_data.gameState == Const::STATE_OVERTIME_WARMUP)
        return countdown(Const::OVERTIME_WARMUP_SEC - _data.nOvertimeWarmupSecs);
    if (isInjuryTime())
        return clock(_data.nInjMinutes, _data.nInjSeconds, nDefaultColor);
    if (time >= windowOpening() && time < deadline()) {
        // The last minutes before the line-up deadline are red.
        KQ_Struct_MatchClock shown = clock(left / 60, left % 60, left / 60 <= 5 ? Red : nDefaultColor);
        // Up to an hour is shown in minutes.
        if (left / 60 > 60) {
            shown.sHrs = UtilsMatches::convertTime(left / 3600);
            shown.sMin = UtilsMatches::convertTime(left / 60 % 60);
        }
        return shown;
    }
    if (isWaitingForMatchStartByTime())
        return clock(left / 60, left % 60, nDefaultColor);
    // The clock stands during the shoot-out.
    if (_data.nPenaltySecs > 0)
        return clock(Const::OVERTIME_END_MIN, 0, Red);
    return clock(_data.nMinutes, _data.nSeconds, nDefaultColor);
}

void MatchTimeState::destroy()
{
    GameTimer::getInstance()->removeCallback({this, &MatchTimeState::onWindowTimer});
    _dMatch = nullptr;
}
