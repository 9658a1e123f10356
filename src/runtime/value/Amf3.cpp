#include "runtime/value/Amf3.h"

#include "runtime/value/ByteReader.h"

#include <cmath>

namespace {

enum Marker : quint8 {
    Undefined,
    Null,
    False,
    True,
    Integer,
    Double,
    Text,
    XmlDocument,
    Date,
    Array,
    Record,
    Xml,
    Bytes,
    IntVector,
    UIntVector,
    DoubleVector,
    ObjectVector,
    Dictionary,
};

// How a record begins, in bits that readTraits() takes apart. The first one says that it has no class, and that each
// value has its name before it. All others are built alike, so they only refer to the first.
constexpr quint32 MembersAreNamed = 0b1011, LikeFirst = 0b0001;

// The end of the whole numbers, which have 29 bits with their sign.
constexpr int IntegerEnd = 1 << 28;

// How many values references may add to those that were sent: so many in any packet, and some more for each of its
// bytes, since a long absence brings many rows that refer to each other. Without a limit a few bytes could fill any
// memory, by lists that each hold the one before twice.
constexpr qint64 MostRepeated = 1 << 20, MostRepeatedPerByte = 4;

// The most items for which memory is set aside before they have come, whatever number a packet claims to bring.
constexpr qsizetype MostReserved = 1024;

// Gathers the members of a record. It expects them to have the names of another record, and shares these. From the
// first member with another name on, the record gets names of its own.
class RecordBuilder {
public:
    explicit RecordBuilder(RecordNames* expected) : _names(expected)
    {
        _values.reserve(std::min(expected->size(), MostReserved));
    }

    // Returns the index at which the value of that name goes, and notes the name if it is new.
    qsizetype placeFor(const QString& name)
    {
        const qsizetype next = _values.size();
        if (!_ownNames) {
            if (next < _names->size() && isSame(_names->list()[next], name))
                return next;
            _names = _names->copyOfFirst(next);
            _ownNames = true;
        }
        const qsizetype known = _names->find(name);
        if (known >= 0)
            return known;
        _names->append(name);
        return next;
    }

    void put(qsizetype place, Value&& value)
    {
        if (place == _values.size())
            _values.append(std::move(value));
        else
            _values[place] = std::move(value);
    }

    // Returns the names of the members so far: there may be fewer than were expected.
    RecordNames* names()
    {
        if (_names->size() != _values.size())
            _names = _names->copyOfFirst(_values.size());
        return _names;
    }

    Value record()
    {
        // Gives back the memory that was set aside for expected members which did not come.
        if (_values.size() < _values.capacity() / 2)
            _values.squeeze();
        // Asks for the names before the values move away.
        RecordNames* const own = names();
        return Value::record(own, std::move(_values));
    }

private:
    static bool isSame(const QString& a, const QString& b) { return a.constData() == b.constData() || a == b; }

    Ref<RecordNames> _names;
    QList<Value> _values;
    bool _ownNames = false;
};

} // namespace

QByteArray writeAmf3(const Value& value)
{
    QByteArray bytes;
    Amf3Writer(bytes).write(value);
    return bytes;
}

std::optional<Value> readAmf3(const QByteArray& bytes)
{
    try {
        ByteReader in(bytes);
        return Amf3Reader(in).read();
    } catch (const BadInput&) {
        return std::nullopt;
    }
}

// Writes a value. The lowest bit of each size tells whether the value itself follows (1) or is only referred to (0).
void Amf3Writer::write(const Value& value)
{
    switch (value.type()) {
    case Value::Type::Null:
        _out.append(char(Null));
        break;
    case Value::Type::Boolean:
        _out.append(char(value.toBool() ? True : False));
        break;
    case Value::Type::Integer:
    case Value::Type::Number:
        writeNumber(value.toNumber());
        break;
    case Value::Type::Text:
        _out.append(char(Text));
        writeText(value.toText());
        break;
    case Value::Type::Date:
        _out.append(char(Date));
        ++_objectCount;
        // A date has no size. This only says that it follows.
        writeSize(1);
        writeDouble(value.toDate());
        break;
    case Value::Type::Bytes: {
        const QByteArray bytes = value.toBytes();
        _out.append(char(Bytes));
        ++_objectCount;
        writeSize(quint32(bytes.size()) << 1 | 1);
        _out.append(bytes);
        break;
    }
    case Value::Type::List:
        _out.append(char(Array));
        if (writeReference(value))
            break;
        writeSize(quint32(value.size()) << 1 | 1);
        writeMembers(value);
        for (const Value& item : value.items())
            write(item);
        break;
    case Value::Type::Record:
        _out.append(char(Record));
        if (writeReference(value))
            break;
        writeSize(_areTraitsWritten ? LikeFirst : MembersAreNamed);
        // The first record also has the name of its class, which is empty.
        if (!std::exchange(_areTraitsWritten, true))
            writeText(QString());
        writeMembers(value);
        break;
    default:
        _out.append(char(Undefined));
    }
}

// Writes a size with seven bits a byte, the highest first; a fourth byte has eight.
void Amf3Writer::writeSize(quint32 value)
{
    // Drops the upper bits of a negative number, which the reader adds again.
    value &= 0x1fffffff;
    if (value < 0x80) {
        _out.append(char(value));
    } else if (value < 0x4000) {
        _out.append(char(value >> 7 | 0x80));
        _out.append(char(value & 0x7f));
    } else if (value < 0x200000) {
        _out.append(char(value >> 14 | 0x80));
        _out.append(char((value >> 7 & 0x7f) | 0x80));
        _out.append(char(value & 0x7f));
    } else {
        _out.append(char(value >> 22 | 0x80));
        _out.append(char((value >> 15 & 0x7f) | 0x80));
        _out.append(char((value >> 8 & 0x7f) | 0x80));
        _out.append(char(value & 0xff));
    }
}

void Amf3Writer::writeText(const QString& text)
{
    // The empty text is never referred to.
    if (!text.isEmpty()) {
        const auto known = _texts.constFind(text);
        if (known != _texts.cend())
            return writeSize(quint32(*known) << 1);
        _texts.insert(text, int(_texts.size()));
    }
    const QByteArray bytes = text.toUtf8();
    writeSize(quint32(bytes.size()) << 1 | 1);
    _out.append(bytes);
}

void Amf3Writer::writeNumber(double value)
{
    if (value >= -IntegerEnd && value < IntegerEnd && value == std::trunc(value)) {
        _out.append(char(Integer));
        writeSize(quint32(int(value)));
    } else {
        _out.append(char(Double));
        writeDouble(value);
    }
}

void Amf3Writer::writeDouble(double value)
{
    char bytes[sizeof(value)];
    qToBigEndian(value, bytes);
    _out.append(bytes, sizeof(bytes));
}

void Amf3Writer::writeMembers(const Value& value)
{
    for (const auto& [name, member] : value.members()) {
        // Leaves out a member with an empty name, which would end the record.
        if (name.isEmpty())
            continue;
        writeText(name);
        write(member);
    }
    // An empty name ends the members.
    writeText(QString());
}

bool Amf3Writer::writeReference(const Value& value)
{
    // A list or record is known by the place of its values, which all that refer to it share.
    const void* container = &value.items();
    const auto known = _containers.constFind(container);
    if (known == _containers.cend()) {
        _containers.insert(container, _objectCount++);
        return false;
    }
    writeSize(quint32(*known) << 1);
    return true;
}

Amf3Reader::Amf3Reader(ByteReader& in) : _in(in), _mostRepeated(MostRepeated + MostRepeatedPerByte * in.left()) {}

Value Amf3Reader::read()
{
    ++_valueCount;
    const quint8 marker = _in.byte();
    switch (marker) {
    case Undefined:
        return Value();
    case Null:
        return nullptr;
    case False:
        return false;
    case True:
        return true;
    case Integer:
        // The sign is the 29th bit.
        return qint32(readSize() << 3) >> 3;
    case Double:
        return _in.number<double>();
    case Text:
        return readText();
    default:
        return readObject(marker);
    }
}

quint32 Amf3Reader::readSize()
{
    quint32 value = 0;
    for (int i = 0; i < 3; ++i) {
        const quint8 byte = _in.byte();
        value = value << 7 | (byte & 0x7f);
        if (byte < 0x80)
            return value;
    }
    return value << 8 | _in.byte();
}

// Reads a text. The returned reference holds until the next text is read.
const QString& Amf3Reader::readText()
{
    static const QString empty = u""_s;
    const quint32 head = readSize();
    if (!(head & 1)) {
        if (head >> 1 >= _texts.size())
            throw BadInput();
        return _texts[head >> 1];
    }
    if (head == 1)
        return empty;
    // Makes line feeds of separators. A separator breaks the line wherever it is shown, and only the game's own texts
    // may do so, not a name that somebody has typed.
    return _texts.emplace_back(QString::fromUtf8(_in.bytes(head >> 1))
                                   .replace(QChar::LineSeparator, u'\n')
                                   .replace(QChar::ParagraphSeparator, u'\n'));
}

Value Amf3Reader::readObject(quint8 marker)
{
    const quint32 head = readSize();
    if (!(head & 1))
        return referredTo(head >> 1);

    const ByteReader::Level level(_in);
    const std::size_t place = _objects.size();
    _objects.emplace_back();
    const qint64 countBefore = _valueCount;
    const int deepestBefore = std::exchange(_deepest, _in.depth());

    const Value value = readNew(marker, head >> 1);

    // The 1 is the object itself.
    _objects[place] = {
        .value = value, .valueCount = 1 + _valueCount - countBefore, .levels = 1 + _deepest - _in.depth()};
    _deepest = std::max(_deepest, deepestBefore);
    return value;
}

// Returns an object that was read before. Its values count once more, since whoever walks through the result meets them
// once more.
Value Amf3Reader::referredTo(quint32 index)
{
    // Refuses an object that is not complete, for it would hold itself.
    if (index >= _objects.size() || _objects[index].valueCount == 0)
        throw BadInput();
    const Shared& shared = _objects[index];
    _repeatedCount += shared.valueCount;
    _valueCount += shared.valueCount;
    _deepest = std::max(_deepest, _in.depth() + shared.levels);
    if (_repeatedCount > _mostRepeated || _deepest > ByteReader::MostLevels)
        throw BadInput();
    return shared.value;
}

Value Amf3Reader::readNew(quint8 marker, quint32 head)
{
    switch (marker) {
    case XmlDocument:
    case Xml:
        return QString::fromUtf8(_in.bytes(head));
    case Date:
        return Value::date(_in.number<double>());
    case Array:
        return readArray(head);
    case Record:
        return readRecord(head);
    case Bytes:
        return _in.bytes(head).toByteArray();
    case IntVector:
        return readVector<qint32>(head);
    case UIntVector:
        return readVector<quint32>(head);
    case DoubleVector:
        return readVector<double>(head);
    case ObjectVector:
        // Skips whether the length is fixed, and the class of the items.
        _in.byte();
        readText();
        return readItems(head);
    case Dictionary:
        return readDictionary(head);
    default:
        throw BadInput();
    }
}

Value Amf3Reader::readArray(qsizetype size)
{
    QList<Value::Member> named;
    for (QString name = readText(); !name.isEmpty(); name = readText())
        named.append({name, read()});
    Value list = readItems(size);
    for (const auto& [name, value] : named)
        list.set(name, value);
    return list;
}

Value Amf3Reader::readItems(qsizetype size)
{
    // Refuses a size that can't be true, since each item has a byte at least.
    if (size > _in.left())
        throw BadInput{.endsEarly = true};
    QList<Value> items;
    items.reserve(std::min(size, MostReserved));
    for (qsizetype i = 0; i < size; ++i)
        items.append(read());
    return Value::list(std::move(items));
}

template <class T>
Value Amf3Reader::readVector(qsizetype size)
{
    // Skips the byte that tells whether the length is fixed.
    _in.byte();
    if (size > _in.left() / qsizetype(sizeof(T)))
        throw BadInput{.endsEarly = true};
    QList<Value> items;
    items.reserve(size);
    for (qsizetype i = 0; i < size; ++i)
        items.append(_in.number<T>());
    _valueCount += size;
    return Value::list(std::move(items));
}

Value Amf3Reader::readDictionary(qsizetype size)
{
    // Skips the byte that tells how the keys are held.
    _in.byte();
    Value record = Value::record();
    for (qsizetype i = 0; i < size; ++i) {
        const QString key = read().toText();
        record.set(key, read());
    }
    return record;
}

Value Amf3Reader::readRecord(quint32 head)
{
    const Traits traits = readTraits(head);
    if (traits.isExternal)
        return read();

    _latestNames.resize(ByteReader::MostLevels + 1);
    Ref<RecordNames>& latest = _latestNames[std::size_t(_in.depth())];
    const qsizetype fixed = traits.names->size();
    // Without fixed members the record probably has the same names as the latest one on its level.
    const bool isLikeLatest = fixed == 0 && latest;
    RecordBuilder record(isLikeLatest ? latest : traits.names);
    for (qsizetype i = 0; i < fixed; ++i)
        record.put(i, read());
    if (traits.isDynamic) {
        for (const QString* name = &readText(); !name->isEmpty(); name = &readText()) {
            // Looks for the place first: the name is gone once read() reads another text.
            const qsizetype place = record.placeFor(*name);
            record.put(place, read());
        }
    }
    latest = record.names();
    return record.record();
}

Amf3Reader::Traits Amf3Reader::readTraits(quint32 head)
{
    if (!(head & 1)) {
        if (head >> 1 >= _traits.size())
            throw BadInput();
        return _traits[head >> 1];
    }
    const bool isExternal = head & 2, isDynamic = head & 4;
    const Traits traits{make<RecordNames>(), isDynamic, isExternal};
    // Skips the name of the class, since all records are alike here.
    readText();
    const qsizetype size = traits.isExternal ? 0 : head >> 3;
    for (qsizetype i = 0; i < size; ++i) {
        const QString& name = readText();
        if (traits.names->find(name) >= 0)
            throw BadInput();
        traits.names->append(name);
    }
    _traits.push_back(traits);
    return traits;
}
