#include "core/manager/viewManager/ViewManager.h"
#include "frame/MenuController.h"
#include "game/records/DataClub.h"
#include "game/rules/ClubVisit.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorageOpponent.h"
#include "gamehost/Gateway.h"
#include "play/Play.h"
#include "views/opponent/screens/GUIOpponentBuildingPopup.h"

namespace {

// Two clubs of other managers.
constexpr qint64 Costaluna = 7003, Lindental = 7005;

struct VisitTest : Play {
    void SetUp() override { ASSERT_TRUE(startAndLogIn()); }
    void visit(qint64 nClubId)
    {
        MenuController::getInstance()->goToOpponent(ClubVisit{nClubId, u""_s});
        driver->wait(1);
        EXPECT_EQ(ViewManager::getInstance()->currentView_Screen(), u"opponent_opponentProfile");
        EXPECT_EQ(DataStorageOpponent::dataClub()->club_id, nClubId);
        EXPECT_EQ(DataStorageOpponent::dataAccount()->account_id, DataStorageOpponent::dataClub()->account_id);
    }
    void expectHome()
    {
        driver->wait(1);
        EXPECT_EQ(ViewManager::getInstance()->currentView_Screen(), u"home_profile");
        EXPECT_TRUE(MenuController::getInstance()->bUserMenu());
        EXPECT_FALSE(DataStorageOpponent::dataClub());
    }
};

} // namespace

TEST_F(VisitTest, LeadsBackToWhereThePlayerWas)
{
    visit(Costaluna);
    driver->tap(u"BACK"_s);
    expectHome();
    visit(Costaluna);
    // The server may renew the client at any time.
    game().rebuild();
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"VISITING "_s + DataStorageOpponent::dataClub()->v_name_full.toUpper()));
    driver->tap(u"HOME"_s);
    expectHome();
}

TEST_F(VisitTest, LeadsHomeFromTheNextClub)
{
    visit(Costaluna);
    visit(Lindental);
    driver->tap(u"HOME"_s);
    expectHome();
}

// The key also brings the player's own menu back.
TEST_F(VisitTest, EndsByThePhonesBackKey)
{
    const auto back = [] { Application::getInstance()->dispatchEvent(Event(Application::BACK)); };
    visit(Costaluna);
    back();
    expectHome();
    visit(Costaluna);
    visit(Lindental);
    back();
    expectHome();
}

TEST_F(VisitTest, EndsAtThePlayersOwnScreens)
{
    visit(Costaluna);
    // Without a screen this leads home.
    Navigation::current().goToUser();
    expectHome();
    visit(Costaluna);
    MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"home"_s, u"profile"_s));
    expectHome();
}

TEST_F(VisitTest, EndsWithTheSession)
{
    visit(Costaluna);
    game().logout();
    EXPECT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    expectHome();
}

TEST_F(VisitTest, AClubThatCannotBeSeenSaysSo)
{
    host.fail(GameHost::Fault::Refusal, u"getData foreignClub"_s);
    MenuController::getInstance()->goToOpponent(ClubVisit{Costaluna, u""_s});
    driver->tap(u"OK"_s);
    expectHome();
}

// The name of a club may be read before the club is deleted, and tapped afterwards.
TEST_F(VisitTest, AClubThatIsGoneSaysSo)
{
    constexpr qint64 Gone = 7999;
    host.gateway().on(u"getData foreignClub"_s, [](const Call&, Answer&) {});
    MenuController::getInstance()->goToOpponent(ClubVisit{Gone, u""_s});
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"Club deleted"_s));
    driver->tap(u"OK"_s);
    expectHome();
}

TEST_F(VisitTest, NobodyReadsThatHeVisitsNull)
{
    constexpr qint64 NoClub = 0;
    MenuController::getInstance()->goToOpponent(ClubVisit{NoClub, u""_s});
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"CLUB DELETED"_s));
    // The short name stands in for a full one that the gateway does not tell.
    host.gateway().on(u"getData foreignClub"_s, [](const Call&, Answer& answer) {
        answer.add(u"club"_s, Value::record({{u"club_id"_s, Lindental}, {u"name"_s, u"SV Lindental"}}));
    });
    MenuController::getInstance()->goToOpponent(ClubVisit{Lindental, u""_s});
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"VISITING SV LINDENTAL"_s));
}

TEST_F(VisitTest, TwoQuickTapsOpenTheBubbleOfABuilding)
{
    const QPointF office(571, 270);
    MenuController::getInstance()->goToOpponent(ClubVisit{Costaluna, u""_s}, true,
                                                UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentArena"_s));
    driver->wait(3);
    driver->tapAtOnce(office);
    driver->wait(0.15);
    driver->tapAtOnce(office);
    driver->wait(2);
    EXPECT_EQ(parts<GUIOpponentBuildingPopup>().size(), 1u);
}
