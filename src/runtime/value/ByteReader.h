#pragma once

#include <QByteArrayView>
#include <QtEndian>

// Thrown inside the readers of outside data when it is cut, nests too deep or names what is not there. It never leaves
// them: their callers get no value.
struct BadInput {
    // Whether the data end too early. What is cut on its way does, though other nonsense may look so, too.
    bool endsEarly = false;
};

// Walks over bytes from outside, with numbers in network order. Throws BadInput instead of going past their end.
class ByteReader {
public:
    explicit ByteReader(QByteArrayView bytes) : _at(bytes.data()), _end(bytes.data() + bytes.size()) {}

    qsizetype left() const { return _end - _at; }

    quint8 byte() { return quint8(*take(1)); }
    template <class T>
    T number()
    {
        return qFromBigEndian<T>(take(sizeof(T)));
    }
    // Takes a size as outside data names it: it may be too large for a phone's qsizetype.
    QByteArrayView bytes(qint64 size) { return {take(size), qsizetype(size)}; }

    // Stands for one level of nesting while it lives. A reader makes one for each value that holds others. Too many
    // levels are refused, since they would exhaust the stack.
    class Level {
    public:
        explicit Level(ByteReader& reader) : _depth(reader._depth)
        {
            if (_depth == MostLevels)
                throw BadInput();
            ++_depth;
        }
        ~Level() { --_depth; }
        Level(const Level&) = delete;
        Level& operator=(const Level&) = delete;

    private:
        int& _depth;
    };
    static constexpr int MostLevels = 64;
    int depth() const { return _depth; }

private:
    const char* take(qint64 size)
    {
        if (size < 0 || size > left())
            throw BadInput{.endsEarly = true};
        return std::exchange(_at, _at + size);
    }

    const char* _at;
    const char* _end;
    int _depth = 0;
};
