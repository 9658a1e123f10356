#pragma once

#include "runtime/value/RecordNames.h"
#include "runtime/value/Value.h"

#include <optional>
#include <vector>

class ByteReader;

// Writes a value as AMF 3, the bytes in which values travel to the gateway and rest in files. Objects, classes and
// callbacks do not travel: they are written as undefined. Typed objects are read as plain records, vectors as lists,
// XML as text.
QByteArray writeAmf3(const Value& value);

// Reads a value. Returns std::nullopt if the bytes are cut, nest deeper than 64 levels, or refer to a value that is not
// there or not complete.
std::optional<Value> readAmf3(const QByteArray& bytes);

// Writes several values that share their texts and lists: what was written before is only referred to.
class Amf3Writer {
public:
    explicit Amf3Writer(QByteArray& out) : _out(out) {}

    void write(const Value& value);

private:
    void writeSize(quint32 value);
    void writeText(const QString& text);
    void writeNumber(double value);
    void writeDouble(double value);
    void writeMembers(const Value& value);
    // Writes a reference to a list or record that was written before. If it was not, returns false, and the caller must
    // write it now.
    bool writeReference(const Value& value);

    QByteArray& _out;
    // The numbers by which later values refer to texts, and to lists and records.
    QHash<QString, int> _texts;
    QHash<const void*, int> _containers;
    // The number of lists, records, dates and byte arrays written. The reader counts them too, for references.
    int _objectCount = 0;
    // Whether a record was written, to whose beginning all later ones can refer.
    bool _areTraitsWritten = false;
};

// Reads what one Amf3Writer has written. Throws BadInput.
class Amf3Reader {
public:
    explicit Amf3Reader(ByteReader& in);

    Value read();

private:
    // How a record is built: the names of its first members, and whether others follow with their names.
    struct Traits {
        Ref<RecordNames> names;
        bool isDynamic = false;
        // Whether the record only wraps another value, which follows.
        bool isExternal = false;
    };
    // A value that later ones can refer to.
    struct Shared {
        Value value;
        // The number of values in it, with itself; 0 until it is complete.
        qint64 valueCount = 0;
        // How deep these values nest.
        int levels = 0;
    };

    quint32 readSize();
    const QString& readText();
    // Reads a value that others can refer to, or a reference to one.
    Value readObject(quint8 marker);
    Value readNew(quint8 marker, quint32 head);
    Value readArray(qsizetype size);
    Value readRecord(quint32 head);
    Value readDictionary(qsizetype size);
    template <class T>
    Value readVector(qsizetype size);
    Value readItems(qsizetype size);
    Value referredTo(quint32 index);
    Traits readTraits(quint32 head);

    ByteReader& _in;
    std::vector<QString> _texts;
    std::vector<Traits> _traits;
    std::vector<Shared> _objects;
    // The names of the latest record on each level: the next one there mostly has the same.
    std::vector<Ref<RecordNames>> _latestNames;
    // A few bytes can refer to the same list again and again, so that its values multiply. The numbers below set an end
    // to that.
    //
    // The number of values read so far, with those in lists that were referred to.
    qint64 _valueCount = 0;
    // How many of them came from references, and how many may.
    qint64 _repeatedCount = 0;
    const qint64 _mostRepeated;
    // The deepest level within the list or record that is being read.
    int _deepest = 0;
};
