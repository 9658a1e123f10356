#include "runtime/storage/SecretStore.h"

#include "runtime/base/Literal.h"
#include "runtime/window/Application.h"

#include <QCoreApplication>
#include <QEventLoop>
#include <QTimer>

#include <qt6keychain/keychain.h>

namespace {

constexpr int PatienceMilliseconds = 3000;

SecretStore* replacement = nullptr;

// Keeps secrets in the system's service, which answers in later turns. So everything is read once, at the start, and
// what is written arrives there a little later.
class SystemSecretStore : public SecretStore {
public:
    SystemSecretStore()
    {
        // Walks over a copy, since each answer takes its entry out of the set.
        for (const QString& entry : QSet(_unread))
            load(entry);
        waitForService();
        if (!_hasService)
            qWarning("The system's secret service does not answer: secrets are not kept beyond this run");
        // Waits for the service before the client is suspended, for then nothing runs any more. It listens with the
        // lowest priority, because others may still write something.
        Application::getInstance()->addEventListener(Application::WRITE_DOWN,
                                                     {_listener.get(), [this] { waitForService(); }}, -1);
    }

private:
    bool keep(const QString& entry, const QByteArray& secret) override
    {
        // A service that was unlocked too late for the start may still hold something that nobody has seen.
        if (_unread.contains(entry))
            load(entry);
        if (secret.isEmpty()) {
            run(new QKeychain::DeletePasswordJob(QCoreApplication::applicationName()), entry);
        } else {
            auto* const job = new QKeychain::WritePasswordJob(QCoreApplication::applicationName());
            job->setBinaryData(secret);
            run(job, entry);
        }
        return _hasService;
    }

    void load(const QString& entry)
    {
        auto* const job = new QKeychain::ReadPasswordJob(QCoreApplication::applicationName());
        _awaited.insert(entry);
        QObject::connect(job, &QKeychain::Job::finished, job, [this, job, entry] {
            _awaited.remove(entry);
            if (isAnswered(*job))
                onLoaded(entry, job->binaryData());
        });
        run(job, entry);
    }

    void onLoaded(const QString& entry, const QByteArray& stored)
    {
        _hasService = true;
        _unread.remove(entry);
        if (!_secrets.contains(entry)) {
            _secrets[entry] = stored;
            return;
        }
        // Another secret was written before the service has told of this one, which is set aside.
        const QByteArray newer = read(entry);
        if (!stored.isEmpty() && !newer.isEmpty() && stored != newer)
            write(asideOf(entry), stored);
    }

    // Whether the service has answered. That it keeps nothing there is an answer too.
    static bool isAnswered(const QKeychain::Job& job)
    {
        return job.error() == QKeychain::NoError || job.error() == QKeychain::EntryNotFound;
    }

    // Starts a job. The service does one after another, in the order of these calls.
    void run(QKeychain::Job* job, const QString& entry)
    {
        ++_jobs;
        QObject::connect(job, &QKeychain::Job::finished, job, [this, job] {
            if (_hasService && !isAnswered(*job))
                qWarning("The secret service refused \"%s\": %s", qUtf8Printable(job->key()),
                         qUtf8Printable(job->errorString()));
            if (--_jobs == 0)
                _waiting.quit();
        });
        job->setKey(entry);
        job->start();
    }

    void waitForService()
    {
        if (_jobs == 0 || _waiting.isRunning())
            return;
        QTimer patience;
        patience.callOnTimeout(&_waiting, &QEventLoop::quit);
        patience.start(PatienceMilliseconds);
        _waiting.exec(QEventLoop::ExcludeUserInputEvents);
    }

    // The entries of which the service has not told yet what they hold. If it has refused to tell, the entry is no
    // longer _awaited, but stays here: keep() asks again.
    QSet<QString> _unread = {u"token"_s, asideOf(u"token"_s), u"password"_s, u"purchase"_s, asideOf(u"purchase"_s)};
    bool _hasService = false;
    // Owns the listener for WRITE_DOWN, which needs an Object.
    const Ref<Object> _listener = make<Object>();
    QEventLoop _waiting;
    // The number of jobs that are not done.
    int _jobs = 0;
};

} // namespace

SecretStore::~SecretStore() = default;

SecretStore& SecretStore::current()
{
    if (replacement)
        return *replacement;
    static auto* const system = new SystemSecretStore;
    return *system;
}

void SecretStore::setCurrent(SecretStore* store) { replacement = store; }

bool SecretStore::write(const QString& entry, const QByteArray& secret)
{
    _secrets[entry] = secret;
    return keep(entry, secret);
}

QString SecretStore::asideOf(const QString& entry) { return entry + u".aside"_s; }

void SecretStore::remove(const QString& entry)
{
    write(entry, {});
    write(asideOf(entry), {});
}

void SecretStore::setAside(const QString& entry)
{
    write(asideOf(entry), read(entry));
    write(entry, {});
}

void SecretStore::bringBack(const QString& entry)
{
    write(entry, read(asideOf(entry)));
    if (!read(entry).isEmpty())
        write(asideOf(entry), {});
}
