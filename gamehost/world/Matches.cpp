#include "gamehost/world/Matches.h"

#include "game/match/KQ_Const_Match.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Perks.h"

#include <algorithm>
#include <cmath>

namespace {

using Const = KQ_Const_Match;

constexpr int HalfLength = Const::HALF_LENGTH_SEC;
// In seconds since the kick-off, as all times of a match.
constexpr int SecondKickOff = HalfLength + Const::HALFTIME_LENGTH_SEC;
constexpr int RegularEnd = SecondKickOff + HalfLength;
constexpr int Minute = 60;
// What is played after the end of each half.
constexpr int InjuryTime = Minute;

bool isPlayed(const Value& match) { return match[u"played"_s].toBool(); }
double kickOffOf(const Value& match) { return match[u"gmt_time"_s].toNumber(); }
double speedOf(const Value& match) { return std::max(1.0, match[u"v_speedup"_s].toNumber()); }

// Returns the client's number for what happens in a match after so many seconds.
int stateAt(double seconds, const QString& ending)
{
    constexpr int OvertimeKickOff = RegularEnd + Const::OVERTIME_WARMUP_SEC;
    if (ending != u"regular" && seconds > RegularEnd + InjuryTime)
        return seconds < OvertimeKickOff                                ? Const::STATE_OVERTIME_WARMUP
               : seconds < OvertimeKickOff + Const::OVERTIME_LENGTH_SEC ? Const::STATE_OVERTIME
                                                                        : Const::STATE_PENALTY;
    return seconds < HalfLength                ? Const::STATE_1ST_HALF
           : seconds < HalfLength + InjuryTime ? Const::STATE_1ST_HALF_INJ
           : seconds < SecondKickOff           ? Const::STATE_HALFTIME
           : seconds < RegularEnd              ? Const::STATE_2ND_HALF
                                               : Const::STATE_2ND_HALF_INJ;
}

// Whether it is known when the match begins.
bool hasTime(const Value& match) { return kickOffOf(match) > 0; }

// Returns the client's number for a match that has not begun.
int stateBefore(const Value& match, double now)
{
    const QString type = match[u"match_type"_s].toText();
    const double left = kickOffOf(match) - now;
    return !hasTime(match)                         ? Const::STATE_TBA
           : left > Const::formationWindow(type)   ? Const::STATE_FUTURE
           : left > Const::formationDeadline(type) ? Const::STATE_PREPARING
                                                   : Const::STATE_PRE_KICKOFF;
}

} // namespace

Matches::Matches(const Host& host) : _host(host)
{
    // Adds what the row files leave out of a match that was played, such as its visitors.
    for (const Value& match : _host.rows.table(u"match"_s)) {
        if (isPlayed(match))
            finish(match);
    }
    Gateway& gateway = _host.gateway;
    gateway.on(u"getData matches seasonScopeUser"_s, this, &Matches::answerSeason);
    gateway.on(u"getData matches seasonScopeOpponent"_s, this, &Matches::answerSeason);
    gateway.on(u"getData matches getPastMatches"_s, this, &Matches::answerPast);
}

bool Matches::isSeen(const Value& match, const Value& club) const
{
    const QString type = match[u"match_type"_s].toText();
    const bool isOfLeague = type == u"league" || type == u"relegation";
    return !looselyEqual(match[LEFT_BY], club) && !(isOfLeague && seeksLeague(club));
}

bool Matches::seeksLeague(const Value& club) const
{
    const Value owner = _host.rows.byId(u"account"_s, _host.rows.byId(u"club"_s, club)[u"account_id"_s]);
    return owner[u"host_seeks_league"_s].toBool();
}

QList<Value> Matches::of(const Value& club) const
{
    QList<Value> found = _host.rows.table(u"match"_s);
    found.removeIf([&](const Value& match) { return sideOf(match, club) == 0 || !isSeen(match, club); });
    // Sorts matches without a time to the end.
    const auto place = [](const Value& match) { return std::pair(!hasTime(match), kickOffOf(match)); };
    std::stable_sort(found.begin(), found.end(), [&](const Value& a, const Value& b) { return place(a) < place(b); });
    return found;
}

Value Matches::next(const Value& club) const
{
    QList<Value> season = of(club);
    const double now = _host.time();
    // A match without a kick-off time is not the next one.
    season.removeIf([](const Value& match) { return !hasTime(match); });
    const auto next =
        std::find_if(season.begin(), season.end(), [&](const Value& match) { return kickOffOf(match) > now; });
    if (next != season.end())
        return *next;
    // If all matches have begun, the last one counts as the next.
    return season.isEmpty() ? Value() : season.last();
}

QList<Value> Matches::playedBy(const Value& club) const
{
    QList<Value> past = of(club);
    past.removeIf([](const Value& match) { return !isPlayed(match) || match[u"v_is_bye"_s].toBool(); });
    return past;
}

void Matches::kickOff(Value match, double minutesAgo) const
{
    const double time = std::floor(_host.time() - minutesAgo * Minute);
    match.set(u"gmt_time"_s, time);
    setEnd(match);
}

void Matches::setEnd(Value match) const
{
    match.set(u"v_endtime"_s, kickOffOf(match) + lengthOf(match) / speedOf(match));
}

const QList<Value>& Matches::unfinished()
{
    const QList<Value> all = _host.rows.table(u"match"_s);
    _unfinished += all.mid(_lookedThrough);
    _lookedThrough = all.size();
    _unfinished.removeIf(isPlayed);
    return _unfinished;
}

void Matches::beginSeason()
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s], game = _host.rows.row(u"v_config_game"_s);
    QList<Value> unwanted;
    for (const Value& match : _host.rows.table(u"match"_s)) {
        const int seasonsAgo = game[u"season_current"_s].toInt() - match[u"season"_s].toInt();
        const bool neverBegan = seasonsAgo > 0 && !hasTime(match);
        const bool isOldOfOthers = seasonsAgo > 1 && sideOf(match, own) == 0 && !match[u"v_is_booked"_s].toBool();
        if (neverBegan || isOldOfOthers)
            unwanted.append(match);
    }
    withdraw(unwanted);
}

void Matches::withdraw(const QList<Value>& matches)
{
    for (const Value& match : matches)
        _host.rows.remove(u"match"_s, match);
    // The other matches have moved up in the table, so unfinished() must look through all of it again.
    _lookedThrough = 0;
    _unfinished.clear();
}

QList<Value> Matches::moveOn()
{
    QList<Value> ended;
    const double now = _host.time();
    // Until so many seconds after the kick-off a card can be played. The row has them as a number below 0.
    const double cardTime = std::abs(_host.rows.row(u"v_config_match"_s)[u"dt_deadline_halftime_cards"_s].toNumber());
    for (Value match : unfinished()) {
        if (!hasTime(match) || kickOffOf(match) > now) {
            match.set(u"v_time_state"_s, stateBefore(match, now));
            continue;
        }
        // A bye is over at once: nobody plays, and one club goes on to the next round.
        if (match[u"v_is_bye"_s].toBool()) {
            match.set(u"v_time_state"_s, Const::STATE_OVER);
            match.set(u"played"_s, 1);
            continue;
        }
        const double seconds = secondsPlayed(match, now);
        // Since the match was drawn its clubs may have become stronger or weaker, and now it may take extra time, or none.
        setEnd(match);
        match.set(u"v_card_setting_possible"_s, int(seconds <= cardTime));
        match.set(u"v_show_opponent_card"_s, int(seconds > cardTime));
        // The client is told the score with the whole second of the host's time. A speeded-up match plays several
        // of its own seconds in that, and the goals of all of them count.
        const double endOfSecond = secondsPlayed(match, std::floor(now)) + speedOf(match) - 1;
        const Goals goals = goalsAt(match, endOfSecond);
        match.set(u"v_live_goals"_s, Value::list({goals.home, goals.away}));
        match.set(u"v_delivered_stamp"_s, std::floor(now));
        match.set(u"v_is_running"_s, 1);
        match.set(u"v_time_state"_s, stateAt(seconds, endingOf(match)));
        match.set(u"v_current_playtime"_s, std::floor(seconds / Minute));
        // How the match ends is told only after 90 minutes: until then it would give the result away.
        if (seconds > RegularEnd + InjuryTime)
            match.set(u"result_type"_s, endingOf(match));
        if (seconds < lengthOf(match))
            continue;
        finish(match);
        ended.append(match);
    }
    return ended;
}

Value Matches::add(const Value& columns) const
{
    Value match = _host.rows.add(u"match"_s, columns);
    const double now = _host.time();
    setEnd(match);
    if (secondsPlayed(match, now) >= lengthOf(match))
        finish(match);
    else
        match.set(u"v_time_state"_s, stateBefore(match, now));
    return match;
}

void Matches::finish(Value match) const
{
    const Goals goals = resultOf(match);
    const QString ending = endingOf(match);
    match.set(u"result_type"_s, ending);
    match.set(u"goals_1"_s, goals.home);
    match.set(u"goals_2"_s, goals.away);
    match.set(u"result"_s, u"%1:%2"_s.arg(goals.home).arg(goals.away));
    // Some matches have their visitors from the row files, and keep them.
    if (!match.has(u"visitor_seating"_s))
        countVisitors(match);
    const Value figures = figuresOf(match);
    for (const Value::Member& figure : figures.members())
        match.set(figure.first, figure.second);
    match.set(u"v_is_running"_s, 0);
    match.set(u"v_time_state"_s, ending == u"overtime"  ? Const::STATE_OVER_OT
                                 : ending == u"penalty" ? Const::STATE_OVER_PT
                                                        : Const::STATE_OVER);
    match.set(u"v_current_playtime"_s, Const::REGULAR_END_MIN);
    match.set(u"v_card_setting_possible"_s, 0);
    match.set(u"v_show_opponent_card"_s, 1);
    match.set(u"v_live_goals"_s, Value::list({goals.home, goals.away}));
    match.set(u"v_delivered_stamp"_s, std::floor(_host.time()));
    match.set(u"played"_s, 1);
}

void Matches::countVisitors(Value match) const
{
    // The number is added so that these dice fall differently from others for the same match.
    Dice dice(match[u"match_id"_s].toUInt() + 11);
    const Value home = _host.rows.byId(u"club"_s, match[u"club_1_id"_s]);
    const int room = roomAt(home);
    const QString type = match[u"match_type"_s].toText();
    // The price list has one line for the cup and the play-offs, and a new club's first match is a friendly.
    const QString column = u"arena_ticketprice_"_s + (type == u"masters"               ? u"im"_s
                                                      : type == u"relegation"          ? u"cup"_s
                                                      : type == u"tutorial-1on1-adhoc" ? u"friendly"_s
                                                                                       : type);
    const int price = home[column].toInt();
    // What the guests' fans pay at home is fair. At twice that price nobody comes.
    const double fair = _host.rows.byId(u"club"_s, match[u"club_2_id"_s])[column].toNumber();
    const double demand = fair > 0 ? std::clamp(2 - price / fair, 0.0, 1.0) : 1;
    const bool isOwn = looselyEqual(home, _host.rows.row(u"club.own"_s));
    const double attraction = isOwn ? perks::attraction(_host.rows) : 1;
    // The client shows which share of the seats was taken. On the player's own ground all seats count for that, and not
    // only those for which visitors can travel there.
    match.set(u"max_visitors"_s, isOwn ? home[u"arena_seating"_s] : Value(room));
    match.set(u"visitor_seating"_s, std::min(room, int(room * demand * attraction * dice.roll(45, 100) / 100)));
    match.set(u"ticketprice"_s, isOwn ? perks::ticketPrice(_host.rows, price) : price);
}

int Matches::roomAt(const Value& club) const
{
    // The rows don't tell what other clubs have built, so each has room for at least this many.
    constexpr int Usual = 6000;
    const int seats = club[u"arena_seating"_s].toInt();
    if (!looselyEqual(club, _host.rows.row(u"club.own"_s)))
        return std::max(Usual, seats);
    // To the player's ground come no more visitors than can travel there. Of what needs repair only a part can be used.
    const auto usable = [](const Value& capacity, const Value& condition) {
        return int(std::round(capacity.toNumber() * perks::usableShare(condition.toInt())));
    };
    int travellers = 0;
    for (const Value& plot :
         _host.rows.matching(u"club_building"_s, Value::record({{u"club_id"_s, club[u"club_id"_s]}}))) {
        if (const QString kind = plot[u"v_category"_s].toText(); kind == u"parking" || kind == u"pub_transport")
            travellers += usable(_host.rows.byId(u"arena_building"_s, plot[u"arena_building_id"_s])[u"capacity"_s],
                                 plot[u"condition"_s]);
    }
    return std::min(usable(club[u"arena_seating"_s], club[u"arena_condition"_s]), travellers);
}

void Matches::answerSeason(const Call& call, Answer& answer) const
{
    const QList<Value> season = of(call.parameters[u"clubId"_s]);
    const auto played = std::count_if(season.begin(), season.end(), isPlayed);
    for (const Value& match : season)
        answer.add(u"match"_s, match);
    answer.meta.set(u"numPastMatches"_s, qint64(played));
    answer.meta.set(u"numUpMatches"_s, qint64(season.size() - played));
}

void Matches::answerPast(const Call& call, Answer& answer) const
{
    constexpr int Shown = 8;
    QList<Value> past = of(call.parameters[u"clubId"_s]);
    past.removeIf([&](const Value& match) {
        return !isPlayed(match) || !looselyEqual(match[u"match_type"_s], call.parameters[u"matchType"_s]);
    });
    for (qsizetype index = past.size() - 1; index >= std::max<qsizetype>(0, past.size() - Shown); --index)
        answer.add(u"match"_s, past[index]);
}

int sideOf(const Value& match, const Value& club)
{
    return looselyEqual(match[u"club_1_id"_s], club) ? 1 : looselyEqual(match[u"club_2_id"_s], club) ? 2 : 0;
}

int leadOf(const Value& match, int side)
{
    const int lead = match[u"goals_1"_s].toInt() - match[u"goals_2"_s].toInt();
    return side == 1 ? lead : -lead;
}

double secondsPlayed(const Value& match, double now) { return (now - kickOffOf(match)) * speedOf(match); }
