#pragma once

#include <QByteArray>
#include <QSize>
#include <QString>

#include <optional>

// A PNG or a JPEG, judged before anybody decodes it: a few bytes can ask for a gigabyte.
struct PixelFile {
    // The size of a large honest picture. Phones and tablets have screens of no more pixels.
    static constexpr qint64 MostPixels = 2048 * 2048;
    // The most scans of a JPEG: each of them takes time for the whole picture.
    static constexpr int MostScans = 32;

    // Returns the format of the file, PNG or JPEG, whatever else the platform could decode; nullptr for others.
    static const char* formatOf(const QByteArray& data);
    // Looks at a file before it is decoded. Returns std::nullopt and says why if the file has more pixels or scans than
    // that.
    static std::optional<PixelFile> judged(const QByteArray& data, QString& error);

    const char* format = nullptr;
    // The file. A PNG comes without its notes, which may be packed a thousandfold.
    QByteArray bytes = {};
    QSize size = {0, 0};
    // The number of scans: a JPEG may come in several, each over the whole picture.
    int scans = 1;
};
