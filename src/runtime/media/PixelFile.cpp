#include "runtime/media/PixelFile.h"

#include "runtime/base/Literal.h"

#include <QtEndian>

namespace {

// Places are counted in 64 bits: a broken file may name one that is too large for a phone's qsizetype.
template <class T>
T numberAt(const QByteArray& data, qint64 place)
{
    return place + qint64(sizeof(T)) <= data.size() ? qFromBigEndian<T>(data.constData() + place) : T(0);
}

bool isPng(const QByteArray& data) { return data.startsWith("\x89PNG"); }

PixelFile readPng(const QByteArray& data)
{
    // Each part of the file has a head, its content and a checksum. The head is the content's length and the part's
    // name, of 4 bytes each.
    constexpr qint64 Signature = 8, Head = 8, Checksum = 4;
    PixelFile file{.format = "png", .bytes = data.left(Signature)};
    for (qint64 place = Signature, end = 0; place + Head <= data.size(); place = end) {
        end = place + Head + numberAt<quint32>(data, place) + Checksum;
        if (end > data.size())
            break;
        const QByteArrayView part = QByteArrayView(data).sliced(qsizetype(place), qsizetype(end - place));
        const QByteArrayView name = part.sliced(4, 4);
        if (name == "IHDR")
            // A harmful file may have several heads: the largest size counts.
            file.size =
                file.size.expandedTo({numberAt<qint32>(data, place + Head), numberAt<qint32>(data, place + Head + 4)});
        // Keeps the parts that a decoder must know, whose names begin with a capital, and the transparency.
        if ((name[0] >= 'A' && name[0] <= 'Z') || name == "tRNS")
            file.bytes += part;
        if (name == "IEND")
            break;
    }
    return file;
}

PixelFile readJpeg(const QByteArray& data)
{
    constexpr uchar Mark = 0xFF, StartOfScan = 0xDA, End = 0xD9, FirstFrame = 0xC0, LastFrame = 0xCF, Restart = 0xD0;
    // Marks whose numbers lie among those of frames, but which are none: tables, and one that is kept for later.
    constexpr uchar HuffmanTables = 0xC4, Extension = 0xC8, ArithmeticTables = 0xCC;
    PixelFile file{.format = "jpeg", .bytes = data, .scans = 0};
    for (qsizetype place = 2; (place = data.indexOf(char(Mark), place)) >= 0 && place + 1 < data.size();) {
        const uchar kind = uchar(data[++place]);
        // Stops at the end of the picture, since phones hang a film behind some.
        if (kind == End)
            break;
        // Skips a Mark that begins nothing: an ordinary byte of that value, which has a 0 behind it, a Mark that is
        // repeated, and a restart within a scan. Decoders skip all codes below those of frames in the same way.
        const bool isRestart = kind >= Restart && kind < End;
        if (kind < FirstFrame || kind == Mark || isRestart)
            continue;
        if (kind == StartOfScan)
            ++file.scans;
        const bool isFrame =
            kind <= LastFrame && kind != HuffmanTables && kind != Extension && kind != ArithmeticTables;
        // Behind the kind stands the length of the part. A frame goes on with a byte for the bits of a colour, the
        // height and the width.
        if (isFrame)
            // A harmful file may have several frames: the largest size counts.
            file.size = file.size.expandedTo({numberAt<quint16>(data, place + 6), numberAt<quint16>(data, place + 4)});
        place += 1 + std::max<qsizetype>(2, numberAt<quint16>(data, place + 1));
    }
    return file;
}

} // namespace

const char* PixelFile::formatOf(const QByteArray& data)
{
    return isPng(data) ? "png" : data.startsWith("\xFF\xD8\xFF") ? "jpeg" : nullptr;
}

std::optional<PixelFile> PixelFile::checked(const QByteArray& data, QString& error, qint64 mostPixels)
{
    const PixelFile file = isPng(data) ? readPng(data) : readJpeg(data);
    const bool isTooLarge = qint64(file.size.width()) * file.size.height() > mostPixels;
    if (isTooLarge || file.size.isEmpty() || file.scans > MostScans) {
        error = u"The picture is too large, or has no size"_s;
        return std::nullopt;
    }
    return file;
}
