#include "gamehost/Caller.h"
#include "gamehost/RowAudit.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Purse.h"

#include <gtest/gtest.h>

#include <cmath>
#include <map>
#include <numeric>
#include <set>

namespace {

constexpr int Minute = 60, Hour = 60 * Minute;
// The clubs that Robin challenges.
constexpr int Nordvik = 7002, Montefiore = 7004;

// Robin comes every evening, for three months. From his second season on nobody can beat him, until in the fourth he
// beats nobody any more. In the third he has spent too much. So the host has reason to tell each kind of its news.
class NinetyDaysTest : public testing::Test {
protected:
    NinetyDaysTest()
    {
        // Calls need the clock to go on. It does so slowly, or they would run out of time on a busy machine.
        caller->whileWaiting = [this] { clock.advance(0.1); };
        caller->logIn(u"Robin"_s, u"kickoff"_s);
        for (const QString& table : {u"club_user_event"_s, u"club_user_event_history"_s}) {
            for (const Value& event : rows(table)) {
                _known.insert(event[u"club_user_event_id"_s].toInt());
                const Value kind = event[u"data_user_event"_s];
                examples[kind[u"name"_s].toText()] = kind[u"category"_s].toText();
            }
        }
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
    // Lets time pass until eight o'clock on the next evening.
    void passUntilEvening() { pass((days::startOf(host.time()) + days::Day + 20 * Hour - host.time()) / Minute); }
    // These two send an order, whether or not it is refused: some days there is nothing to do.
    void process(const QString& context, const QString& action, const Value& what)
    {
        caller->call(u"processData"_s, {context, action, what});
    }
    void set(const QString& table, const Value& id, const QString& action, const Value& more = Value::record())
    {
        caller->call(u"setElement"_s, {table, id, action, more});
    }

    void readNews();
    void collect(const Value& event);
    void manage(int day);
    void careForBuildings(int day);
    void trade(int day);
    void playNationsCup();
    void playUntilDrawn();
    void setStrength(double strength);
    void winMastersTree();
    void winYouthLeague();
    void comeFar();
    void beginAnotherClub();
    void compareNumbers();
    void compareFriends();
    void compareTickets(const Value& event);
    void compareNationsCup();
    void compareNationalCups(bool isLastEvening);
    void expectMastersFinals();

    ManualClock clock;
    GameHost host;
    Ref<Caller> caller = make<Caller>(host);
    RowAudit audit{host};
    // The kinds of news of which the host's rows have an example when it starts, each with its category, and those that
    // it has told since.
    std::map<QString, QString> examples;
    std::set<QString> told;

private:
    // The ids of all news that were read.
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
        collect(event);
        // Sticky news stay until the manager has answered.
        if (event[u"data_user_event"_s][u"sticky"_s].toInt() == 0)
            host.rows().remove(u"club_user_event"_s, event);
    }
}

// Takes the rewards that the news name, and compares what has come with them.
void NinetyDaysTest::collect(const Value& event)
{
    const QList<Value> rewards = event[u"v_rewards"_s].values();
    if (rewards.isEmpty())
        return;
    EXPECT_GT(event[u"data_user_event"_s][u"sticky"_s].toInt(), 1) << "a tap beside it would lose the reward";
    std::map<QString, double> promised;
    for (const Value& reward : rewards) {
        promised[reward[u"reward_type"_s].toText()] += reward[u"amount"_s].toNumber();
        // A present is a parcel with several things.
        for (const Value& item : reward[u"entity"_s][u"v_incentive_package_items"_s].values())
            promised[item[u"type"_s].toText()] += item[u"amount"_s].toNumber();
    }
    const Value before = row(u"v_club_resources"_s).copyOfMembers();
    const auto packs = rows(u"v_card_deck_booster"_s).size();
    process(u"userEvents"_s, u"collect"_s,
            Value::record({{u"clubId"_s, own()[u"club_id"_s]},
                           {u"clubDb"_s, own()[u"club_db"_s]},
                           {u"clubUserEventId"_s, event[u"club_user_event_id"_s]}}));
    for (const QString& type : {u"money"_s, u"stars"_s, u"matchpoints"_s})
        EXPECT_EQ(row(u"v_club_resources"_s)[type].toNumber() - before[type].toNumber(), promised[type])
            << qPrintable(event[u"data_user_event"_s][u"name"_s].toText() + u' ' + type);
    EXPECT_GE(rows(u"v_card_deck_booster"_s).size(), packs + promised.contains(u"boosterpack"_s));
}

// Compares what the news of a match tell about its tickets with the match. Only the hosts earn by them.
void NinetyDaysTest::compareTickets(const Value& event)
{
    const Value match = event[u"ent"_s];
    if (event[u"ent_table"_s].toText() != u"match" || match[u"match_type"_s].toText().startsWith(u"torvel"))
        return;
    const bool isGuest = sideOf(match, own()[u"club_id"_s]) == 2;
    const double income = isGuest ? 0 : match[u"visitor_seating"_s].toNumber() * match[u"ticketprice"_s].toNumber();
    double told = 0;
    for (const Value& figure : event[u"locas"_s][u"fields"_s].values()) {
        if (figure[u"label"_s].toText() == u"label_income_tickets")
            told = figure[u"value"_s].toNumber();
    }
    EXPECT_EQ(told, income);
    if (isGuest)
        return;
    EXPECT_LE(match[u"visitor_seating"_s].toInt(), own()[u"arena_seating"_s].toInt());
}

// What Robin does on that evening. The days count from 0.
void NinetyDaysTest::manage(int day)
{
    for (const Value& request : rows(u"buddylist"_s, Value::record({{u"requestType"_s, u"empty"}})))
        set(u"buddylist"_s, request[u"buddylist_id"_s], u"confirm"_s);
    if (rows(u"sponsor_club"_s, Value::record({{u"status"_s, u"contract"}})).isEmpty())
        set(u"sponsor_club"_s, rows(u"sponsor_club"_s).first()[u"sponsor_club_id"_s], u"accept"_s);
    process(u"bank"_s, u"new_investment"_s, Value::record({{u"amount"_s, 50'000}, {u"duration"_s, 2}}));
    careForBuildings(day);
    if (day % 30 == 10)
        set(u"v_shop_premium_offer"_s, 1, u"book"_s);
    trade(day);
    // One of the two clubs accepts the challenge, and the other one refuses.
    process(u"torvel1on1"_s, u"invite"_s,
            Value::record({{u"clubId"_s, day % 2 == 0 ? Nordvik : Montefiore}, {u"paymentType"_s, u"mp"}}));
    if (day % 5 == 0) {
        // Stays long enough to be challenged.
        for (int call = 0; call < 3; ++call)
            pass(4);
    }
}

// Repairs the buildings in the first week of each month, as many a day as the queue takes. Only public transport is built
// further, day after day, and one day the flowers go.
void NinetyDaysTest::careForBuildings(int day)
{
    constexpr int WithoutFlowers = 20, FlowerBed = 451, EmptyPlot = 450;
    for (const Value& plot : rows(u"club_building"_s, Value::record({{u"club_id"_s, own()[u"club_id"_s]}}))) {
        const int nextLevel = plot[u"arena_building_id"_s].toInt() + 1;
        if (plot[u"v_category"_s].toText() == u"pub_transport")
            set(u"club_building"_s, plot[u"club_building_id"_s], day == 0 ? u"arena_repair"_s : u"arena_upgrade"_s,
                Value::record({{u"arena_building_id"_s, nextLevel}}));
        else if (day == WithoutFlowers && plot[u"arena_building_id"_s].toInt() == FlowerBed)
            set(u"club_building"_s, plot[u"club_building_id"_s], u"arena_upgrade"_s,
                Value::record({{u"arena_building_id"_s, EmptyPlot}}));
        else if (day % 30 < 7)
            set(u"club_building"_s, plot[u"club_building_id"_s], u"arena_repair"_s);
    }
}

// Sells a footballer now and then, and takes a talent into the first team. More often Robin bids for whoever is sold
// next, high enough to win, and for another one too low.
void NinetyDaysTest::trade(int day)
{
    if (day % 20 == 5) {
        const Value player = squad().last();
        set(u"player"_s, player[u"player_id"_s], wire::PLAYER_SELL,
            Value::record({{u"price"_s, player[u"v_current_sv"_s]}}));
    }
    if (day % 20 == 15) {
        const Value talent =
            rows(u"youthplayer"_s,
                 Value::record(
                     {{u"recruited"_s, 1}, {u"promoted"_s, 0}, {u"released"_s, 0}, {u"v_is_promoteable"_s, true}}))
                .first();
        set(u"youthplayer"_s, talent[u"youthplayer_id"_s], wire::YOUTHPLAYER_PROMOTE,
            Value::record({{u"youthplayer_id"_s, talent[u"youthplayer_id"_s]}}));
        EXPECT_TRUE(caller->isOk());
    }
    if (day % 10 != 0)
        return;
    const QList<Value> auctions = rows(u"transferplayer"_s, Value::record({{u"finished"_s, false}}));
    const auto next = std::ranges::min_element(
        auctions, {}, [](const Value& auction) { return auction[u"transfer_stamp"_s].toNumber(); });
    if (next != auctions.end())
        set(u"transferplayer"_s, (*next)[u"transferplayer_id"_s], u"agent_bid"_s,
            Value::record({{u"bid"_s, 2 * (*next)[u"mv"_s].toNumber()}}));
    // For another one he offers no more than he must, and is soon outbid.
    const auto wanted =
        std::ranges::max_element(auctions, {}, [](const Value& auction) { return auction[u"counter_bids"_s].toInt(); });
    if (wanted != auctions.end())
        set(u"transferplayer"_s, (*wanted)[u"transferplayer_id"_s], u"agent_bid"_s,
            Value::record({{u"bid"_s, std::floor((*wanted)[u"act_bid"_s].toNumber() * 1.05)}}));
}

// Plays all rounds of the nations' cup in one evening.
void NinetyDaysTest::playNationsCup()
{
    constexpr int Rounds = 3;
    const Value state = row(u"v_torvel1on1"_s);
    // Enough to pay for all rounds.
    Value(row(u"v_club_resources"_s)).set(u"matchpoints"_s, 60);
    const QList<Value> teams = state[u"v_special_cup"_s][u"country_list"_s].items();
    const auto team = std::ranges::find_if(teams, [](const Value& each) { return each[u"is_available"_s].toBool(); });
    if (team != teams.end())
        process(
            u"torvel1on1"_s, u"startChain"_s,
            Value::record({{u"rounds"_s, Rounds},
                           {u"favTeam"_s, (*team)[u"country"_s]},
                           {u"specialMatchScheduleId"_s, (*team)[u"torvel_1on1_special_cup_match_schedule_id"_s]}}));
    const Value chain = state[u"running_torvel_1on1_chain"_s][u"torvel_1on1_chain_id"_s];
    for (int round = 0; round < Rounds; ++round) {
        process(u"torvel1on1"_s, u"invite"_s,
                Value::record({{u"clubId"_s, Nordvik}, {u"paymentType"_s, u"mp"}, {u"torvel1on1ChainId"_s, chain}}));
        // The club's manager accepts, and they play.
        pass(1);
        pass(25);
    }
}

// Challenges a club of about his strength until one of their matches has no winner.
void NinetyDaysTest::playUntilDrawn()
{
    for (int match = 0; match < 30 && !told.contains(u"torvel1on1_draw"_s); ++match) {
        Value(row(u"v_club_resources"_s)).set(u"matchpoints"_s, 60);
        process(u"torvel1on1"_s, u"invite"_s, Value::record({{u"clubId"_s, Nordvik}, {u"paymentType"_s, u"mp"}}));
        pass(1);
        pass(25);
    }
}

void NinetyDaysTest::setStrength(double strength)
{
    for (Value player : squad()) {
        player.set(u"strength"_s, strength);
        for (const Value::Member& slot : player[u"v_slot_strengths"_s].members())
            Value(player[u"v_slot_strengths"_s]).set(slot.first, Value::list({strength, strength, strength}));
    }
}

// Gives his coming matches in the masters' tree a strong team and enough luck: also the best lose now and then.
void NinetyDaysTest::winMastersTree()
{
    const Value coming = Value::record({{u"match_type"_s, u"masters"}, {u"played"_s, 0}});
    for (Value match : rows(u"match"_s, coming)) {
        const int side = sideOf(match, own()[u"club_id"_s]);
        const bool isInTree = match.has(u"host_place"_s);
        if (side == 0 || !isInTree)
            continue;
        for (const QString& strength : {u"host_attack_%1"_s, u"host_defence_%1"_s}) {
            match.set(strength.arg(side), 300);
            match.set(strength.arg(rivalOf(side)), 60);
        }
        const auto isWon = [&] {
            const Goals goals = resultOf(match);
            return endingOf(match) == u"regular" && (side == 1 ? goals.home > goals.away : goals.away > goals.home);
        };
        for (int luck = 1; !isWon(); ++luck)
            match.set(LUCK, luck);
    }
}

// Turns the youth's matches of this season into victories.
void NinetyDaysTest::winYouthLeague()
{
    // The host plays those that are over only when somebody asks for the youth.
    caller->call(u"getData"_s, {u"youthPlayers"_s, Value::record({{u"filter"_s, u"suggestedWithConfig"}})});
    for (Value match : rows(u"youthmatch"_s, Value::record({{u"played"_s, 1}}))) {
        if (const int side = sideOf(match, own()[u"club_id"_s]); side > 0)
            match.set(u"v_live_goals"_s, side == 1 ? Value::list({9, 0}) : Value::list({0, 9}));
    }
}

// The next victory brings him the level at which he may lead another club.
void NinetyDaysTest::comeFar()
{
    constexpr int Level = 30;
    Value club = own();
    club.set(u"v_career_level"_s, Level - 1);
    club.set(u"v_career_points_needed"_s, 1);
    Value(row(u"account_club.second"_s)).set(u"v_career_level"_s, Level);
}

// Lets somebody else begin a club. Some news are only for those who have just begun, and have not named their club yet.
void NinetyDaysTest::beginAnotherClub()
{
    const auto newcomer = make<Caller>(host);
    newcomer->whileWaiting = caller->whileWaiting;
    newcomer->beginClub();
    // The host's rows are now those of the new club. Its manager takes its rewards, and its news are counted anew.
    caller = newcomer;
    _known.clear();
    pass(24 * 60);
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
    compareFriends();
    // The client's bar shows how much of the level is done: the points so far, beside those that are still missing.
    EXPECT_GT(own()[u"v_career_points_needed"_s].toInt(), 0);
    EXPECT_GE(own()[u"v_career_points_current"_s].toInt(), 0);
    const QList<Value> achievements = rows(u"club_achievement"_s);
    EXPECT_EQ(passed(), std::ranges::count_if(achievements, [](const Value& achievement) {
                  return achievement[u"state"_s].toText() != u"active" && !achievement[u"v_is_child"_s].toBool();
              }));
}

// Compares what invited friends have brought with how far they have come.
void NinetyDaysTest::compareFriends()
{
    // The career levels at which a friend brings a pack of cards, and a place in the squad with another pack.
    constexpr int PackLevel = 17, PlaceLevel = 25;
    const Value sum = rows(u"friend_invitation_highscore"_s).first();
    int places = 0, packs = 0, stars = 0;
    for (const Value& invitation :
         rows(u"friend_invitation"_s, Value::record({{u"invitation_state"_s, u"accepted"}}))) {
        const int level = invitation[u"v_career_level"_s].toInt();
        const Value account = invitation[u"friend_account_id"_s];
        EXPECT_EQ(rows(u"club"_s, Value::record({{u"account_id"_s, account}})).first()[u"v_career_level"_s].toInt(),
                  level);
        EXPECT_EQ(invitation[u"earned_sq_spots"_s].toBool(), level >= PlaceLevel);
        EXPECT_EQ(invitation[u"gained_promopack"_s].toBool(), level >= PackLevel);
        places += invitation[u"earned_sq_spots"_s].toBool();
        packs += invitation[u"gained_promopack"_s].toBool();
        stars += invitation[u"bought_stars"_s].toInt();
    }
    EXPECT_EQ(sum[u"earned_sq_spots"_s].toInt(), places);
    EXPECT_EQ(sum[u"v_friend_packs_earned"_s].toInt(), places);
    EXPECT_EQ(sum[u"gained_promopacks"_s].toInt(), packs);
    EXPECT_EQ(sum[u"gained_stars"_s].toInt(), stars);
}

// A match of the nations' cup has its result two hours after the kick-off.
void NinetyDaysTest::compareNationsCup()
{
    for (const Value& round : row(u"v_torvel1on1"_s)[u"v_special_cup"_s][u"schedule"_s].items()) {
        for (const Value& match : round[u"matches"_s].items())
            EXPECT_EQ(!match[u"team1_goals"_s].isNone(), match[u"start_stamp"_s].toNumber() + 2 * Hour <= host.time());
    }
}

// A national cup runs until its final, which is played before the season ends.
void NinetyDaysTest::compareNationalCups(bool isLastEvening)
{
    // The states of a cup, and the lowest layer of which clubs play in the main one.
    constexpr int Won = 1, Running = 2, LowestLayer = 6;
    for (const Value& cup :
         rows(u"national_cup"_s, Value::record({{u"ccode"_s, own()[u"club_db"_s]}, {u"max_layer"_s, LowestLayer}}))) {
        const QList<Value> finals = rows(u"match"_s, Value::record({{u"match_type"_s, u"cup"},
                                                                    {u"v_cup_id"_s, cup[u"national_cup_id"_s]},
                                                                    {u"v_round"_s, cup[u"v_max_rounds"_s]},
                                                                    {u"played"_s, 1}}));
        EXPECT_EQ(cup[u"v_cup_state"_s].toInt(), finals.isEmpty() ? Running : Won);
        EXPECT_TRUE(!isLastEvening || !finals.isEmpty()) << "has a winner";
    }
}

// By the end of a season each class of the masters has played its final.
void NinetyDaysTest::expectMastersFinals()
{
    const Value rounds = row(u"v_config_masters"_s)[u"total_rounds_cnt"_s];
    for (const Value& event : rows(u"im_event"_s)) {
        const QList<Value> finals = rows(u"match"_s, Value::record({{u"match_type"_s, u"masters"},
                                                                    {u"v_cup_id"_s, event[u"im_event_id"_s]},
                                                                    {u"v_round"_s, rounds},
                                                                    {u"played"_s, 1}}));
        EXPECT_EQ(finals.size(), 1);
    }
}

TEST_F(NinetyDaysTest, TheHostStaysAlive)
{
    // The days, counted from 0, on which something changes. The first season still has 17 days, and each later one 28.
    constexpr int StrongFrom = 17, WeakFrom = 86, SpentAll = 58, FarFrom = 70, Lucky = 80;
    const int level = own()[u"v_career_level"_s].toInt(), achievements = passed();
    const auto packs = rows(u"v_card_deck_booster"_s).size();
    for (int day = 0; day < 90; ++day) {
        SCOPED_TRACE(day);
        // In the first season he is no better than others, so that he has the silver masters to win in the second.
        setStrength(day < StrongFrom ? 5 : day < WeakFrom ? 30 : 1);
        if (day >= StrongFrom && day < FarFrom)
            winMastersTree();
        if (day == StrongFrom - 1)
            playUntilDrawn();
        if (day >= StrongFrom && day < SpentAll && !told.contains(u"nations_cup_bonus"_s))
            playNationsCup();
        // With so many tickets he wins the raffle.
        if (day == Lucky)
            row(u"v_tombola_ticket_amount"_s).set(u"amount"_s, 1'000'000);
        manage(day);
        if (day == SpentAll)
            // The club pays twice what it has, and is in debt.
            Purse({host.gateway(), host.rows(), [this] { return host.time(); }}).book(-2 * money(), {u"misc"_s});
        if (day == FarFrom)
            comeFar();
        passUntilEvening();
        const Value game = row(u"v_config_game"_s);
        const double seasonEnd = game[u"season_start"_s].toNumber() + game[u"season_days"_s].toInt() * days::Day;
        const bool isLastEvening = seasonEnd - host.time() < days::Day;
        compareNationsCup();
        compareNationalCups(isLastEvening);
        if (isLastEvening)
            expectMastersFinals();
        compareNumbers();
        audit.compare();
        if (isLastEvening)
            winYouthLeague();
    }
    EXPECT_GT(own()[u"v_career_level"_s].toInt(), level);
    EXPECT_GT(passed(), achievements);
    EXPECT_GT(rows(u"v_card_deck_booster"_s).size(), packs);
    beginAnotherClub();
    // Of the shop's offers and the notices of the game's makers there are examples only.
    const auto isAdvertisement = [](const QString& kind, const QString& category) {
        return (category == u"shop" && kind != u"stuff_bought_arrived") ||
               (category == u"system" && kind != u"topmanager_available");
    };
    for (const auto& [kind, category] : examples)
        EXPECT_TRUE(told.contains(kind) || isAdvertisement(kind, category)) << qPrintable(kind + u" was never told"_s);
    for (const QString& kind : told)
        EXPECT_TRUE(examples.contains(kind)) << qPrintable(kind + u" has no example in the rows"_s);
}
