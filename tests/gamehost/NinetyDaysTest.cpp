#include "gamehost/Caller.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Purse.h"

#include <gtest/gtest.h>

#include <numeric>
#include <set>

namespace {

constexpr int Minute = 60;

// Robin comes every evening, for three months. In his second season nobody can beat him, in the fourth he has spent too
// much.
class NinetyDaysTest : public testing::Test {
protected:
    NinetyDaysTest()
    {
        // So slowly that no call takes too long on a busy machine.
        caller->turn = [this] { clock.advance(0.1); };
        caller->logIn(u"Robin"_s, u"kickoff"_s);
        for (const Value& event : rows(u"club_user_event"_s))
            _known.insert(event[u"club_user_event_id"_s].toInt());
    }

    QList<Value> rows(const QString& table, const Value& columns = Value::record())
    {
        return host.rows().matching(table, columns);
    }
    Value row(const QString& name) { return host.rows().row(name); }
    Value own() { return row(u"club.own"_s); }
    QList<Value> squad() { return rows(u"player"_s, Value::record({{u"club_id"_s, own()[u"club_id"_s]}})); }
    double money() { return row(u"v_club_resources"_s)[u"money"_s].toNumber(); }
    int passed() { return row(u"v_achievement_summary"_s)[u"total_finished"_s].toInt(); }

    void pass(double minutes)
    {
        clock.advance(minutes * Minute * 1000);
        host.world().moveOn();
        readNews();
    }
    // Sends an order, whether or not it is refused: some days there is nothing to do.
    void process(const QString& context, const QString& action, const Value& what)
    {
        caller->call(u"processData"_s, {context, action, what});
    }
    void set(const QString& table, const Value& id, const QString& action, const Value& more = Value::record())
    {
        caller->call(u"setElement"_s, {table, id, action, more});
    }

    void readNews();
    void manage(int day);
    void playNationsCup();
    void beUnbeatable();
    void comeFar();
    void compareNumbers();
    void compareTickets(const Value& event);
    void lookAtCups(bool isLastEvening);

    ManualClock clock;
    GameHost host;
    Ref<Caller> caller = make<Caller>(host);
    std::set<QString> told;

private:
    std::set<int> _known;
};

} // namespace

void NinetyDaysTest::readNews()
{
    for (const Value& event : rows(u"club_user_event"_s)) {
        if (!_known.insert(event[u"club_user_event_id"_s].toInt()).second)
            continue;
        told.insert(event[u"data_user_event"_s][u"name"_s].toText());
        compareTickets(event);
        // Sticky news stay until the manager has answered.
        if (event[u"data_user_event"_s][u"sticky"_s].toInt() == 0)
            host.rows().remove(u"club_user_event"_s, event);
    }
}

void NinetyDaysTest::compareTickets(const Value& event)
{
    const Value match = event[u"ent"_s], fields = event[u"locas"_s][u"fields"_s];
    if (event[u"ent_table"_s].toText() != u"match" || match[u"match_type"_s].toText().startsWith(u"torvel"))
        return;
    if (sideOf(match, own()[u"club_id"_s]) == 2) {
        EXPECT_TRUE(fields.isNone()) << "gate money of another club";
        return;
    }
    EXPECT_EQ(fields.at(0)[u"value"_s].toNumber(),
              match[u"visitor_seating"_s].toNumber() * match[u"ticketprice"_s].toNumber());
    EXPECT_LE(match[u"visitor_seating"_s].toInt(), own()[u"arena_seating"_s].toInt());
}

void NinetyDaysTest::manage(int day)
{
    for (const Value& request : rows(u"buddylist"_s, Value::record({{u"requestType"_s, u"empty"}})))
        set(u"buddylist"_s, request[u"buddylist_id"_s], u"confirm"_s);
    if (rows(u"sponsor_club"_s, Value::record({{u"status"_s, u"contract"}})).isEmpty())
        set(u"sponsor_club"_s, rows(u"sponsor_club"_s).first()[u"sponsor_club_id"_s], u"accept"_s);
    process(u"bank"_s, u"new_investment"_s, Value::record({{u"amount"_s, 50'000}, {u"duration"_s, 2}}));
    for (const Value& plot : rows(u"club_building"_s, Value::record({{u"club_id"_s, own()[u"club_id"_s]}}))) {
        if (plot[u"v_category"_s].toText() == u"pub_transport")
            set(u"club_building"_s, plot[u"club_building_id"_s], day == 0 ? u"arena_repair"_s : u"arena_upgrade"_s,
                Value::record({{u"arena_building_id"_s, plot[u"arena_building_id"_s].toInt() + 1}}));
        else if (day % 30 == 1)
            set(u"club_building"_s, plot[u"club_building_id"_s], u"arena_repair"_s);
    }
    if (day % 30 == 10)
        set(u"v_shop_premium_offer"_s, 1, u"book"_s);
    if (day % 20 == 5) {
        const Value player = squad().last();
        set(u"player"_s, player[u"player_id"_s], wire::PLAYER_SELL,
            Value::record({{u"price"_s, player[u"v_current_sv"_s]}}));
    }
    QList<Value> auctions = rows(u"transferplayer"_s, Value::record({{u"finished"_s, false}}));
    const auto next = std::ranges::min_element(
        auctions, {}, [](const Value& auction) { return auction[u"transfer_stamp"_s].toNumber(); });
    if (day % 10 == 0)
        set(u"transferplayer"_s, (*next)[u"transferplayer_id"_s], u"agent_bid"_s,
            Value::record({{u"bid"_s, 2 * (*next)[u"mv"_s].toNumber()}}));
    // One of the two clubs accepts the challenge, and the other one refuses.
    process(u"torvel1on1"_s, u"invite"_s,
            Value::record({{u"clubId"_s, day % 2 == 0 ? 7002 : 7004}, {u"paymentType"_s, u"mp"}}));
    // Stays long enough to be challenged.
    for (int call = 0; call < 3 && day % 5 == 0; ++call)
        pass(4);
}

// Plays all rounds of the nations' cup in one evening.
void NinetyDaysTest::playNationsCup()
{
    constexpr int Rounds = 3;
    const Value state = row(u"v_torvel1on1"_s);
    Value(row(u"v_club_resources"_s)).set(u"matchpoints"_s, 60);
    for (const Value& team : state[u"v_special_cup"_s][u"country_list"_s].items()) {
        if (!team[u"is_available"_s].toBool())
            continue;
        process(u"torvel1on1"_s, u"startChain"_s,
                Value::record({{u"rounds"_s, Rounds},
                               {u"favTeam"_s, team[u"country"_s]},
                               {u"specialMatchScheduleId"_s, team[u"torvel_1on1_special_cup_match_schedule_id"_s]}}));
        break;
    }
    const Value chain = state[u"running_torvel_1on1_chain"_s][u"torvel_1on1_chain_id"_s];
    for (int round = 0; round < Rounds; ++round) {
        process(u"torvel1on1"_s, u"invite"_s,
                Value::record({{u"clubId"_s, 7002}, {u"paymentType"_s, u"mp"}, {u"torvel1on1ChainId"_s, chain}}));
        // She accepts, and they play.
        pass(1);
        pass(25);
    }
}

void NinetyDaysTest::beUnbeatable()
{
    for (Value player : squad()) {
        player.set(u"strength"_s, 30);
        for (const Value::Member& slot : player[u"v_slot_strengths"_s].members())
            Value(player[u"v_slot_strengths"_s]).set(slot.first, Value::list({30, 30, 30}));
    }
}

// The next victory brings him the level at which he may lead another club.
void NinetyDaysTest::comeFar()
{
    constexpr int Level = 30;
    Value club = own();
    club.set(u"v_career_level"_s, Level - 1);
    club.set(u"v_career_points_current"_s, club[u"v_career_points_needed"_s].toInt() - 1);
    Value(row(u"account_club.second"_s)).set(u"v_career_level"_s, Level);
}

void NinetyDaysTest::compareNumbers()
{
    EXPECT_EQ(own()[u"money"_s].toNumber(), money());
    for (const QString& sheet : {u"income_daily"_s, u"income"_s, u"v_income_season"_s})
        EXPECT_EQ(rows(sheet).last()[u"balance_closing"_s].toNumber(), money()) << qPrintable(sheet);
    QList<double> strengths;
    for (const Value& player : squad()) {
        strengths.append(player[u"strength"_s].toNumber());
        EXPECT_GE(player[u"matches_played"_s].toInt(), player[u"matches_played_season"_s].toInt());
        EXPECT_EQ(rows(u"player"_s, Value::record({{u"player_id"_s, player[u"player_id"_s]}})).size(), 1);
    }
    std::ranges::sort(strengths, std::greater());
    EXPECT_EQ(own()[u"strength11"_s].toNumber(),
              std::round(std::accumulate(strengths.begin(), strengths.begin() + 11, 0.0)));
    EXPECT_EQ(row(u"league.own"_s)[u"season"_s].toInt(), row(u"v_config_game"_s)[u"season_current"_s].toInt());
    const QList<Value> achievements = rows(u"club_achievement"_s);
    EXPECT_EQ(passed(), std::ranges::count_if(achievements, [](const Value& achievement) {
                  return achievement[u"state"_s].toText() != u"active";
              }));
}

void NinetyDaysTest::lookAtCups(bool isLastEvening)
{
    constexpr int Length = 2 * 60 * Minute;
    for (const Value& round : row(u"v_torvel1on1"_s)[u"v_special_cup"_s][u"schedule"_s].items()) {
        for (const Value& match : round[u"matches"_s].items())
            EXPECT_EQ(!match[u"team1_goals"_s].isNone(), match[u"start_stamp"_s].toNumber() + Length <= host.time());
    }
    if (!isLastEvening)
        return;
    for (const Value& cup :
         rows(u"national_cup"_s, Value::record({{u"ccode"_s, own()[u"club_db"_s]}, {u"max_layer"_s, 6}})))
        EXPECT_EQ(cup[u"v_cup_state"_s].toInt(), 1) << "has a winner";
    const Value rounds = row(u"v_config_masters"_s)[u"total_rounds_cnt"_s];
    for (const Value& event : rows(u"im_event"_s))
        EXPECT_EQ(rows(u"match"_s, Value::record({{u"match_type"_s, u"masters"},
                                                  {u"v_cup_id"_s, event[u"im_event_id"_s]},
                                                  {u"v_round"_s, rounds},
                                                  {u"played"_s, 1}}))
                      .size(),
                  1)
            << "a final";
}

TEST_F(NinetyDaysTest, TheHostStaysAlive)
{
    constexpr int UnbeatableFrom = 17, UnbeatableTo = 45, SpentAll = 58, FarFrom = 70;
    const int level = own()[u"v_career_level"_s].toInt(), achievements = passed();
    const auto packs = rows(u"v_card_deck_booster"_s).size();
    for (int day = 0; day < 90; ++day) {
        SCOPED_TRACE(day);
        if (day >= UnbeatableFrom && day < UnbeatableTo) {
            beUnbeatable();
            if (day % 4 == 0)
                playNationsCup();
        }
        manage(day);
        if (day == SpentAll)
            Purse({host.gateway(), host.rows(), [this] { return host.time(); }}).collect(-2 * money(), {u"misc"_s});
        if (day == FarFrom)
            comeFar();
        // The next evening.
        pass((days::startOf(host.time()) + days::Day + 20 * 60 * Minute - host.time()) / Minute);
        const Value game = row(u"v_config_game"_s);
        const double seasonEnd = game[u"season_start"_s].toNumber() + game[u"season_days"_s].toInt() * days::Day;
        lookAtCups(seasonEnd - host.time() < days::Day);
        compareNumbers();
    }
    for (const QString& kind : {u"1on1_accepted"_s,
                                u"1on1_challenged"_s,
                                u"1on1_extra_win"_s,
                                u"1on1_rejected"_s,
                                u"achievement_passed"_s,
                                u"bank_investment"_s,
                                u"bankrupt_started"_s,
                                u"card_won"_s,
                                u"construction_finished"_s,
                                u"construction_repair"_s,
                                u"construction_repair_multi"_s,
                                u"contract_ending"_s,
                                u"contract_over"_s,
                                u"cup_eliminated"_s,
                                u"event_offer_talentpack"_s,
                                u"event_topgoal"_s,
                                u"event_topscorer"_s,
                                u"friend_request"_s,
                                u"kq_vomo_teaser1"_s,
                                u"league_champion"_s,
                                u"level_up"_s,
                                u"match_draw"_s,
                                u"match_lost"_s,
                                u"match_lost_cup"_s,
                                u"match_won"_s,
                                u"mdse_production_complete"_s,
                                u"nations_cup_bonus"_s,
                                u"offer_general"_s,
                                u"player_bought"_s,
                                u"player_fit"_s,
                                u"player_sold"_s,
                                u"season_over"_s,
                                u"sponsor_ending"_s,
                                u"sponsor_over"_s,
                                u"stars_discount"_s,
                                u"stuff_bought_arrived"_s,
                                u"taf_event_rewarded17"_s,
                                u"taf_event_rewarded2"_s,
                                u"taf_event_rewarded25"_s,
                                u"topmanager_available"_s,
                                u"torvel1on1_won"_s,
                                u"training_report"_s,
                                u"trophy_won_1on1cup"_s,
                                u"trophy_won_cup"_s})
        EXPECT_TRUE(told.contains(kind)) << qPrintable(kind);
    EXPECT_GT(own()[u"v_career_level"_s].toInt(), level);
    EXPECT_GT(passed(), achievements);
    EXPECT_GT(rows(u"v_card_deck_booster"_s).size(), packs);
}
