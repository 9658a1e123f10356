#include "elements/stadiumMap/GUIBuilding.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/ui/controls/GUIImage.h"
#include "elements/stadium/PinHop.h"
#include "elements/stadiumMap/GUITilePicture.h"
#include "elements/stadiumMap/ShownUpgrade.h"
#include "elements/stadiumMap/TileGrid.h"
#include "game/loading/AssetDataManager.h"
#include "game/messages/StadiumMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"

static QString plainPicture(const QString& sImage)
{
    return AssetsArena.path(u"BUILDINGS__"_s + sImage.section(u'.', 0, 0).toUpper());
}

GUIBuilding::GUIBuilding(Sprite* spParent, bool bIsUser, bool bDrawIndicator)
    : GUIElement(spParent),
      _bIsUser(bIsUser),
      _bDrawIndicator(bDrawIndicator)
{}

void GUIBuilding::init()
{
    _picture = make<GUITilePicture>(this);
    _picture->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIBuilding::onPicture});
    _picture->addEventListener(ElementEvent::ERROR_EVENT, {this, &GUIBuilding::onError});
    if (!_bIsUser)
        return;
    NotificationSystem* news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventClubBuilding::TYPE, {this, &GUIBuilding::onNotification});
    news->addEventListener(GameNotificationEventClubBuildingUpgrades::TYPE, {this, &GUIBuilding::loadPicture});
}

void GUIBuilding::setData(const Ref<Data_arena_building>& dataArenaBuilding,
                          const Ref<Data_club_building>& dataClubBuilding)
{
    _dataArenaBuilding = dataArenaBuilding;
    _dataClubBuilding = dataClubBuilding;
    const QPointF place = TileGrid::place(dataClubBuilding->position, dataArenaBuilding->width);
    move(place.x(), place.y());
    _picture->nTiles(double(dataArenaBuilding->width + dataArenaBuilding->height) / 2);
    loadPicture();
    setIndicator();
}

void GUIBuilding::onNotification(const GameNotificationEventClubBuilding& event)
{
    const Ref<Data_club_building>& building = event.dataClubBuilding();
    if (_dataClubBuilding && building != _dataClubBuilding && building->position == _dataClubBuilding->position)
        _bus.dispatchMessage(
            {StadiumMessage::BUILDING_CHANGED,
             Value::record({{u"dataArenaBuilding"_s, _dataArenaBuilding}, {u"dataClubBuilding"_s, building}})});
}

// Picture

void GUIBuilding::loadPicture()
{
    if (!_dataClubBuilding)
        return;
    const Ref<const DataVect> upgrades =
        _bIsUser ? DataStorage::dataVectClubBuildingUpgrades() : DataStorageOpponent::dataVectClubBuildingUpgrades();
    const ShownUpgrade shown = ShownUpgrade::find(_dataArenaBuilding->category, *upgrades);
    // Where a building was torn down, its upgrade is not seen before the next one stands there.
    if (shown.upgrade && shown.owned->v_is_valid && _dataClubBuilding->level > 0) {
        const QString sKey = u"upgrades_"_s + shown.upgrade->v_image.section(u'.', 0, 0).replace(u'/', u'_');
        const AssetDataManager& catalogue = *AssetDataManager::getInstance();
        const QString sPicture = catalogue.hasData(sKey) ? catalogue.getData(sKey).sAssetName : QString();
        if (!sPicture.isNull())
            return _picture->loadPicture(sPicture);
    }
    // The server may name a picture that this client does not have.
    const QString sPicture = plainPicture(_dataClubBuilding->v_image);
    _picture->loadPicture(sPicture.isNull() ? plainPicture(_dataArenaBuilding->image) : sPicture);
}

void GUIBuilding::onError() { _picture->loadPicture(plainPicture(_dataArenaBuilding->image)); }

void GUIBuilding::onPicture()
{
    _width = _picture->pictureSize().width();
    _height = _picture->pictureSize().height();
    setIndicator();
}

bool GUIBuilding::pixelHitTest() const { return _picture->pixelHitTest(); }
bool GUIBuilding::bIsPinUnderPointer() const { return _pin && _pin->pixelHitTest(); }

// Pin

QString GUIBuilding::pinPicture() const
{
    const Data_club_building& building = *_dataClubBuilding;
    if (!_bDrawIndicator)
        return {};
    if (building.v_queued > 0)
        return building.build_repair ? u"icons/pointer_repair.swf"_s : u"icons/pointer_construct.swf"_s;
    // Level 0 is a bare plot.
    return building.level > 0 && building.condition <= LOW_CONDITION ? u"icons/pointer_condition.swf"_s : QString();
}

constexpr double PinSize = 80;

// Returns the place of the pin: above the middle of the picture. Some buildings are not in the middle of theirs.
QPointF GUIBuilding::pinPlace() const
{
    // Positions on the map whose pins stand elsewhere than others of their kind. Which buildings are there is up to the
    // server.
    constexpr qint64 FlatDecoration = 317, Corner = 215;
    const Data_club_building& building = *_dataClubBuilding;
    const QString& sCategory = _dataArenaBuilding->category;
    QPointF shift;
    if ((sCategory == u"decoration" && building.position != FlatDecoration) || sCategory == u"office")
        shift = {0, -20};
    else if (building.position == Corner)
        shift = {-20, 60};
    return QPointF((_width - PinSize) / 2, (_height - PinSize) / 2 - PinSize) + shift;
}

static Ref<GUIImage> makePin(Sprite* parent, const QString& sPicture)
{
    const auto pin = make<GUIImage>(parent);
    StyleGUIImage& style = *pin->styleGUIImage();
    style.bImageCentered = style.bUseSimpleLoader = style.bEnableDropShadow = true;
    style.nTimeFadeIn = 0;
    style.dropShadow = {.distance = 6, .angle = 90, .color = 0x000000, .alpha = 0.7, .blurX = 8, .blurY = 8};
    pin->setSize(PinSize, PinSize);
    pin->loadImage(sPicture);
    return pin;
}

void GUIBuilding::setIndicator()
{
    // The pin's place depends on the size of the building's picture.
    const bool bHasPicture = !std::isnan(_width);
    const QString sPin = bHasPicture ? pinPicture() : QString();
    if (_pin && _pin->sImage() != sPin)
        std::exchange(_pin, nullptr)->destroy();
    if (sPin.isEmpty())
        return;
    const bool bIsNew = !_pin;
    if (bIsNew)
        _pin = makePin(this, sPin);
    const QPointF place = pinPlace();
    _pin->move(place.x(), place.y(), Rounded);
    constexpr double Hop = 15;
    if (bIsNew && BuildingJob(*_dataClubBuilding).isRunning())
        hopNowAndThen(_pin, Hop);
}
