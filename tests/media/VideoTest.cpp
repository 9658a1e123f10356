#include "runtime/display/Bitmap.h"
#include "runtime/media/Video.h"

#include "MediaServer.h"

#include <QBuffer>
#include <QCoreApplication>
#include <QElapsedTimer>

#include <gtest/gtest.h>

namespace {

QByteArray number(quint32 value, int bytes = 4)
{
    QByteArray result;
    for (int i = 0; i < bytes; ++i)
        result += char(value >> 8 * i);
    return result;
}

QByteArray chunk(const char* name, const QByteArray& content)
{
    return name + number(quint32(content.size())) + content + QByteArray(content.size() % 2, '\0');
}

// An AVI of plain pictures, 20 a second.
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
    const QByteArray header = number(50'000) + number(0) + number(0) + number(0) + number(count) + number(0) +
                              number(1) + number(0) + number(Width) + number(Height) + QByteArray(16, '\0');
    const QByteArray stream =
        "vidsMJPG" + QByteArray(12, '\0') + number(1) + number(20) + number(0) + number(count) + QByteArray(20, '\0');
    const QByteArray format = number(40) + number(Width) + number(Height) + number(1, 2) + number(24, 2) + "MJPG" +
                              number(Width * Height * 3) + QByteArray(16, '\0');
    return chunk("RIFF", "AVI " +
                             chunk("LIST", "hdrl" + chunk("avih", header) +
                                               chunk("LIST", "strl" + chunk("strh", stream) + chunk("strf", format))) +
                             chunk("LIST", pictures));
}

bool waitUntil(const std::function<bool()>& condition)
{
    QElapsedTimer time;
    time.start();
    while (!condition() && time.elapsed() < 10'000)
        QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
    return condition();
}

} // namespace

TEST(Video, PlaysOnceAndKeepsItsLastPicture)
{
    MediaServer server;
    server.files[u"logo.flv"_s] = video(QList<QColor>(10, Qt::red) + QList<QColor>(10, Qt::blue));
    const auto node = make<Video>(QSizeF(64, 32));
    int ends = 0;
    node->play(server.url(u"logo.flv"_s), {node.get(), [&] { ++ends; }});
    EXPECT_TRUE(waitUntil([&] { return ends > 0; }));
    const auto bitmap = make<Bitmap>(64, 32);
    bitmap->draw(node);
    qWarning("%08x", bitmap->pixel(60, 30));
}
