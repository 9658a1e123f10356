#pragma once

#include "runtime/storage/SealedSecretStore.h"

// A phone that keeps secrets over several runs of the client, in a keychain like Android's: an entry takes no more than
// 245 bytes, and one that is refused leaves the old one as it was.
class PhoneKeychain {
public:
    enum class Mood : quint8 {
        // It answers at once.
        Open,
        // It refuses everything, until the player unlocks the phone.
        Locked,
        // It has lost the keys of what it kept, as on a phone that was restored from a backup. It takes new entries.
        Restored,
        // It answers when answer() is called.
        Slow,
    };

    // Changes the mood. What is kept now, a restored phone has no keys for.
    void is(Mood mood)
    {
        if (mood == Mood::Restored)
            _lost = QSet(entries.keyBegin(), entries.keyEnd());
        else
            _lost.clear();
        _mood = mood;
    }
    // Gives the answers that a slow phone still owes, and those to which they lead.
    void answer()
    {
        while (!_owed.isEmpty())
            _owed.takeFirst()();
    }

    std::unique_ptr<Keychain> keychain() { return std::make_unique<Entries>(*this); }

    QHash<QString, QByteArray> entries;

private:
    struct Entries : Keychain {
        explicit Entries(PhoneKeychain& phone) : _phone(phone) {}

        void read(const QString& entry, const Callback<const QByteArray&>& onAnswer) override
        {
            _phone.tell([=, this] {
                const bool isReadable = _phone._mood != Mood::Locked && !_phone._lost.contains(entry);
                onAnswer(isReadable ? _phone.entries.value(entry) : QByteArray());
            });
        }
        void write(const QString& entry, const QByteArray& secret, const Callback<bool>& onAnswer) override
        {
            _phone.tell([=, this] {
                constexpr qsizetype Most = 245;
                const bool isTaken = _phone._mood != Mood::Locked && secret.size() <= Most;
                if (isTaken) {
                    _phone.entries[entry] = secret;
                    _phone._lost.remove(entry);
                }
                onAnswer(isTaken);
            });
        }
        void remove(const QString& entry, const Callback<>& onAnswer) override
        {
            _phone.tell([=, this] {
                if (_phone._mood != Mood::Locked)
                    _phone.entries.remove(entry);
                onAnswer();
            });
        }

    private:
        PhoneKeychain& _phone;
    };

    void tell(const std::function<void()>& answer)
    {
        if (_mood == Mood::Slow)
            _owed.append(answer);
        else
            answer();
    }

    Mood _mood = Mood::Open;
    // The entries whose keys are lost.
    QSet<QString> _lost;
    QList<std::function<void()>> _owed;
};

// One run of the client on a phone. While it lives, its secrets take the place of all others.
class PhoneSecretStore : public SealedSecretStore {
public:
    // Waits for no slow answer.
    explicit PhoneSecretStore(PhoneKeychain& phone) : SealedSecretStore(phone.keychain(), 0) {}
    ~PhoneSecretStore() override { setCurrent(_before); }

private:
    SecretStore* const _before = setCurrent(this);
};
