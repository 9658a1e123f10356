#include "runtime/storage/SecretStore.h"

#include "runtime/base/Literal.h"
#include "runtime/storage/SealedSecretStore.h"

// The store that is used in place of the system's.
static SecretStore* replacement = nullptr;

SecretStore::~SecretStore() = default;

SecretStore& SecretStore::current()
{
    if (replacement)
        return *replacement;
    static auto* const system = new SealedSecretStore(systemKeychain());
    return *system;
}

SecretStore* SecretStore::setCurrent(SecretStore* store) { return std::exchange(replacement, store); }

bool SecretStore::write(const QString& entry, const QByteArray& secret)
{
    _secrets[entry] = secret;
    return keep();
}

QString SecretStore::asideOf(const QString& entry) { return entry + u".aside"_s; }

void SecretStore::remove(const QString& entry)
{
    for (const QString& each : {entry, asideOf(entry)})
        _secrets[each].clear();
    keep();
}

// Both entries change at once, so that a program that ends here loses neither.
void SecretStore::setAside(const QString& entry)
{
    _secrets[asideOf(entry)] = std::exchange(_secrets[entry], {});
    keep();
}

void SecretStore::bringBack(const QString& entry)
{
    // An entry that is only emptied would count as removed, and so would what the system tells of it later.
    _secrets.remove(entry);
    if (const QByteArray older = _secrets.take(asideOf(entry)); !older.isEmpty())
        _secrets[entry] = older;
    keep();
}
