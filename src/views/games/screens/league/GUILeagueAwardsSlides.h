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
    // More is on its way, after which onEnd() is due.
    virtual bool bIsLoading() const { return false; }
    void onEnd();

    Ref<GUIDataGrid> _list;

private:
    void onResult(const Ref<DataVect>& rows);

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

// The ten players who have scored most. The league names them by their ids alone.
class GUILeagueAwardsTopScorerSlide : public GUILeagueAwardsSlide {
public:
    using GUILeagueAwardsSlide::GUILeagueAwardsSlide;

    void getData(const LeagueId& league) override;

protected:
    void build() override;
    void onLeague(const Ref<DataVect>& rows) override;
    bool bIsLoading() const override;

private:
    void onPlayer(int nPlace, const Ref<DataVect>& rows);

    QString _sCcode;
    std::array<PendingRead, 10> _playerCalls;
};
