#pragma once

#include "frame/header/settings/GUISettingsSwitches.h"

// Settings for who may write to the player and challenge him.
class GUISettingsAccountPrivacy : public GUISettingsSwitches {
public:
    using GUISettingsSwitches::GUISettingsSwitches;

protected:
    void init() override;
    QList<Switch> switches() const override;
};
