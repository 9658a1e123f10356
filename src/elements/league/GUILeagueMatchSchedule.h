#pragma once

#include "game/gateway/LeagueId.h"
#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Content.h"

#include <optional>

class DataVect;
class Data_v_match_master;
class GUIBlittedScrollPane;
class GUIInfoMatchDay;

// The matches of a league's season, day by day. It opens at the day that is played next.
class GUILeagueMatchSchedule : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    // Reads the matches, also when they are there already.
    void getData(const LeagueId& league);

protected:
    void init() override;
    void build() override;

    // Returns the read for the matches. Youth leagues have another one.
    virtual Ref<RPCRequest> request(const LeagueId& league) const;
    // Returns the name of that read, for developers.
    virtual QString sLoading() const { return u"getMatches"_s; }
    // Whether the list opens with the last results above the next matches.
    virtual bool bShowsDayBefore() const { return true; }
    // The gaps between the days, and around them. A derived class sets them in init().
    double _nGap = 8;
    double _nEdge = 8;

private:
    void onOutdated();
    void removeDays();
    void onMatches(const Ref<DataVect>& rows);
    // Shows _matches day by day. Returns where the day stands that is played next; nothing after the season's last.
    std::optional<double> showDays();
    void addDay(double y);
    // Scrolls to the day that is played next; without one to the end of the season.
    void scrollToDay(std::optional<double> yNext);

    LeagueId _league;
    Ref<GUIBlittedScrollPane> _scrollPane;
    std::vector<Ref<GUIInfoMatchDay>> _days;
    QList<Ref<Data_v_match_master>> _matches;
    // Where the list has scrolled to by itself. Anywhere else the player has scrolled it.
    double _nScrolledTo = 0;
    PanelRead _read{this};
};
