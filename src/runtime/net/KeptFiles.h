#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

// Keeps files from outside on the phone, by their addresses, for as long as their server allows: the language, the
// catalogue, pictures. The oldest go when there are too many.
namespace KeptFiles {

std::optional<QByteArray> find(const QString& url);
// Returns a kept file also after its time, for when there is no connection to ask for a new one.
std::optional<QByteArray> findOld(const QString& url);
// Keeps a file for as long as the header "Cache-Control" allows. If it must not be kept, the old one is removed too.
void keep(const QString& url, const QByteArray& content, const QByteArray& cacheControl);
// Drops a kept file that can't be read: a public network may have answered with a page of its own.
void forget(const QString& url);

} // namespace KeptFiles
