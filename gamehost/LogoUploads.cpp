#include "gamehost/LogoUploads.h"

#include "gamehost/PlayedClub.h"
#include "gamehost/world/ClubProfile.h"

#include <QImage>

namespace {

// Of the form's only file.
QByteArray fileIn(const HttpRequest& request)
{
    const QByteArray type = request.headers.value("content-type");
    const QByteArray end = "\r\n--" + type.mid(type.indexOf("boundary=") + 9);
    const qsizetype part = request.body.indexOf("name=\"logo\"");
    const qsizetype begin = request.body.indexOf("\r\n\r\n", part) + 4;
    return part < 0 ? QByteArray() : request.body.mid(begin, request.body.indexOf(end, begin) - begin);
}

} // namespace

HttpReply LogoUploads::take(const HttpRequest& request, PlayedClub& ofClub)
{
    constexpr int MostBytes = 2 * 1024 * 1024, LongestSide = 1024;
    const QByteArray file = fileIn(request);
    const QImage picture = QImage::fromData(file);
    if (picture.isNull() || file.size() > MostBytes || std::max(picture.width(), picture.height()) > LongestSide)
        return {415, "text/plain", "This is no logo."};

    Value club = ofClub.rows.row(u"club.own"_s);
    const QString name = u"%1 %2.png"_s.arg(club[u"club_id"_s].toText()).arg(_pictures.size() + 1);
    _pictures.insert(u"avatar/"_s + name, file);
    club.set(u"avatar"_s, name);
    club.set(u"standard_logo_active"_s, 0);
    ClubProfile::showLogoInMatches(ofClub.rows, club);
    ofClub.gateway.push(u"club"_s, club);
    return {200, "text/plain", "ok"};
}
