#pragma once

#include "runtime/base/Literal.h"

#include <QByteArray>

// Returns the low byte of each character. Ciphers and digests are made of these, since the gateway does so too.
QByteArray lowBytes(const QString& text);

// Enciphers and deciphers texts by AES as the gateway does, with keys of 128, 192 or 256 bits. Zeros fill up a text to
// whole blocks, and a short key to its length; a longer one is cut. The enciphered text is written in hexadecimal
// digits.
class DataEncryption {
public:
    static constexpr Literal ECB = u"ECB";
    // The mode in which each block depends on the one before it. The text begins with a random block.
    static constexpr Literal CBC = u"CBC";

    explicit DataEncryption(int keySize = 128);

    QString encrypt(const QString& src, const QString& key, const QString& mode = ECB) const;
    // Deciphers a text. Zeros that have filled up its last block stay at its end.
    QString decrypt(const QString& src, const QString& key, const QString& mode = ECB) const;

private:
    QByteArray keyOf(const QString& key) const;

    int _keySize;
};
