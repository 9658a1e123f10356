#pragma once

#include "runtime/storage/Keychain.h"
#include "runtime/storage/SecretStore.h"

#include <QEventLoop>

// Keeps secrets sealed in a file, and only its key in the system's keychain, which has room for little. File and key have
// the same name.
//
// A key that the keychain does not give may be lost, or come once the player has unlocked his phone. So its file stays as
// it is, and a new file gets a new key. What the older one holds is taken over when it opens after all.
class SealedSecretStore : public SecretStore {
public:
    // Waits for the keychain at most so many milliseconds, here and before the client is suspended.
    explicit SealedSecretStore(std::unique_ptr<Keychain> keychain, int patience = 3000);

    void askAgain() override;

private:
    bool keep() override;

    // Asks for the keys of all files.
    void ask();
    void onAllTold();
    void makeKey();
    void open(const QString& file, const QByteArray& key);
    void takeUp(const QString& entry, const QByteArray& stored);
    bool writeFile();

    // Returns the callback for a task of the keychain, for which waitForKeychain() waits.
    template <class... Args>
    Callback<Args...> awaited(const Callback<Args...>& onAnswer);
    void waitForKeychain();

    const std::unique_ptr<Keychain> _keychain;
    const int _patience;
    // The file that is written, and its key; empty while there is none.
    QString _file;
    QByteArray _key;
    // Whether the file has all secrets.
    bool _isWritten = true;
    // The older files, which need not be kept any more once their secrets are written into the present one.
    QStringList _outdated;
    // The numbers of keys of which the keychain has not told yet, and of all tasks that it has not done.
    qsizetype _questions = 0;
    int _tasks = 0;
    // Owns the callbacks and the listener, which need an Object.
    const Ref<Object> _owner = make<Object>();
    QEventLoop _waiting;
};
