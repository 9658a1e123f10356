#include "core/datas/DataImporter.h"

#include <gtest/gtest.h>

namespace {

// Columns that a record computes from others, or leaves out.
const char* const computed = R"(
)";

// A row with a value of its own for each column.
Value rowFor(const RecordClass& record)
{
    Value row = Value::record();
    int number = 1;
    for (const auto& column : record.columns()) {
        const bool isFlag = column->read(*record.make()).type() == Value::Type::Boolean;
        if (column->kind == column::Kind::Built)
            row.set(column->key, Value::record({{u"0"_s, Value::record()}}));
        else if (!row.has(column->key) && column->kind != column::Kind::OfRow)
            row.set(column->key, isFlag ? 1 : ++number);
    }
    return row;
}

bool readsBack(const Column& column, const Data& data, const Value& row)
{
    const Value value = data.get(column.name);
    if (column.kind == column::Kind::Built || column.kind == column::Kind::OfRow)
        return value.isList() ? value.size() == 1 : !value.isNone();
    const bool takesNumbers = column.write(*data.recordClass().make(), 1);
    return !takesNumbers || looselyEqual(value, row[column.key]);
}

} // namespace

TEST(Records, EveryTypeReadsItsRow)
{
    QString others = u"\n"_s;
    for (const RecordClass* record : registeredRecords()) {
        EXPECT_FALSE(record->type().isEmpty());
        const Value row = rowFor(*record);
        const Ref<Data> data = record->make();
        data->setData(row);
        for (const auto& column : record->columns())
            if (!readsBack(*column, *data, row))
                others += record->type() + u'.' + column->name + u'\n';
    }
    EXPECT_EQ(others.toStdString(), computed);
}
