#include "core/events/ElementEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIMovie.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "elements/stadium/GUIArenaPartSelection.h"
#include "elements/stadium/GUIBuildingControlBar.h"
#include "elements/stadium/GUIBuildingControlBarButton.h"
#include "elements/stadiumMap/GUIArena.h"
#include "elements/stadiumMap/GUIArenaStands.h"
#include "elements/stadiumMap/GUIBuilding.h"
#include "elements/stadiumMap/GUIStadiumPanel.h"
#include "elements/stadiumMap/GUITileMap.h"
#include "elements/stadiumMap/TileGrid.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "frame/MenuController.h"
#include "frame/ViewScreenController.h"
#include "game/calls/ArenaController.h"
#include "game/messages/StadiumMessage.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "play/Play.h"
#include "runtime/input/Pointer.h"
#include "runtime/media/Movie.h"
#include "views/club/GUIViewClub.h"
#include "views/club/screens/arena/GUIScreenArena.h"
#include "views/club/screens/arena/buildingQueue/GUIBuildingList.h"
#include "views/club/screens/arena/construction/GUIConstructionMenu.h"
#include "views/club/screens/arena/construction/GUILuxurySwap.h"
#include "views/club/screens/arena/construction/GUIUpgradesMenu.h"
#include "views/club/screens/arena/details/GUIStadiumDetails.h"
#include "views/club/screens/arena/themes/GUIArenaThemePreviewWindow.h"
#include "views/club/screens/arena/themes/GUIArenaThemes.h"
#include "views/club/screens/bank/GUIScreenBank.h"
#include "views/opponent/screens/GUIScreenOpponentProfile.h"

namespace {

// The plots of some buildings. The arena's parts are tapped by the names of their pictures: "gras" is the pitch, and
// "nw_platform" the stand in the north-west.
enum { TrainingCentre = 203, Office = 215, Clinic = 239, FanShop = 332 };
// The id of the landscape "sea".
constexpr int Sea = 7;
// A spot on the map without a building, beside all menus.
constexpr QPointF FreeSpot(100, 660);

class StadiumTest : public Play {
protected:
    explicit StadiumTest(const QSize& size = {1024, 768}) : Play(size) { open<GUIScreenArena>(); }

    GUITileMap& map() { return *parts<GUITileMap>().front(); }
    GUIBuilding& buildingAt(qint64 nPosition)
    {
        for (const auto& building : map().vectBuildings())
            if (building->dataClubBuilding()->position == nPosition)
                return *building;
        throw std::runtime_error("No building there");
    }
    void tapBuilding(qint64 nPosition) { tap(&buildingAt(nPosition)); }
    // Taps the arena in its middle. "gras" is the name of the pitch in the arena's picture.
    void tapArena() { tap(u"gras"_s); }
    template <class T>
    bool sees()
    {
        return !parts<T>().empty();
    }

    void send(const QString& sMessage, const Value& data)
    {
        currentScreen()->componentMessenger()->dispatchMessage({sMessage, data});
        driver->wait(1);
    }

    // Returns the club's buildings at that level, or at their highest one if that is lower.
    Ref<DataVect> clubAt(int nLevel, int nCondition = 100)
    {
        const auto types = DataStorage::dataVectArenaBuildings()->getElements<Data_arena_building>();
        const auto club = make<DataVect>();
        for (const auto& row : DataStorage::dataVectClubBuilding()->getElements<Data_club_building>()) {
            const Ref<Data_club_building> building = as<Data_club_building>(row->clone());
            // The types of a category are listed by their levels, so the last one that fits is the highest.
            for (const auto& type : types) {
                if (type->category != row->v_category || type->level > nLevel || type->price_stars > 0)
                    continue;
                building->arena_building_id = type->arena_building_id;
                building->v_image = type->image;
                building->level = type->level;
            }
            building->condition = nCondition;
            building->v_queued = 0;
            club->push(building);
        }
        return club;
    }
    void shotStages(const QString& sSize)
    {
        for (int nLevel = 0; nLevel <= 5; ++nLevel) {
            map().setData(clubAt(nLevel), make<DataVect>());
            shot(u"stadium-level"_s + QString::number(nLevel) + sSize);
        }
        map().setData(clubAt(3, GUIBuilding::LOW_CONDITION), make<DataVect>());
        shot(u"stadium-worn"_s + sSize);
        for (const auto& upgrade :
             ConstantDataStorage::dataVectBuildingUpgrades()->getElements<Data_building_upgrades>()) {
            if (upgrade->arena_building_category != u"arena")
                continue;
            const auto owned = make<Data_club_building_upgrades>();
            owned->building_upgrades_id = upgrade->building_upgrades_id;
            owned->visible = true;
            const auto upgrades = make<DataVect>();
            upgrades->push(owned);
            map().setData(clubAt(5), upgrades);
            EXPECT_TRUE(driver->waitFor([&] { return map().arena()->bUpgradeIsVisible(); }, 1));
            shot(u"stadium-skin-"_s + upgrade->name + sSize);
        }
        for (const auto& theme : DataStorage::dataVectArenaThemes()->getElements<Data_arena_theme>()) {
            map().showThemeByName(theme->name);
            shot(u"stadium-theme-"_s + theme->name + sSize);
        }
    }
    void shotAll(const QString& sSize)
    {
        shot(u"stadium"_s + sSize);
        tapBuilding(Office);
        shot(u"stadium-building"_s + sSize);
        tapArena();
        shot(u"stadium-part"_s + sSize);
        open<GUIScreenArena>();
        for (const auto& [sMessage, sName] : {std::pair{u"stadium_details"_s, u"details"_s},
                                              {u"build"_s, u"build"_s},
                                              {u"luxery_swap"_s, u"luxury"_s},
                                              {u"upgrade"_s, u"upgrade"_s},
                                              {u"goto_list"_s, u"list"_s}}) {
            send(sMessage, buildingAt(TrainingCentre).dataClubBuilding());
            shot(u"stadium-"_s + sName + sSize);
        }
        send(u"preview_theme"_s, DataStorage::dataVectArenaThemes()->getElementById<Data_arena_theme>(Sea));
        shot(u"stadium-preview"_s + sSize);
    }
};

class WideStadiumTest : public StadiumTest {
protected:
    WideStadiumTest() : StadiumTest({2400, 1080}) {}
};

} // namespace

TEST_F(StadiumTest, Looks) { shotAll({}); }

// A pin can be tapped at its head, which rises above low buildings, and at its tip, which stands on the ground.
TEST_F(StadiumTest, APinBelongsToItsBuilding)
{
    const QPointF freeGround(90, 190);
    constexpr double Head = -8, Tip = 14;
    // Level 0 is a bare plot, on which a building is coming up.
    for (const int nLevel : {0, 1, 5}) {
        const Ref<DataVect> club = clubAt(nLevel, GUIBuilding::LOW_CONDITION);
        for (const auto& building : club->getElements<Data_club_building>())
            building->v_queued = nLevel == 0;
        map().setData(club, make<DataVect>());
        driver->wait(1);
        for (const Ref<GUIBuilding>& building : map().vectBuildings()) {
            const auto pins = parts<GUIImage>(building);
            ASSERT_EQ(pins.size(), 1U);
            const QPointF pin = driver->placeOf(pins.front().get());
            for (const double y : {Head, Tip}) {
                tap(freeGround);
                tap(pin + QPointF(0, y));
                // The building that was tapped last has another colour.
                EXPECT_NE(building->colorTransform(), ColorTransform())
                    << nLevel << qPrintable(building->dataArenaBuilding()->category) << y;
            }
        }
    }
}

TEST_F(WideStadiumTest, Looks) { shotAll(u"-2400"_s); }

// Shows the stadium from the bare ground to the full one, and in each landscape.
TEST_F(StadiumTest, Grows) { shotStages({}); }
TEST_F(WideStadiumTest, Grows) { shotStages(u"-2400"_s); }

// A building has the number of its tile, and a width in tiles. A tile is 100 points wide and 49.5 high. Each tile of
// width takes a building half a tile further up.
TEST(TileGrid, PlacesBuildingsByTheirTiles)
{
    // A row has 19 tiles, so these are tile 8 of row 19 and tile 9 of row 21. Odd rows begin half a tile further left.
    EXPECT_EQ(TileGrid::place(369, 1), QPointF(750, 445.5));
    EXPECT_EQ(TileGrid::place(369, 2), QPointF(750, 445.5 - 24.75));
    EXPECT_EQ(TileGrid::place(408, 2).x(), 850);
}

TEST_F(StadiumTest, ATapOffersWhatCanBeDoneWithABuilding)
{
    EXPECT_FALSE(sees<GUIBuildingControlBar>());
    tapBuilding(TrainingCentre);
    ASSERT_TRUE(sees<GUIBuildingControlBar>());
    tap(parts<GUIBuildingControlBarButton>().front().get());
    EXPECT_TRUE(sees<GUIConstructionMenu>());
    EXPECT_FALSE(sees<GUIBuildingControlBar>());
    // The map is covered, and tapped beside the menu it closes it.
    EXPECT_TRUE(map().bOpenContext());
    tap(FreeSpot);
    EXPECT_FALSE(sees<GUIConstructionMenu>());
    EXPECT_FALSE(map().bOpenContext());
    tapBuilding(Clinic);
    EXPECT_TRUE(sees<GUIBuildingControlBar>());
    tap(FreeSpot);
    EXPECT_FALSE(sees<GUIBuildingControlBar>());
}

// The middle of the bar's upper edge lies on no other building, however high that is.
TEST_F(StadiumTest, TheBarBelongsToItsBuilding)
{
    for (const int nLevel : {0, 1, 5}) {
        map().setData(clubAt(nLevel), make<DataVect>());
        driver->wait(1);
        for (const Ref<GUIBuilding>& building : map().vectBuildings()) {
            tap(building.get());
            ASSERT_TRUE(sees<GUIBuildingControlBar>());
            const auto bar = parts<GUIBuildingControlBar>().front();
            Pointer::getInstance()->move(bar->localToGlobal({bar->width() / 2, 0}));
            for (const Ref<GUIBuilding>& other : map().vectBuildings())
                EXPECT_FALSE(other != building && other->pixelHitTest())
                    << nLevel << qPrintable(building->dataArenaBuilding()->category);
        }
    }
}

TEST_F(StadiumTest, TheArenaOpensIntoItsParts)
{
    tapArena();
    ASSERT_TRUE(sees<GUIArenaPartSelection>());
    EXPECT_EQ(parts<GUIArenaPartSelection>().front()->nCurrentSelectedPart(), ArenaParts::Pitch);
    EXPECT_TRUE(driver->sees(u"Pitch, level 2"_s));
    // The parts have taken the place of the arena.
    EXPECT_EQ(map().arena()->alpha(), 0);
    // The pitch's next level is finished while the player looks at it.
    const Ref<Data> pitch = ArenaParts::building(ArenaParts::Pitch)->clone();
    as<Data_club_building>(pitch)->level = 3;
    NotificationSystem::getInstance()->dispatchNotification(pitch);
    EXPECT_TRUE(driver->sees(u"Pitch, level 3"_s));
    // A second tap on the arena, beside the parts, closes them again.
    tap(driver->placeOf(u"nw_platform"_s) - QPointF(0, 17));
    EXPECT_FALSE(sees<GUIArenaPartSelection>());
    EXPECT_FALSE(sees<GUIBuildingControlBar>());
    EXPECT_EQ(map().arena()->alpha(), 1);
    tap(u"nw_platform"_s);
    EXPECT_EQ(parts<GUIArenaPartSelection>().front()->nCurrentSelectedPart(), ArenaParts::NorthWest);
}

// A finger that slips still opens the arena, and the next tap counts.
TEST_F(StadiumTest, ATapAfterASlipOnTheArenaCounts)
{
    const QPointF pitch = driver->placeOf(u"gras"_s);
    driver->drag(pitch, pitch + QPointF(14, 0));
    driver->wait(1);
    ASSERT_TRUE(sees<GUIArenaPartSelection>());
    tapBuilding(Office);
    EXPECT_FALSE(sees<GUIArenaPartSelection>());
    EXPECT_TRUE(sees<GUIBuildingControlBar>());
}

// The player taps the arena again before its parts have faded away.
TEST_F(StadiumTest, QuickTapsOfferWhatWasTappedLast)
{
    const QPointF pitch = driver->placeOf(u"gras"_s);
    tap(pitch);
    driver->tap(&buildingAt(Office));
    tap(pitch);
    EXPECT_TRUE(sees<GUIArenaPartSelection>());
    EXPECT_TRUE(driver->sees(u"Pitch, level 2"_s));
    EXPECT_EQ(map().arena()->alpha(), 0);
}

// A newer gateway may have kinds of stands that this client lacks.
TEST_F(StadiumTest, AStandOfAnUnknownKindIsLeftOut)
{
    const auto club = clubAt(3);
    for (const auto& building : club->getElements<Data_club_building>())
        if (building->club_building_id == ArenaParts::building(ArenaParts::West)->club_building_id)
            building->arena_building_id = 99999;
    map().setData(club, make<DataVect>());
    driver->wait(1);
    EXPECT_TRUE(sees<GUIArenaStands>());
}

// A high stand rises over the ground that takes its taps, and hides the shop behind it.
TEST_F(StadiumTest, AHighStandIsTappedWhereItIsSeen)
{
    map().setData(clubAt(5), make<DataVect>());
    driver->wait(1);
    // Here the shop would be tapped if the stand did not hide it.
    const QPointF hidden = driver->placeOf(&buildingAt(FanShop)) + QPointF(-22, 22);
    tap(hidden);
    ASSERT_TRUE(sees<GUIArenaPartSelection>());
    EXPECT_EQ(parts<GUIArenaPartSelection>().front()->nCurrentSelectedPart(), ArenaParts::NorthWest);
    // The open arena is flat, so the shop is in sight.
    tap(hidden);
    EXPECT_FALSE(sees<GUIArenaPartSelection>());
    EXPECT_TRUE(sees<GUIBuildingControlBar>());
}

TEST_F(StadiumTest, OneWindowAtATimeLiesOverTheMap)
{
    // The first two open the builders' jobs and the landscapes.
    const auto buttons = parts<GUI_KQ_Button>(currentScreen());
    tap(buttons[0].get());
    EXPECT_TRUE(sees<GUIBuildingList>());
    tap(buttons[1].get());
    EXPECT_FALSE(sees<GUIBuildingList>());
    EXPECT_TRUE(sees<GUIArenaThemes>());
    EXPECT_TRUE(map().bOpenContext());
    // A preview does not become the club's own landscape.
    const QString sTheme = GUITileMap::getArenaTheme();
    send(StadiumMessage::PREVIEW_THEME, DataStorage::dataVectArenaThemes()->getElementById<Data_arena_theme>(Sea));
    tap(parts<GUIWindowCloseButton>(parts<GUIArenaThemePreviewWindow>().front()).front().get());
    EXPECT_FALSE(sees<GUIArenaThemePreviewWindow>());
    EXPECT_TRUE(sees<GUIArenaThemes>());
    EXPECT_EQ(GUITileMap::getArenaTheme(), sTheme);
    tap(parts<GUIWindowCloseButton>().front().get());
    EXPECT_FALSE(sees<GUIArenaThemes>());
    EXPECT_FALSE(map().bOpenContext());
}

TEST_F(StadiumTest, LinksOpenItAtABuilding)
{
    const Ref<Data_club_building> office = buildingAt(Office).dataClubBuilding();
    open<GUIScreenArena>(office);
    EXPECT_TRUE(sees<GUIConstructionMenu>());
    // The link counts once, also if the game is built anew for another language.
    game().rebuild();
    driver->wait(2);
    EXPECT_FALSE(sees<GUIConstructionMenu>());
    const auto upgrades = ConstantDataStorage::dataVectBuildingUpgrades()->getElements<Data_building_upgrades>();
    const auto upgrade = std::ranges::find(upgrades, u"office"_s, &Data_building_upgrades::name);
    constexpr bool CreateHistory = true, ForceViewBuild = true;
    ViewScreenController::getInstance()->changeTo(classOf<GUIViewClub>(), classOf<GUIScreenArena>(), !CreateHistory,
                                                  !ForceViewBuild, {office, *upgrade});
    driver->wait(1);
    EXPECT_TRUE(sees<GUIUpgradesMenu>());
    open<GUIScreenArena>(UserEventJumpLink::create(u"club_arena_buildinglist"_s));
    EXPECT_TRUE(sees<GUIBuildingList>());
    open<GUIScreenArena>(UserEventJumpLink::create(u"club_arena_buildingmenu_arena"_s));
    EXPECT_TRUE(sees<GUIConstructionMenu>());
}

TEST_F(StadiumTest, ALateMenuDoesNotOpenOverAnotherBuilding)
{
    for (const bool bIsPartOfArena : {false, true}) {
        // The menu needs the building queue, which comes slowly. Meanwhile the player taps something else.
        const auto centre = buildingAt(TrainingCentre).dataClubBuilding();
        open<GUIScreenBank>();
        host.delayCalls(5000);
        open<GUIScreenArena>();
        send(StadiumMessage::BUILD, centre);
        if (bIsPartOfArena)
            tapArena();
        else
            tapBuilding(Office);
        host.delayCalls(0);
        driver->wait(10);
        EXPECT_FALSE(sees<GUIConstructionMenu>());
    }
}

// Something that the menu needs was refused. It is read again when the player wants the menu.
TEST_F(StadiumTest, AMenuOpensAfterARefusal)
{
    const auto wantMenu = [this] { send(StadiumMessage::BUILD, buildingAt(TrainingCentre).dataClubBuilding()); };
    for (const QString& sCall : {u"processData buildQueue"_s, u"getElements career_feature"_s}) {
        open<GUIScreenBank>();
        host.fail(GameHost::Fault::Refusal, sCall);
        open<GUIScreenArena>(UserEventJumpLink::create(u"club_arena_buildingmenu_arena"_s));
        tap(u"OK"_s);
        host.fail(GameHost::Fault::None);
        // If it is read for another reason, the menu does not open by itself.
        ArenaController::getInstance()->triggerBuildQueue();
        ArenaController::getInstance()->getCareerFeature();
        driver->wait(1);
        EXPECT_FALSE(sees<GUIConstructionMenu>()) << qPrintable(sCall);
        wantMenu();
        EXPECT_TRUE(sees<GUIConstructionMenu>()) << qPrintable(sCall);
    }
}

TEST_F(StadiumTest, ALuxurySwapIsPaidOnce)
{
    const qint64 nStars = DataStorage::dataAccount()->coins;
    host.fail(GameHost::Fault::Refusal, u"setElement club_building luxury_swap"_s);
    send(StadiumMessage::LUXERY_SWAP, buildingAt(TrainingCentre).dataClubBuilding());
    // Says yes to the price by two quick taps, and taps once more where EXCHANGE was.
    const auto exchange = [&] {
        const QPointF place = driver->placeOf(u"EXCHANGE"_s);
        tap(place);
        const QPointF yes = driver->placeOf(u"USE"_s);
        driver->tap(yes);
        driver->tap(yes);
        tap(place);
    };
    exchange();
    tap(u"OK"_s);
    EXPECT_TRUE(sees<GUILuxurySwap>());
    host.fail(GameHost::Fault::None);
    exchange();
    EXPECT_FALSE(sees<GUILuxurySwap>());
    // One order was refused, and one was done for 60 stars.
    EXPECT_EQ(host.count(u"setElement club_building luxury_swap"_s), 2);
    EXPECT_EQ(DataStorage::dataAccount()->coins, nStars - 60);
    EXPECT_EQ(buildingAt(TrainingCentre).dataArenaBuilding()->name, u"training_3_stars");
    EXPECT_FALSE(map().bOpenContext());

    // Stands have luxury models, too.
    send(StadiumMessage::LUXERY_SWAP, ArenaParts::building(ArenaParts::West));
    EXPECT_TRUE(driver->sees(u"Seated stand (luxury)"_s));
    // Both pictures have the club's colours, as the stadium has.
    for (const Ref<GUIBuildingPreviewThumb>& model :
         parts<GUIBuildingPreviewThumb>(parts<GUILuxurySwap>().front().get()))
        EXPECT_EQ(model->imgBuilding()->getMovieClip()->descendantByName(u"c1"_s)->colorTransform(),
                  tint(Rgb(DataStorage::dataClub()->dataAvatar->v_logo_color1)));
    shot(u"stadium-luxury-stand"_s);
    // This costs 45 of the 60 stars that are left.
    exchange();
    EXPECT_FALSE(sees<GUILuxurySwap>());
    EXPECT_EQ(ArenaParts::building(ArenaParts::West)->v_image, u"p_r_w_3.swf");
    // Now the player has too few stars for another one.
    send(StadiumMessage::LUXERY_SWAP, ArenaParts::building(ArenaParts::North));
    EXPECT_FALSE(driver->sees(u"EXCHANGE"_s));
    shot(u"stadium-luxury-short"_s);
}

// EXCHANGE in a building's menu opens the window with the price. The player is asked whether he pays only there.
TEST_F(StadiumTest, ALuxurySwapIsAskedForOnce)
{
    send(StadiumMessage::BUILD, buildingAt(TrainingCentre).dataClubBuilding());
    tap(u"EXCHANGE"_s);
    EXPECT_TRUE(sees<GUILuxurySwap>());
    EXPECT_FALSE(driver->sees(u"USE"_s));
    parts<GUILuxurySwap>().front()->close();
    // So does the one on the page of the luxury model.
    send(StadiumMessage::BUILD, buildingAt(TrainingCentre).dataClubBuilding());
    tap(u"Training centre, level 3, luxury"_s);
    EXPECT_FALSE(driver->sees(u"BUY"_s));
    EXPECT_FALSE(driver->sees(u"Building time:"_s));
    driver->shot(u"stadium-luxury-model"_s);
    tap(u"EXCHANGE"_s);
    EXPECT_TRUE(sees<GUILuxurySwap>());
    // Whoever can't pay reads so there, and what it costs.
    parts<GUILuxurySwap>().front()->close();
    DataStorage::dataAccount()->coins = 5;
    send(StadiumMessage::BUILD, buildingAt(TrainingCentre).dataClubBuilding());
    tap(u"EXCHANGE"_s);
    EXPECT_TRUE(driver->sees(u"You have too few stars"_s));
}

// The ordinary model costs nothing, but the luxury model that was paid for in stars goes for it.
TEST_F(StadiumTest, ALuxuryModelIsNotGivenUpUnasked)
{
    send(StadiumMessage::LUXERY_SWAP, buildingAt(TrainingCentre).dataClubBuilding());
    tap(u"EXCHANGE"_s);
    tap(u"USE"_s);
    driver->wait(2);
    send(StadiumMessage::BUILD, buildingAt(TrainingCentre).dataClubBuilding());
    driver->drag(u"Training centre, level 4"_s, u"Training centre, level 5"_s);
    tap(u"Training centre, level 3"_s);
    tap(u"TAKE DOWN"_s);
    shot(u"stadium-luxury-step-down"_s);
    tap(u"NO"_s);
    EXPECT_EQ(host.count(u"setElement club_building arena_upgrade"_s), 0);
    EXPECT_EQ(buildingAt(TrainingCentre).dataArenaBuilding()->name, u"training_3_stars");
}

TEST_F(StadiumTest, ASwapWhoseAnswerIsLostIsNotOfferedAnew)
{
    host.alter([](const QString& call, Value& answer) {
        if (call.startsWith(u"setElement club_building luxury_swap"_s))
            answer = Value();
    });
    send(StadiumMessage::LUXERY_SWAP, buildingAt(TrainingCentre).dataClubBuilding());
    tap(u"EXCHANGE"_s);
    tap(u"USE"_s);
    EXPECT_TRUE(driver->waitFor([this] { return !sees<GUILuxurySwap>(); }, 5));
    driver->wait(1);
    EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
    EXPECT_FALSE(map().bOpenContext());
    EXPECT_EQ(buildingAt(TrainingCentre).dataArenaBuilding()->name, u"training_3_stars");
}

// The player comes back from a visit, and looks on while the clinic is finished.
TEST_F(StadiumTest, AFinishedBuildingTurnsIntoItsNewForm)
{
    struct Hearer : Object {
        void hear(const ArenaJobEvent& event) { heard.append(event.dataClubBuilding()->position); }
        QList<qint64> heard;
    };
    const auto hearer = make<Hearer>();
    ArenaController::getInstance()->addEventListener(ArenaJobEvent::COMPLETE, {hearer.get(), &Hearer::hear});
    open<GUIScreenOpponentProfile>();
    MenuController::getInstance()->goBack();
    driver->wait(1);
    EXPECT_EQ(buildingAt(Clinic).dataClubBuilding()->level, 1);
    // The clinic is first in the builders' queue. Its job ends in ten seconds.
    Value job = host.rows().matching(u"club_building"_s, Value::record({{u"build_queue_pos"_s, 1}})).first();
    job.set(u"v_finish_time"_s, std::floor(host.time()) + 10);
    host.gateway().push(u"club_building"_s, job);
    ArenaController::getInstance()->triggerBuildQueue();
    driver->wait(5);
    EXPECT_TRUE(hearer->heard.isEmpty());
    const int nQueueReads = host.count(u"processData buildQueue"_s);
    driver->wait(10);
    EXPECT_EQ(hearer->heard, QList<qint64>{Clinic});
    EXPECT_EQ(host.count(u"processData buildQueue"_s), nQueueReads + 1);
    EXPECT_EQ(buildingAt(Clinic).dataClubBuilding()->level, 2);
    EXPECT_EQ(buildingAt(Clinic).dataArenaBuilding()->level, 2);
    shot(u"stadium-finished"_s);
}

// On a visit the stadium offers nothing, and only tells what was tapped: nullptr stands for the arena.
TEST_F(StadiumTest, AnotherClubsStadiumIsOnlyLookedAt)
{
    struct Hearer : Object {
        void hear(const ElementEvent& event) { shown.append(event.element()); }
        QList<Ref<GUIElement>> shown;
    };
    const auto hearer = make<Hearer>();
    constexpr bool IsUser = true;
    const auto panel = make<GUIStadiumPanel>(currentScreen()->getContainer(), !IsUser);
    panel->setSize(currentScreen()->width(), currentScreen()->height());
    panel->setData(DataStorage::dataVectClubBuilding(), DataStorage::dataVectClubBuildingUpgrades(),
                   DataStorage::dataClub());
    driver->wait(1);
    panel->tileMap()->addEventListener(ElementEvent::SHOW_EVENT, {hearer.get(), &Hearer::hear});
    const Ref<GUIBuilding> building = panel->tileMap()->vectBuildings().front();
    tap(building.get());
    tapArena();
    EXPECT_EQ(hearer->shown, (QList<Ref<GUIElement>>{building, nullptr}));
    EXPECT_FALSE(sees<GUIBuildingControlBar>());
}

// Without a picture the building could be neither seen nor tapped.
TEST_F(StadiumTest, ABuildingWithAPictureOfANewerClientShowsThatOfItsType)
{
    const Ref<DataVect> club = clubAt(3);
    for (const auto& building : club->getElements<Data_club_building>())
        building->v_image = u"hovercraft_9.swf"_s;
    map().setData(club, make<DataVect>());
    driver->wait(1);
    for (const auto& building : map().vectBuildings())
        EXPECT_GT(building->width(), 0) << building->dataClubBuilding()->position;
}

// The club has an upgrade of its training centre, which adds to the building's height. Level 0 is a bare plot.
TEST_F(StadiumTest, WhatWasTornDownIsGoneWithItsUpgrade)
{
    const auto heightAt = [this](int nLevel) {
        // The list without upgrades is for the arena. Other buildings look for theirs in the store.
        map().setData(clubAt(nLevel), make<DataVect>());
        driver->wait(1);
        return buildingAt(TrainingCentre).height();
    };
    const double nUpgraded = heightAt(1);
    EXPECT_LT(heightAt(0), nUpgraded);
}
