#pragma once

#include "runtime/value/Value.h"

// How a client proves who it is. Written anew from what the gateway expects, so that a slip in the client's own digests
// and cipher shows here.

// Returns the digest of a text's low bytes, as 32 hexadecimal digits.
QString md5(const QString& text);

// Returns the signature of a call with these arguments.
QString callSignature(const QString& clientIdentifier, qint64 accountId, const QString& seed,
                      const QList<Value>& arguments);

// Returns a text as the client hides it: enciphered with one of the keys, in hexadecimal digits, and that key's number.
QString encipher(const QString& text, const QList<QString>& keys, int number);
// Returns the text that encipher() has hidden.
QString decipher(const QString& hidden, const QList<QString>& keys);
