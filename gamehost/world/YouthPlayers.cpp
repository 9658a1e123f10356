#include "gamehost/world/YouthPlayers.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Contracts.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Perks.h"
#include "gamehost/world/Squads.h"

#include <cmath>

namespace {

using days::Day;
// The number of suggestions for each position.
constexpr int Suggestions = 6;
// The columns of which an observation finds out one more on each day.
const QList<QString> FINDINGS{u"age"_s,
                              u"nature"_s,
                              u"foot"_s,
                              u"prop_form"_s,
                              u"prop_experience"_s,
                              u"prop_kep"_s,
                              u"prop_def"_s,
                              u"prop_mid"_s,
                              u"prop_wng"_s,
                              u"prop_off"_s,
                              u"v_talent_progress_1"_s,
                              u"v_talent_progress_2"_s,
                              u"v_talent_progress_3"_s};

} // namespace

Value YouthPlayers::addAny(const QString& position)
{
    // The 300 makes these dice fall differently from those in add(), which begin with the same number.
    Dice dice(quint32(_host.rows.table(u"youthplayer"_s).size()) + 300);
    return add(position, dice.roll(10, 42) / 10.0);
}

void YouthPlayers::suggest(const QString& position) { reveal(addAny(position)); }

void YouthPlayers::recruit(const QString& position)
{
    Value player = addAny(position);
    player.set(u"scouted"_s, 1);
    player.set(u"recruited"_s, 1);
    reveal(player);
}

Value YouthPlayers::promote(Value player)
{
    const Value club = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    Value grown = _truths.take(player[u"youthplayer_id"_s].toUInt());
    // These are columns of youth players only, and the shirt is that of the day on which he came.
    for (const QString& column : grown.keys()) {
        if (column == u"type" || column.startsWith(u"v_talent_progress") || column.startsWith(u"v_jersey"))
            grown.remove(column);
    }
    const double now = std::floor(_host.time());
    // If his observation has found out which talent he has, everybody knows it from now on.
    const bool isTalentKnown = player[u"observe_progress"_s].toInt() >= ObservationDays;
    const Value contracts = Squads::contractOffers(grown[u"strength"_s].toNumber());
    setColumns(grown, Value::record({{u"trikot_number"_s, _squads.freeNumber(club)},
                                     {u"v_note"_s, player[u"v_note"_s]},
                                     {u"talent_activated"_s, int(isTalentKnown)},
                                     {u"matches_played"_s, 0},
                                     {u"matches_played_season"_s, 0},
                                     {u"yellow_cards_career"_s, 0},
                                     {u"v_contracts"_s, contracts},
                                     {u"v_own_player"_s, 1},
                                     {u"promoted_stamp"_s, now},
                                     {u"promoted_club_id"_s, club}}));
    signContract(grown, now, _host.rows.row(u"v_config_player"_s)[u"long_contract_duration"_s],
                 contracts.at(0)[u"wage"_s]);
    player.set(u"promoted"_s, 1);
    return _host.rows.add(u"player"_s, grown);
}

Value YouthPlayers::add(const QString& position, double strength)
{
    const int number = int(_host.rows.table(u"youthplayer"_s).size()) + 1;
    // The 50, and the odd seed below, only keep these dice from falling like others.
    Dice dice(quint32(number) + 50);
    const Value club = _host.rows.row(u"club.own"_s);
    const auto seed = quint32(6100 + number * 3);
    Value truth = _squads.newPlayer(club, position, strength, number, seed);
    const int age = dice.roll(14, 17);
    truth.set(u"age"_s, age);
    const double today = days::startOf(_host.time());
    truth.set(u"v_birthday_stamp"_s, today - (age * 365 + dice.roll(10, 350)) * double(Day));
    truth.set(u"type"_s, position.toUpper());
    truth.set(u"talent"_s, dice.pick(_host.rows.row(u"v_config_player"_s)[u"talents"_s].items()));
    const int talent = dice.roll(0, 3);
    for (int step = 1; step <= 3; ++step)
        truth.set(u"v_talent_progress_%1"_s.arg(step), int(step <= talent));
    // The client shows how far he is on the way to his next level. Less than half of it doesn't change the figures that
    // it rounds.
    for (const QString& skill : {u"experience"_s, u"kep"_s, u"def"_s, u"mid"_s, u"wng"_s, u"off"_s})
        grow(truth, u"prop_"_s + skill, dice.roll(1, 4) / 10.0);
    for (const QString& column : {u"v_jersey_home_color1"_s, u"v_jersey_home_color2"_s, u"v_jersey_home_pic_url"_s,
                                  u"v_jersey_away_color1"_s, u"v_jersey_away_color2"_s, u"v_jersey_away_pic_url"_s})
        truth.set(column, club[column]);
    const auto picture = [this](const QString& size, const QString& face) {
        return u"%1game/gfx/players/%2/%3.svg"_s.arg(_host.rows.address(), size, face);
    };
    // The faces without a beard. Candidates for the same position are on view together, so each has another one.
    QList<QString> faces{u"1"_s, u"3"_s, u"4"_s, u"5"_s, u"8"_s, u"10"_s};
    for (const Value& other : candidates()) {
        const QString seen = other[u"v_pic_url"_s].toText();
        if (looselyEqual(other[u"type"_s], truth[u"type"_s]) && faces.size() > 1)
            faces.removeIf([&](const QString& face) { return picture(u"small"_s, face) == seen; });
    }
    const QString face = dice.pick(faces);
    truth.set(u"v_pic_url"_s, picture(u"small"_s, face));
    truth.set(u"v_large_pic_url"_s, picture(u"large"_s, face));
    Value player = _host.rows.add(u"youthplayer"_s, truth.copyOfMembers());
    _truths.insert(player[u"youthplayer_id"_s].toUInt(), truth);
    return player;
}

void YouthPlayers::reveal(Value player) const
{
    const Value truth = _truths[player[u"youthplayer_id"_s].toUInt()];
    const int observedDays = player[u"observe_progress"_s].toInt();
    const auto show = [&](const QString& column, bool isKnown) {
        const Value unknown = truth[column].isText() ? Value(u"-1") : Value(-1);
        player.set(column, isKnown ? truth[column] : unknown);
    };
    for (int day = 0; day < FINDINGS.size(); ++day)
        show(FINDINGS[day], day < observedDays);
    // The rarest of the scouts' cards finds out the age at once.
    if (player[u"scout_card_id"_s].toInt() > 0) {
        const Value card = _host.rows.byId(u"card"_s, player[u"scout_card_id"_s]);
        show(u"age"_s, observedDays > 0 || card[u"rarity"_s].toText() == u"ultrarare");
    }
    show(u"strength"_s, player[u"scouted"_s].toBool());
    show(u"v_original_strength"_s, player[u"scouted"_s].toBool());
    // How strong he is at each place on the pitch is never found out.
    player.set(u"v_slot_strengths"_s, -1);
    show(u"height"_s, observedDays > 0);
    show(u"talent"_s, observedDays >= ObservationDays);
    show(u"talent_level"_s, observedDays >= ObservationDays);
    const double daysToPromote =
        _host.rows.row(u"v_config_youth"_s)[u"youth_days_till_promote_possible_common"_s].toNumber();
    player.set(u"v_is_promoteable"_s, player[u"recruited"_s].toBool() && observedDays >= daysToPromote);
}

QList<Value> YouthPlayers::present(bool isRecruited) const
{
    return _host.rows.matching(
        u"youthplayer"_s, Value::record({{u"recruited"_s, int(isRecruited)}, {u"promoted"_s, 0}, {u"released"_s, 0}}));
}

void YouthPlayers::renewCandidates()
{
    for (const Value& position : _host.rows.row(u"v_config_player"_s)[u"positions"_s].items()) {
        QList<Value> waiting = candidates();
        waiting.removeIf(
            [&](const Value& player) { return player[u"type"_s].toText().toLower() != position.toText(); });
        const auto unscouted =
            std::ranges::find_if(waiting, [](const Value& player) { return !player[u"scouted"_s].toBool(); });
        // If all have been scouted, the player still has to decide about them, and nobody new comes.
        if (waiting.size() >= Suggestions && unscouted != waiting.end()) {
            unscouted->set(u"released"_s, 1);
            waiting.erase(unscouted);
        }
        for (qsizetype count = waiting.size(); count < Suggestions; ++count)
            suggest(position.toText());
    }
}

Value YouthPlayers::train()
{
    constexpr double Strongest = 6;
    // So many percent learn something on a day, without a coach half as many.
    const double usual =
        12 * perks::buildingEffect(_host.rows, u"youth"_s) * (0.5 + perks::efficiencyOf(_host.rows, u"youth"_s));
    MixedDice dice{quint32(days::numberOf(_host.time()))};
    Value gains = Value::list();
    for (const Value& player : squad()) {
        Value truth = _truths[player[u"youthplayer_id"_s].toUInt()];
        const double equipment =
            1 + perks::upgradeEffect(_host.rows, u"youth_"_s + truth[u"position"_s].toText()) / 100;
        if (!dice.happens(usual * equipment) || truth[u"strength"_s].toNumber() >= Strongest)
            continue;
        const double before = truth[u"strength"_s].toNumber();
        for (int steps = dice.roll(1, 2); steps > 0; --steps)
            _squads.improveSkill(truth, truth[u"position"_s].toText());
        reveal(player);
        _host.gateway.push(u"youthplayer"_s, player);
        const double strength = truth[u"strength"_s].toNumber();
        gains.append(Value::record({{u"id"_s, player[u"youthplayer_id"_s]},
                                    {u"strength_end"_s, strength},
                                    {u"difference"_s, std::round((strength - before) * 10) / 10}}));
    }
    return gains;
}
