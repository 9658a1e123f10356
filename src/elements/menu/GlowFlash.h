#pragma once

#include "core/util/UtilsColor.h"
#include "runtime/base/Object.h"

class Node;

// Draws the player's attention to a node by a glow that comes and goes about every two seconds.
class GlowFlash : public Object {
public:
    static constexpr int UNTIL_STOPPED = 0;

    explicit GlowFlash(Node* target) : _target(target) {}

    // Flashes nRepeat times, or UNTIL_STOPPED. The glow lies inside of what the node draws, or around it.
    void start(int nRepeat = UNTIL_STOPPED, bool bInner = true, Rgb nColor = UtilsColor::COLOR_MENU_FLASH);
    void stop();

private:
    void flash();
    void fade();

    Weak<Node> _target;
    int _nRepeat = 0;
    // The number of flashes so far.
    int _nFlashes = 0;
    bool _bInner = true;
    Rgb _nColor = 0;
};
