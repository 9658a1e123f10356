#include "runtime/media/Video.h"

#include "runtime/base/Error.h"
#include "runtime/display/Painter.h"
#include "runtime/media/AssetRequest.h"

#include <QBuffer>
#include <QLoggingCategory>
#include <QMediaPlayer>
#include <QVideoFrame>
#include <QVideoSink>

namespace {

#if defined(Q_OS_LINUX) && !defined(Q_OS_ANDROID)
// Chooses the player behind Qt, because the one that Qt would take first here ends the program when one of its plug-ins
// is missing. That happens before there are threads that could read the variable.
const bool playerChosen = qEnvironmentVariableIsSet("QT_MEDIA_BACKEND") || qputenv("QT_MEDIA_BACKEND", "ffmpeg");
#endif

// Whether a file tells its number of pictures a second. The player divides by it, so that a bare stream without it
// would end the program.
bool tellsItsRate(const QByteArray& data)
{
    return data.startsWith("RIFF") || data.startsWith("FLV") || data.startsWith("\x1A\x45\xDF\xA3") ||
           data.indexOf("ftyp") == 4;
}

} // namespace

// Plays one video and ends with it, so that nothing of an earlier video can arrive late.
struct Video::Player {
    explicit Player(const QByteArray& data)
    {
        // Silences the decoders, which would tell on the console how they look for hardware.
        QLoggingCategory::setFilterRules(u"default.debug=false"_s);
        file.setData(data);
    }

    QBuffer file;
    QVideoSink sink;
    QMediaPlayer player;
};

Video::Video(const QSizeF& size) : _size(size), _request(make<AssetRequest>()) {}
Video::~Video() = default;

void Video::play(const QString& path, const Callback<>& onEnd)
{
    stop();
    _onEnd = onEnd;
    // Loads the file as a whole: given an address, the player would hold up the client until the first answer.
    _request->start(path, {this, &Video::onData}, {});
}

void Video::stop()
{
    _request->stop();
    _end.stop();
    _player.reset();
    show({});
}

void Video::onData(const QByteArray& data)
{
    if (!tellsItsRate(data))
        return;
    _player = std::make_unique<Player>(data);
    QMediaPlayer& player = _player->player;
    QObject::connect(&_player->sink, &QVideoSink::videoFrameChanged, &player,
                     [this](const QVideoFrame& frame) { guard([&] { show(frame.toImage()); }); });
    QObject::connect(&player, &QMediaPlayer::mediaStatusChanged, &player, [this](QMediaPlayer::MediaStatus status) {
        // A timer ends the video, since the player must not end inside its own signal.
        if (status == QMediaPlayer::EndOfMedia)
            _end.start(0, {this, &Video::finish});
    });
    player.setVideoSink(&_player->sink);
    _player->file.open(QIODevice::ReadOnly);
    player.setSourceDevice(&_player->file);
    player.play();
}

void Video::finish()
{
    _player.reset();
    // A film that has ended the client before its own end is not found on the phone by the next start.
    _request->keep();
    _onEnd();
}

void Video::show(const QImage& picture)
{
    // At the end the player sends an empty picture, which must not replace the last one. That of stop() does, and comes
    // when there is no player any more.
    const bool isFromPlayer = _player != nullptr;
    if (picture.isNull() && isFromPlayer)
        return;
    invalidate();
    _picture = picture;
}

void Video::paint(Painter& painter) const
{
    if (!_picture.isNull())
        painter.drawImage(ownBounds(), _picture, true);
}

QRectF Video::ownBounds() const { return {{}, _size}; }
