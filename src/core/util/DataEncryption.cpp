#include "core/util/DataEncryption.h"

#include "runtime/base/Error.h"
#include "runtime/net/Aes.h"

#include <QRandomGenerator>

#include <array>

static QByteArray randomBlock()
{
    std::array<quint32, aes::BLOCK_SIZE / sizeof(quint32)> words;
    QRandomGenerator::system()->fillRange(words.data(), words.size());
    return {reinterpret_cast<const char*>(words.data()), aes::BLOCK_SIZE};
}

QByteArray lowBytes(const QString& text)
{
    QByteArray bytes;
    for (const QChar unit : text)
        bytes.append(char(unit.unicode()));
    return bytes;
}

DataEncryption::DataEncryption(int keySize) : _keySize(keySize)
{
    if (keySize != 128 && keySize != 192 && keySize != 256)
        throw Error(u"No cipher has keys of %1 bits!"_s.arg(keySize));
}

QByteArray DataEncryption::keyOf(const QString& key) const
{
    constexpr bool CutLonger = true;
    return lowBytes(key).leftJustified(_keySize / 8, '\0', CutLonger);
}

QString DataEncryption::encrypt(const QString& src, const QString& key, const QString& mode) const
{
    QByteArray plain = lowBytes(src);
    plain.append((aes::BLOCK_SIZE - plain.size() % aes::BLOCK_SIZE) % aes::BLOCK_SIZE, '\0');
    // Without such a block the cipher works in the mode ECB.
    const QByteArray randomStart = mode == CBC ? randomBlock() : QByteArray();
    const QByteArray hidden = randomStart + aes::encrypt(plain, keyOf(key), randomStart);
    // An empty text stays one. Without this it would become none, which the gateway does not take for a text.
    return hidden.isEmpty() ? u""_s : QString::fromLatin1(hidden.toHex());
}

QString DataEncryption::decrypt(const QString& src, const QString& key, const QString& mode) const
{
    const QByteArray bytes = QByteArray::fromHex((src.startsWith(u"0x") ? src.mid(2) : src).toLatin1());
    const QByteArray randomStart = mode == CBC ? bytes.left(aes::BLOCK_SIZE) : QByteArray();
    // Leaves out what stands after the last whole block, for it can't be deciphered.
    const qsizetype end = bytes.size() - bytes.size() % aes::BLOCK_SIZE;
    return QString::fromLatin1(aes::decrypt(bytes.sliced(0, end).mid(randomStart.size()), keyOf(key), randomStart));
}
