#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Screen.h"

class GUIUpgradesInfoContainer;
class GUIYouthPlayerInfoContainer;
class GUIYouthSquadPlayerList;
class GameNotificationEventCacheControlGetDataYouthPlayers;
class GameNotificationEventClubBuildingUpgrades;
class ComponentMessageEvent;
class YouthSquad;

// The club's youth squad. Some of the footballers are observed, which finds out more about them day by day.
class GUIScreenYouthSquad : public GUI_KQ_Screen {
public:
    explicit GUIScreenYouthSquad(Sprite* spParent);

    const Ref<YouthSquad>& squad() const { return _squad; }

protected:
    void build() override;
    // Selects the footballer with whom the screen is opened.
    void arrive(const Value& args) override;

private:
    void load();
    void onLoaded(const Ref<DataVect>& rows);
    void onOutdated(const GameNotificationEventCacheControlGetDataYouthPlayers& event);
    void onUpgrade(const GameNotificationEventClubBuildingUpgrades& event);
    void onNote(const ComponentMessageEvent& event);

    const Ref<YouthSquad> _squad;
    Ref<GUIUpgradesInfoContainer> _panel;
    Ref<GUIYouthSquadPlayerList> _list;
    Ref<GUIYouthPlayerInfoContainer> _info;
    PanelRead _read;
    PendingRead _upgrades;
    // Whether the screen was opened to show a certain footballer, and has not yet scrolled to him.
    bool _bShallShowPlayer = false;
};
