#include "core/config/WireNames.h"
#include "core/ui/text/GUIText.h"
#include "game/loading/AssetDataManager.h"
#include "look/background/GUIPreloaderOverlay.h"
#include "play/Play.h"
#include "runtime/display/Stage.h"
#include "runtime/time/Wakings.h"
#include "support/Console.h"

#include <QPointer>

namespace {

using StartTest = Play;

const Sprite* root() { return GameController::spViews()->parent(); }

} // namespace

TEST_F(StartTest, LeadsToTheLoginView)
{
    host.delayCalls(200);
    start();
    driver->wait(0.1);
    // Below the bar nothing is written until the first step has passed.
    EXPECT_EQ(parts<GUIPreloaderOverlay>().front()->txtStep()->sText(), u"");
    host.delayCalls(0);
    driver->wait(0.3);
    driver->shot(u"start"_s);
    EXPECT_TRUE(driver->sees(u"investigating transfers..."_s));
    EXPECT_TRUE(arrivesAt(u"login"_s, 5));
    EXPECT_EQ(host.count(u"getInfo gateway"_s), 1);
    EXPECT_EQ(host.count(u"getInfo configInfo"_s), 1);
    // The first call has no parameters, and sends an empty record in their place.
    EXPECT_TRUE(host.requests().first().arguments.last().isRecord());
    // Nothing that needs a login is asked for yet.
    EXPECT_EQ(host.count(u"getData"_s), 0);
}

TEST_F(StartTest, FillsTheScreenWhateverItsShape)
{
    start();
    // The game is 1024 x 768 points large. It is scaled until it reaches two edges, here 1080 / 768 = 1.40625 times,
    // and stands in the middle of a wider screen.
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
    // A phone that is still held upright: the game waits on its side until it is turned.
    Stage::getInstance()->fullScreenSize({1080, 1920});
    Stage::getInstance()->resize({1080, 1920});
    EXPECT_EQ(root()->scaleX(), 1.40625);
    // A narrow window on a desktop, which nobody will turn.
    Stage::getInstance()->fullScreenSize({});
    Stage::getInstance()->resize({512, 1000});
    EXPECT_EQ(root()->scaleX(), 0.5);
}

TEST_F(StartTest, StaysOnItsSide)
{
    start();
    // Whether the game follows when the device is turned from one angle to the other.
    const auto mayTurn = [](int before, int after) {
        return Application::getInstance()->dispatchEvent(OrientationEvent(before, after));
    };
    EXPECT_TRUE(mayTurn(90, 270));
    EXPECT_FALSE(mayTurn(90, 0));
    // Most tablets call it 0 degrees when they lie on their long side.
    EXPECT_TRUE(mayTurn(0, 180));
    EXPECT_FALSE(mayTurn(0, 90));
}

TEST_F(StartTest, RestsInTheBackground)
{
    ASSERT_TRUE(startAndLogIn());
    const int nBefore = host.count(u"processData tick"_s);
    Application::getInstance()->state(Qt::ApplicationInactive);
    EXPECT_LT(Stage::getInstance()->frameRate(), 1);
    const int nWakings = numWakings();
    driver->wait(300);
    EXPECT_EQ(host.count(u"processData tick"_s), nBefore);
    EXPECT_LT(numWakings() - nWakings, 20);
    // The client asks at once what happened meanwhile.
    Application::getInstance()->state(Qt::ApplicationActive);
    EXPECT_EQ(Stage::getInstance()->frameRate(), 30);
    driver->wait(1);
    EXPECT_GT(host.count(u"processData tick"_s), nBefore);
}

TEST_F(StartTest, LeadsAnOldClientToItsUpdate)
{
    const auto refuse = [](const Call&, Answer& answer) { answer.fail(u"exception_clientmismatch"_s, u"too old"_s); };
    for (const QString& call : {u"getInfo configInfo"_s, u"getInfo gateway"_s}) {
        host.gateway().on(call, refuse);
        restart();
        driver->find(u"There is a new version"_s);
        shot(u"start-update"_s);
        // Without the update nothing goes on.
        tap(u"UPDATE NOW"_s);
        EXPECT_TRUE(driver->sees(u"UPDATE NOW"_s));
        shot(u"start-update-without-store"_s);
        EXPECT_FALSE(driver->sees(u"connecting server failed"_s));
    }
}

TEST_F(StartTest, CanBeTriedAgainWhenTheServerRefuses)
{
    host.fail(GameHost::Fault::Refusal, u"getInfo configInfo"_s);
    start();
    driver->find(u"error: connecting server failed!"_s);
    shot(u"start-refused"_s);
    host.fail(GameHost::Fault::None, u"getInfo configInfo"_s);
    driver->tap(u"AGAIN"_s);
    EXPECT_TRUE(arrivesAt(u"login"_s));
}

// Whoever runs the game has named a gateway that refuses all calls, or can't be reached, and corrects it. The player
// only taps AGAIN.
TEST_F(StartTest, FindsTheGatewayOnceItsAddressIsCorrected)
{
    GameHost wrong;
    const auto name = [this](const GameHost& gateway) {
        host.rows().row(u"v_config_gateway"_s).set(u"game_url"_s, gateway.address());
    };
    for (const GameHost::Fault fault : {GameHost::Fault::Refusal, GameHost::Fault::Unreachable}) {
        wrong.fail(fault);
        name(wrong);
        restart();
        driver->find(u"AGAIN"_s);
        name(host);
        driver->tap(u"AGAIN"_s);
        EXPECT_TRUE(arrivesAt(u"login"_s));
    }
}

// Lost calls are repeated by the request layer, but files are not: the start itself must let the player try again.
TEST_F(StartTest, AsksAgainForMissingFiles)
{
    // Without this the error about the missing file would fail the test.
    setErrorHandler([](const QString&, const QString&) {});
    host.fail(GameHost::Fault::Unavailable, u"game/kq_lumo/xml/AssetData.csv"_s);
    start();
    driver->wait(3);
    EXPECT_EQ(game().viewIdentifier(), u"");
    shot(u"start-without-files"_s);
    // The words of the error are for the log only.
    EXPECT_FALSE(driver->sees(u"Failed"_s));
    host.fail(GameHost::Fault::None, u"game/kq_lumo/xml/AssetData.csv"_s);
    driver->tap(u"AGAIN"_s);
    EXPECT_TRUE(arrivesAt(u"login"_s));
}

// A public network answers every request with its own login page.
TEST_F(StartTest, ALoginPageIsNoFileOfTheGame)
{
    for (const QString& file : {u"game/kq_lumo/xml/AssetData.csv"_s, QString(wire::LANGUAGE_FILE)}) {
        host.fail(GameHost::Fault::Garbage, file);
        restart();
        driver->expectErrors(u"Failed to loading file"_s);
        driver->wait(3);
        EXPECT_EQ(game().viewIdentifier(), u"") << qPrintable(file);
        host.fail(GameHost::Fault::None, file);
        driver->tap(u"AGAIN"_s);
        ASSERT_TRUE(arrivesAt(u"login"_s)) << qPrintable(file);
        driver->find(u"LOG IN"_s);
    }
}

// If the asset catalogue lacked a key, no screen that needs it could be built.
TEST_F(StartTest, TheCatalogueHasWhatTheRowsName)
{
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    const auto expectKey = [](const QString& key) {
        EXPECT_NO_THROW(AssetDataManager::getInstance()->getData(key)) << qPrintable(key);
    };
    for (const Value& view : host.rows().row(u"v_config_game"_s)[u"user_menu_structure"_s].items()) {
        const QString name = u"menu_"_s + view[u"view"_s].toText();
        expectKey(name);
        for (const Value& screen : view[u"screens"_s].items())
            expectKey(name + u'_' + screen.toText());
    }
    for (const Value& theme : host.rows().table(u"arena_theme"_s))
        expectKey(u"theme_text_"_s + theme[u"name"_s].toText());
    for (const Value& upgrade : host.rows().table(u"building_upgrades"_s)) {
        for (const QString& kind : {u"upgrades_large_"_s, u"upgrades_small_"_s})
            expectKey(kind + upgrade[u"name"_s].toText());
        // Upgrades of the arena are seen on all its parts, and have no picture of their own on the map.
        if (upgrade[u"arena_building_category"_s].toText() != u"arena")
            expectKey(u"upgrades_"_s + upgrade[u"v_image"_s].toText().remove(u".swf"_s));
    }
    for (const Value& program : host.rows().table(u"trainingprogram"_s))
        expectKey(u"trainingprogram_"_s + program[u"player_type"_s].toText() + u'_' + program[u"name"_s].toText());
}

// Whoever writes a server reads in the client's log what his answer to the login lacks, and which screens he has
// misspelt.
TEST_F(StartTest, TellsTheLogWhatAPlayersRowsLack)
{
    Console console;
    const auto logInWithout = [&](const QStringList& tables) {
        host.gateway().on(u"getData main"_s, [&](const Call& call, Answer& answer) {
            for (const QString& table : tables)
                answer.withhold(table);
            host.gateway().accounts().openSession(call, answer);
        });
        console.taken();
        return logIn();
    };
    const auto lacks = [&](const QString& what) {
        return console.text().contains(u"Server: getData main: the answer lacks "_s + what + u'.');
    };
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    EXPECT_FALSE(logInWithout({u"v_config_club"_s, u"club"_s}));
    EXPECT_TRUE(lacks(u"club, v_config_club"_s)) << qPrintable(console.text());

    const Value menu = Value::record({{u"view"_s, u"club"}, {u"screens"_s, Value::list({u"bank", u"bnak"})}});
    host.rows().write(u"v_config_game"_s, Value::record({{u"user_menu_structure"_s, Value::list({menu})}}));
    driver->expectErrors(u"menu_club_bnak"_s);
    EXPECT_TRUE(logInWithout({u"v_club_resources"_s, u"v_disabled_views"_s}));
    EXPECT_TRUE(lacks(u"v_club_resources, v_disabled_views"_s)) << qPrintable(console.text());
    EXPECT_TRUE(console.text().contains(u"\"club_bnak\""));
}
