#pragma once

#include "core/ui/popup/GUIPopUpMessage.h"

// Asks the player a question, with a button for yes and one for no.
class GUIPopUpDecision : public GUIPopUpMessage {
protected:
    void build() override;
    void repositionButtonElements() override;
};
