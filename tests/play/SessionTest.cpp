#include "core/config/Config.h"
#include "core/config/WireNames.h"
#include "core/remoteservice/RemoteService.h"
#include "core/storage/Settings.h"
#include "game/calls/DataStorageTraining.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/rules/HotlinkController.h"
#include "game/stores/DataStorage.h"
#include "play/Play.h"

namespace {

// Writes down how far the player gets.
struct Diary : Object {
    void onLogin(const LoginEvent& event) { entries.append(event.type()); }
    // Returns the entries since the last call.
    QString takeEntries() { return std::exchange(entries, {}).join(u' '); }
    QStringList entries;
};

struct SessionTest : Play {
    void open()
    {
        start();
        for (const Literal type : {LoginEvent::LOGGED_IN, LoginEvent::LOGGED_OUT, LoginEvent::HOME_SCREEN_ENTERED})
            game().addEventListener(type, {diary.get(), &Diary::onLogin});
    }
    // Returns the token of the login that the phone has saved.
    QByteArray savedLogin() const { return secrets.read(u"token"_s); }
    // Has the client read all rows anew.
    static void orderReset(Answer& answer) { answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, u"reset"}})); }

    Ref<Diary> diary = make<Diary>();
};

// The saved login by which the host knows Robin, and the name of his club.
const QByteArray ROBINS_LOGIN = "robins-saved-login";
const QString ROBINS_CLUB = u"HARBOUR ROVERS"_s;

constexpr Literal INTO_THE_GAME = u"loggedIn homeScreenEntered";

} // namespace

TEST_F(SessionTest, ANameAndAPasswordOpenTheGameAgainAndAgain)
{
    open();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    // A hard logout also forgets the saved login.
    for (const bool bHard : {false, true, false}) {
        ASSERT_TRUE(logIn());
        EXPECT_EQ(diary->takeEntries(), INTO_THE_GAME);
        EXPECT_TRUE(driver->sees(u"Level 7"_s));
        shot(u"session-home"_s);
        game().logout(bHard);
        EXPECT_EQ(diary->takeEntries(), u"loggedOut");
        EXPECT_EQ(game().viewIdentifier(), u"login");
        EXPECT_FALSE(driver->sees(u"Level 7"_s));
        EXPECT_FALSE(DataStorage::dataAccount());
        driver->wait(1);
        EXPECT_EQ(host.requests().last().name, u"processData logout");
        EXPECT_EQ(host.requests().last().arguments.last()[u"hard"_s].toBool(), bHard);
    }
    // The phone remembers that somebody has played here.
    EXPECT_TRUE(KQSettings::KQ_KNOWN());
}

TEST_F(SessionTest, TheNextPlayerFindsNothingOfTheOneBefore)
{
    open();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    const qint64 nClubId = DataStorage::dataClub()->club_id;
    const QString sClubDb = DataStorage::dataClub()->club_db;
    ASSERT_GT(DataStorage::dataVectEmployees()->length(), 0);
    ASSERT_TRUE(DataStorage::dataConfigLotteryBooth());
    DataStorageTraining::getInstance()->requestData();
    ASSERT_TRUE(driver->waitFor([] { return !DataStorageTraining::getInstance()->days().isEmpty(); }));
    HotlinkController::getInstance()->addElement(u"draft"_s, 1);
    game().logout(ForgetLogin);
    EXPECT_FALSE(Data::getInstance(Data_club::DATA_ID, {}, nClubId, sClubDb));

    // The second player has neither staff nor a fair.
    host.alter([](const QString& call, Value& answer) {
        if (call != u"getData main")
            return;
        Value news = answer[u"payload"_s][u"notification_0"_s];
        for (const QString& key : news.keys())
            if (key.startsWith(u"employee_") || key.startsWith(u"v_config_lottery_booth_"))
                news.remove(key);
    });
    // Begins a new club, whose account is temporary until it has a password.
    driver->tap(u"No account yet?"_s);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(DataStorage::dataAccount()->status, u"temp");
    EXPECT_EQ(DataStorage::dataVectEmployees()->length(), 0);
    EXPECT_FALSE(DataStorage::dataConfigLotteryBooth());
    EXPECT_TRUE(DataStorageTraining::getInstance()->days().isEmpty());
    EXPECT_TRUE(HotlinkController::getInstance()->getElement(u"draft"_s).isNone());
}

TEST_F(SessionTest, ARefusedLoginLeadsBack)
{
    open();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    struct Answer : Object {
        void onLogin(bool bSuccessful, const QString& sCode) { text = bSuccessful ? u"in"_s : u"refused "_s + sCode; }
        QString text;
    };
    const auto answer = make<Answer>();
    game().login(u"Robin"_s, Hash::calculate(u"wrong"_s), {answer.get(), &Answer::onLogin});
    ASSERT_TRUE(driver->waitFor([&] { return !answer->text.isEmpty(); }));
    EXPECT_TRUE(answer->text.startsWith(u"refused")) << qPrintable(answer->text);
    EXPECT_FALSE(game().bIsLoggedIn());

    // A refusal for another reason than name and password.
    host.fail(GameHost::Fault::Refusal, u"getData main"_s);
    answer->text.clear();
    game().login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {answer.get(), &Answer::onLogin});
    ASSERT_TRUE(driver->waitFor([&] { return !answer->text.isEmpty(); }));
    EXPECT_EQ(answer->text, u"refused text_error_general");
    host.fail(GameHost::Fault::None);
    ASSERT_TRUE(logIn());
    EXPECT_EQ(diary->takeEntries(), INTO_THE_GAME);
}

TEST_F(SessionTest, ASavedLoginOpensTheGameAtTheNextStart)
{
    secrets.write(u"token"_s, ROBINS_LOGIN);
    open();
    ASSERT_TRUE(isIn());
    game().logout();
    // After a logout it does not open the game by itself, or nobody else could log in.
    EXPECT_EQ(game().viewIdentifier(), u"login");
    EXPECT_EQ(savedLogin(), ROBINS_LOGIN);
    restart();
    ASSERT_TRUE(isIn());
    game().logout(ForgetLogin);
    EXPECT_EQ(savedLogin(), "");
    restart();
    EXPECT_TRUE(arrivesAt(u"login"_s));
}

// The phone's store for secrets was opened late, and the player has begun another club meanwhile. So the login that was
// found there at last lies aside.
TEST_F(SessionTest, ALoginThatWasPutAsideIsOfferedAfterTheNextOne)
{
    secrets.write(u"token.aside"_s, ROBINS_LOGIN);
    open();
    driver->tap(u"NEW CLUB"_s);
    ASSERT_TRUE(isIn());
    EXPECT_NE(savedLogin(), ROBINS_LOGIN);
    game().logout(ForgetLogin);
    driver->tap(u"MY CLUB"_s);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(DataStorage::dataAccount()->alias, u"Robin");
    game().logout(ForgetLogin);
    EXPECT_EQ(savedLogin(), "");
}

TEST_F(SessionTest, ASavedLoginThatIsRefusedLeadsToTheLoginView)
{
    secrets.write(u"token"_s, "long forgotten");
    open();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    EXPECT_TRUE(Config::TOKEN().isEmpty());
    driver->find(u"The game doesn't know this phone any more."_s);
    ASSERT_TRUE(logIn());
}

TEST_F(SessionTest, ASavedLoginOfAnOldClientWaitsForItsUpdate)
{
    secrets.write(u"token"_s, ROBINS_LOGIN);
    host.gateway().on(u"getData main"_s,
                      [](const Call&, Answer& answer) { answer.fail(u"exception_clientmismatch"_s, u"too old"_s); });
    open();
    driver->find(u"There is a new version"_s);
    ASSERT_TRUE(arrivesAt(u"login"_s));
    EXPECT_FALSE(driver->sees(u"Your club could not be opened."_s));
    driver->tap(u"UPDATE NOW"_s);
    driver->find(u"MY CLUB"_s);
    EXPECT_EQ(savedLogin(), ROBINS_LOGIN);
}

// The phone saves one login. A player without a password has no other key to his club, so he is asked before another
// login takes its place: that of a new club, or one by name.
TEST_F(SessionTest, WhoHasAClubOnThisPhoneIsAskedBeforeHeStartsAnother)
{
    const auto givePassword = [this](bool bHasPassword) {
        constexpr int RobinsId = 4101;
        host.rows().write(u"account"_s, Value::record({{u"account_id"_s, RobinsId}, {u"v_pwd_set"_s, bHasPassword}}));
    };
    givePassword(false);
    secrets.write(u"token"_s, ROBINS_LOGIN);
    host.fail(GameHost::Fault::Refusal, u"getData main"_s);
    open();
    driver->find(u"Your club could not be opened."_s);
    shot(u"login-saved-refused"_s);
    host.fail(GameHost::Fault::None, u"getData main"_s);
    driver->tap(u"OK"_s);
    shot(u"login-saved"_s);
    driver->tap(u"MY CLUB"_s);
    ASSERT_TRUE(isIn());
    game().logout();

    driver->tap(u"NEW CLUB"_s);
    driver->find(u"This phone still opens the club that you have."_s);
    shot(u"login-saved-club"_s);
    EXPECT_EQ(host.count(u"processData register"_s), 0);
    driver->tap(u"MY CLUB"_s);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(DataStorage::dataAccount()->status, u"active");
    EXPECT_EQ(savedLogin(), ROBINS_LOGIN);

    game().logout();
    driver->tap(u"NEW CLUB"_s);
    // The phone is in another network by now. The gateway expects its new address in the registration.
    host.rows().row(u"v_config_info"_s).set(u"remote_addr"_s, u"10.1.2.3"_s);
    driver->tap(u"NEW CLUB"_s);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(DataStorage::dataAccount()->status, u"temp");

    // Robin logs in by his name on the phone that keeps the new club's login.
    const QByteArray newClubsLogin = savedLogin();
    game().logout();
    const auto logInByName = [this] {
        driver->tap(u"LOG IN"_s);
        enter(u"Manager name"_s, u"Robin"_s);
        driver->type(u"\nkickoff\n\n"_s);
        driver->find(u"This phone opens a club that has no password."_s);
    };
    logInByName();
    shot(u"login-only-key"_s);
    driver->tap(u"MY CLUB"_s);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(savedLogin(), newClubsLogin);
    game().logout();
    logInByName();
    givePassword(true);
    driver->tap(u"LOG IN"_s);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(DataStorage::dataAccount()->alias, u"Robin");
    // Now the saved login is Robin's, who has a password. The login window is open at once, and another login or a new
    // club takes its place without a question.
    game().logout();
    enter(u"Manager name"_s, u"Robin"_s);
    driver->type(u"\nkickoff\n\n"_s);
    ASSERT_TRUE(isIn());
    game().logout();
    driver->tap(u"No account yet?"_s);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(DataStorage::dataAccount()->status, u"temp");
}

// The answer to the login also orders the client to read all anew.
TEST_F(SessionTest, ALoginThatBringsEverythingAnewOpensTheGame)
{
    host.gateway().on(u"getData main"_s, [&](const Call& call, Answer& answer) {
        orderReset(answer);
        host.gateway().accounts().openSession(call, answer);
    });
    open();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    driver->wait(3);
    EXPECT_TRUE(driver->sees(ROBINS_CLUB));
    EXPECT_EQ(game().viewIdentifier(), u"home");
}

// With a single sign-on ("sso") the gateway knows who plays, and no login is needed at the start.
TEST_F(SessionTest, ASingleSignOnOpensTheGameOnce)
{
    host.rows().write(u"v_config_info"_s, Value::record({{u"sso"_s, true}}));
    open();
    ASSERT_TRUE(isIn());
    game().logout();
    EXPECT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
}

TEST_F(SessionTest, ASingleSignOnThatIsRefusedMakesWayForOtherLogins)
{
    host.rows().write(u"v_config_info"_s, Value::record({{u"sso"_s, true}}));
    host.fail(GameHost::Fault::Refusal, u"getData main"_s);
    open();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    host.fail(GameHost::Fault::None, u"getData main"_s);
    driver->tap(u"No account yet?"_s);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(DataStorage::dataAccount()->status, u"temp");
}

// Developers name their login in two environment variables.
TEST_F(SessionTest, ADeveloperIsLoggedInOnceAndNotRemembered)
{
    qputenv("KQ_USER", "Robin");
    qputenv("KQ_PASSWORD", "kickoff");
    open();
    EXPECT_TRUE(isIn());
    game().logout(ForgetLogin);
    driver->find(u"Password"_s);
    driver->wait(3);
    EXPECT_EQ(game().viewIdentifier(), u"login");
    EXPECT_EQ(Settings::USER_NAME(), u"");
    EXPECT_EQ(Settings::PASSWORD(), u"");
    qunsetenv("KQ_USER");
    qunsetenv("KQ_PASSWORD");
}

// If the phone kept the language, the next start would ask for the missing file as well.
TEST_F(SessionTest, ALanguageThatCannotBeHadIsNotKept)
{
    open();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    host.rows().row(u"account.own"_s).set(u"lcode"_s, u"de_DE");
    host.fail(GameHost::Fault::Unavailable, wire::LANGUAGE_FILE);
    driver->expectErrors(u"Failed to loading file"_s);
    ASSERT_TRUE(logIn());
    // In spite of its name, this setting is the language.
    EXPECT_EQ(Settings::CCODE(), u"en_US");
    game().logout();
    host.fail(GameHost::Fault::None);
    ASSERT_TRUE(logIn());
    EXPECT_EQ(Settings::CCODE(), u"de_DE");
}

TEST_F(SessionTest, SettingsBeginAsUsualInThePlayersCountry)
{
    open();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    EXPECT_EQ(Settings::CURRENCY_ISO(), u"EUR");
    EXPECT_EQ(Settings::DECIMAL_SEPARATOR(), u".");
    EXPECT_EQ(Settings::CCODE(), u"en_US");
}

// Each of four tables is missing once in the answer to the login.
TEST_F(SessionTest, ALoginWithoutAClubEndsInAMessage)
{
    open();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    // On a phone on which somebody has played, the fields for name and password are there at once.
    ASSERT_TRUE(logIn());
    game().logout(ForgetLogin);
    for (const QString& sTable : {u"account"_s, u"club"_s, u"v_config_game"_s, u"v_config_general"_s}) {
        host.gateway().on(u"getData main"_s, [&](const Call& call, Answer& answer) {
            answer.withhold(sTable);
            host.gateway().accounts().openSession(call, answer);
        });
        enter(u"Manager name"_s, u"Robin"_s);
        driver->type(u"\nkickoff\n\n"_s);
        driver->find(u"Something went wrong"_s);
        shot(u"login-without-"_s + sTable);
        EXPECT_FALSE(game().bIsLoggedIn()) << qPrintable(sTable);
        secrets.remove(u"token"_s);
        restart();
        ASSERT_TRUE(arrivesAt(u"login"_s));
    }
    host.gateway().on(u"getData main"_s,
                      [&](const Call& call, Answer& answer) { host.gateway().accounts().openSession(call, answer); });
    ASSERT_TRUE(logIn());
}

// During a reset the client reads all rows anew. What would rebuild the game meanwhile waits for its end.
TEST_F(SessionTest, NothingIsRebuiltWhileAResetIsUnderWay)
{
    open();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    host.gateway().on(u"processData tick"_s, [bIsFirst = true](const Call&, Answer& answer) mutable {
        if (std::exchange(bIsFirst, false))
            orderReset(answer);
    });
    host.delayCalls(500);
    constexpr int NewPoints = 4711;
    host.rows().row(u"club.own"_s).set(u"points"_s, NewPoints);
    ASSERT_TRUE(driver->waitFor([] { return !game().bIsPlaying(); }, 120));
    // Meanwhile the open screens still show the old rows.
    EXPECT_NE(DataStorage::dataClub()->points, NewPoints);
    game().rebuild(u"hud"_s);
    Settings::getInstance()->setValue(GUI_Enum_Settings::MENU_LABELS_ON, 0);
    Settings::getInstance()->setValue(GUI_Enum_Settings::CURRENCY, 1);
    EXPECT_TRUE(driver->waitFor([] { return game().bIsPlaying(); }));
    ASSERT_TRUE(DataStorage::dataClub());
    EXPECT_EQ(DataStorage::dataClub()->points, NewPoints);
    driver->wait(3);
    EXPECT_EQ(game().viewIdentifier(), u"home");
    EXPECT_TRUE(driver->sees(ROBINS_CLUB));
}

// The order to read all anew comes with one of the tables that the client reads before it opens the game.
TEST_F(SessionTest, AResetOnTheWayIntoTheGameDelaysIt)
{
    bool bIsFirst = true;
    host.gateway().on(u"getElements tactic"_s, [&](const Call&, Answer& answer) {
        for (const Value& row : host.rows().table(u"tactic"_s))
            answer.add(u"tactic"_s, row);
        if (std::exchange(bIsFirst, false))
            orderReset(answer);
    });
    open();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    EXPECT_TRUE(driver->sees(ROBINS_CLUB));
}

TEST_F(SessionTest, ASingleSignOnCanLeadToAScreenAndFromThereHome)
{
    host.rows().write(u"v_config_info"_s,
                      Value::record({{u"sso"_s, true}, {u"sso_view"_s, u"games"}, {u"sso_screen"_s, u"cup"}}));
    open();
    ASSERT_TRUE(arrivesAt(u"games"_s));
    ASSERT_TRUE(driver->waitFor([] { return game().bPreloadingCompleted(); }));
    driver->wait(1);
    driver->tap(u"HOME"_s);
    EXPECT_TRUE(arrivesAt(u"home"_s, 5));
    // Later logins, such as the one into another of the player's clubs, lead home.
    game().enterAgain();
    EXPECT_TRUE(isIn());
}
