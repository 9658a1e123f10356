#pragma once

#include "frame/header/miniTicker/GUIMiniTickerUpdateModel.h"
#include "runtime/base/Event.h"

class GUIMiniTicker;
class MatchEventParserEvent;
class MatchFollow;
class MatchObserver;
class MatchTimeStateEvent;

// Turns the events of a match into what the mini ticker in the header shows and plays.
class GUIMiniTickerController : public EventDispatcher {
public:
    // Tell that the ticker has a match to show, or has none any more.
    static constexpr Literal MINI_TICKER_ACTIVE = u"MINI_TICKER_ACTIVE";
    static constexpr Literal MINI_TICKER_INACTIVE = u"MINI_TICKER_INACTIVE";

    explicit GUIMiniTickerController(GUIMiniTicker* ticker);

    // Follows this match, and no longer the one before.
    void registerMatchObserverEvents(MatchObserver* matchObserver);
    // Follows no match any more. The ticker goes on showing the last moment until it is hidden.
    void deRegisterMatchObserverEvents();
    bool bIsTickerActive() const { return _bIsOpen; }
    // Whether the match is over, and the ticker tells so.
    bool bShowsResult() const { return _bShowsResult; }

    // Leads to the match's line-up as long as that can be set, and then to its live ticker.
    void onClick();

protected:
    void constructed() override;

private:
    void reset();
    // Opens the ticker for the match as it is now.
    void initialise();
    void update();
    void showFuture();

    void onTimeState(const MatchTimeStateEvent& event);
    void onTick();
    void onPhase(const QString& sType, bool bIsLive);
    void onEnd(bool bIsLive);
    void onGoal(const MatchEventParserEvent& event);
    void onInterruption(const MatchEventParserEvent& event);
    void onReload();
    // Plays the short film of a moment, such as "Goal", over the ticker.
    void film(const QString& sMoment);
    void onFilmEnded();

    Weak<GUIMiniTicker> _ticker;
    Ref<MatchObserver> _matchObserver;
    const Ref<MatchFollow> _follow;
    // The text about the phase of the match. It is kept, since it also depends on the phase before.
    QString _sMatchState;
    // Whether initialise() has been called for the match. If not, the next moment that is told calls it.
    bool _bIsInitialised = false;
    // Whether the ticker is open. It stays so during a reload, which calls for initialise() again.
    bool _bIsOpen = false;
    // The goals of both teams, as they are shown.
    Value _score;
    // Whether a goal has fallen that the score shows only when a film has ended.
    bool _bGoalIsFilmed = false;
    // Whether the match is over, and the ticker closes when a film has ended.
    bool _bCloses = false;
    bool _bShowsResult = false;
    // Whether this ticker has seen the match before its end.
    bool _bHasSeenMatchRun = false;
};
