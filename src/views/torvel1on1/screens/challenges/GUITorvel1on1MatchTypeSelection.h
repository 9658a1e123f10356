#pragma once

#include "core/message/ScreenBus.h"
#include "look/panels/GUI_KQ_Container.h"

class GUIInfoContainer;
class GUI_KQ_Button;

// Asks whether the game shall find an opponent, or whether the player wants to challenge a club.
class GUITorvel1on1MatchTypeSelection : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

protected:
    void build() override;

private:
    // Adds the box of one of the two choices: with bAuto at the left for the search, else at the right for a challenge.
    Ref<GUI_KQ_Button> addChoice(const GUIInfoContainer& area, bool bAuto);
    void onAuto();
    void onDirect();

    ScreenBus _screenBus;
};
