#pragma once

#include <QByteArray>

// Enciphers and deciphers whole blocks of 16 bytes by AES, with a key of 16, 24 or 32 bytes. Filling up the last block
// is left to the caller.
namespace aes {

constexpr int BLOCK_SIZE = 16;

// Enciphers blocks. With a first block each is chained to the one before it, and the first of them to that; without one
// each is enciphered on its own.
QByteArray encrypt(const QByteArray& blocks, const QByteArray& key, const QByteArray& firstBlock = {});
QByteArray decrypt(const QByteArray& blocks, const QByteArray& key, const QByteArray& firstBlock = {});

} // namespace aes
