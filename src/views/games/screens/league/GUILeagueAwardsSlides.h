#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/ui/elements/GUIElement.h"

class DataVect;
class GUIDataGrid;
struct LeagueId;

// A titled list of places with what belongs to each. Its columns follow buildList().
class GUILeagueAwardsSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

    virtual void getData(const LeagueId& league) = 0;

protected:
    void buildList(const QString& sLocaTitle, double nRowHeight);
    // What answers it fills the list.
    void load(const Ref<RPCRequest>& request);
    virtual void onLeague(const Ref<DataVect>&) {}

    Ref<GUIDataGrid> _list;

private:
    void onResult(const Ref<DataVect>& rows);
    void onEnd();

    PendingRead _call;
};

// To where each place of the table leads.
class GUILeagueAwardsPricesSlide : public GUILeagueAwardsSlide {
public:
    using GUILeagueAwardsSlide::GUILeagueAwardsSlide;

    void getData(const LeagueId& league) override;

protected:
    void build() override;
};

// The teams by their goals.
class GUILeagueAwardsGoalGetterSlide : public GUILeagueAwardsSlide {
public:
    using GUILeagueAwardsSlide::GUILeagueAwardsSlide;

    void getData(const LeagueId& league) override;

protected:
    void build() override;
    void onLeague(const Ref<DataVect>& rows) override;
};

// The ten players who have scored most.
class GUILeagueAwardsTopScorerSlide : public GUILeagueAwardsSlide {
public:
    using GUILeagueAwardsSlide::GUILeagueAwardsSlide;

    void getData(const LeagueId& league) override;

protected:
    void build() override;
    void onLeague(const Ref<DataVect>& rows) override;
};
