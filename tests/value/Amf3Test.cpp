#include "runtime/value/Amf3.h"

#include <gtest/gtest.h>

namespace {

QByteArray hex(const char* text) { return QByteArray::fromHex(text); }

QString readHex(const char* text)
{
    const std::optional<Value> value = readAmf3(hex(text));
    return value ? value->dump() : u"bad"_s;
}

} // namespace

TEST(Amf3, ReadsBackWhatItWrote)
{
    Value mixed = Value::list({1, u"two"});
    mixed.set(u"named"_s, 3);
    const Value shared = Value::record({{u"id"_s, 7}});
    const Value value = Value::record({
        {u"none"_s, nullptr},
        {u"missing"_s, Value()},
        {u"flags"_s, Value::list({true, false})},
        // The last number of each length in bytes, and the next one. Beyond 28 bits they travel like broken numbers.
        {u"whole"_s,
         Value::list({0, 127, 128, 16383, 16384, 2097151, 2097152, 268435455, 268435456, -1, -268435456, -268435457})},
        {u"numbers"_s, Value::list({0.5, -1e300, 4294967295.0})},
        {u"texts"_s, Value::list({u"", u"Zoë ⚽", u"Zoë ⚽", u"id"})},
        {u"date"_s, Value::date(1.7e12)},
        {u"bytes"_s, QByteArray("a\0b", 3)},
        {u"mixed"_s, mixed},
        {u"shared"_s, Value::list({shared, shared, mixed})},
    });
    const std::optional<Value> copy = readAmf3(writeAmf3(value));
    ASSERT_TRUE(copy);
    EXPECT_TRUE(deeplyEqual(*copy, value)) << copy->dump().toStdString();
    EXPECT_EQ(copy->keys(), value.keys());
    const Value pair = (*copy)[u"shared"_s];
    EXPECT_TRUE(looselyEqual(pair.at(0), pair.at(1)));
}

TEST(Amf3, RowsThatShareTheirNamesChangeAlone)
{
    // Rows with the same columns share the list of their names. A change of one row must not reach the others.
    const auto row = [](int id) { return Value::record({{u"id"_s, id}, {u"name"_s, u"Ann"}}); };
    Value longer = row(3);
    longer.set(u"age"_s, 20);
    const Value rows =
        *readAmf3(writeAmf3(Value::list({row(1), row(2), longer, Value::record({{u"id"_s, 4}}), row(5)})));
    Value first = rows.at(0);
    first.remove(u"id"_s);
    first.set(u"goals"_s, 9);
    EXPECT_EQ(rows.dump(),
              u"[{name: \"Ann\", goals: 9}, {id: 2, name: \"Ann\"}, {id: 3, name: \"Ann\", age: 20}, {id: 4}, "
              u"{id: 5, name: \"Ann\"}]");
}

TEST(Amf3, WritesReferencesAndShortNumbers)
{
    // The list has three members: the record with its 5, which takes one byte, then a reference to the record, and one
    // to the text "a", which was written as the name.
    const Value row = Value::record({{u"a"_s, 5.0}});
    EXPECT_EQ(writeAmf3(Value::list({row, row, u"a"})).toHex(), "0907010a0b0103610405010a020600");
}

// A year away brings many rows that refer to the same matches.
TEST(Amf3, ReadsRowsHoweverOftenTheyReferToEachOther)
{
    Value match = Value::record(), news = Value::list();
    for (int i = 0; i < 100; ++i)
        match.set(u"column%1"_s.arg(i), i);
    for (int i = 0; i < 12'000; ++i)
        news.append(Value::record({{u"id"_s, i}, {u"match"_s, match}}));
    const std::optional<Value> copy = readAmf3(writeAmf3(news));
    ASSERT_TRUE(copy);
    EXPECT_EQ(copy->at(11'999)[u"match"_s][u"column99"_s].toInt(), 99);
}

TEST(Amf3, ReadsWhatOtherWritersSend)
{
    struct Case {
        const char* bytes;
        QString value;
    };
    const Case cases[] = {
        // A typed object with one fixed and one free member, then another one of its class.
        {"0905010a1b07526f77036104010362040201 0a01040301", u"[{a: 1, b: 2}, {a: 3}]"_s},
        // An external wrapper around a list.
        {"0a0703580903010401", u"[1]"_s},
        // A text of XML.
        {"0b073c612f", u"\"<a/\""_s},
        // Vectors of whole numbers with and without a sign, of broken numbers, and of any values.
        {"0d0500 ffffffff 00000002", u"[-1, 2]"_s},
        {"0e0300 ffffffff", u"[4294967295]"_s},
        {"0f0300 3fe0000000000000", u"[0.5]"_s},
        {"10050001 0401 06036b", u"[1, \"k\"]"_s},
        // A dictionary, whose keys need not be texts.
        {"110300 0407 06036b", u"{7: \"k\"}"_s},
    };
    for (const Case& c : cases)
        EXPECT_EQ(readHex(c.bytes), c.value) << c.bytes;
}

TEST(Amf3, RefusesWhatMakesNoSense)
{
    const char* cases[] = {
        // These end too early.
        "",
        "04",
        "05 0000",
        "0609 61",
        // These refer to a text, an object and a class that were never read.
        "0600",
        "0a00",
        "0a01",
        // A list, bytes and a vector that claim to be longer than all that follows.
        "09ffffffff01",
        "0cffffffff",
        "0dffffffff00",
        // An unknown type.
        "12",
        // A list that holds itself.
        "090301 0900",
    };
    for (const char* bytes : cases)
        EXPECT_EQ(readHex(bytes), u"bad") << bytes;

    // At most 64 lists lie within each other. The first bytes are a list with one member, the last ones an empty list.
    EXPECT_TRUE(readAmf3(hex("090301").repeated(63) + hex("090101")));
    EXPECT_FALSE(readAmf3(hex("090301").repeated(64) + hex("090101")));

    // Each list holds the one before it, once or twice. If twice, each one doubles the way through all that it holds,
    // and nobody would ever come to its end.
    for (const int width : {1, 2}) {
        // The outer list has 63 members, the first of which is empty. Behind the type, an even number refers to a list
        // that was read before: to number i as i * 2.
        QByteArray bytes = hex("097f01 090101");
        for (char i = 1; i < 63; ++i) {
            bytes += hex(width == 1 ? "090301" : "090501");
            for (int j = 0; j < width; ++j)
                bytes += QByteArray("\x09", 1) + char(i * 2);
        }
        EXPECT_EQ(readAmf3(bytes).has_value(), width == 1);
    }
}
