#include "gamehost/world/Masters.h"

#include "core/config/WireNames.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Standings.h"

#include <QSet>

#include <algorithm>

namespace {

constexpr int GroupSize = 4;
// The states of a club in the masters, as the client numbers them.
constexpr int NotThere = 0;
constexpr int InGroup = 2;
constexpr int OutAfterGroup = 3;
constexpr int InTree = 4;
constexpr int OutOfTree = 5;
constexpr bool Live = true;

} // namespace

Masters::Masters(const Host& host, Leagues& leagues, Matches& matches)
    : _host(host),
      _leagues(leagues),
      _matches(matches),
      _tree(host, matches, u"masters"_s)
{
    _host.gateway.on(u"getData masters"_s, this, &Masters::answer);
}

QList<Value> Masters::liveTable(const Value& match) const
{
    return table(match[u"v_cup_id"_s], match[u"host_group"_s].toInt(), Live);
}

void Masters::goOnAfter(const QList<Value>& ended)
{
    QSet<quint32> events;
    for (const Value& match : ended) {
        if (match[u"match_type"_s].toText() == u"masters" && match.has(u"v_cup_id"_s))
            events.insert(match[u"v_cup_id"_s].toUInt());
    }
    for (const quint32 event : std::as_const(events))
        moveOn(_host.rows.byId(u"im_event"_s, event));
    if (!ended.isEmpty())
        updateStatus();
}

void Masters::beginSeason(double later)
{
    _isNew = false;
    for (Value event : _host.rows.table(u"im_event"_s)) {
        beginCup(_host.rows, event, u"im_event_id"_s, later);
        // A class names its season in two columns.
        event.set(u"seasonu"_s, event[u"season"_s]);
        event.set(u"v_masters_state"_s, 0);
        // All other times move on as well.
        for (const QString& stamp : {u"startstamp"_s, u"endstamp"_s})
            grow(event, stamp, later);
    }
    const Value config = _host.rows.row(u"v_config_masters"_s);
    for (const QString& stamp : {u"first_match"_s, u"last_league_match"_s, u"date_upcoming_im"_s})
        grow(config, stamp, later);
    // Last season's participants and groups go: both are chosen anew.
    for (const QString& table : {u"im_subscription"_s, u"im_league"_s}) {
        for (const Value& row : _host.rows.table(table))
            _host.rows.remove(table, row);
    }
}

void Masters::beginDay()
{
    ensureClubs();
    updateStatus();
}

void Masters::updateStatus() const
{
    Value club = _host.rows.row(u"club.own"_s);
    const int state = stateOf(club[u"club_id"_s]);
    const QString status = state == NotThere                     ? u"no_participation"_s
                           : state == InGroup || state == InTree ? u"participation"_s
                                                                 : u"kicked_out"_s;
    if (club[u"v_im_status"_s].toText() == status)
        return;
    club.set(u"v_im_status"_s, status);
    _host.gateway.push(u"club"_s, club);
}

int Masters::stateOf(const Value& club) const
{
    const Value id = subscription(club)[u"im_event_id"_s];
    const Value event = _host.rows.byId(u"im_event"_s, id);
    if (!event.isRecord())
        return NotThere;
    // The state of a class is 0 while its groups play, and 1 as soon as its tree has been drawn.
    if (event[u"v_masters_state"_s].toInt() == 0)
        return InGroup;
    if (_tree.matchesOf(id, club).isEmpty())
        return OutAfterGroup;
    return _tree.isOut(id, club) ? OutOfTree : InTree;
}

void Masters::ensureClubs()
{
    if (!_host.rows.table(u"im_subscription"_s).isEmpty())
        return;
    // In the host's first season nobody has qualified, so the strongest play.
    QList<Value> clubs = std::exchange(_qualified, {});
    if (clubs.isEmpty())
        clubs = ranked([](const Value&) { return 0; });
    const Value own = _host.rows.row(u"club.own"_s);
    const Value needed = _host.rows.row(u"v_config_masters"_s)[u"career_level_needed"_s];
    if (_isNew || own[u"v_career_level"_s].toInt() < needed.toInt())
        replaceOwnClub(clubs);
    for (const Value& event : _host.rows.table(u"im_event"_s)) {
        const int size = event[u"size"_s].toInt();
        fillGroups(event, clubs.mid(0, size));
        for (int number = 1; number <= event[u"v_groups_cnt"_s].toInt(); ++number)
            drawGroupMatches(event, number);
        clubs = clubs.mid(size);
        // The groups may have ended already: the host's first season is half over when it starts.
        moveOn(event);
    }
}

void Masters::replaceOwnClub(QList<Value>& clubs) const
{
    const Value own = _host.rows.row(u"club.own"_s);
    clubs.removeIf([&](const Value& club) { return looselyEqual(club, own[u"club_id"_s]); });
    // The classes have as many places as the leagues have clubs, so the last one goes to a club outside the leagues.
    const QList<Value> all = _host.rows.table(u"club"_s);
    const auto isFree = [&](const Value& club) {
        return !looselyEqual(club, own) &&
               std::ranges::none_of(clubs, [&](const Value& id) { return looselyEqual(id, club[u"club_id"_s]); });
    };
    clubs.append((*std::ranges::find_if(all, isFree))[u"club_id"_s]);
}

QList<Value> Masters::ranked(const std::function<int(const Value& club)>& classOf)
{
    QList<Value> clubs;
    for (const QString& country : _host.rows.row(u"v_config_game"_s)[u"valid_ccodes"_s].keys())
        clubs += _leagues.clubsOf(country);
    std::ranges::stable_sort(clubs, {}, [&](const Value& club) {
        return std::pair(classOf(club), -_host.rows.byId(u"club"_s, club)[u"strength11"_s].toNumber());
    });
    return clubs;
}

void Masters::qualify()
{
    const Value rules = _host.rows.row(u"v_config_masters"_s);
    // So many clubs of each league qualify for each class.
    const int places = rules[u"award_gold_rank_to"_s].toInt() - rules[u"award_gold_rank_from"_s].toInt() + 1;
    _qualified = ranked([&](const Value& club) { return (_leagues.placeOfClub(club) - 1) / places; });
}

void Masters::fillGroups(const Value& event, const QList<Value>& clubs)
{
    const Value id = event[u"im_event_id"_s];
    const int groups = event[u"v_groups_cnt"_s].toInt();
    for (int index = 0; index < clubs.size(); ++index) {
        const Value club = _host.rows.byId(u"club"_s, clubs[index]);
        const int number = index % groups + 1;
        _host.rows.add(u"im_subscription"_s, Value::record({{u"im_event_id"_s, id},
                                                            {u"club_id"_s, clubs[index]},
                                                            {u"club_db"_s, club[u"club_db"_s]},
                                                            {u"in_round"_s, 1},
                                                            {u"v_club_name"_s, club[u"name"_s]},
                                                            {u"v_group_id"_s, number},
                                                            {u"v_division_id"_s, 0},
                                                            {u"v_im_state"_s, InGroup}}));
        _host.rows.add(u"im_league"_s, Value::record({{u"im_event_id"_s, id},
                                                      {u"club_id"_s, clubs[index]},
                                                      {u"club_db"_s, club[u"club_db"_s]},
                                                      {u"league_group"_s, number},
                                                      {u"pos"_s, index / groups + 1},
                                                      {u"v_club_name"_s, club[u"name"_s]},
                                                      {u"v_inactive"_s, 0}}));
    }
}

void Masters::drawGroupMatches(const Value& event, int number)
{
    constexpr int Opponents = GroupSize - 1;
    const Value id = event[u"im_event_id"_s];
    const QList<Value> members = group(id, number);
    for (int round = 0; round < 2 * Opponents; ++round) {
        // The first club keeps its seat, and the others move on by one in each round. Those who sit opposite play.
        const auto clubOnSeat = [&](int seat) {
            return members[seat == 0 ? 0 : 1 + (seat - 1 + round) % Opponents][u"club_id"_s];
        };
        const bool isReturnMatch = round >= Opponents;
        for (int seat = 0; seat < GroupSize / 2; ++seat) {
            Value home = clubOnSeat(seat);
            Value away = clubOnSeat(GroupSize - 1 - seat);
            if (isReturnMatch)
                std::swap(home, away);
            _matches.add(Value::record({{u"match_type"_s, u"masters"},
                                        {u"v_cup_id"_s, id},
                                        {u"v_round"_s, round + 1},
                                        {u"host_group"_s, number},
                                        {u"layer"_s, 0},
                                        {u"division"_s, 0},
                                        {u"club_1_id"_s, home},
                                        {u"club_2_id"_s, away},
                                        {u"gmt_time"_s, event[u"host_days"_s].at(round)}}));
        }
    }
}

void Masters::moveOn(Value event)
{
    const Value id = event[u"im_event_id"_s];
    const Value config = _host.rows.row(u"v_config_masters"_s);
    // The tree's first round follows those of the groups.
    const int firstOfTree = config[u"prelim_rounds_cnt"_s].toInt() + 1;
    if (_tree.matchesIn(id, firstOfTree).isEmpty()) {
        int unfinished = firstOfTree;
        for (int number = 1; number <= event[u"v_groups_cnt"_s].toInt(); ++number) {
            for (const Value& match : matches(id, number)) {
                if (!match[u"played"_s].toBool())
                    unfinished = std::min(unfinished, match[u"v_round"_s].toInt());
            }
        }
        event.set(u"in_round"_s, unfinished);
        if (unfinished < firstOfTree)
            return;
        event.set(u"v_masters_state"_s, 1);
        drawTree(event, firstOfTree);
    }
    event.set(u"in_round"_s, _tree.drawNext(id, std::max(firstOfTree, event[u"in_round"_s].toInt()),
                                            config[u"total_rounds_cnt"_s].toInt(), event[u"host_days"_s]));
}

void Masters::drawTree(const Value& event, int round)
{
    const Value id = event[u"im_event_id"_s];
    const auto clubInPlace = [&](int group, int place) { return table(id, group)[place - 1][u"club_id"_s]; };
    // The first of a group meets the second of the neighbouring one. Clubs of the same group stand in different halves
    // of the tree, and meet again only in the final.
    const int groups = event[u"v_groups_cnt"_s].toInt();
    QList<Value> clubs;
    for (int group = 1; group <= groups; group += 2)
        clubs += {clubInPlace(group, 1), clubInPlace(group + 1, 2)};
    for (int group = 1; group <= groups; group += 2)
        clubs += {clubInPlace(group + 1, 1), clubInPlace(group, 2)};
    _tree.draw(id, round, clubs, event[u"host_days"_s].at(round - 1));
}

QList<Value> Masters::group(const Value& eventId, int number) const
{
    return _host.rows.matching(u"im_league"_s,
                               Value::record({{u"im_event_id"_s, eventId}, {u"league_group"_s, number}}));
}

QList<Value> Masters::matches(const Value& eventId, int group) const
{
    return _host.rows.matching(
        u"match"_s, Value::record({{u"match_type"_s, u"masters"}, {u"v_cup_id"_s, eventId}, {u"host_group"_s, group}}));
}

QList<Value> Masters::table(const Value& eventId, int group, bool isLive) const
{
    QList<Value> played = matches(eventId, group);
    played.removeIf([&](const Value& match) {
        return !match[u"played"_s].toBool() && !(isLive && match[u"v_is_running"_s].toBool());
    });
    return standings(this->group(eventId, group), played);
}

Value Masters::subscription(const Value& club) const
{
    return _host.rows.matching(u"im_subscription"_s, Value::record({{u"club_id"_s, club}})).value(0);
}

void Masters::answer(const Call& call, Answer& answer)
{
    ensureClubs();
    Value value = Value::record();
    if (call.action == u"getInitial") {
        addOwnClass(value);
        return answer.add(u"result"_s, Value::record({{u"value"_s, value}}));
    }
    const Value event = _host.rows.byId(u"im_event"_s, call.parameters[u"im_event_id"_s]);
    if (!event.isRecord())
        return answer.refuse(u"text_error_general"_s);
    const bool isWholeClass = call.action == u"getForeignClass";
    if (isWholeClass)
        value.set(wire::MASTERS_CLASS, event);
    if (isWholeClass || call.action == u"getAttendeesOfClass")
        addParticipants(value, event);
    if (isWholeClass || call.action == u"getLeagueGroup" || call.action == u"getPrelimMatches")
        addGroup(value, event, std::max(1, call.parameters[u"group_id"_s].toInt()));
    if (isWholeClass || call.action == u"getKOMatchesTree")
        addTree(value, event, call.parameters[u"round"_s].toInt(), call.parameters[u"division"_s].toInt(), {});
    answer.add(u"result"_s, Value::record({{u"value"_s, value}}));
}

void Masters::addOwnClass(Value value) const
{
    constexpr int PresentRound = 0, FirstPage = 1;
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const Value ownPart = subscription(own);
    const Value event = _host.rows.byId(u"im_event"_s, ownPart[u"im_event_id"_s]);
    value.set(u"config"_s, _host.rows.row(u"v_config_masters"_s));
    if (!event.isRecord())
        return value.set(wire::CLUB_STATE, NotThere);
    addOwnState(value);
    value.set(wire::MASTERS_CLASS, event);
    addParticipants(value, event);
    addGroup(value, event, ownPart[u"v_group_id"_s].toInt());
    addTree(value, event, PresentRound, FirstPage, own);
}

void Masters::addOwnState(Value value) const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const Value ownPart = subscription(own);
    const Value event = _host.rows.byId(u"im_event"_s, ownPart[u"im_event_id"_s]);
    const QList<Value> played = _tree.matchesOf(event[u"im_event_id"_s], own);
    value.set(wire::CLUB_CUP, event[u"im_event_id"_s]);
    value.set(wire::CLUB_STATE, stateOf(own));
    value.set(wire::MASTERS_CLUB_GROUP, ownPart[u"v_group_id"_s]);
    const int perPage = _host.rows.row(u"v_config_masters"_s)[u"matches_per_column"_s].toInt();
    value.set(wire::CLUB_DIVISION, played.isEmpty() ? 0 : played.last()[u"host_place"_s].toInt() / perPage + 1);
    value.set(wire::CLUB_ROUND, played.isEmpty() ? event[u"in_round"_s] : played.last()[u"v_round"_s]);
}

void Masters::addParticipants(Value value, const Value& event) const
{
    const Value ofClass = Value::record({{u"im_event_id"_s, event[u"im_event_id"_s]}});
    value.set(u"attendeesOfClass"_s, Value::list(_host.rows.matching(u"im_subscription"_s, ofClass)));
}

void Masters::addGroup(Value value, const Value& event, int number) const
{
    value.set(wire::MASTERS_GROUP, number);
    value.set(wire::MASTERS_GROUP_TABLE, Value::list(table(event[u"im_event_id"_s], number)));
    value.set(wire::MASTERS_GROUP_MATCHES, Value::list(matches(event[u"im_event_id"_s], number)));
}

void Masters::addTree(Value value, const Value& event, int round, int division, const Value& club) const
{
    const Value id = event[u"im_event_id"_s];
    const Value config = _host.rows.row(u"v_config_masters"_s);
    const int first = config[u"prelim_rounds_cnt"_s].toInt() + 1;
    const Value page = _tree.page(id, std::max(first, round > 0 ? round : event[u"in_round"_s].toInt()), division, club,
                                  config[u"matches_per_column"_s].toInt());
    for (const Value::Member& part : page.members())
        value.set(part.first, part.second);
    const QList<Value> last = _tree.matchesIn(id, config[u"total_rounds_cnt"_s].toInt());
    value.set(wire::TREE_FINAL, last.isEmpty() ? Value(nullptr) : last.first());
}
