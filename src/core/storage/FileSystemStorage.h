#pragma once

#include "runtime/storage/StorageFile.h"
#include "runtime/value/Value.h"

// Values by key in a file of their own, which is written anew with every change.
class FileSystemStorage : public Object {
public:
    explicit FileSystemStorage(const QString& sId);

    // The file with the preferences of this device.
    static FileSystemStorage* preferences();

    // Returns an undefined value for a missing key, and also for one whose value is false, 0 or empty.
    Value readKey(const QString& sKey) const;
    // Does nothing if the file can't be written.
    void writeKey(const QString& sKey, const Value& oValue);
    void removeKey(const QString& sKey) { writeKey(sKey, nullptr); }
    void removeFile();
    // Whether it keeps what is written.
    bool checkStorage();

private:
    StorageFile _file;
    Value _oData = Value::record();
};
