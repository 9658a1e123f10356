#include "gamehost/world/KickOffs.h"

#include "gamehost/Rows.h"
#include "gamehost/world/LineUps.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Perks.h"
#include "gamehost/world/TopTeams.h"

#include <algorithm>

namespace {

// Returns the share of his strength that a footballer can show: less when he is tired and out of form, more with each
// level of his talent.
double fitnessOf(const Value& player)
{
    // So much of the strength depends on the condition, whose usual value is 75 of 100.
    constexpr double Dependent = 0.15, Usual = 75;
    constexpr double TalentWorth = 0.02;
    double sum = 0;
    for (const QString& condition : {u"prop_form"_s, u"prop_freshness"_s, u"prop_stamina"_s})
        sum += player[condition].toNumber();
    const double talent = 1 + TalentWorth * player[u"talent_level"_s].toInt();
    return (1 - Dependent + Dependent * sum / (3 * Usual)) * talent;
}

// The tables of tactics have a factor for each zone of the pitch. Zones are counted from 1 at the own goal, three in a
// row. Defence is the first row, attack the last.
constexpr int ZonesInRow = 3, FirstOfDefence = 1, FirstOfAttack = 7;

// Returns by which factor a tactic changes the play in a row of zones. What it brings grows with the team's training (0
// to 1), from half of what the table says to one and a half times as much. What it costs does not shrink.
double factorIn(int firstZone, const Value& zones, double training)
{
    if (zones.isNone())
        return 1;
    double sum = 0;
    for (int zone = firstZone; zone < firstZone + ZonesInRow; ++zone)
        sum += zones.at(zone).toNumber() - 1;
    const double gain = sum / ZonesInRow;
    return 1 + (gain > 0 ? gain * (0.5 + training) : gain);
}

} // namespace

void KickOffs::moveOn()
{
    const double now = _host.time();
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    for (const Value& match : _matches.unfinished()) {
        const double time = match[u"gmt_time"_s].toNumber();
        const bool hasBegun = time > 0 && time <= now;
        if (hasBegun && !match.has(WEIGHED) && sideOf(match, own) > 0 && !match[u"v_is_bye"_s].toBool())
            weigh(match);
    }
}

void KickOffs::weigh(Value match)
{
    for (const int side : {1, 2}) {
        const QString number = QString::number(side);
        double strength = match[u"v_strength11_club"_s + number].toNumber(), attack = 1, defence = 1;
        // The clubs of real leagues always play alike: their strength stands in the match.
        if (!TopTeams::isTopTeam(match, side)) {
            const Value lineUp = _lineUps.of(match, match[u"club_%1_id"_s.arg(side)]);
            strength = _lineUps.strength(lineUp, fitnessOf) * moraleFactor(lineUp);
            attack = tacticsFactor(lineUp, Part::Attack);
            defence = tacticsFactor(lineUp, Part::Defence);
            if (!lineUp[placeColumn(substituteOf(side))].toBool())
                match.set(shortBenchColumn(side), true);
        }
        // Only one-on-ones have this column, when their managers have agreed on a handicap.
        if (const Value factor = match[u"v_handicap_factor_"_s + number]; !factor.isNone())
            strength *= factor.toNumber();
        match.set(u"host_attack_"_s + number, strength * attack);
        match.set(u"host_defence_"_s + number, strength * defence);
    }
    // A manager who has lined up his very first team wins the tutorial's match, the only one with LUCK.
    if (match.has(LUCK) && match[u"v_has_individual_formation"_s].toBool())
        letHomeWin(match);
}

void KickOffs::letHomeWin(Value match)
{
    // With another LUCK the same match has another result.
    constexpr int Tries = 100;
    const auto isWon = [&] {
        const Goals goals = resultOf(match);
        return goals.home > goals.away;
    };
    for (int luck = 1; luck < Tries && !isWon(); ++luck)
        match.set(LUCK, luck);
}

double KickOffs::moraleFactor(const Value& lineUp) const
{
    // What the most experienced captain, the best spirit and the best mental coach are worth.
    constexpr double Captain = 0.03, Spirit = 0.05, Coach = 0.02;
    const Value club = _host.rows.byId(u"club"_s, lineUp[u"club_id"_s]);
    const Value captain = _host.rows.byId(u"player"_s, lineUp[u"captain"_s]);
    // Only the own club's staff is known.
    const bool isOwn = looselyEqual(club, _host.rows.row(u"club.own"_s));
    const double calmness = isOwn ? perks::efficiencyOf(_host.rows, u"mental"_s) : 0;
    return 1 + Captain * captain[u"prop_experience"_s].toInt() / 100 + Spirit * club[u"prop_spirit"_s].toInt() / 100 +
           Coach * calmness;
}

double KickOffs::tacticsFactor(const Value& lineUp, Part part) const
{
    // The rows don't tell the training of every club.
    constexpr int UntoldTraining = 50;
    const Value table = _host.rows.row(u"v_match_influence"_s);
    const Value club = _host.rows.byId(u"club"_s, lineUp[u"club_id"_s]);
    // Returns how well the team has trained a tactic, from 0 to 1.
    const auto trained = [&](const QString& tactic) {
        return (club.has(tactic) ? club[tactic].toNumber() : UntoldTraining) / 100;
    };
    const int firstZone = part == Part::Defence ? FirstOfDefence : FirstOfAttack;
    const QString tactic = lineUp[u"tactic"_s].toText(), marking = lineUp[u"marking"_s].toText();
    const double tacticFactor = factorIn(firstZone, table[u"tactic"_s][tactic], trained(tactic));
    const double markingFactor = factorIn(firstZone, table[u"marking"_s][marking], trained(u"prop_man_marking"_s));
    // The effort is set in steps of 25.
    const int effort = std::clamp(lineUp[u"engagement"_s].toInt() / 25, 0, 4);
    const double effortFactor = table[u"engagement"_s].at(effort).toNumber();
    // The offside trap costs more than it brings until the team has half learned it.
    const bool hasTrap = part == Part::Defence && lineUp[u"offside_trap"_s].toBool();
    const double trapFactor = hasTrap ? 0.97 + 0.06 * trained(u"prop_offside_trap"_s) : 1;
    // Only the own club's staff is known.
    const bool isOwn = looselyEqual(club, _host.rows.row(u"club.own"_s));
    const double coachFactor = isOwn ? factorIn(firstZone, table[u"coach"_s], UntoldTraining / 100.0) : 1;
    return tacticFactor * markingFactor * effortFactor * trapFactor * coachFactor;
}
