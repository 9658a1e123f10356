#include "gamehost/TwoWeeks.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Merchandise.h"
#include "gamehost/world/Perks.h"
#include "gamehost/world/Treasurer.h"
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

constexpr int SeasonDays = 28, TwoSeasons = 2 * SeasonDays;

// Compares the gain, which is what this level earns more in two seasons than the one below it, with its price and what its
// upkeep costs more.
void expectPaysBack(Club& club, const QString& category, int level, double gain)
{
    const auto kind = [&](int ofLevel) {
        const QString name = u"%1_%2"_s.arg(category).arg(ofLevel);
        return club.rows(u"arena_building"_s, Value::record({{u"name"_s, name}})).first();
    };
    const Value built = kind(level);
    const double upkeepAWeek = built[u"upkeep"_s].toNumber() - kind(level - 1)[u"upkeep"_s].toNumber();
    EXPECT_GT(gain, built[u"price_ingame"_s].toNumber() + upkeepAWeek * TwoSeasons / 7)
        << qPrintable(category) << " " << level;
}

// Robin's factory and fan shop, led well: they have their staff, sell at the base price, and no machine stands still. Only
// these two live on, so that their days pass in no time.
class FanShop {
public:
    explicit FanShop(int machines)
    {
        // The articles that bring most, in this order.
        constexpr int Shirt = 2, Football = 5, Scarf = 1, Watch = 7, Cup = 4;
        constexpr int Articles[] = {Shirt, Football, Scarf, Watch, Cup};
        for (const QString& job : {u"supervisor"_s, u"salesmanager"_s})
            club.process(u"Employee"_s, u"hire_upgradeable_emp"_s, Value::record({{u"employee_type_name"_s, job}}));
        for (const QString& table : {u"mdse_job"_s, u"mdse_rack"_s, u"mdse_selling_price"_s}) {
            for (const Value& row : club.rows(table))
                club.host.rows().remove(table, row);
        }
        club.host.rows().row(u"v_config_mdse"_s).set(u"factory_job_slots"_s, machines);
        for (int place = 0; place < machines; ++place) {
            const Value order = Value::record({{u"mdse_product_type_id"_s, Articles[place]},
                                               {u"slot"_s, place},
                                               {u"duration"_s, Hour},
                                               {u"position"_s, place}});
            EXPECT_TRUE(club.process(u"mdse"_s, u"start_job"_s, order));
            EXPECT_TRUE(club.process(u"mdse"_s, u"start_selling"_s, order));
        }
    }

    // Returns what they earn at these levels in two seasons.
    double earnings(int factory, int shop)
    {
        // Each day is like the others.
        constexpr int Days = 3;
        club.build(u"factory_%1"_s.arg(factory));
        club.build(u"shop_%1"_s.arg(shop));
        // What is left from other levels would be sold as well.
        for (Value article : club.rows(u"mdse_product_type"_s))
            article.set(u"host_stock"_s, 0);
        for (Value rack : club.rows(u"mdse_rack"_s))
            rack.set(u"amount"_s, 0);
        const double before = profit();
        for (int hour = 0; hour < 24 * Days; ++hour) {
            _now += Hour;
            _merchandise.moveOn();
        }
        return (profit() - before) / Days * TwoSeasons;
    }

    Club club;

private:
    static constexpr int Hour = 3600;
    double profit()
    {
        double sum = 0;
        for (const Value& day : club.rows(u"mdse_stats"_s))
            sum += day[u"profit"_s].toNumber();
        return sum;
    }

    double _now = club.host.time();
    Merchandise _merchandise{{club.host.gateway(), club.host.rows(), [this] { return _now; }}};
};

} // namespace

TEST(EconomyTest, WhoBuysSensiblyDoesBest)
{
    const double idle = wealthUnder([](Club& club, int) { acceptSponsor(club); });
    const double trader = wealthUnder(trade), builder = wealthUnder(enlarge);
    EXPECT_GT(builder, std::max(idle, trader));
    EXPECT_LE(trader, idle);
}

// A new club has the first level of both. The career that opens the higher ones opens more machines, too.
TEST(EconomyTest, FactoryAndFanShopPayBackWithinTwoSeasons)
{
    for (const auto& [level, machines] : {std::pair{2, 3}, {3, 3}, {4, 4}, {5, 5}}) {
        FanShop shop(machines);
        const double earned = shop.earnings(level, level);
        expectPaysBack(shop.club, u"factory"_s, level, earned - shop.earnings(level - 1, level));
        expectPaysBack(shop.club, u"shop"_s, level, earned - shop.earnings(level, level - 1));
    }
}

// Robin's stadium need not even grow for that.
TEST(EconomyTest, ASnackBarPaysBackWithinTwoSeasons)
{
    Club club;
    const double begin = club.host.time();
    for (int day = 0; day < SeasonDays; ++day)
        club.pass(1);
    QList<Value> matches = club.rows(u"match"_s, Value::record({{u"club_1_id"_s, club.row()[u"club_id"_s]}}));
    matches.removeIf([&](const Value& match) { return match[u"gmt_time"_s].toNumber() < begin; });
    double before = 0;
    for (int level = 1; level <= 4; ++level) {
        club.build(u"foodservice_%1"_s.arg(level));
        double income = 0;
        for (const Value& match : matches)
            income += perks::foodIncome(club.host.rows(), visitorsOf(match)) * TwoSeasons / SeasonDays;
        expectPaysBack(club, u"foodservice"_s, level, income - before);
        before = income;
    }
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

// Whoever has the luxury model of one level still pays for the next one, and for more upkeep.
TEST(EconomyTest, TheNextLevelIsBetterThanALuxuryModel)
{
    Club club;
    // Returns the figure that the building's text names.
    const auto worth = [](const Value& building) {
        const double room = building[u"capacity"_s].toNumber();
        return room > 0 ? room : building[u"effect_2"_s].toNumber();
    };
    for (const Value& luxury : club.rows(u"arena_building"_s)) {
        if (luxury[u"price_stars"_s].toInt() == 0)
            continue;
        const Value nextLevel = Value::record({{u"category"_s, luxury[u"category"_s]},
                                               {u"level"_s, luxury[u"level"_s].toInt() + 1},
                                               {u"price_stars"_s, 0}});
        for (const Value& next : club.rows(u"arena_building"_s, nextLevel))
            EXPECT_GT(worth(next), worth(luxury)) << qPrintable(luxury[u"name"_s].toText());
    }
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
