#include "elements/construction/UpgradeChoice.h"
#include "game/loading/AssetDataManager.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "game/stores/DataStorage.h"
#include "views/club/screens/arena/construction/BuildingChoice.h"

#include <gtest/gtest.h>

namespace {

// Two kinds of buildings: the one that is offered, and another one.
constexpr qint64 Kind = 7, Other = 8;

// Returns a building that the club has once built.
Ref<Data_building_memory> owned(qint64 id, qint64 nKind)
{
    const auto row = make<Data_building_memory>();
    row->building_memory_id = id;
    row->arena_building_id = nKind;
    return row;
}

// Looks at an office of level 2 as a choice for a plot that has had level 1. The club is at career level 5 and has
// 1000 in money; the player has 10 stars.
class BuildingChoiceTest : public testing::Test {
protected:
    BuildingChoiceTest()
    {
        DataStorage::getInstance()->reset();
        const auto club = make<Data_club>();
        club->v_career_level = 5;
        club->money = 1000;
        DataStorage::getInstance()->setClub(club);
        const auto account = make<Data_account>();
        account->coins = 10;
        DataStorage::getInstance()->setAccount(account);
        building->arena_building_id = Kind;
        building->level = 2;
        // The club may have any number of them.
        building->v_num_possible_instances = -1;
        building->category = u"office"_s;
        plot->v_head_level = 1;
    }
    ~BuildingChoiceTest() override { DataStorage::getInstance()->reset(); }

    BuildingChoice choice() const { return {*plot, *building, memory}; }
    // Adds another plot of the club, with the building that stands there and the one that a job brings.
    Ref<Data_club_building> addPlot(qint64 nStanding, qint64 nComing = 0)
    {
        const qint64 nPlots = DataStorage::dataVectClubBuilding()->length();
        const auto other = newRecord<Data_club_building>(Value::record({{u"club_building_id"_s, 100 + nPlots},
                                                                        {u"arena_building_id"_s, nStanding},
                                                                        {u"build_arena_building_id"_s, nComing},
                                                                        {u"v_queued"_s, nComing > 0}}));
        DataStorage::getInstance()->updateClubBuilding(other);
        return other;
    }

    const Ref<Data_club_building> plot = make<Data_club_building>();
    const Ref<Data_arena_building> building = make<Data_arena_building>();
    // What the club has once built, and may build again for nothing.
    const Ref<DataVect> memory = make<DataVect>();
};

} // namespace

// A plot must have had the level before, or that of the precondition. For a shop level 1 counts as reached.
TEST_F(BuildingChoiceTest, BuildingsAskForTheLevelBefore)
{
    struct Case {
        const char16_t* category;
        int level, precondition, highestBefore;
        bool isTooEarly;
    };
    for (const Case& c : {
             Case{u"office", 2, 0, 1, false},
             Case{u"office", 3, 0, 1, true},
             Case{u"office", 3, 1, 1, false},
             Case{u"office", 2, 0, 0, true},
             Case{u"shop", 2, 0, 0, false},
             Case{u"shop", 3, 0, 1, true},
         }) {
        building->category = QString::fromUtf16(c.category);
        building->level = c.level;
        building->precond_level = c.precondition;
        plot->v_head_level = c.highestBefore;
        EXPECT_EQ(choice().isTooEarly(), c.isTooEarly) << qPrintable(building->category) << c.level << c.highestBefore;
    }
    // The club's career level is too low for the building. That only matters for a level that is new to the plot.
    building->v_needed_career_level = 6;
    plot->v_head_level = 3;
    building->level = 4;
    EXPECT_TRUE(choice().isTooEarly());
    building->level = 2;
    EXPECT_FALSE(choice().isTooEarly());
}

TEST_F(BuildingChoiceTest, BuildingsCostNothingOnceTheyHaveStood)
{
    plot->v_head_level = 2;
    EXPECT_FALSE(choice().isInStock());
    remember(*memory, owned(1, Other));
    EXPECT_FALSE(choice().isInStock());
    remember(*memory, owned(2, Kind));
    // The same row twice counts once.
    remember(*memory, owned(2, Kind));
    EXPECT_EQ(memory->length(), 2);
    EXPECT_TRUE(choice().isInStock());
    // What the builders are at work on here is not in stock.
    plot->v_queued = 1;
    plot->build_arena_building_id = Kind;
    EXPECT_FALSE(choice().isInStock());

    // A part of the arena is listed as free only if the club has come further than the part needs.
    plot->v_queued = 0;
    plot->v_head_level = BuildingJob::ANY_LEVEL;
    building->v_is_arena = 1;
    building->v_needed_career_level = 5;
    EXPECT_FALSE(choice().isListedAsFree());
    building->v_needed_career_level = 4;
    EXPECT_TRUE(choice().isListedAsFree());
}

TEST_F(BuildingChoiceTest, DecorationsAreCountedPieceByPiece)
{
    building->v_is_decor = 1;
    // On plots for decorations levels need not follow each other.
    plot->v_head_level = BuildingJob::ANY_LEVEL;
    for (int piece = 1; piece <= 3; ++piece)
        remember(*memory, owned(piece, Kind));
    // One piece stands, and one is on its way to another plot.
    addPlot(Kind);
    addPlot(Other, Kind);
    EXPECT_EQ(choice().nStock(), 1);
    // The third one stands as well. Its repair takes no other.
    addPlot(Kind, Kind);
    EXPECT_EQ(choice().nStock(), 0);
    EXPECT_FALSE(choice().isInStock());
    // A job that is paid for brings a new piece, and takes none.
    addPlot(Other, Kind)->build_cost_ingame = 100;
    EXPECT_EQ(choice().nStock(), 0);
}

TEST_F(BuildingChoiceTest, BuildingsCanBeLimitedInNumber)
{
    building->v_num_possible_instances = 2;
    addPlot(Kind);
    EXPECT_FALSE(choice().isLocked());
    addPlot(Other, Kind);
    EXPECT_TRUE(choice().isLocked());
    EXPECT_FALSE(choice().isTooEarly());
}

TEST_F(BuildingChoiceTest, AClubInDebtHasNoMoneyForThem)
{
    DataStorage::dataClub()->money = -500;
    // A price is money and stars.
    EXPECT_TRUE((Price{100, 0}).isMoneyShort());
    EXPECT_FALSE((Price{0, 10}).isStarsShort());
    EXPECT_TRUE((Price{0, 11}).isStarsShort());
}

// The key of an upgrade's text ends like the catalogue's key of its name, with or without a "_".
TEST(UpgradeChoiceTest, TextsEndLikeTheKeyOfItsName)
{
    // The catalogue begins with two lines of heads.
    AssetDataManager::getInstance()->parse(
        u"key;a\nkey;b\nupgrades_large_office;icons__TALENT_shot;label_upgradename_office2\n"
        "upgrades_large_gym;icons__TALENT_shot;label_upgradename7\n"_s);
    const auto textOf = [](const QString& sName) {
        const auto upgrade = make<Data_building_upgrades>();
        upgrade->name = sName;
        return UpgradeChoice::textKey(u"text_upgrade%1"_s, *upgrade);
    };
    EXPECT_EQ(textOf(u"office"_s), u"text_upgrade_office2");
    EXPECT_EQ(textOf(u"gym"_s), u"text_upgrade7");
    EXPECT_EQ(textOf(u"unknown"_s), u"text_upgrade_unknown");
}
