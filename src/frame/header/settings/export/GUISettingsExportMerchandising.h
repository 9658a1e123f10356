#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

// The page for exporting merchandising. Its entry is switched off.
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
