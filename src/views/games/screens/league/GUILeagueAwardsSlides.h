#pragma once

#include "game/gateway/LeagueId.h"
#include "look/controls/PanelRead.h"

class DataVect;
class Data_player;
class GUIDataGrid;

// A slide with a titled list.
class GUILeagueAwardsSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Fills the list, or starts the read that does.
    virtual void getData(const LeagueId& league) = 0;

protected:
    // Builds the list without columns, and leaves nBelow free under it.
    void buildList(const QString& sLocaTitle, double nRowHeight, double nBelow = 0);
    // Takes the loading note away, or says that there is nothing to show. Must be called once the list is filled.
    void endLoading();

    Ref<GUIDataGrid> _list;
    PanelRead _read{this};
};

// Shows which places of the table lead up or down, and the prizes of the champion.
class GUILeagueAwardsPricesSlide : public GUILeagueAwardsSlide {
public:
    using GUILeagueAwardsSlide::GUILeagueAwardsSlide;

    void getData(const LeagueId& league) override;

protected:
    void build() override;

private:
    void showPrizes(int nLayer);
};

// Ranks the league's clubs by their goals.
class GUILeagueAwardsGoalGetterSlide : public GUILeagueAwardsSlide {
public:
    using GUILeagueAwardsSlide::GUILeagueAwardsSlide;

    void getData(const LeagueId& league) override;

protected:
    void build() override;

private:
    void onClubs(const Ref<DataVect>& rows);
};

// Ranks the ten footballers who have scored most. The first answer tells only their ids, so there is a call for each of
// them.
class GUILeagueAwardsTopScorerSlide : public GUILeagueAwardsSlide {
public:
    using GUILeagueAwardsSlide::GUILeagueAwardsSlide;

    void getData(const LeagueId& league) override;

protected:
    void build() override;

private:
    void onBestScorers(const Ref<DataVect>& rows);
    void readPlayer(int nPlace, qint64 nPlayerId);
    bool bIsLoading() const;
    void onPlayer(int nPlace, const Ref<DataVect>& rows);
    // Fills the list as soon as the last footballer has been read.
    void onAnswered();

    LeagueId _league;
    // Whether the call for a footballer was refused.
    bool _bIsRefused = false;
    // Whether the calls are still being sent.
    bool _bIsSending = false;
    std::array<PendingRead, 10> _playerCalls;
    // The footballers in the order of their places; nullptr for those who have not been read.
    std::array<Ref<Data_player>, 10> _players;
};
