#include "views/games/screens/liveticker/GUILivetickerHeader.h"

#include "core/drawing/BgPattern.h"
#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/util/GLocale.h"
#include "game/match/MatchEventParserEvent.h"
#include "game/match/MatchObserver.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "look/controls/GUIVersusBar.h"
#include "views/games/screens/liveticker/GUIGameTimeline.h"
#include "views/games/screens/liveticker/GUILivetickerResults.h"
#include "views/games/screens/liveticker/LiveTickerController.h"
#include "views/games/screens/liveticker/LivetickerMessage.h"

using Play = MatchEventParserEvent;
using Time = MatchTimeStateEvent;

GUILivetickerHeader::GUILivetickerHeader(Sprite* spParent, const Ref<LiveTickerController>& ticker)
    : GUIElement(spParent),
      _ticker(ticker)
{}

void GUILivetickerHeader::build()
{
    drawFrame();
    const double nBar = make<StyleGUIVersusBar>()->nHeightVersusBar;
    const double nResults = _height - GUIGameTimeline::HEIGHT - nBar;
    _results = make<GUILivetickerResults>(getContent());
    _results->setSize(_width, nResults);
    _timeline = make<GUIGameTimeline>(getContent());
    _timeline->setSize(_width, GUIGameTimeline::HEIGHT);
    _timeline->move(0, _height - GUIGameTimeline::HEIGHT);
    _timeline->addEventListener(GUIGameTimeline::MARK_EVENT, {this, &GUILivetickerHeader::onMarkTapped});
    _versusBar = make<GUIVersusBar>(getContent());
    _versusBar->styleGUIVersusBar()->bDrawTopRounding = true;
    _versusBar->setData(GLocale::getLang(u"label_vs_caps"_s), {}, {}, _width, nBar);
    _versusBar->move(0, nResults);
    clearMatch();

    _ticker->addEventListener(LivetickerMessage::MATCH_DATA_REQUESTED_EVENT, {this, &GUILivetickerHeader::clearMatch});
    _ticker->addEventListener(LivetickerMessage::MATCH_DATA_READY_EVENT, {this, &GUILivetickerHeader::onMatchReady});
    _ticker->addEventListener(Play::KEY_EVENT_GOAL, {this, &GUILivetickerHeader::onGoal});
    for (const Literal& sType : {Play::KEY_EVENT_YELLOW_CARD, Play::KEY_EVENT_YELLOW_RED_CARD, Play::KEY_EVENT_RED_CARD,
                                 Play::KEY_EVENT_INJURY, Play::SPECIAL_EVENT_TALENT})
        _ticker->addEventListener(sType, {this, &GUILivetickerHeader::addMark});
    _ticker->addEventListener(Play::LIVE_TICKER_SET_ACTOR, {this, &GUILivetickerHeader::onActor});
    _ticker->addEventListener(Play::LIVE_TICKER_RESET_ACTORS, {this, &GUILivetickerHeader::onNoActors});
    for (const Literal& sType : {Time::MATCH_TIME_TICK, Time::PREPARATION_TIME_TICK, Time::HALFTIME, Time::END})
        _ticker->addEventListener(sType, {this, &GUILivetickerHeader::showTime});
    _ticker->addEventListener(Time::STARTED, {this, &GUILivetickerHeader::onStarted});
    _ticker->addEventListener(Time::OVERTIME, {this, &GUILivetickerHeader::onOvertime});
    _ticker->addEventListener(Time::PENALTY, {this, &GUILivetickerHeader::onPenalties});
}

void GUILivetickerHeader::drawFrame()
{
    constexpr double Radius = 4;
    const Ref<Shape> frame = ShapePool::getShape(this);
    Pen pen(frame);
    pen.lineStyle(1, UtilsColor::COLOR_CONTAINER_OUTLINE_GRAY);
    const Fill fill =
        Settings::PATTERN_ON() ? Fill(BgPattern::getInstance()->getGrid()) : Fill(UtilsColor::COLOR_WHITE);
    pen.drawRoundRect(0, 0, _width, _height, Rounding(Radius, Radius, Radius, Radius), fill);
    if (Settings::FILTER_ON())
        frame->filters({GlowFilter{
            .color = 0x000000, .alpha = 0.6, .blurX = 12, .blurY = 12, .strength = 1, .quality = 2, .inner = true}});
}

void GUILivetickerHeader::clearMatch()
{
    _matchResult.reset();
    _penaltyResult.reset();
    _versusBar->setHomeTeam();
    _versusBar->setAwayTeam();
    _results->onMatchDataReset();
    _timeline->onMatchDataReset();
}

void GUILivetickerHeader::onMatchReady()
{
    // All events of the match follow anew, so that the goals are counted from the start.
    clearMatch();
    const Data_v_liveticker_match& ticker = *_ticker->dataTickerMatch();
    const Data_match& match = *ticker.dMatch;
    _results->setData(ticker);
    // The row's score is shown until the first goal is told, from which on _matchResult counts.
    _results->setScores(match.v_live_goals_1, match.v_live_goals_2);
    _timeline->setAvatarData(Data_v_avatar::createFromMatchData(match, Data_v_avatar::OfHomeSide),
                             Data_v_avatar::createFromMatchData(match, !Data_v_avatar::OfHomeSide));
    _versusBar->setHomeTeam(match.club_1_name);
    _versusBar->setAwayTeam(match.club_2_name);

    const MatchTimeState& timeState = *_ticker->currentMatchObserver()->timeState();
    _timeline->setInfoLabelDate(match.gmt_time);
    _timeline->setInfoLabelVisibility(timeState.isUpcoming());
    showTime();
}

void GUILivetickerHeader::showTime()
{
    const MatchTimeState& timeState = *_ticker->currentMatchObserver()->timeState();
    _timeline->updateProgressIndicator(timeState.timeStateData());
    _results->updateMatchTime(timeState);
}

void GUILivetickerHeader::showScore()
{
    _results->setScores(QString::number(_matchResult.nHomeGoals), QString::number(_matchResult.nAwayGoals));
}

void GUILivetickerHeader::onGoal(const MatchEventParserEvent& event)
{
    const int nSide = event.oData.side;
    // The goals of a shootout count for the match's score, too. The timeline shows their number instead of marks.
    _matchResult.addGoal(nSide);
    if (event.oData.isPenaltyShootout) {
        _penaltyResult.addGoal(nSide);
        _timeline->setPenaltyScores(nSide, nSide == 0 ? _penaltyResult.nHomeGoals : _penaltyResult.nAwayGoals);
    } else {
        addMark(event);
    }
    showScore();
}

void GUILivetickerHeader::addMark(const MatchEventParserEvent& event)
{
    const Data_matchevent& what = *event.oData.matchEvent;
    const bool bIsTalent = event.type() == Play::SPECIAL_EVENT_TALENT;
    _timeline->addSnippetIcon(bIsTalent ? u"talent"_s : what.sEventType, what.nPlayTime, event.oData.side);
}

void GUILivetickerHeader::onActor(const MatchEventParserEvent& event)
{
    const bool bHome = event.oData.side == 0;
    _results->setPlayerActor(bHome, _ticker->getPlayerById(bHome, event.oData.playerId), event.isLive());
}

void GUILivetickerHeader::onNoActors(const MatchEventParserEvent& event)
{
    for (const bool bHome : {true, false})
        _results->setPlayerActor(bHome, nullptr, event.isLive());
}

void GUILivetickerHeader::onMarkTapped(const GUIGameTimeline::MinuteEvent& event) { _ticker->scrollTo(event.nMinute); }

void GUILivetickerHeader::onStarted()
{
    _timeline->setInfoLabelVisibility(false);
    showScore();
}

// Makes room for extra time. The event may come before regular time has ended, and is left out then.
void GUILivetickerHeader::onOvertime(const MatchTimeStateEvent& event)
{
    // States have lower numbers the later they come. Extra time begins with its warm-up.
    const bool bIsRegularTime = event.timeState->timeStateData().gameState > KQ_Const_Match::STATE_OVERTIME_WARMUP;
    if (bIsRegularTime)
        return;
    _timeline->drawOverTimeField();
    showTime();
}

void GUILivetickerHeader::onPenalties()
{
    _timeline->drawPenaltyField();
    showTime();
}
