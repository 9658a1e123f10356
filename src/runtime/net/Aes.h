#pragma once

#include <QByteArray>

// Enciphers and deciphers whole blocks of 16 bytes by AES, with a key of 16, 24 or 32 bytes. Filling up the last block
// is left to the caller.
namespace aes {

constexpr int BLOCK_SIZE = 16;

// With an initialisation vector the mode is CBC, without one it is ECB.
QByteArray encrypt(const QByteArray& blocks, const QByteArray& key, const QByteArray& initVector = {});
QByteArray decrypt(const QByteArray& blocks, const QByteArray& key, const QByteArray& initVector = {});

} // namespace aes
