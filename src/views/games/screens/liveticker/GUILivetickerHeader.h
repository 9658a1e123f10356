#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/rules/UtilsMatches.h"
#include "views/games/screens/liveticker/GUIGameTimeline.h"

class GUILivetickerResults;
class GUIVersusBar;
class LiveTickerController;
class MatchEventParserEvent;
class MatchTimeStateEvent;

// Shows the score and the clock, who plays, and a timeline with what has happened. Goals are counted as the match's
// events tell them.
class GUILivetickerHeader : public GUIElement {
public:
    GUILivetickerHeader(Sprite* spParent, const Ref<LiveTickerController>& ticker);

protected:
    void build() override;

private:
    void drawFrame();
    // Removes all that is shown of a match.
    void clearMatch();
    void onMatchReady();
    void showTime();
    void showScore();

    void onGoal(const MatchEventParserEvent& event);
    // Marks a goal, a card, an injury or a talent on the timeline.
    void addMark(const MatchEventParserEvent& event);
    // Show the face of a footballer who takes part in the scene, and nobody's.
    void onActor(const MatchEventParserEvent& event);
    void onNoActors(const MatchEventParserEvent& event);
    // Shows what the ticker says about the minute of the mark.
    void onMarkTapped(const GUIGameTimeline::MinuteEvent& event);
    void onStarted();
    void onOvertime(const MatchTimeStateEvent& event);
    void onPenalties();

    const Ref<LiveTickerController> _ticker;
    Ref<GUILivetickerResults> _results;
    Ref<GUIVersusBar> _versusBar;
    Ref<GUIGameTimeline> _timeline;
    // All goals that were told, those of the shoot-out included.
    KQ_Struct_MatchResult _matchResult;
    // The goals of the shoot-out.
    KQ_Struct_MatchResult _penaltyResult;
};
