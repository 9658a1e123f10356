#pragma once

#include "runtime/base/Event.h"

#include <QList>

class DataVect;
class Data_keyevent;
class Data_match;
class Data_matchevent;
enum class MatchUpdate;

// Replays a match. The server has played it in advance and sends its events with the time at which each is to be seen;
// they wait here, and are told one scene after the other when the server's clock reaches them. After a pause all that
// is due is told in one go.
class MatchEventParser : public EventDispatcher {
public:
    void setMatch(const Ref<Data_match>& dMatch) { _dMatch = dMatch; }

    // Takes up an answer with events, which may overlap with earlier ones.
    void parse(const Ref<DataVect>& dataVect);
    // Tells everything once more that was told so far, for a listener that has just come.
    void forceReParsing();
    // Ends a pause, or begins one. Events that waited meanwhile are told at once.
    void bPause(bool bPause);

    // Returns when the last event that is known here is due, or 0.
    qint64 nLastParsedTimeStamp() const;
    // Returns the events that were told so far.
    QList<Ref<Data_keyevent>> aHandledKeyEvents() const;
    bool bHasEndMatchEvent() const;
    bool bHasMatchEvents() const { return !_aQueue.isEmpty() || !_aParsed.isEmpty(); }

    // Forgets all events, for a match that is played at another time.
    void clear();
    void destroy();

private:
    using Events = QList<Ref<Data_matchevent>>;

    const Data_match& match() const;
    void append(const DataVect& answer);
    bool isDue(const Data_matchevent& event) const;
    bool isBehind() const;

    void startQueue();
    void onTick();
    void stopTick();
    void waitFor(const Data_matchevent& event);
    void onRetry();
    void releaseAllDue();

    // Tells one of the event's snippets, its scenes. Returns whether it was the last one.
    bool release(const Ref<Data_matchevent>& event, qsizetype nSnippet, const Data_matchevent* before,
                 MatchUpdate parseType);

    Ref<Data_match> _dMatch;
    // The events that were told already, in that order.
    Events _aParsed;
    Events _aQueue;
    // The next snippet of the event at the head of the queue.
    qsizetype _nNextSnippet = 0;
    bool _bTicking = false;
    bool _bReleasing = false;
    bool _bPause = false;
};
