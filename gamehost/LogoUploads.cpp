#include "gamehost/LogoUploads.h"

#include "gamehost/PlayedClub.h"
#include "gamehost/world/ClubProfile.h"
#include "runtime/media/PixelFile.h"
#include "runtime/window/Device.h"

#include <QImage>

namespace {

// Returns a null image unless the file is a PNG or a JPEG of the size that a logo may have.
QImage logoIn(const QByteArray& file)
{
    constexpr int MostBytes = 2 * 1024 * 1024, LongestSide = 1024;
    if (!PixelFile::formatOf(file) || file.size() > MostBytes)
        return {};
    QString reason;
    const std::optional<PixelFile> checked = PixelFile::checked(file, reason);
    if (!checked || std::max(checked->size.width(), checked->size.height()) > LongestSide)
        return {};
    return QImage::fromData(checked->bytes, checked->format);
}

// Returns the bytes of the uploaded file; empty if the form has none.
QByteArray fileIn(const HttpRequest& request)
{
    const QByteArray boundaryFollows = "boundary=", endOfHead = "\r\n\r\n";
    const qsizetype part = request.body.indexOf("name=\"logo\"");
    if (part < 0)
        return {};
    const QByteArray type = request.headers.value("content-type");
    const QByteArray boundary = type.mid(type.indexOf(boundaryFollows) + boundaryFollows.size());
    const qsizetype begin = request.body.indexOf(endOfHead, part) + endOfHead.size();
    return request.body.mid(begin, request.body.indexOf("\r\n--" + boundary, begin) - begin);
}

} // namespace

HttpReply LogoUploads::take(const HttpRequest& request, PlayedClub& uploader)
{
    const QImage picture = logoIn(fileIn(request));
    if (picture.isNull())
        return {415, "text/plain", "This is no logo."};

    Value club = uploader.rows.row(u"club.own"_s);
    // Each upload gets a new name, since clients keep the pictures that they have loaded by their names.
    const QString name = u"%1 %2.png"_s.arg(club[u"club_id"_s].toText()).arg(_pictures.size() + 1);
    // The picture is encoded anew, so that no other client has to decode a file that a player has put together.
    _pictures.insert(u"avatar/"_s + name, pngOf(picture));
    club.set(u"avatar"_s, name);
    club.set(u"standard_logo_active"_s, 0);
    ClubProfile::showLogoInMatches(uploader.rows, club);
    uploader.gateway.push(u"club"_s, club);
    return {200, "text/plain", "ok"};
}
