#pragma once

#include "gamehost/HttpServer.h"

#include <QHash>

class Gateway;
class Rows;

// The pictures that clubs have uploaded as their logos.
class LogoUploads {
public:
    LogoUploads(Gateway& gateway, Rows& rows) : _gateway(gateway), _rows(rows) {}

    // Makes the picture in a form the logo of the club whose session sends it.
    HttpReply take(const HttpRequest& request);
    // By its path below the media host; empty when there is no such one.
    QByteArray picture(const QString& path) const { return _pictures.value(path); }

private:
    Gateway& _gateway;
    Rows& _rows;
    QHash<QString, QByteArray> _pictures;
};
