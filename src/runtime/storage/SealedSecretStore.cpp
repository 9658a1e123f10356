#include "runtime/storage/SealedSecretStore.h"

#include "runtime/base/Literal.h"
#include "runtime/storage/Seal.h"
#include "runtime/storage/StorageFile.h"
#include "runtime/value/Amf3.h"
#include "runtime/window/Application.h"

#include <QDir>
#include <QTimer>

namespace {

constexpr Literal Prefix = u"secrets-";

// Returns the number in a file's name; 0 for a file that was being written when the phone ended the program.
int numberOf(const QString& file) { return file.sliced(Prefix.text().size()).toInt(); }

// Returns the files with secrets, the newest first.
QStringList secretFiles()
{
    QStringList files = QDir(StorageFile::folder()).entryList({Prefix + u'*'}, QDir::Files);
    files.removeIf([](const QString& file) { return numberOf(file) == 0; });
    std::ranges::sort(files, std::greater(), numberOf);
    return files;
}

QString newFile()
{
    const QStringList files = secretFiles();
    return Prefix + QString::number(files.isEmpty() ? 1 : numberOf(files.first()) + 1);
}

QSet<QString> allEntries()
{
    return {u"token"_s, SecretStore::asideOf(u"token"_s), u"password"_s, u"purchase"_s,
            SecretStore::asideOf(u"purchase"_s)};
}

} // namespace

SealedSecretStore::SealedSecretStore(std::unique_ptr<Keychain> keychain, int patience)
    : _keychain(std::move(keychain)),
      _patience(patience)
{
    ask();
    waitForKeychain();
    if (_key.isEmpty())
        qWarning("The system keeps no key: secrets are not kept beyond this run");
    // Listens with the lowest priority, because others may still write something.
    Application::getInstance()->addEventListener(Application::WRITE_DOWN,
                                                 {_owner.get(),
                                                  [this] {
                                                      if (!_isWritten)
                                                          writeFile();
                                                      waitForKeychain();
                                                  }},
                                                 -1);
}

bool SealedSecretStore::keep()
{
    _isWritten = false;
    askAgain();
    return writeFile();
}

void SealedSecretStore::askAgain()
{
    if (_key.isEmpty() && _tasks == 0)
        ask();
}

void SealedSecretStore::ask()
{
    _awaited = allEntries();
    QStringList files = secretFiles();
    // A key without a file is used again.
    if (files.isEmpty())
        files.append(newFile());
    _questions = files.size();
    for (const QString& file : files) {
        const auto onTold = [=, this](const QByteArray& key) {
            open(file, key);
            if (--_questions == 0)
                onAllTold();
        };
        _keychain->read(file, awaited<const QByteArray&>({_owner.get(), onTold}));
    }
}

void SealedSecretStore::onAllTold()
{
    // Without a key, files may still open once the keychain is unlocked. If it takes a new key, it has lost theirs.
    if (!_key.isEmpty() || secretFiles().isEmpty())
        _awaited.clear();
    if (_key.isEmpty())
        makeKey();
    else if (!_isWritten)
        writeFile();
}

void SealedSecretStore::makeKey()
{
    const QString file = newFile();
    const QByteArray key = seal::newKey();
    // Reads the key again: a phone may say that it has kept what it has not.
    const auto onKept = [=, this](const QByteArray& kept) {
        if (kept != key)
            return;
        _awaited.clear();
        open(file, key);
        if (!_isWritten)
            writeFile();
    };
    const auto onWritten = [=, this](bool isTaken) {
        if (isTaken)
            _keychain->read(file, awaited<const QByteArray&>({_owner.get(), onKept}));
    };
    _keychain->write(file, key, awaited<bool>({_owner.get(), onWritten}));
}

void SealedSecretStore::open(const QString& file, const QByteArray& key)
{
    if (key.size() != seal::KeySize)
        return;
    const QByteArray bytes = StorageFile(file).read();
    const Value entries = readAmf3(bytes).value_or(Value());
    if (!bytes.isEmpty() && !entries.isRecord())
        qWarning("The secrets in \"%s\" are damaged", qUtf8Printable(file));
    for (const QString& entry : entries.keys()) {
        if (const auto secret = seal::open(entries[entry].toBytes(), key, entry))
            takeUp(entry, *secret);
        else
            qWarning("The secret \"%s\" is damaged", qUtf8Printable(entry));
    }
    if (_key.isEmpty()) {
        _file = file;
        _key = key;
    } else {
        _outdated.append(file);
        _isWritten = false;
    }
}

// Takes up a secret of an earlier run. If another one was written before the keychain has told of it, it is set aside.
void SealedSecretStore::takeUp(const QString& entry, const QByteArray& stored)
{
    if (!_secrets.contains(entry))
        _secrets[entry] = stored;
    else if (const QByteArray newer = read(entry); !newer.isEmpty() && newer != stored)
        _secrets[asideOf(entry)] = stored;
}

bool SealedSecretStore::writeFile()
{
    if (_key.isEmpty())
        return false;
    Value entries = Value::record();
    for (const auto& [entry, secret] : _secrets.asKeyValueRange())
        if (!secret.isEmpty())
            entries.set(entry, seal::close(secret, _key, entry));
    _isWritten = StorageFile(_file).write(writeAmf3(entries));
    if (_isWritten) {
        for (const QString& file : std::exchange(_outdated, {})) {
            StorageFile(file).remove();
            _keychain->remove(file, awaited<>({}));
        }
    }
    return _isWritten;
}

template <class... Args>
Callback<Args...> SealedSecretStore::awaited(const Callback<Args...>& onAnswer)
{
    ++_tasks;
    return {_owner.get(), [=, this](Args... args) {
                onAnswer(args...);
                if (--_tasks == 0)
                    _waiting.quit();
            }};
}

void SealedSecretStore::waitForKeychain()
{
    if (_tasks == 0 || _waiting.isRunning())
        return;
    QTimer patience;
    patience.callOnTimeout(&_waiting, &QEventLoop::quit);
    patience.start(_patience);
    _waiting.exec(QEventLoop::ExcludeUserInputEvents);
}
