#include "core/ui/controls/GUIButton.h"
#include "elements/menu/GUIMenuBar.h"
#include "elements/menu/GUISubMenu.h"
#include "elements/menu/GUIUserMenu.h"
#include "frame/news/GUIUserEventsIconBarIcon.h"
#include "game/records/DataFinance.h"
#include "game/rules/UtilsViewScreen.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "views/club/screens/arena/GUIScreenArena.h"
#include "views/club/screens/sponsors/GUIClubSponsorsOfferWidget.h"

#include <cmath>

namespace {

class SponsorsTest : public Play {
protected:
    explicit SponsorsTest(const QSize& size = {1024, 768}) : Play(size) {}
    // Makes one of the club's upgrades the business center, with which the player can end a contract.
    void openWithBusinessCenter()
    {
        Value(host.rows().table(u"club_building_upgrades"_s).constFirst()).set(u"name"_s, u"business_center"_s);
        open();
    }
    void open()
    {
        ASSERT_TRUE(startAndLogIn());
        openScreen(UtilsViewScreen::getScreenClass(u"club"_s, u"sponsors"_s));
        driver->wait(2);
    }
    void endContract()
    {
        tap(u"END CONTRACT"_s);
        tap(u"confirmAction"_s);
    }
    int count(const QString& action) { return host.count(u"setElement sponsor_club "_s + action); }
};

class WideSponsorsTest : public SponsorsTest {
protected:
    WideSponsorsTest() : SponsorsTest({2400, 1080}) {}
};

} // namespace

TEST_F(WideSponsorsTest, Looks)
{
    open();
    shot(u"sponsors-2400"_s);
}

// Without the upgrade the screen leads to the office, where it can be bought.
TEST_F(SponsorsTest, LeadsToTheOffice)
{
    open();
    shot(u"sponsors"_s);
    EXPECT_FALSE(driver->sees(u"END CONTRACT"_s));
    tap(u"UPGRADE"_s);
    EXPECT_TRUE(driver->waitFor([] { return as<GUIScreenArena>(currentScreen()) != nullptr; }, 5));
    driver->wait(2);
    shot(u"sponsors-office"_s);
    // The menu marks the screen to which the button has led.
    const Ref<GUIMenuBar> menu = parts<GUIUserMenu>().front()->subMenuCurrent()->menuBar();
    EXPECT_EQ(menu->nCurrentIndex(), menu->indexOf(classIdOf(currentScreen())));
}

TEST_F(SponsorsTest, KnowsOfABoughtUpgradeAtOnce)
{
    open();
    Value upgrade = host.rows().table(u"club_building_upgrades"_s).constFirst().copyOfMembers();
    upgrade.set(u"name"_s, u"business_center"_s);
    host.gateway().push(u"club_building_upgrades"_s, upgrade);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"END CONTRACT"_s); }, 60));
}

TEST_F(SponsorsTest, OthersOfferThemselvesWhenAContractIsOver)
{
    for (Value contract : host.rows().table(u"sponsor_club"_s))
        contract.set(u"contract_end"_s, std::floor(host.time()) + 120);
    open();
    shot(u"sponsors-last-minute"_s);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"WHO SHALL IT BE?"_s); }, 150));
}

TEST_F(SponsorsTest, AContractEndsAndAnotherBegins)
{
    openWithBusinessCenter();
    host.fail(GameHost::Fault::Refusal, u"setElement sponsor_club"_s);
    // Nothing ends before he has said yes. "chancel" is how the gateway spells "cancel".
    tap(u"END CONTRACT"_s);
    shot(u"sponsors-end"_s);
    tap(u"cancelAction"_s);
    EXPECT_EQ(count(u"chancel_contract"_s), 0);
    endContract();
    EXPECT_EQ(count(u"chancel_contract"_s), 1);
    // Closes the message of the refusal. The old sponsor stays.
    tap(u"OK"_s);
    EXPECT_TRUE(driver->sees(u"Union Bank"_s));
    host.fail(GameHost::Fault::None, u"setElement sponsor_club"_s);
    endContract();
    shot(u"sponsors-offers"_s);
    EXPECT_TRUE(driver->sees(u"WHO SHALL IT BE?"_s));
    // One of the offers shows an advertiser's banner.
    EXPECT_EQ(host.count(u"ads/images/banner5.svg"_s), 1);

    // No offer is selected yet, so nothing is signed.
    tap(u"acceptSponsor"_s);
    EXPECT_EQ(count(u"accept"_s), 0);
    // Where END CONTRACT was, he can ask for other offers.
    tap(u"changeSponsor"_s);
    EXPECT_EQ(count(u"exchange_offers_all"_s), 1);
    tap(parts<GUIClubSponsorsOfferWidget>().front());
    shot(u"sponsors-selected"_s);
    // Two quick taps sign once.
    const QPointF accept = driver->placeOf(u"acceptSponsor"_s);
    driver->tap(accept);
    driver->tap(accept);
    driver->wait(1);
    EXPECT_EQ(count(u"accept"_s), 1);
    EXPECT_TRUE(driver->sees(u"YOUR SPONSOR"_s));
    shot(u"sponsors-signed"_s);
}

// His contract runs out while he is asked whether to end it. The next one is not in question.
TEST_F(SponsorsTest, AQuestionEndsWithItsContract)
{
    for (Value deal : host.rows().table(u"sponsor_club"_s))
        if (deal[u"status"_s].toText() == u"contract")
            deal.set(u"contract_end"_s, std::floor(host.time()) + 120);
    openWithBusinessCenter();
    tap(u"END CONTRACT"_s);
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(u"WHO SHALL IT BE?"_s); }, 150));
    driver->wait(3);
    tap(parts<GUIClubSponsorsOfferWidget>().front());
    tap(u"acceptSponsor"_s);
    EXPECT_TRUE(driver->sees(u"END CONTRACT"_s));
}

// EXCHANGE comes up where END CONTRACT was.
TEST_F(SponsorsTest, ATapThatWasMeantForTheContractExchangesNoOffers)
{
    openWithBusinessCenter();
    tap(u"END CONTRACT"_s);
    const QPointF yes = driver->placeOf(u"confirmAction"_s);
    driver->tap(yes);
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(u"WHO SHALL IT BE?"_s); }));
    driver->tapAtOnce(yes);
    driver->wait(1);
    EXPECT_EQ(count(u"exchange_offers_all"_s), 0);
}

// A tap beside EXCHANGE is not meant for it, and neither is one that closes the bubble of a piece of news.
TEST_F(SponsorsTest, OnlyWhoMeansItExchangesOffers)
{
    openWithBusinessCenter();
    endContract();
    const Ref<GUIButton> button = as<GUIButton>(driver->find(u"changeSponsor"_s));
    constexpr double Beside = 5;
    tap(button->localToGlobal({0, -button->height() / 2 - Beside}));
    tap(button->localToGlobal({-button->width() / 2 - Beside, 0}));
    tap(parts<GUIUserEventsIconBarIcon>().back());
    tap(button->localToGlobal({}));
    EXPECT_EQ(count(u"exchange_offers_all"_s), 0);
    tap(button->localToGlobal({}));
    EXPECT_EQ(count(u"exchange_offers_all"_s), 1);
}

// Offers run out after some days, and others take their places. An offer may also be gone when the player accepts it.
TEST_F(SponsorsTest, WhoHasGoneOffersNothingMore)
{
    openWithBusinessCenter();
    endContract();
    const auto firstOffer = [this] { return parts<GUIClubSponsorsOfferWidget>().front(); };
    const auto idShown = [&] { return firstOffer()->offerData()->sponsor_club_id; };
    const qint64 nBefore = idShown();
    constexpr double FiveDays = 5 * 24 * 3600 * 1000.0;
    driver->clock.sleep(FiveDays);
    EXPECT_TRUE(driver->waitFor([&] { return idShown() != nBefore; }, 120));

    driver->tap(firstOffer());
    Value offer = host.rows().byId(u"sponsor_club"_s, idShown());
    offer.set(u"status"_s, u"gone"_s);
    tap(u"acceptSponsor"_s);
    // Closes the message of the refusal.
    tap(u"OK"_s);
    offer.set(u"status"_s, u"offer"_s);
    driver->tap(firstOffer());
    tap(u"acceptSponsor"_s);
    EXPECT_TRUE(driver->sees(u"YOUR SPONSOR"_s));
}

// Many phones block ads.
TEST_F(SponsorsTest, NobodyHearsOfABannerThatCannotBeHad)
{
    host.fail(GameHost::Fault::ServerError, u"ads/delivery/axmlrpc.php"_s);
    openWithBusinessCenter();
    endContract();
    EXPECT_GT(host.count(u"ads/delivery/axmlrpc.php"_s), 0);
    EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
}
