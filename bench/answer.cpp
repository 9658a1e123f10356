// A squad as the gateway answers it: what its records and the copies for listeners cost beside the reading.
#include "core/remoteservice/DataParser.h"
#include "core/remoteservice/ProcessResponse.h"
#include "game/records/DataPlayer.h"
#include "gamehost/Rows.h"
#include "runtime/value/Amf3.h"

#include <QCoreApplication>

#include <benchmark/benchmark.h>

namespace {

// Rows as the game's server sends them.
QByteArray squad()
{
    // The rows lie beside the executable and not in the working directory, so the benchmark may be
    // started from anywhere.
    const QString folder = QCoreApplication::applicationDirPath() + u"/gamehost.files/rows"_s;
    // Only the first 40 rows are kept, which is the count that the benchmark names promise.
    return writeAmf3(Value::list(Rows(folder, u"http://host/"_s, 1'700'000'000).table(u"player"_s).first(40)));
}

// Takes the way of an answer: onResult() parses it into records and respond() passes these on to
// the listeners.
struct Response : ProcessResponse {
    void onResult(const Value& answer) override
    {
        const Ref<DataVect> records = make<DataVect>();
        records->vectData() = DataParser::parseDataObject(Data_player::DATA_ID, answer);
        respond(true, records);
    }
};

struct Listener : Object {
    void onPlayers(const Ref<DataVect>& records) { benchmark::DoNotOptimize(records->length()); }
};

void readSquad(benchmark::State& state)
{
    // The bytes are made before the loop, so reading the rows and writing them as AMF 3 is not
    // timed.
    const QByteArray bytes = squad();
    for (auto _ : state)
        benchmark::DoNotOptimize(readAmf3(bytes));
}

void parseSquad(benchmark::State& state)
{
    const QByteArray bytes = squad();
    // The bytes are read anew in each round, so this figure contains that of readSquad and the
    // difference is the cost of the records.
    for (auto _ : state)
        benchmark::DoNotOptimize(DataParser::parseDataObject(Data_player::DATA_ID, *readAmf3(bytes)));
}

void deliverSquad(benchmark::State& state)
{
    const QByteArray bytes = squad();
    const auto response = make<Response>();
    // Registration gets a bare pointer from get(), so this array holds the listeners for as long
    // as answers are delivered.
    const Ref<Listener> listeners[] = {make<Listener>(), make<Listener>(), make<Listener>()};
    for (const Ref<Listener>& listener : listeners)
        response->addResponseListener({listener.get(), &Listener::onPlayers});
    for (auto _ : state)
        response->onResult(*readAmf3(bytes));
}

// main.cpp tells how to read these names.
BENCHMARK(readSquad)->Name("An answer of 40 players (at most 200 %)/parsed");
BENCHMARK(parseSquad)->Name("An answer of 40 players (at most 200 %)/and made into records");
BENCHMARK(deliverSquad)->Name("An answer of 40 players (at most 200 %)/and copied for three listeners");

} // namespace
