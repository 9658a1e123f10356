#pragma once

#include "core/datas/Data.h"

#include <QHash>

#include <memory>
#include <vector>

// What the macros of Data.h need to make a record's declared columns known at run time. Only the .cpp files of the
// records include this, not their headers. Data.h tells the kinds of columns, and what an interned record is: the one
// object that stands for its id.

// A column of a record class, whose value it reads and writes in any record of that class.
class Column {
public:
    Column(const Literal& name, const Literal& key, column::Kind kind, IfAbsent absent, bool isNested)
        : name(name),
          key(key),
          kind(kind),
          absent(absent),
          isNested(isNested)
    {}
    virtual ~Column();

    virtual Value read(const Data& record) const = 0;
    // Sets the column to a value. Returns false if the column can't take it: one for records takes only records.
    virtual bool write(Data& record, const Value& value) const = 0;
    // Sets the column from the value of a row. One for records gets new ones, made from the rows in that value.
    virtual void build(Data& record, const Value& value) const = 0;
    // Copies the column's value. With deep, the interned records to which it refers are copied too.
    virtual void copy(const Data& from, Data& to, bool deep) const = 0;

    // The member's name, and the key under which a row has its value.
    const Literal name;
    const Literal key;
    // The macro by which the column is declared, such as Merged for COLUMN.
    const column::Kind kind;
    // What becomes of a column for records when a row lacks its value.
    const IfAbsent absent;
    // Whether the column holds records, lists or objects, which copies of a record don't share.
    const bool isNested;
};

// A record class as a value: its type text, how to make and to copy one, and its columns, inherited ones first.
class RecordClass {
public:
    RecordClass(const QString& type, const RecordClass* base, Ref<Data> (*make)(), Ref<Data> (*copy)(const Data&));

    template <class T>
    void add(const column::Declaration<T>& column);

    const QString& type() const { return _type; }
    const RecordClass* base() const { return _base; }
    Ref<Data> make() const { return _make(); }
    // Returns a new record with the same values; nested ones are shared.
    Ref<Data> copy(const Data& record) const { return _copy(record); }
    const Column* column(const QString& name) const { return _byName.value(name); }
    // Returns the column of the key that stands at a place of a row. Rows of one answer share the texts of their keys,
    // so that only the first of them is looked up.
    const Column* column(const QString& key, std::size_t place) const;
    const std::vector<std::shared_ptr<const Column>>& columns() const { return _columns; }
    // Returns the columns that don't keep their values when a whole row lacks them: all kinds but Merged.
    const std::vector<const Column*>& notMerged() const { return _notMerged; }
    const std::vector<const Column*>& nested() const { return _nested; }
    // Returns a record with its initial values, never to be changed.
    const Data& blank() const;

private:
    void add(const std::shared_ptr<const Column>& column);

    QString _type;
    const RecordClass* _base;
    Ref<Data> (*_make)();
    Ref<Data> (*_copy)(const Data&);
    std::vector<std::shared_ptr<const Column>> _columns;
    std::vector<const Column*> _notMerged;
    std::vector<const Column*> _nested;
    QHash<QString, const Column*> _byName;
    // The latest key at each place of a row, with its column.
    mutable std::vector<std::pair<QString, const Column*>> _latestKeys;
    mutable Ref<Data> _blank;
};

using RecordClasses = std::vector<const RecordClass*>;

namespace column {

// Reads a number as 32 bits without a sign. Larger ones, as sums of money can be, don't wrap: they end at 2^53, up to
// which a double is exact.
inline qint64 unsignedOf(const Value& value)
{
    constexpr qint64 Most = 1LL << std::numeric_limits<double>::digits;
    const double number = value.toNumber();
    return number > std::numeric_limits<quint32>::max() ? qint64(std::min(number, double(Most))) : value.toUInt();
}

// Sets a field from a value; there is one such function for each type of field.
inline void assign(qint64& field, const Value& value) { field = unsignedOf(value); }
inline void assign(qint32& field, const Value& value) { field = value.toInt(); }
inline void assign(double& field, const Value& value) { field = value.toNumber(); }
inline void assign(bool& field, const Value& value) { field = value.toBool(); }
inline void assign(QString& field, const Value& value) { field = value.toText(); }
inline void assign(Value& field, const Value& value) { field = value; }

// Does for a member of type T what Column does for a column. Records and lists of records have their own ones below.
template <class T>
struct Field {
    static Value read(const T& field) { return field; }
    static bool write(T& field, const Value& value)
    {
        assign(field, value);
        return true;
    }
    static void build(T& field, const Value& value, IfAbsent) { assign(field, value); }
    static T copy(const T& field, bool deep)
    {
        if constexpr (std::is_same_v<T, Value>)
            return deep ? field.deepCopy() : field;
        else
            return field;
    }
};

template <class Record>
struct Field<Ref<Record>> {
    static Value read(const Ref<Record>& field) { return field; }
    static bool write(Ref<Record>& field, const Value& value)
    {
        Record* record = value.toObject<Record>();
        if (!record && !value.isNone())
            return false;
        field = record;
        return true;
    }
    static void build(Ref<Record>& field, const Value& value, IfAbsent absent)
    {
        // Only records are ever built from rows, but this function must compile for all other objects too.
        if constexpr (std::derived_from<Record, Data> && !std::is_abstract_v<Record>)
            field = value.isNone() && absent == IfAbsent::Clear ? nullptr : newRecord<Record>(value);
    }
    static Ref<Record> copy(const Ref<Record>& field, bool deep)
    {
        if (!field)
            return nullptr;
        if constexpr (!std::derived_from<Record, Data>)
            return field->clone();
        // A record that is not interned belongs to the one around it, so each copy of that gets its own.
        else if (deep || !field->isInterned())
            return static_cast<Record*>((deep ? field->clone() : field->copyForListener()).get());
        else
            return field;
    }
};

template <class Record>
struct Field<QList<Ref<Record>>> {
    using Records = QList<Ref<Record>>;

    static Value read(const Records& field)
    {
        Value list = Value::list();
        for (const Ref<Record>& record : field)
            list.append(record);
        return list;
    }
    static bool write(Records& field, const Value& value)
    {
        if (!value.isList() && !value.isNone())
            return false;
        Records records;
        for (const Value& item : value.values()) {
            records.append(item.toObject<Record>());
            if (!records.last())
                return false;
        }
        field = records;
        return true;
    }
    static void build(Records& field, const Value& value, IfAbsent)
    {
        if constexpr (!std::is_abstract_v<Record>)
            field = newRecords<Record>(value);
    }
    static Records copy(const Records& field, bool deep)
    {
        Records records = field;
        for (Ref<Record>& record : records)
            record = Field<Ref<Record>>::copy(record, deep);
        return records;
    }
};

// Reads and writes the columns of one type. There is one such class for each type, and not for each column, which keeps
// the program small.
template <class T>
class TypedColumn : public Column {
public:
    explicit TypedColumn(const Declaration<T>& declared)
        : Column(declared.name, declared.key, declared.kind, declared.absent,
                 !std::is_arithmetic_v<T> && !std::is_same_v<T, QString>),
          _member(declared.member)
    {}

    Value read(const Data& record) const override { return Field<T>::read(record.*_member); }
    bool write(Data& record, const Value& value) const override { return Field<T>::write(record.*_member, value); }
    void build(Data& record, const Value& value) const override { Field<T>::build(record.*_member, value, absent); }
    void copy(const Data& from, Data& to, bool deep) const override
    {
        to.*_member = Field<T>::copy(from.*_member, deep);
    }

private:
    T Data::*_member;
};

// Adds the record's columns by their numbers, as the macros of Data.h have counted them, until there is none.
template <class Record, int Number = 1>
void addAll(RecordClass& table)
{
    if constexpr (requires { Record::declared(static_cast<At<Record, Number>*>(nullptr)); }) {
        table.add(Record::declared(static_cast<At<Record, Number>*>(nullptr)));
        addAll<Record, Number + 1>(table);
    }
}

template <class Record>
RecordClass table()
{
    const RecordClass* base = nullptr;
    if constexpr (!std::is_same_v<typename Record::Base, Data>)
        base = &Record::Base::record();
    RecordClass table(
        Record::DATA_ID, base, [] { return Ref<Data>(make<Record>()); },
        [](const Data& record) { return Ref<Data>(make<Record>(static_cast<const Record&>(record))); });
    addAll<Record>(table);
    return table;
}

} // namespace column

template <class T>
void RecordClass::add(const column::Declaration<T>& column)
{
    add(std::make_shared<column::TypedColumn<T>>(column));
}

// RECORDS_EACH(macro, …) applies a macro to each of the other arguments. A macro can't call itself, so that one scan of
// the text unfolds one argument only; RECORDS_SCAN scans it often enough for every list.
#define RECORDS_CALL ()
#define RECORDS_SCAN(...) RECORDS_SCAN1(RECORDS_SCAN1(RECORDS_SCAN1(RECORDS_SCAN1(__VA_ARGS__))))
#define RECORDS_SCAN1(...) RECORDS_SCAN2(RECORDS_SCAN2(RECORDS_SCAN2(RECORDS_SCAN2(__VA_ARGS__))))
#define RECORDS_SCAN2(...) RECORDS_SCAN3(RECORDS_SCAN3(RECORDS_SCAN3(RECORDS_SCAN3(__VA_ARGS__))))
#define RECORDS_SCAN3(...) __VA_ARGS__
#define RECORDS_EACH(macro, first, ...) macro(first) __VA_OPT__(RECORDS_NEXT RECORDS_CALL(macro, __VA_ARGS__))
#define RECORDS_NEXT() RECORDS_EACH

// Defines what the macro RECORD of Data.h has declared in that class.
#define RECORD_TABLE(Record)                                      \
    const RecordClass& Record::record()                           \
    {                                                             \
        static const RecordClass table = column::table<Record>(); \
        return table;                                             \
    }                                                             \
    const RecordClass& Record::recordClass() const { return record(); }
#define RECORD_LISTED(Record) &Record::record(),

// RECORDS(list, …) defines these record classes, and a function list() that returns them all, by which rows find their
// classes. PRIVATE_RECORDS(…) is for bases, and for records that only other records build.
#define PRIVATE_RECORDS(...) RECORDS_SCAN(RECORDS_EACH(RECORD_TABLE, __VA_ARGS__))
#define RECORDS(list, ...)       \
    PRIVATE_RECORDS(__VA_ARGS__) \
    RecordClasses list() { return {RECORDS_SCAN(RECORDS_EACH(RECORD_LISTED, __VA_ARGS__))}; }
