#pragma once

#include "runtime/base/Object.h"

#include <QHash>

class Sound;

// The game's short sounds, named by path: "sounds/sfx_klik1.mp3". Each is read when it is first asked for. The player
// can silence all of them, or only those that tell of running matches.
class KQSound : public Object {
public:
    static KQSound* getInstance();

    // Plays a sound. Without bPlaySound the file is only read, so that the sound comes in time later.
    void play(const QString& sSoundId, bool bIsTickerSound = false, bool bPlaySound = true);
    void stopAll();
    // Sets the volume of everything that sounds, from 0 to 1.
    void adjustGeneralVolume(double nPerc);

    // Sets whether the player is in the game. While it loads, and while nobody is logged in, no sounds are heard.
    void bPreloadingCompleted(bool value) { _bIsInGame = value; }

protected:
    void constructed() override;

private:
    void onError(const QString& sReason);

    QHash<QString, Ref<Sound>> _sounds;
    bool _bIsInGame = false;
};
