#pragma once

#include "core/remoteservice/PendingRead.h"
#include "runtime/base/Event.h"

class Data_match;
class Data_matchevent;
class MatchEventParser;
class MatchEventParserEvent;
class MatchTimeState;
class MatchTimeStateEvent;

// Follows one match, for all who show it: its clock ticks, its score counts on, and while somebody wants its events,
// they are fetched once a minute of play. It passes on the events of its time state; goals and commentary come from its
// parser().
class MatchObserver : public EventDispatcher {
public:
    static constexpr Literal CLOSE_EVENT = u"close";

    // Observes a match. Before init() there are no ticks: the clock moves only when somebody asks for it.
    explicit MatchObserver(qint64 nMatchID, const Ref<Data_match>& dMatch = nullptr, bool bInit = false,
                           bool bGetMatchData = true);

    const Ref<Data_match>& dMatch() const { return _dMatch; }
    void dMatch(const Ref<Data_match>& dMatch);
    // Whether the kick-off has changed since this observer read it, as it may in a row that others share.
    bool isMoved() const;
    qint64 nMatchId() const;

    MatchTimeState* timeState() const { return _timeState; }
    MatchTimeState* updateTimeState(bool bTickUpdate = true, bool bLive = false);
    MatchEventParser* parser() const { return _parser; }
    // Whether the match is the player's own next one.
    bool isGlobal() const;

    // Lets the clock tick from now on, or from when there is a row.
    void init();
    bool isInitialised() const { return _bIsInitialised; }
    // Calls init() if that was waiting for the row or for a kick-off time.
    MatchObserver* checkNeedsInit();
    // Reads the match's row.
    void getMatchData(qint64 nID = 0);

    // Has the match's events fetched. Each caller that wants them calls this once, and stopMatchEventFlow() when he no
    // longer does.
    void startMatchEventFlow();
    void stopMatchEventFlow();
    // Tells everything that has happened in the match anew, from the beginning.
    void readAgain();

    void destroy();

protected:
    void constructed() override;

private:
    void onTimeState(const MatchTimeStateEvent& event);
    void onLineupWindow(const MatchTimeStateEvent& event);
    bool isCounted(const Data_matchevent& goal) const;
    void onGoal(const MatchEventParserEvent& event);

    void onPreparationTick();
    // Ends the preparation once the line-up's deadline has passed, and returns whether it did. The deadline may be
    // closer to the kick-off than the first events.
    bool endPreparation() const;
    void startRunning();
    void onRunningTick();
    void stopTicks();
    void countFromZero() const;
    void catchUpKickoff();

    bool isToldOfAll() const;
    void waitForEnd();
    void onEndMissing();
    void getMatchEvents(qint64 nFrom);
    void onMatchEvents(const Ref<DataVect>& records);
    void onMatchData(const Ref<DataVect>& records);
    // Goes on after a refused read of the events: the next minute asks again.
    void onFailure(const Ref<DataVect>&) { waitForEnd(); }

    const qint64 _nID;
    Ref<Data_match> _dMatch;
    // The time from which the match's clock runs.
    qint64 _nKickoff = 0;
    const Ref<MatchEventParser> _parser;
    const Ref<MatchTimeState> _timeState;
    PendingRead _matchCall;
    PendingRead _eventsCall;
    bool _bInitWhenReady;
    bool _bInitWhenDated = false;
    bool _bIsInitialised = false;
    const bool _bGetMatchData;
    int _nFollows = 0;
    // The "lastTickerCall" of the last answer, which the gateway wants to hear again, and when it was asked.
    qint64 _nLastTickerCall = 0;
    qint64 _nAskedAt = 0;
    // The second in which the last goal fell that was counted here, and the events of all goals in that second.
    qint64 _nLastGoal = 0;
    QList<qint32> _goalsOfSecond;
    // The minute of play that was last acted upon.
    int _nMinute = -1;
};
