#pragma once

#include "runtime/base/Callback.h"

#include <memory>

class AssetRequest;
struct Samples;

// A short sound (WAV), loaded and decoded once. It can play several times at once. If the file is missing, that is
// reported once, and play() does nothing. On a device without sound it does nothing either.
class Sound : public Object {
public:
    Sound(const QString& path, const Callback<const QString&>& onError);
    ~Sound() override;

    // Plays the sound. If it is still loading, it plays as soon as it has come. Volumes run from 0 to 1.
    void play(double volume = 1);
    // Forgets the play that waits for the sound to come.
    void forgetPlay() { _waitingVolume = 0; }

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
    double _waitingVolume = 0;
};
