#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"
#include "game/gateway/LeagueId.h"
#include "look/controls/PanelRead.h"

class DataVect;
class Data_v_league_master;
class GUIInfoContainer;
class GUIMultiList;
class Shape;

// The colours of the zones in which clubs go up or down: of the line and the left part of the rows, of that part where
// alpha effects are off, and of the dark part on the right.
class StyleGUILeagueList : public Object {
public:
    Rgb nColorGreen = UtilsColor::COLOR_KQ_GREEN;
    Rgb nColorGreenAlphaOff = 0xD7DABF;
    Rgb nColorGreenRightContent = 0x6A715B;
    Rgb nColorRed = 0xAD3033;
    Rgb nColorRedAlphaOff = 0xE0BDBD;
    Rgb nColorRedRightContent = 0x6E5D5D;
    Rgb nColorYellow = UtilsColor::COLOR_YELLOW;
};

// The table of a league: its twelve clubs in the order that the server gives them.
class GUILeagueListMaster : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Reads the table, also when it is there already.
    void getData(const LeagueId& league);

    const Ref<StyleGUILeagueList>& styleGUILeagueList() const { return _styleGUILeagueList; }

protected:
    void build() override;

    virtual Ref<RPCRequest> request(const LeagueId& league) const = 0;
    virtual void onGetLeague(const Ref<DataVect>& rows) = 0;
    void addClub(Data_v_league_master& club, Rgb nNameColor);
    // Returns the colour of a club's name. The own club's stands out.
    Rgb nameColor(const Data_v_league_master& club) const;
    void markZones(int nLayer);

    Ref<GUIInfoContainer> _contBackground;
    Ref<GUIMultiList> _multiList;
    LeagueId _league;

private:
    void buildColumns();
    void onAnswer(const Ref<DataVect>& rows);
    void onOutdated();
    void drawLine(int nRowsAbove, Rgb nColor);
    void tint(int nFirst, int nCount, Rgb nColor, Rgb nColorAlphaOff, Rgb nColorRight);

    Ref<StyleGUILeagueList> _styleGUILeagueList = make<StyleGUILeagueList>();
    Ref<Shape> _shSeparators;
    PanelRead _read{this};
};
