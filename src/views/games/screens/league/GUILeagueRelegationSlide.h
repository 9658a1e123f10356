#pragma once

#include "look/controls/PanelRead.h"

class DataVect;
class GUIDataGrid;
class GUIText;
struct LeagueId;

// The clubs of a league that would play the play-offs if the season ended now.
class GUILeagueRelegationSlide : public GUIElement {
public:
    using GUIElement::GUIElement;

    void getData(const LeagueId& league, bool bUp);
    void setNoRelegation(bool bUp);

protected:
    void build() override;

private:
    void showAlone(const QString& sLocaId);
    void onLeague(const Ref<DataVect>& rows);

    Ref<GUIText> _txtInfo;
    Ref<GUIDataGrid> _clubs;
    PanelRead _read{this};
    bool _bUp = false;
};
