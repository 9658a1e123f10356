#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

// The page that will let the player take his squad's data with him. Its buttons are disabled until then.
class GUISettingsExportSquad : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    void init() override;
    void initContent() override;
};
