#include "runtime/storage/SecretStore.h"

#include "runtime/base/Literal.h"

#include <QCoreApplication>
#include <QEventLoop>
#include <QProcess>
#include <QTemporaryDir>

#include <gtest/gtest.h>
#include <qt6keychain/keychain.h>

namespace {

// A session of its own with an unlocked secret service.
class Session {
public:
    Session()
    {
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        environment.insert(u"HOME"_s, _home.path());
        environment.insert(u"XDG_RUNTIME_DIR"_s, _home.path());
        _bus.start(u"dbus-daemon"_s, {u"--session"_s, u"--nofork"_s, u"--print-address"_s});
        _bus.waitForReadyRead();
        const QByteArray address = _bus.readLine().trimmed();
        qputenv("DBUS_SESSION_BUS_ADDRESS", address);
        environment.insert(u"DBUS_SESSION_BUS_ADDRESS"_s, QString::fromUtf8(address));
        QProcess service;
        service.setProcessEnvironment(environment);
        service.start(u"gnome-keyring-daemon"_s, {u"--unlock"_s, u"--components=secrets"_s});
        service.write("key");
        service.closeWriteChannel();
        // It goes to the background once it can be reached, and ends with the bus.
        service.waitForFinished();
    }
    ~Session()
    {
        _bus.terminate();
        _bus.waitForFinished();
    }

private:
    QTemporaryDir _home;
    QProcess _bus;
};

template <class Job>
Job* finished(Job* job, const QString& entry)
{
    QEventLoop loop;
    QObject::connect(job, &Job::finished, &loop, &QEventLoop::quit);
    job->setAutoDelete(false);
    job->setKey(entry);
    job->start();
    loop.exec();
    EXPECT_EQ(job->error(), QKeychain::NoError) << qPrintable(job->errorString());
    return job;
}

} // namespace

TEST(SecretStore, ReadsAtOnceAndWritesToTheSystemsService)
{
    const Session session;
    QCoreApplication::setApplicationName(u"secret store test"_s);
    const QString service = QCoreApplication::applicationName();
    QKeychain::WritePasswordJob earlier(service);
    earlier.setTextData(u"from the last run"_s);
    finished(&earlier, u"token"_s);

    SecretStore& store = SecretStore::current();
    EXPECT_EQ(store.read(u"token"_s), "from the last run");
    EXPECT_EQ(store.read(u"purchase"_s), "");
    const QByteArray secret("any\0bytes", 9);
    EXPECT_TRUE(store.write(u"purchase"_s, secret));
    QKeychain::ReadPasswordJob later(service);
    EXPECT_EQ(finished(&later, u"purchase"_s)->binaryData(), secret);
}

TEST(SecretStore, KeepsWhatMakesNoSenseBesideTheNewEntry)
{
    MemorySecretStore store;
    const QString entry = u"purchase"_s;
    store.write(entry, "garbage");
    SecretStore::current().setAside(entry);
    EXPECT_EQ(store.read(entry), "");
    store.write(entry, "new");
    EXPECT_EQ(store.read(entry + u".aside"_s), "garbage");
    store.remove(entry);
    EXPECT_EQ(store.read(entry + u".aside"_s), "");
}
