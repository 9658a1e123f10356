#include "gamehost/Caller.h"
#include "gamehost/world/Days.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

namespace {

// What a player owns or gets: money, stars, cards and packs by their names, each with its number.
using Goods = std::map<QString, double>;

// Buys and collects all that the rows name, as the client does. What is expected comes from the columns that the client
// shows, and not from those that tell the host what to give.
class PromisesTest : public testing::Test {
protected:
    PromisesTest() { robin->logIn(u"Robin"_s, u"kickoff"_s); }

    QList<Value> rows(const QString& table) { return host.rows().table(table); }
    Value resources() { return host.rows().row(u"v_club_resources"_s); }

    Goods owned()
    {
        Goods goods{{u"money"_s, host.rows().row(u"club.own"_s)[u"money"_s].toNumber()},
                    {u"stars"_s, resources()[u"stars"_s].toNumber()},
                    {u"matchpoints"_s, resources()[u"matchpoints"_s].toNumber()},
                    {u"premium"_s, resources()[u"premiumDaysLeft"_s].toNumber()}};
        for (const Value& stack : rows(u"v_card_stack"_s))
            add(goods, u"card"_s, stack[u"amount"_s], host.rows().byId(u"card"_s, stack[u"card_id"_s]));
        for (const Value& pack : rows(u"v_card_deck_booster"_s))
            add(goods, u"boosterpack"_s, 1, pack[u"boosterpack"_s]);
        return goods;
    }

    // Adds goods of that type. `shown` is the row of the card or pack that the player sees.
    static void add(Goods& goods, const QString& type, const Value& amount, const Value& shown)
    {
        QString name = type == u"pa" ? u"premium"_s : type;
        if (type == u"card")
            name = u"card "_s + shown[u"name"_s].toText() + shown[u"level"_s].toText();
        else if (type.startsWith(u"booster"))
            name = u"pack "_s + shown[u"boosterpack_name"_s].toText();
        goods[name] += amount.toNumber();
    }

    // Sends the order, and compares what it changes with what was promised. `price` is in stars.
    void expectBrings(const QString& what, Goods promised, double price, const QString& operation,
                      const QList<Value>& order)
    {
        constexpr double Enough = 5000;
        resources().set(u"stars"_s, Enough);
        promised[u"stars"_s] -= price;
        const Goods before = owned();
        robin->call(operation, order);
        EXPECT_TRUE(robin->isOk()) << qPrintable(what);
        Goods changes = owned();
        for (const auto& [name, amount] : before)
            changes[name] -= amount;
        for (Goods* goods : {&promised, &changes})
            std::erase_if(*goods, [](const auto& one) { return one.second == 0; });
        EXPECT_EQ(written(changes), written(promised)) << qPrintable(what);
    }
    void expectBrings(const QString& what, const Goods& promised, double price, const QString& context,
                      const QString& action, const Value& parameters)
    {
        expectBrings(what, promised, price, u"processData"_s, {context, action, parameters});
    }

    static std::string written(const Goods& goods)
    {
        QStringList parts;
        for (const auto& [name, amount] : goods)
            parts.append(u"%1 %2"_s.arg(amount).arg(name));
        return parts.join(u", "_s).toStdString();
    }

    ManualClock clock;
    GameHost host;
    Ref<Caller> robin = make<Caller>(host);
};

} // namespace

TEST_F(PromisesTest, TheShopSellsWhatItShows)
{
    for (const Value& offer : rows(u"boosterpack_offers"_s)) {
        // The tile shows of which rarity the packs are, and how many cards are in each.
        const Value pack =
            host.rows()
                .matching(u"boosterpack"_s, Value::record({{u"type"_s, u"standard"},
                                                           {u"rarity"_s, offer[u"v_boosterpack_rarity"_s]},
                                                           {u"v_cards_in_pack"_s, offer[u"v_cards_in_pack"_s]}}))
                .value(0);
        const Value id = offer[u"boosterpack_offers_id"_s];
        Goods promised;
        add(promised, u"boosterpack"_s, offer[u"amount"_s].toInt() + offer[u"v_additional_amount"_s].toInt(), pack);
        expectBrings(u"packs "_s + id.toText(), promised, offer[u"v_price"_s].toNumber(), u"buyBoosterPackOffer"_s, {},
                     Value::record({{u"boosterpack_offer_id"_s, id}}));
    }
    for (const Value& offer : rows(u"card_offer"_s)) {
        Goods promised;
        add(promised, u"card"_s, 1,
            host.rows().matching(u"card"_s, Value::record({{u"name"_s, offer[u"v_card_name"_s]}})).value(0));
        expectBrings(u"card offer"_s, promised, offer[u"v_price"_s].toNumber(), u"buyCardOffer"_s, {},
                     Value::record({{u"card_offer_id"_s, offer[u"card_offers_id"_s]}}));
    }
    for (const Value& offer : rows(u"v_user_offer"_s)) {
        Goods promised;
        for (const Value& pack : offer[u"data"_s].items())
            add(promised, u"boosterpack"_s, 1, pack);
        expectBrings(u"personal offer"_s, promised, offer[u"price"_s][u"stars"_s].toNumber(), u"buyUserOffer"_s, {},
                     Value::record({{u"handlerId"_s, offer[u"handlerId"_s]}}));
    }
    for (const Value& offer : rows(u"global_shop_offer"_s)) {
        Goods promised;
        for (const Value& item : offer[u"v_package_items"_s].items())
            add(promised, item[u"type"_s].toText(), item[u"amount"_s], item[u"v_data"_s]);
        expectBrings(offer[u"v_package_name"_s].toText(), promised, offer[u"v_package_price"_s].toNumber(),
                     u"setElement"_s, {u"global_shop_offer", offer[u"global_shop_offer_id"_s], u"buy"});
    }
    for (const Value& offer : rows(u"v_shop_premium_offer"_s)) {
        Goods promised{{u"premium"_s, offer[u"days"_s].toNumber()}};
        if (offer[u"card_amount"_s].toBool())
            add(promised, u"card"_s, offer[u"card_amount"_s], host.rows().byId(u"card"_s, offer[u"card_id"_s]));
        EXPECT_EQ(offer[u"booster_infos"_s].values().size(), offer[u"booster_amount"_s].toInt());
        for (const Value& pack : offer[u"booster_infos"_s].values())
            add(promised, u"boosterpack"_s, 1, pack);
        expectBrings(offer[u"name"_s].toText(), promised, offer[u"price"_s].toNumber(), u"setElement"_s,
                     {u"v_shop_premium_offer", offer[u"v_shop_premium_offer_id"_s], u"book"});
    }
    for (const Value& offer : rows(u"card_shop"_s)) {
        const Value card = host.rows().byId(u"card"_s, offer[u"card_id"_s]);
        Goods promised;
        add(promised, u"card"_s, 1, card);
        add(promised, u"boosterpack"_s, offer[u"booster_amount"_s], offer[u"v_booster"_s]);
        expectBrings(card[u"name"_s].toText(), promised, offer[u"v_bundle_price"_s].toNumber(), u"buyCard"_s, {},
                     Value::record({{u"cardId"_s, offer[u"card_id"_s]}, {u"bundle"_s, true}}));
    }
}

TEST_F(PromisesTest, APackHasAsManyCardsAsItSays)
{
    for (const Value& pack : rows(u"boosterpack"_s)) {
        int cards = 0;
        for (const Value& part : pack[u"v_content"_s].items())
            cards += part[u"num"_s].toInt();
        EXPECT_EQ(cards, pack[u"v_cards_in_pack"_s].toInt()) << qPrintable(pack[u"boosterpack_name"_s].toText());
    }
}

TEST_F(PromisesTest, EachDayBringsTheRewardThatItShows)
{
    for (Value item : rows(u"login_marathon_item"_s)) {
        Value shown = item[u"v_booster"_s];
        if (const Value name = item[u"v_card_name"_s]; name.toBool())
            shown = host.rows().matching(u"card"_s, Value::record({{u"name"_s, name}})).value(0);
        Goods promised;
        add(promised, item[u"type"_s].toText(), item[u"amount"_s], shown);
        item.set(u"v_status"_s, u"current");
        const Value id = item[u"login_marathon_item_id"_s];
        expectBrings(u"day "_s + id.toText(), promised, 0, u"loginMarathon"_s, u"shoot"_s,
                     Value::record({{u"loginMarathonItemId"_s, id}}));
    }
}

TEST_F(PromisesTest, TheNewsBringWhatTheyName)
{
    const Value own = host.rows().row(u"club.own"_s);
    for (const Value& event : rows(u"club_user_event"_s)) {
        const QString name = event[u"data_user_event"_s][u"name"_s].toText();
        Goods promised;
        for (const Value& reward : event[u"v_rewards"_s].items()) {
            const Value entity = reward[u"entity"_s];
            const Value item = entity[u"v_torvel_1on1_reward_item_type"_s];
            const QString type = item.isNone() ? reward[u"reward_type"_s].toText() : item.toText();
            for (const Value& part : entity[u"v_incentive_package_items"_s].items())
                add(promised, part[u"type"_s].toText(), part[u"amount"_s], part[u"v_data"_s]);
            // A trophy stands in the club's profile already.
            if (type != u"incentive" && type != u"trophy")
                add(promised, type, reward[u"amount"_s], entity);
        }
        // The news of a match always have the button, so there must be something to collect.
        EXPECT_FALSE(name.startsWith(u"match_") && promised.empty());
        // What waits to be collected stays, also when the player taps beside it.
        EXPECT_TRUE(promised.empty() || event[u"data_user_event"_s][u"sticky"_s].toInt() > 1) << qPrintable(name);
        if (!promised.empty())
            expectBrings(name, promised, 0, u"userEvents"_s, u"collect"_s,
                         Value::record({{u"clubId"_s, own[u"club_id"_s]},
                                        {u"clubDb"_s, own[u"club_db"_s]},
                                        {u"clubUserEventId"_s, event[u"club_user_event_id"_s]}}));
        // What they advertise is the shop's own row.
        EXPECT_TRUE(event[u"ent_table"_s].toText() != u"global_shop_offer" ||
                    looselyEqual(event[u"ent"_s], host.rows().row(u"global_shop_offer.bundle"_s)));
        for (const Value& id : event[u"locas"_s][u"acpcodes"_s].items()) {
            const QList<Value> packages = host.rows().row(u"v_mobile_shop_products"_s)[u"normal"_s].items();
            EXPECT_TRUE(std::ranges::any_of(packages, [&](const Value& package) {
                return looselyEqual(package[u"packageId"_s], id) &&
                       (package[u"v_isUserOffer"_s].toBool() || package[u"creditOld"_s].toBool());
            })) << qPrintable(id.toText());
        }
    }
}

// The player looks for his trophy in the profile, and for the new building in the stadium.
TEST_F(PromisesTest, WhatTheNewsTellOfIsThere)
{
    const Value ofClub = Value::record({{u"club_id"_s, host.rows().row(u"club.own"_s)[u"club_id"_s]}});
    const auto has = [&](const QString& table, const QString& column, const Value& value) {
        Value columns = ofClub.copyOfMembers();
        columns.set(column, value);
        return !host.rows().matching(table, columns).isEmpty();
    };
    int told = 0;
    for (const Value& event : rows(u"club_user_event"_s) + host.rows().matching(u"club_user_event_history"_s, ofClub)) {
        const QString name = event[u"data_user_event"_s][u"name"_s].toText();
        for (const Value& reward : event[u"v_rewards"_s].items()) {
            if (reward[u"reward_type"_s].toText() != u"trophy")
                continue;
            ++told;
            EXPECT_TRUE(has(u"trophy_item"_s, u"kq_pic_url"_s, reward[u"entity"_s][u"kq_pic_url"_s]))
                << qPrintable(name);
        }
        for (const Value& building : event[u"locas"_s][u"arena_building_ids"_s].items()) {
            ++told;
            EXPECT_TRUE(has(u"club_building"_s, u"arena_building_id"_s, building)) << qPrintable(name);
        }
    }
    EXPECT_GT(told, 8);
}

TEST_F(PromisesTest, AScratchCardMakesSomebodyOfTheClubBetter)
{
    const auto squad = [&] {
        return host.rows().matching(u"player"_s,
                                    Value::record({{u"club_id"_s, host.rows().row(u"club.own"_s)[u"club_id"_s]}}));
    };
    const auto defence = [&] {
        double sum = 0;
        for (const Value& player : squad())
            sum += player[u"prop_def"_s].toNumber();
        return sum;
    };
    const auto order = [&](const Value& card, const QString& action) {
        robin->call(u"setElement"_s, {u"lottery_booth_ticket", card[u"lottery_booth_ticket_id"_s], action});
        EXPECT_TRUE(robin->isOk());
        return host.rows().byId(u"player"_s, robin->row(u"lottery_booth_ticket"_s)[u"foreign_id"_s]);
    };
    Value sold = squad().last();
    const Value prize = Value::record({{u"type"_s, u"upvaluation"}, {u"subtype"_s, u"def"}, {u"amount"_s, 150}});
    const Value card =
        host.rows().add(u"lottery_booth_ticket"_s, Value::record({{u"status"_s, u"created"},
                                                                  {u"type"_s, u"upvaluation"},
                                                                  {u"foreign_id"_s, sold[u"player_id"_s]},
                                                                  {u"value"_s, 150},
                                                                  {u"v_dataLotteryBoothPrize"_s, prize}}));
    sold.set(u"club_id"_s, 7002);
    const double before = defence();
    const Value named = order(card, u"scratch"_s);
    EXPECT_TRUE(looselyEqual(order(card, u"redeem"_s), named)) << "he reads the name before he takes the prize";
    EXPECT_NEAR(defence(), before + 1.5, 1e-6);
}

TEST_F(PromisesTest, EachFilmDrawsAPrizeOfItsOwn)
{
    std::set<int> prizes;
    for (int film = 0; film < 5; ++film) {
        robin->call(u"processData"_s, {u"videoAds", u"getFyberParameters", Value::record()});
        const double before = owned()[u"money"_s], stars = owned()[u"stars"_s];
        robin->call(u"processData"_s, {u"videoAds", u"rewardFyberVideo", Value::record()});
        const Value prize = robin->rows(u"video_lottery_price"_s).value(0);
        EXPECT_TRUE(prize[u"v_won"_s].toBool());
        prizes.insert(prize[u"video_lottery_price_id"_s].toInt());
        const QString type = prize[u"type"_s].toText();
        EXPECT_EQ(owned()[u"money"_s] - before, type == u"money" ? prize[u"value"_s].toNumber() : 0);
        EXPECT_EQ(owned()[u"stars"_s] - stars, type == u"stars" ? prize[u"value"_s].toNumber() : 0);
    }
    EXPECT_GT(prizes.size(), 2);
}

TEST_F(PromisesTest, NobodyIsOutbidWhereNobodyElseHasBid)
{
    resources().set(u"money"_s, 50'000'000);
    Value(host.rows().row(u"club.own"_s)).set(u"money"_s, 50'000'000);
    int alone = 0;
    for (const Value& auction : rows(u"transferplayer"_s)) {
        if (auction[u"counter_bids"_s].toInt() > 0 || !auction[u"v_has_valid_strength"_s].toBool() || alone == 3)
            continue;
        ++alone;
        robin->call(u"setElement"_s, {u"transferplayer", auction[u"transferplayer_id"_s], u"agent_bid",
                                      Value::record({{u"bid"_s, auction[u"startprice"_s]}})});
        EXPECT_TRUE(robin->isOk());
        EXPECT_TRUE(looselyEqual(auction[u"bidder_club_id"_s], host.rows().row(u"club.own"_s)[u"club_id"_s]));
    }
    EXPECT_EQ(alone, 3);
}

// However much the player would pay, he leads by one step, and the bid below his own shows why it is so high.
TEST_F(PromisesTest, TheAgentBidsNoMoreThanHeMust)
{
    constexpr double Plenty = 50'000'000;
    resources().set(u"money"_s, Plenty);
    const Value own = host.rows().row(u"club.own"_s);
    Value(own).set(u"money"_s, Plenty);
    const double step = host.rows().row(u"v_config_transfer"_s)[u"next_bid_pct"_s].toNumber();
    int contested = 0;
    for (const Value& auction : rows(u"transferplayer"_s)) {
        const bool isRivalLeading =
            auction[u"counter_bids"_s].toInt() > 0 && !looselyEqual(auction[u"bidder_club_id"_s], own[u"club_id"_s]);
        if (!isRivalLeading || !auction[u"v_has_valid_strength"_s].toBool() || contested == 3)
            continue;
        ++contested;
        robin->call(u"setElement"_s, {u"transferplayer", auction[u"transferplayer_id"_s], u"agent_bid",
                                      Value::record({{u"bid"_s, 2 * auction[u"mv"_s].toNumber()}})});
        ASSERT_TRUE(robin->isOk());
        EXPECT_EQ(auction[u"act_bid"_s].toNumber(),
                  std::floor(auction[u"last_bids"_s][u"2"_s][u"bid"_s].toNumber() * step));
    }
    EXPECT_EQ(contested, 3);
}

// The player watches auctions for half an hour, and bids in none. The others answer each other.
TEST(RivalTest, NobodyOutbidsHimself)
{
    ManualClock clock;
    GameHost host;
    const auto robin = make<Caller>(host);
    robin->logIn(u"Robin"_s, u"kickoff"_s);
    const QList<Value> watched = host.rows().matching(u"transferplayer"_s, Value::record({{u"v_observe"_s, true}}));
    const auto read = [&](const QString& column) {
        QList<int> numbers;
        for (const Value& auction : watched)
            numbers.append(auction[column].toInt());
        return numbers;
    };
    constexpr int TenSeconds = 10'000;
    qsizetype bids = 0;
    for (int ticks = 0; ticks < 180; ++ticks) {
        const QList<int> counts = read(u"counter_bids"_s), leaders = read(u"bidder_club_id"_s);
        clock.advance(TenSeconds);
        robin->call(u"processData"_s, {u"tick"});
        for (qsizetype i = 0; i < watched.size(); ++i) {
            if (watched[i][u"counter_bids"_s].toInt() == counts[i])
                continue;
            ++bids;
            EXPECT_NE(watched[i][u"bidder_club_id"_s].toInt(), leaders[i]);
            EXPECT_NE(watched[i][u"bidder_club_id"_s].toInt(), watched[i][u"club_id"_s].toInt());
        }
    }
    EXPECT_GT(bids, 2 * watched.size());
}

TEST(RivalTest, AWatchedAuctionStaysNearTheValue)
{
    constexpr int HalfMinute = 30'000, SixHours = 720;
    ManualClock clock;
    GameHost host;
    const auto robin = make<Caller>(host);
    robin->logIn(u"Robin"_s, u"kickoff"_s);
    // He follows all auctions that still run after six hours, but for those in which he has bid.
    QList<Value> auctions = host.rows().table(u"transferplayer"_s);
    auctions.removeIf([&](const Value& auction) {
        return auction[u"v_bid"_s].toBool() || auction[u"transfer_stamp"_s].toNumber() < host.time() + 7 * 3600;
    });
    for (Value auction : auctions)
        auction.set(u"v_observe"_s, true);
    for (int tick = 0; tick < SixHours; ++tick) {
        clock.advance(HalfMinute);
        robin->call(u"processData"_s, {u"tick"});
    }
    double prices = 0, values = 0;
    for (const Value& auction : auctions) {
        prices += auction[u"act_bid"_s].toNumber();
        values += auction[u"mv"_s].toNumber();
    }
    EXPECT_LT(prices, 1.3 * values);
}

// The contract ends at some hour of the day after these news.
TEST(SponsorNewsTest, ASponsorWhoEndsTomorrowIsThereToday)
{
    ManualClock clock;
    GameHost host;
    const auto robin = make<Caller>(host);
    robin->logIn(u"Robin"_s, u"kickoff"_s);
    const auto contracts = [&] {
        return host.rows().matching(u"sponsor_club"_s, Value::record({{u"status"_s, u"contract"}}));
    };
    const auto isTold = [&](const QString& name) {
        return std::ranges::any_of(host.rows().table(u"club_user_event"_s), [&](const Value& event) {
            return event[u"data_user_event"_s][u"name"_s].toText() == name;
        });
    };
    Value contract = contracts().value(0);
    // At three in the afternoon, in two days.
    contract.set(u"contract_end"_s, days::startOf(host.time()) + 2 * days::Day + 15 * 3600);
    const auto goTo = [&](double time) {
        clock.advance((time - host.time()) * 1000);
        host.world().moveOn();
    };
    goTo(days::startOf(host.time()) + days::Day + 60);
    EXPECT_TRUE(isTold(u"sponsor_ending"_s));
    goTo(days::startOf(host.time()) + days::Day - 60);
    EXPECT_EQ(contracts().size(), 1);
    EXPECT_FALSE(isTold(u"sponsor_over"_s));
    goTo(days::startOf(host.time()) + days::Day + 16 * 3600);
    EXPECT_TRUE(isTold(u"sponsor_over"_s));
}
