#include "gamehost/world/Ticker.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Ladder.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/LineUps.h"
#include "gamehost/world/Masters.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/TransferHistory.h"

#include <algorithm>
#include <cmath>

namespace {

// Whether the client keeps a list of such events.
bool isKeyEvent(const QString& type)
{
    static const QStringList known{u"goal"_s,   u"ycard"_s,    u"yrcard"_s,  u"rcard"_s,
                                   u"injury"_s, u"exchange"_s, u"incoming"_s};
    return known.contains(type);
}

Value clubOf(const Value& match, int side) { return match[u"club_%1_id"_s.arg(side)]; }

// Returns the footballer's id. Those of top teams, the clubs of real leagues, have another column for it.
Value idOf(const Value& player)
{
    return player[player.has(u"player_id"_s) ? u"player_id"_s : u"licenced_player_id"_s];
}

// Returns an id for the match's event of that number.
qint64 eventIdOf(const Value& match, int number)
{
    constexpr int MostEvents = 100;
    return qint64(match[u"match_id"_s].toUInt()) * MostEvents + number;
}

double speedOf(const Value& match) { return std::max(1.0, match[u"v_speedup"_s].toNumber()); }

double timeOf(const Value& match, const Moment& moment)
{
    return std::floor(match[u"gmt_time"_s].toNumber() + moment.seconds / speedOf(match));
}

// Puts valueOf('1') in the place of "%1", and so on. Does it all in one go, since a club's name may hold such signs
// itself.
QString fillIn(const QString& line, const std::function<QString(QChar)>& valueOf)
{
    QString text;
    for (qsizetype place = 0; place < line.size(); ++place)
        text += line[place] == u'%' && place + 1 < line.size() ? valueOf(line[++place]) : QString(line[place]);
    return text;
}

// Returns one of the stories that can be told of a moment. None comes again before all others have been told. Each
// match has its own order, which is the same in each language.
Value storyOf(const Value& match, const Moment& moment, QList<Value> stories)
{
    if (stories.isEmpty())
        return Value::record();
    // Whatever is left to chance in a match adds a number of its own to the seed, and so has dice of its own.
    constexpr quint32 Stories = 4;
    MixedDice dice(seedOf(match) + Stories);
    for (qsizetype left = stories.size(); left > 1; --left)
        stories.swapItemsAt(left - 1, dice.roll(0, int(left) - 1));
    // The turn is the number of moments before this one that are told by the same stories.
    return stories[moment.turn % stories.size()];
}

// Puts rows into one row, where each stands under its table and number: "match_000".
Value numbered(const QString& table, const QList<Value>& rows)
{
    Value all = Value::record();
    for (qsizetype index = 0; index < rows.size(); ++index)
        all.set(u"%1_%2"_s.arg(table).arg(int(index), 3, 10, QChar(u'0')), rows[index]);
    return all;
}

// A line-up in which the places of footballers who have left the club since then are empty. The club's past transfers
// tell who they were.
struct PresentLineUp {
    Value lineUp;
    QList<Value> leavers;
};

PresentLineUp withoutLeavers(const Rows& rows, const Value& lineUp)
{
    PresentLineUp present{lineUp, {}};
    Value leaverIds = Value::record();
    for (int place = 1; place <= Places && lineUp.isRecord(); ++place) {
        const QString column = placeColumn(place);
        const Value player = rows.byId(u"player"_s, lineUp[column]);
        if (!player.isRecord() || looselyEqual(player[u"club_id"_s], lineUp[u"club_id"_s]))
            continue;
        leaverIds.set(column, lineUp[column]);
        present.leavers += transfersOf(rows, lineUp[u"club_id"_s], lineUp[column]);
    }
    if (leaverIds.keys().isEmpty())
        return present;
    present.lineUp = lineUp.copyOfMembers();
    for (const QString& column : leaverIds.keys())
        present.lineUp.set(column, 0);
    present.lineUp.set(u"v_unavailable_players"_s, leaverIds);
    return present;
}

} // namespace

Ticker::Ticker(const Host& host, Squads& squads, LineUps& lineUps, const Leagues& leagues, const Masters& masters)
    : _host(host),
      _squads(squads),
      _lineUps(lineUps),
      _leagues(leagues),
      _masters(masters),
      _topTeams(host, squads)
{
    // Marks the matches that the row files have booked.
    for (const Value& booking : _host.rows.table(u"booked_match"_s)) {
        if (Value match = booking[u"data_match"_s]; match.isRecord())
            match.set(u"v_is_booked"_s, true);
    }
    Gateway& gateway = _host.gateway;
    gateway.on(u"getData ticker get_matchevents"_s, this, &Ticker::answerEvents);
    gateway.on(u"getData ticker get_booked"_s, [this](const Call&, Answer& answer) { answerBooked(answer); });
    gateway.on(u"setElement booked_match create"_s, this, &Ticker::book);
    gateway.on(u"setElement booked_match delete"_s, this, &Ticker::unbook);
    gateway.on(u"getElement v_liveticker_match"_s, this, &Ticker::answerTickerMatch);
    gateway.on(u"getElement v_match_report"_s, this, &Ticker::answerReport);
    gateway.on(u"getData liveTable"_s, this, &Ticker::answerLiveTable);
}

// Answers with the events of a match. They are told a little ahead, so that the client can show each on its second. It
// keeps what it was told. So before the kick-off it hears of nothing that comes later, since the line-ups can still
// change the whole match, and never of more than the next three minutes of play, since until the end of the break a card
// can change what comes soon after them.
void Ticker::answerEvents(const Call& call, Answer& answer)
{
    constexpr double Ahead = 90, MostPlay = 180;
    const Value match = _host.rows.byId(u"match"_s, call.parameters[u"match_id"_s]);
    const double now = _host.time(), kickOff = match[u"gmt_time"_s].toNumber();
    const double last = now < kickOff ? kickOff : now + std::min(Ahead, MostPlay / speedOf(match));
    int number = 0;
    const QSet<QString> namesakes = this->namesakes(match);
    for (const Moment& moment : momentsOf(match)) {
        ++number;
        const double time = timeOf(match, moment);
        if (time >= call.parameters[u"from"_s].toNumber() && time <= last)
            answer.add(u"matchevent"_s, eventRow(match, moment, number, call.account[u"lcode"_s].toText(), namesakes));
    }
    answer.meta.set(u"lastTickerCall"_s, std::floor(now));
}

void Ticker::answerBooked(Answer& answer) const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    QList<Value> bookings = _host.rows.matching(u"booked_match"_s, Value::record({{u"club_id"_s, own}}));
    std::ranges::stable_sort(bookings, {},
                             [](const Value& booking) { return booking[u"data_match"_s][u"gmt_time"_s].toUInt(); });
    for (const Value& booking : std::as_const(bookings))
        answer.add(u"booked_match"_s, booking);
}

void Ticker::book(const Call& call, Answer& answer)
{
    constexpr int MostBooked = 50;
    const QString id = u"match_id"_s;
    Value match = _host.rows.byId(u"match"_s, call.parameters[id]);
    if (!match.isRecord() || _host.rows.table(u"booked_match"_s).size() >= MostBooked)
        return answer.refuse(u"text_error_general"_s);
    if (!_host.rows.matching(u"booked_match"_s, Value::record({{id, call.parameters[id]}})).isEmpty())
        return;
    match.set(u"v_is_booked"_s, true);
    answer.notify(
        u"booked_match"_s,
        _host.rows.add(u"booked_match"_s, Value::record({{id, call.parameters[id]}, {u"data_match"_s, match}})));
}

void Ticker::unbook(const Call& call, Answer&)
{
    const Value booking = _host.rows.byId(u"booked_match"_s, call.rowId());
    if (!booking.isRecord())
        return;
    Value match = booking[u"data_match"_s];
    match.set(u"v_is_booked"_s, false);
    _host.rows.remove(u"booked_match"_s, booking);
}

void Ticker::answerTickerMatch(const Call& call, Answer& answer)
{
    const Value match = _host.rows.byId(u"match"_s, call.rowId());
    if (!match.isRecord())
        return;
    answer.add(u"v_liveticker_match"_s, tickerMatch(match));
    _shownMatch = match;
    _toldLineUpState = lineUpState(match);
    _toldGoalState = goalState(match[u"match_type"_s].toText());
}

Value Ticker::tickerMatch(const Value& match)
{
    Value row = Value::record({{u"id"_s, match[u"match_id"_s]}, {u"match"_s, numbered(u"match"_s, {match})}});
    row.set(u"home"_s, tickerSide(match, 1));
    row.set(u"away"_s, tickerSide(match, 2));
    return row;
}

Value Ticker::tickerSide(const Value& match, int side)
{
    const Value club = clubOf(match, side);
    const auto [lineUp, leavers] = withoutLeavers(_host.rows, visibleLineUp(match, side));
    if (TopTeams::isTopTeam(match, side)) {
        Value row = numbered(u"licenced_club"_s, {_host.rows.byId(u"licenced_club"_s, club)});
        if (lineUp.isRecord())
            row.set(u"licenced_formation_base_000"_s, lineUp);
        row.set(u"players"_s, numbered(u"licenced_player"_s, _topTeams.squad(club)));
        return row;
    }
    Value row = numbered(u"club"_s, {_host.rows.byId(u"club"_s, club)});
    // A club without a line-up for this match plays by its preset. Only the player's own one is shown to him.
    if (lineUp.isRecord())
        row.set(u"formation_base_000"_s, lineUp);
    else if (looselyEqual(club, _host.rows.row(u"club.own"_s)[u"club_id"_s]))
        row.set(u"formation_preset_000"_s, _lineUps.preset(match, club));
    row.set(u"players"_s, numbered(u"player"_s, _squads.of(club)));
    row.set(u"sold_players"_s, numbered(u"transfer_history"_s, leavers));
    return row;
}

void Ticker::moveOn()
{
    if (!_shownMatch.isRecord())
        return;
    if (const QString lineUps = lineUpState(_shownMatch); std::exchange(_toldLineUpState, lineUps) != lineUps)
        _host.gateway.push(u"v_liveticker_match"_s, tickerMatch(_shownMatch));
    const QString type = _shownMatch[u"match_type"_s].toText();
    const QString goals = goalState(type);
    const bool hasLiveTable = type == u"league" || type == u"masters";
    if (std::exchange(_toldGoalState, goals) != goals && hasLiveTable)
        _host.gateway.push(u"v_live_table"_s, liveTable(type));
}

QString Ticker::lineUpState(const Value& match) const
{
    const Value own = _lineUps.chosen(match, _host.rows.row(u"club.own"_s)[u"club_id"_s]);
    // The kick-off changes the text, too: from then on the player sees both line-ups.
    return own[u"stamp"_s].toText() + (match[u"gmt_time"_s].toNumber() > _host.time() ? u" before"_s : u" since"_s);
}

QString Ticker::goalState(const QString& matchType) const
{
    QString all;
    for (const Value& match : _host.rows.matching(u"match"_s, Value::record({{u"match_type"_s, matchType}}))) {
        if (match[u"v_is_running"_s].toBool())
            all += match[u"match_id"_s].toText() + u' ' + match[u"v_live_goals"_s].at(0).toText() + u':' +
                   match[u"v_live_goals"_s].at(1).toText() + u' ';
    }
    return all;
}

void Ticker::answerReport(const Call& call, Answer& answer)
{
    const Value match = _host.rows.byId(u"match"_s, call.rowId());
    if (match.isRecord())
        answer.add(u"v_match_report"_s, report(match));
}

Value Ticker::report(const Value& match)
{
    Value row = Value::record({{u"v_match_report_id"_s, match[u"match_id"_s]}, {u"match"_s, match}});
    for (const int side : {1, 2}) {
        const QString name = side == 1 ? u"home"_s : u"away"_s;
        const Value club = clubOf(match, side);
        row.set(u"club_"_s + name, _host.rows.byId(u"club"_s, club));
        const auto [lineUp, leavers] = withoutLeavers(_host.rows, visibleLineUp(match, side));
        if (lineUp.isRecord())
            row.set(u"formation_"_s + name, lineUp);
        const bool isTopTeam = TopTeams::isTopTeam(match, side);
        const QList<Value> players = !lineUp.isRecord() ? QList<Value>()
                                     : isTopTeam        ? _topTeams.squad(club)
                                                        : _squads.of(club);
        row.set(u"player_"_s + name,
                Value::record({{isTopTeam ? u"licenced_player"_s : u"player"_s, Value::list(players)},
                               {u"transfer_player"_s, Value::list(leavers)}}));
    }
    Value events = Value::list();
    int number = 0;
    for (const Moment& moment : match[u"played"_s].toBool() ? momentsOf(match) : QList<Moment>()) {
        ++number;
        if (isKeyEvent(moment.type))
            events.append(keyEventRow(match, moment, number));
    }
    row.set(u"key_events"_s, events);
    // A one-on-one's report also tells the terms on which the managers have agreed.
    if (match[u"match_type"_s].toText().startsWith(u"torvel")) {
        const Value agreed = match[u"host_torvel1on1"_s];
        // Matches of the row files were never agreed on, so they get usual terms.
        const int lead = leadOf(match, sideOf(match, _host.rows.row(u"club.own"_s)[u"club_id"_s]));
        row.set(u"torvel1on1"_s, agreed.isRecord() ? agreed
                                                   : Value::record({{u"torvel_1on1_id"_s, match[u"match_id"_s]},
                                                                    {u"club_1_id"_s, match[u"club_1_id"_s]},
                                                                    {u"club_2_id"_s, match[u"club_2_id"_s]},
                                                                    {u"handicap"_s, 1},
                                                                    {u"with_overtime"_s, 1},
                                                                    {u"with_penalty"_s, 0},
                                                                    {u"v_ladder_point_loss"_s, ladderPoints(-1)},
                                                                    {u"v_ladder_point_draw"_s, ladderPoints(0)},
                                                                    {u"v_ladder_point_win"_s, ladderPoints(1)},
                                                                    {u"v_ladder_point_result"_s, ladderPoints(lead)}}));
    }
    return row;
}

void Ticker::answerLiveTable(const Call& call, Answer& answer)
{
    answer.add(u"v_live_table"_s, liveTable(call.parameters[u"type"_s].toText()));
}

Value Ticker::liveTable(const QString& matchType) const
{
    const bool isMasters = matchType == u"masters";
    Value table = isMasters ? numbered(u"im_league"_s, _masters.liveTable(_shownMatch))
                            : numbered(u"league"_s, _leagues.liveTable(_shownMatch));
    // Each of the two tables has an id of its own.
    table.set(u"id"_s, isMasters ? 2 : 1);
    return table;
}

Value Ticker::visibleLineUp(const Value& match, int side)
{
    const Value club = clubOf(match, side);
    if (match[u"gmt_time"_s].toNumber() > _host.time()) {
        const bool isOwn = looselyEqual(club, _host.rows.row(u"club.own"_s)[u"club_id"_s]);
        return isOwn ? _lineUps.chosen(match, club) : Value();
    }
    const Value played = TopTeams::isTopTeam(match, side) ? _topTeams.lineUp(match, club) : _lineUps.of(match, club);
    ensureFigures(played, match, side);
    return played;
}

void Ticker::ensureFigures(Value lineUp, const Value& match, int side)
{
    // These are counted anew each time: a half-time card may have brought extra time since the last one, or spared it.
    int yellow = 0, red = 0;
    for (const Moment& moment : momentsOf(match)) {
        yellow += moment.type == u"ycard" && moment.side == side;
        red += moment.type.endsWith(u"rcard") && moment.side == side;
    }
    lineUp.set(u"v_p_ycards"_s, yellow);
    lineUp.set(u"v_p_rcards"_s, red);
    if (lineUp.has(u"v_p_grade"_s))
        return;
    Dice dice(match[u"match_id"_s].toUInt() * 2 + side);
    for (int place = 1; place <= Places; ++place)
        lineUp.set(u"v_player%1_grade"_s.arg(place), dice.roll(2, 5));
    lineUp.set(u"v_p_km"_s, dice.roll(98, 118));
    lineUp.set(u"v_p_pass_r"_s, dice.roll(280, 460));
    lineUp.set(u"v_p_tack_r"_s, dice.roll(60, 120));
    lineUp.set(u"v_offensiveness"_s, dice.roll(35, 65));
    lineUp.set(u"v_experience"_s, dice.roll(40, 80));
    lineUp.set(u"v_spirit"_s, dice.roll(55, 90));
    lineUp.set(u"v_p_grade"_s, 3);
}

QSet<QString> Ticker::namesakes(const Value& match)
{
    QSet<QString> known, shared;
    for (const int side : {1, 2}) {
        for (int place = 1; place <= Places; ++place) {
            const QString name = playerAt(match, side, place)[u"surname"_s].toText();
            if (known.contains(name))
                shared.insert(name);
            known.insert(name);
        }
    }
    return shared;
}

Value Ticker::eventRow(const Value& match, const Moment& moment, int number, const QString& lcode,
                       const QSet<QString>& namesakes)
{
    const Value stories = Value::record({{u"event_type"_s, moment.story}, {u"lcode"_s, lcode}});
    const Value story = storyOf(match, moment, _host.rows.matching(u"commentary"_s, stories));
    const qint64 id = eventIdOf(match, number);
    Value row = Value::record({{u"matchevent_id"_s, id},
                               {u"match_id"_s, match[u"match_id"_s]},
                               {u"event_type"_s, moment.type},
                               {u"caption"_s, story[u"caption"_s].toText()},
                               {u"playtime"_s, moment.playtime},
                               {u"keyevent_id"_s, 0},
                               {u"gmt_time"_s, timeOf(match, moment)},
                               {u"v_snippets"_s, snippets(match, moment, number, story, namesakes)}});
    // For the end of a half "info1" is its injury time in minutes. "info4" lets the client show a new minute.
    Value infos = Value::record({{u"info1"_s, 1}, {u"info4"_s, 1}});
    if (moment.type == u"penalty_shooting_start") {
        infos.set(u"info1"_s, ShootOutRounds);
    } else if (moment.type == u"info") {
        // At half-time the ticker shows a table with the shots. "info1" names the text above it.
        infos = Value::record({{u"info1"_s, u"shots"}, {u"info2"_s, 0}, {u"info3"_s, 0}, {u"info4"_s, 0}});
        const auto [home, away] = moment.shots;
        row.set(u"info_table"_s, Value::list({Value::record({{u"values"_s, Value::list({home, away})}})}));
    }
    row.set(u"infos"_s, infos);
    if (isKeyEvent(moment.type)) {
        row.set(u"keyevent_id"_s, id);
        row.set(u"data_keyevent"_s, keyEventRow(match, moment, number));
    }
    return row;
}

Value Ticker::snippets(const Value& match, const Moment& moment, int number, const Value& story,
                       const QSet<QString>& namesakes)
{
    const Value player = actorOf(match, moment);
    // An event of neither side, such as a half's end, is told as if it were the home team's, and the end of the match
    // as its winner's.
    const bool isAwayWin = moment.type == u"end" && moment.score.away > moment.score.home;
    const int side = isAwayWin ? 2 : std::max(1, moment.side);
    // The places of those whom a commentary names beside the actor. None of them is ever substituted, and a second
    // passer stands in when the first one is the actor himself.
    constexpr int Keeper = 1, Passer = 9, OtherPasser = 5, Defender = 4;
    const auto shortNameOf = [&](const Value& somebody) {
        const QString surname = somebody[u"surname"_s].toText();
        return namesakes.contains(surname) ? somebody[u"firstname"_s].toText() + u' ' + surname : surname;
    };
    const int otherSide = rivalOf(side);
    const auto nameAt = [&](int ofSide, int place) { return shortNameOf(playerAt(match, ofSide, place)); };
    const auto valueOf = [&](QChar which) {
        switch (which.unicode()) {
        case u'1':
            return shortNameOf(player);
        case u'2':
        case u'3':
            return match[u"club_%1_name"_s.arg(which == u'2' ? side : otherSide)].toText();
        case u'4':
            return nameAt(side, moment.place == Passer ? OtherPasser : Passer);
        case u'5':
            return nameAt(otherSide, Keeper);
        case u'6':
            return nameAt(otherSide, Defender);
        case u'7':
            return u"%1:%2"_s.arg(moment.score.home).arg(moment.score.away);
        default:
            return QString();
        }
    };
    // "quad" is a zone of the pitch. The client does not show it, so these dice may fall as others of the match do.
    constexpr int Zones = 9;
    MixedDice dice(seedOf(match) + quint32(number));
    Value snippets = Value::list();
    for (const Value& line : story[u"lines"_s].items()) {
        const QString text = fillIn(line.toText(), valueOf);
        Value snippet = Value::record({{u"side"_s, moment.side},
                                       {u"quad"_s, dice.roll(1, Zones)},
                                       {u"snip"_s, text},
                                       {u"guid"_s, u"%1-%2"_s.arg(number).arg(snippets.size())}});
        if (moment.side != 0)
            snippet.set(side == 1 ? u"home_player_id"_s : u"away_player_id"_s, idOf(player));
        snippets.append(snippet);
    }
    return snippets;
}

Value Ticker::keyEventRow(const Value& match, const Moment& moment, int number)
{
    constexpr int AnyZone = 8;
    const Value player = actorOf(match, moment);
    return Value::record({{u"keyevent_id"_s, eventIdOf(match, number)},
                          {u"match_id"_s, match[u"match_id"_s]},
                          {u"event_type"_s, moment.type},
                          {u"playtime"_s, moment.playtime},
                          {u"side"_s, moment.side},
                          {u"quad"_s, AnyZone},
                          {u"player_id"_s, idOf(player)},
                          {u"player_db"_s, player[u"player_db"_s]},
                          {u"v_playername"_s, player[u"surname"_s]},
                          {u"v_jersey_number"_s, player[u"trikot_number"_s].toText()}});
}

Value Ticker::playerAt(const Value& match, int side, int place)
{
    const Value club = clubOf(match, side);
    if (TopTeams::isTopTeam(match, side))
        return _topTeams.squad(club).value(place - 1);
    return _host.rows.byId(u"player"_s, _lineUps.of(match, club)[placeColumn(place)]);
}

Value Ticker::actorOf(const Value& match, const Moment& moment)
{
    return moment.side == 0 ? Value::record() : playerAt(match, moment.side, moment.place);
}
