#include "runtime/value/RecordNames.h"

namespace {

// The number of names from which a hash is faster than a walk.
constexpr qsizetype HashedFrom = 12;

} // namespace

qsizetype RecordNames::find(const QString& name) const
{
    if (size() < HashedFrom)
        return _list.indexOf(name);
    if (_places.isEmpty()) {
        _places.reserve(size());
        for (qsizetype i = 0; i < size(); ++i)
            _places.insert(_list[i], i);
    }
    return _places.value(name, -1);
}

void RecordNames::append(const QString& name)
{
    if (!_places.isEmpty())
        _places.insert(name, size());
    _list.append(name);
}

void RecordNames::removeAt(qsizetype place)
{
    _list.removeAt(place);
    _places.clear();
    // Gives back the memory of an empty list: the room before its first name would grow each time a record is emptied
    // and filled anew.
    if (_list.isEmpty())
        _list = {};
}

Ref<RecordNames> RecordNames::copy(qsizetype size) const
{
    const Ref<RecordNames> names = make<RecordNames>();
    names->_list = _list.first(size);
    return names;
}
