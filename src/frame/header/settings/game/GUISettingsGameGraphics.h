#pragma once

#include "frame/header/settings/GUISettingsSwitches.h"

// Settings for transparency, animations and smooth edges. Phones are spared them, so no menu offers this page.
class GUISettingsGameGraphics : public GUISettingsSwitches {
public:
    using GUISettingsSwitches::GUISettingsSwitches;

    // Lets the stage draw as smoothly as the settings say.
    static void setStageQuality();

protected:
    void init() override;
    QList<Switch> switches() const override;
    void onSwitched() override { setStageQuality(); }
};
