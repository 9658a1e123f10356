#pragma once

#include "runtime/base/Callback.h"

#include <QString>

// The system's own place for secrets, such as the key store of a phone. It answers in later turns of the program, some
// only after the player has allowed it, and one of a phone takes no more than 245 bytes for each entry.
class Keychain {
public:
    virtual ~Keychain() = default;

    // Answers with the secret; with nothing if there is none, or the system does not give it now.
    virtual void read(const QString& entry, const Callback<const QByteArray&>& onAnswer) = 0;
    // Answers whether the system has taken the secret.
    virtual void write(const QString& entry, const QByteArray& secret, const Callback<bool>& onAnswer) = 0;
    virtual void remove(const QString& entry, const Callback<>& onAnswer) = 0;
};

// Returns that of the system on which the program runs.
std::unique_ptr<Keychain> systemKeychain();
