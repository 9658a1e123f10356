#pragma once

#include "look/panels/GUI_KQ_View.h"

class ComponentMessenger;

// A view in the place of the game, in which a developer tries elements of his own. It is empty, and has nothing around
// it. The client starts there with --sandbox=on, or after the login with --sandbox=login.
class GUIViewSandbox : public GUI_KQ_View {
public:
    using GUI_KQ_View::GUI_KQ_View;

    // Returns the bus for the developer's elements. It outlives the view.
    static ComponentMessenger* getMessenger();
};
