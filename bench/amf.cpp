// A long answer of the gateway, read as AMF 3, beside the same rows read as JSON.
#include "runtime/value/Amf3.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

#include <benchmark/benchmark.h>

namespace {

constexpr int Rows = 1000;
constexpr int Columns = 40;

// Ids, amounts, time stamps, names, kinds that repeat, and what is not set: as players of a squad come.
Value cell(int row, int column)
{
    switch (column % 8) {
    case 0:
        return row * 131 + column;
    case 1:
        return 1'700'000'000.0 + row * 86'400.0;
    case 2:
        return u"Player %1 of club %2"_s.arg(row).arg(column);
    case 3:
        return row % 100;
    case 4:
        return nullptr;
    case 5:
        return row * 0.37;
    case 6:
        return u"position_%1"_s.arg(row % 11);
    default:
        return u"%1"_s.arg(row * column);
    }
}

Value answer()
{
    Value rows = Value::list();
    for (int i = 0; i < Rows; ++i) {
        Value row = Value::record();
        for (int j = 0; j < Columns; ++j)
            row.set(u"v_column_%1"_s.arg(j), cell(i, j));
        rows.append(row);
    }
    return rows;
}

QJsonValue toJson(const Value& value)
{
    if (value.isList()) {
        QJsonArray array;
        for (const Value& item : value.items())
            array.append(toJson(item));
        return array;
    }
    if (value.isRecord()) {
        QJsonObject object;
        for (const auto& [name, member] : value.members())
            object.insert(name, toJson(member));
        return object;
    }
    if (value.isNumber())
        return value.toNumber();
    return value.isNone() ? QJsonValue() : QJsonValue(value.toText());
}

void readAnswerAsAmf3(benchmark::State& state)
{
    const QByteArray bytes = writeAmf3(answer());
    for (auto _ : state)
        benchmark::DoNotOptimize(readAmf3(bytes));
}

void readAnswerAsJson(benchmark::State& state)
{
    const QByteArray bytes = QJsonDocument(toJson(answer()).toArray()).toJson(QJsonDocument::Compact);
    for (auto _ : state)
        benchmark::DoNotOptimize(QJsonDocument::fromJson(bytes));
}

// main.cpp tells how to read these names.
BENCHMARK(readAnswerAsJson)->Name("1,000 rows of 40 columns read (at most 50 %)/QJsonDocument");
BENCHMARK(readAnswerAsAmf3)->Name("1,000 rows of 40 columns read (at most 50 %)/AMF 3");

} // namespace
