#pragma once

#include "runtime/base/Callback.h"

#include <memory>

class AssetRequest;
struct Samples;

// A short sound (WAV), loaded and decoded once. It can play several times at once. A sound that is missing is reported
// once and stays silent, as does a device without sound.
class Sound : public Object {
public:
    Sound(const QString& path, const Callback<const QString&>& onError);
    ~Sound() override;

    // Plays the sound; while it is still loading, as soon as it has come. Volumes run from 0 to 1.
    void play(double volume = 1);
    // Forgets the play that waits for the sound to come.
    void forgetPlay() { _waiting = 0; }

    static void stopAll();
    // Sets the volume by which that of each play is multiplied.
    static void globalVolume(double volume);

protected:
    void constructed() override;

private:
    void onData(const QByteArray& data);

    QString _path;
    Callback<const QString&> _onError;
    Ref<AssetRequest> _request;
    std::shared_ptr<const Samples> _samples;
    // The volume of the play that waits for the sound to come; 0 for none.
    double _waiting = 0;
};
