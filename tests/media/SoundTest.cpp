#include "runtime/media/Sound.h"
#include "runtime/media/SoundMixer.h"

#include "MediaServer.h"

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

QByteArray wave(const std::vector<qint16>& values, quint32 rate = SoundMixer::Rate)
{
    QByteArray data;
    for (const qint16 value : values)
        data += number(quint16(value), 2);
    const QByteArray format =
        number(1, 2) + number(1, 2) + number(rate) + number(rate * 2) + number(2, 2) + number(16, 2);
    const QByteArray content = "WAVEfmt " + number(16) + format + "data" + number(quint32(data.size())) + data;
    return "RIFF" + number(quint32(content.size())) + content;
}

} // namespace

TEST(Sound, Try)
{
    std::vector<qint16> v(11025);
    for (size_t i = 0; i < v.size(); ++i)
        v[i] = qint16(16000 * std::sin(i * 440 * 2 * M_PI / 22050));
    MediaServer server;
    server.files[u"a.mp3"_s] = wave(v, 22050);
    const auto sound = make<Sound>(server.url(u"a.mp3"_s), Callback<const QString&>());
    sound->play(0.5);
    QElapsedTimer time;
    time.start();
    bool second = false;
    while (time.elapsed() < 4000) {
        QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
        if (!second && time.elapsed() > 2500) {
            sound->play(1);
            second = true;
        }
    }
    qWarning("end");
}
