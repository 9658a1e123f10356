#pragma once

#include "core/util/UtilsColor.h"
#include "runtime/base/Object.h"

class Node;

// Draws the player's attention to a node by a glow that comes and goes every two seconds.
class GlowFlash : public Object {
public:
    explicit GlowFlash(Node* target) : _target(target) {}

    // Flashes nRepeat times or, with 0, until stop().
    void start(int nRepeat = 0, bool bInner = true, Rgb nColor = UtilsColor::COLOR_MENU_FLASH);
    void stop();

private:
    void flash();
    void fade();

    Weak<Node> _target;
    int _nRepeat = 0;
    int _nFlashes = 0;
    bool _bInner = true;
    Rgb _nColor = 0;
};
