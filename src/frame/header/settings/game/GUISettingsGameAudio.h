#pragma once

#include "frame/header/settings/GUISettingsSwitches.h"

// Settings for what the player wants to hear.
class GUISettingsGameAudio : public GUISettingsSwitches {
public:
    using GUISettingsSwitches::GUISettingsSwitches;

protected:
    void init() override;
    QList<Switch> switches() const override;
};
