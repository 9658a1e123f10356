#include "gamehost/Caller.h"
#include "gamehost/world/Days.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

namespace {

class ShopOffersTest : public testing::Test {
protected:
    ShopOffersTest() { robin->logIn(u"Robin"_s, u"kickoff"_s); }

    ManualClock clock;
    GameHost host;
    Ref<Caller> robin = make<Caller>(host);
};

} // namespace

// The offers of the row files end at any time of the day. The open shop reads anew what it sells.
TEST_F(ShopOffersTest, AnOfferEndsWithItsTime)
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

// All offers of the row files are over after four days. The one for Robin alone is over two hours after he has seen it.
TEST_F(ShopOffersTest, TheNewsTellOnlyOfWhatIsStillOnOffer)
{
    const std::map<QString, QString> tabs{{u"stars"_s, u"stars"_s},        {u"premium"_s, u"premium"_s},
                                          {u"booster"_s, u"booster"_s},    {u"upgrades"_s, u"upgrades"_s},
                                          {u"user_offers"_s, u"offers"_s}, {u"global_offers"_s, u"offers"_s}};
    const Value states = host.rows().row(u"v_shop_offer_states"_s);
    robin->call(u"getData"_s, {u"getShopOffers", u""});
    std::set<QString> advertised;
    for (int hour = 0; hour <= 4 * 24; ++hour) {
        SCOPED_TRACE(hour);
        host.world().moveOn();
        std::set<QString> marked;
        for (const auto& [column, tab] : tabs) {
            if (states[column].toBool())
                marked.insert(tab);
        }
        EXPECT_EQ(states[u"offer_active"_s].toBool(), !marked.empty());
        for (const Value& event : host.rows().table(u"club_user_event"_s)) {
            const QString place = event[u"data_user_event"_s][u"go_to"_s].toText(), tab = place.section(u'_', 1);
            if (!place.startsWith(u"shops_"))
                continue;
            advertised.insert(tab);
            EXPECT_TRUE(marked.contains(tab)) << qPrintable(tab);
        }
        clock.advance(3600 * 1000);
    }
    EXPECT_EQ(advertised, (std::set{u"stars"_s, u"offers"_s}));
    EXPECT_FALSE(states[u"offer_active"_s].toBool());
}

TEST_F(ShopOffersTest, PremiumInABundleIsToldLikeAnyOther)
{
    Value(host.rows().row(u"v_club_resources"_s)).set(u"stars"_s, 1000);
    const Value bundle = host.rows().row(u"global_shop_offer.bundle"_s);
    robin->call(u"setElement"_s, {u"global_shop_offer"_s, bundle[u"global_shop_offer_id"_s], u"buy"_s});
    EXPECT_TRUE(robin->isOk());
    const Value thanks = host.rows().table(u"club_user_event"_s).last();
    EXPECT_EQ(thanks[u"data_user_event"_s][u"name"_s].toText(), u"stuff_bought_arrived");
    // The row of the bundle has 14 days of premium in it.
    EXPECT_EQ(thanks[u"locas"_s][u"days"_s].toInt(), 14);
}

// News are often opened long after the offer has begun.
TEST_F(ShopOffersTest, NewsCountDownToTheSameEndAsTheShop)
{
    const Value bundle = host.rows().row(u"global_shop_offer.bundle"_s);
    clock.advance(600 * 1000);
    robin->call(u"setElement"_s, {u"global_shop_offer"_s, bundle[u"global_shop_offer_id"_s], u"activate"_s});
    ASSERT_EQ(robin->rows(u"result"_s).size(), 1);
    EXPECT_EQ(robin->rows(u"result"_s)[0][u"value"_s].toNumber(), bundle[u"expired_stamp"_s].toNumber());
}
