#pragma once

#include "look/panels/GUI_KQ_View.h"

class ComponentMessenger;

// Stands in the place of the game while a developer tries elements of his own in it: empty, and with nothing around it.
// The client starts there with --sandbox=on, or after the login with --sandbox=login.
class GUIViewSandbox : public GUI_KQ_View {
public:
    using GUI_KQ_View::GUI_KQ_View;

    // The bus for these elements. It outlives the view.
    static ComponentMessenger* getMessenger();
};
