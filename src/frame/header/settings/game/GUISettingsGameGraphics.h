#pragma once

#include "frame/header/settings/GUISettingsSwitches.h"

// How much is drawn. Phones are spared these effects, so that no menu offers the page.
class GUISettingsGameGraphics : public GUISettingsSwitches {
public:
    using GUISettingsSwitches::GUISettingsSwitches;

protected:
    void init() override;
    QList<Switch> switches() const override;
    void onSwitched() override;
};
