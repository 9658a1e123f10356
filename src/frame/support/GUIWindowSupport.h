#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUITabSheet;

// Helps the player: with pages to read, and with a letter to the support.
class GUIWindowSupport : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    enum Tab { QUESTIONS, CONTACT };
};
