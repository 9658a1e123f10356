#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

// An empty page, for exports of the fan shop. The player can't open it, since its entry in the menu is disabled.
class GUISettingsExportMerchandising : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    void init() override
    {
        GUISettingsBaseContentContainer::init();
        _nContainerWidth = 260;
        _nContainerHeight = 120;
    }
};
