#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

// Stands behind an entry that is switched off.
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
