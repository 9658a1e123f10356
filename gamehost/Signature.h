#pragma once

#include "runtime/value/Value.h"

// How a client proves who it is. The host reckons digests and signatures by itself, so that a slip in the client's own
// shows here. Only the cipher is the same code.

// Returns the digest of a text's low bytes, as 32 hexadecimal digits.
QString md5(const QString& text);

// Returns the signature of a call with these arguments. The seed is a text that the client got from the
// host.
QString callSignature(const QString& clientIdentifier, qint64 accountId, const QString& seed,
                      const QList<Value>& arguments);

// Hides a text as the client does: enciphers it with one of the keys, and adds the number of that key.
QString encipher(const QString& text, const QList<QString>& keys, int number);
// Returns the text that encipher() has hidden.
QString decipher(const QString& hidden, const QList<QString>& keys);
