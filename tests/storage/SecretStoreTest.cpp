#include "runtime/storage/SecretStore.h"

#include "runtime/base/Literal.h"
#include "runtime/storage/SealedSecretStore.h"
#include "runtime/window/Application.h"
#include "support/SecretService.h"
#include "support/WaitUntil.h"

#include <QCoreApplication>
#include <QEventLoop>

#include <gtest/gtest.h>
#include <qt6keychain/keychain.h>

namespace {

QKeychain::Error run(QKeychain::Job& job, const QString& entry)
{
    QEventLoop loop;
    QObject::connect(&job, &QKeychain::Job::finished, &loop, &QEventLoop::quit);
    job.setAutoDelete(false);
    job.setKey(entry);
    job.start();
    loop.exec();
    return job.error();
}

// Waits for the system's service, which can be reached a little before it takes any secrets.
bool takesSecrets(const QString& service)
{
    return waitUntil([&] {
        QKeychain::WritePasswordJob job(service);
        job.setTextData(u"any"_s);
        return run(job, u"test"_s) == QKeychain::NoError;
    });
}

} // namespace

TEST(SecretStore, ReadsAtOnceAndLeavesTheKeyWithTheSystem)
{
    // Lives as long as this program, which would be ended together with a bus that it has used.
    static const SecretService session;
    QCoreApplication::setApplicationName(u"secret store test"_s);
    const QString service = QCoreApplication::applicationName();
    ASSERT_TRUE(takesSecrets(service));
    {
        SealedSecretStore lastRun(systemKeychain());
        // The second entry holds what was set aside.
        for (const QString& entry : {u"token"_s, u"purchase.aside"_s})
            ASSERT_TRUE(lastRun.write(entry, "from the last run"));
    }

    SecretStore& store = SecretStore::current();
    EXPECT_EQ(store.read(u"token"_s), "from the last run");
    EXPECT_EQ(store.read(u"purchase.aside"_s), "from the last run");
    EXPECT_EQ(store.read(u"purchase"_s), "");
    EXPECT_FALSE(store.isAwaited(u"purchase"_s)) << "the service has told that there is none";
    const QByteArray secret("any\0bytes", 9);
    EXPECT_TRUE(store.write(u"purchase"_s, secret));
    // The client may be ended from now on.
    Application::getInstance()->dispatchEvent(Event(Application::WRITE_DOWN));
    QKeychain::ReadPasswordJob token(service);
    EXPECT_EQ(run(token, u"token"_s), QKeychain::EntryNotFound);
    QKeychain::ReadPasswordJob key(service);
    EXPECT_EQ(run(key, u"secrets-1"_s), QKeychain::NoError) << qPrintable(key.errorString());
    const SealedSecretStore nextRun(systemKeychain());
    EXPECT_EQ(nextRun.read(u"purchase"_s), secret);
    EXPECT_EQ(nextRun.read(u"token"_s), "from the last run");
}

TEST(SecretStore, KeepsWhatMakesNoSenseBesideTheNewEntry)
{
    // From here on this store is SecretStore::current().
    MemorySecretStore store;
    const QString entry = u"purchase"_s;
    store.write(entry, "garbage");
    SecretStore::current().setAside(entry);
    EXPECT_EQ(store.read(entry), "");
    store.write(entry, "new");
    EXPECT_EQ(store.read(entry + u".aside"_s), "garbage");
    // With the entry goes what was set aside.
    store.remove(entry);
    EXPECT_EQ(store.read(entry + u".aside"_s), "");
}
