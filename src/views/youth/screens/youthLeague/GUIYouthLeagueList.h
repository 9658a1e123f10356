#pragma once

#include "elements/league/GUILeagueListMaster.h"

// The table of a youth league, in which nobody goes up or down.
class GUIYouthLeagueList : public GUILeagueListMaster {
public:
    using GUILeagueListMaster::GUILeagueListMaster;

protected:
    Ref<RPCRequest> request(const LeagueId& league) const override;
    void onGetLeague(const Ref<DataVect>& rows) override;
};
