#pragma once

#include "elements/league/GUILeagueMatchSchedule.h"

// The matches of a youth league. The list opens at the next match day.
class GUILeagueYouthMatchSchedule : public GUILeagueMatchSchedule {
public:
    using GUILeagueMatchSchedule::GUILeagueMatchSchedule;

protected:
    Ref<RPCRequest> request(const LeagueId& league) const override;
    bool bShowsDayBefore() const override { return false; }
};
