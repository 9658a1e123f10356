#include "core/remoteservice/XMLRPC.h"
#include "core/util/GLocale.h"
#include "game/loading/AssetDataManager.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Node.h"
#include "runtime/media/PictureLoader.h"
#include "runtime/media/SoundMixer.h"
#include "runtime/net/HttpTransfer.h"
#include "runtime/net/RemotingPacket.h"
#include "runtime/value/Amf3.h"

#include <QGuiApplication>

#include <cstdlib>

namespace {

// Reads an answer of the gateway. What could be read must be readable once more after it was written.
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
        constexpr bool ByOutline = true;
        picture->hitTestPoint({20, 20}, ByOutline);
    }
}

// Reads the bytes as the language file, as the asset catalogue and as an answer of the ad server.
void readTexts(const QByteArray& bytes)
{
    const HttpAnswer answer = {200, bytes};
    const Value texts = answer.variables();
    for (const auto& [key, text] : texts.members())
        GLocale::setLangString(key, text.toText());
    // Replacing the markers of a few texts is enough, and keeps each run short.
    constexpr qsizetype Few = 10;
    for (const QString& key : texts.keys().first(std::min(texts.keys().size(), Few)))
        GLocale::getLang(key, texts);
    try {
        AssetDataManager::getInstance()->parse(answer.text());
    } catch (const Error&) {
        // Most bytes are no catalogue.
    }
    XMLRPC::parseXML(answer.text());
    // Forgets all of it, so that the next bytes are read by a new client.
    endSingles();
}

} // namespace

// The fuzzer calls this with bytes of any kind, which must neither crash nor hang it.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    const QByteArray bytes(reinterpret_cast<const char*>(data), qsizetype(size));
    readAnswer(bytes);
    readPicture(bytes);
    decodeWave(bytes);
    readTexts(bytes);
    return 0;
}

// Pictures may have texts, and Qt has its fonts only while there is an application.
extern "C" int LLVMFuzzerInitialize(int* argc, char*** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    new QGuiApplication(*argc, *argv);
    return 0;
}
