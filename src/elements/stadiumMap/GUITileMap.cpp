#include "elements/stadiumMap/GUITileMap.h"

#include "core/datas/DataVect.h"
#include "core/debugging/GUIDebugOutput.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/loader/AssetTable.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/KQSound.h"
#include "core/util/UtilsColor.h"
#include "elements/stadium/GUIArenaPartSelection.h"
#include "elements/stadium/GUIBuildingControlBar.h"
#include "elements/stadiumMap/ArenaGround.h"
#include "elements/stadiumMap/GUIArena.h"
#include "elements/stadiumMap/GUIArenaClickLayer.h"
#include "elements/stadiumMap/GUIBuilding.h"
#include "elements/stadiumMap/GUIStadiumEnvironmentMask.h"
#include "elements/stadiumMap/TileGrid.h"
#include "game/calls/ArenaController.h"
#include "game/messages/StadiumMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/Quests.h"
#include "game/stores/DataStorage.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Tween.h"

namespace {

// The position of a decoration that is drawn over all buildings, although some stand in front of it.
constexpr int PositionInFront = 317;

// The arena and the selection of its parts stand in the same place: one fades out, and soon after the other fades in.
constexpr double FadeOut = 0.3, FadeInDelay = 0.1, FadeIn = 0.5;

Ref<Data_arena_building> typeOf(const Data_club_building& building)
{
    return DataStorage::dataVectArenaBuildings()->getElementById<Data_arena_building>(building.arena_building_id);
}

QString themeKey(const QString& sName) { return u"THEMES__ARENA_THEME_"_s + sName.toUpper(); }

// Returns the name of the club's theme; a null string if the list lacks it.
QString themeName(const DataVect& themes, const Data_club& club)
{
    const auto* const theme = themes.getElementById<Data_arena_theme>(club.arena_current_theme_id);
    return theme ? theme->name : QString();
}

// Returns the part of the arena that the tutorial wants to be built next; -1 if it wants none. While the lesson about
// the arena is active, that is the first part in this order that has not reached level 2.
int partWanted()
{
    constexpr int QuestOfTheArena = 29, LevelWanted = 2;
    using Parts = ArenaParts;
    if (!Quests::current().isQuestIDActive(QuestOfTheArena))
        return -1;
    for (const int nPart : {Parts::East, Parts::West, Parts::North, Parts::South, Parts::NorthEast, Parts::SouthWest,
                            Parts::SouthEast, Parts::NorthWest}) {
        const Ref<Data_club_building> building = Parts::building(nPart);
        if (building && building->level < LevelWanted)
            return nPart;
    }
    // All parts have that level, but the lesson is not over yet: the last one stays selected.
    return Parts::NorthWest;
}

} // namespace

void GUITileMap::build()
{
    const double nScale = _height / TileGrid::HEIGHT;
    _spMapAnchor = SpritePool::getSprite(getContent());
    _spMapAnchor->scaleX(nScale);
    _spMapAnchor->scaleY(nScale);
    _spMapContent = SpritePool::getSprite(_spMapAnchor);
    _spMapContent->cacheAsBitmap(true);
    // Cuts off what reaches beyond the map.
    _spMapContent->scrollRect(QRectF(0, 0, _width / nScale, TileGrid::HEIGHT));
    // The invisible ground takes taps where the map has no picture.
    Pen(_spMapContent).drawRect(0, 0, TileGrid::WIDTH, TileGrid::HEIGHT, {0xFFFFFF, 0});
    _spMapContent->addEventListener(PointerEvent::MOUSE_DOWN, {this, &GUITileMap::onPress});
    _spMapContent->addEventListener(PointerEvent::CLICK, {this, &GUITileMap::onTap});

    _imgBG = make<GUIImage>(_spMapContent);
    _imgBG->styleGUIImage()->nTimeFadeIn = 0;
    _imgBG->setSize(TileGrid::WIDTH, TileGrid::HEIGHT);
    _imgBG->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUITileMap::onBackground});
    _imgBG->addEventListener(ElementEvent::ERROR_EVENT, {this, &GUITileMap::onNoBackground});

    _overlay = make<GUIStadiumEnvironmentMask>(getContent());
    _overlay->bIsUser(_bIsUser);
    _overlay->setSize(_width, _height);
    _overlay->mouseEnabled(true);
    _overlay->addEventListener(PointerEvent::CLICK, {this, &GUITileMap::onOverlay});
    enableClickListener();

    if (!_bIsUser)
        return;
    _bus.addEventListener(StadiumMessage::BUILDING_CHANGED, {this, &GUITileMap::onBuildingChanged});
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventClub::TYPE, {this, &GUITileMap::onClub});
    news->addEventListener(GameNotificationEventClubBuilding::TYPE, {this, &GUITileMap::onNotification});
}

void GUITileMap::bOpenContext(bool bIsOpen)
{
    _bOpenContext = bIsOpen;
    _overlay->bIsVisible(bIsOpen);
    _spMapContent->mouseEnabled(!bIsOpen);
    _spMapContent->mouseChildren(!bIsOpen);
    _spMapContent->buttonMode(!bIsOpen);
    if (bIsOpen) {
        deselect();
        hidePartSelection();
    }
}

void GUITileMap::onOverlay() { dispatchEvent(ElementEvent(ElementEvent::CLOSE_EVENT, this)); }

// Buildings

void GUITileMap::setData(const Ref<const DataVect>& buildings, const Ref<const DataVect>& upgrades)
{
    _buildings = buildings;
    _upgrades = upgrades;
    placeBuildings();
}

// Places the buildings from the back to the front.
void GUITileMap::placeBuildings()
{
    for (const auto& building : std::exchange(_vectBuildings, {}))
        building->destroy();
    if (_arena) {
        std::exchange(_arena, nullptr)->destroy();
        std::exchange(_arenaClickLayer, nullptr)->destroy();
    }
    auto buildings = _buildings->getElements<Data_club_building>();
    std::ranges::stable_sort(buildings, {}, [](const auto& building) { return building->position; });
    for (const auto& row : buildings) {
        const Ref<Data_arena_building> type = typeOf(*row);
        if (!type)
            continue;
        // The parts of the arena are one drawing, which stands where its pitch is.
        const auto part = std::ranges::find(ArenaParts::NAMES, type->category);
        if (part == ArenaParts::NAMES.begin() + ArenaParts::Pitch)
            buildArena(TileGrid::place(row->position, type->width));
        if (part != ArenaParts::NAMES.end())
            continue;
        _vectBuildings.push_back(make<GUIBuilding>(_spMapContent, _bIsUser, _bDrawIndicator));
        _vectBuildings.back()->setData(type, row);
    }
    for (const auto& building : _vectBuildings)
        if (building->dataClubBuilding()->position == PositionInFront)
            _spMapContent->childIndex(building, _spMapContent->numChildren() - 1);
}

void GUITileMap::buildArena(const QPointF& place)
{
    const ArenaGround::Part& pitch = ArenaGround::PARTS[ArenaParts::Pitch];
    const QPointF corner = place - QPointF(pitch.x * TileGrid::WIDTH_TILE, pitch.y * TileGrid::HEIGHT_TILE);
    const double w = ArenaGround::TILES * TileGrid::WIDTH_TILE, h = ArenaGround::TILES * TileGrid::HEIGHT_TILE;
    _arena = make<GUIArena>(_spMapContent, _bIsUser);
    _arena->bDrawIndicator(_bDrawIndicator);
    _arena->setData(_buildings, _upgrades);
    _arena->move(corner.x(), corner.y());
    _arena->setSize(w, h);
    _arenaClickLayer = make<GUIArenaClickLayer>(_spMapContent);
    _arenaClickLayer->move(corner.x(), corner.y());
    _arenaClickLayer->setSize(w, h);
    _arenaClickLayer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITileMap::onArena});
}

void GUITileMap::onBuildingChanged(const ComponentMessageEvent& event)
{
    const Ref<Data_club_building> row = event.data()[u"dataClubBuilding"_s].toObject<Data_club_building>();
    if (!row)
        return;
    const Ref<Data_arena_building> type = typeOf(*row);
    const auto building = std::ranges::find_if(_vectBuildings, [&](const Ref<GUIBuilding>& building) {
        return building->dataClubBuilding()->position == row->position;
    });
    if (!type || building == _vectBuildings.end())
        return;
    (*building)->setData(type, row);
    // The selected building is selected anew, since what can be done with it may be something else by now.
    if (*building == _selected)
        select(_selected);
}

void GUITileMap::onNotification(const GameNotificationEventClubBuilding& event)
{
    const bool bIsBarOfArena = _controlBar && !_selected;
    if (bIsBarOfArena && event.dataClubBuilding()->isArenaPart())
        onArenaPart();
}

// Landscape

QString GUITileMap::getArenaTheme()
{
    const QString sName = themeName(*DataStorage::dataVectArenaThemes(), *DataStorage::dataClub());
    return themeKey(sName.isNull() ? u"standard"_s : sName);
}

void GUITileMap::setTheme(const Ref<Data_club>& club)
{
    GUIDebugOutput::addOutput(u"TileMap: Loading Arena Theme"_s);
    _dataClub = club;
    ArenaController* const controller = ArenaController::getInstance();
    controller->addEventListener(ArenaController::CALL_ARENA_THEMES, {this, &GUITileMap::onThemes});
    controller->getArenaThemes();
}

void GUITileMap::onThemes(const ArenaAnswerEvent& event)
{
    ArenaController::getInstance()->removeEventListener(ArenaController::CALL_ARENA_THEMES,
                                                        {this, &GUITileMap::onThemes});
    const DataVect& themes = event.bFailed() ? *DataStorage::dataVectArenaThemes() : *event.records();
    const QString sKnown = themeName(themes, *_dataClub), sName = sKnown.isNull() ? u"standard"_s : sKnown;
    GUIDebugOutput::addOutput(u"TileMap: Found Theme "_s + sName);
    showThemeByName(sName);
}

void GUITileMap::onClub()
{
    // Without setTheme() the map has no club, and keeps the landscape that it was told by name.
    if (!_dataClub)
        return;
    _dataClub = DataStorage::dataClub();
    const QString sName = themeName(*DataStorage::dataVectArenaThemes(), *_dataClub);
    if (!sName.isNull())
        showThemeByName(sName);
}

void GUITileMap::showThemeByName(const QString& sName)
{
    const QString sPath = AssetsArena.path(themeKey(sName));
    GUIDebugOutput::addOutput(u"TileMap: Loading Theme Image "_s + sPath);
    if (sPath.isNull())
        return onNoBackground(ElementEvent(ElementEvent::ERROR_EVENT));
    _imgBG->loadImage(sPath);
}

void GUITileMap::onBackground()
{
    GUIDebugOutput::addOutput(u"TileMap: Theme Image Loaded"_s);
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUITileMap::onNoBackground(const ElementEvent& event)
{
    GUIDebugOutput::addOutput(u"TileMap: Loading Theme Image Failed: "_s + event.message());
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

// Taps

static void playTap() { KQSound::getInstance()->play(u"sounds/sfx_klik1.mp3"_s); }

// Forgets the last tap on the arena. If the finger slipped, onTap() has not heard of it, and would skip this one.
void GUITileMap::onPress() { _bIsArenaTapped = false; }

void GUITileMap::onTap()
{
    // onArena() has dealt with this tap.
    if (std::exchange(_bIsArenaTapped, false))
        return;
    const Ref<GUIBuilding> building = buildingUnderPointer();
    // The arena's layer takes taps on the ground only. The stands rise above that.
    const int nPart = standUnderPointer(building);
    if (nPart >= 0) {
        playTap();
        _arenaClickLayer->selectArenaPart(nPart);
        return tapArena();
    }
    deselect();
    hidePartSelection();
    if (!building)
        return;
    playTap();
    if (_bIsUser)
        select(building);
    else
        dispatchEvent(ElementEvent(ElementEvent::SHOW_EVENT, building));
}

bool GUITileMap::bIsPinUnderPointer() const
{
    return std::ranges::any_of(_vectBuildings, [](const auto& building) { return building->bIsPinUnderPointer(); });
}

Ref<GUIBuilding> GUITileMap::buildingUnderPointer() const
{
    // A pin may stand in front of another building.
    const bool bIsPin = bIsPinUnderPointer();
    // Pictures of buildings don't overlap, so any order will do.
    const auto building = std::ranges::find_if(_vectBuildings, [&](const auto& building) {
        return bIsPin ? building->bIsPinUnderPointer() : building->pixelHitTest();
    });
    return building == _vectBuildings.end() ? nullptr : *building;
}

int GUITileMap::standUnderPointer(const Ref<GUIBuilding>& building) const
{
    if (!_arena || bIsPinUnderPointer())
        return -1;
    const bool bIsHidden = building && _spMapContent->childIndex(building) > _spMapContent->childIndex(_arena);
    return bIsHidden ? -1 : _arena->partUnderPointer();
}

void GUITileMap::onArena()
{
    // The tap is meant for a building whose pin lies over the arena. onTap() sees to that.
    if (bIsPinUnderPointer())
        return;
    _bIsArenaTapped = true;
    tapArena();
}

void GUITileMap::tapArena()
{
    if (!_bIsUser)
        return void(dispatchEvent(ElementEvent(ElementEvent::SHOW_EVENT)));
    deselect();
    // A second tap closes what the first has opened.
    if (_partSelection && _partSelection->alpha() == 1)
        return hidePartSelection();
    const int nWanted = partWanted();
    selectArenaPart(nWanted < 0 ? _arenaClickLayer->nCurrentSelectedPart() : nWanted);
}

// Takes a copy, since the argument may be _selected itself, which deselect() empties.
void GUITileMap::select(Ref<GUIBuilding> building)
{
    constexpr double Bright = 0.35;
    deselect();
    _selected = std::move(building);
    _selected->colorTransform(tint(UtilsColor::COLOR_WHITE, Bright));
    _controlBar = make<GUIBuildingControlBar>(getContent());
    _controlBar->setData(_selected->dataClubBuilding());
    const double nTiles = double(_selected->dataArenaBuilding()->width);
    // The building's lower corner, unless a better place is known for the bar.
    const QPointF corner(_selected->x() + nTiles * TileGrid::WIDTH_TILE / 2,
                         _selected->y() + nTiles * TileGrid::HEIGHT_TILE);
    const QPointF place =
        GUIBuildingControlBar::getPosition(*_selected->dataClubBuilding()).value_or(corner * _spMapAnchor->scaleX());
    // The bar lies over that place. Further down it would seem to belong to the next building.
    placeControlBar(place - QPointF(0, _controlBar->height() / 2));
}

void GUITileMap::selectArenaPart(int nPart)
{
    constexpr double GapToBar = 8;
    showPartSelection();
    _partSelection->selectArenaPart(nPart);
    // The lesson about ticket prices begins with a tap on the stands.
    Quests::tellDone(u"tutorial_set_price_task1"_s, this);
    _controlBar = make<GUIBuildingControlBar>(getContent());
    _controlBar->setData(nPart);
    placeControlBar(
        {_partSelection->x() + _partSelection->width() / 2, _partSelection->y() + _partSelection->height() + GapToBar});
}

void GUITileMap::placeControlBar(const QPointF& place)
{
    _controlBar->move(place.x() - _controlBar->width() / 2, place.y(), Rounded);
}

void GUITileMap::deselect()
{
    if (_selected)
        std::exchange(_selected, nullptr)->colorTransform({});
    if (_controlBar)
        std::exchange(_controlBar, nullptr)->destroy();
}

// Parts of the arena

void GUITileMap::showPartSelection()
{
    if (!_partSelection) {
        _partSelection = make<GUIArenaPartSelection>(getContent());
        // The selection lies below the overlay, as the map does.
        getContent()->childIndex(_partSelection, getContent()->childIndex(_overlay));
        _partSelection->styleGUIArenaPartSelection()->bAddFilter = Settings::FILTER_ON();
        // The place of the arena on the map.
        _partSelection->move(286, 222);
        _partSelection->setSize(232, 124);
        _partSelection->hide();
        _partSelection->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITileMap::onArenaPart});
    }
    _partSelection->mouseEnabled(true);
    _partSelection->mouseChildren(true);
    tween(_partSelection, FadeIn, {TweenTo::autoAlpha(1)}, {.delay = FadeInDelay});
    tween(_arena, FadeOut, {TweenTo::alpha(0)});
}

void GUITileMap::hidePartSelection()
{
    if (!_partSelection)
        return;
    // While the selection fades out, it takes no taps: they are meant for what the player sees below it.
    _partSelection->mouseEnabled(false);
    _partSelection->mouseChildren(false);
    tween(_partSelection, FadeOut, {TweenTo::autoAlpha(0)});
    tween(_arena, FadeIn, {TweenTo::alpha(1)}, {.delay = FadeInDelay});
}

void GUITileMap::onArenaPart()
{
    if (_controlBar)
        _controlBar->setData(_partSelection->nCurrentSelectedPart());
}
