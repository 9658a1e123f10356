#include "runtime/storage/SecretStore.h"

#include "runtime/base/Literal.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QEventLoop>
#include <QFile>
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
        // The usual bus starts a service by itself for whoever asks too early, and that one stays locked.
        QFile settings(_home.filePath(u"bus.conf"_s));
        settings.open(QFile::WriteOnly);
        settings.write(R"(<busconfig>
            <listen>unix:tmpdir=/tmp</listen>
            <policy context="default"><allow own="*"/><allow send_destination="*"/><allow eavesdrop="true"/></policy>
        </busconfig>)");
        settings.close();
        _bus.start(u"dbus-daemon"_s, {u"--config-file"_s, settings.fileName(), u"--nofork"_s, u"--print-address"_s});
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

// The service can be reached a little before it has a place for secrets.
bool leave(const QString& service, const QString& entry, const QString& secret)
{
    QElapsedTimer waited;
    for (waited.start(); waited.elapsed() < 20000;) {
        QKeychain::WritePasswordJob job(service);
        job.setTextData(secret);
        if (run(job, entry) == QKeychain::NoError)
            return true;
    }
    return false;
}

} // namespace

TEST(SecretStore, ReadsAtOnceAndWritesToTheSystemsService)
{
    const Session session;
    QCoreApplication::setApplicationName(u"secret store test"_s);
    const QString service = QCoreApplication::applicationName();
    ASSERT_TRUE(leave(service, u"token"_s, u"from the last run"_s));

    SecretStore& store = SecretStore::current();
    EXPECT_EQ(store.read(u"token"_s), "from the last run");
    EXPECT_EQ(store.read(u"purchase"_s), "");
    const QByteArray secret("any\0bytes", 9);
    EXPECT_TRUE(store.write(u"purchase"_s, secret));
    QKeychain::ReadPasswordJob later(service);
    EXPECT_EQ(run(later, u"purchase"_s), QKeychain::NoError) << qPrintable(later.errorString());
    EXPECT_EQ(later.binaryData(), secret);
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
