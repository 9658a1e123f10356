#pragma once

#include <QByteArray>
#include <QSize>
#include <QString>

#include <optional>

// A PNG or a JPEG that was checked before anybody decodes it: a few bytes can ask for a gigabyte.
struct PixelFile {
    // The most pixels of a picture: about as many as the screen of a tablet has.
    static constexpr qint64 MostPixels = 2048 * 2048;
    // The most pixels of a photo that the player himself has chosen, and that is made smaller while it is decoded. It is
    // no higher, since the decoder of a progressive JPEG still holds all of them.
    static constexpr qint64 MostOfPhoto = 8192 * 8192;
    // The most scans of a JPEG: each of them takes as long as a whole picture.
    static constexpr int MostScans = 32;

    // Returns the format of the file, "png" or "jpeg"; nullptr for all others, even if the platform could decode them.
    static const char* formatOf(const QByteArray& data);
    // Checks a file of one of these formats. Returns std::nullopt and says why if it has too many pixels or scans, or
    // no size.
    static std::optional<PixelFile> checked(const QByteArray& data, QString& error, qint64 mostPixels = MostPixels);

    const char* format = nullptr;
    // What to decode. A PNG comes without its notes: they are packed, and may grow a thousandfold.
    QByteArray bytes = {};
    QSize size = {0, 0};
    // The number of scans: a JPEG may come in several, each over the whole picture.
    int scans = 1;
};
