#include "game/match/MatchEventParser.h"

#include "core/datas/DataVect.h"
#include "core/error/GameError.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/timer/GameTimer.h"
#include "core/timer/RemoteServiceTime.h"
#include "game/match/KQ_Const_Match.h"
#include "game/match/MatchEventParserEvent.h"
#include "game/match/MatchLog.h"

namespace {

using Told = MatchEventParserEvent;

qint64 now() { return RemoteServiceTime::getInstance()->getTime(); }

// Returns the type under which a key event is told; nullptr for events that tell of no footballer.
const Literal* keyEventType(const QString& sEventType)
{
    static constexpr std::pair<Literal, Literal> Types[] = {{u"goal", Told::KEY_EVENT_GOAL},
                                                            {u"ycard", Told::KEY_EVENT_YELLOW_CARD},
                                                            {u"yrcard", Told::KEY_EVENT_YELLOW_RED_CARD},
                                                            {u"rcard", Told::KEY_EVENT_RED_CARD},
                                                            {u"injury", Told::KEY_EVENT_INJURY},
                                                            {u"exchange", Told::KEY_EVENT_EXCHANGE},
                                                            {u"incoming", Told::KEY_EVENT_INCOMING}};
    const auto found = std::ranges::find(Types, sEventType, [](const auto& type) { return type.first.text(); });
    return found == std::end(Types) ? nullptr : &found->second;
}

// Returns in how many scenes the event is told. One without snippets is a scene, too.
qsizetype scenesOf(const Data_matchevent& event) { return std::max<qsizetype>(event.vDataSnippets.size(), 1); }

bool hasInfoTable(const Data_matchevent& event) { return event.sEventType == u"info" && event.aInfoTable.size() > 0; }

// The commentary's own lines: captions, minutes, texts, actors.
class TickerLines {
public:
    TickerLines(MatchEventParser* parser, const Ref<Data_matchevent>& event, qsizetype nSnippet, MatchUpdate parseType)
        : _parser(parser),
          _event(event),
          _nSnippet(nSnippet),
          _details{.parseType = parseType, .matchEvent = event}
    {}

    // Tells what stands above the event's first snippet: its caption, if it has one. Else it may be the minute, if that
    // is a new one and the server wants it to be shown ("info4"), or if the event before had a caption in its place.
    // The end of a shoot-out has no minute.
    void tellMinute(const Data_matchevent* before)
    {
        if (_nSnippet > 0)
            return;
        if (!_event->sCaption.isEmpty())
            return tell(Told::LIVE_TICKER_NEW_CAPTION);
        const bool hasMinute = _event->nPlayTime >= 0 && _event->sEventType != u"penalty_shooting_end";
        const bool isNewMinute = !before || before->nRawPlayTime < _event->nRawPlayTime;
        const bool isWanted = !_event->oInfo[u"info4"_s].isNone();
        const bool followsCaption = before && !before->sCaption.isEmpty();
        const bool isShown = hasMinute && (followsCaption || (isNewMinute && isWanted));
        if (!isShown)
            return;
        // A line is drawn above the minute, but not below a table.
        _details.addLine = !before || !hasInfoTable(*before);
        tell(Told::LIVE_TICKER_NEW_MINUTE);
    }

    void tellSnippet(const Ref<Data_v_match_snipobject>& snippet)
    {
        const Data_v_match_snipobject* before = _nSnippet > 0 ? _event->vDataSnippets[_nSnippet - 1].get() : nullptr;
        _details.snippet = snippet;
        if (!snippet->sSnip.isEmpty())
            tell(Told::LIVE_TICKER_NEW_SNIPPET);
        if (_event->sEventType == u"chance" && _nSnippet == 0)
            tell(Told::LIVE_TICKER_RESET_ACTORS);
        tellActor(Home, snippet->nHomeActorId);
        tellActor(Away, snippet->nAwayActorId);
        if (!snippet->sTalent.isEmpty() && (!before || before->sTalent != snippet->sTalent)) {
            _details.side = snippet->nTalentSide;
            tell(Told::SPECIAL_EVENT_TALENT);
        }
        if (snippet->nCardId > 0 && (!before || before->nCardId <= 0)) {
            _details.side = snippet->nCardSide;
            tell(Told::SPECIAL_EVENT_CARD_EFFECT);
        }
    }

    void tellEnd()
    {
        _details.offset = !_event->vDataSnippets.isEmpty();
        if (_event->sEventType == u"info" && !_event->oInfo[u"info1"_s].isNone())
            tell(Told::LIVE_TICKER_NEW_INFO);
        if (hasInfoTable(*_event))
            tell(Told::LIVE_TICKER_NEW_INFO_TABLE);
        tell(Told::LIVE_TICKER_SPACE);
    }

private:
    void tell(const QString& sType) { _parser->dispatchEvent(Told(sType, _details)); }
    enum Side { Home, Away };
    void tellActor(Side side, qint64 nPlayerId)
    {
        if (nPlayerId <= 0)
            return;
        _details.side = side;
        _details.playerId = nPlayerId;
        tell(Told::LIVE_TICKER_SET_ACTOR);
    }

    MatchEventParser* _parser;
    const Ref<Data_matchevent>& _event;
    qsizetype _nSnippet;
    Told::Details _details;
};

// Returns the event with which TickerLines::tellMinute() compares the i-th one, counted from 0: the one before it. The
// second event is compared with none either, since the ticker may show the minute of each of the first two. The result
// is held, since listeners may clear the list.
Ref<Data_matchevent> previousEvent(const QList<Ref<Data_matchevent>>& events, qsizetype i)
{
    return i >= 2 ? events[i - 1] : nullptr;
}

} // namespace

const Data_match& MatchEventParser::match() const
{
    Precondition::checkBool(_dMatch, u"Match not set!"_s);
    return *_dMatch;
}

void MatchEventParser::parse(const Ref<DataVect>& dataVect)
{
    // Holds the parser until the function ends, since listeners may drop it meanwhile. The functions below do the same.
    const Ref<MatchEventParser> held = this;
    const auto answer = dataVect->getElements<Data_matchevent>();
    MatchLog::add(u"MatchEventParser::parse", answer.size());
    if (answer.isEmpty()) {
        if (now() <= match().gmt_time || bHasMatchEvents())
            return startQueue();
        // The match runs, and there is still nothing to tell of it.
        dispatchEvent(Told(Told::LIVE_TICKER_REPORTER_IN_TRAFFIC));
        dispatchEvent(Told(Told::EVENTS_PARSED, {.scroll = true}));
        return;
    }
    const bool isPlayedAnew = !_told.isEmpty() && _told.last()->nGMTTime > answer.first()->nGMTTime;
    if (isPlayedAnew)
        return tellAnew(*dataVect);
    append(*dataVect);
    if (isBehind())
        releaseAllDue();
    else
        startQueue();
}

void MatchEventParser::tellAnew(const DataVect& answer)
{
    stopTick();
    // Events that still waited are dropped: if they still happen, the answer has them.
    _waiting = std::exchange(_told, {});
    _nNextSnippet = 0;
    append(answer);
    std::ranges::stable_sort(_waiting, {}, [](const Ref<Data_matchevent>& event) { return event->nMatchEventID; });
    dispatchEvent(Told(Told::LIVE_TICKER_RELOAD));
    releaseAllDue();
}

void MatchEventParser::append(const DataVect& answer)
{
    const auto isKnown = [](const Events& events, qint64 id) {
        return std::ranges::any_of(events, [id](const auto& event) { return event->nMatchEventID == id; });
    };
    for (const Ref<Data_matchevent>& event : answer.getElements<Data_matchevent>()) {
        if (!isKnown(_waiting, event->nMatchEventID) && !isKnown(_told, event->nMatchEventID))
            _waiting.append(event);
    }
}

// Whether the event's time has come. In matches that are played faster than the clock, events come rather a second
// early than late.
bool MatchEventParser::isDue(const Data_matchevent& event) const
{
    return event.nGMTTime - now() < (match().speedup() > 1 ? 2 : 1);
}

// Whether the next event is late by more than a minute of play, because the phone has slept or the match is followed
// only now. Then all that is due is told in one go: one scene after the other would never catch up.
bool MatchEventParser::isBehind() const
{
    return !_waiting.isEmpty() && now() - _waiting.first()->nGMTTime > 60 / match().speedup();
}

void MatchEventParser::bPause(bool bPause)
{
    _bPause = bPause;
    startQueue();
}

void MatchEventParser::startQueue()
{
    if (_waiting.isEmpty() || _bTicking || _bPause)
        return;
    _bTicking = true;
    onTick();
}

void MatchEventParser::stopTick()
{
    GameTimer::getInstance()->removeCallback({this, &MatchEventParser::onTick});
    _bTicking = false;
}

void MatchEventParser::onTick()
{
    if (_waiting.isEmpty())
        return stopTick();
    const Ref<MatchEventParser> held = this;
    const Ref<Data_matchevent> event = _waiting.first();
    if (!isDue(*event)) {
        stopTick();
        return waitFor(*event);
    }
    if (isBehind())
        return releaseAllDue();
    // A newer row of the event may have fewer scenes than were told already.
    const bool isLast = _nNextSnippet + 1 >= scenesOf(*event);
    const Ref<Data_matchevent> previous = previousEvent(_told, _told.size());
    release(event, _nNextSnippet, previous, MatchUpdate::Live);
    // Listeners may have ended the replay, or begun it anew.
    if (_waiting.isEmpty() || _waiting.first() != event)
        return;
    ++_nNextSnippet;
    if (isLast) {
        _told.append(_waiting.takeFirst());
        _nNextSnippet = 0;
    }
    dispatchEvent(Told(Told::EVENTS_PARSED));
    if (_waiting.isEmpty())
        stopTick();
    // The player has two seconds to read a scene, or one if the match is played faster than the clock.
    else if (_bTicking)
        GameTimer::getInstance()->addCallback({this, &MatchEventParser::onTick}, match().speedup() > 1 ? 1000 : 2000);
}

// Waits for the event if it is due within a minute of play. Before a later event another answer comes from the server,
// and that starts the queue.
void MatchEventParser::waitFor(const Data_matchevent& event)
{
    const qint64 left = event.nGMTTime - now();
    if (left >= 60 / match().speedup())
        return;
    constexpr quint32 Once = 1;
    const TimerCallback callback = {this, &MatchEventParser::onRetry};
    const auto delay = quint32(std::max<qint64>(left, 1) * 1000);
    if (GameTimer::getInstance()->isCallbackRegistered(callback))
        GameTimer::getInstance()->resetCallback(callback, delay, Once);
    else
        GameTimer::getInstance()->addCallback(callback, delay, Once);
}

void MatchEventParser::onRetry() { startQueue(); }

void MatchEventParser::releaseAllDue()
{
    stopTick();
    if (_bReleasing)
        return;
    const Ref<MatchEventParser> held = this;
    const double time = RemoteServiceTime::getInstance()->getExactTime();
    _bReleasing = true;
    const Events queue = std::exchange(_waiting, {});
    // The scenes of the first event that were already told stay told.
    qsizetype nSnippet = std::exchange(_nNextSnippet, 0);
    Events later;
    // Listeners may call destroy(), which leaves no match.
    for (qsizetype i = 0; i < queue.size() && _dMatch; ++i) {
        if (double(queue[i]->nGMTTime) > time) {
            later.append(queue[i]);
            continue;
        }
        const Ref<Data_matchevent> previous = previousEvent(_told, _told.size());
        for (; nSnippet < scenesOf(*queue[i]) && _dMatch; ++nSnippet)
            release(queue[i], nSnippet, previous, MatchUpdate::Fast);
        nSnippet = 0;
        _told.append(queue[i]);
    }
    _bReleasing = false;
    if (!_dMatch)
        return;
    _waiting = later + _waiting;
    dispatchEvent(Told(Told::EVENTS_PARSED, {.scroll = true}));
    startQueue();
}

void MatchEventParser::forceReParsing()
{
    if (_bReleasing)
        return;
    const Ref<MatchEventParser> held = this;
    _bReleasing = true;
    const Events events = _told;
    for (qsizetype i = 0; i < events.size() && _dMatch; ++i) {
        for (qsizetype nSnippet = 0; nSnippet < scenesOf(*events[i]) && _dMatch; ++nSnippet)
            release(events[i], nSnippet, previousEvent(events, i), MatchUpdate::Ignore);
    }
    // Of the next event some scenes were told already, and are told again as well.
    for (qsizetype nSnippet = 0; nSnippet < _nNextSnippet && !_waiting.isEmpty(); ++nSnippet)
        release(_waiting.first(), nSnippet, previousEvent(events, events.size()), MatchUpdate::Ignore);
    _bReleasing = false;
    dispatchEvent(Told(Told::EVENTS_PARSED, {.scroll = true}));
}

// Tells in this order: the new phase of the match, the commentary, and what a footballer did. The latter comes with the
// event's last snippet, so that a goal counts when the text has told of it. Without a text it tells of no footballer:
// the next row of the match brings such a goal.
void MatchEventParser::release(const Ref<Data_matchevent>& event, qsizetype nSnippet, const Data_matchevent* before,
                               MatchUpdate parseType)
{
    MatchLog::add(u"MatchEventParser::release", event->nMatchEventID, event->sEventType, nSnippet);
    const auto& snippets = event->vDataSnippets;
    const bool isLast = nSnippet + 1 >= scenesOf(*event);
    Told::Details details{.parseType = parseType, .matchEvent = event};
    if (nSnippet == 0 && KQ_Const_Match::isGameStateEvent(event->sEventType))
        dispatchEvent(Told(Told::GAME_STATE_CHANGED, details));

    const bool isTickerShown = ViewManager::getInstance()->currentView_Screen() == u"games_liveticker";
    TickerLines lines(this, event, nSnippet, parseType);
    if (isTickerShown)
        lines.tellMinute(before);
    if (nSnippet < snippets.size()) {
        const Ref<Data_v_match_snipobject>& snippet = snippets[nSnippet];
        if (isTickerShown)
            lines.tellSnippet(snippet);
        const Literal* type = keyEventType(event->sEventType);
        if (isLast && type && event->nKeyEvent > 0 && event->data_keyevent) {
            details.side = int(event->data_keyevent->nSide);
            dispatchEvent(Told(*type, details));
        } else if (isLast && event->sEventType == u"goal_ps") {
            details.side = int(snippet->nSide);
            details.isPenaltyShootout = true;
            dispatchEvent(Told(Told::KEY_EVENT_GOAL, details));
        }
    }
    if (isTickerShown && isLast)
        lines.tellEnd();
}

qint64 MatchEventParser::nLastParsedTimeStamp() const
{
    Precondition::checkBool(_dMatch, u"Match not set!"_s);
    const Events& events = _waiting.isEmpty() ? _told : _waiting;
    return events.isEmpty() ? 0 : events.last()->nGMTTime;
}

QList<Ref<Data_keyevent>> MatchEventParser::aHandledKeyEvents() const
{
    QList<Ref<Data_keyevent>> keyEvents;
    for (const Ref<Data_matchevent>& event : _told)
        if (event->data_keyevent)
            keyEvents.append(event->data_keyevent);
    return keyEvents;
}

bool MatchEventParser::bHasEndMatchEvent() const
{
    const Events& events = _waiting.isEmpty() ? _told : _waiting;
    return !events.isEmpty() && events.last()->sEventType == KQ_Const_Match::GAME_STATE_EVENT_END;
}

void MatchEventParser::clear()
{
    stopTick();
    GameTimer::getInstance()->removeCallback({this, &MatchEventParser::onRetry});
    _nNextSnippet = 0;
    _waiting.clear();
    _told.clear();
}

void MatchEventParser::destroy()
{
    clear();
    _dMatch = nullptr;
}
