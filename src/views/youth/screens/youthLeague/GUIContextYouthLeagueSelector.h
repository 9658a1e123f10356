#pragma once

#include "elements/league/GUIContextLeagueSelectorMaster.h"

// The bubble in which the player picks a youth league, by country, layer and division. Its table then opens.
class GUIContextYouthLeagueSelector : public GUIContextLeagueSelectorMaster {
public:
    using GUIContextLeagueSelectorMaster::GUIContextLeagueSelectorMaster;

protected:
    ScreenClass getScreenClass() const override;
};
