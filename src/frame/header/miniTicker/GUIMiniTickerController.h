#pragma once

#include "frame/header/miniTicker/GUIMiniTickerUpdateModel.h"
#include "runtime/base/Event.h"

class GUIMiniTicker;
class MatchEventParserEvent;
class MatchFollow;
class MatchObserver;
class MatchTimeStateEvent;

// Turns the events of a match into what the mini ticker shows and plays, and tells when there is something to show.
class GUIMiniTickerController : public EventDispatcher {
public:
    static constexpr Literal MINI_TICKER_ACTIVE = u"MINI_TICKER_ACTIVE";
    static constexpr Literal MINI_TICKER_INACTIVE = u"MINI_TICKER_INACTIVE";

    explicit GUIMiniTickerController(GUIMiniTicker* ticker);

    // Follow a match in place of the last one, or none any more: then the last moment stays on view.
    void registerMatchObserverEvents(MatchObserver* matchObserver);
    void deRegisterMatchObserverEvents();
    bool bIsTickerActive() const { return _bIsTickerActive; }

    void onClick();

protected:
    void constructed() override;

private:
    void reset();
    void initialise();
    void update();
    void showFuture();

    void onTimeState(const MatchTimeStateEvent& event);
    void onPhase(const QString& sType, bool bIsLive);
    void onEnd(bool bIsLive);
    void onGoal(const MatchEventParserEvent& event);
    void onFoul(const MatchEventParserEvent& event);
    void onReload();

    Weak<GUIMiniTicker> _ticker;
    Ref<MatchObserver> _matchObserver;
    const Ref<MatchFollow> _follow;
    // The text of the status line. It depends on the way that led into a phase.
    QString _sMatchState;
    bool _bUpdateModelInitialized = false;
    bool _bIsTickerActive = false;
    // Whether the match has been seen before it was over.
    bool _bAwaitsEnd = false;
};
