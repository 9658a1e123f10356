#include "runtime/window/Frames.h"

#include "runtime/display/NextFrame.h"
#include "runtime/display/Stage.h"

void Frames::constructed() { NextFrame::getInstance()->drawnBy({this, &Frames::drawSoon}); }

void Frames::drawSoon()
{
    if (_timer.isActive())
        return;
    // After a rest the next frame comes at once.
    const double now = Clock::current().elapsedTime();
    _due = std::max(now, _due);
    _timer.start(_due - now, {this, &Frames::draw});
}

void Frames::draw()
{
    Stage* stage = Stage::getInstance();
    // Counts the time to the next frame from when this one was due, so that late timers don't lower the rate. If this
    // one comes early, it counts from now. Frames that were missed are not made up for.
    const double now = Clock::current().elapsedTime();
    _due = std::max(now, std::min(now, _due) + 1000 / stage->frameRate());
    // Starts the timer before the frame is drawn, for an error there must not stop the picture.
    _timer.start(_due - now, {this, &Frames::draw});

    const QRegion changed = stage->renderFrame();
    if (!NextFrame::getInstance()->isNeeded())
        _timer.stop();
    if (!changed.isEmpty() && _redrawn)
        _redrawn(changed);
}
