#include "core/manager/PopupManager.h"
#include "core/ui/popup/GUIPopUpDecision.h"
#include "elements/registration/GUIWindowRegistration.h"
#include "play/Play.h"

namespace {

struct BackKeyTest : Play {
    void back()
    {
        Application::getInstance()->dispatchEvent(Event(Application::BACK));
        driver->wait(1);
    }
    bool sees(const QString& text) const { return driver->sees(text); }
};

constexpr Literal QUESTION = u"Do you want to leave the game?";

} // namespace

TEST_F(BackKeyTest, ClosesWhatLiesInFrontAndLeadsBack)
{
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    const QString home = ViewManager::getInstance()->currentView_Screen();
    openScreen(UtilsViewScreen::getScreenClass(u"games"_s, u"league"_s));
    driver->wait(1);
    make<GUIWindowRegistration>();
    const auto style = make<StyleGUIPopUp>();
    style->styleGUIWindow->bDrawCloseButton = false;
    PopupManager::showDecisionPopup(u"This or that?"_s, {}, GUI_Enum_Alignment::CENTER, style);
    PopupManager::showDecisionPopup(u"Sell him?"_s);

    back();
    EXPECT_FALSE(sees(u"Sell him?"_s));
    // This one needs an answer.
    back();
    EXPECT_TRUE(sees(u"This or that?"_s));
    driver->tap(u"OK"_s);
    EXPECT_TRUE(sees(u"REGISTRATION"_s));
    // Nor does it reach below the veil.
    game().startWaiting();
    back();
    EXPECT_TRUE(sees(QUESTION));
    back();
    game().stopWaiting();
    EXPECT_TRUE(sees(u"REGISTRATION"_s));
    back();
    EXPECT_FALSE(sees(u"REGISTRATION"_s));
    EXPECT_EQ(game().viewIdentifier(), u"games");
    back();
    EXPECT_EQ(ViewManager::getInstance()->currentView_Screen(), home);
    EXPECT_FALSE(sees(QUESTION));
}

TEST_F(BackKeyTest, AsksBeforeItLeavesTheGame)
{
    start();
    driver->find(u"NEW CLUB"_s);
    back();
    shot(u"leave"_s);
    EXPECT_TRUE(sees(QUESTION));
    back();
    EXPECT_FALSE(sees(QUESTION));
    EXPECT_TRUE(sees(u"NEW CLUB"_s));
}

TEST_F(BackKeyTest, DoesNotReachBelowTheNoticeOfAClosedServer)
{
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    openScreen(UtilsViewScreen::getScreenClass(u"games"_s, u"league"_s));
    driver->wait(1);
    PopupManager::showDecisionPopup(u"Sell him?"_s);
    host.fail(GameHost::Fault::Maintenance);
    game().onMobileActivated();
    ASSERT_TRUE(driver->waitFor([this] { return sees(u"MAINTENANCE"_s); }));
    for (const bool bIsAsked : {true, false, true, false}) {
        back();
        EXPECT_EQ(sees(QUESTION), bIsAsked);
    }
    host.fail(GameHost::Fault::None);
    driver->wait(61);
    EXPECT_TRUE(sees(u"Sell him?"_s));
    EXPECT_EQ(game().viewIdentifier(), u"games");
}

TEST_F(BackKeyTest, LeadsFromARefusedLoginToTheChoice)
{
    start();
    driver->tap(u"LOG IN"_s);
    driver->find(u"Password"_s);
    enter(u"Manager name"_s, u"Robin"_s);
    driver->type(u"kick\n"_s);
    driver->find(u"The name and the password do not match."_s);
    back();
    EXPECT_FALSE(sees(QUESTION));
    EXPECT_TRUE(sees(u"NEW CLUB"_s));
}
