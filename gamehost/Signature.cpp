#include "gamehost/Signature.h"

#include <QCryptographicHash>
#include <QRegularExpression>

#include <openssl/evp.h>

#include <cmath>
#include <memory>

namespace {

constexpr int BlockSize = 16;

QByteArray lowBytes(const QString& text)
{
    QByteArray bytes;
    for (const QChar unit : text)
        bytes.append(char(unit.unicode()));
    return bytes;
}

enum Direction { Decipher, Encipher };

// Each block on its own; short keys are filled with zeros.
QByteArray throughCipher(const QByteArray& blocks, const QString& key, Direction direction)
{
    const auto bytes = [](const QByteArray& array) { return reinterpret_cast<const unsigned char*>(array.data()); };
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(),
                                                                                 &EVP_CIPHER_CTX_free);
    EVP_CipherInit_ex(cipher.get(), EVP_aes_128_ecb(), nullptr,
                      bytes(lowBytes(key).leftJustified(BlockSize, '\0', true)), nullptr, direction);
    EVP_CIPHER_CTX_set_padding(cipher.get(), 0);
    QByteArray result(blocks.size() + BlockSize, '\0');
    int size = 0;
    EVP_CipherUpdate(cipher.get(), reinterpret_cast<unsigned char*>(result.data()), &size, bytes(blocks),
                     int(blocks.size()));
    return result.left(size);
}

bool readsAsNumber(const QString& text)
{
    static const QRegularExpression number(
        u"^\\s*([+-]?(\\d+\\.?\\d*|\\.\\d+)([eE][+-]?\\d+)?|0[xX][0-9a-fA-F]+|-?Infinity)?\\s*$"_s);
    return number.match(text).hasMatch();
}

// Free texts count by their key only; flags and whatever reads as a number by their value too.
QString flattened(const QString& key, const Value& value)
{
    QString text = key;
    for (qsizetype index = 0; index < value.size(); ++index)
        text += flattened(QString::number(index), value.at(index));
    for (const Value::Member& member : value.members())
        text += flattened(member.first, member.second);
    if (value.type() == Value::Type::Boolean)
        text += value.toBool() ? u'1' : u'0';
    else if (value.isText() ? readsAsNumber(value.toText()) : value.isNumber() && !std::isnan(value.toNumber()))
        text += value.toText();
    return text;
}

} // namespace

QString md5(const QString& text)
{
    return QString::fromLatin1(QCryptographicHash::hash(lowBytes(text), QCryptographicHash::Md5).toHex());
}

QString callSignature(const QString& clientIdentifier, qint64 accountId, const QString& seed,
                      const QList<Value>& arguments)
{
    return md5(clientIdentifier + QString::number(accountId) + seed + flattened({}, Value::list(arguments)));
}

QString encipher(const QString& text, const QList<QString>& keys, int number)
{
    QByteArray plain = lowBytes(text);
    plain.append((BlockSize - plain.size() % BlockSize) % BlockSize, '\0');
    return QString::fromLatin1(throughCipher(plain, keys.value(number), Encipher).toHex()) + QString::number(number);
}

QString decipher(const QString& hidden, const QList<QString>& keys)
{
    const QByteArray blocks = QByteArray::fromHex(hidden.left(hidden.size() - 1).toLatin1());
    QByteArray plain = throughCipher(blocks, keys.value(hidden.right(1).toInt()), Decipher);
    while (plain.endsWith('\0'))
        plain.chop(1);
    return QString::fromLatin1(plain);
}
