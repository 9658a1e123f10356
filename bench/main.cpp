#include <QApplication>

#include <benchmark/benchmark.h>

namespace {

// Prints figures that belong together below each other. A benchmark is named "what is measured (its limit)/who", and
// each "who" is printed in per cent of the first one of the same "what". Whether the limit is kept the reader sees.
class Comparison : public benchmark::BenchmarkReporter {
public:
    bool ReportContext(const Context&) override { return true; }

    void ReportRuns(const std::vector<Run>& runs) override
    {
        for (const Run& run : runs) {
            const QString name = QString::fromStdString(run.run_name.function_name);
            const QString what = name.section(u'/', 0, 0), who = name.section(u'/', 1);
            const bool hasOwnClock = run.run_name.time_type == "manual_time";
            const double seconds = hasOwnClock ? run.real_accumulated_time : run.cpu_accumulated_time;
            const double milliseconds = 1000 * seconds / double(run.iterations);
            if (what != _what) {
                std::printf("\n%s\n", qPrintable(what));
                _what = what;
                _first = milliseconds;
            }
            std::printf("    %-40s %10.4f ms %8.1f %%", qPrintable(who), milliseconds, 100 * milliseconds / _first);
            for (const auto& [unit, counter] : run.counters)
                std::printf(" %8.1f %s", counter.value, unit.c_str());
            std::printf("\n");
            std::fflush(stdout);
        }
    }

private:
    QString _what;
    double _first = 0;
};

} // namespace

int main(int argc, char** argv)
{
    if (qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    QApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    if (benchmark::ReportUnrecognizedArguments(argc, argv))
        return 1;
    Comparison comparison;
    benchmark::RunSpecifiedBenchmarks(&comparison);
    return 0;
}
