#pragma once

#include "core/message/ScreenBus.h"
#include "elements/scoreBoard/GUIScoreBoardStatic.h"

class MatchFollow;
class MatchObserver;
class MatchTimeStateEvent;

// A score board that follows its match. It counts down to the deadline for the line-up and to the kick-off, and then
// shows each minute until the end.
class GUIScoreBoard : public GUIScoreBoardStatic {
public:
    explicit GUIScoreBoard(Sprite* spParent);

    void setMatch(const Ref<Data_match>& match) override;

    // Whether the board stays as setMatch() leaves it, and does not follow the match. Set before that call.
    bool bSkipObserverEvents = false;
    // The text that stands there until the kick-off, in place of its date and the countdown; empty for none. Set before
    // setMatch().
    QString sUntilKickoff;

protected:
    void init() override;

private:
    void showState();
    void onCountdown(const MatchTimeStateEvent& event);
    void onProgress(const MatchTimeStateEvent& event);
    void onGoal();
    void onEnd();

    // Knows the match, its clock and its score, also while the board does not follow it.
    Ref<MatchObserver> _observer;
    // Calls the functions above when something happens in the match.
    const Ref<MatchFollow> _follow;
    // Whether the board has told the screen that the time for the line-up is over.
    bool _bPreparationDone = false;
    ScreenBus _screenBus;
};
