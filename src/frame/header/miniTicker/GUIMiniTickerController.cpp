#include "frame/header/miniTicker/GUIMiniTickerController.h"

#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/KQSound.h"
#include "core/util/UtilsColor.h"
#include "frame/header/miniTicker/GUIMiniTicker.h"
#include "game/match/MatchEventParserEvent.h"
#include "game/match/MatchFollow.h"
#include "game/match/MatchLog.h"
#include "game/match/MatchObserver.h"
#include "game/match/MatchTimeStateEvent.h"
#include "game/records/DataMatch.h"
#include "game/rules/Navigation.h"

namespace {

using Time = MatchTimeStateEvent;
using Play = MatchEventParserEvent;

void play(const QString& sSound)
{
    constexpr bool IsTickerSound = true;
    MatchLog::add(u"MiniTicker::play", sSound);
    KQSound::getInstance()->play(u"sounds/"_s + sSound + u".mp3"_s, IsTickerSound);
}

// Whether the event tells only that time goes by, and not that a phase begins. PREP_TIME_START is among them, since
// PREPARING tells of that phase.
bool isTick(const QString& sType)
{
    return sType == Time::MATCH_TIME_TICK || sType == Time::PROGRESS || sType == Time::PREPARATION_TIME_TICK ||
           sType == Time::PREP_TIME_START;
}

// Whether there is still time for the line-up. The clock decides too, since the change of phase is told late.
bool canSetLineUp(const MatchTimeState& timeState)
{
    return timeState.isInPreparation() && !timeState.isWaitingForMatchStartByTime();
}

QString stateOf(const MatchTimeState& timeState)
{
    if (timeState.isUpcoming())
        return GLocale::getLang(canSetLineUp(timeState) ? u"label_lineup_countdown"_s : u"label_matchstart_caps"_s);
    switch (timeState.timeStateData().gameState) {
    case KQ_Const_Match::STATE_HALFTIME:
        return GLocale::getLang(u"label_halftime"_s);
    case KQ_Const_Match::STATE_OVERTIME_WARMUP:
        return GLocale::getLang(u"label_warmup"_s);
    case KQ_Const_Match::STATE_OVERTIME:
        return GLocale::getLang(u"label_extension"_s);
    default:
        return {};
    }
}

QString scoreOf(const Data_match& match)
{
    return match.v_live_goals.at(0).toText() + u" : "_s + match.v_live_goals.at(1).toText();
}

} // namespace

GUIMiniTickerController::GUIMiniTickerController(GUIMiniTicker* ticker) : _ticker(ticker), _follow(make<MatchFollow>())
{}

void GUIMiniTickerController::constructed()
{
    EventDispatcher::constructed();
    _ticker->addEventListener(GUIMiniTicker::ANIMATION_FINIHED, {this, &GUIMiniTickerController::onFilmEnded});
    _follow->onClock(
        {Time::END, Time::FUTURE, Time::PREPARING, Time::PREPARATION_TIME_TICK, Time::PROGRESS, Time::PREP_TIME_START,
         Time::MATCH_TIME_TICK, Time::STARTED, Time::KICKOFF, Time::HALFTIME, Time::OVERTIME},
        {this, &GUIMiniTickerController::onTimeState});
    _follow->onPlay({Play::KEY_EVENT_GOAL}, {this, &GUIMiniTickerController::onGoal});
    _follow->onPlay({Play::KEY_EVENT_YELLOW_CARD, Play::KEY_EVENT_YELLOW_RED_CARD, Play::KEY_EVENT_RED_CARD,
                     Play::KEY_EVENT_INJURY},
                    {this, &GUIMiniTickerController::onInterruption});
    _follow->onPlay({Play::LIVE_TICKER_RELOAD}, {this, &GUIMiniTickerController::onReload});
}

void GUIMiniTickerController::registerMatchObserverEvents(MatchObserver* matchObserver)
{
    if (_matchObserver)
        deRegisterMatchObserverEvents();
    _matchObserver = matchObserver;
    // One-on-ones are shown as soon as they are agreed on, since they begin minutes later.
    if (matchObserver->dMatch()->is1on1() && matchObserver->timeState()->isWaitingForPreparation())
        showFuture();
    _follow->observer(_matchObserver);
}

void GUIMiniTickerController::deRegisterMatchObserverEvents()
{
    if (!_matchObserver)
        return;
    MatchLog::add(u"MiniTicker::deRegister", _matchObserver->nMatchId());
    _follow->observer(nullptr);
    reset();
    _matchObserver = nullptr;
}

void GUIMiniTickerController::reset()
{
    MatchLog::add(u"MiniTicker::reset");
    _bIsInitialised = _bIsOpen = _bHasSeenMatchRun = _bGoalIsFilmed = false;
}

void GUIMiniTickerController::initialise()
{
    MatchLog::add(u"MiniTicker::initialise", _matchObserver->nMatchId(), scoreOf(*_matchObserver->dMatch()));
    _ticker->setInitialData(*_matchObserver->dMatch());
    _sMatchState = stateOf(*_matchObserver->timeState());
    _bIsInitialised = _bIsOpen = true;
    _bGoalIsFilmed = _bCloses = _bShowsResult = false;
    update();
    dispatchEvent(Event(MINI_TICKER_ACTIVE));
}

void GUIMiniTickerController::update()
{
    const MatchTimeState& timeState = *_matchObserver->timeState();
    const KQ_Struct_MatchTimeState& time = timeState.timeStateData();
    const Data_match& match = *_matchObserver->dMatch();
    GUIMiniTickerUpdateModel model = {.clock = timeState.getGameClock(UtilsColor::COLOR_WHITE),
                                      .sMatchState = _sMatchState};
    if (timeState.isWaitingForPreparation()) {
        const QString sKickoff =
            Conversion::stampToDateString(match.gmt_time) + u" | "_s + Conversion::stampToTimeString(match.gmt_time);
        model.clock = {{}, sKickoff, {}, UtilsColor::COLOR_WHITE};
    }
    if (!timeState.isUpcoming()) {
        // The observer adds each goal to the match's score as soon as it is told.
        if (!_bGoalIsFilmed)
            _score = match.v_live_goals;
        model.sHomeGoals = QString::number(std::max(_score.at(0).toInt(), 0));
        model.sAwayGoals = QString::number(std::max(_score.at(1).toInt(), 0));
    }
    // In injury time the match's clock counts only that time, which has a line of its own.
    if (timeState.isInjuryTime()) {
        model.sInjuryTime = model.clock.sMin + u':' + model.clock.sSec;
        model.clock.sMin = UtilsMatches::convertTime(time.nMinutes);
        model.clock.sSec = UtilsMatches::convertTime(0);
    }
    _ticker->update(model);
}

// Shows a match that has not begun: a one-on-one at once, any other from the beginning of its preparation on.
void GUIMiniTickerController::showFuture()
{
    reset();
    if (_matchObserver->dMatch()->is1on1() || !_matchObserver->timeState()->isWaitingForPreparation())
        initialise();
    else
        dispatchEvent(Event(MINI_TICKER_INACTIVE));
}

void GUIMiniTickerController::onTimeState(const MatchTimeStateEvent& event)
{
    if (event.type() == Time::FUTURE)
        return showFuture();
    // When another part of the game opens the match, its phases are told again, as MatchUpdate::Ignore. They are no
    // news.
    const bool bIsTick = isTick(event.type());
    if (!bIsTick && event.oData.updateType == MatchUpdate::Ignore)
        return;
    if (!_bIsInitialised)
        initialise();
    if (bIsTick)
        onTick();
    else
        onPhase(event.type(), event.isLive());
}

void GUIMiniTickerController::onTick()
{
    const MatchTimeState& timeState = *_matchObserver->timeState();
    _bHasSeenMatchRun |= !timeState.isOver();
    // Before the match its state changes with the clock alone: the time for the line-up ends.
    if (timeState.isUpcoming())
        _sMatchState = stateOf(timeState);
    update();
}

void GUIMiniTickerController::onPhase(const QString& sType, bool bIsLive)
{
    if (sType == Time::END) {
        if (_matchObserver->timeState()->isOver())
            onEnd(bIsLive);
        return;
    }
    QString sWhistle;
    if (sType == Time::KICKOFF) {
        _sMatchState.clear();
        sWhistle = u"sfx_whistle1"_s;
    } else if (sType == Time::HALFTIME) {
        _sMatchState = GLocale::getLang(u"label_halftime"_s);
        sWhistle = u"sfx_whistle2"_s;
    } else if (sType == Time::OVERTIME) {
        // OVERTIME already comes when the break before extra time begins. A ticker that was opened during that break
        // keeps the break's label.
        if (_sMatchState != GLocale::getLang(u"label_warmup"_s))
            _sMatchState = GLocale::getLang(u"label_extension"_s);
        sWhistle = u"sfx_whistle1"_s;
    }
    update();
    if (!bIsLive || sWhistle.isEmpty())
        return;
    play(sWhistle);
    film(u"Whistle"_s);
}

void GUIMiniTickerController::onEnd(bool bIsLive)
{
    _sMatchState = GLocale::getLang(u"label_gameover"_s);
    _bShowsResult = true;
    update();
    // The end counts also when it is not told live, if the ticker has seen the match run: the phone may have slept
    // meanwhile.
    if (!bIsLive && !_bHasSeenMatchRun)
        return;
    play(u"sfx_whistle3"_s);
    _bCloses = true;
    if (bIsLive)
        film(u"Whistle"_s);
    else
        onFilmEnded();
}

void GUIMiniTickerController::onGoal(const MatchEventParserEvent& event)
{
    MatchLog::add(u"MiniTicker::goal", scoreOf(*_matchObserver->dMatch()), int(event.oData.parseType));
    // Leaves out a goal that is only told again.
    if (event.oData.parseType == MatchUpdate::Ignore)
        return;
    // Only goals that fall now are cheered, and not those that are told to a player who comes later.
    if (event.isLive())
        play(u"sfx_goal"_s);
    if (!_bIsInitialised)
        return;
    // Any other goal is shown at once, with those that still wait for their film.
    _bGoalIsFilmed = event.isLive() && !event.oData.isPenaltyShootout;
    if (_bGoalIsFilmed)
        film(u"Goal"_s);
    else
        update();
}

void GUIMiniTickerController::onInterruption(const MatchEventParserEvent& event)
{
    if (!event.isLive())
        return;
    play(u"sfx_whistle4"_s);
    const bool bIsInjury = event.type() == Play::KEY_EVENT_INJURY,
               bIsYellow = event.type() == Play::KEY_EVENT_YELLOW_CARD;
    film(bIsInjury ? u"Injury"_s : bIsYellow ? u"Card_Yellow"_s : u"Card_Red"_s);
}

void GUIMiniTickerController::film(const QString& sMoment)
{
    _ticker->playAnimation(u"animation/Adscreen_Animation_"_s + sMoment + u".swf"_s);
}

// Shows what has waited for a film. Where there are no films this is called at once.
void GUIMiniTickerController::onFilmEnded()
{
    if (std::exchange(_bGoalIsFilmed, false))
        update();
    if (!std::exchange(_bCloses, false))
        return;
    reset();
    dispatchEvent(Event(MINI_TICKER_INACTIVE));
}

// Makes the ticker begin anew with the next moment, since all moments are told again after a reload.
void GUIMiniTickerController::onReload()
{
    MatchLog::add(u"MiniTicker::reload");
    _bIsInitialised = false;
}

void GUIMiniTickerController::onClick()
{
    if (!_bIsInitialised)
        return;
    const qint64 nMatchId = _matchObserver->nMatchId();
    if (canSetLineUp(*_matchObserver->timeState()))
        Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"formation"_s), nMatchId);
    else if (nMatchId > 0)
        Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"liveticker"_s), nMatchId);
}
