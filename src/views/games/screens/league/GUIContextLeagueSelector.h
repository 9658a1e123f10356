#pragma once

#include "elements/league/GUIContextLeagueSelectorMaster.h"

// The bubble in which the player picks any league, to see it on the league screen.
class GUIContextLeagueSelector : public GUIContextLeagueSelectorMaster {
public:
    using GUIContextLeagueSelectorMaster::GUIContextLeagueSelectorMaster;

protected:
    ScreenClass getScreenClass() const override;
};
