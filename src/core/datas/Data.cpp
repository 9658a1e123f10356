#include "core/datas/Data.h"

#include "core/datas/DataImporter.h"
#include "core/datas/RowLog.h"
#include "core/error/GameError.h"
#include "runtime/base/Single.h"

namespace {

// The interned records: one table for each type, since whole types are forgotten at once, and within it by database and
// id.
class InternedRecords : public Object {
public:
    using Key = std::pair<QString, qint64>;

    // A record. `kept` holds it until its type is let go of. From then on `known` finds it as long as others hold it.
    struct Entry {
        Ref<Data> kept;
        Weak<Data> known;
    };

    QHash<QString, QHash<Key, Entry>> byType;

    static InternedRecords* get() { return perLogin<InternedRecords>(); }
    static Key key(const QString& db, qint64 id) { return {db.isEmpty() ? u"global"_s : db, id}; }

    Ref<Data> find(const QString& type, const Key& key) const
    {
        const auto records = byType.find(type);
        if (records == byType.end())
            return nullptr;
        const auto entry = records->find(key);
        return entry == records->end() ? nullptr : entry->kept ? entry->kept.get() : entry->known.get();
    }
    // Keeps these records only as long as others hold them.
    static void letGo(QHash<Key, Entry>& records)
    {
        for (Entry& entry : records)
            if (entry.kept)
                entry = {nullptr, entry.kept};
        records.removeIf([](const auto& record) { return !record->known; });
    }
};

// What a row calls its id and its database: "player_id" and "player_db".
struct RowKeys {
    QString id;
    QString db;

    static RowKeys of(const QString& type)
    {
        static QHash<QString, RowKeys> known;
        RowKeys& keys = known[type];
        if (keys.id.isNull())
            keys = {type + u"_id"_s, type + u"_db"_s};
        return keys;
    }
};

// Whether there is nothing in a list, which can have named members too.
bool isEmptyList(const Value& value) { return value.isList() && value.size() == 0 && value.members().isEmpty(); }

// Whether a row brings all columns that earlier ones have brought. Only Cleared ones may be missing: they get
// their initial values again.
bool isWhole(const RecordClass& table, const Value& row, const Value& earlier)
{
    const QList<QString> keys = earlier.keys();
    return keys == row.keys() || std::ranges::all_of(keys, [&](const QString& key) {
               const Column* column = table.column(key);
               return row.has(key) || (column && column->kind == column::Kind::Cleared);
           });
}

// How columns are copied: with the records to which they refer.
constexpr bool Deep = true;

} // namespace

Data::~Data() = default;

void Data::constructed()
{
    if (_sType.isNull())
        _sType = recordClass().type();
}

Ref<Data> Data::getInstance(const QString& sType, const Value& oData, qint64 nID, const QString& sCcode, bool bCreate)
{
    const RowKeys keys = RowKeys::of(sType);
    const QString db = sCcode.isEmpty() ? oData[keys.db].toText() : sCcode;
    const qint64 id = nID ? nID : oData[keys.id].toUInt();

    const Ref<Data> found = id ? InternedRecords::get()->find(sType, InternedRecords::key(db, id)) : nullptr;
    if (oData.isNone())
        return found;
    if (found)
        // Interns the record again, since setData() returns a new one for a few types.
        return setInstance(sType, found->setData(oData), id, db);
    // An empty list stands for no row.
    if (!bCreate || isEmptyList(oData))
        return nullptr;
    const Ref<Data> created = DataImporter::getInstance()->getClass(sType)->make();
    return setInstance(sType, created->setData(oData), id, db);
}

Ref<Data> Data::setInstance(const QString& sType, const Ref<Data>& data, qint64 nID, const QString& sCcode)
{
    if (nID && data) {
        InternedRecords::get()->byType[sType].insert(InternedRecords::key(sCcode, nID), {data, nullptr});
        data->_isInterned = true;
    }
    return data;
}

QList<Ref<Data>> Data::getInstances(const QString& sType, const Value& rows)
{
    // Raises an error for an unknown type here, since guard() below would only report it, and once for each row.
    DataImporter::getInstance()->getClass(sType);
    QList<Ref<Data>> records;
    for (const Value& row : rows.isList() ? rows.items() : QList<Value>{rows})
        guard([&] {
            if (const Ref<Data> record = row.isNone() ? nullptr : getInstance(sType, row))
                records.append(record);
        });
    return records;
}

void Data::freeInstances(const QString& sIncType, const QString& sExclType)
{
    for (auto [type, records] : InternedRecords::get()->byType.asKeyValueRange()) {
        // Without either name no type is meant.
        const bool isMeant = sIncType.isEmpty() ? !sExclType.isEmpty() && type != sExclType : type == sIncType;
        if (isMeant)
            InternedRecords::letGo(records);
    }
}

Ref<Data> Data::setData(const Value& oData)
{
    const Ref<Data> self = this;
    const Value earlier = std::exchange(_oData, oData.copyOfMembers());
    if (oData.isNone())
        return self;
    readKeys(oData);
    // The row of a table "v_…" is always whole. Others may bring only some columns, and are completed by earlier rows.
    const bool isComplete = _sType.startsWith(u"v_") || isWhole(recordClass(), oData, earlier);
    const Value completedRow = isComplete ? oData : completeRow(earlier);
    readMergedColumns(oData);
    readOtherColumns(oData, completedRow);
    fill(completedRow);
    return self;
}

void Data::readKeys(const Value& row)
{
    // Looks for the id and the database under the names of the own type and then of its bases: the row of a
    // "v_league_live" calls its id "league_id". Some bases have no type, and so no such names.
    QStringList types = {_sType};
    for (const RecordClass* base = recordClass().base(); base; base = base->base())
        types.append(base->type());
    const auto firstSet = [&](QString RowKeys::*key) {
        for (const QString& type : types)
            if (const Value value = row[RowKeys::of(type).*key]; !type.isEmpty() && value.toBool())
                return value;
        return Value();
    };
    if (const qint64 id = firstSet(&RowKeys::id).toUInt())
        _id = id;
    // What belongs to a club lies in the club's database, and many such rows name only that: "club_db".
    types.append(u"club"_s);
    if (const QString db = firstSet(&RowKeys::db).toText(); !db.isEmpty())
        _db = db;
}

// Completes _oData by what earlier rows said of the columns that it lacks. Returns the completed row without the lists
// and records of earlier rows: there may be newer ones of those by now.
Value Data::completeRow(const Value& earlier)
{
    Value row = _oData.copyOfMembers();
    for (const auto& [key, value] : earlier.members()) {
        if (_oData.has(key))
            continue;
        _oData.set(key, value);
        if (!value.isList() && !value.isRecord())
            row.set(key, value);
    }
    return row;
}

void Data::readMergedColumns(const Value& row)
{
    const RecordClass& table = recordClass();
    std::size_t place = 0;
    for (const auto& [key, value] : row.members()) {
        // The place only makes the search faster.
        const Column* column = table.column(key, place++);
        if (!column) {
            // "id" is no column, and is set all the same.
            if (!set(key, value))
                RowLog::checkName(table, key, row);
            continue;
        }
        RowLog::checkValue(table, *column, value);
        // Leaves all but the plain columns to readOtherColumns(), which also sets those that the row lacks.
        if (column->kind != column::Kind::Merged)
            continue;
        // "data_match" holds a row of the type "match".
        const QString type = value.isRecord() && key.startsWith(u"data") ? key.mid(5) : QString();
        constexpr bool ThrowError = true;
        if (!type.isEmpty() && DataImporter::getInstance()->getClass(type, !ThrowError))
            column->write(*this, getInstance(type, value));
        else
            column->write(*this, value);
    }
}

void Data::readOtherColumns(const Value& row, const Value& completedRow)
{
    const RecordClass& table = recordClass();
    for (const Column* column : table.notMerged()) {
        const bool isOfRow = column->kind == column::Kind::OfRow;
        // What _oData has beyond the row was brought by an earlier one, and completeRow() has kept it: it stays.
        if (!isOfRow && !row.has(column->key) && _oData.has(column->key))
            continue;
        const Value value = isOfRow ? completedRow : row[column->key];
        // Where a record may be missing, the gateway sends an empty list in its place.
        const bool isNone = value.isNone() || (column->kind == column::Kind::Built &&
                                               column->absent == IfAbsent::Clear && isEmptyList(value));
        // Without a value the column gets an empty record or its initial value, or stays as it is.
        if (!isNone || column->absent == IfAbsent::Blank)
            column->build(*this, value);
        else if (column->absent == IfAbsent::Clear)
            column->copy(table.blank(), *this, Deep);
    }
}

void Data::clear(const QString& name)
{
    if (const Column* column = recordClass().column(name))
        column->copy(recordClass().blank(), *this, Deep);
}

Ref<Data> Data::carriedRecord(const QString& table, const Value& value, const QString& detail) const
{
    const QList<Ref<Data>> records = getInstances(table, value);
    if (records.isEmpty())
        GameError::error(u"Error, parse entity in '"_s + classIdOf(this).name() + u"' failed. "_s +
                         (detail.isEmpty() ? u"table: "_s + table : detail));
    return records.first();
}

Value Data::get(const QString& name) const
{
    if (const Column* column = recordClass().column(name))
        return column->read(*this);
    if (name == u"id"_s)
        return _id;
    if (name == u"db"_s)
        return _db;
    if (name == u"sType"_s)
        return _sType;
    reportLack(u"%1 has no column \"%2\""_s.arg(classIdOf(this).name(), name));
    return {};
}

bool Data::set(const QString& name, const Value& value)
{
    if (const Column* column = recordClass().column(name))
        return column->write(*this, value);
    if (name != u"id"_s)
        return false;
    _id = value.toUInt();
    return true;
}

Ref<Data> Data::copy(bool deep) const
{
    const Ref<Data> copy = recordClass().copy(*this);
    for (const Column* column : recordClass().nested())
        column->copy(*this, *copy, deep);
    return copy;
}

Ref<Data> Data::clone() const
{
    const Ref<Data> copy = this->copy(Deep);
    // Forgets what came with the rows. So the next row counts as whole, and sameRecord() takes the copy for another
    // record than an original that has a database.
    copy->_db.clear();
    copy->_oData = Value();
    return copy;
}

Ref<Data> Data::copyForListener() const { return copy(!Deep); }

QString Data::toString() const
{
    QString text;
    for (const auto& [key, value] : _oData.members())
        text += key + u": "_s + get(key).toText() + u'\n';
    return text;
}
