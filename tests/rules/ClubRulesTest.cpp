#include "core/datas/SameRecord.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/records/DataStadium.h"
#include "game/records/DataYouth.h"
#include "game/rules/Mapping.h"
#include "game/rules/Ownership.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsDataConverter.h"
#include "game/rules/UtilsEmployee.h"
#include "game/stores/DataStorage.h"

#include <gtest/gtest.h>

namespace {

// No texts are loaded: instead of each the client shows its key, as in "!!label_left!!".
class ClubRules : public testing::Test {
protected:
    ~ClubRules() override { endSingles(); }

    DataStorage* store = DataStorage::getInstance();
};

Value row(std::initializer_list<Value::Member> members) { return Value::record(members); }

Ref<Data_employee> employee(int id, const QString& status, bool wasPlayer)
{
    return newRecord<Data_employee>(row({{u"employee_id"_s, id},
                                         {u"status"_s, status},
                                         {u"was_player"_s, wasPlayer},
                                         {u"v_employee_type"_s, u"coach"}}));
}

} // namespace

TEST_F(ClubRules, DoublePositionsHaveTwo)
{
    EXPECT_TRUE(Rules::isDoublePosition(u"mid/off"_s));
    EXPECT_FALSE(Rules::isDoublePosition(u"off/mid"_s));
    EXPECT_EQ(Rules::getPositionsOfDoublePosition(u"mid/off"_s), (QList<QString>{u"mid"_s, u"off"_s}));
    EXPECT_EQ(Rules::getPositionsOfDoublePosition(u"def"_s), QList<QString>{u"def"_s});
}

TEST_F(ClubRules, CodesHaveCaptionsAndColours)
{
    EXPECT_EQ(Mapping::mapPlayerFootToFootLabel(u"l"_s), u"!!label_left!!");
    // Unknown codes show between "##".
    EXPECT_EQ(Mapping::mapPlayerFootToFootLabel(u"x"_s), u"##x##");
    EXPECT_EQ(Mapping::mapAsperseTypeToLocaString(u"guestbook"_s), u"##guestbook##");
    EXPECT_EQ(Mapping::mapPlayerPositionToPositionLabel(u"OFF"_s), u"!!label_striker!!");
    EXPECT_EQ(Mapping::mapPlayerPositionToPositionLabel(u"mid/off"_s), u"");
    // Positions count in any case, properties only as written.
    EXPECT_EQ(Mapping::mapPlayerPositionToPositionColor(u"DEF"_s), 0x86B221u);
    EXPECT_EQ(Mapping::mapPlayerPropToColor(u"PROP_DEF"_s), 0u);
}

TEST_F(ClubRules, DesignsHavePictures)
{
    EXPECT_EQ(Mapping::mapShirtDesignToAssetLocation(u"FULLSIZE"_s, u"advanced_jersey_1.swf"_s),
              u"shirt/fullsize/advanced_jersey_1_pattern.swf");
    EXPECT_EQ(Mapping::mapAvatarGroundToAssetLocation(u"standard_logo_5.swf"_s), u"avatar/standard_logo_5_ground.swf");
    EXPECT_TRUE(Mapping::mapAvatarShadowToAssetLocation(u"../secret"_s).isNull());
}

TEST_F(ClubRules, IdsAreUniqueWithinTypeAndDatabaseOnly)
{
    store->setClub(newRecord<Data_club>(row({{u"club_id"_s, 7}, {u"club_db"_s, u"int"}})));
    EXPECT_TRUE(isOwnClub(7, u"int"_s));
    EXPECT_FALSE(isOwnClub(7, u"de"_s));
    const auto club = [](int id, const QString& db) {
        return newRecord<Data_club>(row({{u"club_id"_s, id}, {u"club_db"_s, db}}));
    };
    EXPECT_TRUE(sameRecord(club(7, u"int"_s), club(7, u"int"_s)));
    EXPECT_FALSE(sameRecord(club(7, u"int"_s), club(7, u"de"_s)));
    EXPECT_FALSE(sameRecord(club(7, u"int"_s), employee(7, {}, false)));
    // Without an id nobody knows which ones they are.
    EXPECT_FALSE(sameRecord(club(0, {}), club(0, {})));
}

TEST_F(ClubRules, AValidUpgradeMakesPublicityPayMore)
{
    // The efficiency is counted in hundredths of a per cent. Each whole one brings 0.7 % of the payment: here 50 * 7.
    EXPECT_EQ(UtilsEmployee::getPRManagerBonus(1000, 5000), 350);
    constexpr int Publicity = 3;
    const auto upgrade = newRecord<Data_club_building_upgrades>(row({{u"building_upgrades_id"_s, Publicity}}));
    store->setClubBuildingUpgrades(upgrade);
    EXPECT_EQ(UtilsEmployee::getPRManagerBonus(1000, 5000), 350);
    // A valid upgrade adds ten per cent of efficiency: 60 * 7.
    upgrade->v_is_valid = true;
    EXPECT_EQ(UtilsEmployee::getPRManagerBonus(1000, 5000), 420);
}

TEST_F(ClubRules, TheServerPrunesTheStaff)
{
    const Ref<const DataVect> staff = DataStorage::dataVectEmployees();
    constexpr bool WasPlayer = true;
    store->updateEmployee(employee(1, u"hired"_s, WasPlayer));
    store->updateEmployee(employee(2, u"applied"_s, !WasPlayer));
    store->updateEmployee(employee(3, u"hired"_s, !WasPlayer));
    store->updateEmployee(employee(4, u"application_noticed"_s, !WasPlayer));
    const auto groups = UtilsEmployee::groupEmpApplicationsByType(staff->vectData());
    EXPECT_EQ(groups[u"coach"_s].vectData.size(), 4);
    EXPECT_EQ(groups[u"coach"_s].nViewed, 1);

    // The server's directives take away the applications, the former footballers, and all. Another word does nothing.
    for (const auto& [action, left] :
         std::initializer_list<std::pair<QString, int>>{{u"unknown"_s, 4},
                                                        {u"employee_refresh_applications"_s, 2},
                                                        {u"employee_refresh_aspirants"_s, 1},
                                                        {u"employee_reinitialize"_s, 0}}) {
        UtilsEmployee::checkCacheControlDirective(action);
        EXPECT_EQ(staff->length(), left) << qPrintable(action);
    }
}

TEST_F(ClubRules, EmployeeTypesNameTheBuildingTheyNeed)
{
    // One of these three buildings is enough. A missing one is named as soon as its row is known.
    const Value needs = row({{u"arena_building_ids"_s, Value::list({1, 2, 3})}});
    const auto config = make<Data_v_config_employee>();
    config->employee_type_entities = newDataVect<Data_employee_type>(Value::list(
        {row({{u"employee_type_id"_s, 5}, {u"requirements"_s, needs}}), row({{u"employee_type_id"_s, 6}})}));
    store->setConfigEmployee(config);
    EXPECT_EQ(UtilsEmployee::checkEmpTypeRequirements(6), u"");
    // The client does not know the buildings' names yet.
    EXPECT_EQ(UtilsEmployee::checkEmpTypeRequirements(5), u"!!label_questionmark!!");
    store->updateArenaBuildings(
        newRecord<Data_arena_building>(row({{u"arena_building_id"_s, 2}, {u"name"_s, u"spa"}})));
    EXPECT_EQ(UtilsEmployee::checkEmpTypeRequirements(5), u"!!label_buildingname_spa!!");
    store->updateClubBuilding(newRecord<Data_club_building>(row({{u"arena_building_id"_s, 3}})));
    EXPECT_EQ(UtilsEmployee::checkEmpTypeRequirements(5), u"");
}

TEST_F(ClubRules, StaffHaveNamesAndTypes)
{
    const auto coach = employee(1, {}, false);
    coach->firstname = u"Ana"_s;
    coach->surname = u"Silva"_s;
    EXPECT_EQ(UtilsEmployee::getFullName(*coach), u"Ana Silva");
    coach->nickname = u"Boss"_s;
    EXPECT_EQ(UtilsEmployee::getFullName(*coach), u"Ana Boss Silva");
    EXPECT_EQ(UtilsEmployee::getCoachTypeLabel(u"off+"_s), u"!!label_coachtype_offensive2!!");
    EXPECT_EQ(UtilsEmployee::getCoachTypeLabel(u"offensive2"_s), u"!!label_coachtype_offensive2!!");
    EXPECT_EQ(UtilsEmployee::getCoachTypeLabel({}), u"!!label_coachtype_balanced!!");
}

TEST_F(ClubRules, ScoutsSuggestAFewOfEachPosition)
{
    const auto config = newRecord<Data_v_config_youth>(
        row({{u"youth_scouting_suggested"_s, 2},
             {u"youth_building_upgrades"_s, Value::list({2, 0, 9})},
             {u"youth_available_building_upgrades"_s,
              Value::list({row({{u"name"_s, u"a"}}), row({{u"name"_s, u"b"}}), row({{u"name"_s, u"c"}})})}}));
    Value suggested = Value::list();
    // The first one is under observation already, and two of the others may be suggested.
    for (const int observe : {1, 0, 0, 0})
        suggested.append(row({{u"type"_s, u"kep"}, {u"observe"_s, observe}}));
    const auto groups = UtilsDataConverter::convertToGroupedSuggestedYouthPlayersForScouting(suggested, *config);
    // Each position has a group, also an empty one.
    EXPECT_EQ(groups.size(), 5);
    EXPECT_EQ(groups[u"kep"_s].size(), 2);

    // The configuration names the places 2, 0 and 9 of the available upgrades, of which there are three.
    const auto upgrades = UtilsDataConverter::getUpgradesFromConfig(*config);
    ASSERT_EQ(upgrades.size(), 2);
    EXPECT_EQ(upgrades[0]->name, u"c");
}
