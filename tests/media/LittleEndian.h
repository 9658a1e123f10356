#pragma once

#include <QByteArray>

// What sound and video files are made of.

inline QByteArray number(quint32 value, int bytes = 4)
{
    QByteArray result;
    for (int i = 0; i < bytes; ++i)
        result += char(value >> 8 * i);
    return result;
}

inline QByteArray chunk(const char* name, const QByteArray& content)
{
    return name + number(quint32(content.size())) + content + QByteArray(content.size() % 2, '\0');
}
