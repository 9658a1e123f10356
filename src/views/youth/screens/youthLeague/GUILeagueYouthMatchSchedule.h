#pragma once

#include "elements/league/GUILeagueMatchSchedule.h"

// The matches of a youth league. The list opens at the next match day.
class GUILeagueYouthMatchSchedule : public GUILeagueMatchSchedule {
public:
    using GUILeagueMatchSchedule::GUILeagueMatchSchedule;

protected:
    void init() override;
    Ref<RPCRequest> request(const LeagueId& league) const override;
    QString sLoading() const override { return u"getYouthMatches"_s; }
    bool bShowsDayBefore() const override { return false; }
};
