#include "core/storage/Settings.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "elements/pushButton/GUIPushButton.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "play/Play.h"
#include "views/login/GUIWindowTempAccount.h"

#include <QDir>

namespace {

// The roads that lead from the start view into the game, and those that end there.
struct StartViewTest : Play, testing::WithParamInterface<QSize> {
    StartViewTest() : Play(GetParam()) {}

    void picture(const QString& name) { shot(u"start-%1-%2"_s.arg(name).arg(GetParam().width())); }

    void closeWindow() { driver->tap(parts<GUIWindowCloseButton>().back().get()); }

    // Sets a column of what the server tells before the login.
    void configure(const QString& column, const Value& value)
    {
        host.rows().write(u"v_config_info"_s, Value::record({{column, value}}));
    }
    int registrations() const { return host.count(u"processData register"_s); }
};

} // namespace

INSTANTIATE_TEST_SUITE_P(Screens, StartViewTest, testing::Values(QSize(1024, 768), QSize(2400, 1080)),
                         [](const auto& test) { return std::to_string(test.param.width()); });

// With "register" the server wants new players to get a club without a tap.
TEST_P(StartViewTest, TheServerStartsAClubForNewPlayersOnly)
{
    configure(u"register"_s, true);
    start();
    ASSERT_TRUE(isIn());
    EXPECT_EQ(DataStorage::dataAccount()->status, u"temp");
    EXPECT_EQ(registrations(), 1);

    game().logout(ForgetLogin);
    driver->find(u"Password"_s);
    restart();
    driver->find(u"Password"_s);
    EXPECT_EQ(registrations(), 1);
}

TEST_P(StartViewTest, AClubThatCouldNotBeStartedCanBeTriedAgain)
{
    configure(u"register"_s, true);
    host.fail(GameHost::Fault::Refusal, u"processData register"_s);
    start();
    // The player tries it at the start, by the button of the start view, and by the link of the login window.
    const auto readWhy = [&](int registration) {
        driver->find(u"Something went wrong"_s);
        EXPECT_EQ(registrations(), registration);
        picture(u"no-club"_s);
        driver->tap(u"OK"_s);
    };
    readWhy(1);
    driver->tap(u"NEW CLUB"_s);
    readWhy(2);
    driver->tap(u"LOG IN"_s);
    driver->tap(u"No account yet?"_s);
    readWhy(3);
    host.fail(GameHost::Fault::None, u"processData register"_s);
    driver->tap(u"No account yet?"_s);
    EXPECT_TRUE(isIn());
}

// The answer to the registration is empty, though it should bring a login.
TEST_P(StartViewTest, AnAccountWithoutALoginLeavesThePlayerHisChoice)
{
    host.gateway().on(u"processData register"_s, [](const Call&, Answer&) {});
    start();
    driver->tap(u"NEW CLUB"_s);
    ASSERT_TRUE(driver->waitFor([&] { return registrations() == 1; }));
    driver->wait(1);
    driver->tap(u"LOG IN"_s);
    driver->find(u"Password"_s);
}

TEST_P(StartViewTest, WindowsLeadBackToWhereThePlayerWas)
{
    configure(u"registration_enabled"_s, false);
    start();
    driver->tap(u"NEW CLUB"_s);
    driver->find(u"New clubs can't join"_s);
    closeWindow();
    driver->tap(u"LOG IN"_s);
    for (const QString& link : {u"No account yet?"_s, u"Forgot your password?"_s}) {
        tap(link);
        EXPECT_FALSE(driver->sees(link));
        // There the window in which the player types is open as well, and closes first.
        if (link.startsWith(u"Forgot"))
            closeWindow();
        closeWindow();
        driver->wait(1);
        EXPECT_TRUE(driver->sees(link)) << qPrintable(link);
    }
    // The login window itself has no cross: there is no club on this phone to which it could lead back.
    picture(u"login-window"_s);
    EXPECT_TRUE(parts<GUIWindowCloseButton>().empty());
    EXPECT_EQ(registrations(), 0);
}

TEST_P(StartViewTest, NameAndPasswordAreRememberedOnRequest)
{
    // The switches that let the phone remember both.
    enum { Name, Password };
    const auto flip = [this](int which) { driver->tap(parts<GUIPushButton>().at(which).get()); };
    start();
    driver->tap(u"LOG IN"_s);
    flip(Name);
    flip(Password);
    enter(u"Manager name"_s, u"Robin"_s);
    driver->type(u"\nkickoff\n\n"_s);
    ASSERT_TRUE(isIn());
    game().logout(ForgetLogin);

    driver->find(u"*******"_s);
    picture(u"remembered"_s);
    driver->tap(u"LOG IN"_s);
    ASSERT_TRUE(isIn());
    game().logout(ForgetLogin);
    // The password is a secret, which no file holds.
    QByteArray files;
    for (const QFileInfo& info : QDir(folder.path()).entryInfoList(QDir::Files)) {
        QFile file(info.filePath());
        ASSERT_TRUE(file.open(QIODevice::ReadOnly));
        files += file.readAll();
    }
    EXPECT_TRUE(files.contains("Robin"));
    EXPECT_FALSE(files.contains("kickoff"));

    driver->find(u"*******"_s);
    flip(Password);
    restart();
    driver->find(u"Robin"_s);
    EXPECT_FALSE(driver->sees(u"*******"_s));
    driver->tap(u"LOG IN"_s);
    driver->find(u"Please enter your name and your password."_s);
}

// The gateway refuses the login of a manager whose club is in another game.
TEST_P(StartViewTest, PlayersOfTheSiblingGameAreShownTheWay)
{
    bool bIsElsewhere = true;
    host.gateway().on(u"getData main"_s, [&](const Call& call, Answer& answer) {
        if (bIsElsewhere)
            answer.refuse(u"text_valdrin_link1"_s);
        else
            host.gateway().accounts().openSession(call, answer);
    });
    start();
    driver->tap(u"LOG IN"_s);
    enter(u"Manager name"_s, u"Robin"_s);
    driver->type(u"\nkickoff\n\n"_s);
    driver->find(u"TO THE OTHER GAME"_s);
    EXPECT_FALSE(driver->sees(u"Password"_s));
    picture(u"sibling"_s);

    driver->tap(u"BACK"_s);
    driver->find(u"Robin"_s);
    bIsElsewhere = false;
    driver->tap(u"LOG IN"_s);
    EXPECT_TRUE(isIn());
}

TEST_P(StartViewTest, ANewManagerChoosesANameThatIsFree)
{
    start();
    driver->find(u"NEW CLUB"_s);
    // No button of the game opens this window at present.
    make<GUIWindowTempAccount>();
    // The window in which the player types is open already.
    driver->type(u"Robin\n\n"_s);
    driver->find(u"This name is already taken."_s);
    picture(u"name"_s);
    // The button waits for another name.
    tap(u"REGISTER"_s);
    EXPECT_EQ(registrations(), 1);
    host.delayCalls(1000);
    enter(u"Manager name"_s, u" the Second"_s);
    driver->type(u"\n"_s);
    // What he types while the club is being made would start another one.
    enter(u"Manager name"_s, u" and Last"_s);
    driver->type(u"\n"_s);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(registrations(), 2);
    EXPECT_EQ(DataStorage::dataAccount()->alias, u"Robin the Second");
}
