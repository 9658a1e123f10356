#include "gamehost/world/Ladder.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/Matches.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr Literal TODAY = u"day", WEEK = u"weekly", SEASON = u"season";

// Returns how often something that happens so many times a day has happened by then.
int countBy(double time, double aDay) { return int(std::floor(time / days::Day * aDay)); }

// Puts INT before the countries, which a row file sorts by name: in the ladder the first one stands for all of them.
Value withAllFirst(const Value& countries)
{
    Value sorted = Value::record({{u"INT"_s, countries[u"INT"_s]}});
    for (const auto& [country, leagues] : countries.members())
        sorted.set(country, leagues);
    return sorted;
}

int pointsOf(int victories, int draws, int defeats)
{
    return victories * ladderPoints(1) + draws * ladderPoints(0) + defeats * ladderPoints(-1);
}

// Adds so many matches that have ended with that lead.
void add(const Value& figures, int lead, int matches)
{
    grow(figures, u"matches"_s, matches);
    grow(figures, lead > 0 ? u"victories"_s : lead == 0 ? u"draws"_s : u"defeats"_s, matches);
    grow(figures, u"points"_s, matches * ladderPoints(lead));
}

} // namespace

int ladderPoints(int lead) { return lead > 0 ? 12 : lead == 0 ? 5 : 2; }

Ladder::Ladder(const Host& host, Leagues& leagues) : _host(host), _leagues(leagues), _hostStart(host.time())
{
    // The row files say what the club has achieved in all. Of that, the one-on-ones in its schedule belong to their day,
    // week and season, and all else is older.
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    for (const Literal& period : {TODAY, WEEK, SEASON}) {
        const double start = startOf(period);
        const Value before = _host.rows.row(u"host_ladder.own"_s).copyOfMembers();
        for (const Value& match : _host.rows.table(u"match"_s)) {
            const int side = sideOf(match, own);
            if (side > 0 && match[u"match_type"_s].toText().startsWith(u"torvel-1on1") && match[u"played"_s].toBool() &&
                match[u"gmt_time"_s].toNumber() >= start)
                add(before, leadOf(match, side), -1);
        }
        _starts.insert(period, {start, before});
    }
    Value config = _host.rows.row(u"v_config_game"_s);
    config.set(u"ccode_structure"_s, withAllFirst(config[u"ccode_structure"_s]));
    _host.gateway.on(u"getData torvel1on1Ladder"_s, this, &Ladder::answer);
}

double Ladder::startOf(const QString& period) const
{
    return period == TODAY  ? days::startOf(_host.time())
           : period == WEEK ? days::startOfWeek(_host.time())
                            : _host.rows.row(u"v_config_game"_s)[u"season_start"_s].toNumber();
}

bool Ladder::moveOn()
{
    // Until the loop below, the day that has just ended still counts as today.
    const bool isBest = _starts[TODAY].time < startOf(TODAY) && isBestOfDay();
    const Value figures = _host.rows.row(u"host_ladder.own"_s);
    for (auto&& [period, last] : _starts.asKeyValueRange()) {
        // Only a new club has played less than before: then nothing from before counts.
        const bool isNewClub = figures[u"matches"_s].toInt() < last.figures[u"matches"_s].toInt();
        if (const double start = startOf(period); last.time < start || isNewClub)
            last = {start, figures.copyOfMembers()};
    }
    return isBest;
}

bool Ladder::isBestOfDay() const
{
    const double now = _host.time();
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const auto victories = [](const Value& figures) { return figures[u"victories"_s].toInt(); };
    const int most = victories(ownFigures(now, TODAY));
    return most > 0 && std::ranges::none_of(_leagues.clubsOf(u"INT"_s), [&](const Value& club) {
               return !looselyEqual(club, own) && victories(figuresOf(club.toUInt(), now, TODAY)) >= most;
           });
}

void Ladder::count(int lead) const
{
    add(_host.rows.row(u"host_ladder.own"_s), lead, 1);
    _host.gateway.outdate(u"getData"_s, u"torvel1on1Ladder"_s);
}

void Ladder::countCup(int tier) const
{
    // The columns name the cups by their rounds: 3, 6, 9 and 12.
    grow(_host.rows.row(u"host_ladder.own"_s), u"cup_%1"_s.arg(3 * (tier + 1)), 1);
}

Value Ladder::ownFigures(double time, const QString& period) const
{
    // Callers ask either for now or for the last midnight.
    const bool isNow = time > _starts[TODAY].time;
    const Value figures = isNow ? _host.rows.row(u"host_ladder.own"_s) : _starts[TODAY].figures;
    const Value before = _starts.value(period).figures;
    Value own = Value::record();
    for (const auto& [column, value] : figures.members())
        own.set(column, value.toInt() - before[column].toInt());
    return own;
}

Value Ladder::figuresOf(quint32 club, double time, const QString& period) const
{
    const bool isAllTime = !_starts.contains(period);
    const double start = isAllTime ? _hostStart : _starts[period].time;
    const double matchesADay = (club % 9 + 1) * 0.15, shareWon = 0.35 + club % 7 * 0.06, shareDrawn = 0.1;
    const auto sinceStart = [&](double share) {
        return std::max(0, countBy(time, matchesADay * share) - countBy(start, matchesADay * share));
    };
    int victories = sinceStart(shareWon), draws = sinceStart(shareDrawn);
    int defeats = sinceStart(1 - shareWon - shareDrawn);
    if (isAllTime) {
        Dice dice(club * 13 + 1);
        victories += dice.roll(1, 70);
        // Some of them were won on the day on which the host has started, so that places have changed since.
        if (time < start)
            victories = std::max(0, victories - dice.roll(0, 5));
        draws += dice.roll(0, 12);
        defeats += dice.roll(1, 40);
    }
    return Value::record({{u"matches"_s, victories + draws + defeats},
                          {u"victories"_s, victories},
                          {u"draws"_s, draws},
                          {u"defeats"_s, defeats},
                          {u"cup_3"_s, victories / 9},
                          {u"cup_6"_s, victories / 17},
                          {u"cup_9"_s, victories / 30},
                          {u"cup_12"_s, victories / 50},
                          {u"points"_s, pointsOf(victories, draws, defeats)}});
}

QList<Value> Ladder::ranksAt(double time, const QString& period)
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    QList<Value> ranks, clubs = _leagues.clubsOf(u"INT"_s);
    // The player is among them wherever his league is.
    if (std::ranges::none_of(clubs, [&](const Value& id) { return looselyEqual(id, own); }))
        clubs.append(own);
    for (const Value& id : std::as_const(clubs)) {
        const Value club = _host.rows.byId(u"club"_s, id);
        const Value account = _host.rows.byId(u"account"_s, club[u"account_id"_s]);
        Value rank = Value::record({{u"account_id"_s, account[u"account_id"_s]},
                                    {u"account_name"_s, account[u"alias"_s]},
                                    {u"club_id"_s, id},
                                    {u"club_db"_s, club[u"club_db"_s]},
                                    {u"club_name"_s, club[u"name"_s]},
                                    {u"ccode"_s, account[u"reg_ccode"_s]},
                                    {u"avatar"_s, club}});
        const Value figures = looselyEqual(id, own) ? ownFigures(time, period) : figuresOf(id.toUInt(), time, period);
        for (const auto& [column, value] : figures.members())
            rank.set(column, value);
        ranks.append(rank);
    }
    std::ranges::stable_sort(ranks, std::greater(), [](const Value& rank) { return rank[u"points"_s].toInt(); });
    QHash<QString, int> byCountry;
    for (qsizetype place = 0; place < ranks.size(); ++place) {
        ranks[place].set(u"curr_rank_global"_s, place + 1);
        ranks[place].set(u"curr_rank_ccode"_s, ++byCountry[ranks[place][u"ccode"_s].toText()]);
    }
    return ranks;
}

QList<Value> Ladder::ranks(const QString& period)
{
    const QList<Value> now = ranksAt(_host.time(), period), before = ranksAt(days::startOf(_host.time()), period);
    for (Value rank : now) {
        const Value old = *std::ranges::find_if(
            before, [&](const Value& other) { return looselyEqual(other[u"club_id"_s], rank[u"club_id"_s]); });
        for (const QString& scope : {u"_global"_s, u"_ccode"_s})
            rank.set(u"prev_rank"_s + scope, old[u"curr_rank"_s + scope]);
    }
    return now;
}

void Ladder::answer(const Call& call, Answer& answer)
{
    constexpr int Page = 25;
    QList<Value> ranks = this->ranks(call.parameters[u"type"_s].toText());
    const auto isClub = [](const Value& id) {
        return [id](const Value& rank) { return looselyEqual(rank[u"club_id"_s], id); };
    };
    if (call.action == u"userRank") {
        const auto found = std::ranges::find_if(ranks, isClub(_host.rows.row(u"club.own"_s)[u"club_id"_s]));
        if (found != ranks.end())
            answer.add(u"v_torvel_1on1_ladder_rank"_s, *found);
        return;
    }
    // The country from which the managers come. As a filter, "INT" stands for all countries.
    const QString country = call.parameters[u"ccode"_s].toText();
    ranks.removeIf([&](const Value& rank) {
        const bool isFriend =
            _host.rows
                .matching(u"buddylist"_s,
                          Value::record({{u"buddyType"_s, u"buddy"}, {u"buddy_account_id"_s, rank[u"account_id"_s]}}))
                .size() > 0;
        return (!country.isEmpty() && country != u"INT" && rank[u"ccode"_s].toText() != country) ||
               (call.action == u"buddies" && !isFriend);
    });
    int page = call.parameters[u"chunk"_s].toInt();
    if (call.action == u"byClubId") {
        const auto found = std::ranges::find_if(ranks, isClub(call.parameters[u"clubId"_s]));
        const bool isRanked = found != ranks.end();
        page = isRanked ? int(found - ranks.begin()) / Page : 0;
        if (!isRanked)
            ranks.clear();
    }
    answer.meta.set(u"foundRows"_s, ranks.size());
    answer.meta.set(u"ladderChunk"_s, page);
    for (const Value& rank : ranks.mid(qsizetype(page) * Page, Page))
        answer.add(u"v_torvel_1on1_ladder_rank"_s, rank);
}
