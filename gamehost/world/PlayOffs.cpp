#include "gamehost/world/PlayOffs.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Standings.h"

#include <algorithm>

namespace {

constexpr int Day = 24 * 60 * 60;

} // namespace

PlayOffs::PlayOffs(const Ground& ground, Leagues& leagues, Matches& matches)
    : _ground(ground),
      _leagues(leagues),
      _matches(matches)
{
    _ground.gateway.on(u"getData leagueRelegation"_s, this, &PlayOffs::answer);
}

int PlayOffs::divisionsOf(int layer) const
{
    return std::max(1, _ground.rows.row(u"v_config_game"_s)[u"divisions_per_layer"_s].at(layer - 1).toInt());
}

QList<Value> PlayOffs::placed(const Value& league, const QString& mark, bool& isOver) const
{
    QList<Value> seats(_leagues.clubs(league).size());
    const Value columns = Value::record(
        {{u"ccode"_s, league[u"ccode"_s]}, {u"layer"_s, league[u"layer"_s]}, {u"division"_s, league[u"division"_s]}});
    for (const Value& entry : _ground.rows.matching(u"league"_s, columns))
        seats[entry[u"pos"_s].toInt() - 1] = entry;
    Value matches = columns.copyOfMembers();
    matches.set(u"ccode"_s, league[u"ccode"_s].toText().toLower());
    matches.set(u"match_type"_s, u"league"_s);
    const QList<Value> season = _ground.rows.matching(u"match"_s, matches);
    isOver = isOver && std::ranges::all_of(season, [](const Value& match) { return match[u"played"_s].toBool(); });

    const Value layers = _ground.rows.row(u"v_config_game"_s)[u"cfg_league_struct"_s];
    QList<Value> found;
    int place = 0;
    for (const Value& zone : layers.at(std::min<qsizetype>(league[u"layer"_s].toInt(), layers.size()) - 1).items()) {
        if (zone[mark].toBool())
            found += seats.mid(place, zone[u"cnt"_s].toInt());
        place += zone[u"cnt"_s].toInt();
    }
    return found;
}

QList<Value> PlayOffs::clubs(const Value& league) const
{
    const int layer = league[u"layer"_s].toInt(), above = divisionsOf(layer), below = divisionsOf(layer + 1);
    bool isOver = true;
    QList<Value> found = placed(league, u"relegate"_s, isOver);
    for (int division = 1; division <= below; ++division) {
        if ((division - 1) * above / below + 1 != league[u"division"_s].toInt())
            continue;
        const Value lower =
            Value::record({{u"ccode"_s, league[u"ccode"_s]}, {u"layer"_s, layer + 1}, {u"division"_s, division}});
        found += placed(lower, u"climber"_s, isOver);
    }
    return isOver ? found : QList<Value>();
}

void PlayOffs::answer(const Call& call, Answer& answer)
{
    const int layer = call.parameters[u"layer"_s].toInt(), division = call.parameters[u"division"_s].toInt();
    const bool isUp = call.parameters[u"up"_s].toBool();
    answer.meta.set(u"caching"_s, 0);
    const Value league = Value::record(
        {{u"ccode"_s, call.parameters[u"ccode"_s]},
         {u"layer"_s, isUp ? layer - 1 : layer},
         {u"division"_s, isUp ? (division - 1) * divisionsOf(layer - 1) / divisionsOf(layer) + 1 : division}});
    const QList<Value> clubs = this->clubs(league);
    const int count = int(clubs.size()) / 2 * 2;
    if (count == 0)
        return;
    Value columns = league.copyOfMembers();
    columns.set(u"ccode"_s, league[u"ccode"_s].toText().toLower());
    columns.set(u"match_type"_s, u"relegation"_s);
    columns.set(u"season"_s, _ground.rows.row(u"v_config_game"_s)[u"season_current"_s]);
    if (_ground.rows.matching(u"match"_s, columns).isEmpty()) {
        // All in one day: the season has but two more.
        constexpr int Hour = 60 * 60, First = 10 * Hour, Between = 2 * Hour;
        const double tomorrow = (std::floor(_ground.time() / Day) + 1) * Day;
        for (int round = 0; round < count - 1; ++round) {
            for (int pair = 0; pair < count / 2; ++pair) {
                // The first club stays, the others go round.
                const auto seat = [&](int place) { return place == 0 ? 0 : 1 + (place - 1 + round) % (count - 1); };
                Value match = columns.copyOfMembers();
                match.set(u"club_1_id"_s, clubs[seat(pair)][u"club_id"_s]);
                match.set(u"club_2_id"_s, clubs[seat(count - 1 - pair)][u"club_id"_s]);
                match.set(u"club_1_db"_s, columns[u"ccode"_s]);
                match.set(u"club_2_db"_s, columns[u"ccode"_s]);
                match.set(u"gmt_time"_s, tomorrow + First + round * Between);
                _matches.add(match);
            }
        }
    }
    const QList<Value> matches = _ground.rows.matching(u"match"_s, columns);
    QList<Value> played = matches;
    played.removeIf([](const Value& match) { return !match[u"played"_s].toBool(); });
    for (const Value& entry : standings(clubs, played))
        answer.add(u"league_relegation"_s, entry);
    for (const Value& match : matches)
        answer.add(u"match"_s, match);
}
