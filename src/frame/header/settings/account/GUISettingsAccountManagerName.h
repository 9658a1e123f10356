#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

// The page for the manager's name. It is empty, since its entry in the menu is switched off.
class GUISettingsAccountManagerName : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;
};
