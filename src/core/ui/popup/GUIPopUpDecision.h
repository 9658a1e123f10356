#pragma once

#include "core/ui/popup/GUIPopUpMessage.h"

// Asks the player a question, with a button for yes and one for no. His answer comes as a DecisionEvent.
// PopupManager::showDecisionPopup() opens it.
class GUIPopUpDecision : public GUIPopUpMessage {
protected:
    void build() override;
    void repositionButtonElements() override;
};
