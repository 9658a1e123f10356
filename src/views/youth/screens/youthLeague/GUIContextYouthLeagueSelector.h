#pragma once

#include "elements/league/GUIContextLeagueSelectorMaster.h"

// Leads to the table of any youth league.
class GUIContextYouthLeagueSelector : public GUIContextLeagueSelectorMaster {
public:
    using GUIContextLeagueSelectorMaster::GUIContextLeagueSelectorMaster;

protected:
    ScreenClass getScreenClass() const override;
};
