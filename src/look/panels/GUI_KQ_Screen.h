#pragma once

#include "core/ui/view/GUIScreen.h"

// The base of the game's screens.
class GUI_KQ_Screen : public GUIScreen {
public:
    using GUIScreen::GUIScreen;

    void hide() override;
    // Tells the menu that the screen is ready: the menu has waited with the change of screen.
    void postConditionDone() override;

protected:
    void build() override {}
    // Builds the screen anew, in its own place. This object is gone afterwards.
    void buildAnew();
};
