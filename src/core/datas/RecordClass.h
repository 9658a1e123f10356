#pragma once

#include "core/datas/Data.h"

#include <QHash>

#include <memory>
#include <vector>

// What the .cpp files of the records need: it turns the declared columns into a table. Headers do without.

class Column {
public:
    Column(const Literal& name, const Literal& key, column::Kind kind, Else absent)
        : name(name),
          key(key),
          kind(kind),
          absent(absent)
    {}
    virtual ~Column();

    virtual Value read(const Data& record) const = 0;
    virtual bool write(Data& record, const Value& value) const = 0;
    virtual void build(Data& record, const Value& value) const = 0;
    // Deep also copies the interned records that the column refers to.
    virtual void copy(const Data& from, Data& to, bool deep) const = 0;

    const Literal name;
    const Literal key;
    const column::Kind kind;
    const Else absent;
};

// A record class as a value: its type text, how to make one, and its columns, inherited ones first.
class RecordClass {
public:
    using Copy = void (*)(const Data& from, Data& to, bool deep);

    RecordClass(const QString& type, const RecordClass* base, Ref<Data> (*make)(), Copy copy);

    template <class T>
    void add(const column::Declaration<T>& column);

    const QString& type() const { return _type; }
    const RecordClass* base() const { return _base; }
    Ref<Data> make() const { return _make(); }
    const Column* column(const QString& name) const { return _byName.value(name); }
    const std::vector<std::shared_ptr<const Column>>& columns() const { return _columns; }
    // Those that do not just take over what a row says under their name.
    const QList<const Column*>& builtColumns() const { return _builtColumns; }
    // For each key of a row its column, or none. Rows of one answer share their keys, which are looked up once.
    QList<const Column*> columnsOf(const QList<QString>& keys) const;
    // Where a row says its id and its database; the first that does so counts.
    const QStringList& idKeys() const { return _idKeys; }
    const QStringList& dbKeys() const { return _dbKeys; }
    // All columns at once. Deep also copies the interned records that they refer to.
    void copy(const Data& from, Data& to, bool deep) const { _copy(from, to, deep); }
    // A record with its initial values, never to be changed.
    const Data& blank() const;

private:
    void add(const std::shared_ptr<const Column>& column);

    QString _type;
    const RecordClass* _base;
    Ref<Data> (*_make)();
    Copy _copy;
    std::vector<std::shared_ptr<const Column>> _columns;
    QList<const Column*> _builtColumns;
    QHash<QString, const Column*> _byName;
    QStringList _idKeys;
    QStringList _dbKeys;
    mutable QList<QString> _latestKeys;
    mutable QList<const Column*> _latestColumns;
    mutable Ref<Data> _blank;
};

using RecordClasses = std::vector<const RecordClass*>;

namespace column {

// How values become fields of each type, and fields values.
inline void assign(qint64& field, const Value& value) { field = value.toUInt(); }
inline void assign(qint32& field, const Value& value) { field = value.toInt(); }
inline void assign(double& field, const Value& value) { field = value.toNumber(); }
inline void assign(bool& field, const Value& value) { field = value.toBool(); }
inline void assign(QString& field, const Value& value) { field = value.toText(); }
inline void assign(Value& field, const Value& value) { field = value; }

template <class T>
struct Field {
    static Value read(const T& field) { return field; }
    static bool write(T& field, const Value& value)
    {
        assign(field, value);
        return true;
    }
    static void build(T& field, const Value& value, Else) { assign(field, value); }
    static T copy(const T& field, bool)
    {
        if constexpr (std::is_same_v<T, Value>)
            return field.deepCopy();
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
    static void build(Ref<Record>& field, const Value& value, Else absent)
    {
        if constexpr (std::derived_from<Record, Data> && !std::is_abstract_v<Record>)
            field = value.isNone() && absent == Else::Clear ? nullptr : newRecord<Record>(value);
    }
    static Ref<Record> copy(const Ref<Record>& field, bool deep)
    {
        if (!field)
            return nullptr;
        if constexpr (!std::derived_from<Record, Data>)
            return field->clone();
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
    static void build(Records& field, const Value& value, Else)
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

// One class for each type of field, not for each column.
template <class T>
class TypedColumn : public Column {
public:
    explicit TypedColumn(const Declaration<T>& declared)
        : Column(declared.name, declared.key, declared.kind, declared.absent),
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

template <class Record, int Number>
constexpr auto columnAt()
{
    return Record::declared(static_cast<At<Record, Number>*>(nullptr));
}

template <class Record, int Number = 0>
consteval int numColumns()
{
    if constexpr (requires { Record::declared(static_cast<At<Record, Number + 1>*>(nullptr)); })
        return numColumns<Record, Number + 1>();
    else
        return Number;
}

// Calls with the number of each column that the class itself declares.
template <class Record, class F>
void forEachColumn(F&& function)
{
    [&]<int... I>(std::integer_sequence<int, I...>) { (function(std::integral_constant<int, I + 1>()), ...); }
    (std::make_integer_sequence<int, numColumns<Record>()>());
}

template <class Record>
void copyAll(const Data& from, Data& to, bool deep)
{
    if constexpr (!std::is_same_v<typename Record::Base, Data>)
        copyAll<typename Record::Base>(from, to, deep);
    forEachColumn<Record>([&](auto number) {
        constexpr auto member = columnAt<Record, number>().member;
        using Type = std::remove_cvref_t<decltype(to.*member)>;
        to.*member = Field<Type>::copy(from.*member, deep);
    });
}

template <class Record>
RecordClass table()
{
    const RecordClass* base = nullptr;
    if constexpr (!std::is_same_v<typename Record::Base, Data>)
        base = &Record::Base::record();
    RecordClass table(
        Record::DATA_ID, base, [] { return Ref<Data>(make<Record>()); }, &copyAll<Record>);
    forEachColumn<Record>([&](auto number) { table.add(columnAt<Record, number>()); });
    return table;
}

} // namespace column

template <class T>
void RecordClass::add(const column::Declaration<T>& column)
{
    add(std::make_shared<column::TypedColumn<T>>(column));
}

// A macro for each argument: every scan of RECORDS_SCAN lets one more call of the list unfold.
#define RECORDS_CALL ()
#define RECORDS_SCAN(...) RECORDS_SCAN1(RECORDS_SCAN1(RECORDS_SCAN1(RECORDS_SCAN1(__VA_ARGS__))))
#define RECORDS_SCAN1(...) RECORDS_SCAN2(RECORDS_SCAN2(RECORDS_SCAN2(RECORDS_SCAN2(__VA_ARGS__))))
#define RECORDS_SCAN2(...) RECORDS_SCAN3(RECORDS_SCAN3(RECORDS_SCAN3(RECORDS_SCAN3(__VA_ARGS__))))
#define RECORDS_SCAN3(...) __VA_ARGS__
#define RECORDS_EACH(macro, first, ...) macro(first) __VA_OPT__(RECORDS_NEXT RECORDS_CALL(macro, __VA_ARGS__))
#define RECORDS_NEXT() RECORDS_EACH

#define RECORD_TABLE(Record)                                      \
    const RecordClass& Record::record()                           \
    {                                                             \
        static const RecordClass table = column::table<Record>(); \
        return table;                                             \
    }                                                             \
    const RecordClass& Record::recordClass() const { return record(); }
#define RECORD_LISTED(Record) &Record::record(),

#define PRIVATE_RECORDS(...) RECORDS_SCAN(RECORDS_EACH(RECORD_TABLE, __VA_ARGS__))
#define RECORDS(list, ...)       \
    PRIVATE_RECORDS(__VA_ARGS__) \
    RecordClasses list() { return {RECORDS_SCAN(RECORDS_EACH(RECORD_LISTED, __VA_ARGS__))}; }
