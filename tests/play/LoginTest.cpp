#include "core/storage/Settings.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "play/Play.h"

namespace {

// Runs on a tablet and on a long phone.
struct LoginTest : Play, testing::WithParamInterface<QSize> {
    LoginTest() : Play(GetParam()) {}

    void picture(const QString& name) { shot(u"login-%1-%2"_s.arg(name).arg(GetParam().width())); }
};

} // namespace

INSTANTIATE_TEST_SUITE_P(Screens, LoginTest, testing::Values(QSize(1024, 768), QSize(2400, 1080)),
                         [](const auto& test) { return std::to_string(test.param.width()); });

TEST_P(LoginTest, ANewPlayerStartsAClub)
{
    start();
    // Waits for "investigating transfers...", the last of the texts while the client starts.
    driver->find(u"transfers"_s);
    picture(u"start"_s);
    driver->find(u"NEW CLUB"_s);
    picture(u"first"_s);
    driver->tap(u"NEW CLUB"_s);
    driver->find(u"Warming up"_s);
    picture(u"loading"_s);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(DataStorage::dataAccount()->status, u"temp");
    picture(u"home"_s);
}

TEST_P(LoginTest, AKnownPlayerLogsIn)
{
    start();
    driver->tap(u"LOG IN"_s);
    driver->find(u"Password"_s);
    picture(u"window"_s);
    driver->tap(u"LOG IN"_s);
    EXPECT_TRUE(driver->sees(u"Please enter your name and your password."_s));

    enter(u"Manager name"_s, u"Robin"_s);
    EXPECT_FALSE(driver->sees(u"Please enter your name and your password."_s));
    // The return key closes the window for typing. Pressed once more it leads from the name to the password, and from
    // there into the game.
    driver->type(u"\nkick\n\n"_s);
    driver->find(u"The name and the password don't match."_s);
    picture(u"refused"_s);

    // What he types takes the place of the hidden text.
    enter(u"Password"_s, u"kickoff"_s);
    driver->type(u"\n"_s);
    ASSERT_TRUE(isIn());
    picture(u"home"_s);
    EXPECT_EQ(DataStorage::dataAccount()->alias, u"Robin");

    driver->tap(u"logout"_s);
    driver->find(u"Password"_s);
    restart();
    // A device on which somebody has a club asks for his password at once.
    driver->find(u"Password"_s);
    EXPECT_FALSE(driver->sees(u"NEW CLUB"_s));
}

// The player closes the keyboard by the phone's Back key, or by a tap on the button. That tap does nothing else, so he
// taps once more.
TEST_P(LoginTest, WhoIsQuickAfterTypingLogsInAtOnce)
{
    start();
    driver->tap(u"LOG IN"_s);
    // The escape key stands for the Back key.
    for (const QString& end : {u"\x1b"_s, QString()}) {
        enter(u"Manager name"_s, u"Robin"_s);
        driver->wait(1);
        driver->type(u"\nkickoff"_s + end);
        // The first letter has switched the button on. Nobody types the others more quickly.
        driver->wait(0.25);
        const QPointF button = driver->placeOf(u"LOG IN"_s);
        if (end.isEmpty())
            driver->tapAtOnce(button);
        driver->tapAtOnce(button);
        ASSERT_TRUE(isIn());
        driver->tap(u"logout"_s);
        driver->find(u"Password"_s);
    }
}

TEST_P(LoginTest, ATapOnThePasswordEndsTheNameAndBeginsThere)
{
    start();
    driver->tap(u"LOG IN"_s);
    const double scale = GameController::spViews()->parent()->scaleY();
    const QPointF belowLabel(0, 25 * scale);
    // A finger may also come down a little below the field.
    for (const double miss : {0, 20}) {
        const QPointF name = driver->placeOf(u"Manager name"_s) + belowLabel;
        const QPointF password = driver->placeOf(u"Password"_s) + belowLabel;
        driver->tap(name);
        driver->type(u"Robin"_s);
        driver->tap(password + QPointF(0, miss * scale));
        driver->type(u"kickoff\n\n"_s);
        ASSERT_TRUE(isIn());
        driver->tap(u"logout"_s);
        driver->find(u"Password"_s);
    }
}

TEST_P(LoginTest, TabLeadsToThePassword)
{
    start();
    driver->tap(u"LOG IN"_s);
    enter(u"Manager name"_s, u"Robin\tkickoff"_s);
    driver->type(u"\n"_s);
    ASSERT_TRUE(isIn());
}

TEST_P(LoginTest, WhoHasForgottenHisPasswordGetsANewOne)
{
    start();
    driver->tap(u"LOG IN"_s);
    driver->tap(u"Forgot your password?"_s);
    // The field for the name takes keys without a tap, and its second return key leads on to the code. "Robi" and "k7"
    // lack their ends, which come later.
    driver->find(u"MANAGER NAME"_s);
    picture(u"forgotten-typing"_s);
    driver->type(u"Robi\n\nk7\n\n"_s);
    driver->find(u"We don't know a manager with this name or address."_s);
    picture(u"forgotten-name"_s);
    enter(u"Manager name"_s, u"n"_s);
    EXPECT_FALSE(driver->sees(u"We don't know a manager with this name or address."_s));
    // The return key leads on to the code, which is still "k7".
    driver->type(u"\n\n\n"_s);
    driver->find(u"That isn't the code in the picture."_s);
    picture(u"forgotten-code"_s);
    const QString reset = u"getInfo passwordForgotten reset"_s;
    host.fail(GameHost::Fault::Refusal, reset);
    enter(u"Code in the picture"_s, u"x4"_s);
    driver->type(u"\n"_s);
    driver->find(u"Something went wrong"_s);
    host.fail(GameHost::Fault::None, reset);
    // Each code serves once, so a second tap while the connection is slow must not send it again.
    const int before = host.count(reset);
    host.delayCalls(5000);
    tap(u"RESET"_s);
    tap(u"RESET"_s);
    driver->find(u"We have sent you an e-mail."_s);
    driver->wait(2);
    host.delayCalls(0);
    EXPECT_EQ(host.count(reset), before + 1);
    picture(u"forgotten-done"_s);
    driver->tap(u"LOG IN"_s);
    // Each picture serves once: here is another one.
    driver->tap(u"Forgot your password?"_s);
    driver->find(u"MANAGER NAME"_s);
    EXPECT_EQ(host.count(u"getInfo passwordForgotten getCaptcha"_s), 2);
    // A manager without an address reads where he can get help.
    driver->type(u"Ingrid\n\nk7x4\n\n"_s);
    driver->find(u"We have no e-mail address of this manager."_s);
    picture(u"forgotten-address"_s);
}

// On a slow connection he would else have corrected the name when he reads that it is wrong.
TEST_P(LoginTest, ANameStaysWhileTheGatewayLooksForIt)
{
    start();
    driver->tap(u"LOG IN"_s);
    driver->tap(u"Forgot your password?"_s);
    driver->find(u"MANAGER NAME"_s);
    host.delayCalls(5000);
    driver->type(u"Robi\n\nk7x4\n\n"_s);
    enter(u"Manager name"_s, u"x"_s);
    driver->find(u"We don't know a manager with this name or address."_s);
    enter(u"Manager name"_s, u"n"_s);
    driver->type(u"\n\n\n"_s);
    driver->find(u"We have sent you an e-mail."_s);
}

TEST_P(LoginTest, WhoIsRefusedANewClubReadsTheGatewaysReason)
{
    host.gateway().on(u"processData register"_s, [](const Call&, Answer& answer) {
        answer.add(u"exception_showclient"_s,
                   Value::record({{u"code"_s, u"REG_99"}, {u"err_message_full"_s, u"Too many clubs today."}}));
        answer.refuse(u"REG_99"_s);
    });
    start();
    driver->tap(u"NEW CLUB"_s);
    driver->find(u"Too many clubs today."_s);
}

TEST_P(LoginTest, NobodyStartsAClubWhileRegistrationIsClosed)
{
    host.rows().write(u"v_config_info"_s, Value::record({{u"registration_enabled"_s, false}}));
    start();
    driver->tap(u"NEW CLUB"_s);
    driver->find(u"New clubs can't join"_s);
    picture(u"closed"_s);
}
