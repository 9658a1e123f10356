#include "runtime/storage/Keychain.h"

#include <QCoreApplication>

#include <qt6keychain/keychain.h>

namespace {

class SystemKeychain : public Keychain {
public:
    void read(const QString& entry, const Callback<Answer, const QByteArray&>& onAnswer) override
    {
        auto* const job = new QKeychain::ReadPasswordJob(QCoreApplication::applicationName());
        start(job, entry, [=, this] { onAnswer(answerOf(*job), job->binaryData()); });
    }
    void write(const QString& entry, const QByteArray& secret, const Callback<Answer>& onAnswer) override
    {
        auto* const job = new QKeychain::WritePasswordJob(QCoreApplication::applicationName());
        job->setBinaryData(secret);
        start(job, entry, [=, this] { onAnswer(answerOf(*job)); });
    }
    void remove(const QString& entry, const Callback<Answer>& onAnswer) override
    {
        auto* const job = new QKeychain::DeletePasswordJob(QCoreApplication::applicationName());
        start(job, entry, [=, this] { onAnswer(answerOf(*job)); });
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

    Answer answerOf(const QKeychain::Job& job)
    {
        const Answer answer = job.error() == QKeychain::NoError         ? Answer::Done
                              : job.error() == QKeychain::EntryNotFound ? Answer::NoSuchEntry
                                                                        : Answer::Refused;
        _isThere |= answer != Answer::Refused;
        // A desktop without any such place would refuse everything, again and again.
        if (_isThere && answer == Answer::Refused)
            qWarning("The system's place for secrets refused \"%s\": %s", qUtf8Printable(job.key()),
                     qUtf8Printable(job.errorString()));
        return answer;
    }

    // Whether the system has such a place, as any other answer than a refusal shows.
    bool _isThere = false;
};

} // namespace

std::unique_ptr<Keychain> systemKeychain() { return std::make_unique<SystemKeychain>(); }
