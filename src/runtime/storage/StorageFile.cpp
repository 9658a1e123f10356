/*
 * Reads and replaces whole files in one folder. Each access asks folder() anew, so naming another
 * folder also redirects StorageFile objects that exist already. Both ways of writing create the
 * folder first and limit the file to its owner.
 */
#include "runtime/storage/StorageFile.h"

#include <QDir>
#include <QSaveFile>
#include <QStandardPaths>

namespace {

QString& chosenFolder()
{
    static QString folder;
    return folder;
}

constexpr auto OwnerOnly = QFileDevice::ReadOwner | QFileDevice::WriteOwner;

} // namespace

QString StorageFile::folder()
{
    return chosenFolder().isNull() ? QStandardPaths::writableLocation(QStandardPaths::AppDataLocation) : chosenFolder();
}

void StorageFile::folder(const QString& path) { chosenFolder() = path; }

QString StorageFile::path() const { return folder() + u'/' + _name; }

QByteArray StorageFile::read() const
{
    QFile file(path());
    return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
}

void StorageFile::makeFolder()
{
    if (QDir().exists(folder()))
        return;
    QDir().mkpath(folder());
    // The owner needs the execute permission to enter the folder. One that exists already keeps
    // its permissions.
    QFile::setPermissions(folder(), OwnerOnly | QFileDevice::ExeOwner);
}

bool StorageFile::write(const QByteArray& content) const
{
    makeFolder();
    // QSaveFile fills a temporary file, which takes the real name only in commit(). If an earlier
    // step fails, the chain stops and the old file stays.
    QSaveFile file(path());
    // A full disk is noticed only when the bytes leave the program, and commit() does not look.
    return file.open(QFile::WriteOnly) && file.setPermissions(OwnerOnly) && file.write(content) == content.size() &&
           file.flush() && file.commit();
}

void StorageFile::writeQuickly(const QByteArray& content) const
{
    makeFolder();
    QFile file(path());
    if (file.open(QFile::WriteOnly) && file.setPermissions(OwnerOnly))
        file.write(content);
}

void StorageFile::remove() const { QFile::remove(path()); }
