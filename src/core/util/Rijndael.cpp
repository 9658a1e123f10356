#include "core/util/Rijndael.h"

#include <array>
#include <bit>
#include <vector>

namespace {

using Byte = quint8;
using Box = std::array<Byte, 256>;
// A block has columns of so many bytes, one in each row.
constexpr int Rows = 4;

// The bytes are polynomials, of which the sum is the exclusive or.
constexpr Byte doubled(Byte a) { return Byte(a << 1 ^ (a & 0x80 ? 0x1B : 0)); }

constexpr Byte product(Byte a, Byte b)
{
    Byte sum = 0;
    for (; b; b >>= 1, a = doubled(a))
        if (b & 1)
            sum ^= a;
    return sum;
}

constexpr Box makeSubstitutes()
{
    Box box = {0x63};
    // 3 yields all bytes but 0 by its powers, and 0xF6 is its reciprocal: so the two run through all pairs of a byte
    // and its reciprocal.
    Byte power = 1, reciprocal = 1;
    do {
        power = product(power, 3);
        reciprocal = product(reciprocal, 0xF6);
        Byte turned = 0x63;
        for (int bits = 0; bits <= 4; ++bits)
            turned ^= std::rotl(reciprocal, bits);
        box[power] = turned;
    } while (power != 1);
    return box;
}

constexpr Box inverted(const Box& box)
{
    Box inverse = {};
    for (int i = 0; i < int(box.size()); ++i)
        inverse[box[i]] = Byte(i);
    return inverse;
}

constexpr Box Substitutes = makeSubstitutes(), Originals = inverted(Substitutes);

class Cipher {
public:
    Cipher(const QByteArray& key, int blockSize)
        : _columns(blockSize / Rows),
          _rounds(std::max(int(key.size()) / Rows, _columns) + 6),
          _keys(key.begin(), key.end())
    {
        // Each further word of the key is the sum of two earlier ones: of the last one, and of that a whole key before.
        const int length = int(key.size()) / Rows;
        Byte constant = 1;
        for (int word = length; word < _columns * (_rounds + 1); ++word) {
            std::array<Byte, Rows> last;
            std::copy(_keys.end() - Rows, _keys.end(), last.begin());
            if (word % length == 0)
                std::rotate(last.begin(), last.begin() + 1, last.end());
            if (word % length == 0 || (length > 6 && word % length == 4))
                for (Byte& byte : last)
                    byte = Substitutes[byte];
            if (word % length == 0)
                last[0] ^= std::exchange(constant, doubled(constant));
            for (const Byte byte : last)
                _keys.push_back(byte ^ _keys[_keys.size() - key.size()]);
        }
    }

    void encipher(QByteArray& block) const
    {
        addKey(block, 0);
        for (int round = 1; round <= _rounds; ++round) {
            substitute(block, Substitutes);
            shiftRows(block, 1);
            if (round < _rounds)
                mixColumns(block, {2, 3, 1, 1});
            addKey(block, round);
        }
    }
    void decipher(QByteArray& block) const
    {
        for (int round = _rounds; round > 0; --round) {
            addKey(block, round);
            if (round < _rounds)
                mixColumns(block, {14, 11, 13, 9});
            shiftRows(block, -1);
            substitute(block, Originals);
        }
        addKey(block, 0);
    }

private:
    void addKey(QByteArray& block, int round) const
    {
        for (int i = 0; i < block.size(); ++i)
            block[i] = char(block[i] ^ _keys[round * block.size() + i]);
    }
    static void substitute(QByteArray& block, const Box& box)
    {
        for (char& byte : block)
            byte = char(box[Byte(byte)]);
    }
    void shiftRows(QByteArray& block, int direction) const
    {
        // In the largest blocks the last two rows go one place further.
        const int further = _columns == 8 ? 1 : 0;
        const QByteArray before = block;
        for (int row = 1; row < Rows; ++row) {
            const int places = direction * (row > 1 ? row + further : row);
            for (int column = 0; column < _columns; ++column)
                block[column * Rows + row] = before[(column + places + _columns) % _columns * Rows + row];
        }
    }
    static void mixColumns(QByteArray& block, const std::array<Byte, Rows>& factors)
    {
        const QByteArray before = block;
        for (int i = 0; i < block.size(); ++i) {
            Byte sum = 0;
            for (int row = 0; row < Rows; ++row)
                sum ^= product(Byte(before[i / Rows * Rows + (i + row) % Rows]), factors[row]);
            block[i] = char(sum);
        }
    }

    int _columns;
    int _rounds;
    // The keys of all rounds, one after another.
    std::vector<Byte> _keys;
};

void add(QByteArray& block, const QByteArray& other)
{
    for (int i = 0; i < other.size(); ++i)
        block[i] = char(block[i] ^ other[i]);
}

} // namespace

QByteArray rijndael::encrypt(const QByteArray& blocks, const QByteArray& key, int blockSize,
                             const QByteArray& initVector)
{
    const Cipher cipher(key, blockSize);
    QByteArray result, before = initVector;
    for (int i = 0; i < blocks.size(); i += blockSize) {
        QByteArray block = blocks.mid(i, blockSize);
        add(block, before);
        cipher.encipher(block);
        result += block;
        if (!initVector.isEmpty())
            before = block;
    }
    return result;
}

QByteArray rijndael::decrypt(const QByteArray& blocks, const QByteArray& key, int blockSize,
                             const QByteArray& initVector)
{
    const Cipher cipher(key, blockSize);
    QByteArray result, before = initVector;
    for (int i = 0; i < blocks.size(); i += blockSize) {
        const QByteArray hidden = blocks.mid(i, blockSize);
        QByteArray block = hidden;
        cipher.decipher(block);
        add(block, before);
        result += block;
        if (!initVector.isEmpty())
            before = hidden;
    }
    return result;
}
