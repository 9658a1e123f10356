#pragma once

#include "runtime/display/Node.h"

// Hands the turns of a mouse wheel over one area to its owner, who reads their delta().
class MouseWheelControl {
public:
    // Calls the function for each turn over the area. A second registration takes the place of the first.
    void registerMouseWheel(Node* spContent, const Listener& funcListener);
    void removeMouseWheel();

private:
    Weak<Node> _spContent;
    Listener _funcListener;
};
