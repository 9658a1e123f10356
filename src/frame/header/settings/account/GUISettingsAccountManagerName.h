#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

// The page of the manager's name. Its entry is switched off.
class GUISettingsAccountManagerName : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;
};
