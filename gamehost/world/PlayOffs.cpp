#include "gamehost/world/PlayOffs.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Standings.h"

#include <algorithm>
#include <cmath>

PlayOffs::PlayOffs(const Host& host, Leagues& leagues, Matches& matches)
    : _host(host),
      _leagues(leagues),
      _matches(matches)
{
    _host.gateway.on(u"getData leagueRelegation"_s, this, &PlayOffs::answer);
}

void PlayOffs::beginDay()
{
    const Value own = _host.rows.row(u"league.own"_s);
    if (!_leagues.isOver(own))
        return;
    const QString country = own[u"ccode"_s].toText();
    const int layers = _host.rows.row(u"v_config_game"_s)[u"valid_ccodes"_s][country][u"max_layer"_s].toInt();
    for (int layer = 1; layer < layers; ++layer) {
        for (int division = 1; division <= _leagues.divisionsOf(layer); ++division) {
            const Value league = Value::record({{u"ccode"_s, country}, {u"layer"_s, layer}, {u"division"_s, division}});
            ensureMatches(league, candidatesFor(league));
        }
    }
}

QList<Value> PlayOffs::rankedCandidates(const Value& league)
{
    const QList<Value> candidates = candidatesFor(league);
    QList<Value> found;
    // The standings are copies, and the callers need the league's own rows.
    for (const Value& place : standingsOf(candidates, ensureMatches(league, candidates)))
        found.append(*std::ranges::find_if(
            candidates, [&](const Value& entry) { return looselyEqual(entry[u"club_id"_s], place[u"club_id"_s]); }));
    return found;
}

QList<Value> PlayOffs::candidatesFor(const Value& league) const
{
    QList<Value> found = _leagues.entriesMarked(league, u"relegate"_s);
    bool isOver = _leagues.isOver(league);
    for (const Value& lower : _leagues.leaguesBelow(league)) {
        found += _leagues.entriesMarked(lower, u"climber"_s);
        isOver = isOver && _leagues.isOver(lower);
    }
    // Everybody plays in each round, so an odd number of clubs loses its last one.
    return isOver ? found.first(found.size() / 2 * 2) : QList<Value>();
}

QList<Value> PlayOffs::ensureMatches(const Value& league, const QList<Value>& clubs)
{
    // What all these matches have in common, by which they are found again.
    Value columns = league.copyOfMembers();
    columns.set(u"ccode"_s, league[u"ccode"_s].toText().toLower());
    columns.set(u"match_type"_s, u"relegation"_s);
    columns.set(u"season"_s, _host.rows.row(u"v_config_game"_s)[u"season_current"_s]);
    const QList<Value> drawn = _host.rows.matching(u"match"_s, columns);
    if (!drawn.isEmpty() || clubs.isEmpty())
        return drawn;
    // All play-offs are on one day, since the season has only two days left. The cup's semi-finals follow at half past
    // seven, when the fifth and last round is over.
    constexpr int Hour = 60 * 60, FirstKickOff = 9 * Hour, BetweenRounds = 2 * Hour;
    const int count = int(clubs.size());
    // Today if it is just midnight, else tomorrow.
    const double day = days::startOf(_host.time() + days::Day - 1);
    for (int round = 0; round < count - 1; ++round) {
        for (int pair = 0; pair < count / 2; ++pair) {
            // Returns the club that sits there in this round: the first club keeps its seat, the others go round.
            const auto clubAt = [&](int seat) { return seat == 0 ? 0 : 1 + (seat - 1 + round) % (count - 1); };
            Value match = columns.copyOfMembers();
            match.set(u"club_1_id"_s, clubs[clubAt(pair)][u"club_id"_s]);
            match.set(u"club_2_id"_s, clubs[clubAt(count - 1 - pair)][u"club_id"_s]);
            match.set(u"club_1_db"_s, columns[u"ccode"_s]);
            match.set(u"club_2_db"_s, columns[u"ccode"_s]);
            match.set(u"gmt_time"_s, day + FirstKickOff + round * BetweenRounds);
            _matches.add(match);
        }
    }
    return _host.rows.matching(u"match"_s, columns);
}

QList<Value> PlayOffs::standingsOf(const QList<Value>& clubs, QList<Value> matches)
{
    matches.removeIf([](const Value& match) { return !match[u"played"_s].toBool(); });
    return standings(clubs, matches);
}

void PlayOffs::answer(const Call& call, Answer& answer)
{
    const int layer = call.parameters[u"layer"_s].toInt(), division = call.parameters[u"division"_s].toInt();
    const bool isUp = call.parameters[u"up"_s].toBool();
    // The client must not keep this answer.
    answer.meta.set(u"caching"_s, 0);
    // The play-offs are those of the higher league. For a club that wants to go up that is the one above its own.
    const int above = (division - 1) * _leagues.divisionsOf(layer - 1) / _leagues.divisionsOf(layer) + 1;
    const Value league = Value::record({{u"ccode"_s, call.parameters[u"ccode"_s]},
                                        {u"layer"_s, isUp ? layer - 1 : layer},
                                        {u"division"_s, isUp ? above : division}});
    const QList<Value> candidates = candidatesFor(league);
    if (candidates.isEmpty())
        return;
    const QList<Value> matches = ensureMatches(league, candidates);
    for (const Value& entry : standingsOf(candidates, matches))
        answer.add(u"league_relegation"_s, entry);
    for (const Value& match : matches)
        answer.add(u"match"_s, match);
}
