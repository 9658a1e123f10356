#pragma once

#include <QByteArray>

// Builds the parts of sound and video files.

// Returns the bytes of a number, the lowest one first.
inline QByteArray number(quint32 value, int bytes = 4)
{
    QByteArray result;
    for (int i = 0; i < bytes; ++i)
        result += char(value >> 8 * i);
    return result;
}

// Builds a chunk of a RIFF file. Its content is padded to an even length, which the size does not count.
inline QByteArray chunk(const char* name, const QByteArray& content)
{
    return name + number(quint32(content.size())) + content + QByteArray(content.size() % 2, '\0');
}
