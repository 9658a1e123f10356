#pragma once

#include <QByteArray>

// Enciphers and deciphers whole blocks of 16 bytes by AES, with a key of 16, 24 or 32 bytes. Filling up the last block
// is left to the caller.
namespace aes {

constexpr int BLOCK_SIZE = 16;

// Without a first block, each block is enciphered on its own (ECB). With one, each is mixed with the block before it,
// and the first one with that (CBC).
QByteArray encrypt(const QByteArray& blocks, const QByteArray& key, const QByteArray& firstBlock = {});
QByteArray decrypt(const QByteArray& blocks, const QByteArray& key, const QByteArray& firstBlock = {});

} // namespace aes
