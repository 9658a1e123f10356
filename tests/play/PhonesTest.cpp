#include "core/storage/Settings.h"
#include "elements/clubSettings/GUIWindowClubSettings.h"
#include "elements/clubSettings/GUIWindowShirt.h"
#include "game/calls/AccountChanges.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Caller.h"
#include "look/controls/GUIStarsConfirmationPopUp.h"
#include "play/Play.h"
#include "views/games/screens/league/GUIScreenLeague.h"
#include "views/home/screens/profile/GUIScreenProfile.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIScreenFormation.h"

namespace {

class PhonesTest : public Play {
protected:
    static QString club() { return DataStorage::dataClub()->name; }
    Value own() { return host.rows().row(u"club.own"_s); }
    void enterGame() { ASSERT_TRUE(startAndLogIn()); }
    // Opens a second session, on the tablet on which the manager plays as well.
    void useTablet()
    {
        tablet->whileWaiting = [this] { driver->clock.advance(0.1); };
        tablet->logIn(u"Robin"_s, u"kickoff"_s);
    }
    // Gives an order on the tablet, and waits until this phone has heard of it.
    void order(const QString& operation, const QList<Value>& arguments)
    {
        tablet->call(operation, arguments);
        ASSERT_TRUE(tablet->isOk());
        driver->wait(0.5);
        NotificationSystem::getInstance()->forceTick();
        driver->wait(2);
    }

    // Lets a series of daily rewards be shown after the login.
    void beginMarathon()
    {
        Value config = host.rows().row(u"v_config_club"_s);
        config.set(u"login_marathon_preset_id"_s,
                   host.rows().row(u"login_marathon_preset"_s)[u"login_marathon_preset_id"_s]);
        config.set(u"login_marathon_type"_s, u"normal");
    }

    Ref<Caller> tablet = make<Caller>(host);
};

} // namespace

TEST_F(PhonesTest, WhatTheManagerDoesOnAnotherPhoneIsSeenHere)
{
    enterGame();
    useTablet();
    tablet->call(u"setElement"_s, {u"club", 0, u"club_name", Value::record({{u"name"_s, u"Harbour City"}})});
    ASSERT_TRUE(tablet->isOk());
    EXPECT_TRUE(driver->waitFor([] { return club() == u"Harbour City"; }));
    EXPECT_TRUE(game().bIsLoggedIn());

    // The manager goes on with his other club, and finds it here as well.
    const Value other = host.rows().row(u"account_club.second"_s)[u"account_club_id"_s];
    tablet->call(u"setElement"_s, {u"account_club", other, u"activate"});
    EXPECT_TRUE(driver->waitFor([this] { return driver->sees(u"LIGHTHOUSE UNITED"_s); }));
    EXPECT_TRUE(driver->sees(u"Level 4"_s));
    driver->wait(5);
    shot(u"phones-other-club"_s);
    tablet->call(u"processData"_s, {u"tick"});
    EXPECT_TRUE(tablet->isOk());
}

TEST_F(PhonesTest, RobinFindsHisClubAgainAfterSomebodyHasBegunAnother)
{
    ASSERT_TRUE(startAndLogIn());
    const QString sName = club();
    const qint64 nRobin = DataStorage::dataClub()->club_id, nMoney = DataStorage::dataClub()->money;
    game().logout(ForgetLogin);
    driver->tap(u"No account yet?"_s);
    ASSERT_TRUE(isIn());
    EXPECT_NE(DataStorage::dataClub()->club_id, nRobin);
    EXPECT_EQ(DataStorage::dataClub()->v_career_level, 1);
    game().logout(ForgetLogin);
    ASSERT_TRUE(logIn());
    EXPECT_EQ(club(), sName);
    EXPECT_EQ(DataStorage::dataClub()->club_id, nRobin);
    EXPECT_EQ(DataStorage::dataClub()->money, nMoney);
    EXPECT_EQ(DataStorage::dataClub()->v_career_level, 7);
    shot(u"phones-robin"_s);
}

// While a window with settings is open here, the manager changes them on his tablet. A window that is closed without a
// change saves nothing, and so takes back nothing. One with a change saves what he sees in it.
TEST_F(PhonesTest, OnlyWhatHeChangesHereIsSavedHere)
{
    enterGame();
    useTablet();
    make<GUIWindowClubSettings>();
    driver->wait(1);
    tap(u"LOGO"_s);
    const auto design = [this](int nType, int nColor) {
        order(u"setElement"_s, {u"club", 0, u"set_logo",
                                Value::record({{u"set_custom_logo"_s, true},
                                               {u"logo_type_id"_s, nType},
                                               {u"logo_color1"_s, nColor},
                                               {u"logo_color2"_s, own()[u"v_logo_color2"_s]}})});
    };
    design(3, 0x102030);
    tap(u"OK"_s);
    // The one call is the tablet's.
    EXPECT_EQ(host.count(u"setElement club set_logo"_s), 1);

    make<GUIWindowClubSettings>();
    driver->wait(1);
    const qint64 nLogoColor = DataStorage::dataClub()->dataAvatar->v_logo_color1;
    tap(u"LOGO"_s);
    tap(u"Logo 2"_s);
    design(4, 0x405060);
    tap(u"OK"_s);
    EXPECT_EQ(own()[u"v_logo_type_id"_s].toInt(), 2);
    EXPECT_EQ(own()[u"v_logo_color1"_s].toInt(), nLogoColor);

    // The same with the shirts.
    const auto dress = [this](int nType, int nColor) {
        order(u"setElement"_s, {u"club", 0, u"set_jersey",
                                Value::record({{u"jersey_type_id"_s, nType},
                                               {u"jersey_color1"_s, nColor},
                                               {u"jersey_color2"_s, own()[u"v_jersey_home_color2"_s]},
                                               {u"home"_s, true}})});
    };
    make<GUIWindowShirt>();
    driver->wait(1);
    dress(3, 0x102030);
    tap(u"OK"_s);
    EXPECT_EQ(host.count(u"setElement club set_jersey"_s), 1);
    make<GUIWindowShirt>();
    driver->wait(1);
    const QString sDesign = DataStorage::dataClub()->v_jersey_home_pic_url;
    tap(u"Use the club's colours"_s);
    dress(4, 0x405060);
    tap(u"OK"_s);
    // Two from the tablet, one from here.
    EXPECT_EQ(host.count(u"setElement club set_jersey"_s), 3);
    EXPECT_EQ(own()[u"v_jersey_home_pic_url"_s].toText(), sDesign);
    EXPECT_EQ(own()[u"v_jersey_home_color1"_s].toInt(), nLogoColor);
}

TEST_F(PhonesTest, AnotherLanguageKeepsTheSeparatorThatIsChosenElsewhere)
{
    enterGame();
    useTablet();
    const Value comma = Value::record({{u"account_id"_s, DataStorage::dataAccount()->account_id},
                                       {u"key"_s, GUI_Enum_Settings::DECIMAL_SEPARATOR.text()},
                                       {u"value"_s, 1}});
    order(u"setElement"_s, {u"preferences", 0, u"", comma});
    AccountChanges::getInstance()->setLanguage(u"de_DE"_s, untold());
    EXPECT_TRUE(driver->waitFor([this] { return driver->sees(u"Verein"_s); }, 10));
    driver->wait(3);
    EXPECT_EQ(host.rows()
                  .matching(u"preferences"_s, Value::record({{u"key"_s, comma[u"key"_s]}}))
                  .value(0)[u"value"_s]
                  .toInt(),
              1);
}

// On the tablet a defender changes places with a substitute, and the effort is another one.
TEST_F(PhonesTest, ALineUpIsThatOfOnePhoneOrTheOther)
{
    enterGame();
    useTablet();
    FormationEditor& editor = *open<GUIScreenFormation>()->editor();
    ASSERT_TRUE(driver->waitFor([&] { return editor.bIsOpen(); }));
    driver->wait(1);
    const auto choices = [&] { return LineUp::choicesOf(editor.formation()).copyOfMembers(); };
    const auto saveOnTablet = [&](const Value& lineUp) {
        Value parameters = lineUp.copyOfMembers();
        parameters.set(u"club_id"_s, DataStorage::dataClub()->club_id);
        parameters.set(u"match_id"_s, editor.match().match_id);
        parameters.set(u"card_id"_s, 0);
        order(u"processData"_s, {u"setFormation", u"", parameters});
    };
    Value there = choices();
    there.set(u"player2_id"_s, LineUp::playerAt(editor.formation(), 13));
    there.set(u"player13_id"_s, LineUp::playerAt(editor.formation(), 2));
    there.set(u"engagement"_s, 75);
    saveOnTablet(there);
    EXPECT_TRUE(deeplyEqual(choices(), there));
    EXPECT_FALSE(editor.bIsUnsaved());

    // Here the keeper changes places with a substitute before the tablet saves once more. Nothing of that is mixed.
    driver->drag(u"place1"_s, u"place12"_s);
    driver->wait(1);
    const Value here = choices();
    there.set(u"engagement"_s, 25);
    there.set(u"marking"_s, there[u"marking"_s].toText() == u"man" ? u"zone"_s : u"man"_s);
    saveOnTablet(there);
    EXPECT_TRUE(deeplyEqual(choices(), here));
    EXPECT_TRUE(editor.bIsUnsaved());
    // He does not want it after all, and finds what he has saved on the tablet.
    tap(u"Squad"_s);
    tap(u"NO"_s);
    driver->wait(2);
    FormationEditor& again = *open<GUIScreenFormation>()->editor();
    driver->wait(1);
    EXPECT_TRUE(deeplyEqual(LineUp::choicesOf(again.formation()), there));
}

TEST_F(PhonesTest, ARivalAmongTheNewsDoesNotBecomeTheOwnClub)
{
    open<GUIScreenProfile>();
    const QString sOwn = club();
    const Value rival = host.rows().byId(u"club"_s, 7002);
    ASSERT_NE(rival[u"name"_s].toText(), sOwn);
    host.gateway().push(u"club"_s, rival);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    EXPECT_EQ(club(), sOwn);
    EXPECT_FALSE(driver->sees(rival[u"name"_s].toText().toUpper()));
}

TEST_F(PhonesTest, ADaysRewardIsCollectedOnOnePhone)
{
    beginMarathon();
    enterGame();
    driver->wait(2);
    ASSERT_TRUE(driver->sees(u"COLLECT"_s));
    useTablet();
    const Value today =
        host.rows().matching(u"login_marathon_item"_s, Value::record({{u"v_status"_s, u"current"}})).value(0);
    // The gateway's word for collecting is "shoot".
    order(u"processData"_s, {u"loginMarathon", u"shoot",
                             Value::record({{u"loginMarathonItemId"_s, today[u"login_marathon_item_id"_s]}})});
    EXPECT_FALSE(driver->sees(u"COLLECT"_s));
    EXPECT_TRUE(driver->sees(u"CLOSE"_s));
}

TEST_F(PhonesTest, AMissedDayIsPaidOnOnePhone)
{
    beginMarathon();
    enterGame();
    driver->wait(2);
    tap(u"yesterday"_s);
    tap(u"USE"_s);
    ASSERT_FALSE(parts<GUIStarsConfirmationPopUp>().empty());
    useTablet();
    const Value missed =
        host.rows().matching(u"login_marathon_item"_s, Value::record({{u"v_status"_s, u"unlockable"}})).value(0);
    order(u"processData"_s, {u"loginMarathon", u"unlock",
                             Value::record({{u"loginMarathonItemId"_s, missed[u"login_marathon_item_id"_s]}})});
    EXPECT_TRUE(parts<GUIStarsConfirmationPopUp>().empty());
}

// The manager is asked on both phones, and answers on one.
TEST_F(PhonesTest, AQuestionAboutHisAccountEndsOnBothPhones)
{
    Settings::USER_NAME(u"Robin"_s);
    enterGame();
    useTablet();
    Value account = host.rows().row(u"account.own"_s);
    account.set(u"status"_s, u"deletion_requested");
    host.gateway().push(u"account"_s, account);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    // With this button he keeps his account.
    ASSERT_TRUE(driver->sees(u"LOG IN"_s));
    order(u"setElement"_s, {u"account", account[u"account_id"_s], u"redoDeletion"});
    EXPECT_FALSE(driver->sees(u"LOG IN"_s));
    EXPECT_TRUE(game().bIsLoggedIn());

    // A new name, too, reaches the login window of this phone.
    Settings::USER_NAME(u"Robin"_s);
    order(u"setElement"_s,
          {u"account", account[u"account_id"_s], u"rename", Value::record({{u"new_alias"_s, u"Robyn"}})});
    EXPECT_EQ(Settings::USER_NAME(), u"Robyn");
}

TEST_F(PhonesTest, WhoHasJoinedALeagueIsNotAskedToJoinOne)
{
    enterGame();
    Value account = host.rows().row(u"account.own"_s);
    account.set(u"host_seeks_league"_s, true);
    DataStorage::getInstance()->setLeague(nullptr);
    open<GUIScreenLeague>();
    driver->wait(1);
    ASSERT_TRUE(driver->sees(u"JOIN"_s));
    useTablet();
    order(u"processData"_s, {u"allocate", u"", Value::record({{u"ccode"_s, u"FR"}, {u"lcode"_s, u"fr_FR"}})});
    EXPECT_FALSE(driver->sees(u"JOIN"_s));
    // His club has gone to France, and the order to build the game anew went to the tablet.
    ASSERT_TRUE(isIn());
    open<GUIScreenLeague>();
    driver->wait(1);
    EXPECT_TRUE(driver->sees(club()));
}

// This phone shows another screen when the tablet joins.
TEST_F(PhonesTest, WhoHasJoinedAbroadFindsHisClubThereWhereverHeWas)
{
    enterGame();
    Value account = host.rows().row(u"account.own"_s);
    account.set(u"host_seeks_league"_s, true);
    DataStorage::getInstance()->setLeague(nullptr);
    useTablet();
    order(u"processData"_s, {u"allocate", u"", Value::record({{u"ccode"_s, u"FR"}, {u"lcode"_s, u"fr_FR"}})});
    ASSERT_TRUE(isIn());
    EXPECT_EQ(DataStorage::dataClub()->club_db, u"fr");
}
