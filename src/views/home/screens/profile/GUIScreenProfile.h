#pragma once

#include "core/ui/PendingLayout.h"
#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Screen.h"

class DataVect;
class Data_account;
class Data_club;
class Data_match;
class GUIProfileBestPlayers;
class GUIProfileMatchSchedule;
class GUIProfileReputationDisplay;
class GUIProfileStats;
class GUIProfileTrophies;
class GUITileMap;
class GUI_KQ_Container;
class GameNotificationEventClub;
class GameNotificationEventClubBuilding;

// A club at a glance: its stadium, trophies, figures, best footballers and matches. The class itself shows the player's
// own club, as the home screen; a subclass shows another one, by an init(), arrive() and loadMatches() of its own.
class GUIScreenProfile : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void arrive(const Value& args) override;
    void build() override;

    // Fills the page, once the account (if there is one) and the club are set.
    void initData();
    // Ends the waiting of a page without a club.
    void stopContainerWaiting();
    // Asks for the club's matches, which go to onMatchesLoaded() in the order of their kick-offs.
    virtual void loadMatches();
    void onMatchesLoaded(const QList<Ref<Data_match>>& matches);
    virtual void onClickMap();

    // Whether this is the player's own club. Another club's page says in its init() that it is not.
    bool _bIsUser = true;
    // The colour of the lines along the titles; below 0 they keep their own.
    int _nColorDecorationBar = -1;
    Ref<Data_account> _dataAccount;
    Ref<Data_club> _dataClub;
    Ref<GUITileMap> _tileMap;
    Ref<GUIProfileTrophies> _profileTrophies;
    PanelRead _matchesRead;

private:
    void buildArena();
    void buildPanels();
    void loadStats();
    void loadTrophies();
    void showFigures(const Ref<DataVect>& rows = nullptr);
    void showBestPlayers();
    void onStats(const Ref<DataVect>& rows);
    void onNoStats(const Ref<DataVect>& reason);
    void onTrophies(const Ref<DataVect>& rows);
    void onNoTrophies();
    void onMap();
    void onClub(const GameNotificationEventClub& event);
    void onNoMatches(const Ref<DataVect>& reason);
    void onMatchesOutdated() { loadMatches(); }
    void onLeague() { showFigures(); }
    void onSquad() { _squadLayout.changed(); }
    void onBuilding(const GameNotificationEventClubBuilding& event);

    Ref<GUI_KQ_Container> _arena;
    Ref<GUIProfileReputationDisplay> _reputation;
    Ref<GUIProfileStats> _stats;
    Ref<GUIProfileBestPlayers> _bestPlayers;
    Ref<GUIProfileMatchSchedule> _schedule;
    PendingRead _statsCall;
    // The note that the statistics did not come.
    PanelRead _statsNote;
    PanelRead _trophiesRead;
    // The pending layout of the best footballers: after a match the news bring one after the other.
    PendingLayout _squadLayout{{this, &GUIScreenProfile::showBestPlayers}};
    bool _bIsLoaded = false;
};
