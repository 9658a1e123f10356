#include "core/storage/FileSystemStorage.h"

#include "runtime/base/Single.h"
#include "runtime/storage/SecretStore.h"
#include "runtime/time/Clock.h"
#include "runtime/value/Amf3.h"
#include "runtime/window/Application.h"

namespace {

struct Preferences : FileSystemStorage {
    Preferences() : FileSystemStorage(u"zolt"_s)
    {
        // Moves the secrets that older versions kept in plain text into the store for secrets.
        for (const QString& entry : {u"token"_s, u"password"_s}) {
            const Value secret = readKey(entry);
            if (secret.isText() && SecretStore::current().write(entry, secret.toText().toUtf8()))
                removeKey(entry);
        }
    }
};

} // namespace

FileSystemStorage* FileSystemStorage::preferences() { return single<Preferences>(); }

FileSystemStorage::FileSystemStorage(const QString& sId) : _file(u"kq"_s + sId)
{
    const std::optional<Value> data = readAmf3(_file.read());
    if (data && data->isRecord())
        _oData = *data;
}

// Listens with the lowest priority, so that the file is written last: other listeners may still write something into
// it.
void FileSystemStorage::constructed()
{
    Application::getInstance()->addEventListener(Application::WRITE_DOWN, {this, &FileSystemStorage::writeMissing}, -1);
}

Value FileSystemStorage::readKey(const QString& sKey) const
{
    const Value value = _oData[sKey];
    return value.toBool() ? value : Value();
}

void FileSystemStorage::writeKey(const QString& sKey, const Value& oValue)
{
    if (oValue.isNone())
        _oData.remove(sKey);
    else
        _oData.set(sKey, oValue.deepCopy());
    write();
}

void FileSystemStorage::removeKey(const QString& sKey)
{
    _oData.set(sKey, nullptr);
    write();
}

void FileSystemStorage::write() { _bIsWritten = _file.write(writeAmf3(_oData)); }

void FileSystemStorage::writeMissing()
{
    if (!_bIsWritten)
        write();
}

void FileSystemStorage::removeFile()
{
    _file.remove();
    _oData = Value::record();
    _bIsWritten = true;
}

bool FileSystemStorage::checkStorage()
{
    const QString key = u"test"_s + QString::number(qint64(Clock::current().elapsedTime()));
    writeKey(key, 1);
    const bool isKept = _bIsWritten;
    // Takes out the key as well. Each start has another one, and they would fill the file.
    writeKey(key, nullptr);
    return isKept;
}
