#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class ArenaAnswerEvent;
class ComponentMessageEvent;
class Data_building_memory;
class Data_building_upgrades;
class Data_club_building;
class DataVect;
class GameNotificationEventClubBuildingMemory;
class GUIArenaThemePreviewWindow;
class GUISimpleWindow;
class GUIStadiumPanel;
class GUITileMap;
class UserEventJumpLink;

// The player's stadium: the map, and one window at a time over it. A link can open the queue of building jobs, or the
// menu of a building.
class GUIScreenArena : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    // The first argument is a jump link, or a building of the club whose menu opens. If one of the building's upgrades
    // follows, the menu of the upgrades opens instead and that one is selected.
    void arrive(const Value& args) override;
    void build() override;
    void onDestroy() override;

private:
    GUITileMap& map() const;
    void addButton(double x, const QString& sIcon, const Listener& onClick);
    void onBuildingsButton();
    void onThemesButton();
    void onControlBar(const ComponentMessageEvent& event);
    void follow(const UserEventJumpLink& link);
    // Returns the building on the map that is of the same kind as this one; nullptr if there is none.
    Ref<Data_club_building> onMap(const Data_club_building& building) const;

    template <class Window>
    Ref<Window> openWindow(double y, const QSizeF& size);
    void placeWindow(const Ref<GUISimpleWindow>& window, double y);
    void closeWindow();
    void onTapBeside();
    void openBuildingList();
    void openThemes();
    void openDetails();
    void openLuxurySwap(const Ref<Data_club_building>& building);
    void openPreview(const ComponentMessageEvent& event);
    void closePreview();

    // A menu for which the player waits: that of a building, or that of its upgrades. It opens once the queue of jobs,
    // the career's features and the memory have been read.
    struct Menu {
        Ref<Data_club_building> building;
        bool bOfUpgrades = false;
        Ref<Data_building_upgrades> selected = nullptr;
    };
    void openMenu(const Menu& menu);
    void openMenuWhenReady();
    void load();
    void onBuildQueue();
    void onFeatures();
    void onMemory(const ArenaAnswerEvent& event);
    void onRefused();
    void onMemoryNews(const GameNotificationEventClubBuildingMemory& event);

    Ref<GUIStadiumPanel> _panel;
    // The window that is open over the map.
    Ref<GUISimpleWindow> _window;
    // The preview of a theme, which lies over the list of themes.
    Ref<GUIArenaThemePreviewWindow> _preview;

    Menu _wantedMenu;
    // Whether load() has asked for what the menus need, and was not refused.
    bool _bHasAsked = false;
    bool _bIsQueueRead = false;
    bool _bAreFeaturesRead = false;
    // Buildings that the club may put up again for nothing; nullptr before the answer.
    Ref<DataVect> _memory;
};
