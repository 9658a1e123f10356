#pragma once

#include "runtime/base/Callback.h"

#include <memory>

class AssetRequest;
struct Samples;

// A short sound, loaded and decoded once (WAV). It can play several times at once. One that is missing is a line in the log,
// and silence; so is a device without sound.
class Sound : public Object {
public:
    explicit Sound(const QString& path);
    ~Sound() override;

    // Volumes run from 0 to 1. One that is still loading plays when it has come.
    void play(double volume = 1);

    static void stopAll();
    // Lies above the volume of each play.
    static double globalVolume();
    static void globalVolume(double volume);

protected:
    void constructed() override;

private:
    void onData(const QByteArray& data);
    void onError(const QString& reason);

    QString _path;
    Ref<AssetRequest> _request;
    std::shared_ptr<const Samples> _samples;
    std::vector<double> _waiting;
};
