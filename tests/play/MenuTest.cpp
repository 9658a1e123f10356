#include "play/Play.h"

#include "core/manager/viewManager/ViewManager.h"
#include "core/storage/Settings.h"
#include "elements/menu/GUIMenuPoint.h"
#include "frame/MenuController.h"

namespace {

class MenuTest : public Play {
protected:
    MenuTest() : Play({1024, 768}) { startAndLogIn(); }

    // Returns the names of view and screen: "team_training".
    QString place() const { return ViewManager::getInstance()->currentView_Screen(); }
    bool arrives(const QString& sPlace)
    {
        return driver->waitFor([&] { return place() == sPlace; }, 5);
    }
    void jump(const QString& sView, const QString& sScreen)
    {
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(sView, sScreen));
        driver->wait(1);
        EXPECT_EQ(place(), sView + u'_' + sScreen);
    }
    // Leads to the club of another manager.
    void beginVisit()
    {
        constexpr int AnyClub = 7003;
        MenuController::getInstance()->goToOpponent(Value::record({{u"nClubId"_s, AnyClub}, {u"nClubDb"_s, u""}}));
    }
};

} // namespace

TEST_F(MenuTest, LeadsToEveryScreenAndHome)
{
    shot(u"menu-main"_s);
    driver->tap(u"Team"_s);
    EXPECT_EQ(place(), u"home_profile");
    driver->wait(1);
    driver->tap(u"Training"_s);
    ASSERT_TRUE(arrives(u"team_training"_s));
    shot(u"menu-sub"_s);
    driver->tap(u"Transfers"_s);
    ASSERT_TRUE(arrives(u"team_transfers"_s));

    // In the menu of a view, the point with the view's name leads back to the main menu, and changes no screen.
    tap(u"Team"_s);
    tap(u"Matches"_s);
    driver->tap(u"League"_s);
    ASSERT_TRUE(arrives(u"games_league"_s));
    // The server counts these taps, since the point flashes until the player knows it.
    EXPECT_EQ(host.count(u"processData SetClubConfig top_menu_clicked"_s), 1);

    driver->tap(u"HOME"_s);
    ASSERT_TRUE(arrives(u"home_profile"_s));
    driver->wait(1);
    // Only the main menu has this point.
    EXPECT_TRUE(driver->sees(u"Career"_s));
    shot(u"menu-home"_s);
}

// The server counts the taps that lead back to the main menu. The player knows nothing of that.
TEST_F(MenuTest, ATapThatIsNotCountedIsNoError)
{
    host.fail(GameHost::Fault::Refusal, u"processData SetClubConfig"_s);
    tap(u"Team"_s);
    tap(u"Team"_s);
    EXPECT_EQ(host.count(u"processData SetClubConfig"_s), 1);
    EXPECT_FALSE(driver->sees(u"OK"_s));
}

// The menu of a view opens under the finger, and must not take the second tap.
TEST_F(MenuTest, ADoubleTapOpensNoScreenThatLiesBeneath)
{
    const auto tapTwice = [&](const QString& sPoint) {
        const QPointF point = driver->placeOf(sPoint);
        driver->tap(point);
        tap(point);
    };
    for (const auto& [sView, sScreen] : {std::pair(u"Team"_s, u"Training"_s), {u"Matches"_s, u"League"_s}}) {
        tapTwice(sView);
        EXPECT_EQ(place(), u"home_profile");
        EXPECT_TRUE(driver->sees(sScreen));
        // Leads back to the main menu.
        tapTwice(sView);
        EXPECT_EQ(place(), u"home_profile");
        EXPECT_TRUE(driver->sees(u"Career"_s));
    }
}

TEST_F(MenuTest, WhoGoesElsewhereIsNotTakenToAVisit)
{
    host.delayCalls(1000);
    beginVisit();
    driver->tap(u"Team"_s);
    driver->tap(u"Training"_s);
    driver->wait(5);
    EXPECT_EQ(place(), u"team_training");
    // The menu shows where the player is, however he came there.
    host.delayCalls(0);
    jump(u"team"_s, u"transfers"_s);
    // Leads to the main menu, and back into that of the team.
    tap(u"Team"_s);
    tap(u"Team"_s);
    shot(u"menu-here"_s);
}

TEST_F(MenuTest, JumpsHaveAWayBack)
{
    jump(u"club"_s, u"bank"_s);
    ASSERT_TRUE(arrives(u"club_bank"_s));
    jump(u"games"_s, u"cup"_s);
    ASSERT_TRUE(arrives(u"games_cup"_s));
    shot(u"menu-back"_s);
    driver->tap(u"BACK"_s);
    ASSERT_TRUE(arrives(u"club_bank"_s));
    driver->wait(1);
    // The menu is that of the club again.
    EXPECT_TRUE(driver->sees(u"Sponsors"_s));
    // Now the same button leads home.
    driver->tap(u"HOME"_s);
    EXPECT_TRUE(arrives(u"home_profile"_s));
}

TEST_F(MenuTest, TheWayBackFadesIn)
{
    Settings::bHasEffects = true;
    jump(u"club"_s, u"bank"_s);
    jump(u"games"_s, u"cup"_s);
    driver->tap(u"BACK"_s);
    EXPECT_TRUE(arrives(u"club_bank"_s));
    Settings::bHasEffects = false;
}

TEST_F(MenuTest, TwoQuickTapsOnTheArrowLeadOneStepBack)
{
    jump(u"club"_s, u"bank"_s);
    jump(u"games"_s, u"cup"_s);
    const QPointF arrow = driver->placeOf(u"BACK"_s);
    // Unlike tap(), these do not wait until the button takes taps again.
    driver->tapAtOnce(arrow);
    driver->tapAtOnce(arrow);
    driver->wait(1);
    EXPECT_EQ(place(), u"club_bank");
    driver->tapAtOnce(arrow);
    EXPECT_TRUE(arrives(u"home_profile"_s));
}

// A menu that is built anew, for another language or currency, knows no way back.
TEST_F(MenuTest, ANewMenuLeadsHome)
{
    const auto leadsHome = [this] {
        game().rebuild();
        driver->wait(1);
        EXPECT_FALSE(driver->sees(u"BACK"_s));
        driver->tap(u"HOME"_s);
        return arrives(u"home_profile"_s);
    };
    jump(u"club"_s, u"bank"_s);
    jump(u"games"_s, u"cup"_s);
    EXPECT_TRUE(leadsHome());
    jump(u"games"_s, u"cup"_s);
    beginVisit();
    ASSERT_TRUE(arrives(u"opponent_opponentProfile"_s));
    EXPECT_TRUE(leadsHome());
}

TEST_F(MenuTest, TheWayBackOutlastsReloadsAndTheHomeButtonIsNeverDead)
{
    jump(u"club"_s, u"bank"_s);
    // There is also a way back between two screens of one view.
    jump(u"club"_s, u"sponsors"_s);
    game().rebuild(u"view"_s);
    driver->tap(u"BACK"_s);
    ASSERT_TRUE(arrives(u"club_bank"_s));
    driver->wait(1);

    // The menu knows one way back only. After the one from the visit to the cup, its button leads home, and not to the
    // bank.
    jump(u"games"_s, u"cup"_s);
    beginVisit();
    ASSERT_TRUE(arrives(u"opponent_opponentProfile"_s));
    driver->wait(1);
    driver->tap(u"BACK"_s);
    ASSERT_TRUE(arrives(u"games_cup"_s));
    driver->wait(1);
    driver->tap(u"HOME"_s);
    EXPECT_TRUE(arrives(u"home_profile"_s));
}

// The menu of a newer server names a screen that this client does not have.
TEST_F(MenuTest, AScreenThatDoesNotExistIsSwitchedOff)
{
    driver->expectErrors(u"menu_team_moonBase"_s);
    game().logout(ForgetLogin);
    constexpr int Team = 1;
    host.rows().row(u"v_config_game"_s)[u"user_menu_structure"_s].items()[Team][u"screens"_s].append(u"moonBase"_s);
    ASSERT_TRUE(logIn());
    driver->tap(u"Team"_s);
    const auto points = parts<GUIMenuPoint>();
    const auto found =
        std::ranges::find_if(points, [](const auto& point) { return point->name() == u"team_moonBase"; });
    ASSERT_NE(found, points.end());
    EXPECT_FALSE((*found)->bEnabled());
}
