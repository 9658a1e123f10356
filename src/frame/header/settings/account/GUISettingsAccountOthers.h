#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

class DecisionEvent;
class GUIPopUpDecision;

// The page with newsletters, and with the button that deletes the account.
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
