// Has an include guard, since "pragma once" can fail for headers that are also precompiled: see runtime/precompiled.h.
#ifndef KQ_VALUE_H
#define KQ_VALUE_H

#include "runtime/base/Callback.h"
#include "runtime/base/ClassId.h"
#include "runtime/base/Literal.h"

#include <QByteArray>
#include <QList>
#include <QString>

#include <initializer_list>
#include <utility>

class RecordNames;

// Any value that the gateway speaks, and any that rows and messages carry: numbers, texts, lists, records, and also
// counted objects, classes and callbacks. Lists and records are shared: a copy of the value is the same list. Records
// keep the order of their members, and lists can have named members too.
class Value {
public:
    // The order counts: up to Null there is no value, from Text on there is memory to release, and from Bytes on it is
    // that of an object.
    enum class Type : quint8 {
        Undefined,
        Null,
        Boolean,
        Integer,
        Number,
        Date,
        Text,
        Bytes,
        List,
        Record,
        Instance,
        Class,
        Callback,
    };
    using Member = std::pair<QString, Value>;
    class Members;

    Value() {}
    Value(std::nullptr_t) : _type(Type::Null) {}
    Value(bool value);
    Value(int value);
    Value(unsigned value);
    Value(qint64 value);
    Value(quint64 value);
    Value(double value);
    // Makes a text, or null of a null text.
    Value(QString value);
    Value(const Literal& value) : Value(value.text()) {}
    template <std::size_t N>
    Value(const char16_t (&value)[N]) : Value(Literal(value))
    {}
    Value(const QByteArray& value);
    Value(const ClassId& value);
    template <std::derived_from<CallbackBase> C>
    Value(const C& callback);
    // Makes a reference to an object, or null of nullptr.
    Value(Object* value);
    template <class T>
    Value(const Ref<T>& value) : Value(static_cast<Object*>(value.get()))
    {}
    template <std::derived_from<Object> T>
    Value(T* value) : Value(static_cast<Object*>(value))
    {}

    Value(const Value& other);
    Value(Value&& other) noexcept;
    Value& operator=(Value other) noexcept;
    ~Value()
    {
        if (_type >= Type::Text)
            release();
    }

    // Makes lists and records: list({1, u"two"}) and record({{u"id", 7}, {u"name", u"Ann"}}).
    static Value list(std::initializer_list<Value> items = {});
    static Value list(QList<Value> items);
    static Value record(std::initializer_list<Member> members = {});
    // Makes a record of as many values as names, for readers of many records that are alike.
    static Value record(RecordNames* names, QList<Value> values);
    static Value date(double millisecondsSinceEpoch);

    Type type() const { return _type; }
    bool isUndefined() const { return _type == Type::Undefined; }
    // Whether the value is undefined or null.
    bool isNone() const { return _type <= Type::Null; }
    bool isNumber() const { return _type == Type::Integer || _type == Type::Number; }
    bool isText() const { return _type == Type::Text; }
    bool isList() const { return _type == Type::List; }
    bool isRecord() const { return _type == Type::Record; }

    // The conversions never fail. toBool() returns false for 0, not-a-number, "", null and undefined, else true.
    bool toBool() const;
    // Returns the number, cut toward zero and wrapped into 32 bits; 0 for what is no number.
    qint32 toInt() const;
    quint32 toUInt() const;
    // Returns the number, also that of a flag, a date or a text; 0 for null and "", not-a-number for all else.
    double toNumber() const;
    // Returns the value as a text; the null text for null and undefined.
    QString toText() const;
    // Returns the milliseconds since 1970 of a date, and toNumber() of all else.
    double toDate() const;
    // Returns the bytes; an empty array for other values.
    QByteArray toBytes() const;
    // Returns the object if it is of class T, else nullptr.
    template <class T = Object>
    T* toObject() const
    {
        return dynamic_cast<T*>(instance());
    }
    ClassId toClass() const;
    // Returns the callback if it is of exactly this kind, else an unset one.
    template <class C>
    C toCallback() const;

    // Returns the number of a list's items.
    qsizetype size() const;
    // Returns the item; undefined if there is none.
    Value at(qsizetype index) const;
    void append(const Value& item);
    // Replaces the item, or appends one if the index is the list's size. Any other index changes nothing.
    void setAt(qsizetype index, const Value& item);
    void removeAt(qsizetype index);

    // Returns the member of a record, or of a list with named members; undefined if there is none. In a list a key that
    // is a whole number names an item.
    Value operator[](const QString& key) const;
    bool has(const QString& key) const;
    void set(const QString& key, const Value& value);
    bool remove(const QString& key);
    QList<QString> keys() const;

    // Returns the items of a list. A record whose keys are numbers is read as a list: its members come in the order of
    // their keys.
    QList<Value> values() const;

    // Returns a new record with the same members.
    Value copyOfMembers() const;
    // Copies lists and records all the way down; objects, classes and callbacks stay the same ones.
    Value deepCopy() const;

    // Returns the callback, whatever its arguments, to compare it with others; nullptr for other values.
    const CallbackBase* callback() const;

    // Returns the whole value as a nested text, for debugging and tests.
    QString dump() const;

    // Returns the items in their order, without copying them. The members of a record are walked by:
    //
    //     for (const auto& [name, value] : row.members())
    const QList<Value>& items() const;
    Members members() const;

private:
    class Container;

    struct AnyCallbackBox : Object {
        virtual const CallbackBase& base() const = 0;
    };
    template <class C>
    struct CallbackBox : AnyCallbackBox {
        explicit CallbackBox(const C& callback) : callback(callback) {}
        const CallbackBase& base() const override { return callback; }
        C callback;
    };

    Value(Type type, Object* payload);
    Object* instance() const { return _type == Type::Instance ? _object : nullptr; }
    Container* container() const;
    void release();

    union {
        bool _flag;
        qint32 _integer;
        double _number;
        // Lists, records, bytes, classes, callbacks and instances; held by count.
        Object* _object = nullptr;
        QString _text;
    };
    Type _type = Type::Undefined;
};

Q_DECLARE_TYPEINFO(Value, Q_RELOCATABLE_TYPE);

inline Value::Value(Value&& other) noexcept : _type(std::exchange(other._type, Type::Undefined))
{
    // Moves the content byte by byte, which all that a value can hold allows.
    std::memcpy(static_cast<void*>(&_text), static_cast<void*>(&other._text), sizeof(_text));
}

class Value::Members {
public:
    Members(QList<QString> names, QList<Value> values) : _names(std::move(names)), _values(std::move(values)) {}

    struct Iterator {
        using iterator_category = std::forward_iterator_tag;
        using difference_type = std::ptrdiff_t;
        using value_type = Member;
        using reference = std::pair<const QString&, const Value&>;
        using pointer = void;

        reference operator*() const { return {*name, *value}; }
        Iterator& operator++()
        {
            ++name;
            ++value;
            return *this;
        }
        bool operator==(const Iterator& other) const { return name == other.name; }

        const QString* name;
        const Value* value;
    };
    Iterator begin() const { return {_names.constData(), _values.constData()}; }
    Iterator end() const { return {_names.constData() + _names.size(), nullptr}; }
    qsizetype size() const { return _names.size(); }
    bool isEmpty() const { return _names.isEmpty(); }

private:
    // The walked names and values: shared copies, so that the record may change while its members are walked.
    QList<QString> _names;
    QList<Value> _values;
};

template <std::derived_from<CallbackBase> C>
Value::Value(const C& callback) : Value(Type::Callback, make<CallbackBox<C>>(callback))
{}

template <class C>
C Value::toCallback() const
{
    const auto* box = _type == Type::Callback ? dynamic_cast<const CallbackBox<C>*>(_object) : nullptr;
    return box ? box->callback : C();
}

// Whether the values are equal after conversion: "1" equals 1, "0" equals false, null equals undefined; lists, records
// and objects only when they are the same one.
bool looselyEqual(const Value& a, const Value& b);
// Whether the values are equal all the way down, types included.
bool deeplyEqual(const Value& a, const Value& b);

// Returns the shortest text of a number that reads back the same: 1000000 is "1000000".
QString numberText(double value);
// Returns the number that a text says; not-a-number for all other texts. Blanks around it, "" (0) and "0x10" are
// understood.
double textNumber(const QString& text);
// Cuts the number toward zero and wraps it into 32 bits; 0 for what is no number.
qint32 wrapInt(double value);
quint32 wrapUInt(double value);

#endif
