#pragma once

#include "core/datas/ShownRecords.h"
#include "game/gateway/LeagueId.h"
#include "look/controls/PanelRead.h"

class DataVect;
class GUIDataGrid;
class GUIMatchTable;
class GUIText;

// The play-offs of a league, either those for going up or those against going down; "relegation" means both here. The
// slide shows their table and their matches. Before they begin, it shows the clubs that would play if the season ended
// now.
class GUILeagueRelegationSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Reads the play-offs. With bUp, here and below, they are those for going up.
    void getData(const LeagueId& league, bool bUp);
    // Says that the league has no such play-offs.
    void setNoRelegation(bool bUp);

protected:
    void build() override;

private:
    void reread();
    void clear();
    // Shows a text above the clubs.
    void showInfo(const QString& sLocaId);
    // Shows a text in the middle, and nothing else.
    void showAlone(const QString& sLocaId);
    void addClub(qint64 nPos, const QString& sName, qint64 nPoints);
    void onPlayOffs(const Ref<DataVect>& rows);
    // Reads the league's table, for the clubs that would play.
    void readLeague();
    void onLeague(const Ref<DataVect>& rows);

    Ref<GUIText> _txtInfo;
    Ref<GUIDataGrid> _clubs;
    Ref<GUIMatchTable> _matches;
    ShownRecords _shown;
    PanelRead _read{this};
    LeagueId _league;
    bool _bUp = false;
};
