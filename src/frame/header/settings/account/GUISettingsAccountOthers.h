#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

class DecisionEvent;
class GUIPopUpDecision;

// Newsletters, and the way out of the game for good.
class GUISettingsAccountOthers : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    void init() override;
    void initContent() override;

private:
    void onDelete();
    void onDecided(const DecisionEvent& event);

    Ref<GUIPopUpDecision> _popup;
};
