// The real program beside a host of its own, up to the screen where a new player begins.
#include "gamehost/GameHost.h"

#include <benchmark/benchmark.h>

#include <QCoreApplication>
#include <QEventLoop>
#include <QFile>
#include <QProcess>
#include <QTemporaryDir>
#include <QTimer>

#include <unistd.h>

namespace {

// What the system counts of a running program.
struct Usage {
    explicit Usage(qint64 program)
    {
        const auto words = [program](const QString& name) {
            QFile file(u"/proc/%1/%2"_s.arg(program).arg(name));
            return file.open(QFile::ReadOnly) ? file.readAll().simplified().split(' ') : QList<QByteArray>();
        };
        constexpr int UserTicks = 13, SystemTicks = 14, ResidentPages = 1;
        const QList<QByteArray> state = words(u"stat"_s), memory = words(u"statm"_s);
        seconds = (state.value(UserTicks).toDouble() + state.value(SystemTicks).toDouble()) / sysconf(_SC_CLK_TCK);
        megabytes = memory.value(ResidentPages).toDouble() * sysconf(_SC_PAGESIZE) / (1 << 20);
    }

    double seconds;
    double megabytes;
};

void serve(int milliseconds)
{
    QEventLoop loop;
    QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
    loop.exec();
}

void startClient(benchmark::State& state)
{
    // The loading screen rests for a moment when all is there.
    constexpr int Rest = 3000;
    GameHost host;
    for (auto _ : state) {
        const QTemporaryDir device;
        QProcess client;
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        environment.insert(u"XDG_DATA_HOME"_s, device.path());
        client.setProcessEnvironment(environment);
        client.start(QCoreApplication::applicationDirPath() + u"/kq"_s, {u"--gw_host="_s + host.address()});
        while (client.state() != QProcess::NotRunning && host.count(u"game/kq_lumo/xml/AssetData.csv"_s) == 0)
            serve(10);
        serve(Rest);
        if (client.state() == QProcess::NotRunning)
            return state.SkipWithError("The client has ended, or did not start");
        const Usage usage(client.processId());
        state.SetIterationTime(usage.seconds);
        state.counters["MB of memory"] = usage.megabytes;
        client.kill();
        client.waitForFinished();
    }
}

BENCHMARK(startClient)
    ->Name("From program start to the start screen (under 1000 ms of processor time and 150 MB)/client")
    ->UseManualTime()
    ->Iterations(1);

} // namespace
