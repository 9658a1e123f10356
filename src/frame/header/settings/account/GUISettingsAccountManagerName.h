#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

// Stands behind an entry that is switched off.
class GUISettingsAccountManagerName : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;
};
