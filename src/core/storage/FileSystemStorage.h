#pragma once

#include "runtime/storage/StorageFile.h"
#include "runtime/value/Value.h"

// Keeps values by their keys in a file, which is written anew with every change.
class FileSystemStorage : public Object {
public:
    explicit FileSystemStorage(const QString& sId);

    // Returns the file with the preferences of this device.
    static FileSystemStorage* preferences();

    // Returns the value of a key; undefined for a missing key, and also for one whose value is false, 0 or empty.
    Value readKey(const QString& sKey) const;
    // Writes a value; without one the key is taken out. If the disk is full, the value counts for this run, and is
    // written again with the next change or at Application::WRITE_DOWN.
    void writeKey(const QString& sKey, const Value& oValue);
    // Forgets a value. Its key stays in the file, as older versions have left it.
    void removeKey(const QString& sKey);
    void removeFile();
    // Writes something to find out whether the file keeps it, and removes it again.
    bool checkStorage();

protected:
    void constructed() override;

private:
    void write();
    // Writes again what did not fit on the disk before.
    void writeMissing();

    StorageFile _file;
    // Whether the file has all that _oData has.
    bool _bIsWritten = true;
    Value _oData = Value::record();
};
