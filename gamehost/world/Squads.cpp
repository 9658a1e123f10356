#include "gamehost/world/Squads.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Contracts.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/LineUps.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/TransferHistory.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

struct Post {
    Literal position;
    // The number of footballers in that position who usually start; these are the best ones.
    int starters;
    int all;
};
constexpr std::array<Post, 5> SQUAD{{{u"kep", 1, 3}, {u"def", 4, 7}, {u"mid", 3, 7}, {u"wng", 1, 4}, {u"off", 2, 4}}};

constexpr int MostSkill = 100;

// Returns the wished number, or the lowest free one if somebody of the squad wears it.
int freeNumberIn(const QList<Value>& squad, int wished = 1)
{
    QSet<int> worn;
    for (const Value& player : squad)
        worn.insert(player[u"trikot_number"_s].toInt());
    int number = wished;
    for (int next = 1; worn.contains(number); ++next)
        number = next;
    return number;
}

double rounded(double value) { return std::round(value * 10) / 10; }

double wageOf(double strength) { return std::round(55 * std::pow(strength, 2.6) / 10) * 10; }

// Returns the footballer's strengths in each position: on the left, in the middle and on the right. He is weaker on the
// sides, most of all on that of his weaker foot.
Value slotStrengths(const Value& player)
{
    // Twelve points of skill in another position are worth one of strength.
    const auto strengthAs = [&](const QString& position) {
        return position == player[u"position"_s].toText() ? player[u"strength"_s].toNumber()
                                                          : player[u"prop_"_s + position].toNumber() / 12;
    };
    const QString foot = player[u"foot"_s].toText();
    Value all = Value::record();
    for (const Literal& slot : std::initializer_list<Literal>{u"kep", u"def", u"mid", u"wng", u"off", u"def/wng",
                                                              u"def/mid", u"mid/wng", u"mid/off", u"wng/off"}) {
        double best = 0;
        for (const QString& position : slot.text().split(u'/'))
            best = std::max(best, strengthAs(position));
        all.set(slot.text().toUpper(), Value::list({rounded(best * (foot == u"r" ? 0.9 : 0.98)), rounded(best),
                                                    rounded(best * (foot == u"l" ? 0.9 : 0.98))}));
    }
    return all;
}

// Adds to the strengths that the client shows what the footballer has gained since slotStrengths() returned `before`.
// They can't just be replaced: the row files may give him others than that function does.
void growShownStrengths(Value player, const Value& before)
{
    const Value after = slotStrengths(player), shown = player[u"v_slot_strengths"_s];
    Value grown = Value::record();
    for (const auto& [slot, strengths] : after.members()) {
        Value sides = Value::list();
        for (qsizetype side = 0; side < strengths.size(); ++side)
            sides.append(rounded(shown[slot].at(side).toNumber() + strengths.at(side).toNumber() -
                                 before[slot].at(side).toNumber()));
        grown.set(slot, sides);
    }
    player.set(u"v_slot_strengths"_s, grown);
}

// Changes how strong the footballer is, and with it what he is worth.
void strengthen(Value player, double by)
{
    const double oldStrength = player[u"strength"_s].toNumber();
    player.set(u"strength"_s, rounded(oldStrength + by));
    player.set(u"v_original_strength"_s, player[u"strength"_s]);
    const double factor = std::pow(player[u"strength"_s].toNumber() / oldStrength, 2);
    for (const QString& value : {u"v_max_sv"_s, u"v_current_sv"_s})
        player.set(value, std::round(player[value].toNumber() * factor / 1000) * 1000);
}

} // namespace

QList<Value> Squads::of(const Value& clubId)
{
    const Value club = _host.rows.byId(u"club"_s, clubId);
    if (club.isRecord() && !_completeClubs.contains(clubId.toUInt())) {
        _completeClubs.insert(clubId.toUInt());
        signMissing(club);
    }
    return _host.rows.matching(u"player"_s, Value::record({{u"club_id"_s, clubId}}));
}

int Squads::freePlaces(const Value& club)
{
    return club[u"max_squad_size"_s].toInt() - int(of(club[u"club_id"_s]).size()) - int(auctionsLedBy(club).size());
}

QList<Value> Squads::auctionsLedBy(const Value& club) const
{
    return _host.rows.matching(u"transferplayer"_s,
                               Value::record({{u"bidder_club_id"_s, club[u"club_id"_s]}, {u"finished"_s, false}}));
}

bool Squads::canSpare(const Value& player)
{
    QList<Value> squad = of(player[u"club_id"_s]);
    squad.removeIf(isBorrowed);
    const auto isKeeper = [](const Value& other) { return other[u"position"_s].toText() == u"kep"; };
    return squad.size() > _host.rows.row(u"v_config_game"_s)[u"min_squad_size"_s].toInt() &&
           !(isKeeper(player) && std::ranges::count_if(squad, isKeeper) == 1);
}

int Squads::freeNumber(const Value& clubId) { return freeNumberIn(of(clubId)); }

void Squads::beginSeason() const
{
    for (Value player : _host.rows.table(u"player"_s)) {
        for (const QString& column : player.keys()) {
            if (column.endsWith(u"_league") || column.endsWith(u"_season"))
                player.set(column, 0);
        }
    }
}

void Squads::moveOn()
{
    const Value club = _host.rows.row(u"club.own"_s);
    QList<double> strengths;
    for (const Value& player : of(club[u"club_id"_s]))
        strengths.append(player[u"strength"_s].toNumber());
    if (std::exchange(_lastStrengths, strengths) == strengths)
        return;
    tellStrength(club);
    _host.gateway.push(u"club"_s, club);
}

void Squads::tellStrength(Value club)
{
    const Value id = club[u"club_id"_s];
    QList<double> strengths;
    for (const Value& player : of(id))
        strengths.append(player[u"strength"_s].toNumber());
    std::ranges::sort(strengths, std::greater());
    for (const int count : {11, 15, 25}) {
        const QList<double> best = strengths.mid(0, count);
        club.set(u"strength"_s + QString::number(count), std::round(std::accumulate(best.begin(), best.end(), 0.0)));
    }
    tellInMatches(club);
}

void Squads::tellInMatches(const Value& club) const
{
    const Value id = club[u"club_id"_s];
    for (Value match : _host.rows.table(u"match"_s)) {
        // Some matches have no kick-off time yet.
        const double kickOff = match[u"gmt_time"_s].toNumber();
        const bool isPlayedByIt = kickOff > 0 && kickOff <= _host.time() && !match.has(WEIGHED);
        if (const int side = sideOf(match, id); side > 0 && !isPlayedByIt)
            match.set(u"v_strength11_club"_s + QString::number(side), club[u"strength11"_s]);
    }
}

void Squads::train(const Value& club, double change)
{
    const Value id = club[u"club_id"_s];
    const double maxStrength = _host.rows.row(u"v_config_player"_s)[u"max_strength"_s].toNumber();
    const auto possibleGain = [&](double strength) { return std::min(change, std::max(0.0, maxStrength - strength)); };
    // While nobody has asked for the club's footballers, only its own strength changes. They are made up later, to fit
    // that.
    if (!_completeClubs.contains(id.toUInt())) {
        const double gain = possibleGain(club[u"strength11"_s].toNumber() / 11);
        for (const int count : {11, 15, 25})
            grow(club, u"strength"_s + QString::number(count), std::round(gain * count));
        return tellInMatches(club);
    }
    for (Value player : of(id)) {
        const Value before = slotStrengths(player);
        const double gain = possibleGain(player[u"strength"_s].toNumber());
        strengthen(player, gain);
        // Each tenth of strength is a point of skill, as in training.
        const QString skill = u"prop_"_s + player[u"position"_s].toText();
        player.set(skill, std::clamp(player[skill].toInt() + int(std::round(10 * gain)), 0, MostSkill));
        growShownStrengths(player, before);
    }
    tellStrength(club);
}

void Squads::improveSkill(Value player, const QString& skill) const
{
    const double maxStrength = _host.rows.row(u"v_config_player"_s)[u"max_strength"_s].toNumber();
    const Value before = slotStrengths(player);
    grow(player, u"prop_"_s + skill, 1);
    if (skill == player[u"position"_s].toText() && player[u"strength"_s].toNumber() < maxStrength)
        strengthen(player, 0.1);
    growShownStrengths(player, before);
}

void Squads::learnOtherFoot(Value player)
{
    const Value before = slotStrengths(player);
    player.set(u"foot"_s, u"b");
    growShownStrengths(player, before);
}

void Squads::pushOwnPlayers()
{
    for (const Value& player : of(_host.rows.row(u"club.own"_s)[u"club_id"_s]))
        _host.gateway.push(u"player"_s, player);
}

Value Squads::contractOffers(double strength)
{
    Value offers = Value::list();
    for (const double factor : {1.0, 1.1, 1.2, 1.3})
        offers.append(Value::record({{u"wage"_s, std::round(wageOf(strength) * factor)}, {u"isOfferValid"_s, true}}));
    return offers;
}

void Squads::leaveClub(Value player) const
{
    const Value former = player[u"club_id"_s];
    Value next;
    Dice dice(player[u"player_id"_s].toUInt() + quint32(_host.time()));
    do
        next = dice.pick(_host.rows.table(u"club"_s))[u"club_id"_s];
    while (looselyEqual(next, former));
    joinClub(player, next);
    replaceInLineUps(player, former);
}

void Squads::replaceInLineUps(const Value& player, const Value& club) const
{
    const Value ofClub = Value::record({{u"club_id"_s, club}});
    const QString position = player[u"position"_s].toText().toUpper();
    const auto strengthThere = [&](const Value& other) {
        constexpr int Middle = 1;
        return other[u"v_slot_strengths"_s][position].at(Middle).toNumber();
    };
    for (const QString& table : {u"formation_preset"_s, u"formation_base"_s}) {
        for (Value lineUp : _host.rows.matching(table, ofClub)) {
            QStringList left{u"captain"_s, u"corner"_s, u"freekick"_s, u"penalty"_s}, places;
            for (int number = 1; number <= Places; ++number)
                places.append(placeColumn(number));
            left += places;
            left.removeIf([&](const QString& column) { return !looselyEqual(lineUp[column], player[u"player_id"_s]); });
            if (left.isEmpty() || lineUp[KICKED_OFF].toBool())
                continue;
            // Returns the best of those who can play and have none of these places; 0 for nobody.
            const auto bestWithout = [&](const QStringList& taken) {
                QList<Value> free = _host.rows.matching(u"player"_s, ofClub);
                free.removeIf([&](const Value& other) {
                    const auto isHis = [&](const QString& column) {
                        return looselyEqual(lineUp[column], other[u"player_id"_s]);
                    };
                    return std::ranges::any_of(taken, isHis) ||
                           !canPlay(_host.rows, other, lineUp[u"v_match_type"_s].toText());
                });
                const auto best = std::ranges::max_element(free, {}, strengthThere);
                return best == free.end() ? Value(0) : (*best)[u"player_id"_s];
            };
            // A substitute can step in for a starter. Somebody from outside the line-up then takes his seat.
            const QStringList starters = places.first(Starters);
            const Value next = bestWithout(starters.contains(left.last()) ? starters : places);
            for (const QString& column : places.sliced(Starters)) {
                if (next.toBool() && looselyEqual(lineUp[column], next))
                    lineUp.set(column, bestWithout(places));
            }
            for (const QString& column : std::as_const(left))
                lineUp.set(column, next);
            _host.gateway.push(table, lineUp);
        }
    }
    // The client may have kept what it has read before.
    _host.gateway.outdate(u"getData"_s, u"matches"_s);
    _host.gateway.outdate(u"getElements"_s, u"formation_preset"_s);
}

void Squads::joinClub(Value player, const Value& clubId) const
{
    const QList<Value> squad = _host.rows.matching(u"player"_s, Value::record({{u"club_id"_s, clubId}}));
    player.set(u"trikot_number"_s, freeNumberIn(squad, player[u"trikot_number"_s].toInt()));
    player.set(u"club_id"_s, clubId);
    // The footballer's row also tells the club's name, database and jerseys.
    const Value next = _host.rows.byId(u"club"_s, clubId);
    player.set(u"v_club_name"_s, next[u"name"_s]);
    for (const QString& database : {u"player_db"_s, u"v_player_db"_s})
        player.set(database, next[u"club_db"_s]);
    for (const QString& column : player.keys()) {
        if (column.startsWith(u"v_jersey"))
            player.set(column, next[column]);
    }
}

double Squads::sell(const Value& player) const
{
    const Value former = player[u"club_id"_s], price = player[u"v_current_sv"_s];
    leaveClub(player);
    noteTransfer(_host.rows, {.player = player, .seller = former, .price = price, .stamp = _host.time()});
    return price.toNumber();
}

void Squads::signMissing(const Value& club)
{
    const Value id = club[u"club_id"_s];
    const double meanStrength = club[u"strength11"_s].toNumber() / 11;
    const double maxStrength = _host.rows.row(u"v_config_player"_s)[u"max_strength"_s].toNumber();
    QList<Value> squad = _host.rows.matching(u"player"_s, Value::record({{u"club_id"_s, id}}));
    for (const Post& post : SQUAD) {
        const auto count = int(std::count_if(squad.begin(), squad.end(), [&](const Value& player) {
            return player[u"position"_s].toText() == post.position;
        }));
        for (int rank = count; rank < post.all; ++rank) {
            // The starters lie around the club's mean strength, so that together they are as strong as its row says.
            // The others are weaker, each more so than the one before.
            const double fromMiddle = rank - (post.starters - 1) / 2.0;
            const double strength = rank < post.starters ? meanStrength - fromMiddle * 0.3
                                                         : meanStrength * (0.92 - 0.05 * (rank - post.starters));
            const quint32 seed = id.toUInt() * 100 + quint32(squad.size()) + 1;
            squad.append(_host.rows.add(
                u"player"_s,
                newPlayer(club, post.position, rounded(std::min(strength, maxStrength)), freeNumberIn(squad), seed)));
        }
    }
}

Value Squads::newPlayer(const Value& club, const QString& position, double strength, int number, quint32 seed) const
{
    Dice dice(seed);
    const Value account = _host.rows.byId(u"account"_s, club[u"account_id"_s]);
    const QList<Value> nations = _host.rows.table(u"names"_s);
    const QList<Value> home = _host.rows.matching(u"names"_s, Value::record({{u"ccode"_s, account[u"reg_ccode"_s]}}));
    const Value nation = !home.isEmpty() && dice.happens(60) ? home.first() : dice.pick(nations);

    const int age = dice.roll(17, 34);
    const int level = int(std::round(strength * 10));
    const QList<Value> natures = _host.rows.row(u"v_config_player"_s)[u"natures"_s].items();
    // The older a footballer, the less he is worth.
    const double value = std::round(strength * strength * (9300 - 60 * (age - 17)) / 1000) * 1000;
    using days::Day;
    const double today = days::startOf(_host.time());
    Value player = Value::record({
        {u"club_id"_s, club[u"club_id"_s]},
        {u"firstname"_s, dice.pick(nation[u"first"_s].items())},
        {u"surname"_s, dice.pick(nation[u"last"_s].items())},
        {u"ccode"_s, nation[u"ccode"_s]},
        {u"position"_s, position},
        {u"v_training_pos"_s, position},
        {u"age"_s, age},
        {u"v_birthday_stamp"_s, today - (age * 365 + dice.roll(10, 350)) * Day},
        {u"height"_s, dice.roll(168, 196)},
        {u"foot"_s, dice.happens(30) ? u"l"_s : u"r"_s},
        {u"nature"_s, dice.pick(natures)},
        {u"trikot_number"_s, number},
        {u"strength"_s, strength},
        {u"v_original_strength"_s, strength},
        {u"talent_level"_s, 0},
        {u"talent_progress"_s, 0},
        {u"talent_activated"_s, 0},
        {u"prop_experience"_s, std::min(99, (age - 15) * 5)},
        {u"prop_form"_s, dice.roll(45, 90)},
        {u"prop_freshness"_s, dice.roll(65, 98)},
        {u"prop_stamina"_s, dice.roll(60, 98)},
        {u"form_tendency"_s, dice.roll(-1, 1)},
        {u"wage"_s, wageOf(strength)},
        {u"v_max_sv"_s, value},
        {u"v_current_sv"_s, value},
        {u"contract_duration"_s, 16},
        {u"v_contract_end"_s, today + dice.roll(3, 110) * Day},
        {u"matches_played_season"_s, dice.roll(0, 10)},
    });
    // The footballer has played some twenty matches in each season before this one.
    player.set(u"matches_played"_s, (age - 17) * 20 + player[u"matches_played_season"_s].toInt());
    player.set(u"yellow_cards_career"_s, player[u"matches_played"_s].toInt() / 10);
    // A footballer is best in his own position. Keepers can do next to nothing in the field, and others in the goal.
    for (const Post& other : SQUAD) {
        const bool isKeeping = other.position.text() == u"kep" || position == u"kep";
        player.set(u"prop_"_s + other.position.text(), other.position.text() == position
                                                           ? std::min(level + 6, MostSkill)
                                                       : isKeeping ? dice.roll(4, 12)
                                                                   : dice.roll(level / 4, level * 3 / 4));
    }
    player.set(u"v_contracts"_s, contractOffers(strength));
    // By their numbers, no more than two or three of a squad share a face.
    constexpr quint32 Faces = 12;
    const QString picture = QString::number(1 + (club[u"club_id"_s].toUInt() + quint32(number)) % Faces) + u".svg"_s;
    player.set(u"v_pic_url"_s, _host.rows.address() + u"game/gfx/players/small/"_s + picture);
    player.set(u"v_large_pic_url"_s, _host.rows.address() + u"game/gfx/players/large/"_s + picture);
    player.set(u"v_slot_strengths"_s, slotStrengths(player));
    return player;
}
