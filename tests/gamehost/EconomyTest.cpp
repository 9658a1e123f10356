#include "gamehost/TwoWeeks.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/World.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

const Value RUNNING = Value::record({{u"finished"_s, false}});

// Somebody of the squad who came by an auction. His row still has what that started with.
bool isBought(const Value& player) { return player.has(u"startprice"_s); }

// Bids as much as the footballers are worth for all who are for sale.
void bidForAll(Club& club)
{
    for (const Value& auction : club.rows(u"transferplayer"_s, RUNNING))
        club.set(u"transferplayer"_s, auction[u"transferplayer_id"_s], u"agent_bid"_s,
                 Value::record({{u"bid"_s, auction[u"mv"_s]}}));
}

bool sell(Club& club, const Value& player)
{
    return club.set(u"player"_s, player[u"player_id"_s], u"sell"_s,
                    Value::record({{u"price"_s, player[u"v_current_sv"_s]}}));
}

// What a manager does on a day; they count from 0.
using Manager = std::function<void(Club&, int day)>;

void acceptSponsor(Club& club)
{
    if (club.rows(u"sponsor_club"_s, Value::record({{u"status"_s, u"contract"}})).isEmpty())
        club.set(u"sponsor_club"_s, club.rows(u"sponsor_club"_s).first()[u"sponsor_club_id"_s], u"accept"_s);
}

// Bids for all whom he can pay, and sells them again as soon as they bring their full value.
void trade(Club& club, int)
{
    acceptSponsor(club);
    bidForAll(club);
    for (const Value& player : club.squad()) {
        if (isBought(player) && player[u"v_sv_reduced_days"_s].toInt() == 0)
            sell(club, player);
    }
}

// Has built what lets more spectators come and spend more, and repairs it.
void enlarge(Club& club, int day)
{
    acceptSponsor(club);
    if (day == 0) {
        club.buyUpgrade(u"anfield_stadium"_s);
        club.buyUpgrade(u"currywurst"_s);
    }
    for (const QString& category :
         {u"parking"_s, u"fair"_s, u"pub_transport"_s, u"foodservice"_s, u"w_platform"_s, u"s_platform"_s}) {
        const Value plot = club.plotOf(category);
        const Value next = club.rows(u"arena_building"_s, Value::record({{u"category"_s, category},
                                                                         {u"level"_s, plot[u"level"_s].toInt() + 1},
                                                                         {u"price_stars"_s, 0}}))
                               .value(0);
        if (plot[u"condition"_s].toInt() < 80)
            club.set(u"club_building"_s, plot[u"club_building_id"_s], u"arena_repair"_s);
        else if (next.isRecord())
            club.set(u"club_building"_s, plot[u"club_building_id"_s], u"arena_upgrade"_s,
                     Value::record({{u"arena_building_id"_s, next[u"arena_building_id"_s]}}));
    }
}

// Returns the money that the club has after two seasons under that manager, and what its squad would bring.
double wealthUnder(const Manager& manage)
{
    Club club;
    // He begins with as much as everybody else.
    club.resources().set(u"money"_s, club.row()[u"money"_s]);
    club.resources().set(u"stars"_s, 120);
    for (int day = 0; day < 56; ++day) {
        manage(club, day);
        club.pass(1);
    }
    double wealth = club.resources()[u"money"_s].toNumber();
    for (const Value& player : club.squad())
        wealth += player[u"v_current_sv"_s].toNumber();
    return wealth;
}

} // namespace

TEST(EconomyTest, WhoBuysSensiblyDoesBest)
{
    const double idle = wealthUnder([](Club& club, int) { acceptSponsor(club); });
    const double trader = wealthUnder(trade), builder = wealthUnder(enlarge);
    EXPECT_GT(builder, std::max(idle, trader));
    EXPECT_LE(trader, idle);
}

TEST(EconomyTest, WhoIsSoldAsSoonAsHeIsBoughtBringsNoProfit)
{
    Club club;
    for (int hour = 0; hour < 48 && std::ranges::none_of(club.squad(), isBought); ++hour) {
        bidForAll(club);
        club.pass(1.0 / 24);
    }
    const QList<Value> squad = club.squad();
    ASSERT_TRUE(std::ranges::any_of(squad, isBought));
    for (const Value& player : squad) {
        if (!isBought(player))
            continue;
        const double money = club.resources()[u"money"_s].toNumber();
        ASSERT_TRUE(sell(club, player));
        EXPECT_LE(club.resources()[u"money"_s].toNumber() - money, player[u"act_bid"_s].toNumber());
    }
}

// A game host writes to nobody, so any address will do.
TEST(EconomyTest, FriendsWhoAreMadeUpBringNextToNothing)
{
    constexpr int Invited = 40, Days = 30, NextToNothing = 10;
    Club club;
    const Value score = club.rows(u"friend_invitation_highscore"_s).first();
    const int before = score[u"gained_stars"_s].toInt();
    for (int number = 0; number < Invited; ++number)
        EXPECT_TRUE(club.set(
            u"friend_invitation"_s, 0, wire::INVITE_BY_EMAIL,
            Value::record({{u"friend_name"_s, u""}, {u"friend_email_address"_s, u"%1@example.org"_s.arg(number)}})));
    club.pass(Days);
    EXPECT_GT(score[u"gained_stars"_s].toInt(), before) << "some do come";
    EXPECT_LT(score[u"gained_stars"_s].toInt() - before, NextToNothing);
}

TEST(EconomyTest, ScratchCardsCostMoreStarsThanTheyBring)
{
    Club club;
    const double before = club.resources()[u"stars"_s].toNumber();
    for (int package = 0; package < 100; ++package)
        club.process(u"buyLotteryBoothTicket"_s, u""_s, Value::record({{u"amount"_s, 5}}));
    for (const Value& card : club.rows(u"lottery_booth_ticket"_s)) {
        for (const QString& action : {u"scratch"_s, u"redeem"_s})
            club.set(u"lottery_booth_ticket"_s, card[u"lottery_booth_ticket_id"_s], action);
    }
    EXPECT_LT(club.resources()[u"stars"_s].toNumber(), before);
}

// Whoever gets money back for a building when he exchanges it for the luxury model can't do so again and again, though the
// old one is built anew for nothing.
TEST(EconomyTest, ABuildingIsPaidBackOnce)
{
    Club club;
    const Value plot = club.plotOf(u"parking"_s);
    const auto exchange = [&] {
        const Value luxury = club.rows(u"arena_building"_s, Value::record({{u"name"_s, u"parking_4_stars"}})).first();
        return club.set(u"club_building"_s, plot[u"club_building_id"_s], u"luxury_swap"_s,
                        Value::record({{u"arena_building_id"_s, luxury[u"arena_building_id"_s]}}));
    };
    club.build(u"parking_4"_s);
    ASSERT_TRUE(exchange());
    club.build(u"parking_4"_s);
    const double money = club.resources()[u"money"_s].toNumber();
    EXPECT_FALSE(exchange());
    EXPECT_EQ(club.resources()[u"money"_s].toNumber(), money);
}

// Even with the best finance director an investment brings less than a loan costs in the same time, and the terms follow
// whoever has his job.
TEST(EconomyTest, NobodyLivesOffBorrowedMoney)
{
    constexpr int LoanWeeks = 8;
    Club club;
    const Value terms = club.host.rows().row(u"v_config_bank"_s);
    const auto loanCost = [&] { return terms[u"interest_rate"_s].toNumber() + terms[u"loan_fee_rate"_s].toNumber(); };
    const auto yield = [&](int index) { return terms[u"return_rates"_s].at(index).toNumber(); };
    const double costBefore = loanCost(), yieldBefore = yield(3);
    Value director = club.rows(u"employee"_s, Value::record({{u"v_employee_type"_s, u"economist"}})).first();
    director.set(u"v_efficiency"_s, 10'000);
    club.pass(0);
    EXPECT_LT(loanCost(), costBefore);
    EXPECT_GT(yield(3), yieldBefore);
    for (int index = 0; index < 4; ++index) {
        const double times = LoanWeeks / terms[u"investment_durations"_s].at(index).toNumber();
        EXPECT_LT(100 * (std::pow(1 + yield(index) / 100, times) - 1), loanCost()) << index;
    }
    club.dismiss(u"economist"_s);
    club.pass(0);
    EXPECT_GT(loanCost(), costBefore);
    EXPECT_LT(yield(3), yieldBefore);
}

// What is sold together costs less than its parts.
TEST(EconomyTest, BundlesAreBargains)
{
    Club club;
    const auto priceOf = [&](const QString& table, const QString& column, const Value& id, const QString& price) {
        const Value row = club.rows(table, Value::record({{column, id}})).value(0);
        EXPECT_TRUE(row.isRecord()) << qPrintable(table);
        return row[price].toNumber();
    };
    const auto cardPrice = [&](const Value& id) { return priceOf(u"card_shop"_s, u"card_id"_s, id, u"card_price"_s); };
    const auto partPrice = [&](const Value& part) {
        if (part[u"type"_s].toText() == u"premium")
            return priceOf(u"v_shop_premium_offer"_s, u"days"_s, part[u"amount"_s], u"price"_s);
        if (part[u"type"_s].toText() == u"card")
            return part[u"amount"_s].toInt() * cardPrice(part[u"f_id"_s]);
        double sum = 0;
        for (const Value& content : part[u"v_data"_s][u"v_content"_s].items())
            sum += content[u"num"_s].toInt() * cardPrice(content[u"cardId"_s]);
        return sum;
    };
    for (const Value& bundle : club.rows(u"global_shop_offer"_s)) {
        double parts = 0;
        for (const Value& part : bundle[u"v_package_items"_s].items())
            parts += partPrice(part);
        EXPECT_LT(bundle[u"v_package_price"_s].toNumber(), parts) << qPrintable(bundle[u"v_package_name"_s].toText());
    }
    for (const Value& offer : club.rows(u"card_offer"_s))
        EXPECT_LT(offer[u"v_price"_s].toNumber(), cardPrice(offer[u"card_id"_s]));
}

// The youth of a beginner who never looks at it learns a little by itself, and so does everybody else's.
TEST(EconomyTest, YouthWithoutCareWinsNoPrizeEachSeason)
{
    constexpr int Seasons = 3, SeasonDays = 28;
    ManualClock clock;
    GameHost host;
    const auto kim = make<Caller>(host);
    kim->whileWaiting = [&] { clock.advance(0.1); };
    kim->beginClub();
    kim->call(u"processData"_s, {u"allocate", u"", Value::record({{u"ccode"_s, u"INT"}, {u"lcode"_s, u"en_US"}})});
    for (int day = 0; day < Seasons * SeasonDays; ++day) {
        clock.advance(1000.0 * days::Day);
        host.world().moveOn();
    }
    const QList<Value> news = host.rows().table(u"club_user_event"_s);
    const auto count = [&](const QString& kind) {
        return std::ranges::count_if(
            news, [&](const Value& event) { return event[u"data_user_event"_s][u"name"_s].toText() == kind; });
    };
    EXPECT_EQ(count(u"season_over"_s), Seasons);
    EXPECT_LT(count(u"youth_league_prize"_s), Seasons - 1);
}
