// What a player pays for who has a prepaid plan: how much goes over the line, and in how many connections.
#include "Game_KQ.h"
#include "core/ui/window/GUIWindow.h"
#include "core/util/Hash.h"
#include "frame/GameController.h"
#include "gamehost/GameHost.h"
#include "gamehost/Traffic.h"
#include "runtime/storage/SecretStore.h"
#include "runtime/storage/StorageFile.h"
#include "runtime/window/Application.h"
#include "support/Driver.h"
#include "support/Screens.h"

#include <benchmark/benchmark.h>

#include <QTemporaryDir>

namespace {

// The host is in this process, and outlives several starts of the client.
struct Phone {
    Phone()
    {
        StorageFile::folder(device.path());
        start();
    }
    ~Phone()
    {
        trafficCounter() = nullptr;
        driver = nullptr;
        StorageFile::folder({});
    }

    void start()
    {
        const double time = driver ? driver->clock.wallTime() : 0;
        driver = nullptr;
        driver = std::make_unique<Driver>();
        // The host's clock must not go back when the client starts anew.
        if (time)
            driver->clock.setWallTime(time);
        driver->slowAnswers = [this] { return host.waiting(); };
        Application::getInstance()->parameter(u"gw_host"_s, host.address());
        make<Game_KQ>();
        driver->waitFor([] { return GameController::getInstance()->viewIdentifier() == u"login"; });
    }
    void logIn()
    {
        GameController* const game = GameController::getInstance();
        game->login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {game, [] {}});
        driver->waitFor([&] { return game->bIsPlaying(); });
        driver->wait(2);
        // What greets the player lies over the screen.
        for (const Ref<GUIWindow>& window : driver->parts<GUIWindow>())
            window->destroy();
    }
    // He reads what he sees, or has put the phone down.
    void rest(int seconds)
    {
        constexpr double Second = 1000;
        for (; seconds > 0; --seconds) {
            driver->clock.advance(Second);
            driver->wait(0);
        }
    }

    void countFromHere()
    {
        traffic = {};
        trafficCounter() = &traffic;
    }
    void tell(benchmark::State& state) const
    {
        // What two sides tell each other before a safe connection carries anything.
        constexpr double Greeting = 3.5;
        state.counters["kB"] = double(traffic.bytes) / 1000 + Greeting * traffic.connections;
        state.counters["connections"] = traffic.connections;
    }

    const QTemporaryDir device;
    MemorySecretStore secrets;
    Traffic traffic;
    std::unique_ptr<Driver> driver;
    GameHost host;
};

void startClient(benchmark::State& state)
{
    Phone phone;
    phone.countFromHere();
    for (auto _ : state)
        phone.start();
    phone.tell(state);
}

// Plays from the start on, for twenty minutes, a minute on each screen.
void play(benchmark::State& state)
{
    const std::pair<QStringView, QStringView> way[] = {
        {u"team", u"player"},       {u"team", u"formation"}, {u"home", u"profile"},     {u"games", u"league"},
        {u"team", u"training"},     {u"team", u"transfers"}, {u"club", u"arena"},       {u"home", u"profile"},
        {u"games", u"schedule"},    {u"club", u"finances"},  {u"youth", u"youthSquad"}, {u"team", u"player"},
        {u"team", u"formation"},    {u"games", u"league"},   {u"home", u"profile"},     {u"club", u"employees"},
        {u"social", u"friendList"}, {u"games", u"schedule"}, {u"youth", u"youthSquad"}, {u"home", u"profile"},
    };
    constexpr int Minute = 60;
    Phone phone;
    phone.countFromHere();
    phone.start();
    phone.logIn();
    for (auto _ : state) {
        for (const auto& [view, screen] : way) {
            if (const ScreenClass target = UtilsViewScreen::getScreenClass(view.toString(), screen.toString()))
                openScreen(target);
            else
                std::printf("There is no screen %s %s\n", qPrintable(view.toString()), qPrintable(screen.toString()));
            phone.rest(Minute);
        }
    }
    phone.tell(state);
}

void idle(benchmark::State& state)
{
    constexpr int Hour = 3600;
    Phone phone;
    phone.logIn();
    phone.countFromHere();
    for (auto _ : state)
        phone.rest(Hour);
    phone.tell(state);
}

BENCHMARK(startClient)->Name("What goes over the line (a start at most 26 kB)/a start")->Iterations(1);
BENCHMARK(play)->Name("What goes over the line (twenty minutes at most 285 kB)/twenty minutes")->Iterations(1);
BENCHMARK(idle)->Name("What goes over the line (an idle hour at most 310 kB)/an idle hour")->Iterations(1);

} // namespace
