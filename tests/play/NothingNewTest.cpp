#include "core/ui/controls/GUIButton.h"
#include "frame/shop/GUIShopItem.h"
#include "game/calls/ArenaController.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataStadium.h"
#include "game/rules/ShopFront.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUIButtonRoundArrow.h"
#include "play/Play.h"
#include "runtime/text/TextLine.h"
#include "views/club/screens/arena/construction/GUIConstructionMenu.h"
#include "views/games/elements/cups/GUICupsScheduleKOMatchWidget.h"
#include "views/games/screens/cup/GUIScreenCup.h"
#include "views/games/screens/league/GUIDataGridCell_TopScorer.h"
#include "views/games/screens/league/GUIScreenLeague.h"
#include "views/team/screens/training/GUIScreenTraining.h"
#include "views/team/screens/training/presets/GUITrainingPresetSelection.h"
#include "views/youth/screens/youthSquad/GUIScreenYouthSquad.h"

namespace {

// News that change nothing must leave the elements on the screen as they are. A new one in place of an old one would
// lose the tap that has begun there, or the place to which a list was scrolled.
struct NothingNewTest : Play {
    void hearNews()
    {
        const int nTicks = host.count(u"processData tick"_s);
        NotificationSystem::getInstance()->forceTick();
        driver->waitFor([&] { return host.count(u"processData tick"_s) > nTicks; }, 10);
        driver->wait(5);
    }
    template <class T>
    Ref<T> first(Node* within = nullptr) const
    {
        return parts<T>(within).at(0);
    }
    // Sends a row of a table once more, as it stands there.
    void tellAgain(const QString& sTable, const Value& row)
    {
        host.gateway().push(sTable, row.copyOfMembers());
        hearNews();
    }
};

} // namespace

TEST_F(NothingNewTest, TrainingPlansStay)
{
    host.rows().row(u"account.own"_s).set(u"v_is_premium"_s, true);
    open<GUIScreenTraining>();
    tap(u"loadPlan"_s);
    const Ref<GUITrainingPresetSelectionTile> tile = first<GUITrainingPresetSelectionTile>();
    tellAgain(u"v_trainingplan_preset_info"_s, host.rows().table(u"v_trainingplan_preset_info"_s).first());
    EXPECT_EQ(first<GUITrainingPresetSelectionTile>(), tile);
}

TEST_F(NothingNewTest, WhatCanBeBuiltStays)
{
    // The position of an empty plot for decorations.
    constexpr int Lawn = 613;
    // Any screen will do: it only lends its space to the menu.
    open<GUIScreenCup>();
    const auto menu = make<GUIConstructionMenu>(currentScreen());
    menu->setSize(810, 424);
    const Ref<Data_club_building> plot = as<Data_club_building>(DataStorage::dataVectClubBuilding()->getElementByProps(
        Data_club_building::DATA_ID, Value::record({{u"position"_s, Lawn}})));
    const Ref<DataVect> nothingToRebuild;
    menu->setData(plot, nothingToRebuild);
    driver->wait(1);
    tap(u"Flower bed"_s);
    const Ref<Node> button = driver->find(u"BUY"_s);
    tellAgain(u"club_building"_s, host.rows().byId(u"club_building"_s, plot->club_building_id));
    EXPECT_EQ(driver->find(u"BUY"_s), button);
}

TEST_F(NothingNewTest, TheCoverOfASlotForObservationStays)
{
    host.rows().row(u"account.own"_s).set(u"v_is_premium"_s, false);
    open<GUIScreenYouthSquad>();
    driver->wait(1);
    const Ref<Node> button = driver->find(u"ACTIVATE"_s);
    tellAgain(u"youthplayer"_s, host.rows().table(u"youthplayer"_s).first());
    EXPECT_EQ(driver->find(u"ACTIVATE"_s), button);
}

TEST_F(NothingNewTest, TheShelfOfUpgradesStays)
{
    open<GUIScreenTraining>();
    ShopFront::current().show(ShopFront::UPGRADES, {});
    driver->wait(2);
    const Ref<GUIShopItem> item = first<GUIShopItem>();
    const int nReads = host.count(u"getData buildingUpgradeOffers"_s);
    host.gateway().outdate(u"getData"_s, u"buildingUpgradeOffers"_s);
    hearNews();
    EXPECT_GT(host.count(u"getData buildingUpgradeOffers"_s), nReads);
    EXPECT_EQ(first<GUIShopItem>(), item);
}

TEST_F(NothingNewTest, TheTreeOfACupStays)
{
    open<GUIScreenCup>();
    driver->wait(1);
    // The screen reads the cup anew when the matches are out of date.
    const auto expectToStay = [this] {
        const Ref<TextLine> club = first<TextLine>(first<GUICupsScheduleKOMatchWidget>());
        const int nReads = host.count(u"getData nationalCup"_s);
        host.gateway().outdate(u"getData"_s, u"matches"_s);
        hearNews();
        EXPECT_GT(host.count(u"getData nationalCup"_s), nReads);
        EXPECT_EQ(first<TextLine>(first<GUICupsScheduleKOMatchWidget>()), club);
    };
    expectToStay();
    // The round before is over, and its winners are known.
    tap(first<GUIButtonRoundArrow>().get());
    expectToStay();
}

TEST_F(NothingNewTest, TheListOfScorersStaysWhereItIsScrolled)
{
    open<GUIScreenLeague>();
    tap(u"REWARDS"_s);
    // Turns two pages to the scorers, and moves their list.
    const QPointF middle = driver->placeOf(u"REWARDS"_s) + QPointF(0, 250);
    for (const QPointF& way : {QPointF(-200, 0), QPointF(-200, 0), QPointF(-40, -200)}) {
        driver->drag(middle, middle + way);
        driver->wait(1);
    }
    const auto top = [&] { return driver->placeOf(first<GUIDataGridCell_TopScorer>().get()).y(); };
    const double nBefore = top();
    // The scorers are read anew when the matches are out of date.
    const int nReads = host.count(u"getElements best_scorer"_s);
    host.gateway().outdate(u"getData"_s, u"matches"_s);
    hearNews();
    EXPECT_GT(host.count(u"getElements best_scorer"_s), nReads);
    EXPECT_NEAR(top(), nBefore, 1);
}
