#include "runtime/base/Literal.h"
#include "runtime/storage/Seal.h"
#include "runtime/storage/StorageFile.h"
#include "runtime/window/Application.h"
#include "support/PhoneKeychain.h"

#include <QDir>

#include <gtest/gtest.h>

namespace {

using Mood = PhoneKeychain::Mood;

constexpr Literal Token = u"token", Purchase = u"purchase", Password = u"password";

// Each test starts the client several times on the same phone.
class SealedSecretStoreTest : public testing::Test {
protected:
    // Returns the files that hold secrets.
    static QStringList files() { return QDir(StorageFile::folder()).entryList({u"secrets*"_s}, QDir::Files); }
    // Writes an entry in a run of its own.
    void leave(const QString& entry, const QByteArray& secret)
    {
        PhoneSecretStore run(phone);
        ASSERT_TRUE(run.write(entry, secret));
    }

    PhoneKeychain phone;
    // What a phone's key store takes no more.
    const QByteArray longSecret = QByteArray(2000, 's') + "end";
};

} // namespace

TEST_F(SealedSecretStoreTest, KeepsWhatIsTooLongForThePhone)
{
    leave(Token, "short");
    leave(Token, longSecret);
    const QByteArray before = StorageFile(files().value(0)).read();
    leave(Password, "kickoff");
    const PhoneSecretStore run(phone);
    EXPECT_EQ(run.read(Token), longSecret);
    EXPECT_EQ(run.read(Password), "kickoff");
    EXPECT_EQ(phone.entries.size(), 1) << "the keychain has the key only";
    ASSERT_EQ(files().size(), 1);
    const QByteArray after = StorageFile(files().first()).read();
    EXPECT_FALSE(after.contains("sss") || after.contains("kickoff"));
    EXPECT_NE(before.left(100), after.left(100)) << "the same secret is never sealed alike";
}

TEST_F(SealedSecretStoreTest, WhatFindsNoRoomIsWrittenOnceThereIsSome)
{
    const QString folder = StorageFile::folder();
    ASSERT_TRUE(StorageFile(u"file"_s).write("in the way"));
    StorageFile::folder(folder + u"/file"_s);
    {
        PhoneSecretStore run(phone);
        EXPECT_FALSE(run.write(Password, "kickoff"));
        EXPECT_EQ(run.read(Password), "kickoff") << "for this run";
        // The phone gets what it has refused before the client is suspended.
        StorageFile::folder(folder);
        Application::getInstance()->dispatchEvent(Event(Application::WRITE_DOWN));
    }
    EXPECT_EQ(PhoneSecretStore(phone).read(Password), "kickoff");
}

TEST_F(SealedSecretStoreTest, ALockedPhoneLosesNothing)
{
    leave(Purchase, "paid");
    phone.is(Mood::Locked);
    {
        PhoneSecretStore run(phone);
        EXPECT_EQ(run.read(Purchase), "");
        EXPECT_TRUE(run.isAwaited(Purchase)) << "nobody knows yet that nothing was paid";
        EXPECT_FALSE(run.write(Token, "club"));
        EXPECT_EQ(run.read(Token), "club") << "for this run";
    }
    {
        PhoneSecretStore run(phone);
        run.write(Purchase, "newer");
        phone.is(Mood::Open);
        // The next secret finds the phone unlocked.
        EXPECT_TRUE(run.write(Token, "club"));
        EXPECT_EQ(run.read(Purchase), "newer");
        EXPECT_EQ(run.read(u"purchase.aside"_s), "paid");
    }
    const PhoneSecretStore run(phone);
    EXPECT_EQ(run.read(u"purchase.aside"_s), "paid");
    EXPECT_EQ(run.read(Token), "club");
}

// A player without a password has no other key to his club than the login of which the phone tells late.
TEST_F(SealedSecretStoreTest, WhoLogsOutBeforeThePhoneTellsKeepsTheOlderLogin)
{
    leave(Token, "club");
    phone.is(Mood::Slow);
    {
        PhoneSecretStore run(phone);
        run.write(Token, "new club");
        run.bringBack(Token);
        phone.answer();
        EXPECT_EQ(run.read(Token), "club");
    }
    phone.is(Mood::Open);
    EXPECT_EQ(PhoneSecretStore(phone).read(Token), "club");
}

TEST_F(SealedSecretStoreTest, ARestoredPhoneBeginsAnew)
{
    leave(Token, "club");
    phone.is(Mood::Restored);
    {
        PhoneSecretStore run(phone);
        EXPECT_EQ(run.read(Token), "");
        EXPECT_FALSE(run.isAwaited(Token)) << "its key is lost";
        EXPECT_TRUE(run.write(Token, "new club"));
    }
    EXPECT_EQ(PhoneSecretStore(phone).read(Token), "new club");
    // The key store had only failed for a while.
    phone.is(Mood::Open);
    for (int i = 0; i < 2; ++i) {
        const PhoneSecretStore run(phone);
        EXPECT_EQ(run.read(Token), "new club");
        EXPECT_EQ(run.read(u"token.aside"_s), "club");
        EXPECT_EQ(files().size(), 1);
        EXPECT_EQ(phone.entries.keys(), files());
    }
}

TEST_F(SealedSecretStoreTest, WhatIsToldLateStandsBesideWhatIsNew)
{
    leave(Token, "club");
    phone.is(Mood::Slow);
    {
        PhoneSecretStore run(phone);
        EXPECT_TRUE(run.isAwaited(Token));
        EXPECT_FALSE(run.write(Token, "new club"));
        phone.answer();
        EXPECT_FALSE(run.isAwaited(Token));
        EXPECT_EQ(run.read(Token), "new club");
        EXPECT_EQ(run.read(u"token.aside"_s), "club");
    }
    phone.is(Mood::Open);
    const PhoneSecretStore run(phone);
    EXPECT_EQ(run.read(Token), "new club");
    EXPECT_EQ(run.read(u"token.aside"_s), "club");
}

// The disk, or somebody who has the phone in his hands, may change the file.
TEST_F(SealedSecretStoreTest, ADamagedFileGivesTheSecretOrNothing)
{
    leave(Token, "club");
    const StorageFile file(files().value(0));
    const QByteArray whole = file.read();
    const auto readsRightOrNothing = [&](const QByteArray& bytes) {
        ASSERT_TRUE(file.write(bytes));
        const QByteArray secret = PhoneSecretStore(phone).read(Token);
        EXPECT_TRUE(secret.isEmpty() || secret == "club") << secret.toStdString();
    };
    // Each damage is told in the log.
    const QtMessageHandler before = qInstallMessageHandler([](QtMsgType, const QMessageLogContext&, const QString&) {});
    for (qsizetype i = 0; i < whole.size(); ++i) {
        readsRightOrNothing(whole.first(i));
        QByteArray changed = whole;
        changed[i] = char(changed[i] ^ 1);
        readsRightOrNothing(changed);
    }
    qInstallMessageHandler(before);
    // From then on the phone keeps secrets again.
    ASSERT_TRUE(file.write("garbage"));
    leave(Token, "new club");
    EXPECT_EQ(PhoneSecretStore(phone).read(Token), "new club");
}

// The phone has ended the client in the middle of a write, which leaves a file with an ending.
TEST_F(SealedSecretStoreTest, AFileThatWasBeingWrittenCountsForNothing)
{
    leave(Token, "club");
    ASSERT_TRUE(StorageFile(files().value(0) + u".AbCdEf"_s).write("half"));
    EXPECT_EQ(PhoneSecretStore(phone).read(Token), "club");
    EXPECT_EQ(phone.entries.size(), 1);
}

TEST(Seal, OpensOnlyWithItsKeyAndName)
{
    const QByteArray key = seal::newKey(), sealed = seal::close("secret", key, Token);
    EXPECT_EQ(seal::open(sealed, key, Token), QByteArray("secret"));
    EXPECT_FALSE(seal::open(sealed, key, Password));
    EXPECT_FALSE(seal::open(sealed, seal::newKey(), Token));
    EXPECT_FALSE(seal::open(sealed, {}, Token));
}
