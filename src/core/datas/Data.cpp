#include "core/datas/Data.h"

#include "core/datas/DataImporter.h"
#include "core/error/GameError.h"
#include "runtime/base/Single.h"

namespace {

// One table a type, since whole types are forgotten at once; within it by database and id.
class InternedRecords : public Object {
public:
    using Key = std::pair<QString, qint64>;

    QHash<QString, QHash<Key, Ref<Data>>> byType;

    Ref<Data> find(const QString& type, const QString& db, qint64 id) const
    {
        const auto records = byType.constFind(type);
        return id && records != byType.cend() ? records->value(key(db, id)) : nullptr;
    }

    static InternedRecords* get() { return single<InternedRecords>(); }
    static Key key(const QString& db, qint64 id) { return {db.isEmpty() ? u"global"_s : db, id}; }
};

bool isEmptyList(const Value& value) { return value.isList() && value.size() == 0 && value.members().isEmpty(); }

} // namespace

Data::~Data() = default;

void Data::constructed() { _sType = recordClass().type(); }

Ref<Data> Data::getInstance(const QString& sType, const Value& oData, qint64 nID, const QString& sCcode, bool bCreate)
{
    const RecordClass* table = DataImporter::getInstance()->getClass(sType, false);
    const QString db = sCcode.isEmpty() && table ? oData[table->dbKeys().first()].toText() : sCcode;
    const qint64 id = nID || !table ? nID : oData[table->idKeys().first()].toUInt();

    const Ref<Data> found = InternedRecords::get()->find(sType, db, id);
    if (oData.isNone())
        return found;
    if (found) {
        const Ref<Data> filled = found->setData(oData);
        return filled == found ? filled : setInstance(sType, filled, id, db);
    }
    if (!bCreate || isEmptyList(oData))
        return nullptr;
    const Ref<Data> created = DataImporter::getInstance()->getClass(sType)->make();
    return setInstance(sType, created->setData(oData), id, db);
}

Ref<Data> Data::setInstance(const QString& sType, const Ref<Data>& data, qint64 nID, const QString& sCcode)
{
    if (nID && data) {
        InternedRecords::get()->byType[sType].insert(InternedRecords::key(sCcode, nID), data);
        data->_isInterned = true;
    }
    return data;
}

QList<Ref<Data>> Data::getInstances(const QString& sType, const Value& rows)
{
    DataImporter::getInstance()->getClass(sType);
    QList<Ref<Data>> records;
    for (const Value& row : rows.isList() ? rows.items() : QList<Value>{rows})
        if (const Ref<Data> record = row.isNone() ? nullptr : getInstance(sType, row))
            records.append(record);
    return records;
}

void Data::freeInstances(const QString& sIncType, const QString& sExclType)
{
    auto& byType = InternedRecords::get()->byType;
    if (!sIncType.isEmpty())
        byType.remove(sIncType);
    else if (!sExclType.isEmpty())
        byType.removeIf([&](const auto& type) { return type.key() != sExclType; });
}

Ref<Data> Data::setData(const Value& oData)
{
    const Ref<Data> self = this;
    _oData = oData.copyOfMembers();
    if (oData.isNone())
        return self;

    const RecordClass& table = recordClass();
    const auto firstSet = [&](const QStringList& keys, const QString& suffix) {
        // Some are given the type of another table.
        if (_sType != table.type())
            if (const Value value = oData[_sType + suffix]; value.toBool())
                return value;
        for (const QString& key : keys)
            if (const Value value = oData[key]; value.toBool())
                return value;
        return Value();
    };
    if (const qint64 id = firstSet(table.idKeys(), u"_id"_s).toUInt())
        _id = id;
    if (const QString db = firstSet(table.dbKeys(), u"_db"_s).toText(); !db.isEmpty())
        _db = db;
    fill(oData);
    return self;
}

void Data::fill(const Value& row)
{
    const RecordClass& table = recordClass();
    const Value::Members members = row.members();
    const QList<const Column*> columns = table.columnsOf(members.names());
    auto next = columns.cbegin();
    for (const auto& [key, value] : members) {
        const Column* column = *next++;
        if (!column)
            set(key, value);
        else if (column->kind != column::Kind::Merged)
            continue;
        else if (value.isRecord())
            column->write(*this, internedIn(key, value));
        else
            column->write(*this, value);
    }
    for (const Column* column : table.builtColumns()) {
        const Value value = column->kind == column::Kind::OfRow ? row : row[column->key];
        if (!value.isNone() || column->absent == Else::Blank)
            column->build(*this, value);
        else if (column->absent == Else::Clear)
            column->copy(table.blank(), *this, true);
    }
}

// "data_match" holds a row of the type "match".
Value Data::internedIn(const QString& key, const Value& value)
{
    const QString type = key.startsWith(u"data") ? key.mid(5) : QString();
    return !type.isEmpty() && DataImporter::getInstance()->getClass(type, false) ? getInstance(type, value) : value;
}

Ref<Data> Data::entity(const QString& table, const Value& value, const QString& detail) const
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
    return name == u"id"_s ? Value(_id) : name == u"db"_s ? Value(_db) : name == u"sType"_s ? Value(_sType) : Value();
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

void Data::copyColumns(const Data& from, bool deep)
{
    _sType = from._sType;
    _id = from._id;
    recordClass().copy(from, *this, deep);
}

Ref<Data> Data::clone() const
{
    const Ref<Data> copy = recordClass().make();
    copy->copyColumns(*this, true);
    return copy;
}

Ref<Data> Data::copyForListener() const
{
    const Ref<Data> copy = recordClass().make();
    copy->copyColumns(*this, false);
    copy->_db = _db;
    copy->_oData = _oData;
    return copy;
}

QString Data::toString() const
{
    QString text;
    for (const auto& [key, value] : _oData.members())
        text += key + u": "_s + get(key).toText() + u'\n';
    return text;
}
