#include "runtime/display/Bitmap.h"
#include "runtime/media/Video.h"

#include "LittleEndian.h"
#include "MediaServer.h"

#include <QBuffer>

#include <gtest/gtest.h>

namespace {

// An AVI of plain pictures, 20 a second: one in 50,000 microseconds. The tests call it .flv, as the game does with its
// own AVI files.
QByteArray video(const QList<QColor>& colors)
{
    constexpr quint32 Width = 32, Height = 16;
    QByteArray pictures = "movi";
    for (const QColor& color : colors) {
        QImage picture(Width, Height, QImage::Format_RGB32);
        picture.fill(color);
        QBuffer jpeg;
        picture.save(&jpeg, "jpeg");
        pictures += chunk("00dc", jpeg.data());
    }
    const auto count = quint32(colors.size());
    // The header has the time for a picture, the number of pictures, one stream, and the size.
    const QByteArray header = number(50'000) + number(0) + number(0) + number(0) + number(count) + number(0) +
                              number(1) + number(0) + number(Width) + number(Height) + QByteArray(16, '\0');
    // The stream shows 20 pictures in 1 second.
    const QByteArray stream =
        "vidsMJPG" + QByteArray(12, '\0') + number(1) + number(20) + number(0) + number(count) + QByteArray(20, '\0');
    // The format begins with its own length of 40 bytes. A picture has one plane, with 24 bits for each pixel.
    const QByteArray format = number(40) + number(Width) + number(Height) + number(1, 2) + number(24, 2) + "MJPG" +
                              number(Width * Height * 3) + QByteArray(16, '\0');
    return chunk("RIFF", "AVI " +
                             chunk("LIST", "hdrl" + chunk("avih", header) +
                                               chunk("LIST", "strl" + chunk("strh", stream) + chunk("strf", format))) +
                             chunk("LIST", pictures));
}

} // namespace

TEST(Video, PlaysOnceAndKeepsItsLastPicture)
{
    MediaServer server;
    server.files = {{u"red.flv"_s, video(QList<QColor>(8, Qt::red))},
                    {u"logo.flv"_s, video(QList<QColor>(4, Qt::red) + QList<QColor>(4, Qt::blue))},
                    {u"broken.flv"_s, "no video at all"}};
    const auto node = make<Video>(QSizeF(64, 32));
    QStringList ends;
    const auto play = [&](const Ref<Video>& video, const QString& file) {
        video->play(server.url(file), {video.get(), [&ends, file] { ends.append(file); }});
    };
    const auto pixelOf = [](const Ref<Video>& video) {
        const auto bitmap = make<Bitmap>(64, 32);
        bitmap->draw(video);
        return QColor::fromRgba(bitmap->pixel(60, 30));
    };
    const auto missing = make<Video>(QSizeF(64, 32)), broken = make<Video>(QSizeF(64, 32));
    play(missing, u"none.flv"_s);
    play(broken, u"broken.flv"_s);
    play(node, u"red.flv"_s);
    play(node, u"logo.flv"_s);
    // Three answers: the fourth, red.flv, is dropped for logo.flv.
    EXPECT_TRUE(waitUntil([&] { return !ends.isEmpty() && server.answered >= 3; }));
    // Only the later of two videos ends, and neither a missing nor a broken one.
    EXPECT_EQ(ends, QStringList(u"logo.flv"_s));
    EXPECT_GT(pixelOf(node).blue(), 200);
    EXPECT_LT(pixelOf(node).red(), 50);
    EXPECT_EQ(pixelOf(missing).alpha(), 0);
    EXPECT_EQ(pixelOf(broken).alpha(), 0);
}
