#include "runtime/value/RecordNames.h"

#include <array>

namespace {

// The number of names from which a hash is faster than a walk.
constexpr qsizetype HashedFrom = 12;

// Where a name was found last. It is mostly there again, since the code asks many rows of a table for the same column.
struct Found {
    const QChar* name = nullptr;
    qsizetype place = 0;
};

// Returns the entry for a name, which is chosen by the address of its text: a literal in the code keeps its address.
Found& lastFound(const QString& name)
{
    static std::array<Found, 1024> found;
    return found[quintptr(name.constData()) / sizeof(void*) % found.size()];
}

} // namespace

qsizetype RecordNames::find(const QString& name) const
{
    if (size() < HashedFrom)
        return _list.indexOf(name);
    Found& last = lastFound(name);
    if (last.name == name.constData() && last.place < size() && _list[last.place] == name)
        return last.place;
    if (_places.isEmpty()) {
        _places.reserve(size());
        for (qsizetype i = 0; i < size(); ++i)
            _places.insert(_list[i], i);
    }
    const qsizetype place = _places.value(name, -1);
    if (place >= 0)
        last = {name.constData(), place};
    return place;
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
    // Gives back the memory of an empty list. A QList keeps the room of what was removed from its front, and that room
    // would grow each time a record is emptied and filled anew.
    if (_list.isEmpty())
        _list = {};
}

Ref<RecordNames> RecordNames::copyOfFirst(qsizetype count) const
{
    const Ref<RecordNames> names = make<RecordNames>();
    names->_list = _list.first(count);
    return names;
}
