#pragma once

#include "runtime/base/Callback.h"
#include "runtime/display/Node.h"
#include "runtime/time/Clock.h"

#include <QImage>
#include <QSizeF>

class AssetRequest;

// Shows a video, smoothed and without sound, in a box of its own. It plays once and keeps its last picture. A video
// that is missing or cannot be played shows and reports nothing.
class Video : public Node {
public:
    explicit Video(const QSizeF& size);
    ~Video() override;

    // Plays a video in place of the one before, and calls onEnd when it is over.
    void play(const QString& path, const Callback<>& onEnd = {});
    // Stops the video and removes its picture. onEnd is not called.
    void stop();

protected:
    void paint(Painter& painter) const override;
    QRectF ownBounds() const override;

private:
    struct Player;

    void onData(const QByteArray& data);
    void show(const QImage& picture);
    void finish();

    QSizeF _size;
    QImage _picture;
    Ref<AssetRequest> _request;
    Callback<> _onEnd;
    std::unique_ptr<Player> _player;
    Timer _end;
};
