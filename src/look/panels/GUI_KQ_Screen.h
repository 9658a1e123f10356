#pragma once

#include "core/ui/view/GUIScreen.h"

// The base of the game's screens.
class GUI_KQ_Screen : public GUIScreen {
public:
    using GUIScreen::GUIScreen;

    // Hides the screen, and closes its open bubbles.
    void hide() override;
    // Tells whoever leads the player away that the screen has finished what it had to do before.
    void postConditionDone() override;

protected:
    // Builds nothing. Derived screens build what they show.
    void build() override {}
    // Builds the screen anew, in its own place. This object is gone afterwards.
    void buildAnew();
};
