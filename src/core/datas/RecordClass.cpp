#include "core/datas/RecordClass.h"

Column::~Column() = default;

RecordClass::RecordClass(const QString& type, const RecordClass* base, Ref<Data> (*make)(),
                         Ref<Data> (*copy)(const Data&))
    : _type(type),
      _base(base),
      _make(make),
      _copy(copy)
{
    if (base)
        for (const std::shared_ptr<const Column>& column : base->_columns)
            add(column);
}

void RecordClass::add(const std::shared_ptr<const Column>& column)
{
    // A record may declare a column of its parent anew.
    const auto isSame = [&](const auto& other) { return other->name == column->name; };
    std::erase_if(_notMerged, isSame);
    std::erase_if(_nested, isSame);
    std::erase_if(_columns, isSame);
    _columns.push_back(column);
    if (column->kind != column::Kind::Merged)
        _notMerged.push_back(column.get());
    if (column->isNested)
        _nested.push_back(column.get());
    _byName.insert(column->name, column.get());
}

const Column* RecordClass::column(const QString& key, std::size_t place) const
{
    if (place >= _latestKeys.size())
        _latestKeys.resize(place + 1);
    auto& [latest, column] = _latestKeys[place];
    // Compares addresses, which is quicker than to compare letters.
    if (latest.isNull() || latest.constData() != key.constData()) {
        column = this->column(key);
        latest = key;
    }
    return column;
}

const Data& RecordClass::blank() const
{
    if (!_blank)
        _blank = make();
    return *_blank;
}
