#include "gamehost/world/TrainingDay.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Perks.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/Talents.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr bool IsByCard = true;

const QList<QString> Conditions{u"stamina"_s, u"form"_s, u"freshness"_s};

void lift(const QList<Value>& players, const QString& condition, int by)
{
    const QString column = u"prop_"_s + condition;
    for (Value player : players)
        player.set(column, std::clamp(player[column].toInt() + by, 0, 100));
}

} // namespace

int TrainingDay::meanOf(const QList<Value>& players, const QString& condition)
{
    double sum = 0;
    for (const Value& player : players)
        sum += player[u"prop_"_s + condition].toNumber();
    return int(std::round(sum / double(players.size())));
}

Value TrainingDay::train(const Value& plan)
{
    const QList<Value> squad = _squads.of(_host.rows.row(u"club.own"_s)[u"club_id"_s]);
    QList<Value> fit = squad;
    // Up to so many days it is only a bruise, with which a footballer still trains.
    const int bruise = _host.rows.row(u"v_config_player"_s)[u"bruised_max"_s].toInt();
    fit.removeIf([&](const Value& player) { return player[u"injury"_s].toInt() > bruise; });
    MixedDice dice{quint32(plan[u"startstamp"_s].toNumber() / days::Day)};
    const QList<Unit> units = unitsOf(plan);
    Value figures = plannedFigures(plan);
    figures.set(u"num_participants"_s, fit.size());
    figures.set(u"num_players"_s, squad.size());
    for (const QString& condition : Conditions) {
        figures.set(u"team_%1_start"_s.arg(condition), meanOf(squad, condition));
        figures.set(u"team_%1_boosted"_s.arg(condition), 0);
    }
    QHash<quint32, double> strengthsBefore;
    for (const Value& player : squad)
        strengthsBefore.insert(player[u"player_id"_s].toUInt(), player[u"strength"_s].toNumber());
    _learned.clear();
    _trainedTalents.clear();
    for (const Unit& unit : units) {
        const QString name = unit.program[u"name"_s].toText(), category = unit.program[u"category"_s].toText();
        if (category == u"tactic") {
            const double help = perks::efficiencyOf(_host.rows, u"assistant"_s);
            trainTactic(name, 1 + dice.happens(100 * (help + unit.boost)), !IsByCard, figures);
        } else if (category == u"skill") {
            trainSkill(unit, fit, dice);
        } else if (name == u"talent") {
            trainTalents(fit, dice);
        } else {
            const int more = dice.happens(100 * unit.boost);
            // This programme alone has another name than what it lifts.
            lift(fit, name == u"regeneration" ? u"freshness"_s : name, dice.roll(1, 3) + more);
        }
    }
    playCards(plan, fit, figures);
    hurtSomebody(fit, dice, figures);
    for (const QString& condition : Conditions)
        figures.set(u"team_%1_end"_s.arg(condition), meanOf(squad, condition));
    reportGains(squad, strengthsBefore, figures);
    return figures;
}

Value TrainingDay::plannedFigures(const Value& plan) const
{
    const QList<Unit> units = unitsOf(plan);
    return Value::record({{u"efficiency"_s, std::round(efficiencyOf(units))},
                          {u"focus"_s, focusOf(units)},
                          {u"tactic_trained"_s, u""},
                          {u"injury_player_id"_s, 0},
                          {u"injury_days"_s, 0}});
}

void TrainingDay::reportGains(const QList<Value>& squad, const QHash<quint32, double>& strengthsBefore,
                              Value figures) const
{
    Value rows = Value::record(), talents = Value::list(), skills = Value::list(), strengths = Value::list();
    int points = 0;
    for (const Value& player : squad) {
        const Value id = player[u"player_id"_s];
        const double strength = player[u"strength"_s].toNumber();
        const QList<Value> learned = _learned.value(id.toUInt());
        const bool hasTrainedTalent = _trainedTalents.contains(id.toUInt());
        if (hasTrainedTalent || !learned.isEmpty())
            rows.set(id.toText(), player);
        if (hasTrainedTalent)
            talents.append(Value::record({{u"id"_s, id},
                                          {u"talent_type"_s, u"training"},
                                          {u"talent_level_end"_s, player[u"talent_level"_s]},
                                          {u"talent_progress_end"_s, player[u"talent_progress"_s]},
                                          {u"strength_end"_s, strength}}));
        if (learned.isEmpty())
            continue;
        points += int(learned.size());
        skills.append(
            Value::record({{u"id"_s, id}, {u"strength_end"_s, strength}, {u"aSkills"_s, Value::list(learned)}}));
        const double gain = std::round((strength - strengthsBefore[id.toUInt()]) * 10) / 10;
        if (gain > 0)
            strengths.append(Value::record({{u"id"_s, id}, {u"strength_end"_s, strength}, {u"difference"_s, gain}}));
    }
    // Each skill has grown by one point, and the report counts in hundredths.
    figures.set(u"sum_skill_gain"_s, points * 100);
    figures.set(u"v_players"_s, rows);
    figures.set(u"v_players_talent_gained"_s, talents);
    figures.set(u"v_players_skill_gained"_s, skills);
    figures.set(u"v_players_strength_gained"_s, strengths);
}

QList<TrainingDay::Unit> TrainingDay::unitsOf(const Value& plan) const
{
    constexpr int Sessions = 6;
    constexpr double FilmWorth = 0.1;
    QList<Unit> units;
    for (int number = 1; number <= Sessions; ++number) {
        const Value session = plan[u"session"_s + QString::number(number)];
        const double boost = FilmWorth * session[FILMS].toInt();
        for (const QString& place : {u"slot1"_s, u"slot2"_s}) {
            const Value slot = session[place];
            if (slot[u"programId"_s].toInt() > 0)
                units.append({_host.rows.byId(u"trainingprogram"_s, slot[u"programId"_s]),
                              slot[u"weightingFactor"_s].toNumber(), boost});
        }
    }
    return units;
}

QString TrainingDay::focusOf(const QList<Unit>& units)
{
    QString focus = u"none"_s;
    QHash<QString, double> sessions;
    for (const Unit& unit : units) {
        if (unit.program[u"category"_s].toText() != u"skill")
            continue;
        const QString skill = unit.program[u"name"_s].toText();
        sessions[skill] += unit.share;
        if (sessions[skill] > sessions.value(focus))
            focus = skill;
    }
    return focus;
}

double TrainingDay::efficiencyOf(const QList<Unit>& units) const
{
    constexpr double SessionPoints = 100;
    const Value rules = _host.rows.row(u"v_config_trainingplan"_s);
    const Value club = _host.rows.table(u"v_trainingplan_efficiency"_s).value(0);
    const auto rule = [&](const QString& name) { return rules[name].toNumber(); };
    // Points above either of two limits count less, since so much training tires the footballers. The gateway's
    // "dividers" are factors: 0.5 above the first limit, and 0.25 above the second.
    const double firstLimit = rule(u"fatigueThreshold"_s), secondLimit = rule(u"fatigueDividerRange"_s);
    const auto afterFatigue = [&](double points) {
        const double aboveFirst = std::clamp(points - firstLimit, 0.0, secondLimit - firstLimit);
        const double aboveSecond = std::max(0.0, points - secondLimit);
        return std::min(points, firstLimit) + aboveFirst * rule(u"firstFatigueDivider"_s) +
               aboveSecond * rule(u"secondFatigueDivider"_s);
    };
    double total = 0, upgraded = 0;
    for (const Value& skill : rules[u"props"_s].items()) {
        double points = 0;
        for (const Unit& unit : units)
            points += unit.program.has(skill.toText()) ? unit.program[skill.toText()].toNumber() * unit.share : 0;
        points = afterFatigue(points);
        total += points;
        if (club[u"buildingUpgrades"_s][skill.toText()].toBool())
            upgraded += points;
    }
    const double possible =
        std::min(club[u"numOfUnlockedSessions"_s].toNumber() * SessionPoints, rule(u"maxTrainingPoints"_s));
    return 100 * (total / possible + (total > 0 ? club[u"buildingLevelModifier"_s].toNumber() : 0) +
                  upgraded / SessionPoints * rule(u"buildingUpgradeBonus"_s));
}

// Trains a skill. Each skill has the name of the position that needs it: whoever trains for that position learns most,
// and keepers learn keeping whatever the others train.
void TrainingDay::trainSkill(const Unit& unit, const QList<Value>& players, Dice& dice)
{
    constexpr int Young = 23, Old = 31, Most = 100;
    const QString skill = unit.program[u"name"_s].toText(), keeping = u"kep"_s;
    const double teaching = teachingOf(skill), ofKeepers = teachingOf(keeping);
    for (const Value& player : players) {
        const QString post = player[u"v_training_pos"_s].toText();
        const bool isKeeper = post == keeping;
        const QString learned = isKeeper ? post : skill;
        const double points = unit.program[u"prop_"_s + learned].toNumber() * unit.share * (1 + unit.boost) *
                              (isKeeper ? ofKeepers : teaching);
        const int age = player[u"age"_s].toInt();
        const double byPost = isKeeper || post == skill ? 0.24 : 0.05;
        const double byAge = age <= Young ? 1.5 : age >= Old ? 0.5 : 1;
        // For some days after a change of his training position a footballer learns only half as much.
        const double byChange = player[u"v_type_changed_days"_s].toInt() > 0 ? 0.5 : 1;
        const double percent = points * (byPost * byAge * byChange);
        if (!dice.happens(percent) || player[u"prop_"_s + learned].toInt() >= Most)
            continue;
        _squads.improveSkill(player, learned);
        _learned[player[u"player_id"_s].toUInt()].append(learned);
    }
}

double TrainingDay::teachingOf(const QString& skill) const
{
    const Rows& rows = _host.rows;
    const double coach = perks::efficiencyOf(rows, skill == u"kep" ? u"goalkeeping"_s : u"coach"_s);
    const double clubBoost = rows.row(u"club.own"_s)[u"v_training_boost"_s].toNumber() / 100;
    const double equipment = perks::upgradeEffect(rows, u"training_"_s + skill) / 100;
    // Without a coach they learn half as much as with one who is good at half of it.
    return (0.5 + coach) * perks::buildingEffect(rows, u"training"_s) * (1 + clubBoost) * (1 + equipment);
}

void TrainingDay::trainTactic(const QString& name, double points, bool isByCard, Value figures) const
{
    const QString column = u"prop_"_s + name, label = u"trainingprogram_"_s + name;
    Value club = _host.rows.row(u"club.own"_s);
    const int before = club[column].toInt();
    club.set(column, std::min(100.0, before + points));
    _host.gateway.push(u"club"_s, club);
    // The report has room for one tactic only: the first that was trained.
    if (figures[u"tactic_trained"_s].toText().isEmpty()) {
        figures.set(u"tactic_trained"_s, label);
        figures.set(u"v_tactic_trained_start"_s, before);
    } else if (figures[u"tactic_trained"_s].toText() != label) {
        return;
    }
    figures.set(u"v_tactic_trained_end"_s, club[column]);
    figures.set(u"v_tactic_boosted"_s, isByCard);
}

void TrainingDay::trainTalents(const QList<Value>& players, Dice& dice)
{
    const Value needed = _host.rows.row(u"v_config_player"_s)[u"talent_points_per_talent_level"_s];
    for (const Value& player : players) {
        if (player[u"talent_activated"_s].toInt() == 0 || !dice.happens(30))
            continue;
        trainTalent(player, dice.roll(4, 10), needed);
        _trainedTalents.insert(player[u"player_id"_s].toUInt());
    }
}

void TrainingDay::playCards(const Value& plan, const QList<Value>& players, Value figures) const
{
    for (const QString& place : {u"card1"_s, u"card2"_s}) {
        const Value id = plan[place][u"cardId"_s];
        const Value card = id.toInt() > 0 ? _host.rows.byId(u"card"_s, id) : Value();
        if (!card.isRecord())
            continue;
        const QString name = card[u"name"_s].toText();
        // Each kind of card keeps its figure in this column. Here it is what the card adds.
        const int points = card[u"trigger_threshold"_s].toInt();
        if (card[u"subcategory"_s].toText() == u"tactic") {
            trainTactic(name, points, IsByCard, figures);
            continue;
        }
        for (const QString& condition : Conditions) {
            // A "combo" card lifts all of them.
            if (name != u"combo" && name != condition)
                continue;
            lift(players, condition, points);
            figures.set(u"team_%1_boosted"_s.arg(condition), 1);
        }
    }
}

void TrainingDay::hurtSomebody(const QList<Value>& players, Dice& dice, Value figures) const
{
    // On a meadow, and without a physiotherapist, somebody is hurt on every tenth day.
    const double risk = 10 * perks::buildingEffect(_host.rows, u"gras"_s) *
                        (1 - perks::efficiencyOf(_host.rows, u"physiotherapist"_s) / 2);
    if (players.isEmpty() || !dice.happens(risk))
        return;
    Value player = dice.pick(players);
    player.set(u"injury"_s, std::max(player[u"injury"_s].toInt(), dice.roll(2, 9)));
    figures.set(u"injury_player_id"_s, player[u"player_id"_s]);
    figures.set(u"injury_days"_s, player[u"injury"_s]);
}
