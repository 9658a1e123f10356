#include "gamehost/Signature.h"

#include "core/util/DataEncryption.h"

#include <QCryptographicHash>
#include <QRegularExpression>

#include <cmath>

namespace {

bool readsAsNumber(const QString& text)
{
    static const QRegularExpression number(
        u"^\\s*([+-]?(\\d+\\.?\\d*|\\.\\d+)([eE][+-]?\\d+)?|0[xX][0-9a-fA-F]+|-?Infinity)?\\s*$"_s);
    return number.match(text).hasMatch();
}

// Returns what an argument adds to the text that is signed: its key, and then its value if that is a flag, a number or
// a text that reads as a number. Other texts add nothing but their keys.
QString signedPart(const QString& key, const Value& value)
{
    QString text = key;
    for (qsizetype index = 0; index < value.size(); ++index)
        text += signedPart(QString::number(index), value.at(index));
    for (const Value::Member& member : value.members())
        text += signedPart(member.first, member.second);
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
    return md5(clientIdentifier + QString::number(accountId) + seed + signedPart({}, Value::list(arguments)));
}

QString encipher(const QString& text, const QList<QString>& keys, int number)
{
    return DataEncryption().encrypt(text, keys.value(number)) + QString::number(number);
}

QString decipher(const QString& hidden, const QList<QString>& keys)
{
    QString plain = DataEncryption().decrypt(hidden.chopped(1), keys.value(hidden.right(1).toInt()));
    // The cipher fills its last block up with zeros.
    while (plain.endsWith(QChar(0)))
        plain.chop(1);
    return plain;
}
