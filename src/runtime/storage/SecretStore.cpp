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

QString besides(const QString& entry) { return entry + u".aside"_s; }

// Keeps secrets in the system's service, which answers in later turns. So everything is read ahead, once, and what is
// written goes out behind.
class SystemSecretStore : public SecretStore {
public:
    SystemSecretStore()
    {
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
            if (job->error() != QKeychain::NoError && job->error() != QKeychain::EntryNotFound)
                return;
            _hasService = true;
            _unread.remove(entry);
            const QByteArray stored = job->binaryData();
            if (!_secrets.contains(entry))
                _secrets[entry] = stored;
            else if (!stored.isEmpty() && !read(entry).isEmpty() && stored != read(entry))
                write(besides(entry), stored);
        });
        run(job, entry);
    }

    // The jobs run one after another, in this order.
    void run(QKeychain::Job* job, const QString& entry)
    {
        ++_jobs;
        QObject::connect(job, &QKeychain::Job::finished, job, [this, job] {
            if (_hasService && job->error() != QKeychain::NoError && job->error() != QKeychain::EntryNotFound)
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

    QSet<QString> _unread = {u"token"_s, besides(u"token"_s), u"password"_s, u"purchase"_s};
    bool _hasService = false;
    const Ref<Object> _listener = make<Object>();
    QEventLoop _waiting;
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

void SecretStore::remove(const QString& entry)
{
    write(entry, {});
    write(besides(entry), {});
}

void SecretStore::setAside(const QString& entry)
{
    write(besides(entry), read(entry));
    write(entry, {});
}

void SecretStore::bringBack(const QString& entry)
{
    write(entry, read(besides(entry)));
    if (!read(entry).isEmpty())
        write(besides(entry), {});
}
