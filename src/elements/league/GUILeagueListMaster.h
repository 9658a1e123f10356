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

// The colours that mark who goes up (green), who goes down (red), and who plays for either (yellow). Yellow has only a
// line; green and red also tint the rows. The rows' right part is dark and has colours of its own, and so has the left
// part while the player has alpha effects off.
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

// The base of league tables: a row for each of the twelve clubs, with its place at the left and its figures at the
// right. Derived classes say what is read, and add the rows.
class GUILeagueListMaster : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Reads and shows the table of a league. If it is shown already, it is read anew.
    void getData(const LeagueId& league);

protected:
    void build() override;

    virtual Ref<RPCRequest> request(const LeagueId& league) const = 0;
    // Called with the answer. Must add the clubs by addClub(), in the order of the table.
    virtual void onGetLeague(const Ref<DataVect>& rows) = 0;
    void addClub(Data_v_league_master& club, Rgb nNameColor);
    // Marks who goes up and who goes down from a league of this layer. Nobody goes up from a country's highest layer,
    // or down from its lowest.
    void markZones(int nLayer);

    Ref<GUIInfoContainer> _contBackground;
    Ref<GUIMultiList> _multiList;
    LeagueId _league;

private:
    void buildColumns();
    void onAnswer(const Ref<DataVect>& rows);
    void onOutdated();
    // Draws a line below so many rows.
    void drawLine(int nRowsAbove, Rgb nColor);
    // Tints some rows: the left part in nColor, or in nColorAlphaOff while alpha effects are off, and the right part.
    void tint(int nFirst, int nCount, Rgb nColor, Rgb nColorAlphaOff, Rgb nColorRight);

    const Ref<StyleGUILeagueList> _styleGUILeagueList = make<StyleGUILeagueList>();
    Ref<Shape> _shSeparators;
    PanelRead _read{this};
};
