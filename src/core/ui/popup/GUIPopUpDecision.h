#pragma once

#include "core/ui/popup/GUIPopUpMessage.h"

// Asks the player, who answers by one of two buttons.
class GUIPopUpDecision : public GUIPopUpMessage {
protected:
    void build() override;
    void repositionButtonElements() override;
};
