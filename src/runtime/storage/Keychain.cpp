#include "runtime/storage/Keychain.h"

#include <QCoreApplication>

#include <qt6keychain/keychain.h>

namespace {

class SystemKeychain : public Keychain {
public:
    void read(const QString& entry, const Callback<const QByteArray&>& onAnswer) override
    {
        auto* const job = new QKeychain::ReadPasswordJob(QCoreApplication::applicationName());
        start(job, entry, [=, this] { onAnswer(isDone(*job) ? job->binaryData() : QByteArray()); });
    }
    void write(const QString& entry, const QByteArray& secret, const Callback<bool>& onAnswer) override
    {
        auto* const job = new QKeychain::WritePasswordJob(QCoreApplication::applicationName());
        job->setBinaryData(secret);
        start(job, entry, [=, this] { onAnswer(isDone(*job)); });
    }
    void remove(const QString& entry, const Callback<>& onAnswer) override
    {
        auto* const job = new QKeychain::DeletePasswordJob(QCoreApplication::applicationName());
        start(job, entry, [=, this] {
            isDone(*job);
            onAnswer();
        });
    }

private:
    // Starts a job. The system does one after another, in the order of these calls.
    template <class Done>
    static void start(QKeychain::Job* job, const QString& entry, const Done& done)
    {
        QObject::connect(job, &QKeychain::Job::finished, job, done);
        job->setKey(entry);
        job->start();
    }

    // Whether the system has done the job. Tells the log of what it has refused.
    bool isDone(const QKeychain::Job& job)
    {
        const bool isRefused = job.error() != QKeychain::NoError && job.error() != QKeychain::EntryNotFound;
        _isThere |= !isRefused;
        // A desktop without any such place would refuse everything, again and again.
        if (_isThere && isRefused)
            qWarning("The system's place for secrets refused \"%s\": %s", qUtf8Printable(job.key()),
                     qUtf8Printable(job.errorString()));
        return job.error() == QKeychain::NoError;
    }

    // Whether the system has such a place, as any other answer than a refusal shows.
    bool _isThere = false;
};

} // namespace

std::unique_ptr<Keychain> systemKeychain() { return std::make_unique<SystemKeychain>(); }
