#pragma once

#include "Game_KQ.h"
#include "core/remoteservice/FrontendLog.h"
#include "core/util/Hash.h"
#include "frame/GameController.h"
#include "gamehost/GameHost.h"
#include "runtime/base/Error.h"
#include "runtime/display/Stage.h"
#include "runtime/storage/SecretStore.h"
#include "runtime/storage/StorageFile.h"
#include "runtime/window/Application.h"
#include "support/Driver.h"
#include "support/Screens.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

// The whole client against a host of its own, on a device that knows no player yet:
//
//     start();
//     driver->tap(u"LOG IN"_s);
//
// What a test pushes or outdates on the host comes to the client with its next answer. A client at rest asks for news
// every half minute, so tests wait that long, or longer where a screen then reads anew.
class Play : public testing::Test {
protected:
    explicit Play(const QSize& screen = {1280, 720}) : driver(std::make_unique<Driver>(nullptr, screen))
    {
        StorageFile::folder(folder.path());
    }
    ~Play() override
    {
        closeClient();
        StorageFile::folder({});
    }

    void start()
    {
        Application::getInstance()->parameter(u"gw_host"_s, host.address());
        // The driver's clock waits for all answers, except those that the host holds back.
        driver->slowAnswers = [this] { return host.waiting(); };
        // The stage keeps the game.
        make<Game_KQ>();
    }
    void closeClient()
    {
        // The client's log, to which errors go, ends with the driver.
        UncaughtErrorHandler::deinit();
        driver = nullptr;
    }
    // Closes the client and opens it again, as the player does.
    void restart()
    {
        const QSize screen = Stage::getInstance()->size();
        closeClient();
        driver = std::make_unique<Driver>(nullptr, screen);
        start();
    }

    static GameController& game() { return *GameController::getInstance(); }
    // For game().logout(): the phone also forgets the login that it has saved.
    static constexpr bool ForgetLogin = true;

    // Whether the client comes to that view in time. Views have their names from the server.
    bool arrivesAt(const QString& view, double seconds = 30)
    {
        return driver->waitFor([&] { return game().viewIdentifier() == view; }, seconds);
    }
    // Leads the player from the login view into the game, past its loading screen.
    bool logIn(const QString& name = u"Robin"_s, const QString& password = u"kickoff"_s)
    {
        // Lets the answer to the logout come first: nobody types faster than that.
        driver->wait(0);
        game().login(name, Hash::calculate(password), {});
        return isIn();
    }
    // Starts the client, and leads the player into the game.
    bool startAndLogIn(const QString& name = u"Robin"_s, const QString& password = u"kickoff"_s)
    {
        start();
        return arrivesAt(u"login"_s) && logIn(name, password);
    }
    // Whether the client comes into the game in time, past its loading screen.
    bool isIn()
    {
        return arrivesAt(u"home"_s) && driver->waitFor([] { return game().bPreloadingCompleted(); });
    }

    // Opens any screen, as a link would: open<GUIScreenBank>(). The client is started and the player logged in, where
    // that is still to be done.
    template <class Screen>
    Screen* open(const Value& data = {})
    {
        return as<Screen>(open(classOf<Screen>(), data));
    }
    GUIScreen* open(const ScreenClass& screen, const Value& data = {})
    {
        const bool isStarted = game().bIsLoggedIn() || !game().viewIdentifier().isEmpty();
        if (!isStarted) {
            start();
            arrivesAt(u"login"_s);
        }
        if (!game().bIsLoggedIn())
            logIn();
        openScreen(screen, data);
        driver->wait(1);
        return currentScreen();
    }
    template <class T>
    std::vector<Ref<T>> parts(Node* within = nullptr) const
    {
        return driver->parts<T>(within);
    }

    // Taps, and waits for what comes of it.
    void tap(const Driver::Spot& spot)
    {
        driver->tap(spot);
        driver->wait(1);
    }

    // Types into the field below this label. On a phone the player types in a window of its own, which the return key
    // closes.
    void enter(const QString& label, const QString& text)
    {
        constexpr double BelowLabel = 25;
        const double scale = GameController::spViews()->parent()->scaleY();
        driver->tap(driver->placeOf(label) + QPointF(0, BelowLabel * scale));
        driver->type(text + u'\n');
    }

    // Takes a picture, and fails if it shows the "!!" of a text that the language file lacks.
    void shot(const QString& name)
    {
        driver->wait(0.5);
        EXPECT_FALSE(driver->sees(u"!!"_s)) << qPrintable(name);
        driver->shot(name);
    }

    const QTemporaryDir folder;
    MemorySecretStore secrets;
    std::unique_ptr<Driver> driver;
    GameHost host;
};
