#pragma once

#include "runtime/base/Literal.h"

#include <QByteArray>

// The low bytes of a text's characters, which is how the gateway reads the texts that are enciphered or digested.
QByteArray lowBytes(const QString& text);

// AES as the gateway has it, with keys of 128, 192 or 256 bits. Texts are filled up with zeros to whole blocks, short
// keys to whole keys, and what is enciphered reads as hexadecimal digits.
class DataEncryption {
public:
    static constexpr Literal ECB = u"ECB";
    // Begins with a random block.
    static constexpr Literal CBC = u"CBC";

    explicit DataEncryption(int keySize = 128);

    QString encrypt(const QString& src, const QString& key, const QString& mode = ECB) const;
    // The zeros at the end stay.
    QString decrypt(const QString& src, const QString& key, const QString& mode = ECB) const;

private:
    QByteArray keyOf(const QString& key) const;

    int _keySize;
};
