#pragma once

#include "game/gateway/LeagueId.h"
#include "look/controls/PanelRead.h"

class DataVect;
class Data_player;
class GUIDataGrid;

// A titled list of places with what belongs to each. Its columns follow buildList().
class GUILeagueAwardsSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

    virtual void getData(const LeagueId& league) = 0;

protected:
    // Builds the list, with so much room below it.
    void buildList(const QString& sLocaTitle, double nRowHeight, double nBelow = 0);
    // Sends the request, whose answer fills the list.
    void load(const PanelRead::Request& request);
    virtual void onLeague(const Ref<DataVect>&) {}
    // Whether more is on its way, after which onEnd() is due.
    virtual bool bIsLoading() const { return false; }
    void onEnd();

    Ref<GUIDataGrid> _list;
    PanelRead _read{this};

private:
    void onResult(const Ref<DataVect>& rows);
};

// Shows to where each place of the table leads, and what the champion wins.
class GUILeagueAwardsPricesSlide : public GUILeagueAwardsSlide {
public:
    using GUILeagueAwardsSlide::GUILeagueAwardsSlide;

    void getData(const LeagueId& league) override;

protected:
    void build() override;

private:
    void showPrizes(int nLayer);
};

// Ranks the teams by their goals.
class GUILeagueAwardsGoalGetterSlide : public GUILeagueAwardsSlide {
public:
    using GUILeagueAwardsSlide::GUILeagueAwardsSlide;

    void getData(const LeagueId& league) override;

protected:
    void build() override;
    void onLeague(const Ref<DataVect>& rows) override;
};

// The ten footballers who have scored most. The league names them by their ids alone.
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
    void onAnswered();

    LeagueId _league;
    bool _bIsRefused = false;
    bool _bIsAsking = false;
    std::array<PendingRead, 10> _playerCalls;
    // The footballers by their places, in which they come one by one.
    std::array<Ref<Data_player>, 10> _players;
};
