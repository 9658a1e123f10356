#pragma once

#include "runtime/base/Callback.h"

#include <QString>

// The system's own place for secrets, such as the key store of a phone. It answers in later turns of the program, some
// only after the player has allowed it, and one of a phone takes no more than 245 bytes for each entry.
class Keychain {
public:
    enum class Answer : quint8 { Done, NoSuchEntry, Refused };

    virtual ~Keychain() = default;

    virtual void read(const QString& entry, const Callback<Answer, const QByteArray&>& onAnswer) = 0;
    virtual void write(const QString& entry, const QByteArray& secret, const Callback<Answer>& onAnswer) = 0;
    virtual void remove(const QString& entry, const Callback<Answer>& onAnswer) = 0;
};

// Returns that of the system on which the program runs.
std::unique_ptr<Keychain> systemKeychain();
