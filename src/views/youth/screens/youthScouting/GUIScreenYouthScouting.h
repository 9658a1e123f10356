#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Screen.h"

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
    void onLoaded(const Ref<DataVect>& rows);
    void onOutdated(const GameNotificationEventCacheControlGetDataYouthPlayers& event);
    void onPosition();
    void onPromote(const GameDataEvent& event);
    void closeExchange();

    Ref<GUIYouthScoutingPlayerListContainer> _list;
    Ref<GUIYouthScoutingExploreContainer> _explore;
    // The container for an exchange, in place of the one with the suggested footballers, while somebody is being taken
    // into the squad.
    Ref<GUIYouthScoutingExchangeContainer> _exchange;
    PanelRead _read;
};
