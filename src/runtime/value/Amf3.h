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

// Reads a value; std::nullopt when the bytes say none: cut, nested deeper than 64, or referring to what is not there or
// to itself.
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
    bool writeKnown(const Value& value);

    QByteArray& _out;
    QHash<QString, int> _texts;
    QHash<const void*, int> _containers;
    int _objectCount = 0;
    bool _plainTraitsWritten = false;
};

// Reads what one Amf3Writer has written. Throws BadInput.
class Amf3Reader {
public:
    explicit Amf3Reader(ByteReader& in) : _in(in) {}

    Value read();

private:
    struct Traits {
        Ref<RecordNames> names;
        bool isDynamic = false;
        bool isExternal = false;
    };
    // A value that later ones can refer to. How much it holds is known when it is complete.
    struct Shared {
        Value value;
        int size = 0;
        int levels = 0;
    };

    quint32 readSize();
    const QString& readText();
    Value readObject(quint8 marker);
    Value readNew(quint8 marker, quint32 head);
    Value readArray(qsizetype size);
    Value readRecord(quint32 head);
    Value readDictionary(qsizetype size);
    template <class T>
    Value readVector(qsizetype size);
    Value readItems(qsizetype size);
    Value repeat(quint32 index);
    Traits readTraits(quint32 head);

    ByteReader& _in;
    std::vector<QString> _texts;
    std::vector<Traits> _traits;
    std::vector<Shared> _objects;
    // The names of the latest record on each level: the next one there mostly has the same.
    std::vector<Ref<RecordNames>> _latestNames;
    // The number of values read so far; below, the deepest level among them since the innermost open object began.
    int _count = 0;
    int _deepest = 0;
    int _repeated = 0;
};
