#include "elements/scoreBoard/GUIScoreBoard.h"

#include "core/util/GLocale.h"
#include "game/match/MatchEventParserEvent.h"
#include "game/match/MatchFollow.h"
#include "game/match/MatchObserverHandler.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsMatches.h"

using Time = MatchTimeStateEvent;

GUIScoreBoard::GUIScoreBoard(Sprite* spParent) : GUIScoreBoardStatic(spParent), _follow(make<MatchFollow>()) {}

void GUIScoreBoard::init()
{
    GUIScoreBoardStatic::init();
    _follow->onClock({Time::PREPARATION_TIME_TICK, Time::PREPARING, Time::PREP_TIME_START},
                     {this, &GUIScoreBoard::onCountdown});
    _follow->onClock({Time::FUTURE}, {this, &GUIScoreBoard::showState});
    _follow->onClock({Time::KICKOFF, Time::PROGRESS}, {this, &GUIScoreBoard::onProgress});
    _follow->onClock({Time::END}, {this, &GUIScoreBoard::onEnd});
    _follow->onPlay({MatchEventParserEvent::KEY_EVENT_GOAL}, {this, &GUIScoreBoard::onGoal});
}

void GUIScoreBoard::setMatch(const Ref<Data_match>& match)
{
    _follow->observer(nullptr);
    _bPreparationDone = false;
    _observer = MatchObserverHandler::follow(match);
    showClubs(*match);
    const bool bIsDecided = match->played || match->v_is_bye;
    if (!bIsDecided && !bSkipObserverEvents)
        _follow->observer(_observer);
    showState();
}

void GUIScoreBoard::showState()
{
    const MatchTimeState& timeState = *_observer->updateTimeState();
    const Data_match& match = *_observer->dMatch();
    if (timeState.isOver()) {
        showEnd(match);
        // The clock may end the match before its row has the result.
        if (match.played)
            setMatchResult(QString::number(match.goals_1), QString::number(match.goals_2));
        else
            showLiveGoals(match);
    } else if (timeState.isRunning()) {
        constexpr bool LeadingZero = true;
        showMinute(UtilsMatches::getPlayMinute(int(timeState.timeStateData().nPlaytime), !LeadingZero));
        showLiveGoals(match);
    } else {
        showKickoff(match);
        if (!sUntilKickoff.isEmpty())
            setMatchTime(sUntilKickoff);
    }
}

// Shows the time that is left for the line-up, and after its deadline the time until the kick-off.
void GUIScoreBoard::onCountdown(const MatchTimeStateEvent& event)
{
    if (!sUntilKickoff.isEmpty())
        return;
    const MatchTimeState& timeState = *event.timeState;
    const KQ_Struct_MatchClock clock = timeState.getGameClock();
    const QString sMinutes = clock.sMin + u':' + clock.sSec;
    const auto show = [this](const QString& sLocaId, const QString& sTime) {
        setMatchTime(GLocale::getLang(sLocaId, Value::record({{u"mmss"_s, sTime}})));
    };
    if (timeState.isInPreparation())
        return show(u"label_preparation_time"_s, clock.sHrs.isEmpty() ? sMinutes : clock.sHrs + u':' + sMinutes);
    show(u"label_pre_start_timer"_s, sMinutes);
    // The screen then offers the live ticker in place of the line-up.
    if (!std::exchange(_bPreparationDone, true))
        _screenBus.dispatchMessage({Torvel1on1Message::PREPARATION_DONE, Value::record()});
}

// Called at the kick-off, in the break, and whenever a minute is full. Shows how many minutes are over: 26 at 26:00. On
// purpose showState() also counts the minute that is being played, and so says 26 from 25:00 on.
void GUIScoreBoard::onProgress(const MatchTimeStateEvent& event)
{
    showLiveGoals(*_observer->dMatch());
    if (event.timeState->isHalftime())
        setMatchTime(GLocale::getLang(u"label_halftime"_s));
    else
        showMinute(UtilsMatches::getPlayMinute(std::max(event.timeState->timeStateData().nMinutes, 1)));
}

// Shows the score. Some goals are told late, also after the end.
void GUIScoreBoard::onGoal() { showLiveGoals(*_observer->dMatch()); }

void GUIScoreBoard::onEnd() { showEnd(*_observer->dMatch()); }
