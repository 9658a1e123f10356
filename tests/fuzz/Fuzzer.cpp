#include "runtime/display/Bitmap.h"
#include "runtime/display/Node.h"
#include "runtime/media/PictureLoader.h"
#include "runtime/media/SoundMixer.h"
#include "runtime/net/RemotingPacket.h"
#include "runtime/value/Amf3.h"

#include <QGuiApplication>

#include <cstdlib>

namespace {

// What was read can be written and read again.
void readAnswer(const QByteArray& bytes)
{
    if (const std::optional<Value> value = readAmf3(bytes)) {
        if (!readAmf3(writeAmf3(*value)))
            std::abort();
    }
    if (const std::optional<RemotingPacket> packet = RemotingPacket::decoded(bytes)) {
        if (!RemotingPacket::decoded(packet->encoded()))
            std::abort();
    }
}

void readPicture(const QByteArray& bytes)
{
    if (const Ref<Node> picture = pictureFrom(bytes)) {
        const auto bitmap = make<Bitmap>(64, 64);
        bitmap->draw(picture);
        picture->hitTestPoint({20, 20}, true);
    }
}

} // namespace

// Whatever bytes arrive, reading them ends soon.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    const QByteArray bytes(reinterpret_cast<const char*>(data), qsizetype(size));
    readAnswer(bytes);
    readPicture(bytes);
    decodeWave(bytes);
    return 0;
}

// Texts in pictures need the fonts, and those an application.
extern "C" int LLVMFuzzerInitialize(int* argc, char*** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    new QGuiApplication(*argc, *argv);
    return 0;
}
