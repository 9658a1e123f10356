#pragma once

#include "frame/header/settings/GUISettingsSwitches.h"

// Shows whether only friends may write to the player and challenge him. He can't change that here.
class GUISettingsAccountPrivacy : public GUISettingsSwitches {
public:
    using GUISettingsSwitches::GUISettingsSwitches;

protected:
    void init() override;
    QList<Switch> switches() const override;
};
