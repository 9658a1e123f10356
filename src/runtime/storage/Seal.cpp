/*
 * Encrypts and authenticates bytes with AES-256 in GCM mode through OpenSSL. Closing and opening
 * share begin(), which sets up the cipher and feeds it the name, so the name is authenticated
 * though it is not stored. The result is laid out as nonce, tag and hidden bytes, and opening cuts
 * it at the same offsets.
 */
#include "runtime/storage/Seal.h"

#include "runtime/base/Error.h"

#include <QRandomGenerator>

#include <openssl/evp.h>

#include <memory>

namespace {

// A change of either size makes bytes that were sealed earlier unreadable. OpenSSL takes 12 bytes
// as the nonce of GCM by default, so begin() sets no length.
constexpr int NonceSize = 12, TagSize = 16;

using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

const unsigned char* bytesOf(const QByteArray& array)
{
    return reinterpret_cast<const unsigned char*>(array.constData());
}
unsigned char* bytesOf(QByteArray& array) { return reinterpret_cast<unsigned char*>(array.data()); }

QByteArray randomBytes(qsizetype size)
{
    QByteArray bytes(size, '\0');
    std::ranges::generate(bytes, [] { return char(QRandomGenerator::system()->generate()); });
    return bytes;
}

// Returns a cipher that has read the name; nullptr if the key has another size.
Cipher begin(const QByteArray& key, const QByteArray& nonce, const QString& name, bool isClosing)
{
    Cipher cipher(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    const QByteArray label = name.toUtf8();
    int size = 0;
    // The key's size comes first, since OpenSSL would read 32 bytes even from a shorter array.
    // Without an output buffer, the update only authenticates the name.
    const bool isReady =
        key.size() == seal::KeySize &&
        EVP_CipherInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, bytesOf(key), bytesOf(nonce), isClosing) == 1 &&
        EVP_CipherUpdate(cipher.get(), nullptr, &size, bytesOf(label), int(label.size())) == 1;
    return isReady ? std::move(cipher) : Cipher(nullptr, &EVP_CIPHER_CTX_free);
}

} // namespace

QByteArray seal::newKey() { return randomBytes(KeySize); }

QByteArray seal::close(const QByteArray& secret, const QByteArray& key, const QString& name)
{
    // GCM loses its protection when a nonce repeats under one key, so each call draws a new one.
    const QByteArray nonce = randomBytes(NonceSize);
    const Cipher cipher = begin(key, nonce, name, true);
    QByteArray hidden(secret.size(), '\0'), tag(TagSize, '\0');
    int size = 0;
    const bool isDone =
        cipher && EVP_CipherUpdate(cipher.get(), bytesOf(hidden), &size, bytesOf(secret), int(secret.size())) == 1 &&
        EVP_CipherFinal_ex(cipher.get(), nullptr, &size) == 1 &&
        EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, TagSize, tag.data()) == 1;
    if (!isDone)
        throw Error(u"A secret could not be sealed!"_s);
    // GCM adds no padding: a secret of 5 bytes gives 12 + 16 + 5 = 33.
    return nonce + tag + hidden;
}

std::optional<QByteArray> seal::open(const QByteArray& sealed, const QByteArray& key, const QString& name)
{
    if (sealed.size() < NonceSize + TagSize)
        return std::nullopt;
    const Cipher cipher = begin(key, sealed.first(NonceSize), name, false);
    QByteArray tag = sealed.mid(NonceSize, TagSize);
    const QByteArray hidden = sealed.mid(NonceSize + TagSize);
    QByteArray secret(hidden.size(), '\0');
    int size = 0;
    // The tag must be set before the final step, which compares it. Until that succeeds, the
    // decrypted bytes are unproven and must not be returned.
    const bool isGenuine =
        cipher && EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, TagSize, tag.data()) == 1 &&
        EVP_CipherUpdate(cipher.get(), bytesOf(secret), &size, bytesOf(hidden), int(hidden.size())) == 1 &&
        EVP_CipherFinal_ex(cipher.get(), nullptr, &size) == 1;
    return isGenuine ? std::optional(secret) : std::nullopt;
}
