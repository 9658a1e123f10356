#include "gamehost/KeptByPhones.h"

#include "core/config/WireNames.h"
#include "gamehost/HostFiles.h"
#include "gamehost/HttpServer.h"

#include <QDateTime>
#include <QDir>
#include <QDirIterator>

QString versionOfFiles()
{
    const QDir folder(hostFiles({}));
    qint64 newest = QFileInfo(folder.filePath(u"media/"_s + wire::ASSET_CATALOGUE)).lastModified().toMSecsSinceEpoch();
    QDirIterator texts(folder.filePath(u"texts"_s), QDir::Files, QDirIterator::Subdirectories);
    while (texts.hasNext())
        newest = std::max(newest, texts.nextFileInfo().lastModified().toMSecsSinceEpoch());
    return QString::number(newest);
}

static int secondsToKeep(const HttpRequest& request)
{
    constexpr int Hour = 3600, Year = 365 * 24 * Hour;
    const bool isPicture = request.path.startsWith(u"game/gfx/");
    if (isPicture)
        return Hour;
    // What has a version in its address never changes: the next version has another address.
    const bool isPresentVersion =
        request.query.hasQueryItem(u"hash"_s) && request.query.queryItemValue(u"hash"_s) == versionOfFiles();
    // All else is not kept, such as uploaded logos, whose names begin anew with each run of the host.
    return isPresentVersion ? Year : 0;
}

QByteArray cacheHeader(const HttpRequest& request)
{
    const int seconds = secondsToKeep(request);
    return seconds > 0 ? "Cache-Control: max-age=" + QByteArray::number(seconds) : QByteArray();
}
