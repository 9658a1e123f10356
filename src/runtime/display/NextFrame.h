#pragma once

#include "runtime/base/Callback.h"

#include <vector>

// Knows whether somebody needs the next frame. Only then is it drawn, so that a screen at rest wakes nobody. Each
// change on the stage needs one, and so does each Stage::callNextFrame().
class NextFrame : public Object {
public:
    static NextFrame* getInstance();

    // Asks for the next frame, although nothing may have changed, for somebody who wants to be called before it.
    void ask();
    // Calls once before the next frame that others ask for.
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
    // Forgets the changes, since the frame that is being drawn shows them: later ones are for the frame after it.
    void takeChanges() { _hasChanges = false; }

    Callback<> _drawSoon;
    std::vector<Callback<>> _joining;
    bool _isAsked = false;
    bool _hasChanges = false;
};
