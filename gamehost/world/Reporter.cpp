#include "gamehost/world/Reporter.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/News.h"
#include "gamehost/world/Perks.h"
#include "gamehost/world/TransferHistory.h"
#include "gamehost/world/Treasurer.h"

#include <algorithm>

namespace {

constexpr int TopManagerLevel = 30;

// Returns a sum of money for the table below a text of the news.
Value figure(const QString& label, double value)
{
    return Value::record({{u"label"_s, label}, {u"type"_s, u"currency"}, {u"value"_s, value}});
}

// Returns the key of the building's name, as the texts of news take it.
QString buildingText(const Value& building) { return u"##label_%1##"_s.arg(bookedAs(building).info); }

} // namespace

Reporter::Reporter(const Host& host, const News& news)
    : _host(host),
      _news(news),
      _toldLevel(host.rows.row(u"club.own"_s)[u"v_career_level"_s].toInt()),
      _toldTransfers(host.rows.table(u"transfer_history"_s).size())
{}

void Reporter::moveOn()
{
    watchCareer();
    watchFactory();
    watchTransfers();
    watchFriends();
}

void Reporter::tellOfMatch(const Value& match, int side) const
{
    const int goals = match[side == 1 ? u"goals_1"_s : u"goals_2"_s].toInt();
    const int against = match[side == 1 ? u"goals_2"_s : u"goals_1"_s].toInt();
    const int visitors = visitorsOf(match);
    Value locas = Value::record(), figures = Value::list(), rewards = Value::list();
    // Asks for visitors and not for money: who lets them in for nothing still sells them a snack.
    if (side == 1 && visitors > 0) {
        const double room = match[u"max_visitors"_s].toNumber();
        locas.set(u"visitors"_s, visitors);
        locas.set(u"utilization"_s, room > 0 ? std::round(100 * visitors / room) : 0);
        figures.append(figure(u"label_income_tickets"_s, ticketIncome(match)));
        figures.append(figure(u"label_income_foodservice"_s, perks::foodIncome(_host.rows, visitors)));
    }
    const Value arrangement = match[u"host_torvel1on1"_s];
    const bool isOneOnOne = arrangement.isRecord();
    if (isOneOnOne) {
        // The news of a one-on-one show no sums of money.
        locas.set(u"ladder_points"_s, arrangement[u"v_ladder_point_result"_s]);
    } else {
        // The visitors have paid already. But these news always have a button that collects something, so there is a
        // prize for each result.
        constexpr int Victory = 10'000, Draw = 5'000, Defeat = 2'500;
        const int prize = goals > against ? Victory : goals == against ? Draw : Defeat;
        figures.append(figure(u"label_reward"_s, prize));
        rewards.append(Value::record({{u"reward_type"_s, u"money"}, {u"amount"_s, prize}}));
        locas.set(u"fields"_s, figures);
    }
    // Whoever loses a knockout match is out, and reads so. In the groups of the masters he plays on. Only knockout
    // matches have a place in the cup's tree.
    const QString type = match[u"match_type"_s].toText();
    const bool isInTree = match.has(u"host_place"_s);
    const QString defeat = type == u"cup" ? u"lost_cup"_s : type == u"masters" && isInTree ? u"lost_im"_s : u"lost"_s;
    const QString result = goals > against ? u"won"_s : goals < against ? defeat : u"draw"_s;
    _news.tell(newsOf({.name = (isOneOnOne ? u"torvel1on1_"_s : u"match_"_s) + result,
                       .category = isOneOnOne ? u"torvel1on1"_s : u"match"_s,
                       .icon = isOneOnOne ? u"MENU__AB_1ON1"_s : u"MENU__AB_MATCHES"_s,
                       .place = u"games_schedule_match"_s,
                       .label = u"match_caps"_s,
                       // What is not collected yet must not be lost by a tap beside the news.
                       .sticky = rewards.size() > 0 ? UntilDone : 0},
                      locas,
                      Value::record({{u"param"_s, match[u"match_id"_s]},
                                     {u"ent_table"_s, u"match"},
                                     {u"ent"_s, match},
                                     {u"v_rewards"_s, rewards}})));
}

void Reporter::praiseGoal(const Value& match, const QList<Value>& scorers) const
{
    constexpr int Percent = 25, Prize = 20'000;
    // The number is added so that these dice fall differently from others for the same match.
    Dice dice(match[u"match_id"_s].toUInt() + 31);
    if (scorers.isEmpty() || !dice.happens(Percent))
        return;
    const Value reward = Value::record({{u"reward_type"_s, u"money"}, {u"amount"_s, Prize}});
    _news.tell(newsOf(
        {.name = u"event_topgoal"_s, .category = u"match"_s, .icon = u"MENU__AB_GOAL_WALL"_s, .sticky = UntilDone},
        Value::record({{u"player"_s, nameOf(dice.pick(scorers))}}),
        Value::record({{u"v_rewards"_s, Value::list({reward})}})));
}

void Reporter::praiseScorer(const QList<Value>& scorers) const
{
    const Value best = scorers.value(0);
    if (!best.isRecord() || !looselyEqual(best[u"club_id"_s], _host.rows.row(u"club.own"_s)[u"club_id"_s]))
        return;
    const Value reward = Value::record({{u"reward_type"_s, u"stars"}, {u"amount"_s, 2}});
    _news.tell(newsOf(
        {.name = u"event_topscorer"_s, .category = u"match"_s, .icon = u"MENU__AB_GOAL_WALL"_s, .sticky = UntilDone},
        Value::record({{u"player"_s, nameOf(best)}, {u"amount"_s, best[u"goals_league"_s]}}),
        Value::record({{u"v_rewards"_s, Value::list({reward})}})));
}

void Reporter::watchCareer()
{
    const int level = _host.rows.row(u"club.own"_s)[u"v_career_level"_s].toInt();
    // If the manager has begun a new club at a lower level, its levels are told from there.
    _toldLevel = std::min(_toldLevel, level);
    while (_toldLevel < level) {
        ++_toldLevel;
        const Value reward = Value::record({{u"reward_type"_s, u"stars"}, {u"amount"_s, 2}});
        _news.tell(
            newsOf({.name = u"level_up"_s, .category = u"career"_s, .icon = u"MENU__AB_CAREER"_s, .sticky = UntilDone},
                   Value::record({{u"0"_s, _toldLevel}}), Value::record({{u"v_rewards"_s, Value::list({reward})}})));
        if (_toldLevel == TopManagerLevel && mayLeadAnotherClub())
            _news.tell(
                newsOf({.name = u"topmanager_available"_s, .category = u"system"_s, .icon = u"MENU__AB_TOP_MANAGER"_s},
                       Value::record()));
    }
}

// Whether the client offers the manager another club: he has fewer than three, and each has come to TopManagerLevel.
// The own club has just done so when this is called, but its row in "account_club" may still have the old level.
bool Reporter::mayLeadAnotherClub() const
{
    constexpr int MostClubs = 3;
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const QList<Value> clubs =
        _host.rows.matching(u"account_club"_s, Value::record({{u"account_id"_s, _host.manager()[u"account_id"_s]}}));
    return clubs.size() < MostClubs && std::ranges::all_of(clubs, [&](const Value& club) {
               return looselyEqual(club[u"club_id"_s], own) || club[u"v_career_level"_s].toInt() >= TopManagerLevel;
           });
}

void Reporter::tellOfBuilders(const QList<Construction::Works>& done) const
{
    const auto these = [](const Value& buildings) { return Value::record({{u"arena_building_ids"_s, buildings}}); };
    Value repaired = Value::list();
    for (const auto& [building, isRepair, former] : done) {
        const Value kind = _host.rows.byId(u"arena_building"_s, building);
        // Level 0 is an empty plot, except for the pitch.
        const bool isGone = kind[u"level"_s].toInt() == 0 && kind[u"category"_s].toText() != u"gras";
        if (isRepair)
            repaired.append(building);
        else if (isGone)
            tellOfWorks(u"construction_removed"_s,
                        Value::record({{u"building"_s, buildingText(_host.rows.byId(u"arena_building"_s, former))},
                                       {u"reputation"_s, _host.rows.row(u"club.own"_s)[u"reputation"_s]}}));
        else
            tellOfWorks(u"construction_finished"_s, these(Value::list({building})));
    }
    if (repaired.size() > 0)
        tellOfWorks(repaired.size() > 1 ? u"construction_repair_multi"_s : u"construction_repair"_s, these(repaired));
}

void Reporter::tellOfWorks(const QString& name, const Value& locas) const
{
    _news.tell(newsOf({.name = name,
                       .category = u"arena"_s,
                       .icon = u"MENU__AB_STADIUM"_s,
                       .place = u"club_arena"_s,
                       .label = u"stadium_caps"_s},
                      locas));
}

void Reporter::watchFactory()
{
    Value slots = Value::list();
    for (Value job : _host.rows.table(u"mdse_job"_s)) {
        const double end = job[u"start_stamp"_s].toNumber() + job[u"duration_reduced"_s].toNumber();
        // The mark is the end of the production that the news have told of. A plain "told" would not do, since a
        // supervisor begins the same job again.
        if (end > _host.time() || job[u"host_told"_s].toNumber() == end)
            continue;
        job.set(u"host_told"_s, end);
        slots.append(Value::record({{u"product_name"_s, job[u"v_product_name"_s]},
                                    {u"slot"_s, job[u"slot"_s].toInt() + 1},
                                    {u"amount"_s, job[u"amount"_s]}}));
    }
    if (slots.size() > 0)
        _news.tell(newsOf({.name = u"mdse_production_complete"_s,
                           .category = u"merchandise"_s,
                           .icon = u"MENU__AB_MERCHANDISE"_s,
                           .place = u"club_merchandising"_s,
                           .label = u"merchandising_caps"_s},
                          Value::record({{u"slots"_s, slots}})));
}

void Reporter::watchTransfers()
{
    const QList<Value> transfers = _host.rows.table(u"transfer_history"_s);
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    for (const Value& transfer : transfers.mid(_toldTransfers)) {
        const Value player = transfer[u"v_player"_s];
        // Leaves out a footballer who went for no price: his contract has ended, and Contracts tells of that.
        if (!looselyEqual(transfer[u"club_id"_s], own) || player.isNone() || !(transfer[u"price"_s].toNumber() > 0))
            continue;
        if (transfer[u"status"_s].toText() != u"sold") {
            _news.tell(newsOf({.name = u"player_bought"_s,
                               .category = u"transfer"_s,
                               .icon = u"MENU__AB_TRANSFER_MARKET"_s,
                               .place = u"team_player"_s,
                               .label = u"squad_caps"_s},
                              Value::record({{u"player"_s, nameOf(player)}, {u"currency"_s, transfer[u"price"_s]}})));
            continue;
        }
        const Value buyer = _host.rows.byId(u"club"_s, player[u"club_id"_s]);
        _news.tell(newsOf({.name = u"player_sold"_s,
                           .category = u"transfer"_s,
                           .icon = u"MENU__AB_TRANSFER_MARKET"_s,
                           .place = u"team_transfers"_s,
                           .label = u"transfers_caps"_s},
                          Value::record({{u"player"_s, nameOf(player)},
                                         {u"club"_s, buyer[u"name"_s]},
                                         {u"currency"_s, transfer[u"price"_s]}})));
    }
    _toldTransfers = transfers.size();
}

void Reporter::watchFriends()
{
    // Removes the news that ask about a friend's request, once the request is answered. Its row then has another type,
    // or is gone.
    for (const Value& event : _host.rows.table(u"club_user_event"_s)) {
        const Value request = event[u"locas"_s][u"buddylist_id"_s];
        if (!request.isNone() && _host.rows.byId(u"buddylist"_s, request)[u"buddyType"_s].toText() != u"request")
            _news.remove(event);
    }
}
