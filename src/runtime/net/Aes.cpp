#include "runtime/net/Aes.h"

#include "runtime/base/Error.h"

#include <openssl/evp.h>

#include <memory>

namespace {

// Has the numbers that the library expects: 0 deciphers, 1 enciphers.
enum Direction { Decipher, Encipher };

const unsigned char* bytesOf(const QByteArray& array)
{
    return reinterpret_cast<const unsigned char*>(array.constData());
}

const EVP_CIPHER* cipherFor(qsizetype keySize, bool isChained)
{
    switch (keySize) {
    case 16:
        return isChained ? EVP_aes_128_cbc() : EVP_aes_128_ecb();
    case 24:
        return isChained ? EVP_aes_192_cbc() : EVP_aes_192_ecb();
    case 32:
        return isChained ? EVP_aes_256_cbc() : EVP_aes_256_ecb();
    default:
        throw Error(u"No cipher has keys of %1 bytes!"_s.arg(keySize));
    }
}

QByteArray translated(const QByteArray& blocks, const QByteArray& key, const QByteArray& initVector,
                      Direction direction)
{
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(),
                                                                                 &EVP_CIPHER_CTX_free);
    QByteArray result(blocks.size(), '\0');
    int size = 0;
    const bool isDone = EVP_CipherInit_ex(cipher.get(), cipherFor(key.size(), !initVector.isEmpty()), nullptr,
                                          bytesOf(key), bytesOf(initVector), direction) == 1 &&
                        EVP_CIPHER_CTX_set_padding(cipher.get(), 0) == 1 &&
                        EVP_CipherUpdate(cipher.get(), reinterpret_cast<unsigned char*>(result.data()), &size,
                                         bytesOf(blocks), int(blocks.size())) == 1;
    if (!isDone || size != blocks.size())
        throw Error(u"The cipher has failed!"_s);
    return result;
}

} // namespace

QByteArray aes::encrypt(const QByteArray& blocks, const QByteArray& key, const QByteArray& initVector)
{
    return translated(blocks, key, initVector, Encipher);
}

QByteArray aes::decrypt(const QByteArray& blocks, const QByteArray& key, const QByteArray& initVector)
{
    return translated(blocks, key, initVector, Decipher);
}
