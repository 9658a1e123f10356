#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

// The page for exports of the squad. There are none, so both buttons are disabled.
class GUISettingsExportSquad : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    void init() override;
    void initContent() override;
};
