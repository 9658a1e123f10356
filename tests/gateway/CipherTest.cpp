#include "core/util/DataEncryption.h"
#include "core/util/Encryption.h"
#include "core/util/Hash.h"

#include "core/config/BuildSettings.h"
#include "gamehost/Signature.h"
#include "runtime/base/Error.h"

#include <gtest/gtest.h>

namespace {

QString textOf(const char* hex) { return QString::fromLatin1(QByteArray::fromHex(hex)); }

} // namespace

// The examples of the AES standard, one for each length of a key.
TEST(DataEncryption, GivesThePublishedVectors)
{
    struct {
        int keySize;
        const char* cipherText;
    } const vectors[] = {
        {128, "69c4e0d86a7b0430d8cdb78070b4c55a"},
        {192, "dda97ca4864cdfe06eaf70a0ec0d7191"},
        {256, "8ea2b7ca516745bfeafc49904b496089"},
    };
    const QString key = textOf("000102030405060708090a0b0c0d0e0f101112131415161718191a1b1c1d1e1f");
    const QString plain = textOf("00112233445566778899aabbccddeeff");
    for (const auto& vector : vectors) {
        const DataEncryption cipher(vector.keySize);
        EXPECT_EQ(cipher.encrypt(plain, key), QLatin1String(vector.cipherText));
        // The digits may be capitals, with "0x" before them.
        EXPECT_EQ(cipher.decrypt(u"0x"_s + QString::fromLatin1(vector.cipherText).toUpper(), key), plain);
    }
    // In the mode CBC the random block stands first.
    EXPECT_EQ(DataEncryption().decrypt(u"000102030405060708090a0b0c0d0e0f7649abac8119b246cee98e9b12e9197d"_s,
                                       textOf("2b7e151628aed2a6abf7158809cf4f3c"), DataEncryption::CBC),
              textOf("6bc1bee22e409f96e93d7e117393172a"));
    EXPECT_THROW(DataEncryption(160), Error);
}

// AES is the part of Rijndael with blocks of 128 bits.
TEST(DataEncryption, HasLargerBlocks)
{
    struct {
        int keySize;
        int blockSize;
        const char* cipherText;
    } const vectors[] = {
        {128, 192, "54030626e366bba5827f46be060b53c75668fc25fb1a6074"},
        {256, 256, "623d2bd4ca3796dc3d02ecf2f37fb637fd3da58509cebb67ab9265b04db51e7d"},
    };
    const QString bytes = textOf("000102030405060708090a0b0c0d0e0f101112131415161718191a1b1c1d1e1f");
    for (const auto& vector : vectors) {
        const DataEncryption cipher(vector.keySize, vector.blockSize);
        const QString plain = bytes.left(vector.blockSize / 8);
        EXPECT_EQ(cipher.encrypt(plain, bytes), QLatin1String(vector.cipherText));
        EXPECT_EQ(cipher.decrypt(QLatin1String(vector.cipherText), bytes), plain);
    }
    EXPECT_EQ(DataEncryption(0, 0).encrypt(bytes, bytes), DataEncryption().encrypt(bytes, bytes));
}

TEST(DataEncryption, ReadsBackWhatItWrote)
{
    const QString text = u"this is more than the longest block"_s;
    for (const auto& [keySize, blockSize] :
         {std::pair(128, 128), {192, 128}, {256, 128}, {128, 192}, {192, 256}, {256, 256}}) {
        const DataEncryption cipher(keySize, blockSize);
        const int nBlock = blockSize / 8;
        // Zeros fill up the last block.
        const QString filled = text.leftJustified((text.size() + nBlock - 1) / nBlock * nBlock, QChar(0));
        EXPECT_EQ(cipher.decrypt(cipher.encrypt(text, u"key"_s), u"key"_s), filled);
        const QString chained = cipher.encrypt(text, u"key"_s, DataEncryption::CBC);
        EXPECT_EQ(cipher.decrypt(chained, u"key"_s, DataEncryption::CBC), filled);
        EXPECT_NE(cipher.encrypt(text, u"key"_s, DataEncryption::CBC), chained);
        // Nothing but the random block, in hexadecimal digits.
        EXPECT_EQ(cipher.encrypt({}, u"key"_s, DataEncryption::CBC).size(), 2 * nBlock);
        EXPECT_EQ(cipher.decrypt({}, u"key"_s, DataEncryption::CBC), QString());
    }
}

TEST(Encryption, HidesPasswordsAsTheGatewayReadsThem)
{
    const QList<QString>& keys = BuildSettings::current().cipherKeysPassword;
    const QString nothing = Encryption::encrypt(u""_s, keys[0]);
    EXPECT_TRUE(nothing.isEmpty() && !nothing.isNull());
    // A password's key is chosen by chance, and its number stands at the end. After so many tries each was chosen.
    QString numbers;
    for (int i = 0; i < 400; ++i) {
        const QString hidden = Encryption::encryptPassword(u"offside!"_s);
        EXPECT_EQ(decipher(hidden, keys), u"offside!"_s);
        if (!numbers.contains(hidden.back()))
            numbers += hidden.back();
    }
    EXPECT_EQ(numbers.size(), keys.size());
    // Only the low byte of each character counts.
    EXPECT_EQ(Hash::calculate(u"a\u0161"_s), md5(u"a\u0061"_s));
}
