#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/rules/UtilsMatches.h"
#include "views/games/screens/liveticker/GUIGameTimeline.h"

class GUILivetickerResults;
class GUIVersusBar;
class LiveTickerController;
class MatchEventParserEvent;
class MatchTimeStateEvent;

// Shows the score and the clock, who plays, and what happened when. It counts the goals as they are told, those of a
// shoot-out included.
class GUILivetickerHeader : public GUIElement {
public:
    GUILivetickerHeader(Sprite* spParent, const Ref<LiveTickerController>& ticker);

protected:
    void build() override;

private:
    void drawFrame();
    void onMatchSelected();
    void onMatchReady();
    void showTime();
    void showScore();

    void onGoal(const MatchEventParserEvent& event);
    void onMark(const MatchEventParserEvent& event);
    void onActor(const MatchEventParserEvent& event);
    void onNoActors(const MatchEventParserEvent& event);
    void onMinute(const GUIGameTimeline::MinuteEvent& event);
    void onStarted();
    void onOvertime(const MatchTimeStateEvent& event);
    void onPenalties();

    const Ref<LiveTickerController> _ticker;
    Ref<GUILivetickerResults> _results;
    Ref<GUIVersusBar> _versusBar;
    Ref<GUIGameTimeline> _timeline;
    KQ_Struct_MatchResult _matchResult;
    KQ_Struct_MatchResult _penaltyResult;
};
