#include "views/club/screens/arena/GUIScreenArena.h"

#include "core/events/ElementEvent.h"
#include "core/message/ComponentMessenger.h"
#include "elements/stadium/ArenaParts.h"
#include "elements/stadiumMap/GUIBuilding.h"
#include "elements/stadiumMap/GUIStadiumPanel.h"
#include "elements/stadiumMap/GUITileMap.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/calls/ArenaController.h"
#include "game/messages/StadiumMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "runtime/input/PointerEvent.h"
#include "views/club/screens/arena/buildingQueue/GUIBuildingList.h"
#include "views/club/screens/arena/construction/BuildingChoice.h"
#include "views/club/screens/arena/construction/GUIConstructionMenu.h"
#include "views/club/screens/arena/construction/GUILuxurySwap.h"
#include "views/club/screens/arena/construction/GUIUpgradesMenu.h"
#include "views/club/screens/arena/details/GUIStadiumDetails.h"
#include "views/club/screens/arena/themes/GUIArenaThemePreviewWindow.h"
#include "views/club/screens/arena/themes/GUIArenaThemes.h"

namespace {

constexpr double WindowHeight = 424;
// Distances from the upper edge of the map.
constexpr double WindowY = 40, ListY = 36;
constexpr double ButtonSize = 30;

ArenaController& arena() { return *ArenaController::getInstance(); }

} // namespace

void GUIScreenArena::build()
{
    constexpr double ButtonGap = 4;
    // Makes the controller watch the building jobs. It builds nothing.
    arena().build();
    _panel = make<GUIStadiumPanel>(getContainer());
    _panel->setSize(getContainerWidth(), getContainerHeight());
    map().addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIScreenArena::onTapBeside});
    // A player who turns to something else no longer waits for a menu.
    map().addEventListener(PointerEvent::MOUSE_DOWN, {this, [this] { _wantedMenu = {}; }});
    const double xMiddle = getContainerWidth() / 2;
    addButton(xMiddle - ButtonGap - ButtonSize, u"icons/building_construction.swf"_s,
              {this, &GUIScreenArena::onBuildingsButton});
    addButton(xMiddle + ButtonGap, u"icons/themes.swf"_s, {this, &GUIScreenArena::onThemesButton});

    for (const Literal& sMessage : {StadiumMessage::GOTO_LIST, StadiumMessage::BUILD, StadiumMessage::UPGRADE,
                                    StadiumMessage::STADIUM_DETAILS, StadiumMessage::LUXERY_SWAP})
        componentMessenger()->addEventListener(sMessage, {this, &GUIScreenArena::onControlBar});
    componentMessenger()->addEventListener(StadiumMessage::PREVIEW_THEME, {this, &GUIScreenArena::openPreview});

    arena().addEventListener(ArenaController::CALL_BUILD_QUEUE, {this, &GUIScreenArena::onBuildQueue});
    arena().addEventListener(ArenaController::CALL_GET_CAREER_FEATURE, {this, &GUIScreenArena::onFeatures});
    arena().addEventListener(ArenaController::CALL_GET_BUILDING_MEMORY, {this, &GUIScreenArena::onMemory});
    arena().addEventListener(ArenaController::CALL_REFUSED, {this, &GUIScreenArena::onRefused});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubBuildingMemory::TYPE,
                                                        {this, &GUIScreenArena::onMemoryNews});
    load();
}

void GUIScreenArena::onDestroy()
{
    // Makes the controller listen to no more news. It lives on, and so do its orders.
    arena().destroy();
    GUI_KQ_Screen::onDestroy();
}

GUITileMap& GUIScreenArena::map() const { return *_panel->tileMap(); }

void GUIScreenArena::addButton(double x, const QString& sIcon, const Listener& onClick)
{
    constexpr double Y = 4;
    const auto button = make<GUI_KQ_Button>(getContainer());
    button->styleGUIButton()->styleGUIImage->tint(UtilsColor::COLOR_WHITE);
    setUpButton(*button, {x, Y, ButtonSize, ButtonSize}, {}, onClick);
    button->addIcon(sIcon, GUI_Enum_Alignment::CENTER);
}

// Opening

void GUIScreenArena::arrive(const Value& args)
{
    forgetArguments();
    if (!map().dataVectClubBuilding())
        _panel->setData(DataStorage::dataVectClubBuilding(), DataStorage::dataVectClubBuildingUpgrades(),
                        DataStorage::dataClub());
    if (const auto* const link = args.at(0).toObject<UserEventJumpLink>())
        return follow(*link);
    const auto* const wanted = args.at(0).toObject<Data_club_building>();
    const Ref<Data_club_building> building = wanted ? onMap(*wanted) : nullptr;
    if (!building)
        return;
    const Ref<Data_building_upgrades> upgrade = args.at(1).toObject<Data_building_upgrades>();
    openMenu({building, upgrade != nullptr, upgrade});
}

void GUIScreenArena::follow(const UserEventJumpLink& link)
{
    if (link.sContext == u"buildinglist")
        openBuildingList();
    // A link to the arena opens its first stand.
    else if (link.sContext == u"buildingmenu" && link.sDetail == u"arena")
        openMenu({ArenaParts::building(ArenaParts::NorthWest)});
}

Ref<Data_club_building> GUIScreenArena::onMap(const Data_club_building& building) const
{
    for (const Ref<GUIBuilding>& shown : map().vectBuildings())
        if (shown->dataClubBuilding()->arena_building_id == building.arena_building_id)
            return shown->dataClubBuilding();
    return nullptr;
}

// A second tap on a button leaves its window as it is.
void GUIScreenArena::onBuildingsButton()
{
    if (!as<GUIBuildingList>(_window))
        openBuildingList();
}

void GUIScreenArena::onThemesButton()
{
    if (!as<GUIArenaThemes>(_window))
        openThemes();
}

// Opens the window for which the bar of a tapped building, or another part of the screen, asks by its message.
void GUIScreenArena::onControlBar(const ComponentMessageEvent& event)
{
    const Ref<Data_club_building> building = event.data().toObject<Data_club_building>();
    if (event.type() == StadiumMessage::GOTO_LIST)
        openBuildingList();
    else if (event.type() == StadiumMessage::STADIUM_DETAILS)
        openDetails();
    else if (event.type() == StadiumMessage::LUXERY_SWAP)
        openLuxurySwap(building);
    else
        openMenu({building, event.type() == StadiumMessage::UPGRADE});
}

// Windows

template <class Window>
Ref<Window> GUIScreenArena::openWindow(double y, const QSizeF& size)
{
    const auto window = make<Window>(getContainer());
    window->setSize(size.width(), size.height());
    placeWindow(window, y);
    return window;
}

// Shows a window in place of the one before. The map below it gets dark, and a tap there leads to onTapBeside().
void GUIScreenArena::placeWindow(const Ref<GUISimpleWindow>& window, double y)
{
    if (_window)
        _window->destroy();
    _window = window;
    // The player no longer waits for a menu.
    _wantedMenu = {};
    _window->move((getContainerWidth() - _window->width()) / 2, map().y() + y, Rounded);
    _window->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIScreenArena::closeWindow});
    map().disableClickListener();
}

void GUIScreenArena::closeWindow()
{
    if (_window)
        std::exchange(_window, nullptr)->destroy();
    map().enableClickListener();
}

// Closes the window after a tap beside it, unless stars are spent there.
void GUIScreenArena::onTapBeside()
{
    if (!as<GUILuxurySwap>(_window))
        closeWindow();
}

void GUIScreenArena::openBuildingList()
{
    const double nMargin = map().x() + 20;
    openWindow<GUIBuildingList>(ListY,
                                {getContainerWidth() - 2 * nMargin, getContainerHeight() - map().y() - ListY - 20})
        ->setLocaTitle(u"label_constructionqueue_caps"_s);
}

void GUIScreenArena::openThemes()
{
    const double nMargin = map().x() + 72;
    openWindow<GUIArenaThemes>(ListY,
                               {getContainerWidth() - 2 * nMargin, getContainerHeight() - map().y() - ListY - 20})
        ->setLocaTitle(u"label_themes_caps"_s);
}

void GUIScreenArena::openDetails()
{
    if (!as<GUIStadiumDetails>(_window))
        openWindow<GUIStadiumDetails>(WindowY, {map().width() - 64, WindowHeight});
}

void GUIScreenArena::openLuxurySwap(const Ref<Data_club_building>& building)
{
    if (!building || !GUILuxurySwap::bCanSwap(*building) || as<GUILuxurySwap>(_window))
        return;
    const auto window = make<GUILuxurySwap>(getContainer());
    window->setData(building);
    placeWindow(window, WindowY);
}

void GUIScreenArena::openPreview(const ComponentMessageEvent& event)
{
    const auto* const theme = event.data().toObject<Data_arena_theme>();
    if (!theme || _preview)
        return;
    _preview = make<GUIArenaThemePreviewWindow>(getContainer());
    _preview->setSize(getContainerWidth(), getContainerHeight());
    _preview->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIScreenArena::closePreview});
    _preview->setData(*theme);
}

void GUIScreenArena::closePreview() { std::exchange(_preview, nullptr)->destroy(); }

// Menus

void GUIScreenArena::openMenu(const Menu& menu)
{
    _wantedMenu = menu;
    load();
    openMenuWhenReady();
}

void GUIScreenArena::openMenuWhenReady()
{
    if (!_wantedMenu.building || !_bIsQueueRead || !_bAreFeaturesRead || !_memory)
        return;
    constexpr QSizeF Size(810, WindowHeight);
    const Menu menu = std::exchange(_wantedMenu, {});
    // Takes the building's present row, since one of its jobs may have ended meanwhile.
    const Ref<Data_club_building> building =
        DataStorage::dataVectClubBuilding()->getElementById<Data_club_building>(menu.building->club_building_id);
    if (!building)
        return;
    if (!menu.bOfUpgrades)
        return openWindow<GUIConstructionMenu>(WindowY, Size)->setData(building, _memory);
    const auto upgrades = openWindow<GUIUpgradesMenu>(WindowY, Size);
    upgrades->setData(building);
    if (menu.selected)
        upgrades->selectByBuildingUpgrade(*menu.selected);
}

// Reads what the menus need: once, and again only after a refusal.
void GUIScreenArena::load()
{
    if (std::exchange(_bHasAsked, true))
        return;
    if (!_bIsQueueRead)
        arena().triggerBuildQueue();
    if (!_bAreFeaturesRead)
        arena().getCareerFeature();
    if (!_memory)
        arena().getBuildingMemory();
}

void GUIScreenArena::onBuildQueue()
{
    _bIsQueueRead = true;
    openMenuWhenReady();
}

void GUIScreenArena::onFeatures()
{
    _bAreFeaturesRead = true;
    openMenuWhenReady();
}

void GUIScreenArena::onMemory(const ArenaAnswerEvent& event)
{
    constexpr bool WithRows = true;
    // The answer belongs to all who ask for it, so the screen keeps a list of its own. The rows are shared.
    _memory = event.records()->clone(!WithRows);
    openMenuWhenReady();
}

// Drops the menu: the player has read why it does not open, so it must not do so later by itself.
void GUIScreenArena::onRefused()
{
    _bHasAsked = false;
    _wantedMenu = {};
}

// Keeps the memory up to date. An open menu shows the same list.
void GUIScreenArena::onMemoryNews(const GameNotificationEventClubBuildingMemory& event)
{
    if (_memory)
        remember(*_memory, event.dataBuildingMemory());
}
