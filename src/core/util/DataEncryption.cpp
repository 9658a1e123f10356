#include "core/util/DataEncryption.h"

#include "core/util/Rijndael.h"
#include "runtime/base/Error.h"

#include <QRandomGenerator>

static QByteArray randomBlock(int size)
{
    QList<quint32> words(size / int(sizeof(quint32)));
    QRandomGenerator::system()->fillRange(words.data(), words.size());
    return {reinterpret_cast<const char*>(words.constData()), size};
}

// Returns the bytes for a length in bits.
static int lengthOf(int bits)
{
    if (bits != 0 && bits != 128 && bits != 192 && bits != 256)
        throw Error(u"No cipher has keys or blocks of %1 bits!"_s.arg(bits));
    return (bits ? bits : 128) / 8;
}

QByteArray lowBytes(const QString& text)
{
    QByteArray bytes;
    for (const QChar unit : text)
        bytes.append(char(unit.unicode()));
    return bytes;
}

DataEncryption::DataEncryption(int keySize, int blockSize)
    : _keySize(lengthOf(keySize)),
      _blockSize(lengthOf(blockSize))
{}

QByteArray DataEncryption::keyOf(const QString& key) const
{
    constexpr bool CutLonger = true;
    return lowBytes(key).leftJustified(_keySize, '\0', CutLonger);
}

QString DataEncryption::encrypt(const QString& src, const QString& key, const QString& mode) const
{
    QByteArray plain = lowBytes(src);
    plain.append((_blockSize - plain.size() % _blockSize) % _blockSize, '\0');
    // Without such a block the cipher works in the mode ECB.
    const QByteArray randomStart = mode == CBC ? randomBlock(_blockSize) : QByteArray();
    const QByteArray hidden = randomStart + rijndael::encrypt(plain, keyOf(key), _blockSize, randomStart);
    // The hidden form of an empty text is empty as well, but not null: the gateway would take null for a missing value.
    return hidden.isEmpty() ? u""_s : QString::fromLatin1(hidden.toHex());
}

QString DataEncryption::decrypt(const QString& src, const QString& key, const QString& mode) const
{
    const QByteArray bytes = QByteArray::fromHex((src.startsWith(u"0x") ? src.mid(2) : src).toLatin1());
    const QByteArray randomStart = mode == CBC ? bytes.left(_blockSize) : QByteArray();
    // Leaves out what stands after the last whole block, for it can't be deciphered.
    const QByteArray hidden = bytes.first(bytes.size() - bytes.size() % _blockSize).mid(randomStart.size());
    return QString::fromLatin1(rijndael::decrypt(hidden, keyOf(key), _blockSize, randomStart));
}
