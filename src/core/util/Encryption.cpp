#include "core/util/Encryption.h"

#include "core/config/BuildSettings.h"
#include "core/util/DataEncryption.h"

#include <QRandomGenerator>

#include <cmath>

QString Encryption::encrypt(const QString& data, const QString& key) { return DataEncryption().encrypt(data, key); }

QString Encryption::decrypt(const QString& data, const QString& key) { return DataEncryption().decrypt(data, key); }

QString Encryption::encryptPassword(const QString& password)
{
    const QList<QString>& keys = BuildSettings::current().cipherKeysPassword;
    // The first and the last key are taken half as often as the others.
    const double lastKey = double(keys.size() - 1);
    const int number = int(std::round(QRandomGenerator::global()->generateDouble() * lastKey));
    // The number at the end says which key was taken.
    return encrypt(password, keys[number]) + QString::number(number);
}
