#pragma once

#include "runtime/base/Event.h"

// Brings the pictures that nearly every screen shows (jerseys, skills, talents, tactics, the pitch, the card deck) into
// memory before the player gets to see one. ElementEvent::COMPLETE_EVENT tells that all are there.
class ImagePreloader : public EventDispatcher {
public:
    static ImagePreloader* getInstance();

    // Begins to load the pictures. It does so once; later calls only get the event, at once.
    void startPreloader();

private:
    void onLoaded();

    qsizetype _nAwaited = 0;
    bool _bIsStarted = false;
};
