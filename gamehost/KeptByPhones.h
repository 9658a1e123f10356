#pragma once

#include <QByteArray>
#include <QString>

struct HttpRequest;

// Returns the version of the language file and the asset catalogue, which the client adds to their addresses. It
// changes as soon as somebody has edited them.
QString versionOfFiles();
// Returns the header that tells a client how long it may keep the answer to a request; empty if it must not keep it.
QByteArray cacheHeader(const HttpRequest& request);
