#pragma once

#include "gamehost/HttpServer.h"

#include <QHash>

struct PlayedClub;

// The pictures that clubs have uploaded as their logos.
class LogoUploads {
public:
    // Makes an uploaded picture the club's logo, or refuses it. The request is a form with the picture as a file.
    HttpReply take(const HttpRequest& request, PlayedClub& uploader);
    // Returns the picture at a path below the media host; empty when there is no such one.
    QByteArray picture(const QString& path) const { return _pictures.value(path); }

private:
    QHash<QString, QByteArray> _pictures;
};
