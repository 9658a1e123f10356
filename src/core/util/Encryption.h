#pragma once

#include <QString>

// Texts as the gateway wants them hidden. Neither the texts nor the keys are ever logged.
class Encryption {
public:
    static QString encrypt(const QString& data, const QString& key);
    // The zeros that fill the last block stay at the end.
    static QString decrypt(const QString& data, const QString& key);
    // With one of the password keys, whose number stands at the end.
    static QString encryptPassword(const QString& password);
};
