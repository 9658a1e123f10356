#include "screens/Rarities.h"

#include "game/rules/Navigation.h"
#include "gamehost/GameHost.h"

namespace {

void addQuests(GameHost& host)
{
    // With a name of his own the manager would be through with the step that asks for it.
    host.rows().row(u"account.own"_s).set(u"v_is_default_alias"_s, true);
    // The quests that ask for the manager's address, for a look at the letter sent there, and for his name.
    constexpr int Address = 40, Letter = 39, Name = 41;
    const double now = std::floor(host.time());
    for (const int id : {Letter, Address, Name}) {
        // The host makes the same ids when it begins the quest itself.
        const int nClubQuest = 100 + id, nFirstTask = 100 * id;
        const Value kind = host.rows().matching(u"quest"_s, Value::record({{u"quest_id"_s, id}})).value(0);
        const Value task = Value::record(
            {{u"club_quest_task_id"_s, nFirstTask}, {u"task_id"_s, 0}, {u"passed_stamp"_s, 0}, {u"v_ratio"_s, 0.5}});
        const Value quest = host.rows().add(u"club_quest"_s, Value::record({{u"club_quest_id"_s, nClubQuest},
                                                                            {u"state"_s, u"progress"},
                                                                            {u"active_stamp"_s, now},
                                                                            {u"change_stamp"_s, now},
                                                                            {u"passed_stamp"_s, 0},
                                                                            {u"data_quest"_s, kind},
                                                                            {u"sub_tasks"_s, Value::list({task})}}));
        host.rows().row(u"v_quest_list"_s).set(u"club_quest_%1"_s.arg(nClubQuest), quest);
    }
}

// Adds a scratched ticket that has won the prize with these columns. foreignId is that of the card or footballer in it.
void addPrize(GameHost& host, const Value& columns, const Value& foreignId)
{
    const Value prize = host.rows().matching(u"lottery_booth_prize"_s, columns).value(0);
    host.rows().add(u"lottery_booth_ticket"_s, Value::record({{u"status"_s, u"scratched"},
                                                              {u"type"_s, prize[u"type"_s]},
                                                              {u"foreign_id"_s, foreignId},
                                                              {u"value"_s, prize[u"amount"_s]},
                                                              {u"v_dataLotteryBoothPrize"_s, prize}}));
}

// Adds a cup of three one-on-ones, the first of which was played. Its costs are those of the next one.
void addCup(GameHost& host)
{
    const Value past =
        host.rows()
            .matching(u"match"_s,
                      Value::record({{u"played"_s, 1}, {u"club_1_id"_s, host.rows().row(u"club.own"_s)[u"club_id"_s]}}))
            .value(0);
    const Value round = Value::record({{u"torvel_1on1_id"_s, 9}, {u"status"_s, u"accepted"}, {u"v_match"_s, past}});
    host.rows()
        .row(u"v_torvel1on1"_s)
        .set(u"running_torvel_1on1_chain"_s,
             Value::record({{u"torvel_1on1_chain_id"_s, 4},
                            {u"rounds"_s, 3},
                            {u"current"_s, 1},
                            {u"status"_s, u"running"},
                            {u"type"_s, u"standard"},
                            {u"v_connected_1on1"_s, Value::list({round})},
                            {u"v_costs"_s, host.rows().row(u"v_config_torvel1on1"_s)[u"chainCostsPerRound"_s].at(1)},
                            {u"v_is_deleteable"_s, false},
                            {u"v_is_active"_s, true}}));
}

} // namespace

void addRarities(GameHost& host)
{
    addQuests(host);
    // The card for a footballer on loan, and the footballer whom another prize makes better.
    constexpr int LoanPlayer = 152, Improved = 31015;
    addPrize(host, Value::record({{u"foreign_id"_s, LoanPlayer}}), LoanPlayer);
    addPrize(host, Value::record({{u"host_player"_s, Improved}}), Improved);
    addCup(host);
    // The manager of clubOfTopManager() gets this club, too.
    host.rows().byId(u"club"_s, 7012).set(u"account_id"_s, clubOfTopManager(host)[u"account_id"_s]);
    // The reward of the new day is still to be collected.
    host.rows().row(u"v_config_club"_s).set(u"club_config"_s, Value::record({{u"login_bonus_rewarded"_s, 0}}));
}

Value clubOfTopManager(GameHost& host) { return host.rows().byId(u"club"_s, 7011); }

void visit(const Value& club, const ScreenClass& screen)
{
    constexpr bool ComesBackHere = true;
    Navigation::current().goToOpponent(
        Value::record({{u"nClubId"_s, club[u"club_id"_s]}, {u"nClubDb"_s, club[u"club_db"_s]}}), ComesBackHere, screen);
}
