#include "core/util/GLocale.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsSeason.h"
#include "game/rules/UtilsSettings.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/Error.h"
#include "runtime/time/Clock.h"

#include <gtest/gtest.h>

TEST(UtilsSettingsTest, ChoicesBecomeBits)
{
    EXPECT_EQ(UtilsSettings::createListColSelectionCode({}), 0);
    EXPECT_EQ(UtilsSettings::createListColSelectionCode({true, false, true}), 5);
    // The server has room for nine choices.
    EXPECT_EQ(UtilsSettings::createListColSelectionCode(QList<bool>(9, true)), 511);
    EXPECT_THROW(UtilsSettings::createListColSelectionCode(QList<bool>(10, false)), Error);
}

TEST(UtilsSeasonTest, SeasonsCountWithinTheirYear)
{
    ManualClock clock;
    GLocale::setLangString(u"label_season_number"_s, u"##0##/##year##"_s);
    // The first days of March and December 2015, May 2016 and March 2017. A season counts for the year in which its
    // middle lies, so that of December counts for the next one if it is long.
    const Value stamps = Value::list({1425168000, 1448928000, 1462060800, 1488326400});
    DataStorage::getInstance()->setConfigGame(
        newRecord<Data_v_config_game>(Value::record({{u"season_start_stamps"_s, stamps}, {u"season_days"_s, 84}})));
    EXPECT_EQ(UtilsSeason::getSeasonDatesAsString(), (QStringList{u"1/2015"_s, u"1/2016"_s, u"2/2016"_s, u"1/2017"_s}));
    // This names the season that begins next. One second after the beginning of 1/2016 that is 2/2016.
    EXPECT_EQ(UtilsSeason::getSeasonStringByTimestamp(1448928001), u"2/2016");
    // Once the last season has begun, no other one follows, and it is named itself.
    EXPECT_EQ(UtilsSeason::getSeasonStringByTimestamp(1500000000), u"1/2017");
    DataStorage::getInstance()->setConfigGame(
        newRecord<Data_v_config_game>(Value::record({{u"season_start_stamps"_s, stamps}, {u"season_days"_s, 28}})));
    EXPECT_EQ(UtilsSeason::getSeasonDatesAsString(), (QStringList{u"1/2015"_s, u"2/2015"_s, u"1/2016"_s, u"1/2017"_s}));
    endSingles();
}
