#pragma once

#include "frame/header/settings/GUISettingsSwitches.h"

// What the player wants to hear.
class GUISettingsGameAudio : public GUISettingsSwitches {
public:
    using GUISettingsSwitches::GUISettingsSwitches;

protected:
    void init() override;
    QList<Switch> switches() const override;
};
