#pragma once

#include "runtime/base/Event.h"

// Reads the game's sounds, so that the first play of each comes in time. While sounds are off it reads none. The game
// itself does not start it: there each sound is read when it is first played.
class SoundPreloader : public EventDispatcher {
public:
    static SoundPreloader* getInstance();

    // Starts to load. Nothing tells when the sounds are there. Later calls load nothing, and only make the preloader
    // send ElementEvent::COMPLETE_EVENT at once.
    void startPreloader();

private:
    bool _bIsStarted = false;
};
