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

#include <random>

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

TEST_F(PhonesTest, AnUnsavedLineUpKeepsWhatIsSavedElsewhere)
{
    enterGame();
    FormationEditor& editor = *open<GUIScreenFormation>()->editor();
    ASSERT_TRUE(driver->waitFor([&] { return editor.bIsOpen(); }));
    driver->wait(1);
    const auto at = [&](int nPlace) { return LineUp::playerAt(editor.formation(), nPlace); };
    // Here the keeper changes places with a substitute. On the tablet a defender does so, and the effort is another
    // one.
    const qint64 nKeeper = at(1), nSub = at(12), nDefender = at(2), nReserve = at(13);
    driver->drag(u"place1"_s, u"place12"_s);
    driver->wait(1);
    const Ref<Data> elsewhere = editor.formation().clone();
    const auto put = [&](int nPlace, qint64 nPlayer) { elsewhere->set(u"player%1_id"_s.arg(nPlace), nPlayer); };
    put(1, nKeeper);
    put(12, nSub);
    put(2, nReserve);
    put(13, nDefender);
    elsewhere->set(u"engagement"_s, 75);
    editor.received(*elsewhere);
    EXPECT_EQ(at(1), nSub);
    EXPECT_EQ(at(12), nKeeper);
    EXPECT_EQ(at(2), nReserve);
    EXPECT_EQ(at(13), nDefender);
    EXPECT_EQ(editor.formation().engagement, 75);
    EXPECT_TRUE(editor.bIsUnsaved());

    // On the tablet the keeper goes to the defender's place. Here he stays on the bench, and nobody gets lost.
    put(1, nReserve);
    put(2, nKeeper);
    editor.received(*elsewhere);
    QSet<qint64> players;
    for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace)
        players.insert(at(nPlace));
    EXPECT_EQ(players.size(), LineUp::Places);
    EXPECT_FALSE(players.contains(0));
    EXPECT_EQ(at(1), nSub);
    EXPECT_EQ(at(12), nKeeper);
    // A footballer who was left out on the tablet does not come back.
    put(14, 0);
    editor.received(*elsewhere);
    EXPECT_EQ(at(14), 0);
}

// Numbers are the places that the footballers had on both phones at first. The one on place 7 had each role.
TEST_F(PhonesTest, ARoleStaysWithTheLastChosenWhoStarts)
{
    constexpr int First = 7, Unchanged = 0, Nobody = -1, ReserveHere = 13, ReserveThere = 14;
    struct Changes {
        int nChosen = Unchanged, nBenched = Nobody;
    };
    const struct {
        const char* what;
        Changes here, there;
        int nExpected;
    } cases[] = {
        {"chosen here", {3}, {}, 3},
        {"chosen there", {}, {3}, 3},
        {"chosen here, benched there", {3}, {Unchanged, 3}, First},
        {"chosen there, benched here", {Unchanged, 3}, {3}, First},
        {"chosen here, while the first one is benched there", {3}, {Unchanged, First}, 3},
        {"chosen there, while the first one is benched here", {Unchanged, First}, {3}, 3},
        {"one chosen on each phone", {3}, {4}, 3},
        {"one chosen on each phone, that of here benched there", {3}, {4, 3}, 4},
        {"one chosen on each phone, and both benched", {3, 4}, {4, 3}, First},
        {"taken from him here", {Nobody}, {Unchanged, 5}, Nobody},
        {"taken from him there", {Unchanged, 5}, {Nobody}, Nobody},
        {"benched here", {Unchanged, First}, {Unchanged, 5}, Nobody},
        {"benched there", {Unchanged, 5}, {Unchanged, First}, Nobody},
    };
    enterGame();
    FormationEditor& editor = *open<GUIScreenFormation>()->editor();
    ASSERT_TRUE(driver->waitFor([&] { return editor.bIsOpen(); }));
    const Ref<Data> before = editor.formation().clone();
    const auto playerAt = [&](int nPlace) { return nPlace == Nobody ? 0 : LineUp::playerAt(*before, nPlace); };
    for (const Literal& sRole : LineUp::Roles)
        before->set(sRole, playerAt(First));
    const auto changed = [&](const QString& sRole, const Changes& changes, int nReserve) {
        const Ref<Data> lineUp = before->clone();
        if (changes.nChosen != Unchanged)
            lineUp->set(sRole, playerAt(changes.nChosen));
        if (changes.nBenched != Nobody) {
            LineUp::put(*lineUp, changes.nBenched, playerAt(nReserve));
            LineUp::put(*lineUp, nReserve, playerAt(changes.nBenched));
        }
        LineUp::dropLostRoles(*lineUp);
        return lineUp;
    };
    for (const auto& [what, here, there, nExpected] : cases) {
        for (const Literal& sRole : LineUp::Roles) {
            editor.restore(*before);
            editor.received(*before);
            editor.restore(*changed(sRole, here, ReserveHere));
            editor.received(*changed(sRole, there, ReserveThere));
            EXPECT_EQ(editor.formation().get(sRole).toUInt(), playerAt(nExpected)) << what << ": " << qPrintable(sRole);
        }
    }
}

// Meanwhile the two have changed places on the other phone.
TEST_F(PhonesTest, WhoIsTakenOutHereStaysOutAndCostsNobodyHisPlace)
{
    constexpr int OnPitch = 7, OnBench = 13;
    enterGame();
    FormationEditor& editor = *open<GUIScreenFormation>()->editor();
    ASSERT_TRUE(driver->waitFor([&] { return editor.bIsOpen(); }));
    const Ref<Data> elsewhere = editor.formation().clone();
    const qint64 nTakenOut = LineUp::playerAt(*elsewhere, OnPitch), nOther = LineUp::playerAt(*elsewhere, OnBench);
    LineUp::put(*elsewhere, OnPitch, nOther);
    LineUp::put(*elsewhere, OnBench, nTakenOut);
    editor.put(OnPitch, 0);
    editor.received(*elsewhere);
    EXPECT_EQ(LineUp::placeOf(editor.formation(), nTakenOut), 0);
    EXPECT_EQ(LineUp::placeOf(editor.formation(), nOther), OnBench);
}

// In each round footballers change places and roles at random: in the line-up here, and in the one that is saved
// elsewhere.
TEST_F(PhonesTest, NobodyGetsLostBetweenTwoPhones)
{
    constexpr int Rounds = 200, Moves = 3;
    enterGame();
    FormationEditor& editor = *open<GUIScreenFormation>()->editor();
    ASSERT_TRUE(driver->waitFor([&] { return editor.bIsOpen(); }));
    const Ref<Data> before = editor.formation().clone();
    std::mt19937 chance(1);
    const auto shuffled = [&] {
        const Ref<Data> lineUp = before->clone();
        for (int i = 0; i < Moves; ++i) {
            // One of the places 1 to 6, and one of 9 to 14. The bench begins at 12.
            const int nOne = int(chance() % 6) + 1, nOther = int(chance() % 6) + 9;
            const qint64 nPlayer = LineUp::playerAt(*lineUp, nOne), nReplaced = LineUp::playerAt(*lineUp, nOther);
            LineUp::put(*lineUp, nOne, nReplaced);
            LineUp::put(*lineUp, nOther, nPlayer);
        }
        for (const Literal& sRole : LineUp::Roles)
            if (chance() % 2)
                lineUp->set(sRole, LineUp::playerAt(*lineUp, int(chance() % LineUp::Starters) + 1));
        LineUp::dropLostRoles(*lineUp);
        return lineUp;
    };
    for (int i = 0; i < Rounds && !HasFailure(); ++i) {
        editor.restore(*before);
        editor.received(*before);
        const Ref<Data> here = shuffled(), there = shuffled();
        editor.restore(*here);
        editor.received(*there);
        QSet<qint64> players;
        for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace)
            players.insert(LineUp::playerAt(editor.formation(), nPlace));
        EXPECT_EQ(players.size(), LineUp::Places) << i;
        EXPECT_FALSE(players.contains(0)) << i;
        // A role is lost only if nobody starts who has had it.
        for (const Literal& sRole : LineUp::Roles) {
            const auto startsWith = [&](const Ref<Data>& lineUp) {
                const int nPlace = LineUp::placeOf(editor.formation(), lineUp->get(sRole).toUInt());
                return nPlace > 0 && nPlace <= LineUp::Starters;
            };
            const bool bHasHolder = editor.formation().get(sRole).toBool();
            EXPECT_EQ(bHasHolder, startsWith(before) || startsWith(here) || startsWith(there)) << i;
        }
    }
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
