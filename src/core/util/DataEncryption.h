#pragma once

#include "runtime/base/Literal.h"

#include <QByteArray>

// Returns the low bytes of a text's characters, which is how the gateway reads the texts that are enciphered or
// digested.
QByteArray lowBytes(const QString& text);

// Enciphers and deciphers texts by AES as the gateway does, with keys of 128, 192 or 256 bits. Texts are filled up with
// zeros to whole blocks, short keys to whole keys, and what is enciphered reads as hexadecimal digits.
class DataEncryption {
public:
    static constexpr Literal ECB = u"ECB";
    // The mode in which each block depends on the one before it. The text begins with a random block.
    static constexpr Literal CBC = u"CBC";

    explicit DataEncryption(int keySize = 128);

    QString encrypt(const QString& src, const QString& key, const QString& mode = ECB) const;
    // Deciphers a text. The zeros that have filled its last block stay at its end.
    QString decrypt(const QString& src, const QString& key, const QString& mode = ECB) const;

private:
    QByteArray keyOf(const QString& key) const;

    int _keySize;
};
