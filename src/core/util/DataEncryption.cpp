#include "core/util/DataEncryption.h"

#include "runtime/base/Error.h"

#include <QRandomGenerator>

#include <array>

namespace {

using Byte = quint8;
using Box = std::array<Byte, 256>;
using Column = std::array<Byte, 4>;

constexpr int MostColumns = 8;

// In the field of 256 elements.
constexpr Byte doubled(Byte value) { return Byte(value << 1 ^ (value & 0x80 ? 0x1B : 0)); }

constexpr Byte times(Byte value, int factor)
{
    Byte product = 0;
    for (; factor; factor >>= 1, value = doubled(value)) {
        if (factor & 1)
            product ^= value;
    }
    return product;
}

// Each byte's inverse in that field, with its bits mixed.
constexpr Box substitution()
{
    Box box{};
    const auto rotated = [](Byte value, int bits) { return Byte(value << bits | value >> (8 - bits)); };
    // 3 reaches every element but 0, and 0xF6 is its inverse.
    Byte element = 1, inverse = 1;
    do {
        element = times(element, 3);
        inverse = times(inverse, 0xF6);
        box[element] = inverse ^ rotated(inverse, 1) ^ rotated(inverse, 2) ^ rotated(inverse, 3) ^ rotated(inverse, 4) ^
                       Byte(0x63);
    } while (element != 1);
    box[0] = 0x63;
    return box;
}

constexpr Box inverted(const Box& box)
{
    Box inverse{};
    for (std::size_t i = 0; i < box.size(); ++i)
        inverse[box[i]] = Byte(i);
    return inverse;
}

constexpr Box SBox = substitution();
constexpr Box SBoxInverse = inverted(SBox);

// The block transformation with one key.
class BlockCipher {
public:
    BlockCipher(const QByteArray& key, int columns)
        : _columns(columns),
          _rounds(std::max(int(key.size()) / 4, columns) + 6),
          _roundKeys(expanded(key, columns * (_rounds + 1)))
    {}

    int size() const { return 4 * _columns; }

    QByteArray encrypt(const QByteArray& block) const
    {
        State state = read(block);
        addKey(state, 0);
        for (int round = 1; round <= _rounds; ++round) {
            substitute(state, SBox);
            shiftRows(state, 1);
            if (round < _rounds)
                mixColumns(state, {2, 3, 1, 1});
            addKey(state, round);
        }
        return written(state);
    }

    QByteArray decrypt(const QByteArray& block) const
    {
        State state = read(block);
        for (int round = _rounds; round > 0; --round) {
            addKey(state, round);
            if (round < _rounds)
                mixColumns(state, {14, 11, 13, 9});
            shiftRows(state, -1);
            substitute(state, SBoxInverse);
        }
        addKey(state, 0);
        return written(state);
    }

private:
    using State = std::array<Column, MostColumns>;

    static std::vector<Column> expanded(const QByteArray& key, int count)
    {
        const int given = int(key.size()) / 4;
        std::vector<Column> words(static_cast<std::size_t>(count));
        Byte roundConstant = 1;
        for (int i = 0; i < count; ++i) {
            if (i < given) {
                std::copy_n(key.begin() + 4 * i, 4, words[i].begin());
                continue;
            }
            Column word = words[i - 1];
            if (i % given == 0)
                std::rotate(word.begin(), word.begin() + 1, word.end());
            if (i % given == 0 || (given > 6 && i % given == 4)) {
                for (Byte& byte : word)
                    byte = SBox[byte];
            }
            if (i % given == 0)
                word[0] ^= std::exchange(roundConstant, doubled(roundConstant));
            for (int row = 0; row < 4; ++row)
                words[i][row] = word[row] ^ words[i - given][row];
        }
        return words;
    }

    State read(const QByteArray& block) const
    {
        State state{};
        for (int i = 0; i < size(); ++i)
            state[i / 4][i % 4] = Byte(block[i]);
        return state;
    }

    QByteArray written(const State& state) const
    {
        QByteArray block;
        for (int i = 0; i < size(); ++i)
            block.append(char(state[i / 4][i % 4]));
        return block;
    }

    void addKey(State& state, int round) const
    {
        for (int i = 0; i < size(); ++i)
            state[i / 4][i % 4] ^= _roundKeys[round * _columns + i / 4][i % 4];
    }

    static void substitute(State& state, const Box& box)
    {
        for (Column& column : state) {
            for (Byte& byte : column)
                byte = box[byte];
        }
    }

    // To the left, or with -1 back to the right.
    void shiftRows(State& state, int direction) const
    {
        const State before = state;
        for (int row = 1; row < 4; ++row) {
            const int offset = _columns == 8 && row > 1 ? row + 1 : row;
            for (int column = 0; column < _columns; ++column)
                state[column][row] = before[(column + direction * offset + _columns) % _columns][row];
        }
    }

    static void mixColumns(State& state, const std::array<int, 4>& factors)
    {
        for (Column& column : state) {
            const Column before = column;
            for (int row = 0; row < 4; ++row) {
                column[row] = 0;
                for (int other = 0; other < 4; ++other)
                    column[row] ^= times(before[(row + other) % 4], factors[other]);
            }
        }
    }

    const int _columns;
    const int _rounds;
    const std::vector<Column> _roundKeys;
};

QByteArray combined(QByteArray a, const QByteArray& b)
{
    for (int i = 0; i < a.size(); ++i)
        a[i] = char(a[i] ^ b[i]);
    return a;
}

QByteArray randomBytes(int count)
{
    QByteArray bytes;
    for (int i = 0; i < count; ++i)
        bytes.append(char(QRandomGenerator::system()->bounded(256)));
    return bytes;
}

BlockCipher cipher(const QString& key, int keySize, int blockSize)
{
    return {lowBytes(key).leftJustified(keySize / 8, '\0', true), blockSize / 32};
}

} // namespace

QByteArray lowBytes(const QString& text)
{
    QByteArray bytes;
    for (const QChar unit : text)
        bytes.append(char(unit.unicode()));
    return bytes;
}

DataEncryption::DataEncryption(int keySize, int blockSize) : _keySize(keySize), _blockSize(blockSize)
{
    for (const int size : {keySize, blockSize}) {
        if (size != 128 && size != 192 && size != 256)
            throw Error(u"No cipher has keys or blocks of %1 bits!"_s.arg(size));
    }
}

QString DataEncryption::encrypt(const QString& src, const QString& key, const QString& mode) const
{
    const BlockCipher cipher = ::cipher(key, _keySize, _blockSize);
    const bool isChained = mode == CBC;
    QByteArray last = isChained ? randomBytes(cipher.size()) : QByteArray();
    QByteArray result = last;
    const QByteArray plain = lowBytes(src);
    for (qsizetype i = 0; i < plain.size(); i += cipher.size()) {
        const QByteArray block = plain.mid(i, cipher.size()).leftJustified(cipher.size(), '\0');
        last = cipher.encrypt(isChained ? combined(block, last) : block);
        result += last;
    }
    return QString::fromLatin1(result.toHex());
}

QString DataEncryption::decrypt(const QString& src, const QString& key, const QString& mode) const
{
    const BlockCipher cipher = ::cipher(key, _keySize, _blockSize);
    const QByteArray bytes = QByteArray::fromHex((src.startsWith(u"0x") ? src.mid(2) : src).toLatin1());
    const bool isChained = mode == CBC;
    QByteArray result;
    // What is left after the last whole block holds no text.
    for (qsizetype i = isChained ? cipher.size() : 0; i + cipher.size() <= bytes.size(); i += cipher.size()) {
        const QByteArray plain = cipher.decrypt(bytes.mid(i, cipher.size()));
        result += isChained ? combined(plain, bytes.mid(i - cipher.size(), cipher.size())) : plain;
    }
    return QString::fromLatin1(result);
}
