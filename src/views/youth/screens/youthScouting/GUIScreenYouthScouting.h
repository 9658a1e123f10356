#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Screen.h"

#include <array>

class GUIYouthScoutingExchangeContainer;
class GUIYouthScoutingExploreContainer;
class GUIYouthScoutingPlayerListContainer;
class GameDataEvent;
class GameNotificationEventCacheControlGetDataYouthPlayers;

// Shows the youth squad beside those whom the scouts suggest. A suggested one takes the place of one of the squad.
class GUIScreenYouthScouting : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

    void hide() override;

protected:
    void build() override;
    void arrive(const Value& args) override;

private:
    void load();
    std::array<GUIElement*, 2> waitingPanels() const;
    void endWaiting();
    void onLoaded(const Ref<DataVect>& rows);
    void onOutdated(const GameNotificationEventCacheControlGetDataYouthPlayers& event);
    void onPosition();
    void onPromote(const GameDataEvent& event);
    void closeExchange();

    // The youth squad.
    Ref<GUIYouthScoutingPlayerListContainer> _list;
    // The footballers whom the scouts suggest, for one position at a time.
    Ref<GUIYouthScoutingExploreContainer> _explore;
    // Takes the place of _explore while the player chooses who leaves the squad for a suggested footballer.
    Ref<GUIYouthScoutingExchangeContainer> _exchange;
    PanelRead _read;
    bool _bHasData = false;
};
