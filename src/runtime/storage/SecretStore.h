#pragma once

#include <QByteArray>
#include <QHash>
#include <QSet>
#include <QString>

// The few secrets that outlive a run: the login's "token", a remembered "password" and a "purchase" that is paid and
// not booked yet. They are never written as plain text. Where the system keeps no secrets, they last for this run only.
class SecretStore {
public:
    virtual ~SecretStore();

    // Returns the store. The first call waits a moment for the system to answer, so it belongs to the start of the
    // program.
    static SecretStore& current();

    // Reads the secret at once; empty when there is no such secret.
    QByteArray read(const QString& entry) const { return _secrets.value(entry); }
    // Whether the system has not told yet what it keeps under an entry, since it may ask the player first or be locked.
    // Until it does, the entry seems empty.
    bool isAwaited(const QString& entry) const { return _awaited.contains(entry); }
    // Asks a system that was locked once more. It may answer later.
    virtual void askAgain() {}
    // Replaces the whole entry. Returns whether the next run will find it so. If not, the secret counts only until this
    // run ends.
    bool write(const QString& entry, const QByteArray& secret);
    // Removes the entry, and what was set aside from it.
    void remove(const QString& entry);
    // Returns the entry for what is set aside: by setAside(), or because the system has told of it only after the
    // entry was written anew.
    static QString asideOf(const QString& entry);
    // Puts away what an entry holds, and leaves the entry empty for something new.
    void setAside(const QString& entry);
    // Removes what the entry holds, and puts back what was set aside. What the system has not told yet comes back when
    // it does.
    void bringBack(const QString& entry);

protected:
    // Puts a store in place of the system's, which comes back with nullptr. Returns the one that was there before.
    static SecretStore* setCurrent(SecretStore* store);

    // Keeps all secrets beyond this run, as they are now. Returns whether that has succeeded.
    virtual bool keep() = 0;

    // The secrets by their entries. An empty one was removed in this run.
    QHash<QString, QByteArray> _secrets;
    // The entries for which isAwaited() holds.
    QSet<QString> _awaited;
};

// The store of the tests, in place of the system's for as long as it lives.
class MemorySecretStore : public SecretStore {
public:
    MemorySecretStore() { setCurrent(this); }
    ~MemorySecretStore() override { setCurrent(nullptr); }

    // Whether the store behaves as on a system that keeps no secrets.
    bool isRefusing = false;

    // Locks an entry, as a system does that asks the player before it tells what it keeps there.
    void lock(const QString& entry)
    {
        _locked[entry] = _secrets.take(entry);
        _awaited.insert(entry);
    }
    void unlock()
    {
        _secrets.insert(std::exchange(_locked, {}));
        _awaited.clear();
    }

private:
    bool keep() override { return !isRefusing; }

    QHash<QString, QByteArray> _locked;
};
