#include "core/datas/RecordClass.h"

Column::~Column() = default;

RecordClass::RecordClass(const QString& type, const RecordClass* base, Ref<Data> (*make)(), Copy copy)
    : _type(type),
      _base(base),
      _make(make),
      _copy(copy)
{
    // A live league row says "league_id": where the own type names no column, the parent's does.
    for (const RecordClass* named = this; named; named = named->_base) {
        if (named->_type.isEmpty())
            continue;
        _idKeys.append(named->_type + u"_id"_s);
        _dbKeys.append(named->_type + u"_db"_s);
    }
    _dbKeys.append(u"club_db"_s);
    if (base)
        for (const std::shared_ptr<const Column>& column : base->_columns)
            add(column);
}

void RecordClass::add(const std::shared_ptr<const Column>& column)
{
    // A record may declare a column of its parent anew.
    const auto isReplaced = [&](const auto& other) { return other->name == column->name; };
    _builtColumns.removeIf(isReplaced);
    std::erase_if(_columns, isReplaced);
    _columns.push_back(column);
    _byName.insert(column->name, column.get());
    if (column->kind != column::Kind::Merged)
        _builtColumns.append(column.get());
}

QList<const Column*> RecordClass::columnsOf(const QList<QString>& keys) const
{
    if (_latestKeys.constData() != keys.constData() || _latestKeys.size() != keys.size()) {
        _latestKeys = keys;
        _latestColumns.clear();
        _latestColumns.reserve(keys.size());
        for (const QString& key : keys)
            _latestColumns.append(column(key));
    }
    return _latestColumns;
}

const Data& RecordClass::blank() const
{
    if (!_blank)
        _blank = make();
    return *_blank;
}
