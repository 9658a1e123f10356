#pragma once

#include "runtime/base/Literal.h"

#include <QByteArray>

// Returns the low byte of each character. Ciphers and digests are made of these, since the gateway does so too.
QByteArray lowBytes(const QString& text);

// Enciphers and deciphers texts by Rijndael as the gateway does, with keys and blocks of 128, 192 or 256 bits; 0 stands
// for 128. With blocks of 128 bits this is AES. Zeros fill up a text to whole blocks, and a short key to its length; a
// longer one is cut. The enciphered text is written in hexadecimal digits.
class DataEncryption {
public:
    static constexpr Literal ECB = u"ECB";
    // The mode in which each block depends on the one before it. The text begins with a random block.
    static constexpr Literal CBC = u"CBC";

    explicit DataEncryption(int keySize = 128, int blockSize = 128);

    QString encrypt(const QString& src, const QString& key, const QString& mode = ECB) const;
    // Deciphers a text. Zeros that have filled up its last block stay at its end.
    QString decrypt(const QString& src, const QString& key, const QString& mode = ECB) const;

private:
    QByteArray keyOf(const QString& key) const;

    // The lengths in bytes.
    int _keySize;
    int _blockSize;
};
