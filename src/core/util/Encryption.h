#pragma once

#include <QString>

// Enciphers texts as the gateway wants them. Neither the texts nor the keys are ever logged.
class Encryption {
public:
    static QString encrypt(const QString& data, const QString& key);
    // Deciphers a text. Zeros that have filled up its last block stay at its end.
    static QString decrypt(const QString& data, const QString& key);
    // Enciphers a password with any of the password keys. The key's number is the end of the result.
    static QString encryptPassword(const QString& password);
};
