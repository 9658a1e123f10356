#pragma once

#include "game/gateway/MatchGateway.h"
#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Container.h"
#include "views/games/screens/schedule/ScheduleClub.h"

class DataVect;
class Data_match;
class Data_v_match_master;
class GUIContextButton;
class GUIContextMatchFilter;
class GUI_KQ_DataGridPageableSimple;
class GameDataEvent;
class GameNotificationEventCacheControlGetDataYouthPlayers;
class GameNotificationEventMatch;

// The matches of a club's season, the latest first. Longer seasons come in pages. MATCH_SELECTED is a GameDataEvent
// with the match that was chosen, by the player or for him.
class GUIScheduleList : public GUI_KQ_Container {
public:
    static constexpr Literal MATCH_SELECTED = u"scheduleMatchSelected";

    GUIScheduleList(Sprite* spParent, const ScheduleClub& club) : GUI_KQ_Container(spParent), _club(club) {}

    // Sets the match to begin with, and when it is played, if that is known. Comes before the first page.
    void preselect(const QString& sType, qint64 nMatchId, qint64 nKickoff);
    // Shows the page around the match to begin with, in its season, or else around now.
    void showFirstPage();
    // Reads the same page anew, or the first one of a season that has begun since.
    void reread();

    const Ref<GUI_KQ_DataGridPageableSimple>& grid() const { return _grid; }

protected:
    void build() override;
    void onDestroy() override;

private:
    void buildFilter();
    void offerSeasons();
    // Whether another season has begun since the seasons were offered.
    bool bIsSeasonNew() const;
    void buildGrid();

    void requestPage(const MatchGateway::SchedulePage& page, bool bStays = false);
    void onLater();
    void onEarlier();
    void onPage(const Ref<DataVect>& rows);
    void onRefused();
    // Fills the list. The same page stays where the player has scrolled it, unless another match is shown now.
    void fill(const Ref<Data_v_match_master>& shown, bool bStays);
    Ref<Data_v_match_master> candidate() const;
    // Returns the match to begin with; nullptr where its row has not come yet.
    Ref<Data_match> preselected() const;

    void onFilterButton();
    void onFilter();
    void onRow();
    void select(const Ref<Data_v_match_master>& match);
    void onMatch(const GameNotificationEventMatch& event);
    void onLeague();
    void onYouth(const GameNotificationEventCacheControlGetDataYouthPlayers& event);
    // Shows matches that kick off while the list is on view as begun, and then how they stand; those that are close to
    // it can no longer be lined up.
    void onTime();
    int rowOf(const Data_v_match_master* match) const;

    const ScheduleClub _club;
    // The season that the pages hold. In the filter the player may have ticked another one since, without asking for
    // it.
    qint64 _nSeason = 0;
    qint64 _nLastSeason = 0;
    QStringList _types;
    Ref<GUIContextButton> _btnFilter;
    Ref<GUIContextMatchFilter> _filter;
    Ref<GUI_KQ_DataGridPageableSimple> _grid;
    PanelRead _read{this};
    MatchGateway::SchedulePage _page;
    bool _bStays = false;
    // The answer's data on how far the page reaches, and how many matches lie beyond.
    Value _meta;
    QList<Ref<Data_v_match_master>> _matches;
    Ref<Data_v_match_master> _selected;
    QString _sPreselectedType;
    qint64 _nPreselectedId = 0;
    qint64 _nPreselectedKickoff = 0;
    qint64 _nLastLook = 0;
};
