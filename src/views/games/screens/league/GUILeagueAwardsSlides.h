#pragma once

#include "core/remoteservice/PendingCall.h"
#include "core/ui/elements/GUIElement.h"

class DataVect;
class GUIDataGrid;
struct LeagueId;

// A titled list of places with what belongs to each.
class GUILeagueAwardsSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void buildList(const QString& sLocaTitle, double nValueWidth);
    void addRow(const QString& sPlace, const QString& sClub, const QString& sValue);

private:
    Ref<GUIDataGrid> _list;
};

// To where each place of the table leads.
class GUILeagueAwardsPricesSlide : public GUILeagueAwardsSlide {
public:
    using GUILeagueAwardsSlide::GUILeagueAwardsSlide;

    void getData(const LeagueId& league);

protected:
    void build() override;
};

// The teams by their goals.
class GUILeagueAwardsGoalGetterSlide : public GUILeagueAwardsSlide {
public:
    using GUILeagueAwardsSlide::GUILeagueAwardsSlide;

    void getData(const LeagueId& league);

protected:
    void build() override;

private:
    void onLeague(const Ref<DataVect>& rows);
    void onFailure() { stopWaiting(); }

    PendingCall _call;
};
