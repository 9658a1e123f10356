#pragma once

#include "runtime/base/Error.h"
#include "runtime/value/Value.h"

#include <limits>
#include <type_traits>

// A record of the server is declared as a class for its table, with one line for each column:
//
//     class Data_bank : public Data {
//         RECORD(Data_bank, Data, "bank")
//         COLUMN(qint64, bank_id)
//         COLUMN(QString, type)
//     };
//
// Reading a row, copying, sorting and lookup by name follow from these lines. An area's .cpp includes RecordClass.h and
// ends with the list of its records:
//
//     RECORDS(financeRecords, Data_bank, Data_income)
//     PRIVATE_RECORDS(Data_tombola_prize)             // bases, and records that only other records build
//
// Records.cpp must name financeRecords too, for there the DataImporter looks up which class a row becomes. What the
// client adds to a record itself is a column too, if it shall be found by name.
//
// The types of columns:
//
//     qint64       the server's unsigned 32 bits. They hold 0 to 4294967295, and the difference of two is signed.
//     qint32, bool
//     double       a number with decimals, which starts as not-a-number. Started at 0, it also holds whole numbers that
//                  have a sign and are too large for a qint32, such as the club's money, or an id that is -1 for none
//     QString      a null text if there is no value
//     Value        lists and objects as sent. A list may arrive as an object with numbered keys: walk it with values().
//     Ref<Data_x>  the interned record under a key "data_x", or what the class's own fill() puts there
//
// The kinds of columns; a value after the name is the initial one. A row without an id ("v_config_club") takes the
// place of the one before. One with an id may bring only some columns, and all others keep their values. If it is whole
// all the same, as the row of a table "v_…" always is, what becomes of a column that it lacks depends on its kind:
//
//     COLUMN(qint32, side, 1)                                     keeps its value
//     COLUMN_CLEARED(qint64, wage)                                gets its initial value again
//     COLUMN_FROM("cs_team_value", qint32, team_value)            does so too, and is read from another key
//
// These columns hold records, which are built from the row:
//
//     COLUMN_BUILT(Ref<Data_x>, booster, IfAbsent::Keep)          a new record of the value; see IfAbsent
//     COLUMN_BUILT(QList<Ref<Data_x>>, items, IfAbsent::Clear)    one new record for each value of a list
//     COLUMN_BUILT_FROM("avatar", Ref<Data_x>, logo, IfAbsent::Clear)
//     COLUMN_OF_ROW(Ref<Data_x>, logo)                            a new record of the whole row
//
// What columns can't read is read by an override of fill(). If its base has one too, it calls that first. It runs for
// every row of a record, not only for the first, once the columns are read.

class Data;
class RecordClass;

// What becomes of a built column when the row lacks its value: it is emptied, keeps what it has, or gets a new record
// with initial values.
enum class IfAbsent { Clear, Keep, Blank };

namespace column {

// The kinds of columns, called like their macros. A plain COLUMN is Merged.
enum class Kind { Merged, Cleared, Built, OfRow };

// Stands for a record's column of that number, counted from 1. The macros below declare a function declared() for each,
// and RecordClass calls them one after another until there is none.
template <class Record, int Number>
struct At;

template <class T>
struct Declaration {
    Literal name;
    T Data::*member;
    Literal key = name;
    Kind kind = Kind::Merged;
    IfAbsent absent = IfAbsent::Clear;
};

template <class T>
T initial()
{
    if constexpr (std::is_same_v<T, double>)
        return std::numeric_limits<double>::quiet_NaN();
    else
        return T();
}
template <class T>
T initial(const std::type_identity_t<T>& value)
{
    return value;
}

} // namespace column

#define RECORD(Class, Parent, type)                  \
public:                                              \
    static constexpr Literal DATA_ID = u"" type;     \
    static const RecordClass& record();              \
    const RecordClass& recordClass() const override; \
    using Self = Class;                              \
    using Base = Parent;                             \
    static constexpr int BeforeColumns = __COUNTER__;

#define COLUMN_DECLARED(Type, name, ...)                                                                \
    static constexpr column::Declaration<Type> declared(column::At<Self, __COUNTER__ - BeforeColumns>*) \
    {                                                                                                   \
        return {u"" #name, static_cast<Type Data::*>(&Self::name) __VA_OPT__(, ) __VA_ARGS__};          \
    }

#define COLUMN(Type, name, ...) \
    COLUMN_DECLARED(Type, name) \
    Type name = column::initial<Type>(__VA_ARGS__);

#define COLUMN_CLEARED(Type, name, ...) COLUMN_FROM(#name, Type, name __VA_OPT__(, ) __VA_ARGS__)

#define COLUMN_FROM(key, Type, name, ...)                       \
    COLUMN_DECLARED(Type, name, u"" key, column::Kind::Cleared) \
    Type name = column::initial<Type>(__VA_ARGS__);

#define COLUMN_BUILT(Type, name, absent) COLUMN_BUILT_FROM(#name, Type, name, absent)

#define COLUMN_BUILT_FROM(key, Type, name, absent)                    \
    COLUMN_DECLARED(Type, name, u"" key, column::Kind::Built, absent) \
    Type name;

#define COLUMN_OF_ROW(Type, name)                         \
    COLUMN_DECLARED(Type, name, u"", column::Kind::OfRow) \
    Type name;

// Numbered columns: COLUMNS_1_TO_11(qint64, player, _id) declares player1_id to player11_id.
#define COLUMNS_1_TO_9(Type, before, after) \
    COLUMN(Type, before##1##after)          \
    COLUMN(Type, before##2##after)          \
    COLUMN(Type, before##3##after)          \
    COLUMN(Type, before##4##after)          \
    COLUMN(Type, before##5##after)          \
    COLUMN(Type, before##6##after)          \
    COLUMN(Type, before##7##after)          \
    COLUMN(Type, before##8##after)          \
    COLUMN(Type, before##9##after)
#define COLUMNS_1_TO_10(Type, before, after) \
    COLUMNS_1_TO_9(Type, before, after)      \
    COLUMN(Type, before##10##after)
#define COLUMNS_1_TO_11(Type, before, after) \
    COLUMNS_1_TO_10(Type, before, after)     \
    COLUMN(Type, before##11##after)
#define COLUMNS_1_TO_16(Type, before, after) \
    COLUMNS_1_TO_11(Type, before, after)     \
    COLUMN(Type, before##12##after)          \
    COLUMN(Type, before##13##after)          \
    COLUMN(Type, before##14##after)          \
    COLUMN(Type, before##15##after)          \
    COLUMN(Type, before##16##after)

// The base of every record. Rows that carry an id are interned: for each database, type and id there is one object, for
// as long as anybody holds it, such as a store. Every later row changes the columns that it brings. The answer to a
// question holds copies, which the caller may change; only matches are the same objects for all.
class Data : public Object {
public:
    ~Data() override;

    // Returns the record of a row: the interned one, which takes over the row, or else a new one. Without a row it
    // returns the interned one or nullptr. nID and the database sCcode are for callers whose row doesn't name them.
    // Without bCreate it makes no new record and returns nullptr instead.
    static Ref<Data> getInstance(const QString& sType, const Value& oData = {}, qint64 nID = 0,
                                 const QString& sCcode = {}, bool bCreate = true);
    // Returns the records of a row, or of a list of rows. A row that can't be read is logged and left out.
    static QList<Ref<Data>> getInstances(const QString& sType, const Value& rows);
    // Interns a record under this type, database and id, and returns it. Without an id it is not interned.
    static Ref<Data> setInstance(const QString& sType, const Ref<Data>& data, qint64 nID = 0,
                                 const QString& sCcode = {});
    // Lets go of the interned records of the type sIncType or, if that is empty, of all types but sExclType; if both
    // are empty, of none. Records that others hold stay interned.
    static void freeInstances(const QString& sIncType = {}, const QString& sExclType = u"match"_s);

    // Reads a row. Returns this record, or for a few types a new one, which has read the row in its place.
    virtual Ref<Data> setData(const Value& oData);

    // Returns a copy, nested records included, that is not interned and knows no row and no database.
    Ref<Data> clone() const;
    // Copies the record for a listener of an answer. The interned records and the lists in it stay shared: to sort such
    // a list, sort a copy.
    Ref<Data> copyForListener() const;
    bool isInterned() const { return _isInterned; }

    // Returns any column by its name; undefined when there is none.
    virtual Value get(const QString& name) const;
    // Sets a column, after converting the value to its type. Returns false when there is no such column, or it can't
    // take the value.
    bool set(const QString& name, const Value& value);

    virtual const RecordClass& recordClass() const = 0;
    const QString& sType() const { return _sType; }
    void sType(const QString& value) { _sType = value; }
    qint64 id() const { return _id; }
    void id(qint64 value) { _id = value; }
    // Returns the database of the row; a null string when the row names none.
    const QString& db() const { return _db; }
    // Returns the latest row; for a plain table's record all that its rows have said so far.
    const Value& oData() const { return _oData; }

    // Lists the columns and their values, for debugging.
    virtual QString toString() const;

protected:
    Data() = default;
    // Copies a record. The copy is not interned. Only the RecordClass makes copies.
    Data(const Data& other) : Object(), _sType(other._sType), _db(other._db), _oData(other._oData), _id(other._id) {}

    void constructed() override;
    // Reads from the row what the declared columns can't. Where the row of a plain table lacks a text or a number, it
    // has been completed by what earlier rows said. The lists and records in it are always the latest row's own.
    virtual void fill(const Value& /*row*/) {}
    // Gives a column its initial value.
    void clear(const QString& name);
    // Returns the record for a row of another table, which this record's row carries. Throws an Error if there is none;
    // its text names the detail, or else the table.
    Ref<Data> carriedRecord(const QString& table, const Value& value, const QString& detail = {}) const;

private:
    // Takes over the row's id and database, if it names them.
    void readKeys(const Value& row);
    // Sets the plain columns that the row brings, and logs what is odd about them.
    void readMergedColumns(const Value& row);
    // Sets all columns of the other kinds, also those that the row lacks.
    void readOtherColumns(const Value& row, const Value& completedRow);
    Value completeRow(const Value& earlier);
    Ref<Data> copy(bool deep) const;

    QString _sType;
    QString _db;
    Value _oData;
    qint64 _id = 0;
    bool _isInterned = false;
};

// Makes a new record from a row, never interned; without a row one with its initial values.
template <class Record>
Ref<Record> newRecord(const Value& row = {})
{
    Ref<Record> record = make<Record>();
    if (!row.isNone())
        record->setData(row);
    return record;
}

// Makes one new record for each value of a list that is not null. A value that can't be read is left out, and does not
// keep back the others.
template <class Record>
QList<Ref<Record>> newRecords(const Value& rows)
{
    QList<Ref<Record>> records;
    for (const Value& row : rows.values())
        if (!row.isNone())
            guard([&] { records.append(newRecord<Record>(row)); });
    return records;
}
