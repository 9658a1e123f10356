#include "core/datas/DataImporter.h"

#include <gtest/gtest.h>

#include <QSet>

namespace {

// Columns whose value a record computes from others.
const QSet<QString> computed = {};

bool isBuilt(const Column& column) { return column.kind == column::Kind::Built || column.kind == column::Kind::OfRow; }

} // namespace

// Feeds every registered type a row with a value of its own for each column, and reads all of them back.
TEST(Records, EveryTypeReadsItsRow)
{
    for (const RecordClass* record : registeredRecords()) {
        SCOPED_TRACE(record->type().toStdString());
        const Ref<Data> data = record->make();
        EXPECT_EQ(data->sType(), record->type());
        EXPECT_FALSE(record->type().isEmpty());

        Value row = Value::record();
        int number = 1;
        for (const auto& column : record->columns()) {
            const bool isFlag = column->read(*data).type() == Value::Type::Boolean;
            if (column->kind == column::Kind::Built)
                row.set(column->key, Value::record({{u"0"_s, Value::record()}}));
            else if (!row.has(column->key) && column->kind != column::Kind::OfRow)
                row.set(column->key, isFlag ? 1 : ++number);
        }
        data->setData(row);

        for (const auto& column : record->columns()) {
            SCOPED_TRACE(column->name.text().toStdString());
            const Value value = data->get(column->name);
            const bool takesNumbers = column->write(*record->make(), 1);
            if (isBuilt(*column)) {
                EXPECT_TRUE(value.isList() ? value.size() == 1 : !value.isNone());
            } else if (takesNumbers && !computed.contains(record->type() + u'.' + column->name)) {
                EXPECT_TRUE(looselyEqual(value, row[column->key])) << value.dump().toStdString();
            }
        }
    }
}
