#pragma once

#include <QByteArray>
#include <QString>

// A file in the application's own folder, which no other user of the device can read. It is replaced as a whole: a
// crash leaves the old content or the new.
class StorageFile {
public:
    explicit StorageFile(const QString& name) : _name(name) {}

    // Returns the folder of the files: the system's folder for the application until another one is named.
    static QString folder();
    static void folder(const QString& path);

    // Returns the content; a null array when there is no such file or it cannot be read.
    QByteArray read() const;
    // Replaces the content. Returns false, with the old content still in place, when it cannot be written.
    bool write(const QByteArray& content) const;
    // Writes without waiting for the disk. After a crash, or when the disk is full, the file may be cut: use this only
    // for what can be had again.
    void writeQuickly(const QByteArray& content) const;
    void remove() const;

private:
    static void makeFolder();
    QString path() const;

    QString _name;
};
