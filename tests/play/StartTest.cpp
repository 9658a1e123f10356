#include "play/Play.h"
#include "runtime/display/Stage.h"

#include <QPointer>

namespace {

using StartTest = Play;

const Sprite* root() { return GameController::spViews()->parent(); }

} // namespace

TEST_F(StartTest, LeadsToTheLoginView)
{
    start();
    driver->wait(0.1);
    driver->shot(u"start"_s);
    EXPECT_TRUE(driver->sees(u"investigating transfers..."_s));
    EXPECT_TRUE(arrivesAt(u"login"_s, 5));
    EXPECT_EQ(host.count(u"getInfo gateway"_s), 1);
    EXPECT_EQ(host.count(u"getInfo configInfo"_s), 1);
    EXPECT_EQ(host.count(u"getData"_s), 0);
}

TEST_F(StartTest, FillsTheScreenWhateverItsShape)
{
    start();
    struct Case {
        QSize screen;
        double scale;
        double left;
    };
    for (const Case& c : {Case{{1920, 1080}, 1.40625, 240}, Case{{2048, 1536}, 2, 0}, Case{{1280, 1024}, 1.25, 0},
                          Case{{2400, 1080}, 1.40625, 480}}) {
        Stage::getInstance()->resize(c.screen);
        EXPECT_EQ(root()->scaleX(), c.scale);
        EXPECT_EQ(root()->scaleY(), c.scale);
        EXPECT_EQ(root()->x(), c.left);
        EXPECT_EQ(root()->y(), 0);
    }
    // A phone that is about to turn.
    Stage::getInstance()->fullScreenSize({1080, 1920});
    Stage::getInstance()->resize({1080, 1920});
    EXPECT_EQ(root()->scaleX(), 1.40625);
}

TEST_F(StartTest, StaysOnItsSide)
{
    start();
    const auto mayTurn = [](int before, int after) {
        return Application::getInstance()->dispatchEvent(OrientationEvent(before, after));
    };
    EXPECT_TRUE(mayTurn(90, 270));
    EXPECT_FALSE(mayTurn(90, 0));
    // Tablets are usually held like that.
    EXPECT_TRUE(mayTurn(0, 180));
    EXPECT_FALSE(mayTurn(0, 90));
}

TEST_F(StartTest, RestsInTheBackground)
{
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    const int nBefore = host.count(u"processData tick"_s);
    Application::getInstance()->state(Qt::ApplicationInactive);
    EXPECT_LT(Stage::getInstance()->frameRate(), 1);
    driver->wait(300);
    EXPECT_EQ(host.count(u"processData tick"_s), nBefore);
    // What happened meanwhile is asked for at once.
    Application::getInstance()->state(Qt::ApplicationActive);
    EXPECT_EQ(Stage::getInstance()->frameRate(), 30);
    driver->wait(1);
    EXPECT_GT(host.count(u"processData tick"_s), nBefore);
}

TEST_F(StartTest, TellsWhenTheServerRefusesTheClient)
{
    host.fail(GameHost::Fault::Refusal, u"getInfo configInfo"_s);
    start();
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"error: connecting server failed!"_s); }, 5));
    shot(u"start-refused"_s);
    driver->tap(u"Go away!"_s);
    EXPECT_FALSE(driver->sees(u"error: connecting server failed!"_s));
}

// The files come over plain HTTP, and nobody else asks for them again.
TEST_F(StartTest, AsksAgainForMissingFiles)
{
    setErrorHandler([](const QString&, const QString&) {});
    host.fail(GameHost::Fault::Unavailable, u"game/kq_lumo/xml/AssetData.csv"_s);
    start();
    driver->wait(3);
    EXPECT_EQ(game().viewIdentifier(), u"");
    shot(u"start-without-files"_s);
}
