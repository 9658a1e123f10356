#pragma once

#include <QByteArray>

// Enciphers and deciphers whole blocks by Rijndael, the cipher of which AES is the part with blocks of 16 bytes. Blocks
// and keys have 16, 24 or 32 bytes. It is made for the few blocks of a password or a digest, not for files.
namespace rijndael {

// With an initialisation vector the mode is CBC, without one it is ECB.
QByteArray encrypt(const QByteArray& blocks, const QByteArray& key, int blockSize, const QByteArray& initVector = {});
QByteArray decrypt(const QByteArray& blocks, const QByteArray& key, int blockSize, const QByteArray& initVector = {});

} // namespace rijndael
