#pragma once

#include "elements/header/settings/GUISettingsBaseContentContainer.h"

// Stands behind an entry that is switched off.
class GUISettingsAccountManagerName : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;
};
