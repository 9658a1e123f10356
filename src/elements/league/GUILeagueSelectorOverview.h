#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "elements/league/GUICountryTile.h"
#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Container.h"

class ElementEvent;
class ElementMouseEvent;
class GUIBlittedScrollPane;
class GUIContextCountrySelector;
class GUIInfoContextContainer;
class GUIPushButton;
class GUIText;
class GUI_KQ_Button;

// The panel in which the player picks the country of his league, and its language. ElementEvent::COMPLETE_EVENT tells
// that the club has joined. If the league has no room yet, the panel tells him that the club will join later.
class GUILeagueSelectorOverview : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

    // Reads which leagues the club can join, and shows them. Does nothing if they are there already.
    void requestLeagueData();

protected:
    void build() override;

private:
    using League = GUICountryTile::League;
    using Delayed = Ref<Data_v_league_delayed_allocation_data>;

    void onOffer(const Ref<DataVect>& records);
    void buildParts();
    void showOffer(const Data_v_league_allocation& offer);
    // Builds the tile that leads to the leagues without tiles of their own.
    void buildMoreTile(const QList<League>& leagues, int nSlot);
    // Adds a small tile beside the main one. The slots go in rows of two.
    void placeInSlot(GUITile* tile, int nSlot);
    // Shows the league that the club will join later, in place of the offer.
    void showDelayed(const Delayed& delayed);

    void select(const League& league);
    void onTile(const ElementMouseEvent& event);
    void onMore();
    void onCountry();

    // Builds a button for each language of _league, and selects sBest. While the club waits for its place, the player
    // can choose no other one.
    void buildLanguages(const QString& sBest);
    Ref<GUIPushButton> makeLanguage(const QString& sLcode, double y, double nHeight);
    void onLanguage(const ElementEvent& event);
    QString selectedLanguage() const;
    // Shows a bubble beside the languages, about them or about the league's time zone.
    void showHint();

    void onJoin();
    void join(const QString& sCcode, const QString& sLcode);
    void onJoined(const Ref<DataVect>& records);
    void onNotJoined();

    // The league in the main tile.
    League _league;
    // The league that the club will join later; nullptr while the player can choose.
    Delayed _delayed;
    Ref<GUICountryTile> _tileMain;
    // The small tiles. The last of them can be _tileMulti, which opens _contextCountry.
    QList<Ref<GUITile>> _tiles;
    Ref<GUICountryTileMulti> _tileMulti;
    Ref<GUIContextCountrySelector> _contextCountry;
    Ref<GUIBlittedScrollPane> _paneLanguages;
    QList<Ref<GUIPushButton>> _languages;
    Ref<GUIInfoContextContainer> _hint;
    Ref<GUI_KQ_Button> _btnJoin;
    Ref<GUIText> _txtDelayed;
    PanelRead _offerRead{this};
    PendingWrite _joinCall;
};
