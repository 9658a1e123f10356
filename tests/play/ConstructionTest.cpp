#include "core/events/ElementEvent.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIMovie.h"
#include "core/ui/popup/GUIPopUpMessage.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/view/GUIScreen.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "elements/construction/UpgradeChoice.h"
#include "game/calls/ArenaController.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GUIStarsConfirmationPopUp.h"
#include "play/Play.h"
#include "runtime/media/Movie.h"
#include "views/club/screens/arena/construction/GUIBuildingDetails.h"
#include "views/club/screens/arena/construction/GUIBuildingSlot.h"
#include "views/club/screens/arena/construction/GUIConstructionMenu.h"
#include "views/club/screens/arena/construction/GUIUpgradesMenu.h"

namespace {

// Listens for the test, and counts how often the menu is closed.
struct Owner : Object {
    void onClose() { ++nClosed; }
    int nClosed = 0;
};

// Opens the menus in which the player builds and upgrades, over the home screen. A building is found by its position on
// the stadium's map.
class ConstructionTest : public Play {
protected:
    explicit ConstructionTest(const QSize& size = {1024, 768}) : Play(size) {}
    ~ConstructionTest() override
    {
        if (menu)
            menu->destroy();
        ArenaController::getInstance()->destroy();
    }

    // Logs in, and reads what the club has built before and may build again for nothing.
    void begin()
    {
        startAndLogIn();
        ArenaController::getInstance()->build();
        ArenaController::getInstance()->addEventListener(
            ArenaController::CALL_GET_BUILDING_MEMORY,
            {owner.get(), [this](const ArenaAnswerEvent& event) { memory = event.records(); }});
        ArenaController::getInstance()->getBuildingMemory();
        driver->waitFor([this] { return bool(memory); });
    }
    // Makes a menu, in place of the one before.
    template <class Menu>
    Ref<Menu> place()
    {
        constexpr double X = 32, Y = 40;
        if (menu)
            menu->destroy();
        const auto made = make<Menu>(ViewManager::getInstance()->currentView()->getCurrentScreen());
        made->setSize(810, 424);
        made->move(X, Y);
        menu = made;
        return made;
    }
    static Ref<Data_club_building> plot(int position)
    {
        return as<Data_club_building>(DataStorage::dataVectClubBuilding()->getElementByProps(
            Data_club_building::DATA_ID, Value::record({{u"position"_s, position}})));
    }
    void openConstruction(int position)
    {
        place<GUIConstructionMenu>()->setData(plot(position), memory);
        driver->wait(0.5);
    }
    void openUpgrades(int position)
    {
        place<GUIUpgradesMenu>()->setData(plot(position));
        driver->wait(0.5);
    }

    // Taps the button while that call fails, and closes the messages that tell the player so.
    void tapInVain(const QString& button, GameHost::Fault fault, const QString& call)
    {
        host.fail(fault, call);
        driver->tap(button);
        EXPECT_TRUE(driver->waitFor([this] { return !parts<GUIPopUpMessage>().empty(); }, 90));
        host.fail(GameHost::Fault::None, call);
        while (!parts<GUIPopUpMessage>().empty()) {
            driver->tap(u"OK"_s);
            driver->wait(0.5);
        }
    }
    bool sees(const QString& text) const { return driver->sees(text); }

    static qint64 money() { return DataStorage::dataClub()->money; }
    static qint64 stars() { return DataStorage::dataAccount()->coins; }

    const Ref<Owner> owner = make<Owner>();
    Ref<DataVect> memory;
    Ref<GUIBuildingMenu> menu;
};

class WideConstructionTest : public ConstructionTest {
protected:
    WideConstructionTest() : ConstructionTest({2400, 1080}) {}
};

// Positions on the map. The builders are at work on the medical centre when the player begins.
constexpr int Pitches = 203, Office = 215, Academy = 230, Medical = 239, Lawn = 613, Stand = 502, Flowers = 554;
// Ids of what can be built.
constexpr int NoOffice = 301, OfficeLevel3 = 304, FlowerBed = 451;

} // namespace

TEST_F(ConstructionTest, ShowsStandsInTheClubsColours)
{
    begin();
    openConstruction(Stand);
    int nStands = 0;
    for (const Ref<GUIBuildingPreviewThumb>& thumb : parts<GUIBuildingPreviewThumb>(menu.get())) {
        const Movie* const picture = thumb->imgBuilding()->getMovieClip();
        // What is drawn in the club's first colour has this name.
        const Node* const seats = picture ? picture->descendantByName(u"c1"_s) : nullptr;
        if (!seats)
            continue;
        ++nStands;
        EXPECT_EQ(seats->colorTransform(), tint(Rgb(DataStorage::dataClub()->dataAvatar->v_logo_color1)));
    }
    EXPECT_GT(nStands, 1);
}

TEST_F(ConstructionTest, ShowsWhatAPlotCanBecome)
{
    begin();
    openConstruction(Office);
    shot(u"construction-office"_s);
    openConstruction(Medical);
    shot(u"construction-medical"_s);
    openConstruction(Lawn);
    shot(u"construction-lawn"_s);
    openConstruction(Stand);
    shot(u"construction-stand"_s);
    openUpgrades(Pitches);
    shot(u"upgrades-training"_s);
    openUpgrades(Stand);
    shot(u"upgrades-arena"_s);
    driver->tap(u"The Red End"_s);
    shot(u"upgrades-offer"_s);
    // This upgrade is not sold any more.
    driver->tap(u"The Towers"_s);
    shot(u"upgrades-deprecated"_s);
    EXPECT_FALSE(sees(u"BUY"_s));
    DataStorage::dataAccount()->coins = 10;
    openUpgrades(Stand);
    shot(u"upgrades-poor"_s);
    EXPECT_TRUE(sees(u"TO THE SHOP"_s));
}

TEST_F(WideConstructionTest, ShowsWhatAPlotCanBecome)
{
    begin();
    openConstruction(Office);
    shot(u"construction-office-wide"_s);
    openUpgrades(Pitches);
    shot(u"upgrades-training-wide"_s);
}

TEST_F(ConstructionTest, TellsWhatStandsAgainstABuilding)
{
    begin();
    const auto kind = [](qint64 id) {
        return DataStorage::dataVectArenaBuildings()->getElementById<Data_arena_building>(id);
    };
    const auto look = [this](int position, const QString& entry, const QString& shotName) {
        openConstruction(position);
        driver->tap(entry);
        shot(u"construction-"_s + shotName);
    };
    // The luxury model takes the place of what stands there.
    openConstruction(Pitches);
    shot(u"construction-luxury"_s);
    EXPECT_TRUE(sees(u"EXCHANGE"_s));
    // Decorations have no luxury models, although some cost stars.
    openConstruction(Flowers);
    EXPECT_FALSE(sees(u"EXCHANGE"_s));

    look(Office, u"Office, level 4"_s, u"locked"_s);
    EXPECT_TRUE(sees(u"Needed: Office, level 3"_s));
    // Now the office has been at level 3 before.
    plot(Office)->v_head_level = 3;
    look(Office, u"Office, level 4"_s, u"two-prices"_s);
    EXPECT_TRUE(sees(u"OR"_s));
    EXPECT_EQ(parts<GUISpendStarsButton>(menu).size(), 1u);

    Data_arena_building& offer = *kind(FlowerBed);
    offer.v_isOffer = true;
    offer.price_stars = 30;
    offer.v_modPriceStars = 20;
    look(Lawn, u"Flower bed"_s, u"offer"_s);

    // The offer ends before the player has made up his mind.
    const Ref<Data> later = offer.clone();
    as<Data_arena_building>(later)->v_isOffer = false;
    as<Data_arena_building>(later)->v_modPriceStars = 30;
    NotificationSystem::getInstance()->dispatchNotification(later);
    EXPECT_FALSE(sees(u"Before:"_s));
    EXPECT_EQ(parts<GUISpendStarsButton>(menu).front()->nCurrStarsValue(), 30);

    DataStorage::dataClub()->money = 100;
    look(Office, u"Office, level 3"_s, u"poor"_s);
    EXPECT_TRUE(sees(u"You have too little money"_s));
    EXPECT_FALSE(sees(u"BUY"_s));
    // A discount makes the office cheap enough.
    kind(OfficeLevel3)->v_modPriceIngame = 100;
    openConstruction(Office);
    driver->tap(u"Office, level 3"_s);
    EXPECT_TRUE(sees(u"BUY"_s));
}

// The time also runs while the menu is closed.
TEST_F(ConstructionTest, TheTimeOfAnOfferRunsOut)
{
    Value offer = host.rows().byId(u"arena_building"_s, FlowerBed);
    offer.set(u"v_isOffer"_s, true);
    offer.set(u"v_offerDuration"_s, 7200);
    offer.set(u"price_stars"_s, 30);
    offer.set(u"v_modPriceStars"_s, 20);
    begin();
    for (const QString& sLeft : {u"01:59:"_s, u"01:58:"_s}) {
        openConstruction(Lawn);
        driver->tap(u"Flower bed"_s);
        EXPECT_TRUE(driver->sees(sLeft));
        shot(u"construction-offer"_s);
        driver->wait(60);
    }
}

// While the player is asked whether he wants to spend his stars, the club earns a little.
TEST_F(ConstructionTest, AQuestionWhetherToPayOutlivesOtherNews)
{
    Value flowers = host.rows().byId(u"arena_building"_s, FlowerBed);
    // The flower bed costs stars, with no discount.
    for (const QString& sPrice : {u"price_stars"_s, u"v_modPriceStars"_s})
        flowers.set(sPrice, 30);
    begin();
    openConstruction(Lawn);
    driver->tap(u"Flower bed"_s);
    driver->tap(u"BUY"_s);
    ASSERT_EQ(parts<GUIStarsConfirmationPopUp>().size(), 1u);
    const qint64 nBefore = money();
    Value resources = host.rows().row(u"v_club_resources"_s).copyOfMembers();
    resources.set(u"money"_s, nBefore + 1);
    host.gateway().push(u"v_club_resources"_s, resources);
    NotificationSystem::getInstance()->forceTick();
    ASSERT_TRUE(driver->waitFor([=] { return money() == nBefore + 1; }));
    driver->wait(1);
    EXPECT_EQ(parts<GUIStarsConfirmationPopUp>().size(), 1u);
    // The lawn wears, and gets a new colour, for which the menu is drawn anew.
    Value lawn = host.rows().matching(u"club_building"_s, Value::record({{u"position"_s, Lawn}})).first();
    for (const QString& sColumn : {u"condition"_s, u"color1"_s}) {
        lawn.set(sColumn, 5);
        host.gateway().push(u"club_building"_s, lawn);
        NotificationSystem::getInstance()->forceTick();
        driver->wait(2);
        EXPECT_EQ(parts<GUIStarsConfirmationPopUp>().size(), 1u);
    }
    driver->tap(u"USE"_s);
    driver->wait(1);
    EXPECT_GT(plot(Lawn)->build_queue_pos, 0);
}

// The building is paid once, however the call ends, and however often the player taps meanwhile.
TEST_F(ConstructionTest, ABuildingIsPaidOnce)
{
    constexpr int Price = 233'000;
    const QString call = u"setElement club_building arena_upgrade"_s;
    begin();
    const qint64 nBefore = money();
    openConstruction(Office);
    driver->tap(u"Office, level 3"_s);
    int nCalls = 0;
    for (const GameHost::Fault fault :
         {GameHost::Fault::Refusal, GameHost::Fault::ServerError, GameHost::Fault::Silence}) {
        tapInVain(u"BUY"_s, fault, call);
        EXPECT_EQ(host.count(call), ++nCalls);
        EXPECT_FALSE(sees(u"Your builders have a new job."_s));
        EXPECT_EQ(money(), nBefore);
    }

    host.delayCalls(4000);
    const QPointF buy = driver->placeOf(u"BUY"_s);
    driver->tap(buy);
    EXPECT_TRUE(sees(u"Your builders have a new job."_s));
    shot(u"construction-ordered"_s);
    driver->tap(buy);
    // The player opens the menu anew, and taps again.
    openConstruction(Office);
    driver->tap(u"Office, level 3"_s);
    driver->tap(buy);
    host.delayCalls(0);
    ++nCalls;
    ASSERT_TRUE(driver->waitFor([this] { return sees(u"CANCEL"_s); }));
    EXPECT_EQ(money(), nBefore - Price);
    EXPECT_EQ(host.count(call), nCalls);
    shot(u"construction-job"_s);
}

TEST_F(ConstructionTest, NothingElseIsSoldForAPlotWithAJob)
{
    begin();
    openConstruction(Lawn);
    driver->tap(u"Flower bed"_s);
    driver->tap(u"BUY"_s);
    ASSERT_TRUE(driver->waitFor([this] { return sees(u"CANCEL"_s); }));
    const int nOrders = host.count(u"setElement club_building arena_upgrade"_s);
    driver->tap(u"Fountain"_s);
    driver->tap(u"BUY"_s);
    EXPECT_TRUE(sees(u"Your builders already have a job here."_s));
    shot(u"construction-plot-busy"_s);
    EXPECT_EQ(host.count(u"setElement club_building arena_upgrade"_s), nOrders);
}

TEST_F(ConstructionTest, OrdersGoToThePlotThatIsOpen)
{
    constexpr int OtherLawn = 640;
    begin();
    openConstruction(Lawn);
    driver->tap(u"Flower bed"_s);
    // Meanwhile news come of another plot, on which the same can be built.
    NotificationSystem::getInstance()->dispatchNotification(plot(OtherLawn)->clone());
    menu->addEventListener(ElementEvent::CLOSE_EVENT, {owner.get(), &Owner::onClose});
    // The player taps twice. Between the two taps the button OK takes the place of BUY, and would close the menu.
    const QPointF buy = driver->placeOf(u"BUY"_s);
    driver->tap(buy);
    driver->wait(0.1);
    driver->tap(buy);
    driver->wait(1);
    EXPECT_GT(plot(Lawn)->build_queue_pos, 0);
    EXPECT_EQ(plot(OtherLawn)->build_queue_pos, 0);
    EXPECT_EQ(owner->nClosed, 0);

    driver->tap(u"OK"_s);
    EXPECT_EQ(owner->nClosed, 1);
}

TEST_F(ConstructionTest, AJobIsCancelled)
{
    // What the club has paid for the medical centre, and gets back.
    constexpr int Paid = 104'000;
    const QString call = u"setElement club_building arena_abort"_s;
    begin();
    const qint64 nBefore = money(), nStars = stars();
    openConstruction(Medical);
    // The player is asked first, since the builders' work until now would be lost.
    tap(u"CANCEL"_s);
    EXPECT_TRUE(sees(u"If you cancel the job, you get"_s));
    shot(u"construction-cancel"_s);
    // In the question cancelAction means no, and confirmAction yes.
    tap(u"cancelAction"_s);
    for (const GameHost::Fault fault : {GameHost::Fault::Refusal, GameHost::Fault::ServerError}) {
        tap(u"CANCEL"_s);
        tapInVain(u"confirmAction"_s, fault, call);
    }
    EXPECT_EQ(plot(Medical)->build_queue_pos, 1);
    EXPECT_EQ(host.count(call), 2);
    tap(u"CANCEL"_s);
    tap(u"confirmAction"_s);
    EXPECT_EQ(plot(Medical)->build_queue_pos, 0);
    EXPECT_EQ(money(), nBefore + Paid);
    EXPECT_EQ(stars(), nStars);
    EXPECT_FALSE(sees(u"CANCEL"_s));
    EXPECT_TRUE(sees(u"BUY"_s));
}

// The player looks at the first job while the second one is being called off.
TEST_F(ConstructionTest, OnlyTheCancelledJobEnds)
{
    begin();
    openConstruction(Lawn);
    driver->tap(u"Flower bed"_s);
    driver->tap(u"BUY"_s);
    ASSERT_TRUE(driver->waitFor([this] { return sees(u"CANCEL"_s); }));
    openConstruction(Lawn);
    tap(u"CANCEL"_s);
    host.delayAnswers(4000);
    driver->tap(u"confirmAction"_s);
    openConstruction(Medical);
    driver->wait(8);
    host.delayAnswers(0);
    EXPECT_EQ(plot(Lawn)->build_queue_pos, 0);
    EXPECT_TRUE(sees(u"CANCEL"_s));
}

// The job goes on meanwhile, and the gateway tells how far it is.
TEST_F(ConstructionTest, TheQuestionWhetherToCancelStaysWhenNewsOfTheJobCome)
{
    begin();
    openConstruction(Medical);
    tap(u"CANCEL"_s);
    host.gateway().push(u"club_building"_s,
                        host.rows().matching(u"club_building"_s, Value::record({{u"position"_s, Medical}})).first());
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    EXPECT_TRUE(sees(u"confirmAction"_s));
}

TEST_F(ConstructionTest, ABuildingIsFinishedWhileThePlayerLooks)
{
    constexpr int Seconds = 60;
    Value row = host.rows().matching(u"club_building"_s, Value::record({{u"position"_s, Medical}})).first();
    row.set(u"v_finish_time"_s, std::floor(host.time()) + Seconds);
    begin();
    openConstruction(Medical);
    EXPECT_TRUE(sees(u"CANCEL"_s));
    driver->wait(Seconds + 5);
    EXPECT_EQ(plot(Medical)->level, 2);
    EXPECT_TRUE(sees(u"Stands here now"_s));
    EXPECT_FALSE(sees(u"CANCEL"_s));
    EXPECT_FALSE(sees(u"Under construction"_s));
}

TEST_F(ConstructionTest, WhatStoodBeforeIsBuiltAgainForNothing)
{
    // The office has been taken down.
    Value office = host.rows().matching(u"club_building"_s, Value::record({{u"position"_s, Office}})).first();
    office.set(u"arena_building_id"_s, NoOffice);
    office.set(u"level"_s, 0);
    begin();
    const qint64 nBefore = money();
    openConstruction(Office);
    driver->tap(u"Office, level 1"_s);
    shot(u"construction-rebuild"_s);
    host.delayCalls(2000);
    // The player taps again before the answer comes.
    const QPointF button = driver->placeOf(u"BUILD AGAIN"_s);
    driver->tap(button);
    driver->wait(1);
    driver->tap(button);
    driver->wait(10);
    EXPECT_EQ(host.count(u"setElement club_building arena_upgrade"_s), 1);
    EXPECT_EQ(plot(Office)->build_level, 1);
    EXPECT_EQ(money(), nBefore);
}

// Neither a lower level nor a mere building site is offered as if it were a gain.
TEST_F(ConstructionTest, WhoeverTakesAStepDownIsAskedFirst)
{
    const QString call = u"setElement club_building arena_upgrade"_s;
    begin();
    for (const QString& sLower : {u"Office, level 1"_s, u"BUILDING SITE: Office"_s}) {
        openConstruction(Office);
        // Scrolls to the levels below the present one.
        driver->drag(u"Office, level 3"_s, u"Office, level 5"_s);
        driver->tap(sLower);
        EXPECT_FALSE(sees(u"BUILD AGAIN"_s));
        EXPECT_TRUE(sees(u"Your builders take down what stands here: Office, level 2."_s));
        shot(u"construction-step-down"_s);
        driver->tap(u"TAKE DOWN"_s);
        shot(u"construction-step-down-question"_s);
        driver->tap(u"NO"_s);
        driver->wait(1);
        EXPECT_EQ(host.count(call), 0);
    }
    // The question's own button says the same.
    driver->tap(u"TAKE DOWN"_s);
    driver->tap(u"TAKE DOWN"_s);
    driver->wait(2);
    EXPECT_EQ(host.count(call), 1);
    EXPECT_GT(plot(Office)->build_queue_pos, 0);
    EXPECT_EQ(plot(Office)->build_level, 0);

    // A lower level can also cost stars. They are not spent before both questions are answered.
    const qint64 nStars = stars();
    openConstruction(Academy);
    driver->drag(u"Youth academy, level 4"_s, u"Youth academy, level 5"_s);
    driver->tap(u"Youth academy, level 3, luxury"_s);
    for (const QString& sAnswer : {u"NO"_s, u"TAKE DOWN"_s}) {
        EXPECT_EQ(stars(), nStars);
        driver->tap(u"BUY"_s);
        driver->tap(u"USE"_s);
        driver->wait(1);
        EXPECT_TRUE(sees(u"Your builders take down"_s));
        driver->tap(sAnswer);
        driver->wait(2);
    }
    EXPECT_LT(stars(), nStars);
}

// The price rises while he is asked, and the button looks for a new one only once a second.
TEST_F(ConstructionTest, AStepDownIsNotPaidAtAnUnreadPrice)
{
    begin();
    openConstruction(Academy);
    driver->drag(u"Youth academy, level 4"_s, u"Youth academy, level 5"_s);
    driver->tap(u"Youth academy, level 3, luxury"_s);
    driver->tap(u"BUY"_s);
    driver->tap(u"USE"_s);
    driver->wait(1);
    const QPointF yes = driver->placeOf(u"TAKE DOWN"_s);
    for (const auto& building : DataStorage::dataVectArenaBuildings()->getElements<Data_arena_building>())
        building->v_modPriceStars = building->v_modPriceStars * 2;
    driver->tapAtOnce(yes);
    driver->wait(2);
    ASSERT_EQ(host.count(u"setElement club_building arena_upgrade"_s), 0);
    EXPECT_TRUE(parts<GUISpendStarsButton>(menu).front()->bEnabled());
}

TEST_F(ConstructionTest, AnUpgradeIsPaidOnce)
{
    constexpr int DefenceHall = 2, Price = 30;
    begin();
    Settings::STARS_CONFIRMATION(false);
    const qint64 nBefore = stars();
    const QString call = u"processData buildingUpgrades buy"_s;
    openUpgrades(Pitches);
    driver->tap(u"Defence hall"_s);
    for (const GameHost::Fault fault : {GameHost::Fault::Refusal, GameHost::Fault::ServerError})
        tapInVain(u"BUY"_s, fault, call);
    const QPointF buy = driver->placeOf(u"BUY"_s);
    driver->tap(buy);
    driver->tap(buy);
    driver->wait(1);
    EXPECT_EQ(host.count(call), 3);
    EXPECT_EQ(stars(), nBefore - Price);
    EXPECT_TRUE(sees(u"RENEW"_s));
    shot(u"upgrades-bought"_s);

    const QString hide = u"setElement club_building_upgrades visibility"_s;
    tapInVain(u"View"_s, GameHost::Fault::Refusal, hide);
    const auto isVisible = [] {
        const auto* upgrades = ConstantDataStorage::dataVectBuildingUpgrades().get();
        return UpgradeChoice::owned(*upgrades->getElementById<Data_building_upgrades>(DefenceHall))->visible;
    };
    driver->tap(u"View"_s);
    driver->wait(1);
    EXPECT_EQ(host.count(hide), 2);
    EXPECT_FALSE(isVisible());
    // The player need not wait for an answer: each tap counts, and the last choice holds.
    host.delayCalls(1000);
    for (int nTaps = 0; nTaps < 3; ++nTaps) {
        driver->tap(u"View"_s);
        driver->wait(0.6);
    }
    host.delayCalls(0);
    driver->wait(8);
    EXPECT_EQ(host.count(hide), 5);
    EXPECT_TRUE(isVisible());
}

// The first upgrade in the list has run out, and another one is valid for twelve days more.
TEST_F(ConstructionTest, TheUpgradesOpenAtTheOneThatTheClubHas)
{
    host.rows().add(u"club_building_upgrades"_s,
                    Value::record({{u"building_upgrades_id"_s, 1}, {u"in_possession"_s, 0}, {u"v_is_valid"_s, false}}));
    begin();
    openUpgrades(Pitches);
    EXPECT_TRUE(sees(u"Has run out"_s));
    EXPECT_TRUE(sees(u"12 days"_s));
}

TEST_F(ConstructionTest, AnUpgradeThatNeverEndsHasNoDays)
{
    const auto shows = [this](const QString& sText) {
        return std::ranges::any_of(parts<GUIText>(menu), [&](const auto& text) { return text->sText() == sText; });
    };
    const auto expectNoDays = [&] {
        EXPECT_TRUE(shows(u"Duration:"_s));
        EXPECT_FALSE(shows(u"0 days"_s));
    };
    for (Value upgrade : host.rows().table(u"building_upgrades"_s))
        upgrade.set(u"contract_duration"_s, 0);
    begin();
    const auto owned = DataStorage::dataVectClubBuildingUpgrades()->getElement<Data_club_building_upgrades>();
    ASSERT_TRUE(owned->v_is_valid);
    owned->valid_till = 0;
    owned->v_valid_days = 0;
    openUpgrades(Pitches);
    shot(u"upgrades-endless"_s);
    // The upgrade that the club has is open at first.
    EXPECT_TRUE(sees(u"View"_s));
    expectNoDays();
    driver->tap(u"Defence hall"_s);
    EXPECT_TRUE(sees(u"BUY"_s));
    expectNoDays();
}

TEST_F(ConstructionTest, ALinkLeadsToAnUpgradeBelowTheOthers)
{
    constexpr int More = 6;
    const Value upgrade = host.rows().table(u"building_upgrades"_s).first();
    for (int i = 0; i < More; ++i) {
        Value copy = upgrade.copyOfMembers();
        copy.set(u"building_upgrades_id"_s, 900 + i);
        copy.set(u"contract_duration"_s, 300 + i);
        host.rows().add(u"building_upgrades"_s, copy);
    }
    begin();
    const auto opened = place<GUIUpgradesMenu>();
    opened->setData(plot(Pitches));
    const auto yFirst = [this] { return parts<GUIBuildingSlot>(menu).front()->localToGlobal({0, 0}).y(); };
    const double yBefore = yFirst();
    opened->selectByBuildingUpgrade(
        *ConstantDataStorage::dataVectBuildingUpgrades()->getElementById<Data_building_upgrades>(900 + More - 1));
    shot(u"upgrades-linked"_s);
    EXPECT_TRUE(sees(u"305 days"_s));
    // The list stays where it was.
    EXPECT_EQ(yFirst(), yBefore);
}

TEST_F(ConstructionTest, AnUpgradeCanBeBoughtOnceItsBuildingStands)
{
    begin();
    const auto tell = [](int nLevel) {
        const auto row = as<Data_club_building>(plot(Pitches)->clone());
        row->level = nLevel;
        NotificationSystem::getInstance()->dispatchNotification(row);
    };
    tell(0);
    openUpgrades(Pitches);
    driver->tap(u"Defence hall"_s);
    EXPECT_FALSE(sees(u"BUY"_s));
    tell(1);
    driver->wait(0.5);
    EXPECT_TRUE(sees(u"BUY"_s));
}

TEST_F(ConstructionTest, AnUpgradeIsRenewedOnce)
{
    constexpr int Price = 30;
    const QString call = u"setElement club_building_upgrades extend"_s;
    host.rows().table(u"club_building_upgrades"_s).first().set(u"v_is_extend_allowed"_s, true);
    begin();
    const qint64 nBefore = stars();
    openUpgrades(Pitches);
    // The player is asked before, and may change his mind.
    driver->tap(u"RENEW"_s);
    shot(u"upgrades-question"_s);
    driver->tap(u"CANCEL"_s);
    driver->wait(1);
    EXPECT_EQ(host.count(call), 0);
    Settings::STARS_CONFIRMATION(false);
    for (const GameHost::Fault fault : {GameHost::Fault::Refusal, GameHost::Fault::ServerError})
        tapInVain(u"RENEW"_s, fault, call);
    host.delayCalls(3000);
    const QPointF renew = driver->placeOf(u"RENEW"_s);
    driver->tap(renew);
    // The player leaves the stadium and comes back.
    ArenaController::getInstance()->destroy();
    ArenaController::getInstance()->build();
    openUpgrades(Pitches);
    driver->tap(renew);
    host.delayCalls(0);
    driver->wait(5);
    EXPECT_EQ(host.count(call), 3);
    EXPECT_EQ(stars(), nBefore - Price);
    // The upgrade had 12 days left, and is renewed for a year.
    EXPECT_TRUE(sees(u"377 days"_s));
}
