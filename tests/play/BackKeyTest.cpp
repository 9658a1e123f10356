#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/popup/GUIPopUpDecision.h"
#include "core/ui/text/GUIWindowMobileInput.h"
#include "elements/registration/GUIWindowRegistration.h"
#include "frame/GameLayer.h"
#include "frame/MenuController.h"
#include "frame/cardDeck/GUICardDeck.h"
#include "frame/cardDeck/GUICardDeckCardSlot.h"
#include "frame/cardDeck/GUICardDetailView.h"
#include "game/records/DataNews.h"
#include "look/popups/GUIMultiInfringementPopUp.h"
#include "play/Play.h"
#include "views/club/screens/employees/GUIScreenEmployees.h"
#include "views/social/screens/mails/GUIScreenMails.h"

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
// Another manager's club.
constexpr int RealCostaluna = 7003;

} // namespace

TEST_F(BackKeyTest, ClosesWhatLiesInFrontAndLeadsBack)
{
    ASSERT_TRUE(startAndLogIn());
    const QString home = ViewManager::getInstance()->currentView_Screen();
    openScreen(UtilsViewScreen::getScreenClass(u"games"_s, u"league"_s));
    driver->wait(1);
    make<GUIWindowRegistration>();
    // Back says NO for the player where a question has such a button. This one has LOG OUT there, so it stays.
    const auto style = make<StyleGUIPopUp>();
    style->styleGUIWindow->bDrawCloseButton = false;
    style->sButtonNegLabelKey = u"label_logout_caps"_s;
    PopupManager::showDecisionPopup(u"This or that?"_s, {}, GUI_Enum_Alignment::CENTER, style);
    PopupManager::showDecisionPopup(u"Sell him?"_s);

    back();
    EXPECT_FALSE(sees(u"Sell him?"_s));
    back();
    EXPECT_TRUE(sees(u"This or that?"_s));
    driver->tap(u"OK"_s);
    EXPECT_TRUE(sees(u"REGISTRATION"_s));
    // While the player waits for the server, Back closes no window. It asks whether to leave the game, and the next
    // Back takes that question away.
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

// The cross beside somebody who learns ends his training, and that beside a candidate only empties his place.
TEST_F(BackKeyTest, LeadsAwayFromWhoIsLearning)
{
    for (const bool bIsTrained : {false, true}) {
        open<GUIScreenEmployees>();
        tap(u"TRAINING"_s);
        tap(u"Pedro Almadinha"_s);
        if (bIsTrained)
            tap(u"startTraining"_s);
        back();
        EXPECT_FALSE(as<GUIScreenEmployees>(currentScreen()));
        EXPECT_FALSE(sees(u"YES"_s));
    }
}

TEST_F(BackKeyTest, DoesNotCloseWhatWaitsForAnAnswer)
{
    ASSERT_TRUE(startAndLogIn());
    const auto report = make<GUIMultiInfringementPopUp>();
    report->setData(make<Data_private_message>());
    driver->type(u"He insults me."_s);
    // Ticks that a message is reported. The first tap only ends the typing.
    for (int i = 0; i < 2; ++i)
        driver->tap(u"Message"_s);
    host.delayCalls(3000);
    host.fail(GameHost::Fault::Refusal, u"processData asperse"_s);
    driver->tap(u"REPORT"_s);
    driver->wait(1);
    back();
    EXPECT_FALSE(report->bIsDestroyed());
    // The player reads what went wrong, and what he has written is still there.
    driver->wait(5);
    driver->tap(u"OK"_s);
    EXPECT_TRUE(report->btnYes()->bEnabled());
    back();
    EXPECT_TRUE(report->bIsDestroyed());
    make<GUIMultiInfringementPopUp>()->setData(make<Data_private_message>());
    back();
    EXPECT_TRUE(sees(u"He insults me."_s));
}

TEST_F(BackKeyTest, TakesBackAQuestionAboutTheLineUp)
{
    ASSERT_TRUE(startAndLogIn());
    openScreen(UtilsViewScreen::getScreenClass(u"team"_s, u"formation"_s));
    driver->wait(3);
    // Sends a footballer to the bench, where the places from 12 on are, and doesn't save that.
    driver->drag(u"place1"_s, u"place12"_s);
    tap(u"Squad"_s);
    ASSERT_TRUE(sees(u"Unsaved line-up"_s));
    back();
    EXPECT_FALSE(sees(u"Unsaved line-up"_s));
    EXPECT_EQ(ViewManager::getInstance()->currentView_Screen(), u"team_formation");
}

TEST_F(BackKeyTest, LeadsHomeFromWhereverTheMenuHasLed)
{
    ASSERT_TRUE(startAndLogIn());
    const auto place = [] { return ViewManager::getInstance()->currentView_Screen(); };
    const QString home = place();
    // The team's menu has opened, but no screen of it: Back only closes the menu.
    tap(u"Team"_s);
    back();
    EXPECT_TRUE(sees(u"Career"_s));
    EXPECT_FALSE(sees(QUESTION));

    tap(u"Team"_s);
    tap(u"Line-up"_s);
    ASSERT_EQ(place(), u"team_formation");
    driver->wait(2);
    driver->drag(u"place1"_s, u"place12"_s);
    back();
    EXPECT_TRUE(sees(u"Unsaved line-up"_s));
    EXPECT_EQ(place(), u"team_formation");
    tap(u"NO"_s);
    EXPECT_EQ(place(), home);
    // From a visited club a link leads to the league. Back does not lead to that club again, but home.
    MenuController::getInstance()->goToOpponent(Value::record({{u"nClubId"_s, RealCostaluna}, {u"nClubDb"_s, u""}}));
    driver->wait(1);
    openScreen(UtilsViewScreen::getScreenClass(u"games"_s, u"league"_s));
    driver->wait(1);
    ASSERT_EQ(place(), u"games_league");
    back();
    EXPECT_EQ(place(), home);
    EXPECT_FALSE(sees(QUESTION));
    back();
    EXPECT_TRUE(sees(QUESTION));
}

TEST_F(BackKeyTest, SaysNoWhereNoChangesNothing)
{
    ASSERT_TRUE(startAndLogIn());
    // The question has no close button, but a NO.
    const auto style = make<StyleGUIPopUp>();
    style->styleGUIWindow->bDrawCloseButton = false;
    style->sButtonNegLabelKey = u"label_no_caps"_s;
    struct Owner : Object {
        void onDecided(const DecisionEvent& event) { answer = event.bYes() ? u"yes"_s : u"no"_s; }
        QString answer;
    };
    const auto owner = make<Owner>();
    const Ref<GUIPopUpDecision> question =
        PopupManager::showDecisionPopup(u"End the investment?"_s, {}, GUI_Enum_Alignment::CENTER, style);
    question->addEventListener(DecisionEvent::EVENT, {owner.get(), &Owner::onDecided});
    // A hint lies above the question, and is closed first.
    const auto hint = make<GUITooltip>(question->btnYes());
    hint->setText(u"It costs you a little."_s);
    hint->open();
    driver->wait(1);
    back();
    EXPECT_FALSE(sees(u"It costs you a little."_s));
    EXPECT_EQ(owner->answer, u"");
    back();
    EXPECT_EQ(owner->answer, u"no");
    EXPECT_FALSE(sees(u"End the investment?"_s));
    EXPECT_FALSE(sees(QUESTION));
}

// A phone may take the first press of Back for itself, to close its keyboard. The game hears of the next one.
TEST_F(BackKeyTest, EndsTheTypingAndKeepsTheText)
{
    open<GUIScreenMails>(Value::record({{u"sType"_s, u"mail_write"}}));
    const Ref<GUIInputField> subject = parts<GUIInputField>(currentScreen()).at(1);
    tap(subject.get());
    driver->type(u"Friendly?"_s);
    back();
    EXPECT_TRUE(parts<GUIWindowMobileInput>().empty());
    EXPECT_EQ(subject->sText(), u"Friendly?");
    EXPECT_TRUE(as<GUIScreenMails>(currentScreen()));
}

TEST_F(BackKeyTest, ClosesACardAndThenTheBook)
{
    ASSERT_TRUE(startAndLogIn());
    const Ref<GUICardDeck> book = game().gameLayer()->cardDeck();
    book->openPageFromCategory(u"player"_s);
    driver->wait(1);
    const QPointF card = driver->placeOf(parts<GUICardDeckCardSlot>().front().get());
    for (int i = 0; i < 2; ++i) {
        tap(card);
        EXPECT_EQ(parts<GUICardDetailView>().size(), 1u);
        back();
        EXPECT_TRUE(parts<GUICardDetailView>().empty());
    }
    // The open card closes when the screen behind the book is built anew. The next tap opens it again.
    tap(card);
    game().rebuild(u"screen"_s);
    driver->wait(1);
    tap(card);
    EXPECT_EQ(parts<GUICardDetailView>().size(), 1u);
    back();
    EXPECT_TRUE(book->visible());
    back();
    EXPECT_FALSE(book->visible());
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
    ASSERT_TRUE(startAndLogIn());
    openScreen(UtilsViewScreen::getScreenClass(u"games"_s, u"league"_s));
    driver->wait(1);
    PopupManager::showDecisionPopup(u"Sell him?"_s);
    host.fail(GameHost::Fault::Maintenance);
    // The player comes back to the game, which calls the server at once.
    game().onMobileActivated();
    ASSERT_TRUE(driver->waitFor([this] { return sees(u"MAINTENANCE"_s); }));
    // Back does nothing but ask whether to leave the game, and take that question away.
    for (const bool bIsAsked : {true, false, true, false}) {
        back();
        EXPECT_EQ(sees(QUESTION), bIsAsked);
    }
    host.fail(GameHost::Fault::None);
    // The client asks once a minute whether the server is open again.
    driver->wait(61);
    EXPECT_TRUE(sees(u"Sell him?"_s));
    EXPECT_EQ(game().viewIdentifier(), u"games");
}

TEST_F(BackKeyTest, ClosesTheLoginWindowAfterARefusal)
{
    // The saved login could not open the club. The window leads back to where the player can try it again.
    secrets.write(u"token"_s, "robins-saved-login");
    host.fail(GameHost::Fault::Refusal, u"getData main"_s);
    start();
    driver->tap(u"OK"_s);
    host.fail(GameHost::Fault::None, u"getData main"_s);
    driver->tap(u"LOG IN"_s);
    driver->find(u"Password"_s);
    enter(u"Manager name"_s, u"Robin"_s);
    driver->type(u"\nkick\n\n"_s);
    // Says yes to another login than the saved one.
    driver->tap(u"LOG IN"_s);
    driver->find(u"The name and the password don't match."_s);
    back();
    EXPECT_FALSE(sees(QUESTION));
    EXPECT_TRUE(sees(u"MY CLUB"_s));
}
