/*
 * Checks how a Value converts to flags, numbers and texts, how copies share a record, and what
 * counts as equal. Where the order of members matters, it is read from dump(). The last test puts
 * an object, a callback and a class into a list and takes them out again with their types.
 */
#include "runtime/value/Value.h"

#include <gtest/gtest.h>

#include <limits>

namespace {
constexpr double NaN = std::numeric_limits<double>::quiet_NaN();
}

// The conversions to numbers and flags are those of ECMAScript.
TEST(Value, ConvertsLoosely)
{
    struct Case {
        Value value;
        bool flag;
        qint32 whole;
        double number;
        QString text;
    };
    // Whole numbers lose their fraction towards zero, so -1.7 gives -1, and wrap at 32 bits:
    // 4294967295 less 4294967296 gives -1. A text is true as soon as it has one character, even
    // "0", whose number is 0.
    const Case cases[] = {
        {Value(), false, 0, NaN, QString()},
        {nullptr, false, 0, 0, QString()},
        {true, true, 1, 1, u"true"_s},
        {0, false, 0, 0, u"0"_s},
        {-1.7, true, -1, -1.7, u"-1.7"_s},
        {4294967295.0, true, -1, 4294967295.0, u"4294967295"_s},
        {1e6, true, 1000000, 1e6, u"1000000"_s},
        {1e21, true, wrapInt(1e21), 1e21, u"1e+21"_s},
        {NaN, false, 0, NaN, u"NaN"_s},
        {u"", false, 0, 0, u""_s},
        {u"0", true, 0, 0, u"0"_s},
        {u" 12.5 ", true, 12, 12.5, u" 12.5 "_s},
        {u"12a", true, 0, NaN, u"12a"_s},
        {u"0x10", true, 16, 16, u"0x10"_s},
        {u"12E4567", true, 0, std::numeric_limits<double>::infinity(), u"12E4567"_s},
        {u"-.5e1", true, -5, -5, u"-.5e1"_s},
        {u"1e", true, 0, NaN, u"1e"_s},
        // The minus of printed texts doesn't count.
        {u"\u22125", true, 0, NaN, u"\u22125"_s},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.value.dump().toStdString());
        EXPECT_EQ(c.value.toBool(), c.flag);
        EXPECT_EQ(c.value.toInt(), c.whole);
        // NaN equals nothing, not even itself, so two of them need a check of their own.
        EXPECT_TRUE(c.value.toNumber() == c.number || (std::isnan(c.number) && std::isnan(c.value.toNumber())));
        EXPECT_EQ(c.value.toText(), c.text);
        // Qt takes a null text and an empty one as equal, so only this tells the text of undefined
        // or null from that of "".
        EXPECT_EQ(c.value.toText().isNull(), c.text.isNull());
    }
    EXPECT_EQ(Value(-1).toUInt(), 4294967295u);
}

TEST(Value, RecordsKeepTheirOrderAndAreShared)
{
    Value row = Value::record({{u"b"_s, 1}, {u"a"_s, nullptr}});
    // Both values refer to one record, so the member that is set through the copy shows up in the
    // row.
    Value same = row;
    same.set(u"c"_s, u"x");
    EXPECT_EQ(row.dump(), u"{b: 1, a: null, c: \"x\"}");
    EXPECT_TRUE(row.has(u"a"_s));
    EXPECT_TRUE(row[u"missing"_s].isUndefined());

    Value copy = row.deepCopy();
    copy.set(u"b"_s, 2);
    EXPECT_EQ(row[u"b"_s].toInt(), 1);

    // Past the size where members get an index.
    for (int i = 0; i < 40; ++i)
        row.set(QString::number(i * 7), i);
    // 63 is 9 * 7.
    EXPECT_EQ(row[u"63"_s].toInt(), 9);
    // This member lies before 63, which must still be found once those behind the gap have moved
    // up.
    EXPECT_TRUE(row.remove(u"0"_s));
    EXPECT_EQ(row[u"63"_s].toInt(), 9);
    EXPECT_FALSE(row.has(u"0"_s));
}

TEST(Value, AListMayArriveAsARecordOfNumbers)
{
    // The keys are ordered as numbers: as texts, "10" would come before "2".
    const Value record = Value::record({{u"10"_s, u"ten"}, {u"2"_s, u"two"}, {u"0"_s, u"zero"}});
    EXPECT_EQ(Value::list(record.values()).dump(), u"[\"zero\", \"two\", \"ten\"]");
    EXPECT_EQ(Value::list({1, 2}).values().size(), 2);
    EXPECT_EQ(Value::list({1, 2})[u"1"_s].toInt(), 2);
}

TEST(Value, ComparesLooselyOrDeeply)
{
    const Value list = Value::list({1, u"a"});
    EXPECT_TRUE(looselyEqual(u"1", 1));
    EXPECT_TRUE(looselyEqual(u"0", false));
    EXPECT_TRUE(looselyEqual(nullptr, Value()));
    // Null equals undefined but not 0, though it converts to 0.
    EXPECT_FALSE(looselyEqual(nullptr, 0));
    EXPECT_FALSE(looselyEqual(u"", nullptr));
    EXPECT_TRUE(looselyEqual(list, list));
    // Loosely, lists are equal only if they are the same list, whatever they hold.
    EXPECT_FALSE(looselyEqual(list, list.deepCopy()));
    EXPECT_TRUE(deeplyEqual(list, list.deepCopy()));
    EXPECT_FALSE(deeplyEqual(u"1", 1));
}

TEST(Value, CarriesObjectsClassesAndCallbacks)
{
    struct Thing : Object {
        int count = 0;
        void up() { ++count; }
    };
    const auto thing = make<Thing>();
    const Callback<> up(thing.get(), &Thing::up);
    const Value row = Value::list({thing, up, ClassId(typeid(Thing))});
    EXPECT_EQ(row.at(0).toObject<Thing>(), thing.get());
    row.at(1).toCallback<Callback<>>()();
    EXPECT_EQ(thing->count, 1);
    // A callback that takes other arguments comes out empty instead of being called wrongly.
    EXPECT_FALSE(row.at(1).toCallback<Callback<int>>());
    EXPECT_TRUE(deeplyEqual(row.at(1), Value(up)));
    EXPECT_EQ(row.at(2).toClass(), ClassId(typeid(Thing)));
}
