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

// The matches of a club's season in pages, the latest match first.
class GUIScheduleList : public GUI_KQ_Container {
public:
    // Tells by a GameDataEvent which match the player has tapped.
    static constexpr Literal MATCH_TAPPED = u"scheduleMatchTapped";
    // Tell how it goes with a page that the player has asked for: it is being read, was refused or is there. The last
    // one is a GameDataEvent with the match that the list has selected; nullptr on an empty page.
    static constexpr Literal PAGE_READING = u"schedulePageReading";
    static constexpr Literal PAGE_REFUSED = u"schedulePageRefused";
    static constexpr Literal PAGE_SHOWN = u"schedulePageShown";
    // Tells the same as PAGE_SHOWN of a page that the list has read again by itself.
    static constexpr Literal PAGE_RENEWED = u"schedulePageRenewed";
    static constexpr qint64 KickoffUnknown = 0;

    GUIScheduleList(Sprite* spParent, const ScheduleClub& club) : GUI_KQ_Container(spParent), _club(club) {}

    // Sets the match to begin with, by its record's type and id. Must come before showFirstPage().
    void preselect(const QString& sType, qint64 nMatchId, qint64 nKickoff);
    // Shows the page around the match to begin with, in the season of that match. Without such a match it shows the
    // page around now.
    void showFirstPage();
    // Reads the same page anew or, if another season has begun since, the first page of that one.
    void reread();

    // Sets whether the player can neither scroll the list nor tap a match.
    void block(bool bBlock);

    const Ref<GUI_KQ_DataGridPageableSimple>& grid() const { return _grid; }

protected:
    void build() override;
    void onDestroy() override;

private:
    void buildFilter();
    // Makes the filter anew, with the seasons up to the present one.
    void makeFilter();
    // Whether another season has begun since the seasons were offered.
    bool bIsSeasonNew() const;
    void buildGrid();

    void readFirstPage();
    // Reads a page. With bStays the list shows that page already, and stays where the player has scrolled it.
    void requestPage(const MatchGateway::SchedulePage& page, bool bStays = false);
    // Reads a page that the player has asked for.
    void turnTo(const MatchGateway::SchedulePage& page);
    void onLater();
    void onEarlier();
    void onPage(const Ref<DataVect>& rows);
    void onRefused();
    // Fills the list, and selects the row of that match. The list scrolls there, unless bStays is set and the match was
    // selected before.
    void fill(const Ref<Data_v_match_master>& selected, bool bStays);
    Ref<Data_v_match_master> matchToSelect() const;
    // Returns the match to begin with; nullptr if there is none, or if its row has not come yet.
    Ref<Data_match> preselected() const;
    void forgetPreselected() { preselect({}, 0, KickoffUnknown); }

    void onFilterButton();
    void onFilter();
    void onRow();
    void onMatch(const GameNotificationEventMatch& event);
    bool belongsHere(const Data_match& match) const;
    void onLeague();
    void onYouth(const GameNotificationEventCacheControlGetDataYouthPlayers& event);
    // Shows anew the rows of matches that have kicked off or have passed the line-up's deadline since this was last
    // called.
    void updateTimes();
    int rowOf(const Data_v_match_master* match) const;

    const ScheduleClub _club;
    // The season that is listed. In the filter the player may have chosen another one, without tapping "show" yet.
    qint64 _nSeason = 0;
    // The present season when the filter was made.
    qint64 _nLastSeason = 0;
    // The types of matches that are listed.
    QStringList _types;
    Ref<GUIContextButton> _btnFilter;
    Ref<GUIContextMatchFilter> _filter;
    Ref<GUI_KQ_DataGridPageableSimple> _grid;
    PanelRead _read{this};
    // The arguments of the last requestPage().
    MatchGateway::SchedulePage _page;
    bool _bStays = false;
    // Whether the player waits for a page that he has asked for. After a refusal he can try again.
    bool _bIsAsked = false;
    // What the answer tells about the page: how far it reaches, and how many matches lie beyond. See
    // MatchGateway::schedule().
    Value _meta;
    QList<Ref<Data_v_match_master>> _matches;
    Ref<Data_v_match_master> _selected;
    QString _sPreselectedType;
    qint64 _nPreselectedId = 0;
    qint64 _nPreselectedKickoff = KickoffUnknown;
    // When updateTimes() was last called.
    qint64 _nLastLook = 0;
};
