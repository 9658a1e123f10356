#include "core/timer/RemoteServiceTime.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFormation.h"
#include "game/records/DataMatch.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsAssets.h"
#include "game/rules/UtilsFormation.h"
#include "game/rules/UtilsLoca.h"
#include "game/rules/UtilsMatches.h"
#include "game/rules/UtilsPlayer.h"
#include "game/rules/UtilsTutorial.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "runtime/base/Error.h"
#include "runtime/time/Clock.h"

#include <QTimeZone>

#include <gtest/gtest.h>

namespace {

constexpr qint64 Day = 86400;
// 12:00 on a Wednesday.
constexpr qint64 Noon = 1'700'049'600;

Value row(std::initializer_list<Value::Member> members) { return Value::record(members); }

// The own club has the id 7, and its footballers are 21 and 22. No texts are loaded: instead of each the client shows
// its key, as in "!!label_bye!!".
class MatchRules : public testing::Test {
protected:
    MatchRules()
    {
        RemoteServiceTime::getInstance()->timeStampServer(Noon);
        store->setClub(newRecord<Data_club>(row({{u"club_id"_s, 7},
                                                 {u"club_db"_s, u"int"},
                                                 {u"v_jersey_home_color1"_s, 255},
                                                 {u"v_sponsor_logo_pic_url"_s, u"own.swf"}})));
        store->setConfigPlayer(newRecord<Data_v_config_player>(
            row({{u"bruised_max"_s, 3}, {u"talent_points_per_talent_level"_s, Value::list({100, 200, 300, 400})}})));
    }
    ~MatchRules() override { endSingles(); }

    static Ref<Data_match> match(std::initializer_list<Value::Member> columns)
    {
        Value match = row({{u"club_1_id"_s, 7},
                           {u"club_1_db"_s, u"int"},
                           {u"club_1_name"_s, u"Own"},
                           {u"club_2_id"_s, 8},
                           {u"club_2_db"_s, u"int"},
                           {u"club_2_name"_s, u"Other"},
                           {u"v_club_2_name_full"_s, u"Other Town"}});
        for (const Value::Member& column : columns)
            match.set(column.first, column.second);
        return newRecord<Data_match>(match);
    }

    static Ref<Data_player> player(std::initializer_list<Value::Member> columns)
    {
        return newRecord<Data_player>(row(columns));
    }

    ManualClock clock{double(Noon) * 1000};
    DataStorage* store = DataStorage::getInstance();
};

} // namespace

TEST_F(MatchRules, AMatchIsTheOwnClubsByIdAndDatabase)
{
    EXPECT_EQ(UtilsMatches::getUserPosAtMatch(*match({})), 1);
    EXPECT_FALSE(UtilsMatches::bIsUserMatch(*match({{u"club_1_db"_s, u"de"}})));
    EXPECT_EQ(UtilsMatches::getUserPosAtMatch(*match({{u"club_1_id"_s, 9}, {u"club_2_id"_s, 7}})), 2);
}

TEST_F(MatchRules, TheOpponentIsSeenFromTheClubThatIsShown)
{
    constexpr bool OnOwnScreen = true, InFull = true;
    const auto game = match({});
    EXPECT_EQ(UtilsMatches::getOpponentName(*game), u"Other");
    EXPECT_EQ(UtilsMatches::getOpponentName(*game, OnOwnScreen, InFull), u"Other Town");
    EXPECT_EQ(UtilsMatches::getOpponentName(*match({{u"club_2_id"_s, 7}, {u"club_1_db"_s, u"de"}})), u"Own")
        << "away, at a club of another database that has the same id";
    // Without a visited club the own one counts.
    EXPECT_EQ(UtilsMatches::getOpponentName(*game, !OnOwnScreen), u"Other");
    DataStorageOpponent::getInstance()->setClub(newRecord<Data_club>(row({{u"club_id"_s, 8}})));
    EXPECT_EQ(UtilsMatches::getOpponentName(*game, !OnOwnScreen), u"Own");
    EXPECT_EQ(UtilsMatches::getOpponentName(*match({{u"v_is_bye"_s, 1}})), u"!!label_bye!!");
}

TEST_F(MatchRules, MinutesAreWrittenAsOnAClock)
{
    // The flag asks for a leading zero.
    const std::tuple<int, bool, QString> cases[] = {{7, true, u"07"_s},   {7, false, u"7"_s},  {0, true, u"00"_s},
                                                    {-3, true, u"-03"_s}, {45, true, u"45"_s}, {120, true, u"120"_s}};
    for (const auto& [count, zero, text] : cases)
        EXPECT_EQ(UtilsMatches::convertTime(count, zero), text);
}

TEST_F(MatchRules, CardsCanBePlayedUntilSomeTimeAfterTheKickOff)
{
    store->setConfigMatch(newRecord<Data_v_config_match>(row({{u"dt_deadline_halftime_cards"_s, -2700}})));
    // At double speed the 45 minutes after the kick-off last half as long.
    EXPECT_EQ(UtilsMatches::getCardDeadline(*match({{u"gmt_time"_s, 1000}, {u"v_speedup"_s, 2}})), 2350);
    // 0 stands for the usual speed.
    EXPECT_EQ(UtilsMatches::getCardDeadline(*match({{u"gmt_time"_s, 1000}, {u"v_speedup"_s, 0}})), 3700);
    // This match has two clubs, so it is no bye.
    EXPECT_THROW(UtilsMatches::getByeResult(*match({})), Error);
}

TEST_F(MatchRules, ASidesLogoIsMadeOfItsOwnColumns)
{
    const auto game = match({{u"v_standard_logo_type_id_club2"_s, 4}, {u"v_standard_logo_color1_club2"_s, 255}});
    const auto logo = UtilsMatches::getDataAvatarOf(*game, 2);
    EXPECT_EQ(logo->club_id, 8);
    EXPECT_EQ(logo->v_logo_color1, 255);
    EXPECT_EQ(logo->v_logo_type_id, 4);
    // createFromMatchData() leaves out the type, which only getDataAvatarOf() adds.
    constexpr bool IsHome = true;
    EXPECT_EQ(Data_v_avatar::createFromMatchData(*game, !IsHome)->v_logo_type_id, 0);
    EXPECT_THROW(UtilsMatches::getDataAvatarOf(*game, 3), Error);
    // The side of a bye has neither a club nor an emblem.
    const auto nobody = Data_v_avatar::createFromMatchData(*match({{u"v_is_bye"_s, 1}, {u"club_2_id"_s, 0}}), !IsHome);
    EXPECT_TRUE(nobody->club_id == 0 && nobody->v_logo_filename.isEmpty());
}

TEST_F(MatchRules, MatchTypesHaveCaptionsPresetsAndIcons)
{
    const std::tuple<QString, QString, QString, QString> cases[] = {
        {u"league"_s, u"!!label_league_caps!!"_s, u"standard"_s, u"menu/ab_league.swf"_s},
        {u"training"_s, u"!!label_friendly_caps!!"_s, u"friendly"_s, u"menu/ab_1_on_1.swf"_s},
        {u"relegation"_s, u"!!label_playoff_caps!!"_s, u"cup"_s, u"icons/relegation.swf"_s},
        {u"torvel-1on1"_s, u"!!label_1on1_caps!!"_s, u"1on1"_s, u"menu/ab_1_on_1.swf"_s},
        {u"torvel-league"_s, u"!!label_1on1_caps!!"_s, u"standard"_s, u"menu/ab_1_on_1.swf"_s},
    };
    for (const auto& [type, caption, preset, icon] : cases) {
        EXPECT_EQ(UtilsLoca::getMatchTypeLocaString(type), caption);
        EXPECT_EQ(UtilsFormation::getFormationPresetTypeByMatch(*match({{u"match_type"_s, type}})), preset);
        EXPECT_EQ(UtilsAssets::getMatchTypeIcon(type), icon);
    }
    constexpr bool IsLicensed = true, IsShort = true;
    EXPECT_EQ(UtilsLoca::getMatchTypeLocaString(u"torvel-1on1"_s, IsLicensed), u"!!label_topteams_caps_long!!");
    EXPECT_EQ(UtilsLoca::getMatchTypeLocaString(u"masters"_s, !IsLicensed, IsShort), u"!!label_masters_short_caps!!");
}

TEST_F(MatchRules, EffortsComeInFiveBands)
{
    const std::pair<int, QString> cases[] = {{0, u"!!label_effortmin!!"_s},   {24, u"!!label_effortmin!!"_s},
                                             {25, u"!!label_effortlow!!"_s},  {99, u"!!label_efforthigh!!"_s},
                                             {100, u"!!label_effortmax!!"_s}, {125, u""_s}};
    for (const auto& [effort, caption] : cases)
        EXPECT_EQ(UtilsFormation::getEffortLabel(effort), caption) << effort;
}

TEST_F(MatchRules, PlayersAreAsStrongAsTheirPlaceAllows)
{
    // The three strengths are for the left side, the middle and the right side. Which one counts is told by the place's
    // x; the middle begins at 1999 and the right side at 5000. On the bench the middle one counts.
    const Value strengths = row({{u"DEF"_s, Value::list({1, 2, 3})}});
    const auto defender = player({{u"player_id"_s, 21}, {u"v_slot_strengths"_s, strengths}});
    const std::tuple<int, bool, double> cases[] = {{0, false, 1},    {1998, false, 1}, {1999, false, 2},
                                                   {4999, false, 2}, {5000, false, 3}, {5000, true, 2}};
    for (const auto& [x, isBench, strength] : cases)
        EXPECT_EQ(UtilsPlayer::calcMatchStrength(defender, u"def"_s, isBench, x), strength) << x;
    EXPECT_EQ(UtilsPlayer::calcMatchStrength(defender, u"off"_s), 0);
    EXPECT_EQ(UtilsPlayer::calcMatchStrength(nullptr, u"def"_s), 0);

    const auto types = make<DataVect>();
    types->push(newRecord<Data_formation_type>(
        row({{u"formation_type_id"_s, 5}, {u"pos3_slot_type"_s, u"def"}, {u"pos3_x"_s, 6000.5}})));
    ConstantDataStorage::getInstance()->setTable(ConstantDataStorage::FormationTypes, types);
    const auto lineUp = newRecord<Data_formation_base>(
        row({{u"formation_type_id"_s, 5}, {u"player3_id"_s, 21}, {u"player12_id"_s, 22}}));
    const QList<Ref<Data>> squad = {defender, player({{u"player_id"_s, 22}, {u"v_slot_strengths"_s, strengths}})};
    // The footballer on the bench adds nothing.
    EXPECT_EQ(UtilsFormation::calcTeamMatchStrength(lineUp, squad), 3);
    EXPECT_EQ(UtilsFormation::calcTeamMatchStrength(lineUp, {}), 0);
    // Nobody knows this type of formation.
    lineUp->formation_type_id = 6;
    EXPECT_EQ(UtilsFormation::calcTeamMatchStrength(lineUp, squad), 0);

    // 1 stands for the pitch, and 2 for the bench.
    EXPECT_EQ(UtilsFormation::isPlayerNominated(*lineUp, 21), 1);
    EXPECT_EQ(UtilsFormation::isPlayerNominated(*lineUp, 22), 2);
    EXPECT_EQ(UtilsFormation::isPlayerNominated(*lineUp, 0), 0);
}

TEST_F(MatchRules, ContractsAndShotsRunOutByTheServersClock)
{
    const std::tuple<qint64, int, int> cases[] = {// Until this evening, until after midnight, for eight days, none.
                                                  {Noon + 11 * 3600, 0, 0},
                                                  {Noon + 12 * 3600 + 1800, 1, 1},
                                                  {Noon + 8 * Day, 8, 2},
                                                  {0, 0, 0}};
    for (const auto& [end, days, weeks] : cases) {
        const auto signer = player({{u"v_contract_end"_s, end}});
        EXPECT_EQ(UtilsPlayer::getRemnantContractDays(*signer), days);
        EXPECT_EQ(UtilsPlayer::getRemnantContractTime(*signer), weeks);
    }
    // Where the server's clock is an hour ahead of UTC, the next day has begun by then.
    store->setConfigGeneral(newRecord<Data_v_config_general>(row({{u"timezone_offset"_s, 3600}})));
    EXPECT_EQ(UtilsPlayer::getRemnantContractDays(*player({{u"v_contract_end"_s, Noon + 11 * 3600}})), 1);
    // The time that is left of a shot counts in full 24 hours, wherever midnight is.
    EXPECT_EQ(UtilsPlayer::getRemainingDopedTime(*player({{u"doped_stamp"_s, Noon + 23 * 3600}})), 0);
    EXPECT_EQ(UtilsPlayer::getRemainingDopedTime(*player({{u"doped_stamp"_s, Noon + 2 * Day}})), 2);
    EXPECT_EQ(UtilsPlayer::getRemainingDopedTime(*player({})), 0);
}

TEST_F(MatchRules, PlayersAreNamedAndDescribed)
{
    const auto ace = player({{u"firstname"_s, u"Ann"},
                             {u"surname"_s, u"Hill"},
                             {u"nickname"_s, u"Ace"},
                             {u"position"_s, u"kep"},
                             {u"injury"_s, 3},
                             {u"club_id"_s, 7},
                             {u"player_db"_s, u"int"},
                             {u"v_jersey_home_color1"_s, 1}});
    EXPECT_EQ(UtilsPlayer::getName(*ace, UtilsPlayer::WithNickname), u"Ann \"Ace\" Hill");
    EXPECT_EQ(UtilsPlayer::getName(*ace, UtilsPlayer::WithoutNickname), u"Ann Hill");
    EXPECT_TRUE(player({{u"nickname"_s, u"null"}})->nickname.isEmpty());
    constexpr bool WithAge = true;
    EXPECT_EQ(UtilsPlayer::getBirthday(*ace, WithAge), u"?");
    EXPECT_EQ(UtilsPlayer::getStrength(*ace), u"?");
    ace->strength = 7;
    ace->age = 20;
    ace->v_birthday_stamp = double(Noon);
    EXPECT_EQ(UtilsPlayer::getStrength(*ace), u"!!label_base_short!! 7.0");
    EXPECT_EQ(UtilsPlayer::getBirthday(*ace, WithAge), u"15.11. (20)");
    EXPECT_TRUE(UtilsPlayer::isBruised(*ace));
    ace->injury = 4;
    EXPECT_TRUE(UtilsPlayer::isInjured(*ace));

    // Keepers have no club colours, but the sponsor's logo.
    EXPECT_EQ(UtilsPlayer::getJerseyColorByPlayer(*ace).color, 0u);
    EXPECT_EQ(UtilsPlayer::getJerseyColorByPlayer(*ace).sponsorUrl, u"own.swf");
    ace->position = u"off"_s;
    EXPECT_EQ(UtilsPlayer::getJerseyColorByPlayer(*ace).color, 255u) << "what the club wears now";
    ace->club_id = 8;
    EXPECT_EQ(UtilsPlayer::getJerseyColorByPlayer(*ace).color, 1u);

    // Another country's club may have the number of the own one.
    const auto foreigner = player({{u"club_id"_s, 7}, {u"player_db"_s, u"de"}});
    EXPECT_TRUE(UtilsPlayer::isUserOwner(*player({{u"club_id"_s, 7}, {u"player_db"_s, u"int"}})));
    EXPECT_FALSE(UtilsPlayer::isUserOwner(*foreigner));
    EXPECT_EQ(UtilsPlayer::getJerseyColorByPlayer(*foreigner).sponsorUrl, u"");
}

TEST_F(MatchRules, TalentSlotsFillOneAfterTheOther)
{
    const auto talent = player({{u"talent_level"_s, 2}, {u"talent_activated"_s, 2}, {u"talent_progress"_s, 30}});
    // The third slot has 30 of the 300 points that it needs.
    const double full[] = {1, 1, 0.1, 0, 0};
    for (int slot = 0; slot < 5; ++slot)
        EXPECT_DOUBLE_EQ(UtilsPlayer::getTalentSlotProgress(*talent, slot), full[slot]) << slot;
    // With 40 extra points the fourth slot has a tenth of the 400 that it needs.
    EXPECT_DOUBLE_EQ(UtilsPlayer::getTalentSlotProgress(*talent, 3, 40), 0.1);
    // An eighth slot can't be filled: the rules name no points for it.
    talent->talent_activated = 9;
    EXPECT_EQ(UtilsPlayer::getTalentSlotProgress(*talent, 7), 0);
}

TEST_F(MatchRules, TheTopPlayerIsSeenWhileHeStays)
{
    store->setConfigClub(make<Data_v_config_club>());
    store->setConfigGame(newRecord<Data_v_config_game>(row({{u"top_player_hired_duration"_s, 100}})));
    EXPECT_FALSE(UtilsTopPlayer::isTopPlayerVisible());
    store->updatePlayer(player({{u"player_id"_s, 21}, {u"top_player"_s, true}, {u"stamp"_s, Noon - 100}}));
    EXPECT_TRUE(UtilsTopPlayer::isTopPlayerVisible());
    store->updatePlayer(player({{u"player_id"_s, 21}, {u"top_player"_s, true}, {u"stamp"_s, Noon - 101}}));
    EXPECT_FALSE(UtilsTopPlayer::isTopPlayerVisible());
    EXPECT_TRUE(UtilsTopPlayer::isTopPlayerHired());

    const auto cards = make<DataVect>();
    ConstantDataStorage::getInstance()->setTable(ConstantDataStorage::Cards, cards);
    store->updateCardStack(newRecord<Data_v_card_stack>(row({{u"card_id"_s, 3}, {u"amount"_s, 1}})));
    EXPECT_FALSE(UtilsTopPlayer::hasTopPlayerCoupon());
    cards->push(newRecord<Data_card>(row({{u"card_id"_s, 3}, {u"name"_s, u"top_player"}, {u"rarity"_s, u"coupon"}})));
    EXPECT_TRUE(UtilsTopPlayer::hasTopPlayerCoupon());
    // Coupons have no picture of their rarity, and there is no card 4.
    EXPECT_TRUE(UtilsAssets::getRarityCardPath(3).isNull());
    EXPECT_THROW(UtilsAssets::getRarityCardPath(4), Error);
}

TEST_F(MatchRules, TheSquadsConditionIsAnAverage)
{
    EXPECT_EQ(UtilsSquad::getConditionValue(u"prop_form"_s), 0);
    for (int id = 1; id <= 3; ++id)
        store->updatePlayer(player({{u"player_id"_s, id}, {u"prop_form"_s, 50 + 10 * id}}));
    EXPECT_EQ(UtilsSquad::getConditionValue(u"prop_form"_s), 70);
    // The extra value is added to the sum, and another property counts as 0.
    EXPECT_EQ(UtilsSquad::getConditionValue(u"prop_form"_s, 30), 80);
    EXPECT_EQ(UtilsSquad::getConditionValue(u"strength"_s, 30), 10);
}

TEST_F(MatchRules, LeaguesBelongToCountries)
{
    store->setConfigGame(newRecord<Data_v_config_game>(
        row({{u"ccode_structure"_s, row({{u"de"_s, Value::list({u"DE", u"D2", u"D3"})}})}})));
    EXPECT_EQ(UtilsLoca::getLeagueString(u"D3"_s), u"!!label_ccshort_DE!! - !!label_league_instance_3!!");
    EXPECT_TRUE(UtilsLoca::getLeagueString(u"XX"_s).isNull());
    EXPECT_EQ(UtilsLoca::splitLcode(u"en_US"_s), u"GB");
    constexpr bool InSmallLetters = true;
    EXPECT_EQ(UtilsLoca::splitLcode(u"de_DE"_s, InSmallLetters), u"de");
    // English has the British flag. A manager who lives in the United States flies their own.
    EXPECT_EQ(UtilsLoca::splitLcode(u"US"_s), u"US");
    EXPECT_EQ(UtilsLoca::getDay(u"sunday"_s), u"!!label_sunday!!");
    EXPECT_THROW(UtilsLoca::getDay(u"Sunday"_s), Error);
}

TEST_F(MatchRules, TheTutorialKnowsWhatItsPicturesSay)
{
    // Quest 47 has one task, whose picture has two text fields.
    EXPECT_EQ(UtilsTutorial::getLabel(47, 0), (QList<QString>{u"label_club"_s, u"label_arena"_s}));
    EXPECT_TRUE(UtilsTutorial::getLabel(47, 1).isEmpty());
    EXPECT_EQ(UtilsTutorial::getLabel(9, 0), QList<QString>{u"label_team"_s});

    // The label names the server's tomorrow, also where the player's day is another one.
    EXPECT_EQ(UtilsTutorial::getTomorrowLabel(), u"!!label_thursday!!");
    clock.setTimeZone(QTimeZone(13 * 3600));
    EXPECT_EQ(UtilsTutorial::getTomorrowLabel(), u"!!label_thursday!!");
    clock.sleep(double(4 * Day) * 1000);
    clock.setTimeZone(QTimeZone::utc());
    EXPECT_EQ(UtilsTutorial::getTomorrowLabel(), u"!!label_monday!!");

    store->updatePlayer(player({{u"player_id"_s, 1}, {u"surname"_s, u"Known"}, {u"talent_level"_s, 1}}));
    // If no footballer has a hidden talent, the quest still names one.
    EXPECT_EQ(UtilsTutorial::getReplacement(18)[u"nameofuntalented"_s].toText(), u"Known");
    store->updatePlayer(player({{u"player_id"_s, 2}, {u"surname"_s, u"Raw"}}));
    EXPECT_EQ(UtilsTutorial::getReplacement(18)[u"nameofuntalented"_s].toText(), u"Raw");
}

TEST_F(MatchRules, PicturesHaveTheirPaths)
{
    EXPECT_EQ(UtilsAssets::splitTrophyPath(u"cups/gold/1.swf"_s), std::pair(u"cups/gold/"_s, u"1.swf"_s));
    EXPECT_EQ(UtilsAssets::splitTrophyPath(u"1.swf"_s), std::pair(u"/"_s, u"1.swf"_s));
    EXPECT_TRUE(UtilsAssets::getSponsorLogoUrlByClubType(u"HOME"_s).isNull());
    store->setClub(newRecord<Data_club>(row({{u"pic_sponsor_logo"_s, u"../a b.png"}})));
    EXPECT_TRUE(UtilsAssets::getSponsorLogoUrlByClubType(u"HOME"_s).endsWith(u"game/gfx/sponsor/..%2Fa%20b.png"));
    EXPECT_TRUE(UtilsAssets::getSponsorLogoUrlByClubType(u"Away"_s).isNull());
    EXPECT_THROW(UtilsAssets::getLiveTickerIconPath(u"dance"_s), Error);
}
