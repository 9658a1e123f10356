#pragma once

#include "runtime/display/Node.h"

// Tells its owner when the mouse wheel turns over an area.
class MouseWheelControl {
public:
    // Calls the function with a PointerEvent for each turn over the area. A second call replaces the first.
    void registerMouseWheel(Node* spContent, const Listener& funcListener);
    void removeMouseWheel();

private:
    Weak<Node> _spContent;
    Listener _funcListener;
};
