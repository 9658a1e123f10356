/*
 * Implements a value whose type is known only at run time: a tag beside memory that holds a plain
 * number or flag, a text built in place, or a pointer to a reference-counted object. Copying a
 * value copies only that pointer, so copies of a list or record share one Container, and a change
 * through one shows in the others. Ownership rests on the tag: what is retained or released
 * follows from it, so tag and content must change together. The free functions at the end hold the
 * rules for comparing and converting, on which the class itself relies.
 */
#include "runtime/value/Value.h"

#include "runtime/value/RecordNames.h"

#include <QStringList>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <new>

namespace {

struct BytesBox : Object {
    explicit BytesBox(const QByteArray& bytes) : bytes(bytes) {}
    QByteArray bytes;
};

struct ClassBox : Object {
    explicit ClassBox(const ClassId& id) : id(id) {}
    ClassId id;
};

// Relies on the order of the enum: the types from Bytes on hold a retained pointer, those before
// do not. looselyEqual() uses the same border, so a new type must be put on the right side of it.
bool holdsObject(Value::Type type) { return type >= Value::Type::Bytes; }

// Whether a text is a number such as "-12.5e3", written in plain digits and signs.
bool isDecimal(const QString& text)
{
    const QChar* at = text.begin();
    // Steps over one character if it is among the given ones, and tells whether it did.
    const auto skip = [&](QStringView one) { return at != text.end() && one.contains(*at) && ++at; };
    const auto skipDigits = [&] {
        const QChar* const start = at;
        while (at != text.end() && *at >= u'0' && *at <= u'9')
            ++at;
        return at != start;
    };
    skip(u"+-");
    const bool hasWhole = skipDigits();
    // Digits on one side of the point are enough: "5." and ".5" pass, "." does not.
    const bool hasFraction = skip(u".") && skipDigits();
    if (!hasWhole && !hasFraction)
        return false;
    if (skip(u"eE")) {
        skip(u"+-");
        if (!skipDigits())
            return false;
    }
    return at == text.end();
}

// Returns the index that a key names, or -1.
qsizetype indexOf(const QString& key)
{
    bool isNumber = false;
    const qsizetype index = key.toLongLong(&isNumber);
    // Writing the number again and comparing refuses other spellings, such as "01" or "+1", which
    // stay names. It also catches a number that was cut when it was narrowed to qsizetype.
    return isNumber && index >= 0 && QString::number(index) == key ? index : -1;
}

} // namespace

// What a list or record points to. Both kinds can have named members beside the items. The value
// at an index of _values belongs to the name at the same index of names(), so both must grow and
// shrink together.
class Value::Container : public Object {
public:
    QList<Value> items;

    const Ref<RecordNames>& names() const
    {
        // Stands in for the names of a container that has none yet, which saves an object for each
        // plain list. ownNames() copies it before a change, so it stays empty.
        static const Ref<RecordNames> none = make<RecordNames>();
        return _names ? _names : none;
    }
    const QList<Value>& values() const { return _values; }

    // Expects as many values as names. The mark set here is never taken back: the container that
    // the names came from must also copy them before its next change.
    void setMembers(const Ref<RecordNames>& names, QList<Value> values)
    {
        // Shared names are never changed: ownNames() copies them first.
        names->share();
        _names = names;
        _values = std::move(values);
    }

    void set(const QString& name, const Value& value)
    {
        // Replacing a value leaves the names alone, so rows that share theirs go on sharing. Only
        // a new name costs a copy.
        const qsizetype place = names()->find(name);
        if (place >= 0) {
            _values[place] = value;
        } else {
            ownNames().append(name);
            _values.append(value);
        }
    }

    bool remove(const QString& name)
    {
        const qsizetype place = names()->find(name);
        if (place < 0)
            return false;
        ownNames().removeAt(place);
        _values.removeAt(place);
        return true;
    }

private:
    // Returns the names to change them. Shared ones are copied first.
    RecordNames& ownNames()
    {
        // The copy is not marked as shared, so further changes work on it directly.
        if (!_names || _names->isShared())
            _names = names()->copy();
        return *_names;
    }

    Ref<RecordNames> _names;
    QList<Value> _values;
};

Value::Value(bool value) : _flag(value), _type(Type::Boolean) {}
Value::Value(int value) : _integer(value), _type(Type::Integer) {}
// Goes through 64 bits so that 4294967295 becomes a double and not -1.
Value::Value(unsigned value) : Value(qint64(value)) {}

Value::Value(qint64 value)
{
    // What does not fit 32 bits is kept as a double, which is exact only up to 2 to the power of
    // 53.
    if (value >= std::numeric_limits<qint32>::min() && value <= std::numeric_limits<qint32>::max()) {
        _integer = qint32(value);
        _type = Type::Integer;
    } else {
        _number = double(value);
        _type = Type::Number;
    }
}

Value::Value(quint64 value) : _number(double(value)), _type(Type::Number)
{
    if (value <= quint64(std::numeric_limits<qint32>::max())) {
        _integer = qint32(value);
        _type = Type::Integer;
    }
}

Value::Value(double value) : _number(value), _type(Type::Number) {}

// A null string becomes null, but an empty one that is not null stays a text. The text shares its
// memory with the other members, so it must be constructed in place before the tag names it.
Value::Value(QString value) : _type(Type::Null)
{
    if (!value.isNull()) {
        new (&_text) QString(std::move(value));
        _type = Type::Text;
    }
}

// Takes a reference of its own, so the caller's Ref may end afterwards. The payload must not be
// null.
Value::Value(Type type, Object* payload) : _object(payload), _type(type) { _object->retain(); }

Value::Value(const QByteArray& value) : Value(Type::Bytes, make<BytesBox>(value)) {}
Value::Value(const ClassId& value) : Value(Type::Class, make<ClassBox>(value)) {}

Value::Value(Object* value) : _object(value), _type(value ? Type::Instance : Type::Null)
{
    if (value)
        value->retain();
}

Value::Value(const Value& other) : _type(other._type)
{
    if (_type == Type::Text) {
        new (&_text) QString(other._text);
    } else {
        // Copies the largest of the plain members, which share their memory.
        static_assert(sizeof(_number) >= sizeof(_object));
        std::memcpy(&_number, &other._number, sizeof(_number));
        if (holdsObject(_type))
            _object->retain();
    }
}

// The parameter is a copy of its own, so the new content survives even if it was an item of the
// list that is let go here.
Value& Value::operator=(Value other) noexcept
{
    // Ends the old content last, because that may reach this value again.
    Value old(std::move(*this));
    new (this) Value(std::move(other));
    return *this;
}

// Only for values whose tag is Text or a type that holds an object. With any other tag, the bytes
// of a number would be taken for a pointer.
void Value::release()
{
    if (_type == Type::Text)
        _text.~QString();
    else
        _object->release();
}

Value Value::list(std::initializer_list<Value> items) { return list(QList<Value>(items)); }

Value Value::list(QList<Value> items)
{
    const Ref<Container> container = make<Container>();
    container->items = std::move(items);
    return Value(Type::List, container);
}

Value Value::record(std::initializer_list<Member> members)
{
    const Ref<Container> container = make<Container>();
    // If a name occurs twice, the later value wins but keeps the place of the first.
    for (const Member& member : members)
        container->set(member.first, member.second);
    return Value(Type::Record, container);
}

Value Value::record(RecordNames* names, QList<Value> values)
{
    const Ref<Container> container = make<Container>();
    container->setMembers(names, std::move(values));
    return Value(Type::Record, container);
}

// A date lies in the same member as a number and differs only in its tag, so toNumber() returns
// its milliseconds.
Value Value::date(double millisecondsSinceEpoch)
{
    Value value(millisecondsSinceEpoch);
    value._type = Type::Date;
    return value;
}

bool Value::toBool() const
{
    switch (_type) {
    case Type::Undefined:
    case Type::Null:
        return false;
    case Type::Boolean:
        return _flag;
    case Type::Integer:
        return _integer != 0;
    case Type::Number:
        return _number != 0 && !std::isnan(_number);
    case Type::Text:
        return !_text.isEmpty();
    // Dates and all types that hold an object count as true, even an empty list.
    default:
        return true;
    }
}

// Values without a number, such as undefined or a record, give NaN and thus 0.
qint32 Value::toInt() const { return _type == Type::Integer ? _integer : wrapInt(toNumber()); }

quint32 Value::toUInt() const { return quint32(toInt()); }

double Value::toNumber() const
{
    switch (_type) {
    case Type::Null:
        return 0;
    case Type::Boolean:
        return _flag;
    case Type::Integer:
        return _integer;
    case Type::Number:
    case Type::Date:
        return _number;
    case Type::Text:
        return textNumber(_text);
    default:
        return std::numeric_limits<double>::quiet_NaN();
    }
}

QString Value::toText() const
{
    switch (_type) {
    case Type::Undefined:
    case Type::Null:
        // A null string, not an empty one: a Value made from it is null again.
        return QString();
    case Type::Boolean:
        return _flag ? Literal(u"true") : Literal(u"false");
    case Type::Integer:
        return QString::number(_integer);
    case Type::Number:
    case Type::Date:
        return numberText(_number);
    case Type::Text:
        return _text;
    case Type::Bytes:
        return QString::fromUtf8(toBytes());
    case Type::List: {
        QStringList texts;
        // Nested lists lose their brackets: [1, [2, 3]] becomes "1,2,3".
        for (const Value& item : items())
            texts.append(item.toText());
        return texts.join(u',');
    }
    case Type::Class:
        return toClass().name();
    default:
        return Literal(u"[object]");
    }
}

double Value::toDate() const { return toNumber(); }

QByteArray Value::toBytes() const
{
    return _type == Type::Bytes ? static_cast<BytesBox*>(_object)->bytes : QByteArray();
}

ClassId Value::toClass() const { return _type == Type::Class ? static_cast<ClassBox*>(_object)->id : ClassId(); }

// The pointer reaches into the box, so it is valid only while a value holds that box.
const CallbackBase* Value::callback() const
{
    return _type == Type::Callback ? &static_cast<AnyCallbackBox*>(_object)->base() : nullptr;
}

// Even a const value gives access to a container that can be changed, since the constness covers
// the pointer and not what it shares.
Value::Container* Value::container() const
{
    return _type == Type::List || _type == Type::Record ? static_cast<Container*>(_object) : nullptr;
}

// Must return a reference to the container's own list: looselyEqual() compares the addresses to
// find out whether two values share a container.
const QList<Value>& Value::items() const
{
    static const QList<Value> none;
    const Container* all = container();
    return all ? all->items : none;
}

Value::Members Value::members() const
{
    static const Ref<Container> none = make<Container>();
    const Container* all = container() ? container() : none.get();
    return {all->names()->list(), all->values()};
}

qsizetype Value::size() const { return items().size(); }

Value Value::at(qsizetype index) const { return items().value(index); }

void Value::append(const Value& item)
{
    if (_type == Type::List)
        container()->items.append(item);
}

void Value::setAt(qsizetype index, const Value& item)
{
    // An index equal to the size is allowed and appends. Anything beyond is ignored, so a list
    // never gets gaps.
    if (_type != Type::List || index < 0 || index > size())
        return;
    if (index == size())
        container()->items.append(item);
    else
        container()->items[index] = item;
}

void Value::removeAt(qsizetype index)
{
    if (_type == Type::List && index >= 0 && index < size())
        container()->items.removeAt(index);
}

Value Value::operator[](const QString& key) const
{
    const Container* all = container();
    if (!all)
        return Value();
    if (_type == Type::List && indexOf(key) >= 0)
        return at(indexOf(key));
    // For an unknown name, find() returns -1, and value() answers that with a default Value.
    return all->values().value(all->names()->find(key));
}

bool Value::has(const QString& key) const
{
    const Container* all = container();
    if (!all)
        return false;
    if (_type == Type::List && indexOf(key) >= 0)
        return indexOf(key) < size();
    return all->names()->find(key) >= 0;
}

void Value::set(const QString& key, const Value& value)
{
    if (!container())
        return;
    // A number right behind the last item adds one. Any greater number becomes the name of a member.
    if (_type == Type::List && indexOf(key) >= 0 && indexOf(key) <= size())
        setAt(indexOf(key), value);
    else
        container()->set(key, value);
}

bool Value::remove(const QString& key) { return container() && container()->remove(key); }

QList<QString> Value::keys() const { return container() ? container()->names()->list() : QList<QString>(); }

QList<Value> Value::values() const
{
    QList<Value> values = items();
    QList<std::pair<qsizetype, Value>> ranked;
    for (const auto& [name, value] : members()) {
        const qsizetype index = indexOf(name);
        // Names that are numbers come first, in ascending order. The others all get the same
        // highest rank, and the stable sort keeps them in their order: members b, 10, 2 give the
        // values of 2, 10, b.
        ranked.append({index < 0 ? std::numeric_limits<qsizetype>::max() : index, value});
    }
    std::stable_sort(ranked.begin(), ranked.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
    for (const auto& [rank, value] : ranked)
        values.append(value);
    return values;
}

// The result is a record even for a list, whose items are left out. The names are shared and the
// values copied one level deep, so nested lists are still the same ones.
Value Value::copyOfMembers() const
{
    const Ref<Container> copy = make<Container>();
    if (const Container* all = container())
        copy->setMembers(all->names(), all->values());
    return Value(Type::Record, copy);
}

// Copies nested lists and records, while bytes, instances and callbacks stay shared. A list that
// is held in two places becomes two separate lists.
Value Value::deepCopy() const
{
    const Container* all = container();
    if (!all)
        return *this;
    const auto copyEach = [](const QList<Value>& values) {
        QList<Value> copies;
        copies.reserve(values.size());
        for (const Value& value : values)
            copies.append(value.deepCopy());
        return copies;
    };
    const Ref<Container> copy = make<Container>();
    copy->items = copyEach(all->items);
    copy->setMembers(all->names(), copyEach(all->values()));
    return Value(_type, copy);
}

// Unlike toText(), tells undefined from null and a text from a number. A list shows its named
// members behind its items, as in [1, 2, name: 3].
QString Value::dump() const
{
    switch (_type) {
    case Type::Undefined:
        return Literal(u"undefined");
    case Type::Null:
        return Literal(u"null");
    case Type::Text:
        return u'"' + _text + u'"';
    case Type::List:
    case Type::Record: {
        QStringList parts;
        for (const Value& item : items())
            parts.append(item.dump());
        for (const auto& [name, value] : members())
            parts.append(name + u": "_s + value.dump());
        const QString inner = parts.join(u", "_s);
        return _type == Type::List ? u'[' + inner + u']' : u'{' + inner + u'}';
    }
    default:
        return toText();
    }
}

bool looselyEqual(const Value& a, const Value& b)
{
    using Type = Value::Type;
    // Must come before the comparison by number, where null would turn into 0 and equal it.
    if (a.isNone() || b.isNone())
        return a.isNone() && b.isNone();
    if (a.type() == b.type()) {
        switch (a.type()) {
        case Type::Text:
            return a.toText() == b.toText();
        case Type::List:
        case Type::Record:
            // Lists and records are equal only if they are the same one: two separate lists [1]
            // differ here, but not for deeplyEqual().
            return &a.items() == &b.items();
        case Type::Instance:
            return a.toObject() == b.toObject();
        case Type::Class:
            return a.toClass() == b.toClass();
        case Type::Bytes:
            return a.toBytes() == b.toBytes();
        case Type::Callback:
            return deeplyEqual(a, b);
        default:
            return a.toNumber() == b.toNumber();
        }
    }
    if (a.type() >= Type::Bytes && b.type() >= Type::Bytes)
        return false;
    // Compares a list or an object with a text or number by its text: [5] equals 5.
    if (a.type() >= Type::Bytes)
        return looselyEqual(a.toText(), b);
    if (b.type() >= Type::Bytes)
        return looselyEqual(a, b.toText());
    // Plain values of different types meet as numbers: true equals 1 and "1". A text that is no
    // number becomes NaN, which equals nothing.
    return a.toNumber() == b.toNumber();
}

bool deeplyEqual(const Value& a, const Value& b)
{
    using Type = Value::Type;
    // Comes before the check of the types, since 1 may be stored as an integer or as a double.
    // Here NaN equals NaN, unlike in looselyEqual().
    if (a.isNumber() && b.isNumber())
        return a.toNumber() == b.toNumber() || (std::isnan(a.toNumber()) && std::isnan(b.toNumber()));
    if (a.type() != b.type())
        return false;
    switch (a.type()) {
    case Type::Undefined:
    case Type::Null:
        return true;
    case Type::List:
    case Type::Record: {
        if (a.size() != b.size() || a.members().size() != b.members().size())
            return false;
        for (qsizetype i = 0; i < a.size(); ++i) {
            if (!deeplyEqual(a.items()[i], b.items()[i]))
                return false;
        }
        // Names within a container are all different, so with equal counts it is enough to look up
        // those of one side. Their order does not matter.
        for (const auto& [name, value] : a.members()) {
            if (!b.has(name) || !deeplyEqual(value, b[name]))
                return false;
        }
        return true;
    }
    // looselyEqual() hands callbacks over to this function. Without this case, the default below
    // would hand them back without end.
    case Type::Callback:
        return *a.callback() == *b.callback();
    default:
        return looselyEqual(a, b);
    }
}

QString numberText(double value)
{
    if (std::isnan(value))
        return Literal(u"NaN");
    if (std::isinf(value))
        return value > 0 ? Literal(u"Infinity") : Literal(u"-Infinity");
    // Also catches negative zero, which would be written as "-0".
    if (value == 0)
        return Literal(u"0");
    char buffer[64];
    // Only very large and very small numbers are written with an exponent.
    const double size = std::abs(value);
    const auto format = size >= 1e21 || size < 1e-6 ? std::chars_format::scientific : std::chars_format::fixed;
    // Without a precision, to_chars() writes the fewest digits that read back as the same number.
    // The limits above keep even the fixed form far shorter than the buffer, so its error code is
    // not needed.
    const auto end = std::to_chars(buffer, buffer + sizeof(buffer), value, format).ptr;
    QString text = QString::fromLatin1(buffer, end - buffer);
    // Drops the 0 of an exponent: "1e-07" becomes "1e-7".
    const qsizetype exponent = text.indexOf(u'e');
    // Behind the sign there are at least two digits, so only a leading 0 goes: "1e+21" stays as it
    // is.
    if (exponent >= 0 && text.size() > exponent + 3 && text[exponent + 2] == u'0')
        text.remove(exponent + 2, 1);
    return text;
}

double textNumber(const QString& text)
{
    const QString trimmed = text.trimmed();
    // An empty or blank text counts as 0, not as NaN.
    if (trimmed.isEmpty())
        return 0;
    bool valid = false;
    // "0x10" gives 16. A sign in front, as in "-0x10", leads past this branch and ends as NaN.
    if (trimmed.startsWith(u"0x", Qt::CaseInsensitive)) {
        const qulonglong number = trimmed.mid(2).toULongLong(&valid, 16);
        return valid ? double(number) : std::numeric_limits<double>::quiet_NaN();
    }
    if (trimmed == u"Infinity" || trimmed == u"-Infinity")
        return trimmed[0] == u'-' ? -std::numeric_limits<double>::infinity() : std::numeric_limits<double>::infinity();
    // Accepts a number that is too large or too small as well.
    return isDecimal(trimmed) ? trimmed.toDouble() : std::numeric_limits<double>::quiet_NaN();
}

// Values from 2 to the power of 31 on turn negative: 4294967295 becomes -1.
qint32 wrapInt(double value) { return qint32(wrapUInt(value)); }

quint32 wrapUInt(double value)
{
    if (!std::isfinite(value))
        return 0;
    constexpr double Range = 4294967296.0;
    // Brings the number into range first, since converting a double that does not fit is undefined
    // in C++. fmod() keeps the sign, hence the step below: -1.5 is cut to -1 and becomes
    // 4294967295.
    double rest = std::fmod(std::trunc(value), Range);
    if (rest < 0)
        rest += Range;
    return quint32(rest);
}
