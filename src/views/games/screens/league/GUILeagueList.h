#pragma once

#include "elements/league/GUILeagueListMaster.h"

// The table of the league screen. A tap on a club leads to it. Inactive clubs are red, and a tap on one only explains
// that.
class GUILeagueList : public GUILeagueListMaster {
public:
    using GUILeagueListMaster::GUILeagueListMaster;

protected:
    void build() override;
    Ref<RPCRequest> request(const LeagueId& league) const override;
    void onGetLeague(const Ref<DataVect>& rows) override;

private:
    void onClub();
    void explainInactive();

    Ref<GUIElement> _tooltip;
};
