#include "gamehost/GameHost.h"
#include "gamehost/Rows.h"
#include "program/PhoneClient.h"
#include "program/VirtualScreen.h"
#include "runtime/display/Stage.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/window/Client.h"
#include "support/WaitUntil.h"

#include <QApplication>
#include <QColor>
#include <QDirIterator>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

// A client of one square, which gets another colour at each tap.
struct Square : Sprite {
    Square() { fill(0xFF0000); }

    void fill(Rgb color)
    {
        graphics().clear();
        graphics().beginFill(color);
        graphics().drawRect(100, 100, 200, 200);
        graphics().endFill();
    }
    void constructed() override { addEventListener(PointerEvent::CLICK, {this, &Square::onClick}); }
    void onClick() { fill(std::exchange(_nNext, 0x0000FF)); }

    Rgb _nNext = 0x00FF00;
};

void startSquare() { Stage::getInstance()->addChild(make<Square>()); }

QByteArray contentOf(const QString& path)
{
    QFile file(path);
    file.open(QFile::ReadOnly);
    return file.readAll();
}

constexpr QRgb White = 0xFFFFFFFF, Black = 0xFF000000, Red = 0xFFFF0000, Green = 0xFF00FF00, Blue = 0xFF0000FF;
constexpr QPoint OnSquare(150, 150);

struct Program : testing::Test {
    void SetUp() override
    {
        qputenv("XDG_DATA_HOME", home.path().toUtf8());
        ASSERT_TRUE(screen.isUp());
    }
    void TearDown() override
    {
        qunsetenv("XDG_DATA_HOME");
        if (HasFailure())
            ADD_FAILURE() << "The program said: " << program.readAll().constData();
        program.kill();
        program.waitForFinished();
    }

    // Starts the game, in which Robin logs in by himself and comes to that screen.
    void startGame(GameHost& host, const QString& sView, const QString& sScreen)
    {
        host.rows().write(u"v_config_info"_s,
                          Value::record({{u"sso"_s, true}, {u"sso_view"_s, sView}, {u"sso_screen"_s, sScreen}}));
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        environment.insert(u"KQ_USER"_s, u"Robin"_s);
        environment.insert(u"KQ_PASSWORD"_s, u"kickoff"_s);
        program.setProcessEnvironment(environment);
        screen.run(program, qEnvironmentVariable("KQ_BIN") + u"/kq"_s,
                   {u"--size=1280x720"_s, u"--gw_host="_s + host.address()});
    }

    // Whether the screen shows that colour there in time: another process draws when it likes.
    bool shows(const QPoint& place, QRgb color) const
    {
        return waitUntil([&] { return screen.picture().pixel(place) == color; });
    }
    // Whether a window covers the white screen there in time.
    bool isCovered(const QPoint& place) const
    {
        return waitUntil([&] { return screen.picture().pixel(place) != White; });
    }
    // Returns what the program has written into the first of its files with such a name.
    QByteArray kept(const QString& name) const
    {
        QDirIterator files(home.path(), {name}, QDir::Files, QDirIterator::Subdirectories);
        return files.hasNext() ? contentOf(files.next()) : QByteArray();
    }

    const QTemporaryDir home;
    VirtualScreen screen;
    QProcess program;
};

// Phones have several pixels to a unit of the system, and not always a whole number. The stage counts in pixels, so the
// square must lie at the same ones on each of them.
struct ProgramOnScreen : Program, testing::WithParamInterface<const char*> {
    ProgramOnScreen() { qputenv("QT_SCALE_FACTOR", GetParam()); }
    ~ProgramOnScreen() override { qunsetenv("QT_SCALE_FACTOR"); }
};

} // namespace

TEST_F(Program, DrawsAndCloses)
{
    EXPECT_TRUE(shows(OnSquare, White));
    screen.run(program, qEnvironmentVariable("KQ_BIN") + u"/kq"_s, {u"--size"_s, u"800x480"_s});
    EXPECT_TRUE(isCovered(OnSquare));
    EXPECT_TRUE(isCovered(QPoint(799, 479)));
    EXPECT_EQ(screen.picture().pixel(801, 481), White);
    screen.closeWindow();
    EXPECT_TRUE(program.waitForFinished());
    EXPECT_EQ(program.exitStatus(), QProcess::NormalExit);
    EXPECT_EQ(program.exitCode(), 0);
}

// The program is started on a desktop that has no store for secrets, or on a machine without a desktop.
TEST_F(Program, HasAPlaceForSecretsWhereverItIsStarted)
{
    QProcessEnvironment bare = QProcessEnvironment::systemEnvironment();
    bare.remove(u"DBUS_SESSION_BUS_ADDRESS"_s);
    bare.remove(u"XDG_RUNTIME_DIR"_s);
    program.setProcessEnvironment(bare);
    screen.run(program, qEnvironmentVariable("KQ_CORPUS") + u"/../../tools/with-secrets"_s,
               {qEnvironmentVariable("KQ_BIN") + u"/kq"_s, u"--size"_s, u"800x480"_s});
    EXPECT_TRUE(isCovered(OnSquare));
    screen.closeWindow();
    EXPECT_TRUE(program.waitForFinished());
    EXPECT_EQ(program.exitCode(), 0);
    EXPECT_FALSE(program.readAll().contains("secrets are not kept"));
}

// With two pixels to a point, the screen has no room for the window's usual size.
TEST_F(Program, FitsTheScreenAndKeepsTheSizeThatItWasGiven)
{
    constexpr int ScreenWidth = 1280;
    constexpr QSize Chosen(900, 500);
    const auto covers = [this](const QSize& size) {
        return isCovered({size.width() - 1, size.height() - 1}) && shows({0, size.height()}, White) &&
               (size.width() == ScreenWidth || shows({size.width(), 0}, White));
    };
    const auto start = [this] {
        // The program gets this test's environment as it is now, and not as at its last start.
        program.setProcessEnvironment({});
        screen.run(program, qEnvironmentVariable("KQ_BIN") + u"/kq"_s, {});
    };
    const auto close = [this] {
        screen.closeWindow();
        EXPECT_TRUE(program.waitForFinished());
    };
    qputenv("QT_SCALE_FACTOR", "2");
    start();
    EXPECT_TRUE(covers({1280, 720}));
    close();
    qunsetenv("QT_SCALE_FACTOR");

    start();
    EXPECT_TRUE(covers({1280, 720}));
    screen.resizeWindow(Chosen);
    EXPECT_TRUE(covers(Chosen));
    close();
    start();
    EXPECT_TRUE(covers(Chosen));
    // The player looks elsewhere for a moment, and then wants the old size again.
    screen.lookAtProgram();
    screen.resizeWindow({700, 400});
    EXPECT_TRUE(covers({700, 400}));
    screen.lookAway();
    EXPECT_TRUE(waitUntil([this] { return kept(u"window.ini"_s).contains("700"); }));
    screen.resizeWindow(Chosen);
    EXPECT_TRUE(covers(Chosen));
    close();
    start();
    EXPECT_TRUE(covers(Chosen));
    close();
}

// The player reads the reason, and sees no black window.
TEST_F(Program, EndsWithTheReasonWhenItsSettingsAreWrong)
{
    screen.run(program, qEnvironmentVariable("KQ_BIN") + u"/kq"_s, {u"--settings=/nowhere.json"_s});
    EXPECT_TRUE(program.waitForFinished());
    EXPECT_EQ(program.exitCode(), 1);
    EXPECT_TRUE(program.readAll().contains("/nowhere.json"));
}

// The player writes a mail, looks something up in another app, and the system needs the memory.
TEST_F(Program, KeepsWhatThePlayerWasTypingWhenItIsKilledInTheBackground)
{
    // The button for a new mail, the field for its text, and the paper on which the player then types. Nothing that lies
    // there before them has their greys.
    constexpr QRgb FieldGrey = 0xFF878787, PaperGrey = 0xFF444444;
    constexpr QPoint Write(612, 185), Body(400, 450), Paper(500, 200);
    const QString sText = u"Dear friend"_s;
    GameHost host;
    startGame(host, u"social"_s, u"mails"_s);
    ASSERT_TRUE(waitUntil([&] { return host.count(u"getData privateMessage"_s) > 0; }));
    screen.lookAtProgram();
    const auto isSeen = [&](const QPoint& place, QRgb grey) { return screen.picture().pixel(place) == grey; };
    // The answer to the call is still on its way: the button may come a little later.
    ASSERT_TRUE(waitUntil([&] {
        screen.tap(Write);
        return waitUntil([&] { return isSeen(Body, FieldGrey); }, 1000);
    }));
    screen.tap(Body);
    ASSERT_TRUE(waitUntil([&] { return isSeen(Paper, PaperGrey); }));
    screen.type(sText);
    screen.lookAway();
    const auto isKept = [&] { return kept(u"kqdrafts*"_s).contains(sText.toUtf8()); };
    EXPECT_TRUE(waitUntil(isKept));
    program.kill();
    program.waitForFinished();
    EXPECT_TRUE(isKept());
}

// The player sends a scout to a talent, and closes the window at once.
TEST_F(Program, LosesNoOrderOfTheLastMoment)
{
    // A place on the button where no letter stands.
    constexpr QPoint Scout(945, 412);
    constexpr int Green = 64, Moment = 1000;
    GameHost host;
    startGame(host, u"youth"_s, u"youthScouting"_s);
    ASSERT_TRUE(waitUntil([&] { return std::abs(screen.picture().pixelColor(Scout).hsvHue() - Green) < 5; }));
    // A button that has just come up takes no tap.
    waitUntil([] { return false; }, Moment);
    screen.tap(Scout);
    screen.closeWindow();
    EXPECT_TRUE(waitUntil([&] { return program.state() == QProcess::NotRunning; }));
    EXPECT_EQ(program.exitCode(), 0);
    EXPECT_EQ(host.count(u"setElement youthplayer scout"_s), 1);
}

INSTANTIATE_TEST_SUITE_P(Scales, ProgramOnScreen, testing::Values("1", "1.5", "2"));

TEST_P(ProgramOnScreen, AnswersTaps)
{
    screen.run(program, QCoreApplication::applicationFilePath(), {u"--client"_s});
    EXPECT_TRUE(shows(OnSquare, Red));
    // Its edges are as sharp as the screen allows.
    EXPECT_EQ(screen.picture().pixel(299, 299), Red);
    EXPECT_EQ(screen.picture().pixel(300, 300), Black);
    screen.tap(OnSquare);
    EXPECT_TRUE(shows(OnSquare, Green));
    // The system paints the whole window anew when it gets its first tap, but not at the next one.
    screen.tap(OnSquare);
    EXPECT_TRUE(shows(OnSquare, Blue));
    screen.closeWindow();
    EXPECT_TRUE(program.waitForFinished());
    EXPECT_EQ(program.exitCode(), 0);
}

// Started as "--client" or "--phone" by its own test, this program is a client itself.
int main(int argc, char** argv)
{
    const QLatin1StringView mode(argc > 1 ? argv[1] : "");
    if (mode == "--client"_L1)
        return runClient(argc, argv, startSquare);
    if (mode == "--phone"_L1)
        return runPhoneClient(argc - 1, argv + 1);
    testing::InitGoogleTest(&argc, argv);
    const QCoreApplication application(argc, argv);
    return RUN_ALL_TESTS();
}
