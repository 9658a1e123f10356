#pragma once

#include "runtime/base/Callback.h"

#include <vector>

// Frames are drawn only while somebody needs the next one, so that a screen at rest wakes nobody. Whatever changes on
// the stage needs it, and so does who waits for Stage::callNextFrame().
class NextFrame : public Object {
public:
    static NextFrame* getInstance();

    // For who wants to be called before it, although nothing may have changed.
    void ask();
    // Runs before it as well, but waits until others need one.
    void join(const Callback<>& callback);
    bool isNeeded() const { return _isAsked || _hasChanges; }

    // Sets who draws the frames: drawSoon is called whenever one is needed.
    void drawnBy(const Callback<>& drawSoon) { _drawSoon = drawSoon; }

private:
    friend struct Maker;
    friend class Node;
    friend class Stage;

    NextFrame() = default;

    void showChange();
    void begin();
    // From now on a change is one for the frame after this.
    void takeChanges() { _hasChanges = false; }

    Callback<> _drawSoon;
    std::vector<Callback<>> _joining;
    bool _isAsked = false;
    bool _hasChanges = false;
};
