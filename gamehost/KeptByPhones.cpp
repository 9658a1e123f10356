#include "gamehost/KeptByPhones.h"

#include "core/config/WireNames.h"
#include "gamehost/HostFiles.h"
#include "gamehost/HttpServer.h"

#include <QDateTime>
#include <QDir>
#include <QDirIterator>

QString versionOfFiles()
{
    const QDir files(hostFiles({}));
    qint64 newest = QFileInfo(files.filePath(u"media/"_s + wire::ASSET_CATALOGUE)).lastModified().toMSecsSinceEpoch();
    QDirIterator texts(files.filePath(u"texts"_s), QDir::Files, QDirIterator::Subdirectories);
    while (texts.hasNext())
        newest = std::max(newest, texts.nextFileInfo().lastModified().toMSecsSinceEpoch());
    return QString::number(newest);
}

QByteArray cacheControl(const HttpRequest& request)
{
    constexpr int Hour = 3600, Year = 365 * 24 * Hour;
    // The game's pictures are kept for an hour, and what names the present version of its files for a year. Uploaded
    // logos are not kept: their names begin anew with each run of the host.
    const int seconds =
        request.path.startsWith(u"game/gfx/")                                                                  ? Hour
        : request.query.hasQueryItem(u"hash"_s) && request.query.queryItemValue(u"hash"_s) == versionOfFiles() ? Year
                                                                                                               : 0;
    return seconds ? "\r\nCache-Control: max-age=" + QByteArray::number(seconds) : QByteArray();
}
