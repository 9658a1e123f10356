// A player on a slow line does something and goes on at once. The bench prints how long he waits for the next screen,
// beside one who has done nothing, in the client's own time. It may take one answer's time longer, which the save
// needs.
#include "Game_KQ.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/remoteservice/Remote.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/storage/Settings.h"
#include "core/util/Hash.h"
#include "frame/GameController.h"
#include "game/calls/DataStorageTraining.h"
#include "game/records/DataTraining.h"
#include "gamehost/GameHost.h"
#include "gamehost/KnownCalls.h"
#include "runtime/storage/SecretStore.h"
#include "runtime/storage/StorageFile.h"
#include "runtime/window/Application.h"
#include "support/Driver.h"
#include "support/Screens.h"
#include "views/team/screens/training/GUIScreenTraining.h"
#include "views/team/screens/transfers/GUIScreenTransfers.h"
#include "views/team/screens/transfers/TransferMarket.h"

#include <benchmark/benchmark.h>

#include <QTemporaryDir>

namespace {

class SlowLine {
public:
    explicit SlowLine(double seconds)
    {
        StorageFile::folder(_device.path());
        Application::getInstance()->parameter(u"gw_host"_s, _host.address());
        for (const QString& order : {u"processData oneOfTen"_s, u"processData oneThatCosts"_s}) {
            KnownCalls::ofClient().allowForTests(order);
            _host.gateway().on(order, [](const Call&, Answer&) {});
        }
        _driver->slowAnswers = [this] { return _host.waiting(); };
        make<Game_KQ>();
        GameController* const game = GameController::getInstance();
        _driver->waitFor([&] { return game->viewIdentifier() == u"login"; });
        game->login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {game, [] {}});
        _driver->waitFor([&] { return game->viewIdentifier() == u"home" && game->bPreloadingCompleted(); });
        openScreen(classOf<GUIScreenTraining>());
        _driver->waitFor([] { return !DataStorageTraining::getInstance()->days().isEmpty(); });
        _driver->wait(5);
        _host.delayCalls(seconds * 1000);
    }
    ~SlowLine()
    {
        _driver = nullptr;
        StorageFile::folder({});
    }

    // In seconds.
    double waitForNextScreen()
    {
        RemoteServiceCache::getInstance()->deleteAll();
        const double start = _driver->clock.elapsedTime();
        openScreen(classOf<GUIScreenTransfers>());
        const TransferMarket& market = *as<GUIScreenTransfers>(currentScreen())->market();
        _driver->waitFor([&] { return !market.results().isEmpty() && market.bHasWatchlist(); }, 120);
        return (_driver->clock.elapsedTime() - start) / 1000;
    }

    void doNothing() {}
    void planTraining()
    {
        // Every third tap empties its slot.
        constexpr int Taps = 12, NoProgram = -1, EmptyEach = 3;
        int nTap = 0;
        for (const auto& session : DataStorageTraining::getInstance()->days().last()->sessions) {
            for (int nSlot = 1; nSlot <= session->slots.size() && nTap < Taps; ++nSlot) {
                const int nProgram = ++nTap % EmptyEach == 0 ? NoProgram : nTap;
                DataStorageTraining::getInstance()->setProgram(*session->slots[nSlot - 1], nSlot, nProgram);
                rest();
            }
        }
    }
    void order()
    {
        // If an answer were lost, the client could always find out that the order was done.
        const Trace findable = {Remote::getData(u"main"_s), [](const DataVect&) { return true; }};
        for (int i = 1; i <= Orders; ++i) {
            _orders.emplace_back().start(
                {Remote::processData(u"oneOfTen"_s, u""_s, Value::record({{u"friend_id"_s, i}})), findable}, {});
            rest();
        }
    }
    void spend()
    {
        const Trace spending = Trace::taken([] { return 1; }, u""_s);
        for (int i = 1; i <= Orders; ++i) {
            _orders.emplace_back().start({Remote::processData(u"oneThatCosts"_s, u""_s, i), spending}, {});
            rest();
        }
    }
    void changeSetting() { Settings::getInstance()->setValue(GUI_Enum_Settings::VOLUME_GENERAL, 0.5); }

private:
    static constexpr int Orders = 10;

    // Between two taps of a quick finger.
    void rest() { _driver->wait(0.2); }

    const QTemporaryDir _device;
    MemorySecretStore _secrets;
    std::unique_ptr<Driver> _driver = std::make_unique<Driver>();
    GameHost _host;
    std::list<PendingWrite> _orders;
};

struct Deed {
    const char* name;
    void (SlowLine::*act)();
};

const bool areRegistered = [] {
    for (const double seconds : {0.3, 1.0, 2.5}) {
        for (const Deed& deed :
             {Deed{"nothing before", &SlowLine::doNothing}, Deed{"twelve training taps", &SlowLine::planTraining},
              Deed{"ten orders", &SlowLine::order}, Deed{"ten orders that cost stars", &SlowLine::spend},
              Deed{"a changed setting", &SlowLine::changeSetting}}) {
            const QString what = u"The next screen on a line of %1 s (at most one answer's time more)/"_s.arg(seconds);
            const auto measure = [=](benchmark::State& state) {
                SlowLine player(seconds);
                for (auto _ : state) {
                    (player.*deed.act)();
                    state.SetIterationTime(player.waitForNextScreen());
                }
            };
            benchmark::RegisterBenchmark(qPrintable(what + QString::fromLatin1(deed.name)), measure)
                ->UseManualTime()
                ->Iterations(1);
        }
    }
    return true;
}();

} // namespace
