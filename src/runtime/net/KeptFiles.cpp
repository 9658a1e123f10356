#include "runtime/net/KeptFiles.h"

#include "runtime/base/Literal.h"
#include "runtime/storage/StorageFile.h"
#include "runtime/time/Clock.h"

#include <QCryptographicHash>
#include <QDataStream>
#include <QDir>

namespace {

constexpr qint64 MostBytes = 20'000'000;
// A single one leaves room for others.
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
            seconds = rule.mid(8).toDouble();
    }
    return seconds * 1000;
}

void makeRoom()
{
    const QFileInfoList files = QDir(StorageFile::folder()).entryInfoList({Prefix + u'*'}, QDir::Files, QDir::Time);
    qint64 bytes = 0;
    for (const QFileInfo& file : files) {
        bytes += file.size();
        if (bytes > MostBytes)
            StorageFile(file.fileName()).remove();
    }
}

} // namespace

std::optional<QByteArray> KeptFiles::find(const QString& url)
{
    const StorageFile file = fileOf(url);
    const QByteArray bytes = file.read();
    if (bytes.isEmpty())
        return std::nullopt;
    QDataStream in(bytes);
    double since = 0, until = 0;
    QByteArray known, content;
    in >> since >> until >> known >> content;
    const double now = Clock::current().wallTime();
    // The owner of the phone may have set its clock, and a full disk may have cut the file.
    if (now >= since && now < until && known == digest(content))
        return content;
    file.remove();
    return std::nullopt;
}

void KeptFiles::keep(const QString& url, const QByteArray& content, const QByteArray& cacheControl)
{
    const double time = allowedTime(cacheControl), now = Clock::current().wallTime();
    if (time <= 0 || content.size() > LargestFile)
        return;
    QByteArray bytes;
    QDataStream(&bytes, QDataStream::WriteOnly) << now << now + time << digest(content) << content;
    if (fileOf(url).write(bytes))
        makeRoom();
}

void KeptFiles::forget(const QString& url) { fileOf(url).remove(); }
