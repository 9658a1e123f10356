#pragma once

#include "core/message/ScreenBus.h"
#include "elements/scoreBoard/GUIScoreBoardStatic.h"

class MatchFollow;
class MatchObserver;
class MatchTimeStateEvent;

// A score board that follows its match: from the countdown to the line-up's deadline, over each minute, to the end.
class GUIScoreBoard : public GUIScoreBoardStatic {
public:
    explicit GUIScoreBoard(Sprite* spParent);

    void setMatch(const Ref<Data_match>& match) override;

    // If on, the board shows how the match stands now, and does not follow it. Counts only before setMatch().
    bool bSkipObserverEvents = false;

protected:
    void init() override;

private:
    void showState();
    void onCountdown(const MatchTimeStateEvent& event);
    void onProgress(const MatchTimeStateEvent& event);
    void onGoal();
    void onEnd();

    Ref<MatchObserver> _observer;
    const Ref<MatchFollow> _follow;
    // Whether the screen was told that the time for the line-up is over.
    bool _bPreparationDone = false;
    ScreenBus _screenBus;
};
