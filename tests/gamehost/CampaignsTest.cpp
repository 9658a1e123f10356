#include "gamehost/Caller.h"
#include "gamehost/world/Days.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

namespace {

class CampaignsTest : public testing::Test {
protected:
    CampaignsTest() { robin->logIn(u"Robin"_s, u"kickoff"_s); }

    QList<Value> rows(const QString& table, const Value& columns = Value::record())
    {
        return host.rows().matching(table, columns);
    }
    // Counts the cards that Robin has, each of his packs as one.
    int cardsAndPacks()
    {
        int sum = int(rows(u"v_card_deck_booster"_s).size());
        for (const Value& stack : rows(u"v_card_stack"_s))
            sum += stack[u"amount"_s].toInt();
        return sum;
    }
    // Returns the news of the offer that is made to Robin alone; undefined if the present campaign has none. Such news
    // have the offer's id as their name.
    Value newsOfOwnOffer()
    {
        for (const Value& event : rows(u"club_user_event"_s)) {
            if (event[u"locas"_s][u"offerId"_s].toText() == event[u"data_user_event"_s][u"name"_s].toText())
                return event;
        }
        return {};
    }
    void sleep(int days)
    {
        clock.advance(days * days::Day * 1000.0);
        host.world().moveOn();
    }

    ManualClock clock;
    GameHost host;
    Ref<Caller> robin = make<Caller>(host);
};

} // namespace

TEST_F(CampaignsTest, WhatTheNewsOfferIsInTheShopUntilItIsOver)
{
    // The offers of more stars are for the large package, which is the third one.
    const Value package = host.rows().row(u"v_mobile_shop_products"_s)[u"normal"_s].items()[2];
    const int stars = package[u"credit"_s].toInt();
    std::set<QString> offered;
    // There are 24 campaigns, of three days each. The first one begins after three days, and again after the last one.
    for (int day = 0; day < 72; day += 3) {
        SCOPED_TRACE(day);
        sleep(3);
        const Value event = newsOfOwnOffer(), name = event[u"data_user_event"_s][u"name"_s];
        // Besides the campaign's offer the shop may have "personal-1", which is always there.
        for (const Value& offer : rows(u"v_user_offer"_s))
            EXPECT_TRUE(offer[u"handlerId"_s].toText() == u"personal-1" || looselyEqual(offer[u"handlerId"_s], name));
        if (!event.isRecord())
            continue;
        offered.insert(name.toText());
        Value(host.rows().row(u"v_club_resources"_s)).set(u"stars"_s, 100);
        const int before = cardsAndPacks();
        robin->call(u"processData"_s, {u"buyUserOffer", nullptr, Value::record({{u"handlerId"_s, name}})});
        EXPECT_TRUE(robin->isOk()) << qPrintable(name.toText());
        EXPECT_EQ(cardsAndPacks(), before + 1) << qPrintable(name.toText());
    }
    // So many campaigns bring an offer of their own. The others change what the shop sells to everybody.
    EXPECT_EQ(offered.size(), 9);
    sleep(3);
    // In the first campaign each star costs a fifth less.
    EXPECT_EQ(package[u"credit"_s].toInt(), stars * 5 / 4) << "the first offer comes again";
    sleep(3);
    EXPECT_EQ(package[u"credit"_s].toInt(), stars);
}

// The offers of the row files end at any time of the day. The open shop reads anew what it sells.
TEST_F(CampaignsTest, AnOfferEndsWithItsTime)
{
    constexpr double Hour = 3'600'000, Second = 1000;
    const Value package = host.rows().row(u"v_mobile_shop_products"_s)[u"normal"_s].items()[1];
    const auto isOutdated = [&] {
        const QList<Value> told = robin->news(u"v_cache_control"_s);
        return std::ranges::any_of(told, [](const Value& row) { return row[u"context"_s].toText() == u"saiPackages"; });
    };
    clock.advance(53 * Hour - Second);
    robin->call(u"processData"_s, {u"tick"});
    EXPECT_EQ(package[u"credit"_s].toInt(), 275);
    clock.advance(Second);
    robin->call(u"processData"_s, {u"tick"});
    EXPECT_EQ(package[u"credit"_s].toInt(), 250);
    EXPECT_TRUE(isOutdated());
    robin->call(u"processData"_s, {u"tick"});
    EXPECT_FALSE(isOutdated());
}

TEST_F(CampaignsTest, TheShopMarksOnlyTheTabThatHasAnOffer)
{
    const std::map<QString, QString> tabs{{u"stars"_s, u"stars"_s},        {u"premium"_s, u"premium"_s},
                                          {u"booster"_s, u"booster"_s},    {u"upgrades"_s, u"upgrades"_s},
                                          {u"user_offers"_s, u"offers"_s}, {u"global_offers"_s, u"offers"_s}};
    // The offers of the row files are over after four days, the one for Robin alone two hours after he has seen it.
    robin->call(u"getData"_s, {u"getShopOffers", u""});
    sleep(3);
    for (int campaign = 1; campaign < 24; ++campaign) {
        SCOPED_TRACE(campaign);
        sleep(3);
        const Value states = host.rows().row(u"v_shop_offer_states"_s);
        EXPECT_TRUE(states[u"offer_active"_s].toBool());
        std::set<QString> marked, told;
        for (const auto& [column, tab] : tabs) {
            if (states[column].toBool())
                marked.insert(tab);
        }
        for (const Value& event : rows(u"club_user_event"_s)) {
            if (const QString place = event[u"data_user_event"_s][u"go_to"_s].toText(); place.startsWith(u"shops_"))
                told.insert(place.section(u'_', 1));
        }
        EXPECT_EQ(marked, told);
    }
}

TEST_F(CampaignsTest, PremiumInABundleIsToldLikeAnyOther)
{
    Value(host.rows().row(u"v_club_resources"_s)).set(u"stars"_s, 1000);
    const Value bundle = host.rows().row(u"global_shop_offer.bundle"_s);
    robin->call(u"setElement"_s, {u"global_shop_offer"_s, bundle[u"global_shop_offer_id"_s], u"buy"_s});
    EXPECT_TRUE(robin->isOk());
    const Value thanks = rows(u"club_user_event"_s).last();
    EXPECT_EQ(thanks[u"data_user_event"_s][u"name"_s].toText(), u"stuff_bought_arrived");
    // The row of the bundle has 14 days of premium in it.
    EXPECT_EQ(thanks[u"locas"_s][u"days"_s].toInt(), 14);
}
