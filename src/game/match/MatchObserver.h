#pragma once

#include "core/remoteservice/PendingRead.h"
#include "runtime/base/Event.h"

class Data_match;
class Data_matchevent;
class MatchEventParser;
class MatchEventParserEvent;
class MatchTimeState;
class MatchTimeStateEvent;

// Follows one match, for all who show it. Its clock ticks, and its score counts on. While somebody wants to know what
// happens in the match, its events are fetched once in a minute of play. The observer passes on what its timeState()
// tells of the clock; goals and commentary come from its parser().
class MatchObserver : public EventDispatcher {
public:
    // Tells that the observer ends.
    static constexpr Literal CLOSE_EVENT = u"close";

    // The match's row may be nullptr, and come later by dMatch(). Until init() is called, the clock moves only when
    // somebody asks for the time.
    MatchObserver(qint64 nMatchID, const Ref<Data_match>& dMatch);

    const Ref<Data_match>& dMatch() const { return _dMatch; }
    void dMatch(const Ref<Data_match>& dMatch);
    // Whether the row has another kick-off than the one by which the clock runs. Others share the row, and may have
    // changed it.
    bool hasNewKickoff() const;
    qint64 nMatchId() const;

    MatchTimeState* timeState() const { return _timeState; }
    // Sets the clock to this moment, and tells of it.
    MatchTimeState* updateTimeState();
    MatchEventParser* parser() const { return _parser; }
    // Whether this is the global match of MatchObserverHandler: the player's own next one.
    bool isGlobal() const;

    // Lets the clock tick from now on, or as soon as there are a row and a kick-off time.
    void init();
    // Calls init() again if the clock still waits for one of the two.
    void checkNeedsInit();

    // Has the match's events fetched, until stopMatchEventFlow() was called as often as this.
    void startMatchEventFlow();
    void stopMatchEventFlow();
    // Tells everything that has happened in the match anew, from the beginning.
    void readAgain();

    // Ends the observer: its clock stops, and all who listen are let go.
    void destroy();

protected:
    void constructed() override;

private:
    // Passes on what the time state tells.
    void onTimeState(const MatchTimeStateEvent& event);
    // Begins onPreparationTick(), since line-ups can be set from now on.
    void onLineupWindow(const MatchTimeStateEvent& event);
    bool isCounted(const Data_matchevent& goal) const;
    void onGoal(const MatchEventParserEvent& event);

    // Goes on by the new kick-off of the same row.
    void beginAnew() { dMatch(_dMatch); }
    // Moves the clock each second while line-ups can be set, and on until shortly before the kick-off. From then on
    // onRunningTick() does so.
    void onPreparationTick();
    // Ends the time in which line-ups can be set, if their deadline has passed. Returns whether it did. Called by both
    // ticks, since the deadline may come after the moment at which the running tick begins.
    bool endPreparation();
    // Begins onRunningTick().
    void startRunning();
    // Moves the clock with each second of the match, and has its events fetched.
    void onRunningTick();
    void stopTicks();
    // Lets the clock tick as the phase of the match asks for.
    void startTicks();
    void countFromZero();
    void catchUpKickoff();

    // Reads the match's row.
    void getMatchData();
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
    // Whether init() was called, but there is no row yet, or no kick-off time.
    bool _bInitPending = false;
    bool _bIsInitialised = false;
    // The number of those who want the match's events.
    int _nFollows = 0;
    // The "lastTickerCall" of the last answer, which the gateway wants to hear again, and when it was asked.
    qint64 _nLastTickerCall = 0;
    qint64 _nAskedAt = 0;
    // The second in which the last goal fell that was counted here, and the events of all goals in that second.
    qint64 _nLastGoal = 0;
    QList<qint32> _goalsOfSecond;
    // The minute of play at which events were fetched last.
    int _nMinute = -1;
};
