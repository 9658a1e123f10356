#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

class DecisionEvent;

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
};
