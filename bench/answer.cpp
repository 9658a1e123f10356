// A squad as the gateway answers it: what its records and the copies for listeners cost beside the reading.
#include "core/datas/RecordClass.h"
#include "core/remoteservice/DataParser.h"
#include "core/remoteservice/ProcessResponse.h"
#include "datas/DataPlayer.h"
#include "runtime/value/Amf3.h"

#include <benchmark/benchmark.h>

namespace {

constexpr int Players = 40;

QByteArray squad()
{
    Value rows = Value::list();
    for (int i = 1; i <= Players; ++i) {
        Value row = Value::record({{u"player_id"_s, i}});
        for (const auto& column : Data_player::record().columns()) {
            const Value initial = column->read(Data_player::record().blank());
            if (initial.isText() || initial.isNone())
                row.set(column->key, u"%1 of player %2"_s.arg(column->name.text()).arg(i));
            else
                row.set(column->key, i * 37 % 100);
        }
        rows.append(row);
    }
    return writeAmf3(rows);
}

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
    const QByteArray bytes = squad();
    for (auto _ : state)
        benchmark::DoNotOptimize(readAmf3(bytes));
}

void deliverSquad(benchmark::State& state)
{
    const QByteArray bytes = squad();
    const auto response = make<Response>();
    const Ref<Listener> listeners[] = {make<Listener>(), make<Listener>(), make<Listener>()};
    for (const Ref<Listener>& listener : listeners)
        response->addResponseListener({listener.get(), &Listener::onPlayers});
    for (auto _ : state)
        response->onResult(*readAmf3(bytes));
}

void parseSquad(benchmark::State& state)
{
    const QByteArray bytes = squad();
    for (auto _ : state)
        benchmark::DoNotOptimize(DataParser::parseDataObject(Data_player::DATA_ID, *readAmf3(bytes)));
}

BENCHMARK(readSquad)->Name("An answer of 40 players (at most 200 %)/read");
BENCHMARK(parseSquad)->Name("An answer of 40 players (at most 200 %)/read and made into records");
BENCHMARK(deliverSquad)->Name("An answer of 40 players (at most 200 %)/… and told to three listeners");

} // namespace
