#pragma once

#include "runtime/base/Event.h"

#include <QList>

class DataVect;
class Data_keyevent;
class Data_match;
class Data_matchevent;
enum class MatchUpdate;

// Replays a match. The server has played it in advance, and sends its events with the time at which each is to be seen.
// Here they wait for that time. Then a MatchEventParserEvent tells of them, one scene ("snippet") after the other. If
// they are late by more than a minute of play, all that are due are told in one go.
class MatchEventParser : public EventDispatcher {
public:
    void setMatch(const Ref<Data_match>& dMatch) { _dMatch = dMatch; }

    // Takes up an answer with events. It may begin with the last one that is known here. If it begins earlier than the
    // last one that was told, the server has played the match anew from there.
    void parse(const Ref<DataVect>& dataVect);
    // Tells everything once more that was told so far, for a listener that has just come. The events say that they are
    // repeated (MatchUpdate::Ignore).
    void forceReParsing();
    // Begins a pause, or ends it. What is being told already is told to its end, and what has become due meanwhile
    // follows after the pause.
    void bPause(bool bPause);

    // Returns when the last event that is known here is due, or 0.
    qint64 nLastParsedTimeStamp() const;
    // Returns the events that were told so far.
    QList<Ref<Data_keyevent>> aHandledKeyEvents() const;
    // Whether the last event that is known here is the end of the match.
    bool bHasEndMatchEvent() const;
    bool bHasMatchEvents() const { return !_waiting.isEmpty() || !_told.isEmpty(); }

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

    // Tells once more all that was told before, in one order with the events of the answer.
    void tellAnew(const DataVect& answer);
    // Tells one of the event's scenes. before is the event from previousEvent(). parseType says why the scene is told
    // now: Live on time, Fast late, Ignore once more.
    void release(const Ref<Data_matchevent>& event, qsizetype nSnippet, const Data_matchevent* before,
                 MatchUpdate parseType);

    Ref<Data_match> _dMatch;
    Events _told;
    Events _waiting;
    // The scene with which the first waiting event goes on.
    qsizetype _nNextSnippet = 0;
    // Whether due events are being told scene by scene, one at each tick.
    bool _bTicking = false;
    // Whether many events are being told in one go. Meanwhile no listener can begin that once more.
    bool _bReleasing = false;
    bool _bPause = false;
};
