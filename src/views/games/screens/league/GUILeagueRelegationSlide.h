#pragma once

#include "core/datas/ShownRecords.h"
#include "game/gateway/LeagueId.h"
#include "look/controls/PanelRead.h"

class DataVect;
class GUIDataGrid;
class GUIMatchTable;
class GUIText;

// The play-offs of a league, either for going up or against going down: their table and matches or, as long as the
// season runs, the clubs that would play if it ended now.
class GUILeagueRelegationSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

    void getData(const LeagueId& league, bool bUp);
    // Says that the league has no play-offs: for those who would go up, or down.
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
