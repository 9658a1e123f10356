#include "elements/stadiumMap/GUIArena.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/loader/AssetTable.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "elements/stadium/GUIStadiumIndicator.h"
#include "elements/stadiumMap/GUIArenaStands.h"
#include "elements/stadiumMap/GUIBuilding.h"
#include "elements/stadiumMap/ShownUpgrade.h"
#include "elements/stadiumMap/TileGrid.h"
#include "game/calls/ArenaController.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"

namespace {

constexpr Literal Category = u"arena";

// Returns the picture of a part in the looks of an upgrade; a null string without an upgrade. Which part it is stands
// in the name of the plain picture: "p_sq_ne_3.swf" is that of "ne".
QString skinOf(const QString& sImage, const ShownUpgrade& shown)
{
    if (!shown.upgrade)
        return {};
    // The catalogue writes the upgrade's name without its first underscore.
    QString sName = shown.upgrade->name.toUpper();
    const qsizetype nUnderscore = sName.indexOf(u'_');
    if (nUnderscore >= 0)
        sName.remove(nUnderscore, 1);
    return AssetsArena.path(u"UPGRADES__"_s + sName + u"__"_s + sImage.section(u'_', -2, -2) + u"_PLATFORM"_s);
}

GUIArenaStands::Pictures picturesOf(const DataVect& buildings, const ShownUpgrade& shown)
{
    GUIArenaStands::Pictures pictures;
    for (const auto& building : buildings.getElements<Data_club_building>()) {
        const auto* const type =
            DataStorage::dataVectArenaBuildings()->getElementById<Data_arena_building>(building->arena_building_id);
        const auto name = type ? std::ranges::find(ArenaParts::NAMES, type->category) : ArenaParts::NAMES.end();
        if (name == ArenaParts::NAMES.end())
            continue;
        const auto nPart = size_t(name - ArenaParts::NAMES.begin());
        const QString sImage = type->image.section(u'.', 0, 0).toUpper();
        pictures[nPart] = {AssetsArena.path(u"STADIUMS__"_s + sImage),
                           nPart == ArenaParts::Pitch ? QString() : skinOf(sImage, shown)};
    }
    return pictures;
}

} // namespace

GUIArena::GUIArena(Sprite* spParent, bool bIsUser)
    : GUIElement(spParent),
      _bIsUser(bIsUser),
      _buildings(bIsUser ? DataStorage::dataVectClubBuilding() : DataStorageOpponent::dataVectClubBuilding()),
      _upgrades(bIsUser ? DataStorage::dataVectClubBuildingUpgrades()
                        : DataStorageOpponent::dataVectClubBuildingUpgrades())
{}

void GUIArena::setData(const Ref<const DataVect>& buildings, const Ref<const DataVect>& upgrades)
{
    _buildings = buildings;
    _upgrades = upgrades;
}

bool GUIArena::bUpgradeIsVisible() const { return _stands && _stands->bIsSkinned(); }

// While the player chooses a part, the arena is faded out, and no part of it is seen.
int GUIArena::partUnderPointer() const { return _stands && alpha() > 0 ? _stands->partUnderPointer() : -1; }

void GUIArena::build()
{
    loadArenaParts();
    buildClickLayer();
    // The builders' queue says which parts are worked on.
    ArenaController::getInstance()->addEventListener(ArenaController::CALL_BUILD_QUEUE,
                                                     {this, &GUIArena::setIndicator});
    if (!_bIsUser)
        return;
    NotificationSystem* news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventClubBuilding::TYPE, {this, &GUIArena::onNotification});
    news->addEventListener(GameNotificationEventClubBuildingUpgrades::TYPE, {this, &GUIArena::onNotificationUpgrade});
    news->addEventListener(GameNotificationEventClub::TYPE, {this, &GUIArena::onClub});
}

// Builds the layer that takes the taps, in the shape of the ground on which the arena stands.
void GUIArena::buildClickLayer()
{
    _clickLayer = make<GUIClickLayer>(this);
    _clickLayer->setSize(_width, _height);
    Pen pen(_clickLayer->getContent());
    // Replaces the rectangle that a layer takes by itself.
    pen.clear();
    pen.beginFill({0x00FF00, 0});
    pen.moveTo(3.5 * TileGrid::WIDTH_TILE, 0);
    pen.lineTo(_width - TileGrid::WIDTH_TILE / 2, 2.5 * TileGrid::HEIGHT_TILE);
    pen.lineTo(3 * TileGrid::WIDTH_TILE, _height - TileGrid::HEIGHT_TILE);
    pen.lineTo(TileGrid::WIDTH_TILE / 2, 3 * TileGrid::HEIGHT_TILE);
    pen.endFill();
    _clickLayer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIArena::onClick});
}

void GUIArena::onClick() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }

// Parts

void GUIArena::loadArenaParts()
{
    if (_nextStands)
        _nextStands->destroy();
    _nextStands = make<GUIArenaStands>(this);
    // The stands lie below the pins.
    childIndex(_nextStands, 0);
    _nextStands->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIArena::onStands});
    const Ref<Data_club>& club = _bIsUser ? DataStorage::dataClub() : DataStorageOpponent::dataClub();
    _nextStands->setData(picturesOf(*_buildings, ShownUpgrade::find(Category, *_upgrades)),
                         club ? club->dataAvatar : nullptr);
}

void GUIArena::onStands()
{
    if (_stands)
        _stands->destroy();
    _stands = std::exchange(_nextStands, nullptr);
    setIndicator();
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUIArena::onNotification(const GameNotificationEventClubBuilding& event)
{
    if (!event.dataClubBuilding()->isArenaPart())
        return;
    if (event.dataClubBuilding()->v_finished)
        loadArenaParts();
    else
        setIndicator();
}

void GUIArena::onNotificationUpgrade(const GameNotificationEventClubBuildingUpgrades& event)
{
    const auto* const upgrade = ConstantDataStorage::dataVectBuildingUpgrades()->getElementById<Data_building_upgrades>(
        event.dataClubBuildingUpgrades()->building_upgrades_id);
    if (upgrade && upgrade->arena_building_category == Category)
        loadArenaParts();
}

// Draws the stands anew if the club has chosen other colours.
void GUIArena::onClub()
{
    for (const Ref<GUIArenaStands>& stands : {_stands, _nextStands})
        if (stands)
            stands->setLogo(DataStorage::dataClub()->dataAvatar);
}

// Pins

void GUIArena::setIndicator()
{
    for (const auto& indicator : _indicators)
        indicator->destroy();
    _indicators.clear();
    if (!_bDrawIndicator || !_stands)
        return;
    int nWorkedOn = 0, nPoor = 0;
    for (const auto& building : _buildings->getElements<Data_club_building>()) {
        const bool bIsBarePlot = building->level <= 0 && building->build_level <= 0;
        if (!building->isArenaPart() || bIsBarePlot)
            continue;
        if (building->v_queued == 1)
            ++nWorkedOn;
        else if (building->condition <= GUIBuilding::LOW_CONDITION)
            ++nPoor;
    }
    for (const auto& [sPicture, nCount] : {std::pair{GUIStadiumIndicator::POINTER_CONSTRUCTION, nWorkedOn},
                                           {GUIStadiumIndicator::POINTER_CONDITION, nPoor}}) {
        if (nCount == 0)
            continue;
        const auto indicator = make<GUIStadiumIndicator>(this);
        constexpr int NoCountdown = 0;
        const bool bHops = sPicture == GUIStadiumIndicator::POINTER_CONSTRUCTION;
        indicator->setData(sPicture, nCount, NoCountdown, bHops);
        _indicators.push_back(indicator);
    }
    // The pins stand side by side around the middle.
    double x = (_width - GUIStadiumIndicator::SIZE * double(_indicators.size())) / 2;
    for (const auto& indicator : _indicators) {
        indicator->move(x, _height / 2, Rounded);
        x += GUIStadiumIndicator::SIZE;
    }
}
