#pragma once

#include "core/ui/view/GUIScreen.h"

// The base of the game's screens.
class GUI_KQ_Screen : public GUIScreen {
public:
    using GUIScreen::GUIScreen;

    // Hides the screen, and closes its open bubbles.
    void hide() override;
    // Lets the player go on to where he wanted, now that nothing keeps him here any more, such as an unsaved line-up.
    void postConditionDone() override;

protected:
    // Builds nothing. Derived screens build what they show.
    void build() override {}
    // Builds the screen anew, in its own place. This object is gone afterwards.
    void buildAnew();
};
