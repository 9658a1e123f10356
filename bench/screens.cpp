// Every screen that a view lists, opened for the first time by a player who has just logged in.
#include "support/Screens.h"
#include "Game_KQ.h"
#include "core/ui/window/GUIWindow.h"
#include "core/util/Hash.h"
#include "elements/stadiumMap/GUIBuilding.h"
#include "frame/GameController.h"
#include "runtime/display/KeptPicture.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/media/Video.h"
#include "runtime/storage/SecretStore.h"
#include "runtime/storage/StorageFile.h"
#include "runtime/time/Wakings.h"
#include "runtime/window/Application.h"
#include "support/Driver.h"
#include "views/Views.h"

#include <benchmark/benchmark.h>

#include <QCoreApplication>
#include <QProcess>
#include <QTemporaryDir>

#include <ctime>

namespace {

double processorSeconds()
{
    timespec time;
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

// Films play in real time, hidden ones too, and their threads would count as work of whatever is measured.
void stopFilms(Sprite* within)
{
    for (int i = 0; i < within->numChildren(); ++i) {
        if (auto* const film = as<Video>(within->childAt(i)))
            film->stop();
        else if (auto* const sprite = as<Sprite>(within->childAt(i)))
            stopFilms(sprite);
    }
}

// A player who has just logged in, or is about to. The host is another process, so that its work does not count.
struct Game {
    explicit Game(const QSize& screen = {1280, 720}, bool isIn = true) : driver({}, screen)
    {
        host.start(QCoreApplication::applicationDirPath() + u"/gamehost"_s, {u"--port=0"_s});
        host.waitForReadyRead();
        StorageFile::folder(device.path());
        Application::getInstance()->parameter(u"gw_host"_s,
                                              QString::fromUtf8(host.readLine()).trimmed().section(u' ', -1));
        make<Game_KQ>();
        driver.waitFor([] { return GameController::getInstance()->viewIdentifier() == u"login"; });
        driver.wait(ToTheFinishedScreen);
        if (isIn)
            logIn();
    }
    ~Game()
    {
        StorageFile::folder({});
        host.kill();
        host.waitForFinished();
    }

    void logIn()
    {
        GameController* const game = GameController::getInstance();
        if (!game->bIsLoggedIn())
            game->login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {game, [] {}});
        driver.waitFor([&] { return game->bIsPlaying(); });
        driver.wait(ToTheFinishedScreen);
        // What greets the player lies over the screen.
        for (const Ref<GUIWindow>& window : driver.parts<GUIWindow>())
            window->destroy();
        stopFilms(Stage::getInstance());
    }

    // The seconds after which the answers are here, and nothing moves any more.
    static constexpr double ToTheFinishedScreen = 1;
    QProcess host;
    const QTemporaryDir device;
    // Knows no login yet.
    MemorySecretStore secrets;
    Driver driver;
};

// Until the player sees the finished screen: what is made ready afterwards holds up nobody.
double secondsToOpen(const ScreenClass& screen, Driver& driver)
{
    // No frame passes unseen.
    constexpr double Step = 1 / 60.0;
    const double before = processorSeconds();
    double finished = before;
    openScreen(screen);
    for (double passed = 0; passed < Game::ToTheFinishedScreen; passed += Step) {
        driver.wait(Step);
        if (!Stage::getInstance()->isAtRest())
            finished = processorSeconds();
    }
    return finished - before;
}

// By the screen's name. The least of three tries counts: whatever else runs on the machine only ever adds to it.
std::map<QString, double> openAll(const QSize& screenSize)
{
    constexpr int Tries = 3;
    std::map<QString, double> seconds;
    for (int i = 0; i < Tries; ++i) {
        // Nothing is left of the try before.
        KeptPicture::dropAll();
        Game game(screenSize);
        for (const UtilsViewScreen::Entry& view : allViews()) {
            for (const ScreenClass& screen : view.screens) {
                // Some screens lead out of the game, and windows may have come up.
                game.logIn();
                double& least = seconds.try_emplace(UtilsViewScreen::getContext(screen), HUGE_VAL).first->second;
                least = std::min(least, secondsToOpen(screen, game.driver));
            }
        }
    }
    return seconds;
}

// The player logs in and arrives at home.
void comeHome(benchmark::State& state)
{
    for (auto _ : state) {
        Game game({1280, 720}, false);
        const double before = processorSeconds();
        game.logIn();
        state.SetIterationTime(processorSeconds() - before);
    }
}

// A finger circles over a screen, on a large phone. What he has held for a while he lifts off, else he moves what it
// lies on.
void circle(benchmark::State& state, const QString& view, const QString& screen, const QString& centreName,
            double radius, double held)
{
    constexpr double Frame = 1000 / 30.0;
    Game game({2400, 1080});
    openScreen(UtilsViewScreen::getScreenClass(view, screen));
    game.driver.wait(Game::ToTheFinishedScreen);
    const QPointF centre = game.driver.placeOf(centreName);
    Pointer* const finger = Pointer::getInstance();
    finger->press(centre);
    game.driver.wait(held);
    double angle = 0;
    for (auto _ : state) {
        constexpr double Step = 0.2;
        angle += Step;
        finger->move(centre + radius * QPointF(std::cos(angle), std::sin(angle)));
        game.driver.clock.advance(Frame);
    }
    finger->release(centre);
    game.driver.wait(Game::ToTheFinishedScreen);
}

void dragJersey(benchmark::State& state) { circle(state, u"team"_s, u"formation"_s, u"place7"_s, 150, 0.6); }
void crossStadium(benchmark::State& state) { circle(state, u"club"_s, u"arena"_s, u"gras"_s, 300, 0); }

// A finger pulls at the list on the left of a screen, again and again, then back.
void scroll(benchmark::State& state, const QString& view, const QString& screen)
{
    constexpr double Frame = 1000 / 30.0, Step = 24;
    constexpr int Steps = 15, Pulls = 8;
    Game game({2400, 1080});
    openScreen(UtilsViewScreen::getScreenClass(view, screen));
    game.driver.wait(Game::ToTheFinishedScreen);
    Pointer* const finger = Pointer::getInstance();
    double slowest = 0;
    int i = 0;
    for (auto _ : state) {
        const int step = i % Steps;
        const bool isUp = i++ / Steps / Pulls % 2 == 0;
        const QPointF from(700, isUp ? 830 : 450), place = from + QPointF(0, (isUp ? -Step : Step) * step);
        const double before = processorSeconds();
        if (step == 0)
            finger->press(from);
        finger->move(place);
        if (step == Steps - 1)
            finger->release(place);
        game.driver.clock.advance(Frame);
        slowest = std::max(slowest, 1000 * (processorSeconds() - before));
    }
    state.counters["ms in the slowest"] = slowest;
}

void scrollSquad(benchmark::State& state) { scroll(state, u"team"_s, u"player"_s); }
void scrollMarket(benchmark::State& state) { scroll(state, u"team"_s, u"transfers"_s); }

// A building is lit and the one before it is not, each with the buttons beside it.
void tapBuildings(benchmark::State& state)
{
    constexpr double Frame = 1000 / 30.0;
    Game game({2400, 1080});
    openScreen(UtilsViewScreen::getScreenClass(u"club"_s, u"arena"_s));
    game.driver.wait(Game::ToTheFinishedScreen);
    const auto buildings = game.driver.parts<GUIBuilding>();
    std::vector<QPointF> places;
    for (const auto& building : buildings)
        places.push_back(game.driver.placeOf(building.get()));
    size_t next = 0;
    for (auto _ : state) {
        const QPointF place = places[next++ % places.size()];
        Pointer::getInstance()->press(place);
        Pointer::getInstance()->release(place);
        game.driver.clock.advance(Frame);
    }
}

// Seconds in which the player does nothing, or does something else on his phone.
void rest(benchmark::State& state, const QString& view, const QString& screen, bool isInBackground)
{
    constexpr double Second = 1000;
    Game game({2400, 1080});
    openScreen(UtilsViewScreen::getScreenClass(view, screen));
    // By then the next rows are made ready.
    game.driver.wait(5);
    if (isInBackground)
        Application::getInstance()->dispatchEvent(Event(Application::SUSPEND));
    const int before = numWakings();
    for (auto _ : state) {
        game.driver.clock.advance(Second);
        game.driver.wait(0);
    }
    state.counters["wakings"] = double(numWakings() - before) / double(state.iterations());
}

void restAtHome(benchmark::State& state) { rest(state, u"home"_s, u"profile"_s, false); }
void restOnMarket(benchmark::State& state) { rest(state, u"team"_s, u"transfers"_s, false); }
void restInBackground(benchmark::State& state) { rest(state, u"home"_s, u"profile"_s, true); }

const bool areRegistered = [] {
    UtilsViewScreen::setViews(allViews());
    for (const QSize& size : {QSize(1280, 720), QSize(2400, 1080)}) {
        for (const UtilsViewScreen::Entry& view : allViews()) {
            for (const ScreenClass& screen : view.screens) {
                const QString name = UtilsViewScreen::getContext(screen);
                const auto report = [name, size](benchmark::State& state) {
                    static std::map<int, std::map<QString, double>> seconds;
                    if (!seconds.contains(size.width()))
                        seconds[size.width()] = openAll(size);
                    for (auto _ : state)
                        state.SetIterationTime(seconds[size.width()].at(name));
                };
                const QString what =
                    u"From the tap to the finished screen at %1 x %2 (under 30 ms of processor time)/"_s;
                benchmark::RegisterBenchmark(qPrintable(what.arg(size.width()).arg(size.height()) + name), report)
                    ->UseManualTime()
                    ->Iterations(1);
            }
        }
    }
    return true;
}();

} // namespace

BENCHMARK(comeHome)
    ->Name("From log in to the finished home view (under 500 ms of processor time)/client")
    ->UseManualTime()
    ->Iterations(1);
BENCHMARK(dragJersey)
    ->Name("A jersey dragged over the pitch at 2400 x 1080 (under 4 ms a frame)/a frame")
    ->Iterations(300);
BENCHMARK(scrollSquad)->Name("A list scrolled at 2400 x 1080 (no frame above 4 ms)/squad")->Iterations(300);
BENCHMARK(scrollMarket)->Name("A list scrolled at 2400 x 1080 (no frame above 4 ms)/transfers")->Iterations(300);
BENCHMARK(crossStadium)
    ->Name("A finger over the full stadium at 2400 x 1080 (under 4 ms a frame)/a frame")
    ->Iterations(300);
BENCHMARK(tapBuildings)
    ->Name("A finger over the full stadium at 2400 x 1080 (under 4 ms a frame)/a frame with another building tapped")
    ->Iterations(100);
BENCHMARK(restAtHome)
    ->Name("A second in which the player does nothing, at 2400 x 1080 (under 10 ms, which is 1 % of a core)/home")
    ->Iterations(60);
BENCHMARK(restOnMarket)
    ->Name("A second in which the player does nothing, at 2400 x 1080 (under 10 ms, which is 1 % of a core)/transfers")
    ->Iterations(60);
BENCHMARK(restInBackground)
    ->Name("A second in which the player does nothing, at 2400 x 1080 (under 10 ms, which is 1 % of a core)/background")
    ->Iterations(60);
