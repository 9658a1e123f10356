#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

// Files from outside that lie on the phone, by their addresses, for as long as their server allows: the language, the
// catalogue, pictures. Those that were asked for least lately go when there are too many.
namespace KeptFiles {

std::optional<QByteArray> find(const QString& url);
// What the header "Cache-Control" says decides whether, and how long.
void keep(const QString& url, const QByteArray& content, const QByteArray& cacheControl);
// Drops a kept file that can't be read: a public network may have answered with a page of its own.
void forget(const QString& url);

} // namespace KeptFiles
