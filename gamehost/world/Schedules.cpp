#include "gamehost/world/Schedules.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/YouthLeagues.h"

#include <algorithm>
#include <cmath>

namespace {

double timeOf(const Value& match) { return match[u"gmt_time"_s].toNumber(); }

} // namespace

Schedules::Schedules(const Host& host, const Matches& matches, YouthLeagues& youth, const Squads& squads)
    : _host(host),
      _matches(matches),
      _youth(youth),
      _squads(squads)
{
    _host.gateway.on(u"getData matches schedule"_s, this, &Schedules::answerPage);
    _host.gateway.on(u"getData youthReview"_s, this, &Schedules::answerYouthReview);
}

// Answers with a page of matches, the latest first. The first page lies around now or around a given kick-off. Any
// other one goes on where a known page ends, at the "threshold": after that kick-off ("future") or before it.
void Schedules::answerPage(const Call& call, Answer& answer)
{
    constexpr int MatchesPerPage = 14;
    // How many matches of the first page lie before its kick-off.
    constexpr int MatchesBefore = 8;
    const Value club = call.parameters[u"clubId"_s];
    // Matches without a kick-off time stand between those that are over and those that are to come.
    const auto kickOffOf = [now = std::floor(_host.time())](const Value& match) {
        return timeOf(match) > 0 ? timeOf(match) : now;
    };
    QList<Value> season = _matches.of(club) + _youth.matchesOf(club);
    std::ranges::stable_sort(season, {}, kickOffOf);
    const Value types = call.parameters[u"matchType"_s];
    season.removeIf([&](const Value& match) {
        const QList<Value>& all = types.items();
        const bool isWished = std::any_of(
            all.begin(), all.end(), [&](const Value& type) { return looselyEqual(type, match[u"match_type"_s]); });
        return !isWished || !looselyEqual(match[u"season"_s], call.parameters[u"season"_s]);
    });
    // Returns the index of the first match that does not begin before that time.
    const auto firstSince = [&](double time) {
        return std::find_if(season.begin(), season.end(),
                            [&](const Value& match) { return kickOffOf(match) >= time; }) -
               season.begin();
    };
    qsizetype first = 0;
    qsizetype end = 0;
    if (const Value threshold = call.parameters[u"threshold"_s]; threshold.isNone()) {
        const Value stamp = call.parameters[u"matchStamp"_s];
        first = std::max<qsizetype>(0, firstSince(stamp.isNone() ? _host.time() : stamp.toNumber()) - MatchesBefore);
        end = std::min<qsizetype>(season.size(), first + MatchesPerPage);
    } else if (call.parameters[u"future"_s].toBool()) {
        // The match at the threshold is on the known page already.
        first = firstSince(threshold.toNumber() + 1);
        end = std::min<qsizetype>(season.size(), first + MatchesPerPage);
    } else {
        end = firstSince(threshold.toNumber());
        first = std::max<qsizetype>(0, end - MatchesPerPage);
    }
    for (qsizetype index = end - 1; index >= first; --index)
        answer.add(season[index].has(u"youthmatch_id"_s) ? u"youthmatch"_s : u"match"_s, season[index]);
    answer.meta.set(u"countPast"_s, first);
    answer.meta.set(u"countFuture"_s, season.size() - end);
    if (end > first) {
        answer.meta.set(u"lowStamp"_s, kickOffOf(season[first]));
        answer.meta.set(u"highStamp"_s, kickOffOf(season[end - 1]));
    }
}

// Answers with both clubs of a youth match and their line-ups.
void Schedules::answerYouthReview(const Call& call, Answer& answer) const
{
    const Value match = _host.rows.byId(u"youthmatch"_s, call.parameters[u"youthmatchId"_s]);
    for (const QString& column : {u"club_1_id"_s, u"club_2_id"_s}) {
        const Value club = _host.rows.byId(u"club"_s, match[column]);
        if (!club.isRecord())
            continue;
        answer.add(u"club"_s, club);
        answerYouthLineUp(club, answer);
    }
}

// Answers with the line-up of a youth team. The own club's plays as its manager has chosen, any other one in the first
// of the formations.
void Schedules::answerYouthLineUp(const Value& club, Answer& answer) const
{
    constexpr int Starters = 11;
    constexpr double Strength = 2;
    const Value id = club[u"club_id"_s];
    const bool isOwn = looselyEqual(id, _host.rows.row(u"club.own"_s)[u"club_id"_s]);
    const Value type = _host.rows.table(u"youth_formation_type"_s).first();
    Value lineUp = isOwn ? _host.rows.row(u"v_config_youth"_s)[u"youth_formation_preset"_s].copyOfMembers()
                         : Value::record({{u"youth_formation_type_id"_s, type[u"youth_formation_type_id"_s]}});
    lineUp.set(u"youth_formation_base_id"_s, id);
    lineUp.set(u"club_id"_s, id);
    for (int number = 1; number <= Starters; ++number) {
        const QString column = u"player%1_id"_s.arg(number);
        if (isOwn) {
            if (const Value player = _host.rows.byId(u"youthplayer"_s, lineUp[column]); player.isRecord())
                answer.add(u"youthplayer"_s, player);
            continue;
        }
        // Footballers of other clubs' youth have no rows. Made of the club's id and his number, each keeps his own id.
        const quint32 playerId = id.toUInt() * 100 + quint32(number);
        const QString position = type[u"pos%1_slot_type"_s.arg(number)].toText().toLower();
        Value player = _squads.newPlayer(club, position, Strength, number, playerId);
        player.set(u"youthplayer_id"_s, playerId);
        player.set(u"type"_s, position.toUpper());
        lineUp.set(column, playerId);
        answer.add(u"youthplayer"_s, player);
    }
    answer.add(u"youth_formation_base"_s, lineUp);
}
