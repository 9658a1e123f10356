#include "core/manager/PopupManager.h"
#include "core/storage/Settings.h"
#include "core/ui/popup/GUIPopUp.h"
#include "elements/registration/GUIWindowRegistration.h"
#include "frame/GameLayer.h"
#include "frame/KQAccountStatusHandler.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "look/popups/GUIMultiInfringementPopUp.h"
#include "play/Play.h"

namespace {

// Runs on a tablet and on a long phone. The device keeps Robin's login, so start() leads into the game by itself.
struct AccountStatusTest : Play, testing::WithParamInterface<QSize> {
    static constexpr int RobinsId = 4101;

    AccountStatusTest() : Play(GetParam()) { secrets.write(u"token"_s, "robins-saved-login"); }

    void picture(const QString& name) { shot(u"status-%1-%2"_s.arg(name).arg(GetParam().width())); }

    // Returns what the server tells of Robin's account in this state.
    static Value robin(const QString& status)
    {
        return Value::record({{u"account_id"_s, RobinsId}, {u"status"_s, status}, {u"v_days_until_deletion"_s, 3}});
    }
    // Opens the client anew, with the account in this state.
    void startAs(const QString& status)
    {
        host.rows().write(u"account"_s, robin(status));
        restart();
    }
    // Robin can come back by his password, so the login window is open after his logout.
    void findLoginWindow() { driver->find(u"Forgot your password?"_s); }
    // Lets Robin have no password. Then the saved login is his only key.
    void takePassword()
    {
        host.rows().write(u"account"_s, Value::record({{u"account_id"_s, RobinsId}, {u"v_pwd_set"_s, false}}));
    }
    // Tells the client in the middle of the game that the account is in this state now.
    void hearOf(const QString& status)
    {
        host.gateway().push(u"account"_s, robin(status));
        ASSERT_TRUE(driver->waitFor([&] { return DataStorage::dataAccount()->status == status; }, 120));
    }
};

} // namespace

INSTANTIATE_TEST_SUITE_P(Screens, AccountStatusTest, testing::Values(QSize(1024, 768), QSize(2400, 1080)),
                         [](const auto& test) { return std::to_string(test.param.width()); });

TEST_P(AccountStatusTest, WhoMayNotPlayReadsWhyAndIsLoggedOut)
{
    host.rows().write(u"account"_s, Value::record({{u"account_id"_s, RobinsId},
                                                   {u"v_chargebackInfo"_s, u"Your bank has taken back a payment."}}));
    // The server gives no reason for the locked account, and a dash stands for it.
    const std::pair<QString, QString> cases[] = {{u"closed"_s, u"support@example.org."_s},
                                                 {u"deferred"_s, u"This account is being checked."_s},
                                                 {u"locked"_s, u"Reason: -."_s},
                                                 {u"rxpay_disabled"_s, u"Your bank has taken back a payment."_s}};
    for (const auto& [status, text] : cases) {
        startAs(status);
        driver->find(text);
        picture(status);
        EXPECT_TRUE(game().bIsLoggedIn());
        driver->tap(u"OK"_s);
        findLoginWindow();
        EXPECT_FALSE(game().bIsLoggedIn());
        // The saved login stays: it may be the player's only way back.
        EXPECT_EQ(secrets.read(u"token"_s), "robins-saved-login");
    }
}

TEST_P(AccountStatusTest, AStateThatTheClientDoesNotKnowMeansThatItIsTooOld)
{
    driver->expectErrors(u"on holiday"_s);
    host.rows().write(u"account"_s, robin(u"on holiday"_s));
    start();
    driver->find(u"This version of the game is too old for your account."_s);
    picture(u"unknown"_s);
    EXPECT_EQ(parts<GUIPopUp>().size(), 1);
    driver->tap(u"OK"_s);
    findLoginWindow();
    EXPECT_FALSE(game().bIsLoggedIn());
    EXPECT_TRUE(parts<GUIPopUp>().empty());
}

// With "v_show_message" the server tells the player itself why he may not play.
TEST_P(AccountStatusTest, AStateThatTheServerExplainsEndsInTheLoginWindow)
{
    startAs(u"v_show_message"_s);
    findLoginWindow();
    EXPECT_FALSE(game().bIsLoggedIn());
}

// With KQ_USER and KQ_PASSWORD, which developers set, the login window logs in by itself. If it did so also after the
// logout that follows here, it would never end.
TEST_P(AccountStatusTest, ADeveloperWhoMayNotPlayIsLoggedInOnce)
{
    qputenv("KQ_USER", "Robin");
    qputenv("KQ_PASSWORD", "kickoff");
    secrets.remove(u"token"_s);
    startAs(u"v_show_message"_s);
    findLoginWindow();
    driver->wait(3);
    EXPECT_EQ(host.count(u"getData main"_s), 1);
    qunsetenv("KQ_USER");
    qunsetenv("KQ_PASSWORD");
}

TEST_P(AccountStatusTest, ALockedPlayerLeavesTheGame)
{
    start();
    ASSERT_TRUE(isIn());
    // Three windows are open, and close with the game.
    constexpr bool AsksForPassword = true;
    make<GUIWindowRegistration>(AsksForPassword);
    PopupManager::showDecisionPopup(u"Sell him?"_s);
    make<GUIMultiInfringementPopUp>();
    hearOf(u"locked"_s);
    driver->find(u"This account is locked."_s);
    picture(u"locked-in-play"_s);
    driver->tap(u"OK"_s);
    findLoginWindow();
    EXPECT_FALSE(game().gameLayer());
    EXPECT_FALSE(driver->sees(u"REGISTRATION"_s));
    EXPECT_FALSE(driver->sees(u"Sell him?"_s));
    EXPECT_FALSE(driver->sees(u"REPORT A VIOLATION"_s));
}

TEST_P(AccountStatusTest, ADeletionCanBeUndone)
{
    startAs(u"deletion_requested"_s);
    driver->find(u"Your account will be deleted in 3 days."_s);
    picture(u"deletion"_s);
    // LOG IN calls the deletion off. When the gateway refuses that, the player reads why, and can try again.
    host.fail(GameHost::Fault::Refusal, u"setElement account"_s);
    driver->tap(u"LOG IN"_s);
    driver->wait(1);
    host.fail(GameHost::Fault::None, u"setElement account"_s);
    picture(u"deletion-stays"_s);
    driver->tap(u"OK"_s);
    driver->tap(u"LOG IN"_s);
    ASSERT_TRUE(isIn());

    // In the middle of the game no new login is needed.
    hearOf(u"deletion_requested"_s);
    const int logins = host.count(u"getData main"_s);
    driver->tap(u"LOG IN"_s);
    driver->wait(5);
    EXPECT_EQ(DataStorage::dataAccount()->status, u"active");
    EXPECT_EQ(host.count(u"getData main"_s), logins);
    EXPECT_FALSE(driver->sees(u"Your account will be deleted"_s));

    // With OK the player leaves, and the deletion stays.
    hearOf(u"deletion_requested"_s);
    driver->tap(u"OK"_s);
    findLoginWindow();
    EXPECT_EQ(secrets.read(u"token"_s), "");
    // A player without a password needs the saved login to call the deletion off.
    secrets.write(u"token"_s, "robins-saved-login");
    takePassword();
    startAs(u"deletion_requested"_s);
    driver->find(u"Your account will be deleted in 3 days."_s);
    driver->tap(u"OK"_s);
    driver->find(u"Return to the club"_s);
    EXPECT_EQ(secrets.read(u"token"_s), "robins-saved-login");
}

TEST_P(AccountStatusTest, WhoAsksForHisDeletionIsAskedWhetherToStayOnlyWhenHeComesBack)
{
    takePassword();
    start();
    ASSERT_TRUE(isIn());
    // The player has just said yes to the deletion, and is on his way out.
    KQAccountStatusHandler::getInstance()->bIsLogOutRequested(true);
    hearOf(u"deletion_requested"_s);
    EXPECT_FALSE(driver->sees(u"Your account will be deleted in 3 days."_s));
    game().logout();
    host.rows().write(u"account"_s, robin(u"deletion_requested"_s));
    driver->tap(u"MY CLUB"_s);
    driver->find(u"Your account will be deleted in 3 days."_s);
}

// The player has a club already, so NEW CLUB asks him first. Then his login comes through, which was still on its way.
TEST_P(AccountStatusTest, AQuestionOfTheLoginViewEndsWithTheLogin)
{
    takePassword();
    start();
    ASSERT_TRUE(isIn());
    game().logout();
    driver->tap(u"NEW CLUB"_s);
    ASSERT_FALSE(driver->parts<GUIPopUp>().empty());
    game().loginByToken(u"robins-saved-login"_s, {&game(), [] {}});
    ASSERT_TRUE(isIn());
    EXPECT_TRUE(driver->parts<GUIPopUp>().empty());
}

TEST_P(AccountStatusTest, AfterADeletionWasCalledOffTheLoginMayStillFail)
{
    const QString callOff = u"setElement account redoDeletion"_s;
    const auto stay = [this] {
        startAs(u"deletion_requested"_s);
        driver->find(u"Your account will be deleted in 3 days."_s);
        driver->tap(u"LOG IN"_s);
    };
    // The account is closed all the same. The player reads so once, and not again after his OK.
    host.gateway().on(callOff, [&](const Call&, Answer&) { host.rows().write(u"account"_s, robin(u"closed"_s)); });
    stay();
    driver->tap(u"OK"_s);
    driver->wait(1);
    EXPECT_FALSE(driver->sees(u"This account is closed."_s));
    findLoginWindow();

    // The next login is refused.
    host.gateway().on(callOff, [&](const Call&, Answer&) { host.fail(GameHost::Fault::Refusal, u"getData main"_s); });
    stay();
    findLoginWindow();
    EXPECT_FALSE(game().bIsLoggedIn());
}

TEST_P(AccountStatusTest, AForbiddenNameIsChanged)
{
    host.rows().add(u"account"_s, Value::record({{u"alias"_s, u"Kim"}}));
    startAs(u"v_rename"_s);
    Settings::USER_NAME(u"Robin"_s);
    driver->find(u"NAME NOT ALLOWED"_s);
    enter(u"New manager name:"_s, u"Kim"_s);
    driver->tap(u"CHANGE"_s);
    driver->find(u"This name is already taken."_s);
    picture(u"rename"_s);
    // The field still holds "Kim", which this completes.
    enter(u"New manager name:"_s, u"berley"_s);
    driver->tap(u"CHANGE"_s);
    findLoginWindow();
    // The login window knows the player by his new name.
    EXPECT_EQ(Settings::USER_NAME(), u"Kimberley");
    EXPECT_TRUE(logIn(u"Kimberley"_s));
}

TEST_P(AccountStatusTest, AClubThatIsGoneLeadsToTheRegistration)
{
    start();
    ASSERT_TRUE(isIn());
    hearOf(u"inactive"_s);
    driver->find(u"Welcome back, Robin!"_s);
    picture(u"inactive"_s);
    driver->tap(u"OK"_s);
    driver->find(u"REGISTRATION"_s);
    EXPECT_FALSE(game().gameLayer());
    picture(u"registration"_s);
    host.rows().write(u"account"_s, robin(u"active"_s));
    // The new club has no staff yet, and what the client knew of the old one must go.
    ASSERT_GT(DataStorage::dataVectEmployees()->length(), 0);
    host.gateway().on(u"getData main"_s, [&](const Call& call, Answer& answer) {
        answer.withhold(u"employee"_s);
        host.gateway().accounts().openSession(call, answer);
    });
    driver->tap(u"REGISTER"_s);
    driver->tap(u"JOIN"_s);
    ASSERT_TRUE(isIn());
    EXPECT_TRUE(game().gameLayer());
    EXPECT_EQ(DataStorage::dataVectEmployees()->length(), 0);
}

// The client reports each screen that it opens. The news come with the first of these answers.
TEST_P(AccountStatusTest, AClubThatIsGoneWhileTheGameLoadsLeadsToTheRegistrationToo)
{
    bool bIsTold = false;
    host.gateway().on(u"processData clientAction"_s, [&](const Call&, Answer& answer) {
        if (!std::exchange(bIsTold, true))
            answer.notify(u"account"_s, robin(u"v_club_not_valid"_s));
    });
    start();
    driver->tap(u"JOIN"_s);
    ASSERT_TRUE(isIn());
}

// The news come while the client still reads the tables that the game needs.
TEST_P(AccountStatusTest, TheGameDoesNotOpenOverTheRegistration)
{
    bool bIsTold = false;
    host.gateway().on(u"getElements tactic"_s, [&](const Call& call, Answer& answer) {
        host.gateway().getElements(call, answer);
        if (!std::exchange(bIsTold, true))
            answer.notify(u"account"_s, robin(u"v_club_not_valid"_s));
    });
    start();
    driver->tap(u"JOIN"_s);
    ASSERT_TRUE(isIn());
}

// The client must not send the choice again: the server would refuse it, now and at every later try.
TEST_P(AccountStatusTest, WhoHasJoinedALeagueIsLetInThoughTheAnswerIsLost)
{
    const QString join = u"processData allocate"_s;
    host.gateway().on(join, [&](const Call&, Answer&) { host.rows().write(u"account"_s, robin(u"active"_s)); });
    host.fail(GameHost::Fault::LostAnswer, join);
    startAs(u"v_club_not_valid"_s);
    driver->tap(u"JOIN"_s);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(host.count(join), 1);
}

// After the choice of a league the state is the same as before, so another registration would change nothing either.
TEST_P(AccountStatusTest, ARegistrationThatChangesNothingEndsInTheLoginWindow)
{
    startAs(u"v_club_not_valid"_s);
    driver->tap(u"JOIN"_s);
    findLoginWindow();
    EXPECT_FALSE(game().bIsLoggedIn());
    EXPECT_EQ(secrets.read(u"token"_s), "robins-saved-login");
}

TEST_P(AccountStatusTest, ALockedPlayerReadsSoAlsoWhenTheServerReloadsTheGame)
{
    start();
    ASSERT_TRUE(isIn());
    host.gateway().on(u"processData tick"_s, [this](const Call&, Answer& answer) {
        host.rows().write(u"account"_s, robin(u"locked"_s));
        answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, u"reset"}}));
    });
    driver->find(u"This account is locked."_s);
}

// A player who has not named his club yet must do so before he joins a league: JOIN opens a form for it.
TEST_P(AccountStatusTest, TheFormForTheClubsNameEndsWithTheSession)
{
    host.rows().write(u"account"_s, Value::record({{u"account_id"_s, RobinsId}, {u"v_allocation_ready"_s, false}}));
    startAs(u"v_club_not_valid"_s);
    tap(u"JOIN"_s);
    EXPECT_FALSE(parts<GUIWindowRegistration>().empty());
    game().logout();
    findLoginWindow();
    EXPECT_EQ(parts<GUIWindow>().size(), 1u);
}
