#pragma once

#include "runtime/base/Callback.h"

#include <vector>

// Knows whether somebody needs the next frame. Only then is it drawn, so that a screen at rest wakes nobody. Each
// change on the stage needs one, and so does each Stage::callNextFrame().
class NextFrame : public Object {
public:
    static NextFrame* getInstance();

    // Makes a next frame come, even if nothing changes.
    void request();
    // Calls once before the next frame, whenever that comes: this does not make it come.
    void callBefore(const Callback<>& callback);
    bool isNeeded() const { return _isRequested || _hasChanges; }

    // Sets the function that is called whenever a frame is needed, and has it drawn soon.
    void drawnBy(const Callback<>& drawSoon) { _drawSoon = drawSoon; }

private:
    friend struct Maker;
    friend class Node;
    friend class Stage;

    NextFrame() = default;

    // Makes a next frame come, because something has changed.
    void requestForChange();
    // Called when a frame begins. Calls the functions of callBefore(). What is requested from now on is another frame.
    void begin();
    // Forgets the changes, since the frame that is being drawn shows them: later ones are for the frame after it.
    void forgetChanges() { _hasChanges = false; }

    Callback<> _drawSoon;
    std::vector<Callback<>> _callsBefore;
    bool _isRequested = false;
    bool _hasChanges = false;
};
