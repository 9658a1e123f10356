#pragma once

#include "runtime/time/Clock.h"

#include <functional>

class QRegion;

// Draws the stage at its frame rate, for as long as it lives and something asks for frames: a screen at rest wakes
// nobody.
class Frames : public Object {
public:
    // Calls `redrawn` with the changed part of the stage's picture, after each frame in which something has changed.
    explicit Frames(std::function<void(const QRegion&)> redrawn = {}) : _redrawn(std::move(redrawn)) {}

    // Draws at once and goes on from here. Must also be called when the stage's size or frame rate has changed: at the
    // rate of a client in the background the next frame would be minutes away.
    void draw();

protected:
    void constructed() override;

private:
    void drawSoon();

    std::function<void(const QRegion&)> _redrawn;
    Timer _timer;
    // The time at which the next frame may come.
    double _due = 0;
};
