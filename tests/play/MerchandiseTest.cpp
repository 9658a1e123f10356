#include "core/remoteservice/RemoteServiceCache.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/loading/GUILoadingCircle.h"
#include "core/util/Loading.h"
#include "elements/thermometer/GUIBaseThermometer.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataMerchandising.h"
#include "game/rules/UtilsEmployee.h"
#include "gamehost/Rows.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GUIStarsConfirmationPopUp.h"
#include "play/Play.h"
#include "runtime/input/Pointer.h"
#include "views/club/screens/finances/GUIScreenFinances.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"
#include "views/club/screens/merchandising/GUIMdseSalesChart.h"
#include "views/club/screens/merchandising/GUIScreenMerchandising.h"
#include "views/club/screens/merchandising/MdseFigures.h"

namespace {

// The products by their ids. "store2" is the shirt's place in the store, and "rack0" the first place in the shop.
//
// In the beginning rack 0 has 80 scarves, rack 1 has 22 shirts ("tricot") and rack 4 has cups. In the store are 90 more
// shirts and no bags. A shirt costs 50, and a flag 9. Machine 0 makes 32 shirts.
enum { Scarf = 1, Shirt, Flag, Cup, Football, Bag };

class MerchandiseTest : public Play {
protected:
    explicit MerchandiseTest(const QSize& size = {1024, 768}) : Play(size) {}
    int count(const QString& action) { return host.count(u"processData mdse "_s + action); }
    Value rackAt(int position)
    {
        return host.rows().matching(u"mdse_rack"_s, Value::record({{u"position"_s, position}})).value(0);
    }
    QString productOn(int rack) { return rackAt(rack)[u"v_product_name"_s].toText(); }
    static MdseProduct product(int id) { return GUIMdseDataHandler::getInstance()->product(id); }
    static double inStock(int id) { return product(id).nInStock; }
    static double priceOf(int id) { return product(id).nPrice; }
    // Drags a product to another place, and waits until the host has heard of it.
    void carry(const QString& from, const QString& to)
    {
        driver->drag(from, to);
        driver->wait(2);
    }
    // Lets the first answer leave out the shop, as some gateways do: the client must ask for it by a call of its own.
    void keepShopApart()
    {
        host.alter([](const QString& call, Value& answer) {
            if (!call.startsWith(u"getData mdse getInitial"_s))
                return;
            Value all = answer[u"payload"_s][u"result_00000"_s][u"value"_s];
            all.remove(u"shop_racks"_s);
            all.remove(u"shop_prices"_s);
        });
    }
    void showAll(const QString& suffix)
    {
        open<GUIScreenMerchandising>();
        shot(u"merchandise-overview"_s + suffix);
        tap(u"store2"_s);
        shot(u"merchandise-factory"_s + suffix);
        tap(u"FAN SHOP"_s);
        shot(u"merchandise-shop"_s + suffix);
        tap(u"BALANCE"_s);
        shot(u"merchandise-balance"_s + suffix);
        tap(u"CASHBOOK"_s);
        shot(u"merchandise-cashbook"_s + suffix);
        tap(u"merchandiseStaff"_s);
        shot(u"merchandise-staff"_s + suffix);
    }
};

class WideMerchandiseTest : public MerchandiseTest {
protected:
    WideMerchandiseTest() : MerchandiseTest({2400, 1080}) {}
};

} // namespace

TEST_F(MerchandiseTest, Looks) { showAll({}); }
TEST_F(WideMerchandiseTest, Looks) { showAll(u"-2400"_s); }

// If the server tells a senseless number of places, the client must not build them all.
TEST_F(MerchandiseTest, ShowsNoMorePlacesThanOneCanLookThrough)
{
    Value rules = host.rows().row(u"v_config_mdse"_s);
    rules.set(u"factory_job_slots"_s, 1'000'000'000);
    rules.set(u"shop_rack_size"_s, 1'000'000'000);
    open<GUIScreenMerchandising>();
    tap(u"store2"_s);
    tap(u"FAN SHOP"_s);
    EXPECT_TRUE(driver->sees(u"FAN SHOP"_s));
    EXPECT_LE(parts<GUIElement>().size(), 10'000u);
}

TEST_F(MerchandiseTest, WhatIsMadeComesIntoTheShop)
{
    open<GUIScreenMerchandising>();
    // The bag, of which there are none yet.
    tap(u"store6"_s);
    tap(u"produce"_s);
    ASSERT_EQ(count(u"start_job"_s), 1);
    // Machine 0 is busy with shirts from the beginning, so machine 1 makes the bags.
    EXPECT_TRUE(driver->sees(u"15 × Bag"_s));
    tap(u"cancelJob1"_s);
    tap(u"YES"_s);
    tap(u"produce"_s);
    // The job takes an hour, and is over in ten seconds.
    Value job = host.rows().table(u"mdse_job"_s).last();
    job.set(u"start_stamp"_s, host.time() - 3590);
    open<GUIScreenFinances>();
    open<GUIScreenMerchandising>();
    tap(u"FAN SHOP"_s);
    EXPECT_EQ(inStock(Bag), 0);
    driver->wait(12);
    EXPECT_EQ(count(u"finish"_s), 1);
    EXPECT_EQ(inStock(Bag), 15);

    Pointer* const finger = Pointer::getInstance();
    finger->press(driver->placeOf(u"store6"_s));
    for (const QString& place : {u"rack1"_s, u"rack5"_s}) {
        finger->move(driver->placeOf(place));
        driver->wait(1);
    }
    shot(u"merchandise-dragged"_s);
    finger->release(driver->placeOf(u"rack5"_s));
    finger->leave();
    driver->wait(1);
    ASSERT_EQ(count(u"start_selling"_s), 1);
    EXPECT_EQ(rackAt(5)[u"amount"_s].toInt(), 15);
    EXPECT_TRUE(driver->sees(u"15 of 100"_s));
    shot(u"merchandise-dropped"_s);
    // The time of the next sale has come.
    host.rows().row(u"v_config_mdse"_s).set(u"nNextSaleStamp"_s, host.time());
    driver->wait(60);
    EXPECT_FALSE(driver->sees(u"15 of 100"_s));
}

TEST_F(MerchandiseTest, TheFactoryTakesNothingTwiceAndLosesNothing)
{
    open<GUIScreenMerchandising>();
    tap(u"store6"_s);
    const QPointF button = driver->placeOf(u"produce"_s);
    driver->tap(button);
    driver->wait(0.15);
    // A second machine is free, but a quick series of taps is meant for one.
    for (int nTap = 2; nTap <= 4; ++nTap) {
        driver->tap(button);
        driver->wait(0.2);
    }
    driver->wait(1);
    EXPECT_EQ(count(u"start_job"_s), 1);

    // In its last ten minutes a job can't be hurried for stars any more. Half a minute is left until then. The first
    // job is that of machine 0, which makes shirts.
    Value job = host.rows().table(u"mdse_job"_s).first();
    job.set(u"duration_reduced"_s, host.time() + 630 - job[u"start_stamp"_s].toNumber());
    open<GUIScreenFinances>();
    open<GUIScreenMerchandising>();
    const auto mayHurry = [this] { return as<GUISpendStarsButton>(driver->find(u"sooner0"_s))->bEnabled(); };
    EXPECT_TRUE(mayHurry());
    driver->wait(40);
    EXPECT_FALSE(mayHurry());
    // The gateway refuses to end the job, as it does if its clock is a moment behind. The client asks again later.
    host.fail(GameHost::Fault::Refusal, u"processData mdse finish"_s);
    driver->clock.sleep(600'000);
    driver->wait(5);
    EXPECT_EQ(count(u"finish"_s), 1);
    host.fail(GameHost::Fault::None);
    driver->wait(60);
    // There were 90 shirts, and the job has made 32.
    EXPECT_EQ(inStock(Shirt), 122);
}

TEST_F(MerchandiseTest, APriceThatWasNotSetIsForgotten)
{
    open<GUIScreenMerchandising>();
    tap(u"FAN SHOP"_s);
    tap(u"store2"_s);
    const auto slider = parts<GUIBaseThermometer>().front();
    slider->currentValue(100);
    // Puts the shirt aside, and takes it up again. Its price is still the old one.
    tap(u"store2"_s);
    tap(u"store2"_s);
    EXPECT_EQ(slider->currentValue(), 50);
}

// A price that the player has only tried on the slider doesn't count when he puts the product onto a rack.
TEST_F(MerchandiseTest, APriceIsSetByItsButtonOnly)
{
    open<GUIScreenMerchandising>();
    tap(u"FAN SHOP"_s);
    tap(u"store3"_s);
    parts<GUIBaseThermometer>().front()->currentValue(20);
    carry(u"store3"_s, u"rack5"_s);
    ASSERT_EQ(productOn(5), u"flag");
    EXPECT_EQ(priceOf(Flag), 9);
    carry(u"rack5"_s, u"rack4"_s);
    EXPECT_EQ(productOn(4), u"flag");
    EXPECT_EQ(priceOf(Flag), 9);
}

TEST_F(MerchandiseTest, AFingerThatRestsOnARackTakesNothingOff)
{
    open<GUIScreenMerchandising>();
    tap(u"FAN SHOP"_s);
    Pointer* const finger = Pointer::getInstance();
    finger->press(driver->placeOf(u"rack0"_s));
    driver->wait(3);
    finger->release(driver->placeOf(u"rack0"_s));
    finger->leave();
    driver->wait(2);
    EXPECT_EQ(productOn(0), u"scarf");
    EXPECT_EQ(count(u"stop_selling"_s), 0);
    EXPECT_TRUE(driver->sees(u"80 of 100"_s));
}

TEST_F(MerchandiseTest, WithoutBuildingsItSaysWhatIsMissing)
{
    Value rules = host.rows().row(u"v_config_mdse"_s);
    rules.set(u"factory_job_slots"_s, 0);
    rules.set(u"shop_rack_size"_s, 0);
    for (const Value& rack : host.rows().table(u"mdse_rack"_s))
        host.rows().remove(u"mdse_rack"_s, rack);
    for (const Value& job : host.rows().table(u"mdse_job"_s))
        host.rows().remove(u"mdse_job"_s, job);
    open<GUIScreenMerchandising>();
    EXPECT_TRUE(driver->sees(u"Machine 1: comes with the factory"_s));
    shot(u"merchandise-nofactory"_s);
    tap(u"FAN SHOP"_s);
    EXPECT_TRUE(driver->sees(u"You have no fan shop yet. Build one beside the stadium to sell your products."_s));
    shot(u"merchandise-noshop"_s);
}

TEST_F(MerchandiseTest, ACareerOpensItsMachines)
{
    open<GUIScreenMerchandising>();
    ASSERT_TRUE(driver->sees(u"Machine 4: from career level 9"_s));
    host.rows().row(u"club.own"_s).set(u"v_career_level"_s, 9);
    driver->wait(60);
    EXPECT_TRUE(driver->sees(u"Machine 4: free"_s));
}

TEST_F(MerchandiseTest, NobodyIsAskedForAShopThatIsNotThere)
{
    keepShopApart();
    host.rows().row(u"v_config_mdse"_s).set(u"shop_rack_size"_s, 0);
    host.fail(GameHost::Fault::Refusal, u"getData mdse getShopData"_s);
    open<GUIScreenMerchandising>();
    EXPECT_FALSE(driver->sees(u"TRY AGAIN"_s));
    tap(u"FAN SHOP"_s);
    EXPECT_TRUE(driver->sees(u"You have no fan shop yet. Build one beside the stadium to sell your products."_s));
}

TEST_F(MerchandiseTest, ProductsChangeTheirPlaces)
{
    // The link by which news lead to the fan shop.
    open<GUIScreenMerchandising>(UserEventJumpLink::create(u"club_merchandising_tab_shop"_s));
    carry(u"rack0"_s, u"rack1"_s);
    EXPECT_EQ(productOn(0), u"tricot");
    EXPECT_EQ(productOn(1), u"scarf");
    // The 22 shirts go back to the 90 in the store. From there they are dropped on a button, and so come to no rack.
    carry(u"rack0"_s, u"store2"_s);
    EXPECT_FALSE(rackAt(0).isRecord());
    carry(u"store2"_s, u"setPrice"_s);
    EXPECT_FALSE(rackAt(0).isRecord());
    EXPECT_EQ(inStock(Shirt), 112);

    // Two products change places by several calls, which go on after the player has left.
    host.delayCalls(500);
    driver->drag(u"rack1"_s, u"rack4"_s);
    openScreen(classOf<GUIScreenFinances>());
    driver->wait(10);
    EXPECT_EQ(productOn(1), u"cup");
    EXPECT_EQ(productOn(4), u"scarf");
}

TEST_F(MerchandiseTest, ALostAnswerKeepsNothingFromItsPlace)
{
    open<GUIScreenMerchandising>();
    tap(u"FAN SHOP"_s);
    host.fail(GameHost::Fault::LostAnswer, u"processData mdse"_s);
    driver->drag(u"rack0"_s, u"rack1"_s);
    driver->wait(30);
    EXPECT_EQ(count(u"switch_selling"_s), 1);
    EXPECT_EQ(productOn(0), u"tricot");
    EXPECT_EQ(productOn(1), u"scarf");
    EXPECT_EQ(GUIMdseDataHandler::getInstance()->nPositionOf(Scarf), 1);
}

// The client asks for the shop whether the product has reached its rack, since the first answer doesn't tell.
TEST_F(MerchandiseTest, ALostAnswerToASaleIsFoundOutInTheShop)
{
    keepShopApart();
    open<GUIScreenMerchandising>(UserEventJumpLink::create(u"club_merchandising_tab_shop"_s));
    host.fail(GameHost::Fault::LostAnswer, u"processData mdse"_s);
    driver->drag(u"store3"_s, u"rack5"_s);
    driver->wait(10);
    EXPECT_FALSE(driver->sees(u"ERROR"_s));
    EXPECT_EQ(count(u"start_selling"_s), 1);
    EXPECT_EQ(GUIMdseDataHandler::getInstance()->nPositionOf(Flag), 5);
}

// As long as the job still shows its old end, the player would pay to hurry it once more.
TEST_F(MerchandiseTest, AfterALostAnswerTheButtonOpensBesideTheNewTime)
{
    open<GUIScreenMerchandising>();
    const GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
    const qint64 before = handler.jobIn(0)->duration_reduced;
    host.fail(GameHost::Fault::LostAnswer, u"setElement mdse_job accelerate"_s);
    tap(u"sooner0"_s);
    driver->tap(u"USE"_s);
    ASSERT_TRUE(driver->waitFor([&] { return handler.bIsBusy(); }));
    ASSERT_TRUE(driver->waitFor([&] { return !handler.bIsBusy(); }));
    EXPECT_LT(handler.jobIn(0)->duration_reduced, before);
}

TEST_F(MerchandiseTest, TheStaffIsHiredWhereItIsMissed)
{
    open<GUIScreenMerchandising>();
    for (const QString& type : {u"supervisor"_s, u"salesmanager"_s}) {
        tap(u"merchandiseStaff"_s);
        tap(u"TO THE STAFF"_s);
        tap(u"APPLICATIONS"_s);
        tap(u"job_"_s + type);
        tap(u"hireForStars"_s);
        tap(u"USE"_s);
        EXPECT_TRUE(UtilsEmployee::getHired(type)) << qPrintable(type);
        tap(u"BACK"_s);
    }
    tap(u"merchandiseStaff"_s);
    shot(u"merchandise-hired"_s);
}

TEST_F(MerchandiseTest, WhileItIsReadItTakesNoTaps)
{
    const QString sLoading = u"MDSE_IO_Request"_s;
    const auto isLocked = [&] { return Loading::getInstance()->getDebugOutput().contains(sLoading); };
    open<GUIScreenMerchandising>();
    host.delayCalls(1000);
    driver->tap(u"CASHBOOK"_s);
    driver->wait(0.5);
    EXPECT_TRUE(isLocked());
    driver->tap(u"FACTORY"_s);
    driver->wait(3);
    EXPECT_FALSE(isLocked());
    EXPECT_TRUE(driver->sees(u"Sold"_s));
    // After a refusal he can try again.
    host.delayCalls(0);
    host.fail(GameHost::Fault::Refusal, u"getData mdse"_s);
    RemoteServiceCache::getInstance()->deleteAll();
    tap(u"BALANCE"_s);
    EXPECT_FALSE(isLocked());
    host.fail(GameHost::Fault::None, u"getData mdse"_s);
    tap(u"tryAgain"_s);
    EXPECT_FALSE(driver->sees(u"tryAgain"_s));
    EXPECT_FALSE(parts<GUIMdseSalesChart>().empty());
    // News of the shop only lock the screen, but on a slow line he sees why nothing answers.
    tap(u"FACTORY"_s);
    host.delayCalls(4000);
    host.gateway().outdate(u"getData"_s, u"mdse"_s, u"mdse_shop_updated"_s);
    ASSERT_TRUE(driver->waitFor(isLocked, 60));
    EXPECT_TRUE(parts<GUILoadingCircle>().empty());
    driver->wait(1.5);
    EXPECT_FALSE(parts<GUILoadingCircle>().empty());
    driver->wait(5);
    EXPECT_TRUE(parts<GUILoadingCircle>().empty());
}

TEST_F(MerchandiseTest, AfterARefusalEverythingIsWhereItWas)
{
    open<GUIScreenMerchandising>();
    tap(u"FAN SHOP"_s);
    host.fail(GameHost::Fault::Refusal, u"processData mdse"_s);
    // A product that is dropped beside the racks, such as on the button "setPrice", goes back into the store.
    for (const QString& place : {u"rack2"_s, u"setPrice"_s}) {
        driver->drag(u"rack0"_s, place);
        driver->wait(1);
        tap(u"OK"_s);
        EXPECT_TRUE(driver->sees(u"80 of 100"_s)) << qPrintable(place);
    }
    driver->drag(u"store3"_s, u"rack2"_s);
    driver->wait(1);
    tap(u"OK"_s);
    shot(u"merchandise-refused"_s);
    host.fail(GameHost::Fault::None);
    driver->drag(u"store3"_s, u"rack2"_s);
    driver->wait(1);
    EXPECT_EQ(productOn(2), u"flag");
}

TEST_F(MerchandiseTest, NoChartStandsUnderTheNameOfAnotherProduct)
{
    open<GUIScreenMerchandising>();
    tap(u"BALANCE"_s);
    tap(u"store1"_s);
    const auto isSeen = [this] { return !parts<GUIMdseSalesChart>().empty(); };
    ASSERT_TRUE(isSeen());
    RemoteServiceCache::getInstance()->deleteAll();
    host.fail(GameHost::Fault::Refusal, u"getData mdse getChartData"_s);
    tap(u"store2"_s);
    EXPECT_FALSE(isSeen());
    host.fail(GameHost::Fault::None);
    tap(u"TRY AGAIN"_s);
    EXPECT_TRUE(isSeen());
}

TEST_F(MerchandiseTest, TheCashbookStaysWhereItIsScrolled)
{
    open<GUIScreenMerchandising>();
    tap(u"CASHBOOK"_s);
    // The arrow at the right end of the stepper, for more days.
    const QPointF longer(driver->find(u"depth"_s)->bounds(nullptr).width() / 2 - 8, 0);
    for (int i = 0; i < 2; ++i)
        tap(driver->placeOf(u"depth"_s) + longer);
    const Ref<GUIBlittedScrollPane> pane =
        parts<GUIDatagridContainer>(currentScreen()).back()->dataGrid()->scrollPaneY();
    driver->swipe(static_cast<Node*>(pane.get()), 0, -1);
    driver->wait(1);
    const double y = pane->getScrollContentY();
    ASSERT_LT(y, 0);
    Value resources = host.rows().row(u"v_club_resources"_s).copyOfMembers();
    resources.set(u"money"_s, resources[u"money"_s].toNumber() + 1);
    host.gateway().push(u"v_club_resources"_s, resources);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(1);
    EXPECT_EQ(pane->getScrollContentY(), y);
}

TEST_F(MerchandiseTest, AQuestionAboutOneMachineOutlivesNewsOfAnother)
{
    open<GUIScreenMerchandising>();
    tap(u"sooner0"_s);
    ASSERT_FALSE(parts<GUIStarsConfirmationPopUp>().empty());
    // A job of the second machine, whose slot is 1.
    host.gateway().push(u"mdse_job"_s, Value::record({{u"mdse_job_id"_s, 77},
                                                      {u"club_id"_s, 7001},
                                                      {u"mdse_product_type_id"_s, 1},
                                                      {u"slot"_s, 1},
                                                      {u"start_stamp"_s, host.time()},
                                                      {u"duration"_s, 7200},
                                                      {u"duration_reduced"_s, 7200},
                                                      {u"amount"_s, 10},
                                                      {u"costs"_s, 10},
                                                      {u"v_product_name"_s, u"scarf"}}));
    NotificationSystem::getInstance()->forceTick();
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(u"sooner1"_s); }));
    EXPECT_FALSE(parts<GUIStarsConfirmationPopUp>().empty());
}
