#include "gamehost/world/Appearances.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/LineUps.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Perks.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/Suspensions.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr bool Yellow = false, Red = true;

// Adds to a number of the footballer, and keeps it within bounds.
void growWithin(Value player, const QString& column, int by, int least, int most)
{
    player.set(column, std::clamp(player[column].toInt() + by, least, most));
}

void countGoal(Value player, const QString& matchType)
{
    for (const QString& period : {u"goals_season"_s, u"goals_career"_s})
        grow(player, period, 1);
    if (matchType == u"league")
        grow(player, u"goals_league"_s, 1);
}

// Changes the form, the freshness and the experience of those who have played for that side. Its fitness coach spares
// them some of the freshness that the match costs.
void changeCondition(const QList<Value>& players, const Value& match, const Value& lineUp, int side, double coaching)
{
    const int lead = leadOf(match, side);
    // A victory lifts the form, a defeat lowers it.
    const int mood = lead > 0 ? 1 : lead < 0 ? -1 : 0;
    Dice dice(match[u"match_id"_s].toUInt() * 2 + side);
    // The effort is set in steps of 25, and 50 is the usual one. Each step above it costs three points of freshness
    // more.
    const int extraTiredness = 3 * (lineUp[u"engagement"_s].toInt() / 25 - 2);
    // A card can spare the team its share, too.
    const double cost = (1 - coaching) * (1 - match[cardColumn(u"freshness"_s, side)].toInt() / 100.0);
    // Form and freshness never fall below 30.
    for (Value player : players) {
        for (const QString& matches : {u"matches_played"_s, u"matches_played_season"_s})
            grow(player, matches, 1);
        player.set(u"form_tendency"_s, mood);
        growWithin(player, u"prop_form"_s, mood * dice.roll(1, 3), 30, 100);
        const int tiredness = std::max(0, dice.roll(4, 9) + extraTiredness);
        growWithin(player, u"prop_freshness"_s, -int(std::round(tiredness * cost)), 30, 100);
        growWithin(player, u"prop_experience"_s, dice.happens(25) ? 1 : 0, 0, 100);
    }
}

} // namespace

void Appearances::count(const Value& match, int absentSide)
{
    if (!counts(match))
        return;
    const QList<Moment> moments = momentsOf(match);
    for (const int side : {1, 2}) {
        if (side != absentSide)
            countSide(match, side, moments);
    }
}

QList<Value> Appearances::scorers(const Value& match, int side) const
{
    const Value lineUp = _lineUps.of(match, match[u"club_%1_id"_s.arg(side)]);
    QList<Value> found;
    for (const Moment& moment : momentsOf(match)) {
        if (moment.side != side || moment.type != u"goal")
            continue;
        // A club with fewer than eleven who can play has empty places.
        const Value player = _host.rows.byId(u"player"_s, lineUp[placeColumn(moment.place)]);
        if (player.isRecord())
            found.append(player);
    }
    return found;
}

bool Appearances::counts(const Value& match) const
{
    const QString type = match[u"match_type"_s].toText();
    // The row of the player's club in the table of its league.
    const Value own = _host.rows.row(u"league.own"_s);
    // Managers who challenge each other risk nothing.
    if (type.startsWith(u"torvel"))
        return false;
    const bool isOfOwnClub = sideOf(match, own[u"club_id"_s]) > 0;
    const bool isOfOwnLeague =
        type == u"league" && match[u"ccode"_s].toText().toUpper() == own[u"ccode"_s].toText().toUpper() &&
        looselyEqual(match[u"layer"_s], own[u"layer"_s]) && looselyEqual(match[u"division"_s], own[u"division"_s]);
    return isOfOwnClub || isOfOwnLeague;
}

void Appearances::countSide(const Value& match, int side, const QList<Moment>& moments)
{
    const Value club = match[u"club_%1_id"_s.arg(side)];
    const QString type = match[u"match_type"_s].toText();
    // Must come before the bans are served: a line-up that is made only now must not have those who were barred.
    const Value lineUp = _lineUps.of(match, club);
    for (const Value& player : _squads.of(club)) {
        if (isBarred(player, type))
            serveBan(player, type);
    }
    QList<Moment> ownMoments = moments;
    ownMoments.removeIf([&](const Moment& moment) { return moment.side != side; });
    const QList<Value> played = countMoments(match, lineUp, ownMoments);
    const bool isOwn = looselyEqual(club, _host.rows.row(u"club.own"_s)[u"club_id"_s]);
    constexpr double BestCoach = 0.5;
    changeCondition(played, match, lineUp, side, isOwn ? BestCoach * perks::efficiencyOf(_host.rows, u"fitness"_s) : 0);
}

QList<Value> Appearances::countMoments(const Value& match, const Value& lineUp, const QList<Moment>& moments) const
{
    const QString type = match[u"match_type"_s].toText();
    const auto playerAt = [&](int place) { return _host.rows.byId(u"player"_s, lineUp[placeColumn(place)]); };
    QList<Value> played;
    for (int place = 1; place <= Starters; ++place)
        played.append(playerAt(place));
    for (const Moment& moment : moments) {
        Value player = playerAt(moment.place);
        if (!player.isRecord())
            continue;
        if (moment.type == u"incoming")
            played.append(player);
        else if (moment.type == u"goal")
            countGoal(player, type);
        else if (moment.type == u"ycard")
            showCard(player, type, Yellow);
        // A second yellow card ("yrcard") counts as a red one.
        else if (moment.type.endsWith(u"rcard"))
            showCard(player, type, Red);
        // An injury takes two to twelve days.
        else if (moment.type == u"injury")
            player.set(u"injury"_s, Dice(match[u"match_id"_s].toUInt()).roll(2, 12));
    }
    played.removeIf([](const Value& player) { return !player.isRecord(); });
    return played;
}
