#pragma once

#include <QByteArray>

// Enciphers and deciphers whole blocks of 16 bytes by AES, with a key of 16, 24 or 32 bytes. Texts are not filled up
// here.
namespace aes {

constexpr int BLOCK_SIZE = 16;

// Enciphers blocks. Without a first block each is enciphered on its own, else it is chained to the one before it.
QByteArray encrypt(const QByteArray& blocks, const QByteArray& key, const QByteArray& firstBlock = {});
QByteArray decrypt(const QByteArray& blocks, const QByteArray& key, const QByteArray& firstBlock = {});

} // namespace aes
