#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

// Seals secrets with a key, so that nobody without it can read them, nor change them unseen.
namespace seal {

constexpr qsizetype KeySize = 32;

QByteArray newKey();

// Returns the secret as sealed bytes, which differ each time. They open only under the same name.
QByteArray close(const QByteArray& secret, const QByteArray& key, const QString& name);
// Returns the secret; nothing for bytes that were not sealed with this key and name, or were cut or changed since.
std::optional<QByteArray> open(const QByteArray& sealed, const QByteArray& key, const QString& name);

} // namespace seal
