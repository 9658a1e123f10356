#pragma once

#include "core/pools/KQSprite.h"

class OrientationEvent;

// The root of all that the game draws: its design stage, scaled to the screen. The phone may turn, but not into
// portrait. In the background the client does next to nothing.
class Game : public KQSprite {
protected:
    void constructed() override;

    // Called when the client comes to the front.
    virtual void onActivate();

private:
    void scaleToScreen();
    void onOrientationChanging(const OrientationEvent& event);
    void onDeactivate();
    void onSuspend();
};
