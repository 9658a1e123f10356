#include "runtime/net/KeptFiles.h"

#include "runtime/base/Literal.h"
#include "runtime/base/PerRun.h"
#include "runtime/storage/StorageFile.h"
#include "runtime/time/Clock.h"

#include <QCryptographicHash>
#include <QDataStream>
#include <QDir>

namespace {

constexpr qint64 MostBytes = 20'000'000;
// The largest file that is kept, so that a single one leaves room for others.
constexpr qint64 LargestFile = MostBytes / 10;
constexpr Literal Prefix = u"kept-";

QByteArray digest(const QByteArray& bytes) { return QCryptographicHash::hash(bytes, QCryptographicHash::Sha256); }

StorageFile fileOf(const QString& url)
{
    return StorageFile(Prefix + QString::fromLatin1(digest(url.toUtf8()).toHex()));
}

// Returns for how many milliseconds the server allows to keep a file.
double allowedTime(const QByteArray& cacheControl)
{
    double seconds = 0;
    for (const QByteArray& word : cacheControl.toLower().split(',')) {
        const QByteArray rule = word.trimmed();
        if (rule == "no-store" || rule == "no-cache")
            return 0;
        if (rule.startsWith("max-age="))
            seconds = double(rule.mid(8).toLongLong());
    }
    return seconds * 1000;
}

struct KeptFile {
    double since = 0;
    double until = 0;
    QByteArray content;
};

std::optional<KeptFile> read(const QString& url)
{
    const QByteArray bytes = fileOf(url).read();
    QDataStream in(bytes);
    KeptFile file;
    QByteArray known;
    in >> file.since >> file.until >> known >> file.content;
    // Checks the digest, since a full disk may have cut the file.
    return !bytes.isEmpty() && known == digest(file.content) ? std::optional(file) : std::nullopt;
}

// Removes the oldest files when there may be too many. Some more than necessary go, so that thousands of files are not
// looked through each time.
void makeRoomFor(qint64 added)
{
    // The bytes of all kept files. How many are left from earlier runs is unknown; the most that is allowed stands for
    // them, so that the first new file has them counted.
    constexpr qint64 Unknown = MostBytes;
    static PerRun<qint64> keptBytes = Unknown;
    keptBytes = keptBytes + added;
    if (keptBytes <= MostBytes)
        return;
    // QDir::Time lists the newest files first, so these get the room.
    const QFileInfoList files = QDir(StorageFile::folder()).entryInfoList({Prefix + u'*'}, QDir::Files, QDir::Time);
    qint64 all = 0;
    for (const QFileInfo& file : files)
        all += file.size();
    const qint64 room = all > MostBytes ? MostBytes * 3 / 4 : MostBytes;
    qint64 bytes = 0;
    for (const QFileInfo& file : files) {
        if (bytes + file.size() > room)
            StorageFile(file.fileName()).remove();
        else
            bytes += file.size();
    }
    keptBytes = bytes;
}

} // namespace

std::optional<QByteArray> KeptFiles::find(const QString& url)
{
    const std::optional<KeptFile> file = read(url);
    const double now = Clock::current().wallTime();
    // Checks both ends of the time, since the owner of the phone may have set its clock.
    return file && now >= file->since && now < file->until ? std::optional(file->content) : std::nullopt;
}

std::optional<QByteArray> KeptFiles::findOld(const QString& url)
{
    const std::optional<KeptFile> file = read(url);
    return file ? std::optional(file->content) : std::nullopt;
}

void KeptFiles::keep(const QString& url, const QByteArray& content, const QByteArray& cacheControl)
{
    const double time = allowedTime(cacheControl), now = Clock::current().wallTime();
    if (time <= 0 || content.size() > LargestFile)
        return forget(url);
    QByteArray bytes;
    QDataStream(&bytes, QDataStream::WriteOnly) << now << now + time << digest(content) << content;
    fileOf(url).writeQuickly(bytes);
    makeRoomFor(bytes.size());
}

void KeptFiles::forget(const QString& url) { fileOf(url).remove(); }
