#include "gamehost/world/Leagues.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/Standings.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace {

constexpr int LeagueSize = 12;
// A live table counts running matches too.
constexpr bool Live = true;

} // namespace

Leagues::Leagues(const Host& host, Matches& matches, Squads& squads)
    : _host(host),
      _matches(matches),
      _squads(squads),
      _drawn{idOf(keyOf(host.rows.row(u"league.own"_s)))}
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"getData getLeague"_s, this, &Leagues::answerTable);
    gateway.on(u"processData allocate"_s, this, &Leagues::join);
    gateway.on(u"getElements match"_s, this, &Leagues::answerMatches);
    gateway.on(u"getElements best_scorer"_s, this, &Leagues::answerScorers);
    gateway.on(u"getData leaguePressRelease"_s, this, &Leagues::answerBlog);
    gateway.on(u"setElement press_release"_s, this, &Leagues::writeBlog);
}

void Leagues::join(const Call& call, Answer& answer)
{
    // Until now the gateway has kept all rows of leagues from a new manager, so the answers that his client keeps lack
    // them.
    _host.gateway.outdateAll();
    Value account = call.account;
    // Whoever plays in a league already stays there.
    if (!account[u"host_seeks_league"_s].toBool())
        return;
    account.set(u"host_seeks_league"_s, false);
    const Value club = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const QString country = call.parameters[u"ccode"_s].toText().toUpper();
    if (country != _host.rows.row(u"league.own"_s)[u"ccode"_s].toText()) {
        moveTo(country);
        // All that the client knows of its club names the former country.
        answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, u"reset"}}));
    }
    // A manager doesn't see what his club played before he came.
    for (Value match : matchesOf(keyOf(_host.rows.row(u"league.own"_s)))) {
        if (sideOf(match, club) > 0 && match[u"gmt_time"_s].toNumber() <= _host.time())
            match.set(LEFT_BY, club);
    }
}

void Leagues::moveTo(const QString& country)
{
    // The leagues of most countries come into being with their first manager.
    constexpr int Layers = 2;
    Value own = _host.rows.row(u"league.own"_s), countries = _host.rows.row(u"v_config_game"_s)[u"valid_ccodes"_s];
    if (!countries.has(country))
        countries.set(country, Value::record({{u"max_layer"_s, Layers}}));
    const LeagueKey former = keyOf(own), next{country, countries[country][u"max_layer"_s].toInt(), 1};
    const QList<double> evenings = matchDays();
    const double rivals = strengthOfRivals(former);
    // In the former league a new club takes the place of the player's club. It is made up from a number, for which the
    // id of his club serves. In the next league his club takes the place of the last one.
    addClub(former, own[u"club_id"_s].toInt());
    ensureClubs(next);
    _host.rows.remove(u"league"_s, _host.rows.matching(u"league"_s, columnsOf(next)).last());
    // The lowest league of a country with few layers is too strong for a beginner. So his new rivals become as strong
    // as those whom he leaves. All other clubs of the country change by as much, or he would be lost once he goes up.
    const double change = rivals - strengthOfRivals(next);
    for (const Value& club : clubsOf(country))
        _squads.train(_host.rows.byId(u"club"_s, club), change);
    setColumns(own, columnsOf(next));
    _host.rows.moveClub(own[u"club_id"_s], country.toLower());
    // Both leagues are drawn anew. The former one waits until somebody looks at it.
    _matches.withdraw(matchesOf(former) + matchesOf(next));
    _drawn.remove(idOf(former));
    _drawn.insert(idOf(next));
    draw(next, evenings);
    recount(next);
}

double Leagues::strengthOfRivals(const LeagueKey& key) const
{
    constexpr int Starters = 11;
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    double sum = 0;
    int footballers = 0;
    for (const Value& entry : _host.rows.matching(u"league"_s, columnsOf(key))) {
        if (looselyEqual(entry[u"club_id"_s], own))
            continue;
        sum += _host.rows.byId(u"club"_s, entry[u"club_id"_s])[u"strength11"_s].toNumber();
        footballers += Starters;
    }
    return footballers > 0 ? sum / footballers : 0;
}

QList<Value> Leagues::liveTable(const Value& match) const { return table(keyOf(match), Live); }

void Leagues::recount(const QList<Value>& ended) const
{
    std::map<quint32, LeagueKey> keys;
    for (const Value& match : ended) {
        if (match[u"match_type"_s].toText() == u"league")
            keys[idOf(keyOf(match))] = keyOf(match);
    }
    for (const auto& [number, key] : keys)
        recount(key);
    const Value own = _host.rows.row(u"league.own"_s);
    if (!keys.contains(idOf(keyOf(own))))
        return;
    _host.gateway.push(u"league"_s, own);
    _host.gateway.outdate(u"getData"_s, u"getLeague"_s);
}

Leagues::LeagueKey Leagues::keyOf(const Value& row)
{
    return {row[u"ccode"_s].toText().toUpper(), row[u"layer"_s].toInt(), row[u"division"_s].toInt()};
}

quint32 Leagues::idOf(const LeagueKey& key)
{
    // The hash makes a number below 97 of the country's letters.
    return qHash(key.country, 0) % 97 * 100 + quint32(key.layer * 10 + key.division);
}

Value Leagues::columnsOf(const LeagueKey& key) const
{
    return Value::record({{u"ccode"_s, key.country}, {u"layer"_s, key.layer}, {u"division"_s, key.division}});
}

QList<Value> Leagues::matchesOf(const LeagueKey& key) const
{
    Value columns = columnsOf(key);
    // The rows of matches name the country in small letters.
    columns.set(u"ccode"_s, key.country.toLower());
    columns.set(u"match_type"_s, u"league"_s);
    columns.set(u"season"_s, season());
    return _host.rows.matching(u"match"_s, columns);
}

QList<Value> Leagues::clubs(const Value& league)
{
    const LeagueKey key = keyOf(league);
    ensureMatches(key);
    QList<Value> found;
    for (const Value& entry : _host.rows.matching(u"league"_s, columnsOf(key)))
        found.append(entry[u"club_id"_s]);
    return found;
}

QList<Value> Leagues::clubsOf(const QString& country)
{
    const Value game = _host.rows.row(u"v_config_game"_s);
    const int layers = game[u"valid_ccodes"_s][country.toUpper()][u"max_layer"_s].toInt();
    QList<Value> found;
    for (int layer = 1; layer <= layers; ++layer) {
        for (int division = 1; division <= divisionsOf(layer); ++division) {
            const LeagueKey key{country.toUpper(), layer, division};
            ensureClubs(key);
            for (const Value& entry : _host.rows.matching(u"league"_s, columnsOf(key)))
                found.append(entry[u"club_id"_s]);
        }
    }
    return found;
}

int Leagues::divisionsOf(int layer) const
{
    return std::max(1, _host.rows.row(u"v_config_game"_s)[u"divisions_per_layer"_s].at(layer - 1).toInt());
}

Value Leagues::entryOf(const Value& club)
{
    const Value entry = _host.rows.matching(u"league"_s, Value::record({{u"club_id"_s, club}})).value(0);
    // Makes the league's matches first, since the club's place follows from them.
    if (entry.isRecord())
        ensureMatches(keyOf(entry));
    return entry;
}

int Leagues::placeOfClub(const Value& club) const
{
    const Value entry = _host.rows.matching(u"league"_s, Value::record({{u"club_id"_s, club}})).value(0);
    if (entry[u"pos"_s].toInt() > 0)
        return entry[u"pos"_s].toInt();
    // A league at which nobody has looked yet has no table. There the clubs' strengths tell their places.
    const auto strengthOf = [&](const Value& other) {
        return _host.rows.byId(u"club"_s, other[u"club_id"_s])[u"strength11"_s].toNumber();
    };
    const double strength = strengthOf(entry);
    const QList<Value> all = _host.rows.matching(u"league"_s, columnsOf(keyOf(entry)));
    return 1 + int(std::ranges::count_if(all, [&](const Value& other) { return strengthOf(other) > strength; }));
}

QList<Value> Leagues::leaguesBelow(const Value& league) const
{
    const int layer = league[u"layer"_s].toInt(), count = divisionsOf(layer), countBelow = divisionsOf(layer + 1);
    QList<Value> found;
    for (int division = 1; division <= countBelow; ++division) {
        // The divisions below are shared out evenly among those of this layer.
        const int divisionAbove = (division - 1) * count / countBelow + 1;
        if (divisionAbove == league[u"division"_s].toInt())
            found.append(columnsOf({league[u"ccode"_s].toText().toUpper(), layer + 1, division}));
    }
    return found;
}

QList<Value> Leagues::entriesMarked(const Value& league, const QString& mark)
{
    const LeagueKey key = keyOf(league);
    ensureMatches(key);
    QList<Value> table = _host.rows.matching(u"league"_s, columnsOf(key));
    std::ranges::sort(table, {}, [](const Value& entry) { return entry[u"pos"_s].toInt(); });
    const Value layers = _host.rows.row(u"v_config_game"_s)[u"cfg_league_struct"_s];
    // A layer's tables are divided into zones, from the top. Each has so many places ("cnt"), which may have a mark.
    QList<Value> found;
    int first = 0;
    for (const Value& zone : layers.at(std::min<qsizetype>(key.layer, layers.size()) - 1).items()) {
        if (zone[mark].toBool())
            found += table.mid(first, zone[u"cnt"_s].toInt());
        first += zone[u"cnt"_s].toInt();
    }
    return found;
}

bool Leagues::hasMatches(const QString& country) const
{
    return std::ranges::any_of(_host.rows.matching(u"league"_s, Value::record({{u"ccode"_s, country}})),
                               [this](const Value& entry) { return _drawn.contains(idOf(keyOf(entry))); });
}

bool Leagues::isOver(const Value& league) const
{
    return std::ranges::all_of(matchesOf(keyOf(league)),
                               [](const Value& match) { return match[u"played"_s].toBool(); });
}

void Leagues::answerTable(const Call& call, Answer& answer)
{
    const LeagueKey key = keyOf(call.parameters);
    ensureMatches(key);
    QList<Value> entries = _host.rows.matching(u"league"_s, columnsOf(key));
    std::stable_sort(entries.begin(), entries.end(),
                     [](const Value& a, const Value& b) { return a[u"pos"_s].toInt() < b[u"pos"_s].toInt(); });
    for (const Value& entry : entries)
        answer.add(u"league"_s, entry);
}

// Answers with the home matches of a club, or with the matches of a league. The client names the league's country in
// capitals, and the rows of matches have it in small letters.
void Leagues::answerMatches(Call call, Answer& answer)
{
    if (const Value club = call.parameters[u"club_1_id"_s]; !club.isNone()) {
        QList<Value> found = _host.rows.matching(u"match"_s, call.parameters);
        found.removeIf([&](const Value& match) { return !_matches.isSeen(match, club); });
        return _host.gateway.sendElements(found, call, answer);
    }
    if (call.parameters.has(u"layer"_s)) {
        const LeagueKey key = keyOf(call.parameters);
        ensureMatches(key);
        call.parameters = call.parameters.copyOfMembers();
        call.parameters.set(u"ccode"_s, key.country.toLower());
    }
    _host.gateway.getElements(call, answer);
}

QList<Value> Leagues::scorers(const Value& league)
{
    const LeagueKey key = keyOf(league);
    ensureMatches(key);
    QList<Value> players;
    for (const Value& entry : _host.rows.matching(u"league"_s, columnsOf(key))) {
        shareGoals(entry);
        players += _squads.of(entry[u"club_id"_s]);
    }
    const auto goals = [](const Value& player) { return player[u"goals_league"_s].toInt(); };
    players.removeIf([&](const Value& player) { return goals(player) == 0; });
    std::ranges::stable_sort(players, std::greater(), goals);
    return players;
}

void Leagues::answerScorers(const Call& call, Answer& answer)
{
    constexpr int Best = 10;
    const QList<Value> players = scorers(call.parameters);
    Value best =
        Value::record({{u"best_scorer_id"_s, idOf(keyOf(call.parameters))}, {u"stamp"_s, std::floor(_host.time())}});
    for (int number = 1; number <= Best; ++number)
        best.set(u"pos"_s + QString::number(number), players.value(number - 1)[u"player_id"_s].toUInt());
    answer.add(u"best_scorer"_s, best);
}

void Leagues::shareGoals(const Value& entry)
{
    const Value club = entry[u"club_id"_s];
    // The player's own footballers get their goals when their matches end.
    if (looselyEqual(club, _host.rows.row(u"club.own"_s)[u"club_id"_s]))
        return;
    // The dice below favour the first footballers of the list, so it begins with the best strikers and ends with
    // keepers.
    QList<Value> players = _squads.of(club);
    const QStringList posts{u"off"_s, u"wng"_s, u"mid"_s, u"def"_s, u"kep"_s};
    std::ranges::stable_sort(players, std::less(), [&](const Value& player) {
        return std::pair(posts.indexOf(player[u"position"_s].toText()), -player[u"strength"_s].toNumber());
    });
    // The number of goals whose scorers are known.
    int known = 0;
    for (const Value& player : players)
        known += player[u"goals_league"_s].toInt();
    Dice dice(club.toUInt() + quint32(known));
    for (; known < entry[u"goals_shot"_s].toInt() && !players.isEmpty(); ++known) {
        const int last = int(players.size()) - 1;
        const Value& scorer = players[dice.roll(0, dice.roll(0, dice.roll(0, last)))];
        for (const QString& period : {u"goals_league"_s, u"goals_season"_s, u"goals_career"_s})
            grow(scorer, period, 1);
        // Nobody scores without having played.
        if (scorer[u"matches_played_season"_s].toInt() == 0) {
            for (const QString& matches : {u"matches_played"_s, u"matches_played_season"_s})
                grow(scorer, matches, 1);
        }
        // Whoever scores in the league has done so in a cup as well, so that his figures differ.
        if (scorer[u"goals_league"_s].toInt() == 1)
            for (const QString& period : {u"goals_season"_s, u"goals_career"_s})
                grow(scorer, period, 1);
    }
}

void Leagues::answerBlog(const Call& call, Answer& answer)
{
    const QList<Value> writers = clubs(call.parameters);
    QList<Value> releases = _host.rows.table(u"v_press_release"_s);
    releases.removeIf([&](const Value& release) {
        return std::ranges::none_of(writers,
                                    [&](const Value& club) { return looselyEqual(club, release[u"club_id"_s]); });
    });
    std::ranges::stable_sort(releases, std::greater(),
                             [](const Value& release) { return release[u"stamp"_s].toNumber(); });
    for (const Value& release : releases.mid(0, call.parameters[u"limit"_s].toInt()))
        answer.add(u"v_press_release"_s, release);
}

void Leagues::writeBlog(const Call& call, Answer& answer)
{
    const QString table = u"v_press_release"_s;
    const QString id = u"press_release_id"_s;
    Value release = _host.rows.matching(table, Value::record({{id, call.rowId()}})).value(0);
    const bool isKnown = release.isRecord();
    if (call.action == u"delete") {
        _host.rows.remove(table, release);
        return answer.add(u"result"_s, Value::record({{u"value"_s, isKnown}}));
    }
    if (isKnown) {
        setColumns(release, call.parameters);
    } else {
        Value columns = call.parameters.copyOfMembers();
        const Value club = _host.rows.row(u"club.own"_s);
        for (const QString& column : {u"club_id"_s, u"account_id"_s})
            columns.set(column, club[column]);
        columns.set(id, _host.rows.nextId(table, id));
        release = _host.rows.add(table, columns);
    }
    release.set(isKnown ? u"stamp_edited"_s : u"stamp"_s, std::floor(_host.time()));
    answer.add(u"result"_s, Value::record({{u"value"_s, true}, {u"id"_s, release[id]}}));
}

bool Leagues::ensureClubs(const LeagueKey& key)
{
    const Value countries = _host.rows.row(u"v_config_game"_s)[u"valid_ccodes"_s];
    const bool isThere = key.layer >= 1 && key.layer <= countries[key.country][u"max_layer"_s].toInt() &&
                         key.division >= 1 && key.division <= divisionsOf(key.layer);
    if (isThere && _host.rows.matching(u"league"_s, columnsOf(key)).isEmpty()) {
        for (int club = 0; club < LeagueSize; ++club)
            addClub(key, int(idOf(key)) * LeagueSize + club);
    }
    return isThere;
}

void Leagues::ensureMatches(const LeagueKey& key)
{
    if (_drawn.contains(idOf(key)) || !ensureClubs(key))
        return;
    _drawn.insert(idOf(key));
    draw(key, matchDays());
    recount(key);
}

QList<double> Leagues::matchDays() const
{
    QList<double> days;
    for (const Value& match : matchesOf(keyOf(_host.rows.row(u"league.own"_s)))) {
        if (const double time = match[u"gmt_time"_s].toNumber(); !days.contains(time))
            days.append(time);
    }
    std::sort(days.begin(), days.end());
    return days;
}

void Leagues::beginSeason(double later)
{
    QList<double> evenings = matchDays();
    // For a manager who founds his club in the evening, today's matches may have begun or be about to. They are moved
    // to the next afternoon, when the masters are over and the evening is far.
    constexpr double Hour = 60 * 60, Soon = Hour / 2, Afternoon = 15 * Hour;
    const double now = _host.time();
    for (double& evening : evenings) {
        evening += later;
        if (evening < now + Soon)
            evening = days::startOf(now) + days::Day + Afternoon;
    }
    const Value game = _host.rows.row(u"v_config_game"_s);
    grow(game, u"season_current"_s, 1);
    for (Value entry : _host.rows.table(u"league"_s))
        entry.set(u"season"_s, season());
    // Only the player's own league is drawn now. The others are drawn when somebody looks at them.
    const LeagueKey own = keyOf(_host.rows.row(u"league.own"_s));
    _drawn = {idOf(own)};
    draw(own, evenings);
    recount(own);
}

Value Leagues::season() const { return _host.rows.row(u"v_config_game"_s)[u"season_current"_s]; }

void Leagues::draw(const LeagueKey& key, const QList<double>& days) const
{
    QList<Value> ids;
    for (const Value& entry : _host.rows.matching(u"league"_s, columnsOf(key)))
        ids.append(entry[u"club_id"_s]);
    const QString database = key.country.toLower();
    for (int round = 0; round < int(days.size()); ++round) {
        for (int pair = 0; pair < LeagueSize / 2; ++pair) {
            // Returns the club on a seat in this round: the first club stays, the others go round.
            const auto clubOnSeat = [&](int seat) { return seat == 0 ? 0 : 1 + (seat - 1 + round) % (LeagueSize - 1); };
            Value home = ids[clubOnSeat(pair)];
            Value away = ids[clubOnSeat(LeagueSize - 1 - pair)];
            // Everybody plays at home every other time. The first club keeps its seat, so for its pair the round
            // decides who is at home. The others change seats, so for them the seat does. In the second half the same
            // clubs change grounds.
            const bool isSecondHalf = round >= LeagueSize - 1;
            const int turn = pair == 0 ? round : pair + isSecondHalf;
            if (turn % 2 == 1)
                std::swap(home, away);
            _matches.add(Value::record({{u"ccode"_s, database},
                                        {u"layer"_s, key.layer},
                                        {u"division"_s, key.division},
                                        {u"club_1_id"_s, home},
                                        {u"club_2_id"_s, away},
                                        {u"club_1_db"_s, database},
                                        {u"club_2_db"_s, database},
                                        {u"gmt_time"_s, days[round]}}));
        }
    }
}

void Leagues::addClub(const LeagueKey& key, int number)
{
    MixedDice dice{quint32(number) + 11};
    const QList<Value> homeland = _host.rows.matching(u"towns"_s, Value::record({{u"ccode"_s, key.country}}));
    const Value land = homeland.isEmpty() ? dice.pick(_host.rows.table(u"towns"_s)) : homeland.first();
    QString name;
    do {
        const QString town = dice.pick(land[u"first"_s].items()).toText() + dice.pick(land[u"last"_s].items()).toText();
        // The names of clubs are patterns such as "FC %1".
        name = dice.pick(land[u"clubs"_s].items()).toText().arg(town);
    } while (!_host.rows.matching(u"club"_s, Value::record({{u"name"_s, name}})).isEmpty());

    const Value account = addManager(land, number, dice);
    // Each layer is 11 points weaker than the one above it.
    const int strength = 84 - key.layer * 11 + dice.roll(-6, 6);
    const QList<int> colours{0xBF0000, 0x000080, 0x008040, 0xFFD500, 0x202020, 0xFF8000, 0x4169B0, 0x7A1FA2};
    const int colour = dice.pick(colours);
    const int logo = dice.roll(1, 9);
    // The columns strength11, strength15 and strength25 tell the strength of the club's best 11, 15 and 25 footballers.
    const Value club =
        _host.rows.add(u"club"_s, Value::record({{u"club_db"_s, key.country.toLower()},
                                                 {u"account_id"_s, account[u"account_id"_s]},
                                                 {u"name"_s, name},
                                                 {u"v_name_full"_s, name},
                                                 {u"arena_name"_s, name + u" Arena"_s},
                                                 {u"strength11"_s, strength},
                                                 {u"strength15"_s, strength * 4 / 3},
                                                 {u"strength25"_s, strength * 2},
                                                 {u"reputation"_s, strength * 2 / 3},
                                                 {u"points"_s, strength * 5},
                                                 {u"v_career_level"_s, strength / 8},
                                                 {u"v_logo_color1"_s, colour},
                                                 {u"v_logo_color2"_s, 0xFFFFFF},
                                                 {u"v_logo_filename"_s, u"standard_logo_%1.swf"_s.arg(logo)},
                                                 {u"v_logo_type_id"_s, logo},
                                                 {u"v_jersey_home_color1"_s, colour},
                                                 {u"v_jersey_home_color2"_s, 0xFFFFFF}}));
    Value entry = columnsOf(key);
    entry.set(u"club_id"_s, club[u"club_id"_s]);
    _host.rows.add(u"league"_s, entry);
}

Value Leagues::addManager(const Value& land, int number, Dice& dice) const
{
    const QList<Value> people = _host.rows.matching(u"names"_s, Value::record({{u"ccode"_s, land[u"ccode"_s]}}));
    const QString name = dice.pick(people.first()[u"first"_s].items()).toText();
    return _host.rows.add(u"account"_s, Value::record({{u"alias"_s, name + numberText(number % 90 + 10)},
                                                       {u"name"_s, name},
                                                       {u"reg_ccode"_s, land[u"ccode"_s]},
                                                       {u"status"_s, u"active"}}));
}

void Leagues::recount(const LeagueKey& key) const
{
    const QList<Value> entries = _host.rows.matching(u"league"_s, columnsOf(key));
    for (const Value& counted : table(key, !Live)) {
        for (const Value& entry : entries) {
            if (looselyEqual(entry[u"club_id"_s], counted[u"club_id"_s]))
                setColumns(entry, counted);
        }
    }
}

QList<Value> Leagues::table(const LeagueKey& key, bool isLive) const
{
    QList<Value> matches = matchesOf(key);
    matches.removeIf([&](const Value& match) {
        return !match[u"played"_s].toBool() && !(isLive && match[u"v_is_running"_s].toBool());
    });
    return standings(_host.rows.matching(u"league"_s, columnsOf(key)), matches);
}
