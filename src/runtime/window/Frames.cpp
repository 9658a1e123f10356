#include "runtime/window/Frames.h"

#include "runtime/display/NextFrame.h"
#include "runtime/display/Stage.h"

void Frames::constructed() { NextFrame::getInstance()->drawnBy({this, &Frames::drawSoon}); }

void Frames::drawSoon()
{
    if (_timer.isActive())
        return;
    // Counts from now after a rest, so that no frame is late.
    const double now = Clock::current().elapsedTime();
    _due = std::max(now, _due);
    _timer.start(_due - now, {this, &Frames::draw});
}

void Frames::draw()
{
    Stage* stage = Stage::getInstance();
    // Counts from when the frame was due, so that late timers don't lower the rate, but from now if it was not due yet.
    // Frames that were missed are not made up for. The timer starts before the frame is drawn, for an error must not
    // stop the picture.
    const double now = Clock::current().elapsedTime();
    _due = std::max(now, std::min(now, _due) + 1000 / stage->frameRate());
    _timer.start(_due - now, {this, &Frames::draw});

    const QRegion changed = stage->renderFrame();
    if (!NextFrame::getInstance()->isNeeded())
        _timer.stop();
    if (!changed.isEmpty() && _redrawn)
        _redrawn(changed);
}
