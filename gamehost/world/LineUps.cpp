#include "gamehost/world/LineUps.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/Suspensions.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int FormerLineUps = 5;

void tellResult(Value lineUp, const Value& match)
{
    lineUp.set(u"v_goals_home"_s, match[u"goals_1"_s].toText());
    lineUp.set(u"v_goals_away"_s, match[u"goals_2"_s].toText());
}

// Returns a footballer's strength in a place of the formation. He has one for each third of the pitch's width. The
// bench has a place for each position, the keeper's first.
double strengthAt(const Value& player, const Value& formation, int number)
{
    constexpr int Width = 7000, Left = 0, Middle = 1, Right = 2;
    constexpr Literal Bench[] = {u"KEP", u"DEF", u"MID", u"WNG", u"OFF"};
    if (number > Starters)
        return player[u"v_slot_strengths"_s][Bench[number - Starters - 1]].at(Middle).toNumber();
    const QString position = u"pos%1_"_s.arg(number);
    const double x = formation[position + u"x"_s].toNumber();
    const Value strengths = player[u"v_slot_strengths"_s][formation[position + u"slot_type"_s].toText().toUpper()];
    return strengths.at(x > Width * 2 / 3 ? Right : x < Width / 3 ? Left : Middle).toNumber();
}

// Gives each role that no starter has to one of the last starters.
void assignRoles(Value lineUp)
{
    const QList<QString> roles{u"captain"_s, u"penalty"_s, u"corner"_s, u"freekick"_s};
    for (int role = 0; role < roles.size(); ++role) {
        bool isTaken = false;
        for (int number = 1; number <= Starters; ++number)
            isTaken |=
                lineUp[placeColumn(number)].toBool() && looselyEqual(lineUp[roles[role]], lineUp[placeColumn(number)]);
        if (!isTaken)
            lineUp.set(roles[role], lineUp[placeColumn(Starters - role)]);
    }
}

} // namespace

QString placeColumn(int number) { return u"player%1_id"_s.arg(number); }

bool canPlay(const Rows& rows, const Value& player, const QString& matchType)
{
    const Value bruisedMost = rows.row(u"v_config_player"_s)[u"bruised_max"_s];
    const bool isInjured = player[u"injury"_s].toNumber() > bruisedMost.toNumber();
    return !isInjured && !isBarred(player, matchType);
}

LineUps::LineUps(const Host& host, Squads& squads, const Matches& matches)
    : _host(host),
      _squads(squads),
      _matches(matches)
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"getData matches formation"_s, this, &LineUps::answerLineUps);
    gateway.on(u"getData formationByMatches"_s, this, &LineUps::answerLinked);
    gateway.on(u"getData formationFill"_s, this, &LineUps::answerFilled);
    gateway.on(u"processData setFormation"_s, this, &LineUps::save);
}

Value LineUps::chosen(const Value& match, const Value& club) const
{
    const Value columns = Value::record({{u"match_id"_s, match[u"match_id"_s]}, {u"club_id"_s, club}});
    return _host.rows.matching(u"formation_base"_s, columns).value(0);
}

Value LineUps::of(Value match, const Value& club)
{
    Value known = chosen(match, club);
    if (!known[KICKED_OFF].toBool()) {
        // Since the manager has chosen them, some may have been hurt or barred, or have left. Others take their places,
        // and those that he has left empty.
        const Value lineUp = known.isRecord() ? filled(known, match[u"match_type"_s].toText()) : usual(match, club);
        assignRoles(lineUp);
        known = write(match, club, lineUp);
    }
    tellResult(known, match);
    return known;
}

Value LineUps::preset(const Value& match, const Value& club) const
{
    const QString type = match[u"match_type"_s].toText();
    const QString label = type.startsWith(u"torvel") ? u"1on1"_s : type == u"relegation" ? u"cup"_s : type;
    const QList<Value> presets = _host.rows.matching(u"formation_preset"_s, Value::record({{u"club_id"_s, club}}));
    const auto found =
        std::ranges::find(presets, label, [](const Value& preset) { return preset[u"label"_s].toText(); });
    // The first one is for the league, and for all matches without one of their own.
    return found == presets.end() ? presets.value(0) : *found;
}

// The club plays by its preset. Without one it plays in a formation that follows from its id, and sometimes with a
// card.
Value LineUps::usual(Value match, const Value& club)
{
    const Value preset = this->preset(match, club);
    Value choices = Value::record({{u"formation_type_id"_s, 1 + club.toUInt() % 5},
                                   {u"club_id"_s, club},
                                   {u"engagement"_s, 50},
                                   {u"tactic"_s, u"none"},
                                   {u"marking"_s, u"zone"},
                                   {u"offside_trap"_s, 0}});
    setColumns(choices, preset);
    // Only presets have these columns.
    for (const QString& column : {u"formation_preset_id"_s, u"slot"_s, u"label"_s, u"stamp"_s})
        choices.remove(column);
    choices = filled(choices, match[u"match_type"_s].toText());
    if (preset.isRecord())
        return choices;
    Dice dice(match[u"match_id"_s].toUInt() * 3 + club.toUInt());
    const QList<Value> cards = _host.rows.matching(u"card"_s, Value::record({{u"category"_s, u"action"}}));
    if (dice.happens(40)) {
        choices.set(u"card_id"_s, dice.pick(cards)[u"card_id"_s]);
        match.set(u"v_is_card_set_club_"_s + QString::number(sideOf(match, club)), 1);
    }
    return choices;
}

void LineUps::answerLineUps(const Call& call, Answer& answer)
{
    const Value club = call.parameters[u"clubId"_s];
    const Value wished = call.parameters[u"matchId"_s];
    const Value match = wished.toBool() ? _host.rows.byId(u"match"_s, wished) : _matches.next(club);
    QList<Value> former = _matches.of(club);
    former.removeIf([](const Value& other) { return !other[u"played"_s].toBool(); });
    for (qsizetype index = former.size() - 1; index >= std::max<qsizetype>(0, former.size() - FormerLineUps); --index) {
        if (looselyEqual(former[index][u"match_id"_s], match[u"match_id"_s]))
            continue;
        answer.add(u"match"_s, former[index]);
        answer.add(u"formation_base"_s, of(former[index], club));
    }
    // The match that was asked for comes last, since the client takes the last one for it.
    if (!match.isRecord())
        return;
    answer.add(u"match"_s, match);
    addLineUp(match, club, answer);
}

void LineUps::answerLinked(const Call& call, Answer& answer)
{
    for (const Value& id : call.parameters[u"match_ids"_s].values())
        if (const Value match = _host.rows.byId(u"match"_s, id); match.isRecord())
            addLineUp(match, call.parameters[u"club_id"_s], answer);
}

void LineUps::addLineUp(const Value& match, const Value& club, Answer& answer)
{
    const Value lineUp = match[u"played"_s].toBool() ? of(match, club) : chosen(match, club);
    if (lineUp.isRecord())
        answer.add(u"formation_base"_s, lineUp);
}

void LineUps::answerFilled(const Call& call, Answer& answer)
{
    const Value match = _host.rows.byId(u"match"_s, call.parameters[u"match_id"_s]);
    Value lineUp = call.parameters.copyOfMembers();
    // Whoever stands in a new manager's first line-up was put there by the former one, or for another formation.
    if (lineUp[u"force"_s].toBool()) {
        for (int number = 1; number <= Places; ++number)
            lineUp.set(placeColumn(number), 0);
    }
    // A line-up without a match is a preset, and is filled as for a league match.
    answer.add(u"formation_base"_s, filled(lineUp, match.isRecord() ? match[u"match_type"_s].toText() : u"league"_s));
}

void LineUps::save(const Call& call, Answer& answer)
{
    Value choices = call.parameters.copyOfMembers();
    choices.remove(u"match_id"_s);
    choices.remove(u"preset_slots_ids"_s);
    const Value club = call.parameters[u"club_id"_s];
    savePresets(club, call.parameters[u"preset_slots_ids"_s], choices);
    Value value = Value::record();
    Value match = _host.rows.byId(u"match"_s, call.parameters[u"match_id"_s]);
    const double deadline = match[u"gmt_time"_s].toNumber() - match[u"v_formation_deadline"_s].toNumber();
    // Choices that come too late only change the presets.
    if (call.parameters.has(u"match_id"_s) && sideOf(match, club) > 0 && std::floor(_host.time()) < deadline) {
        const Value lineUp = write(match, club, choices);
        value.set(u"formation_base"_s, lineUp);
        match.set(u"v_has_individual_formation"_s, 1);
        answer.notify(u"match"_s, match);
        answer.notify(u"formation_base"_s, lineUp);
    }
    answer.add(u"result"_s, Value::record({{u"value"_s, value}}));
}

void LineUps::savePresets(const Value& club, const Value& slots, const Value& choices) const
{
    for (const Value& slot : slots.values()) {
        const Value columns = Value::record({{u"club_id"_s, club}, {u"slot"_s, slot}});
        Value preset = _host.rows.matching(u"formation_preset"_s, columns).value(0);
        if (!preset.isRecord())
            continue;
        setColumns(preset, choices);
        preset.set(u"stamp"_s, std::floor(_host.time()));
        // A card is played on one match only.
        preset.set(u"card_id"_s, 0);
        preset.set(u"v_strength"_s, strength(preset));
    }
}

Value LineUps::filled(const Value& lineUp, const QString& matchType)
{
    const Value type = _host.rows.byId(u"formation_type"_s, lineUp[u"formation_type_id"_s]);
    QList<Value> free = _squads.of(lineUp[u"club_id"_s]);
    free.removeIf([&](const Value& player) { return !canPlay(_host.rows, player, matchType); });
    Value result = lineUp.copyOfMembers();
    const auto fill = [&](int first, int last) {
        for (int number = first; number <= last; ++number) {
            // Whoever stands there and can play keeps his place.
            const auto standsThere = [&](const Value& player) {
                return looselyEqual(player[u"player_id"_s], lineUp[placeColumn(number)]);
            };
            const bool stays = free.removeIf(standsThere) > 0;
            result.set(placeColumn(number), stays ? lineUp[placeColumn(number)] : Value(0));
        }
        for (int number = first; number <= last && !free.isEmpty(); ++number) {
            if (result[placeColumn(number)].toBool())
                continue;
            const auto best = std::max_element(free.begin(), free.end(), [&](const Value& a, const Value& b) {
                return strengthAt(a, type, number) < strengthAt(b, type, number);
            });
            result.set(placeColumn(number), (*best)[u"player_id"_s]);
            free.erase(best);
        }
    };
    // The substitutes come later, so that they can step in for a starter.
    fill(1, Starters);
    fill(Starters + 1, Places);
    return result;
}

Value LineUps::write(Value match, const Value& club, const Value& choices)
{
    const int side = sideOf(match, club);
    Value row = choices.copyOfMembers();
    const Value known = chosen(match, club);
    if (known.isRecord())
        row.set(u"formation_base_id"_s, known[u"formation_base_id"_s]);
    // A number below 0 means that the line-up comes from a preset, which has no card: the match keeps its own.
    if (choices[u"card_id"_s].toNumber() < 0)
        row.set(u"card_id"_s, match[u"v_user_played_card"_s].toInt());
    row.set(u"match_id"_s, match[u"match_id"_s]);
    row.set(u"individual"_s, 1);
    // The line-ups of past matches may be made only now, but were set before the kick-off.
    row.set(u"stamp"_s, std::floor(std::min(_host.time(), match[u"gmt_time"_s].toNumber())));
    row.set(u"v_is_home"_s, side == 1);
    row.set(u"v_opponent_name"_s, match[side == 1 ? u"club_2_name"_s : u"club_1_name"_s]);
    row.set(u"v_match_time"_s, match[u"gmt_time"_s]);
    row.set(u"v_match_type"_s, match[u"match_type"_s]);
    row.set(KICKED_OFF, match[u"gmt_time"_s].toNumber() <= _host.time());
    tellResult(row, match);
    row.set(u"v_strength"_s, strength(row));
    const Value kept = _host.rows.write(u"formation_base"_s, row);
    const QString number = QString::number(side);
    // A match names each line-up in two columns.
    match.set(u"formation_base_id"_s + number, kept[u"formation_base_id"_s]);
    match.set(u"v_formation_id_"_s + number, kept[u"formation_base_id"_s]);
    for (const QString& role : {u"penalty"_s, u"freekick"_s, u"corner"_s}) {
        for (int taker = 1; taker <= Starters; ++taker) {
            if (row[role].toBool() && looselyEqual(row[role], row[placeColumn(taker)]))
                match.set(takerColumn(role, side), taker);
        }
    }
    if (looselyEqual(club, _host.rows.row(u"club.own"_s)[u"club_id"_s]))
        match.set(u"v_user_formation_engagement"_s, choices[u"engagement"_s]);
    return kept;
}

double LineUps::strength(const Value& lineUp, const std::function<double(const Value& player)>& fitness) const
{
    const Value type = _host.rows.byId(u"formation_type"_s, lineUp[u"formation_type_id"_s]);
    double sum = 0;
    for (int number = 1; number <= Starters; ++number) {
        const Value player = _host.rows.byId(u"player"_s, lineUp[placeColumn(number)]);
        if (player.isRecord())
            sum += strengthAt(player, type, number) * (fitness ? fitness(player) : 1);
    }
    // Without the fitness it is the strength that the client shows, in whole numbers.
    return fitness ? sum : std::round(sum);
}
