#pragma once

#include <QByteArray>
#include <QString>

struct HttpRequest;

// Returns the version that goes with the addresses of the texts and the catalogue. It is another one as soon as
// somebody has edited them.
QString versionOfFiles();
// Returns the header that tells a client how long it may keep what it has asked for; empty for what it must not.
QByteArray cacheControl(const HttpRequest& request);
