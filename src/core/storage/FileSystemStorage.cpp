#include "core/storage/FileSystemStorage.h"

#include "runtime/base/Single.h"
#include "runtime/storage/SecretStore.h"
#include "runtime/time/Clock.h"
#include "runtime/value/Amf3.h"

namespace {

struct Preferences : FileSystemStorage {
    Preferences() : FileSystemStorage(u"zolt"_s)
    {
        // Older versions kept these in the clear.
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

Value FileSystemStorage::readKey(const QString& sKey) const
{
    const Value value = _oData[sKey];
    return value.toBool() ? value : Value();
}

void FileSystemStorage::writeKey(const QString& sKey, const Value& oValue)
{
    Value data = _oData.deepCopy();
    if (oValue.isNone())
        data.remove(sKey);
    else
        data.set(sKey, oValue);
    if (_file.write(writeAmf3(data)))
        _oData = data;
}

void FileSystemStorage::removeFile()
{
    _file.remove();
    _oData = Value::record();
}

bool FileSystemStorage::checkStorage()
{
    const QString key = u"test"_s + QString::number(qint64(Clock::current().elapsedTime()));
    writeKey(key, 1);
    const bool isKept = readKey(key).toUInt() == 1;
    removeKey(key);
    return isKept;
}
