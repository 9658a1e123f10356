#pragma once

#include "elements/league/GUIScreenLeagueMaster.h"

class GUILeagueDetails;

// A league: the own one unless another is asked for.
class GUIScreenLeague : public GUIScreenLeagueMaster {
public:
    using GUIScreenLeagueMaster::GUIScreenLeagueMaster;

protected:
    void build() override;
    void buildLeague() override;
    void openLeague(const Value& args) override;

private:
    Ref<GUILeagueDetails> _leagueDetails;
};
