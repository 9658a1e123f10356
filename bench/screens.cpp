// Every screen that a view lists, opened for the first time by a player who has just logged in.
#include "support/Screens.h"
#include "Game_KQ.h"
#include "controller/GameController.h"
#include "core/util/Hash.h"
#include "runtime/storage/StorageFile.h"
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

// By the screen's name. The host is another process, so that its work does not count.
std::map<QString, double> openAll()
{
    // By then the answers are here, and nothing moves any more.
    constexpr double ToTheFinishedScreen = 1;
    QProcess host;
    host.start(QCoreApplication::applicationDirPath() + u"/gamehost"_s, {u"--port=0"_s});
    host.waitForReadyRead();
    const QString address = QString::fromUtf8(host.readLine()).trimmed().section(u' ', -1);

    std::map<QString, double> seconds;
    const QTemporaryDir device;
    StorageFile::folder(device.path());
    {
        Driver driver;
        Application::getInstance()->parameter(u"gw_host"_s, address);
        make<Game_KQ>();
        GameController* const game = GameController::getInstance();
        driver.waitFor([&] { return game->viewIdentifier() == u"login"; });
        for (const UtilsViewScreen::Entry& view : allViews()) {
            for (const ScreenClass& screen : view.screens) {
                if (!game->bIsLoggedIn())
                    game->login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {game, [] {}});
                driver.waitFor([&] { return game->bIsPlaying(); });
                driver.wait(ToTheFinishedScreen);
                const double before = processorSeconds();
                openScreen(screen);
                driver.wait(ToTheFinishedScreen);
                seconds[UtilsViewScreen::getContext(screen)] = processorSeconds() - before;
            }
        }
    }
    StorageFile::folder({});
    host.kill();
    host.waitForFinished();
    return seconds;
}

const bool areRegistered = [] {
    UtilsViewScreen::setViews(allViews());
    for (const UtilsViewScreen::Entry& view : allViews()) {
        for (const ScreenClass& screen : view.screens) {
            const QString name = UtilsViewScreen::getContext(screen);
            const auto report = [name](benchmark::State& state) {
                static const std::map<QString, double> seconds = openAll();
                for (auto _ : state)
                    state.SetIterationTime(seconds.at(name));
            };
            benchmark::RegisterBenchmark(
                qPrintable(u"From the tap to the finished screen (under 50 ms of processor time)/"_s + name), report)
                ->UseManualTime()
                ->Iterations(1);
        }
    }
    return true;
}();

} // namespace
