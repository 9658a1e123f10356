#pragma once

#include "core/ui/PendingLayout.h"
#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Screen.h"

class DataVect;
class Data_account;
class Data_club;
class Data_match;
class Data_stats_club;
class GUIProfileBestPlayers;
class GUIProfileMatchSchedule;
class GUIProfileReputationDisplay;
class GUIProfileStats;
class GUIProfileTrophies;
class GUITileMap;
class GUI_KQ_Container;
class GameNotificationEventClub;

// A club at a glance: its stadium, trophies, figures, best footballers and matches. This class is the home screen, with
// the player's own club. GUIScreenOpponentProfile derives from it, and shows the club that he visits.
class GUIScreenProfile : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void arrive(const Value& args) override;
    void build() override;

    // Fills the screen. Must come after _dataClub and, for a club with a manager, _dataAccount are set.
    void initData();
    // Ends the waiting of a screen that has no club to show.
    void stopContainerWaiting();
    // Asks for the club's matches. They go to onMatchesLoaded(), in the order of their kick-offs.
    virtual void loadMatches();
    void onMatchesLoaded(const QList<Ref<Data_match>>& matches);
    virtual void onClickMap();

    // Whether this is the player's own club. A subclass sets it in its init().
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
    // Shows the figures of the club. Without statistics those that were shown before stay.
    void showFigures(const Ref<Data_stats_club>& stats = nullptr);
    void showBestPlayers();
    void onStats(const Ref<DataVect>& rows);
    void onNoStats(const Ref<DataVect>& reason);
    void onTrophies(const Ref<DataVect>& rows);
    void onNoTrophies();
    void onMapLoaded();
    void onClub(const GameNotificationEventClub& event);
    void onNoMatches(const Ref<DataVect>& reason);
    void onMatchesOutdated() { loadMatches(); }
    void onLeague() { showFigures(); }
    void onSquad() { _bestPlayersLayout.changed(); }

    Ref<GUI_KQ_Container> _arena;
    Ref<GUIProfileReputationDisplay> _reputation;
    Ref<GUIProfileStats> _stats;
    Ref<GUIProfileBestPlayers> _bestPlayers;
    Ref<GUIProfileMatchSchedule> _schedule;
    PendingRead _statsCall;
    // Shows a note if the statistics did not come. It goes by itself when the player tries again or comes back.
    PanelRead _statsNote;
    PanelRead _trophiesRead;
    // Calls showBestPlayers() only once for several changes: after a match the news bring one footballer after the
    // other.
    PendingLayout _bestPlayersLayout{{this, &GUIScreenProfile::showBestPlayers}};
    bool _bIsLoaded = false;
};
