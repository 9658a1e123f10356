#include "core/util/Hash.h"

#include "core/util/DataEncryption.h"

#include <QCryptographicHash>

QString Hash::calculate(const QString& text)
{
    return QString::fromLatin1(QCryptographicHash::hash(lowBytes(text), QCryptographicHash::Md5).toHex());
}
