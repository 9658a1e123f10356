#include "elements/construction/GUIBuildingPreviewThumb.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIMovie.h"
#include "elements/ClubColors.h"
#include "game/loading/AssetDataManager.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"

namespace {

const Rounding Corners(4, 4, 4, 4);

QString thumb(const QString& sGroup, const QString& sName, ThumbSize size)
{
    const QString sSize = size == ThumbSize::Small ? u"SMALL_"_s : u"LARGE_"_s;
    return AssetsArenaThumbs.path(sGroup + u"__THUMB_"_s + sSize + sName.toUpper());
}

QString thumbOfType(const QString& sType, const QString& sImage, ThumbSize size)
{
    // All other types are parts of the arena.
    const bool bIsBuilding = sType == u"maintype";
    const QString sNameWithoutSuffix = sImage.left(sImage.lastIndexOf(u'.'));
    return thumb(bIsBuilding ? u"BUILDINGS"_s : u"STADIUMS"_s, sNameWithoutSuffix, size);
}

} // namespace

void GUIBuildingPreviewThumb::init()
{
    _imgBuilding = make<GUIMovie>(this);
    // Without a fade nobody sees the picture before paint() has given it the club's colours.
    _imgBuilding->styleGUIMovie()->nTimeFadeIn = 0;
    _imgBuilding->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIBuildingPreviewThumb::paint});
}

void GUIBuildingPreviewThumb::build()
{
    if (_style->bBackground) {
        _shImageBG = ShapePool::getShape(this);
        childIndex(_shImageBG, 0);
        Pen pen(_shImageBG);
        if (_style->bOutline)
            pen.lineStyle(_style->nColorOutline);
        pen.drawRoundRect(0, 0, _width, _height, Corners, _style->nColorBackground);
    }
    _imgBuilding->styleGUIMovie()->bCentered = true;
    _imgBuilding->move(_style->nOffset, _style->nOffset);
    _imgBuilding->setSize(_width - 2 * _style->nOffset, _height - 2 * _style->nOffset);
    if (_style->bDropShadow && Settings::FILTER_ON())
        _imgBuilding->filters({_style->fDropShadow});
}

void GUIBuildingPreviewThumb::loadMovie(const QString& sMovie)
{
    // Small pictures have a ground of their own. They fill the box, and get its round corners.
    if (sMovie.contains(u"thumb_small_") && !_shMask)
        fillBox();
    _imgBuilding->loadMovie(sMovie);
}

void GUIBuildingPreviewThumb::paint()
{
    // Before the login there is no club whose colours could be shown.
    if (const Ref<Data_club>& club = DataStorage::dataClub())
        wearColors(_imgBuilding->getMovieClip(), club->dataAvatar.get());
}

void GUIBuildingPreviewThumb::fillBox()
{
    _shMask = ShapePool::getShape(this);
    Pen(_shMask).drawRoundRect(1, 1, _width - 2, _height - 2, Corners, 0x000000);
    _imgBuilding->mask(_shMask);
    _imgBuilding->move(0, 0);
    _imgBuilding->resize(_width, _height);
}

QString buildingThumb(const Data_arena_building& building, ThumbSize size)
{
    return thumbOfType(building.type, building.image, size);
}

QString buildingThumb(const Data_club_building& building, ThumbSize size)
{
    return thumbOfType(building.v_type, building.v_image, size);
}

QString upgradeThumb(const Data_building_upgrades& upgrade, ThumbSize size)
{
    if (upgrade.arena_building_category == u"arena")
        return thumb(u"UPGRADES"_s, upgrade.name, size);
    // The pictures of all other upgrades are named in another way.
    const QString sKey = (size == ThumbSize::Small ? u"upgrades_small_"_s : u"upgrades_large_"_s) + upgrade.name;
    const AssetDataManager* const catalogue = AssetDataManager::getInstance();
    return catalogue->hasData(sKey) ? catalogue->getData(sKey).sAssetName : QString();
}
